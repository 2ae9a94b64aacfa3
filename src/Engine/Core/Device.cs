using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Facts about the machine. All can be read from any thread.</summary>
public static class Device
{
    private const long MillisecondsBetweenLooks = 2000;

    private static readonly Reachability? configured =
        int.TryParse(Environment.GetEnvironmentVariable("CLIENT_REACHABILITY"), out var set) ? (Reachability)set : null;

    private static Reachability? overridden = configured;
    private static volatile bool isConnected;
    private static long nextLook;
    private static readonly Lazy<string> uniqueId = new(static () =>
    {
        // A visitor's only key to his account outlives damaged preferences. It isn't in the data folder: who is given that one is another visitor.
        var file = Folders.Persistent + ".device";
        var copy = File.Exists(file) && Guid.TryParseExact(File.ReadAllText(file), "N", out var kept) ? kept.ToString("N") : "";
        var id = Preferences.GetText("DeviceId") is { Length: > 0 } known ? known : copy.Length > 0 ? copy : Guid.NewGuid().ToString("N");
        Preferences.SetText("DeviceId", id);
        if (copy != id)
            SettingsFile.Save(file, id);
        return id;
    });

    public static string Name { get; } = Environment.MachineName;
    public static string Model => RuntimeInformation.OSArchitecture.ToString();
    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static int ProcessorCount => Environment.ProcessorCount;
    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Random, made once per installation: it names the installation, not the person.</summary>
    public static string UniqueId => uniqueId.Value;

    /// <summary>Filled by the window when it opens.</summary>
    public static string GraphicsName { get; set; } = "none";

    public static int GraphicsMemoryMegabytes { get; set; }

    public static int ShaderLevel { get; set; } = 30;

    /// <summary>Bytes that the disk of the data folder can still take.</summary>
    public static long FreeStorage => new DriveInfo(Folders.Persistent).AvailableFreeSpace;

    /// <summary>Opens a web page with the player's own browser. Addresses of other kinds could start programs and are refused.</summary>
    public static bool OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning($"'{address}' is no web page");
            return false;
        }
        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception fault) when (fault is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            EngineLog.Warning($"No browser opens {uri.Host}: {fault.Message}");
            return false;
        }
    }

    /// <summary>CLIENT_REACHABILITY (0, 1 or 2) or the setter override what the machine reports; loopback alone counts as none.</summary>
    public static Reachability Reachability
    {
        get
        {
            if (overridden is { } fixedValue)
                return fixedValue;
            // The network comes and goes, and looking is too slow for every frame.
            if (Environment.TickCount64 >= Volatile.Read(ref nextLook))
            {
                isConnected = NetworkInterface.GetIsNetworkAvailable();
                Volatile.Write(ref nextLook, Environment.TickCount64 + MillisecondsBetweenLooks);
            }
            return isConnected ? Reachability.Local : Reachability.None;
        }
        set => overridden = value;
    }

    internal static void Reset() => overridden = configured;
}
