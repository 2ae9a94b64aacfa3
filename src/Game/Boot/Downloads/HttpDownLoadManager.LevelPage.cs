using System.Collections;
using System.Globalization;

namespace Game;

// The level page: one archive beside the game, fetched while the player plays, or at full speed while he watches.
public partial class HttpDownLoadManager
{
    /// <summary>The preference that is 1 while the page is installed.</summary>
    internal const string LevelPage = "LvlPage1";

    private const uint LevelPagePanel = 370;
    private const uint MostCountedAttempts = 50;

    private volatile bool m_inWifi;
    private volatile bool m_inBackGround;
    private volatile bool allSpeed;
    private volatile bool lvlPageDirect;
    private bool isFetching;
    private bool lacksRoom;
    private uint m_recTime;
    private string? m_strError;
    private ProgressBar? m_progress;
    private SceneObject? m_box;

    /// <summary>Nothing is held back for the game. The download view sets it, scripts clear it.</summary>
    public bool m_allSpeed
    {
        get => allSpeed;
        set => allSpeed = value;
    }

    /// <summary>The player watches the download, which then also takes mobile data.</summary>
    public bool m_lvlPageDirect
    {
        get => lvlPageDirect;
        set => lvlPageDirect = value;
    }

    /// <summary>In this run the page was asked for.</summary>
    public bool m_downLoadLvlPageBegin { get; set; }

    /// <summary>Bytes; 0 while unknown and once it is installed.</summary>
    public long m_lvlPageTotalSize { get; set; }

    /// <summary>Bytes on disk.</summary>
    public long m_lvlPageCurSize { get; set; }

    private bool MayFetch => m_inWifi || m_lvlPageDirect;

    /// <summary>Fetches and installs the level page, however many attempts that takes, and then sets the preference to 1.</summary>
    public IEnumerator DownLoadLvlPage(string url, string key)
    {
        if (url == "")
            yield break;
        m_downLoadLvlPageBegin = true;
        // A second worker on the same file would spoil it; whoever asks again waits for the preference like the first.
        if (isFetching || DownloadName.PathOf(url) is not { } path)
            yield break;
        isFetching = true;
        try
        {
            for (var isInstalled = false; !isInstalled;)
            {
                for (LookAround(); !MayFetch; LookAround())
                    yield return null;
                (var isComplete, lacksRoom) = (false, false);
                yield return FetchLvlPage(url, path, result => isComplete = result);
                if (isComplete)
                    yield return DoDecompressionLvlPage(path, Folders.Persistent + "/", key, url, result => isInstalled = result);
                if (lacksRoom)
                {
                    m_strError = StringHelper.GetCfgStringContent(FullDisk.Text);
                    yield return FullDisk.AwaitRoom();
                }
                else if (!isInstalled)
                {
                    yield return Wait.Seconds((float)HttpFactory.AttemptPause.TotalSeconds);
                }
            }
        }
        finally
        {
            isFetching = false;
        }
    }

    /// <summary>Shows the download in an open view, at full speed, until the page is installed or a script clears <see cref="m_lvlPageDirect"/>.</summary>
    public IEnumerator DownLoadLvlPageDirect(string key, Label des, Label error, ProgressBar progress, SceneObject box)
    {
        (m_progress, m_box) = (progress, box);
        m_lvlPageDirect = m_allSpeed = true;
        var turning = Tweens.RotateLocal(box, new Vector3(0, 0, -360), 1, RotateMode.Full).SetEase(Ease.Linear).SetLoops(-1);
        while (Preferences.GetInt(key) != 1 && m_lvlPageDirect && des.Alive() != null)
        {
            des.Text = DescribeLvlPage(out var done);
            error.Text = m_strError ?? "";
            if (done < 1)
                ShowLvlPageProgress(done);
            yield return null;
        }
        (m_progress, m_box) = (null, null);
        turning.Kill();
        m_lvlPageDirect = false;
        GameInstance.signals.commanUI.Hide.Dispatch(LevelPagePanel);
    }

    private void LookAround()
    {
        m_inWifi = Device.Reachability == Reachability.Local;
        m_inBackGround = PlatformHelp.SdkManager.IsRunBackground();
    }

    private IEnumerator FetchLvlPage(string url, string path, Action<bool> answer)
    {
        m_recTime = m_recTime < MostCountedAttempts ? m_recTime + 1 : 0;
        var transfer = new LevelPageTransfer(url, path, m_recTime, () => MayFetch, () => !m_inBackGround && !m_allSpeed);
        var running = QvThread.Run(transfer.Run);
        while (!running.Done)
        {
            LookAround();
            Report();
            if (transfer.StandsStill)
                m_strError ??= LevelPageTransfer.PoorLine;
            yield return null;
        }
        Report();
        lacksRoom = transfer.LacksRoom;
        answer(running.Take());

        void Report()
        {
            // What is known of the last attempt stands until the next one gets on.
            if (transfer.TotalSize > 0)
                (m_lvlPageTotalSize, m_lvlPageCurSize) = (transfer.TotalSize, transfer.CurrentSize);
            if (transfer.Error != null || transfer.CurrentSize > 0)
                m_strError = transfer.Error;
        }
    }

    /// <summary>Unpacks the page beside what is installed; files that exist are kept. One that is damaged goes, to be fetched anew.</summary>
    private IEnumerator DoDecompressionLvlPage(string outfile, string dataPath, string key, string url, Action<bool> answer)
    {
        Directory.CreateDirectory(dataPath + "Resource");
        var isDone = false;
        using var archive = new CheckedArchive(Path.GetFileName(url), url, outfile);
        yield return archive.Check();
        lacksRoom = archive.Fault is { } fault && SafeFile.IsForWantOfRoom(fault);
        if (archive.Passed is { } passed)
            yield return Decompression.UnpackInTurn(passed, dataPath, false, ShowLvlPageProgress, result => (isDone, lacksRoom) = (result.IsDone, result.LacksRoom));
        if (!lacksRoom)
        {
            File.Delete(outfile);
            m_lvlPageTotalSize = m_lvlPageCurSize = 0;
        }
        if (isDone)
        {
            Preferences.SetInt(key, 1);
            LuaHook.Call("MainUIMediator.HideLvlPageDown");
        }
        answer(isDone);
    }

    private string DescribeLvlPage(out float done)
    {
        done = m_lvlPageTotalSize > 0 ? (float)((double)m_lvlPageCurSize / m_lvlPageTotalSize) : 0;
        return m_lvlPageTotalSize <= 0 ? StringHelper.GetCfgStringContent(501715)
            : m_lvlPageCurSize == m_lvlPageTotalSize ? StringHelper.GetCfgStringContent(501713)
            : $"{StringHelper.GetCfgStringContent(501714)}{Megabytes(m_lvlPageCurSize)}M/{Megabytes(m_lvlPageTotalSize)}M";

        static string Megabytes(long bytes) => (bytes / 1024.0 / 1024).ToString("F2", CultureInfo.InvariantCulture);
    }

    private void ShowLvlPageProgress(float value)
    {
        if (m_progress.Alive() is not { } bar || m_box.Alive() is not { } marker)
            return;
        bar.Value = value;
        GetProgressVector(bar, marker);
    }
}
