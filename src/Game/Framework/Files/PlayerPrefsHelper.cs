/*
 * Forwards script calls straight to Preferences, adding no checks, caching or state of its own, so
 * what counts as a valid key or a missing value is decided there; KeyMove likewise passes its two
 * direction values unchanged to the given player.
 */
namespace Game;

/// <summary>The stored preferences for scripts.</summary>
public static class PlayerPrefsHelper
{
    public static int GetInt(string des) => Preferences.GetInt(des);

    public static void SetInt(string des, int value) => Preferences.SetInt(des, value);

    public static string GetString(string key) => Preferences.GetText(key);

    public static string GetString(string key, string str) => Preferences.GetText(key, str);

    public static void SetString(string key, string value) => Preferences.SetText(key, value);

    public static void DeleteKey(string key) => Preferences.Delete(key);

    public static bool HasKey(string key) => Preferences.Has(key);

    /// <summary>Steers the hero; scripts find it here.</summary>
    public static void KeyMove(MainPlayer player, float dir_x, float dir_y) => player.KeyMove(dir_x, dir_y);
}
