using System.Collections;
using System.Globalization;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Game;

/// <summary>Downloads single large files, going on where an earlier attempt was cut off, and shows how far they are.</summary>
public partial class HttpDownLoadManager : QVSingleton<HttpDownLoadManager>
{
    private const float TrackWidth = 630;
    private const double SecondsBetweenSpeeds = 1.5;

    private bool m_haveError;
    private bool m_haveNetError;
    private string m_netCode = "";

    /// <summary>The last download failed, for any reason.</summary>
    public bool GetHaveError() => m_haveError;

    /// <summary>The network was the reason.</summary>
    public bool GetHaveNetError() => m_haveNetError;

    public string GetNetErrorCode() => m_netCode;

    /// <summary>What else was the reason, where something was thrown.</summary>
    internal Exception? Fault { get; private set; }

    /// <summary>The rule for all certificates, for scripts.</summary>
    public static bool MyRemoteCertificateValidationCallback(
        object sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors sslPolicyErrors) => HttpFactory.IsTrusted(chain, sslPolicyErrors);

    /// <summary>Moves the marker to where the bar ends.</summary>
    public static void GetProgressVector(ProgressBar ProgressSlider, SceneObject ProgressBox) =>
        ProgressBox.LocalPosition = ProgressBox.LocalPosition with { x = ProgressSlider.Value * TrackWidth - TrackWidth / 2 };

    /// <summary>Ends with the transfer; what became of it is told by the three operations above.</summary>
    /// <param name="downVer">The version that the file brings.</param>
    /// <param name="savePath">Nothing saves in the data folder, under the file's own name.</param>
    public IEnumerator DownLoad(
        string url, ProgressBar ProgressSlider, SceneObject ProgressBox, Label VersionText, Label DesText, string TotalSize, string LastVersion,
        float DownLoadSize, string CurVersion, bool IsDownLoadApk, int downVer, string? savePath)
    {
        (m_haveError, m_haveNetError, m_netCode, Fault) = (url == "", false, "", null);
        if (url == "")
            yield break;
        var transfer = new PatchTransfer(url, savePath ?? Path.Combine(Folders.Persistent, url[(url.LastIndexOf('/') + 1)..]));
        new QvThread(transfer.Run).Start();

        var (sampled, speed) = (Clock.RealSeconds, 0.0);
        while (!transfer.IsFinished)
        {
            yield return null;
            if (!transfer.IsBegin || transfer.TotalSize == 0)
                continue;
            var passed = Clock.RealSeconds - sampled;
            if (passed > SecondsBetweenSpeeds)
                (sampled, speed) = (Clock.RealSeconds, transfer.TakeReadSize() / 1024.0 / passed);
            ProgressSlider.Value = (float)((double)transfer.CurrentSize / transfer.TotalSize);
            GetProgressVector(ProgressSlider, ProgressBox);
            VersionText.Text = DescribeVersions(IsDownLoadApk, TotalSize, DownLoadSize + transfer.CurrentSize / 1024f / 1024, LastVersion);
            DesText.Text = DescribeProgress(IsDownLoadApk, downVer, ProgressSlider.Value, speed);
        }
        (m_haveError, m_haveNetError, m_netCode, Fault) = (transfer.HaveError, transfer.HaveNetError, transfer.NetCode, transfer.Fault);
        if (m_haveError)
            Log.Write(LogLevel.ERROR, "{0}", [m_netCode]);
    }

    private static string DescribeVersions(bool isPackage, string total, float done, string last) => isPackage
        ? Text(55) + ServiceInfo.ShowVersion + Text(61) + last
        : Text(34) + total + Text(40) + done.ToString("F2", CultureInfo.InvariantCulture) + Text(41) + ServiceInfo.ShowVersion + Text(36) + last;

    private static string DescribeProgress(bool isPackage, int version, float value, double speed)
    {
        var state = (int)(value * 100) + Text(57) + speed.ToString("F2", CultureInfo.InvariantCulture) + "KB/s";
        return isPackage ? Text(56) + state : Text(30) + version + Text(58) + state;
    }

    private static string Text(int key) => ConfigFile.instance.GetUpContentByKey(key.ToString(CultureInfo.InvariantCulture));
}
