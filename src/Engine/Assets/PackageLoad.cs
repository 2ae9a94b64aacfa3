namespace Engine;

/// <summary>A package being opened in the background. Tasks may wait for it.</summary>
public sealed class PackageLoad : IWaitable
{
    private int steps;

    internal PackageLoad(string source, Func<string, Action, PackageBytes> access, bool mustBeWhole = false)
    {
        var work = RealWork.BeginBrief();
        Task.Run(() =>
        {
            using var working = work;
            try
            {
                var package = Engine.Package.Read(source, path => access(path, Advance));
                if (mustBeWhole && package.FindDamage(Advance) is { } damaged)
                {
                    package.Discard();
                    throw new InvalidDataException($"Package {source} can't be opened: '{damaged}' is damaged");
                }
                // Whoever opens a package takes all of it out, often in a single frame.
                package.TakeOver(package.ReadAhead(_ => Advance()));
                MainThread.Post(() =>
                {
                    if (Done)
                        package.Discard();
                    else
                        Finish(package.Enter(), null);
                });
            }
            catch (Exception fault) when (fault is InvalidDataException or IOException)
            {
                MainThread.Post(() => Finish(null, fault.Message));
            }
        });
    }

    public bool Done { get; private set; }

    /// <summary>Grows while the worker gets on.</summary>
    public int Steps => Volatile.Read(ref steps);

    /// <summary>Null until done, and when the package could not be opened.</summary>
    public Package? Package { get; private set; }

    /// <summary>What went wrong, naming the file; null when all went well.</summary>
    public string? Error { get; private set; }

    /// <summary>Ends the wait. What the worker still brings is closed unseen.</summary>
    public void Cancel() => Finish(null, "the load was cancelled");

    private void Advance() => Interlocked.Increment(ref steps);

    private void Finish(Package? package, string? error)
    {
        if (!Done)
            (Package, Error, Done) = (package, error, true);
    }
}
