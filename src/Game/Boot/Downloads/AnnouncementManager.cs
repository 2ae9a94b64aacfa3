/*
 * Fetches one archive in a coroutine, stores it under a private name, checks it and unpacks it
 * into the persistent folder. Update handles the download and the signals, Install the rest. With
 * an empty list only the first signal goes out; otherwise the other two follow as well, even after
 * a failed download or a refused archive, so they tell that a step is over and not that it went
 * well.
 */
using System.Collections;

namespace Game;

/// <summary>Fetches the announcements that the update server offers and unpacks them for the scripts.</summary>
public class AnnouncementManager : QVSingleton<AnnouncementManager>
{
    public void UpdateAnnouncement(UpdateInfo info) => CoroutineManager.StartCoroutine(Update(info));

    private static IEnumerator Update(UpdateInfo info)
    {
        var signals = GameInstance.signals.load;
        signals.getAnnouncementComplete.Dispatch();
        if (info.szResPatch.Count == 0)
            yield break;
        // Only the last entry counts. Address and name are joined as they stand, with no slash put
        // between them.
        var url = info.szResAddr + info.szResPatch[^1];
        // An address that yields no path gives no request: nothing is installed, but the signals
        // still go out.
        var request = DownloadName.PathOf(url) is null ? null : WebRequest.Get(url);
        yield return request;
        signals.downAnnouncementComplete.Dispatch();
        if (request?.Error != null)
            Log.Write(LogLevel.WARN, "The announcements can't be fetched: {0}", [request.Error]);
        else if (request != null)
            yield return Install(url, request.Bytes);
        signals.unpackAnnouncementComplete.Dispatch();
    }

    private static IEnumerator Install(string url, byte[] content)
    {
        var name = Path.GetFileName(url);
        // An old patch is validly signed, too, and would undo what later ones have brought.
        if (PatchSignature.Key != "" && name.StartsWith("patch_", StringComparison.OrdinalIgnoreCase) && PatchName.Parse(name) is { Version: > 0 })
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" has the name of a patch and is not taken for announcements", [name]);
            yield break;
        }
        // Under its own name it could take the place of an archive that is being installed.
        var path = DownloadName.Private();
        var storing = QvThread.Run(() => SafeFile.WriteAllBytes(path, content));
        yield return storing;
        try
        {
            // C# allows no yield in a try that has a catch, so the wait comes before it and only
            // the result is taken inside.
            storing.Take();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The announcements can't be stored: {0}", [fault.Message]);
            yield break;
        }
        using var archive = new CheckedArchive(name, url, path);
        yield return archive.Check();
        Directory.CreateDirectory(Folders.Persistent + "/Announcement");
        // There are three ways on: a passed archive is unpacked, one without a fault lacks a valid
        // signature and is logged, and one with a fault gets no entry here.
        if (archive.Passed is { } passed)
            yield return Decompression.UnpackInTurn(passed, Folders.Persistent + "/", true, null, static _ => { });
        else if (archive.Fault is null)
            Log.Write(LogLevel.ERROR, "The announcements have no valid signature", []);
        File.Delete(path);
    }
}
