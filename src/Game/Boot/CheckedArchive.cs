using System.Collections;

namespace Game;

/// <summary>
/// A downloaded archive from the check of its signature until it is unpacked. A server has chosen its name, and can have another
/// download write there at any time: what is checked and unpacked is a copy that no server can name.
/// </summary>
/// <param name="name">The one that it is offered under, without folders.</param>
internal sealed class CheckedArchive(string name, string url, string path) : IDisposable
{
    private string? copy;

    /// <summary>The file to unpack; null unless it has passed the check.</summary>
    public string? Passed { get; private set; }

    /// <summary>Why it could not be checked, if the disk is to blame.</summary>
    public Exception? Fault { get; private set; }

    /// <summary>Fetches and checks the signature. In a build that asks for none, the download itself passes.</summary>
    public IEnumerator Check()
    {
        var key = PatchSignature.Key;
        if (key == "")
        {
            Passed = path;
            yield break;
        }
        var signature = WebRequest.Get(url + ".sig");
        yield return signature;
        if (signature.Error != null)
            yield break;
        var own = copy = DownloadName.Private();
        var checking = QvThread.Run(() =>
        {
            SafeFile.Write(own, file =>
            {
                using var download = File.OpenRead(path);
                download.CopyTo(file);
            });
            return PatchSignature.Verify(key, name, own, signature.Bytes);
        });
        yield return checking;
        try
        {
            Passed = checking.Take() ? own : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "{0} can't be checked: {1}", [url, fault.Message]);
            Fault = fault;
        }
        if (Passed is null)
            Dispose();
    }

    /// <summary>Removes the copy; the download stays.</summary>
    public void Dispose()
    {
        if (File.Exists(copy))
            File.Delete(copy);
    }
}
