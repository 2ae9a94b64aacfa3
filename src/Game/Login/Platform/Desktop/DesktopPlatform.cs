using System.Collections;

namespace Game;

/// <summary>
/// The platform layer of a desktop, where there is no Android: what this machine has, it answers; what only a phone has, it
/// says that it lacks. It signs players in through a store that is a stand-in.
/// </summary>
public sealed class DesktopPlatform : Component, IAndroidBridge, IAndroidObject
{
    private const uint NotAvailableText = 503701;

    private readonly StoreStandIn store = new();

    public IAndroidObject CurrentActivity => this;

    public IAndroidObject? FindClass(string name) => name is AndroidSdkManager.SdkClass or AndroidSdkManager.BaseClass ? this : null;

    public void Call(string method, params object[] arguments)
    {
        switch (method, arguments)
        {
            case ("initSdk", _):
                Tell(nameof(AndroidSdkManager.onInitResult), "0");
                break;
            case ("login", _):
                store.Login();
                break;
            case ("switchAccount", _):
                store.ChooseAccount();
                break;
            case ("logout", _):
                store.Logout();
                break;
            case ("OpenUrl" or "OpenUrlWithWebview", [string address]):
                Device.OpenUrl(address);
                break;
            case ("copyTextToClipboard", [_, string text]):
                Input.Clipboard = text;
                break;
            case ("ShowSystemMessage", [string title, string words, string button]):
                PlatformDialog.Show(title, words, (button, () => Tell(nameof(AndroidSdkManager.SystemMessageCall), button)));
                break;
            case ("charge" or "doShare" or "InstallApk" or "SelectPicture", _):
                Lacks(method);
                break;
        }
    }

    public T Call<T>(string method, params object[] arguments) => (T)((method, arguments) switch
    {
        ("getOpenUDID", _) => Device.UniqueId,
        ("getDeviceModel", _) => "PC",
        ("getNotchInfo", _) => "{\"hasNotch\":false}",
        ("getSysDefaultLanguage", _) => FindLanguage(),
        ("getPerformsInfo", _) => Measure(),
        ("getTextFromClipboard", _) => Input.Clipboard,
        ("getApplicationContext", _) => this,
        ("isCachedAD", _) => false,
        ("CallPlatformMethod", ["OpenIdentityAuthView", ..]) => IdentityStandIn.Open(),
        _ => (object)"",
    });

    /// <summary>Answers as the platform layer does: a frame later, by a message of one text.</summary>
    internal static void Tell(string message, string text)
    {
        CoroutineManager.StartCoroutine(Later());

        IEnumerator Later()
        {
            yield return null;
            PlatformHelp.SdkManager.Owner.SendMessage(message, text);
        }
    }

    /// <summary>A minimised window is what leaving the game is on a phone.</summary>
    protected override void OnPause(bool paused)
    {
        string[] steps = paused
            ? [nameof(AndroidSdkManager.onPause), nameof(AndroidSdkManager.onStop)]
            : [nameof(AndroidSdkManager.onRestart), nameof(AndroidSdkManager.onStart), nameof(AndroidSdkManager.onResume)];
        foreach (var step in steps)
            Owner.SendMessage(step);
    }

    private static void Lacks(string what)
    {
        Log.Write(LogLevel.INFO, "{0} is not available on this platform", [what]);
        if (UIInstance.Root != null)
            PopupHelper.FloatWord(StringHelper.GetCfgStringContent(NotAvailableText));
    }

    /// <summary>The language that the player's system speaks, such as en_US; empty when it names none.</summary>
    private static string FindLanguage()
    {
        foreach (var name in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
        {
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } language)
                return language.Split('.', '@')[0];
        }
        return "";
    }

    /// <summary>Memory and storage in KB, and the processor's kind.</summary>
    private static string Measure()
    {
        var memory = GC.GetGCMemoryInfo();
        var (storage, free) = (0L, 0L);
        try
        {
            var drive = new DriveInfo(Folders.Persistent);
            (storage, free) = (drive.TotalSize, drive.AvailableFreeSpace);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Write(LogLevel.WARN, "The storage can't be measured: {0}", [fault.Message]);
        }
        return string.Join(AndroidSdkManager.Separator,
            Device.MemoryMegabytes * 1024L, Math.Max(0, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) / 1024,
            storage / 1024, free / 1024, 0, 0, Device.Model, "", 0, 0);
    }
}
