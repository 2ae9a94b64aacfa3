namespace Engine;

/// <summary>A package being opened in the background. Tasks may wait for it.</summary>
public sealed class PackageLoad : IWaitable
{
    internal PackageLoad(string source, Func<string, PackageBytes> access)
    {
        var work = RealWork.Begin();
        Task.Run(() =>
        {
            using var working = work;
            try
            {
                var read = Engine.Package.Read(source, access);
                MainThread.Post(() =>
                {
                    if (Done)
                        read.Bytes.Dispose();
                    else
                        Finish(Engine.Package.Enter(read), null);
                });
            }
            catch (InvalidDataException fault)
            {
                MainThread.Post(() => Finish(null, fault.Message));
            }
        });
    }

    public bool Done { get; private set; }

    /// <summary>Null until done, and when the package could not be opened.</summary>
    public Package? Package { get; private set; }

    /// <summary>What went wrong, naming the file; null when all went well.</summary>
    public string? Error { get; private set; }

    /// <summary>Ends the wait. What the worker still brings is closed unseen.</summary>
    public void Cancel() => Finish(null, "the load was cancelled");

    private void Finish(Package? package, string? error)
    {
        if (!Done)
            (Package, Error, Done) = (package, error, true);
    }
}
