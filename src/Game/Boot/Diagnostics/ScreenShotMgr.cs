using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Saves pictures of the screen, for scripts that share them.</summary>
public class ScreenShotMgr : QVSingleton<ScreenShotMgr>
{
    private const int MostWaits = 9;

    /// <summary>Takes the path of the saved picture.</summary>
    public delegate void ShotDone(string path);

    private string m_savePath = "";
    private ShotDone? m_shotDone;
    private Routine? capture;

    private static string Folder => Folders.Persistent + "/ScreenShot";

    /// <summary>Saves the picture of this frame. An earlier one that is still waited for is no longer reported.</summary>
    /// <param name="path">Empty for a new file in the folder of pictures.</param>
    public void CaptureScreen(string path, ShotDone? doneCall)
    {
        EngineLog.Info("zjfenxiang,CaptureScreen");
        m_shotDone = doneCall;
        Directory.CreateDirectory(Folder);
        var now = Clock.UtcNow.ToLocalTime();
        m_savePath = PathGuard.ForWriting(path != "" ? path : $"{Folder}/{now.ToString("yyyyMMddHHmmssffffff", CultureInfo.InvariantCulture)}.png");
        CoroutineManager.StopCoroutine(capture);
        capture = CoroutineManager.StartCoroutine(Capture());
    }

    private IEnumerator Capture()
    {
        yield return Wait.EndOfFrame;
        try
        {
            File.WriteAllBytes(m_savePath, ScreenPicture.TakePng());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.WARN, "The picture can't be saved: {0}", [fault.Message]);
        }
        for (var waits = 0; !File.Exists(m_savePath) && waits <= MostWaits;)
        {
            EngineLog.Info($"zjfenxiang,CaptureScreen,sec:{++waits}");
            yield return Wait.Seconds(1);
        }
        if (m_shotDone is { } done)
        {
            EngineLog.Info("zjfenxiang,CaptureScreen,m_shotDone");
            done(m_savePath);
        }
    }
}
