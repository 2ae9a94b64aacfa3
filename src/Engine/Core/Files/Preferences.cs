/*
 * Keeps a dictionary of texts in memory and mirrors it to a JSON file. Numbers pass through
 * GetText and SetText as text, and every access goes through Load, which reads the file on first
 * use and again once the data folder has moved. Changes end in Save, which writes the whole
 * dictionary. Load and Save rely on their caller holding the gate.
 */
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the run, by key. Saved at every change; absent ones read as 0 or "".</summary>
public static class Preferences
{
    private static readonly object gate = new();
    private static Dictionary<string, string>? values;
    private static string file = "";

    /// <summary>
    /// A stored text that is no whole number, such as "1.5", gives the fallback just as an absent
    /// key does.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), out var number) ? number : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), out var number) ? number : otherwise;

    public static string GetText(string key, string otherwise = "")
    {
        lock (gate)
            return Load().GetValueOrDefault(key, otherwise);
    }

    public static void SetInt(string key, int value) => SetText(key, value.ToString());

    /// <summary>
    /// "R" writes a text that parses back to the very same float.
    /// </summary>
    public static void SetFloat(string key, float value) => SetText(key, value.ToString("R"));

    public static void SetText(string key, string value)
    {
        lock (gate)
        {
            if (Load().TryGetValue(key, out var present) && present == value)
                return;
            values![key] = value;
            Save();
        }
    }

    public static bool Has(string key)
    {
        lock (gate)
            return Load().ContainsKey(key);
    }

    public static void Delete(string key)
    {
        lock (gate)
        {
            if (Load().Remove(key))
                Save();
        }
    }

    public static void Clear()
    {
        lock (gate)
        {
            Load().Clear();
            Save();
        }
    }

    private static Dictionary<string, string> Load()
    {
        // Beside the data folder, not in it: updates empty that folder, and the settings must survive them.
        var wanted = Folders.Persistent + ".preferences.json";
        if (values != null && file == wanted)
            return values;
        file = wanted;
        values = null;
        try
        {
            values = File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) : null;
        }
        catch (JsonException fault)
        {
            SafeFile.SetAside(file);
            EngineLog.Error($"The preferences were damaged and start anew; the old file is kept aside ({fault.Message})");
        }
        // No file, a damaged one and the JSON text null all end as an empty dictionary.
        return values ??= [];
    }

    private static void Save()
    {
        // After a failure the new value still counts in memory, and SettingsFile holds the text
        // for another attempt.
        if (SettingsFile.Save(file, JsonSerializer.Serialize(values)) is { } problem)
            EngineLog.Error($"The preferences can't be saved yet: {problem}");
    }
}
