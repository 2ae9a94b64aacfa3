/*
 * Checks that preferences are kept per data folder, in a file beside it named after the folder,
 * and that neither broken contents nor a full disk loses anything. Each test works in a temporary
 * directory of its own and chooses the store by setting Folders.Persistent.
 */
namespace Engine.Tests;

public class PreferencesTests
{
    [Fact]
    public void Values_outlive_the_run_and_a_damaged_file_is_kept_aside()
    {
        EngineLog.PrintsToConsole = false;
        var home = Directory.CreateTempSubdirectory().FullName;
        Folders.Persistent = Path.Combine(home, "data");
        Preferences.SetInt("volume", 7);
        // Unix file modes exist only on Unix systems, so the test needs one.
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(home, "data.preferences.json")));
        Folders.Persistent = Path.Combine(home, "other");
        Assert.Equal(0, Preferences.GetInt("volume"));
        Folders.Persistent = Path.Combine(home, "data");
        Assert.Equal(7, Preferences.GetInt("volume"));

        // Written while Persistent still points to "data", so the switch below is what makes
        // Preferences meet the broken text.
        File.WriteAllText(Path.Combine(home, "other.preferences.json"), "{ half");
        Folders.Persistent = Path.Combine(home, "other");
        Assert.Equal("", Preferences.GetText("volume"));
        var aside = Path.Combine(home, "other.preferences.json.damaged");
        Assert.Equal("{ half", File.ReadAllText(aside));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(aside));
        EngineLog.PrintsToConsole = true;
    }

    [Fact]
    public void What_a_full_disk_refuses_is_saved_when_it_has_room()
    {
        EngineLog.PrintsToConsole = false;
        Host.StartHeadless();
        var home = Directory.CreateTempSubdirectory().FullName;
        var file = Path.Combine(home, "data.preferences.json");
        Folders.Persistent = Path.Combine(home, "data");
        // Saving goes through a ".new" file first. Only the call to SetInt meets the full device;
        // once that is disposed, stepping the host alone must bring the value to disk.
        using (new FullDevice(file + ".new"))
            Preferences.SetInt("volume", 7);
        Assert.False(File.Exists(file));
        Assert.True(Host.StepUntil(() => File.Exists(file), 900));
        Assert.Contains("\"volume\":\"7\"", File.ReadAllText(file));
        EngineLog.PrintsToConsole = true;
    }
}
