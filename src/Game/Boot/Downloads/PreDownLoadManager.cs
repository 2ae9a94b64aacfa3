/*
 * Works through a growing list of addresses in a coroutine, and separately merges a patch's
 * resource list into the installed one. The coroutine picks the address at the current index and
 * hands its transfer to QvThread.Run. It then polls each frame, moving the index on only when the
 * attempt says that nothing more is to be done. Network and background state are refreshed by the
 * coroutine and read by the transfer through volatile fields. The merge shares no state with the
 * downloads and works on two XML files alone.
 */
using System.Collections;
using System.Net;
using System.Xml.Linq;

namespace Game;

/// <summary>Files to fetch ahead of need, and the merging of resource lists that patches bring.</summary>
public class PreDownLoadManager : QVSingleton<PreDownLoadManager>
{
    private const string ListRoot = "AssetList";
    private const float SecondsWithoutNetwork = 5;

    private static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(5);

    private readonly List<string> m_downLoadList = [];
    /// <summary>
    /// Kept between runs: if three addresses are dealt with and two are added later, the next run
    /// begins at index 3.
    /// </summary>
    private int m_downLoadIndex;
    private bool isRunning;
    private bool lacksRoom;
    private volatile bool isInWifi;
    private volatile bool isBackGround;

    private static string Installed => Folders.Persistent + "/Resource/wwwResource.xml";

    private static string Update => Folders.Persistent + "/Resource/wwwUpdateResource.xml";

    public void InsertDownLoadInfo(string url) => m_downLoadList.Add(url);

    /// <summary>Fetches all that is on the list, one file after the other, as long as there is a local network.</summary>
    public void DownWWWUpdateResource()
    {
        if (!isRunning)
            CoroutineManager.StartCoroutine(DownLoadAll());
    }

    /// <summary>Takes what a patch says about resources over into the installed list.</summary>
    public void CheckWWWUpdateResource()
    {
        if (!File.Exists(Update))
            return;
        if (!File.Exists(Installed))
        {
            File.Move(Update, Installed);
            return;
        }
        // If either list can't be read, both files stay as they are.
        if (Read(Update) is not { } update || Read(Installed) is not { } installed)
            return;
        foreach (var type in update.Elements())
        {
            if (installed.Element(type.Name) is not { } known)
            {
                installed.Add(new XElement(type));
                continue;
            }
            foreach (var asset in type.Elements())
            {
                // An entry with the same Id is replaced, not doubled, and the new one goes to the
                // end. Installed entries that the patch doesn't mention stay.
                known.Elements().FirstOrDefault(one => one.Attribute("Id")?.Value == asset.Attribute("Id")?.Value)?.Remove();
                known.Add(new XElement(asset));
            }
        }
        // The patch's list goes only after the merged one is saved. After a failed save the next
        // call merges it again, which replacing by Id allows.
        if (ClientXml.Save(installed.Document!, Installed))
            File.Delete(Update);
    }

    private IEnumerator DownLoadAll()
    {
        isRunning = true;
        // The count is read anew each round, so addresses added during a run are still reached.
        while (m_downLoadIndex < m_downLoadList.Count)
        {
            var url = m_downLoadList[m_downLoadIndex];
            if (url == "" || DownloadName.PathOf(url) is not { } path)
            {
                m_downLoadIndex++;
                continue;
            }
            LookAround();
            if (!isInWifi)
            {
                // The index stays, so the same address is tried again after the wait.
                yield return Wait.Seconds(SecondsWithoutNetwork);
                continue;
            }
            var transfer = QvThread.Run(() => Transfer(url, path));
            while (!transfer.Done)
            {
                // Without this refresh the running transfer would go on with the state seen at its
                // start.
                LookAround();
                yield return null;
            }
            if (transfer.Take())
                m_downLoadIndex++;
            else if (lacksRoom)
                yield return FullDisk.AwaitRoom();
            else
                yield return Wait.Seconds((float)HttpFactory.AttemptPause.TotalSeconds);
        }
        isRunning = false;
    }

    private void LookAround()
    {
        isInWifi = Device.Reachability == Reachability.Local;
        isBackGround = PlatformHelp.SdkManager.IsRunBackground();
    }

    /// <summary>Answers whether the file needs no further attempt: it is complete, or the server knows no length for it.</summary>
    private bool Transfer(string url, string path)
    {
        var transfer = new FileTransfer(url, path) { AnswerTime = AnswerTime, GoesOn = () => isInWifi, IsGentle = () => !isBackGround };
        // Cleared for each attempt, or an earlier full disk would decide how the coroutine waits
        // after a different failure.
        lacksRoom = false;
        try
        {
            transfer.Complete();
            // False leaves the index in place, and the address gets another attempt after a pause.
            return transfer.TotalSize <= 0 || transfer.IsComplete;
        }
        catch (HttpRequestException fault) when (IsFinal(fault.StatusCode))
        {
            return PassOver(url, fault);
        }
        catch (Exception fault) when (fault is HttpRequestException or TimeoutException or IOException or UnauthorizedAccessException)
        {
            lacksRoom = SafeFile.IsForWantOfRoom(fault);
            Log.Write(LogLevel.WARN, "{0} can't be fetched ahead yet: {1}", [Path.GetFileName(path), fault.Message]);
            return false;
        }
        catch (Exception fault) when (fault is InvalidOperationException or FormatException or NotSupportedException)
        {
            return PassOver(url, fault);
        }
    }

    /// <summary>The server blames the request itself, and not its moment.</summary>
    private static bool IsFinal(HttpStatusCode? status) =>
        status is >= HttpStatusCode.BadRequest and < HttpStatusCode.InternalServerError and not (HttpStatusCode.RequestTimeout or HttpStatusCode.TooManyRequests);

    /// <summary>There is nothing to be had at the address, or it is none: it must not keep those behind it.</summary>
    private static bool PassOver(string url, Exception fault)
    {
        Log.Write(LogLevel.ERROR, "\"{0}\" can't be fetched ahead: {1}", [url, fault.Message]);
        return true;
    }

    private static XElement? Read(string path)
    {
        var root = ClientXml.Parse(File.ReadAllText(path), out var problem)?.Element(ListRoot);
        if (root is null)
            Log.Write(LogLevel.ERROR, "{0} is no resource list {1}", [Path.GetFileName(path), problem]);
        return root;
    }
}
