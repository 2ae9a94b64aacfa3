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
        var url = info.szResAddr + info.szResPatch[^1];
        var request = WebRequest.Get(url);
        yield return request;
        signals.downAnnouncementComplete.Dispatch();
        if (request.Error != null)
            Log.Write(LogLevel.WARN, "The announcements can't be fetched: {0}", [request.Error]);
        else if (DownloadName.PathOf(url) is { } path)
            yield return Install(url, path, request.Bytes);
        signals.unpackAnnouncementComplete.Dispatch();
    }

    private static IEnumerator Install(string url, string path, byte[] archive)
    {
        var storing = QvThread.Run(() => SafeFile.WriteAllBytes(path, archive));
        yield return storing;
        try
        {
            storing.Take();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The announcements can't be stored: {0}", [fault.Message]);
            yield break;
        }
        var isSigned = false;
        yield return PatchSignature.Check(url, path, result => isSigned = result);
        Directory.CreateDirectory(Folders.Persistent + "/Announcement");
        if (isSigned)
            yield return Decompression.UnpackInTurn(path, Folders.Persistent + "/", true, null, static _ => { });
        else
            Log.Write(LogLevel.ERROR, "The announcements have no valid signature", []);
        File.Delete(path);
    }
}
