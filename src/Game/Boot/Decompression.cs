using System.Collections;
using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// Unpacks one zip archive at a time on a worker and tells the caller on the main thread how it goes. The caller sets
/// the callbacks first. A second archive takes the place of one that is still being unpacked; who doesn't want that
/// waits for <see cref="IsBusy"/> to end.
/// </summary>
public static class Decompression
{
    public delegate void DecompressionStart();

    public delegate void DecompressionProgress(float value);

    public delegate void DecompressionComplete();

    public delegate void DecompressionError(string error);

    private const uint ZipSignature = 0x04034B50;

    private static Unpacking? running;
    private static Routine? ienum;
    private static bool isWatched;

    public static DecompressionStart? m_Start { get; set; }

    public static DecompressionProgress? m_Progress { get; set; }

    public static DecompressionComplete? m_Complete { get; set; }

    public static DecompressionError? m_Error { get; set; }

    /// <summary>Files that exist are overwritten.</summary>
    public static bool IsCover { get; private set; } = true;

    /// <summary>An archive is being unpacked.</summary>
    public static bool IsBusy => running != null;

    /// <summary>How entry names are read, for error reports.</summary>
    public static string m_strdebug =>
        $"OEMCodePage = {CultureInfo.CurrentCulture.TextInfo.OEMCodePage} DefaultCodePage = {Encoding.UTF8.CodePage}";

    /// <summary>Scripts may call this too, so both paths must lie in the client's folders.</summary>
    public static void UnpackFiles(string file, string dir, bool bCover) =>
        Unpack(PathGuard.ForReading(file), PathGuard.ForWriting(dir), bCover);

    /// <summary>Only starts the worker: the callbacks hear of it when it takes the place of an archive that they wait for, otherwise not.</summary>
    public static void UnpackFilesThread(string file, string dir) =>
        Start(PathGuard.ForReading(file), PathGuard.ForWriting(dir), IsBusy && isWatched);

    public static bool IsZip(Stream stream)
    {
        Span<byte> head = stackalloc byte[4];
        var read = stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        stream.Position = 0;
        return read == head.Length && BitConverter.ToUInt32(head) == ZipSignature;
    }

    internal static Unpacking Unpack(string file, string dir, bool isCover)
    {
        Log.Write("  Decompression.UnpackFiles file ＝ {0} dir {1}", [file, dir]);
        IsCover = isCover;
        return Start(file, dir, watches: true);
    }

    /// <summary>Unpacks an archive as soon as no other is being unpacked, and answers with how that went.</summary>
    internal static IEnumerator UnpackInTurn(string file, string dir, bool isCover, DecompressionProgress? progress, Action<Unpacking> answer)
    {
        while (IsBusy)
            yield return null;
        (m_Start, m_Progress, m_Complete, m_Error) = (null, progress, null,
            error => EngineLog.Error($"{Path.GetFileName(file)} can't be unpacked: {error}"));
        // A small one may be done at once, and another archive may take its place.
        var own = Unpack(file, dir, isCover);
        while (running == own)
            yield return null;
        answer(own);
    }

    /// <summary>Ends what a test has left running.</summary>
    internal static void Reset()
    {
        running?.Cancel();
        running = null;
    }

    private static Unpacking Start(string file, string dir, bool watches)
    {
        running?.Cancel();
        CoroutineManager.StopCoroutine(ienum);
        var next = running = new Unpacking(file, dir, IsCover);
        isWatched = watches;
        next.Start();
        ienum = CoroutineManager.StartCoroutine(watches ? Watch(next) : AwaitEnd(next));
        return next;
    }

    private static IEnumerator AwaitEnd(Unpacking unpacking)
    {
        while (!unpacking.IsDone && unpacking.Error == "")
            yield return null;
        running = null;
    }

    private static IEnumerator Watch(Unpacking unpacking)
    {
        while (!unpacking.HasStarted && unpacking.Error == "")
            yield return null;
        if (unpacking.HasStarted)
            m_Start?.Invoke();
        while (!unpacking.IsDone && unpacking.Error == "")
        {
            m_Progress?.Invoke(unpacking.Progress);
            yield return null;
        }
        // Free before the callback, which may start the next archive.
        running = null;
        if (unpacking.IsDone)
        {
            // A small archive is done before anyone has looked.
            m_Progress?.Invoke(1);
            m_Complete?.Invoke();
            yield break;
        }
        m_Error?.Invoke(unpacking.Error);
        ReportDevice();
    }

    /// <summary>Most failures come from full storage, which nobody can see from the error alone.</summary>
    private static void ReportDevice()
    {
        var device = PlatformHelp.SdkManager.GetPerformsInfo();
        Log.SendWebMsg(StringHelper.Format(
            "failed:ramTotalSize={0}\nramAvailSize={1}\nromTotalSize={2}\nromAvailSize={3}\nsdcardTotalSize={4}\nsdcardAvailSize={5}\n"
            + "cpuModel={6}\ncpuFrequency={7}\ncpuTotalRate={8}\ncpuAppRate={9}\npath={10}\nDeviceModel:{11}\nandroidVersion:{12}",
            [
                device.ramTotalSize, device.ramAvailSize, device.romTotalSize, device.romAvailSize, device.sdcardTotalSize, device.sdcardAvailSize,
                device.cpuModelName, device.cpuFrequency, device.cpuTotalRate, device.cpuAppRate,
                Folders.Persistent, PlatformHelp.DeviceModel, PlatformHelp.SdkManager.CallPlatformMethod("getAndroidVersion", ""),
            ]));
    }
}
