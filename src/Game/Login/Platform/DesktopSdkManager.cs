namespace Game;

/// <summary>The platform layer of a desktop: what this machine knows better than the facade's fixed answers.</summary>
public class DesktopSdkManager : PlatformSdkManager
{
    /// <summary>The language that the player's system speaks, such as en_US; empty when it names none.</summary>
    public override string GetSysDefaultLanguage()
    {
        foreach (var name in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
        {
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } language)
                return language.Split('.', '@')[0];
        }
        return "";
    }

    /// <summary>In KB.</summary>
    public override PerformsInfo GetPerformsInfo() => new() { ramTotalSize = Device.MemoryMegabytes * 1024L };

    public override void CopyTextToClipboard(string text) => Input.Clipboard = text;

    public override string GetTextFromClipboard() => Input.Clipboard;

    public override void onPause()
    {
        base.onPause();
        GameInstance.audioMgr.SleepAudio();
    }

    public override void onResume()
    {
        base.onResume();
        GameInstance.audioMgr.ResumeAudio();
        setTargetFrameRate(FrameType.Frame90);
    }

    /// <summary>A minimised window is what leaving the game is on a phone.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused)
            onPause();
        else
            onResume();
    }
}
