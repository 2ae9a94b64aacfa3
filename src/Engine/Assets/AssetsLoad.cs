namespace Engine;

/// <summary>All assets of a package being made, mostly by a worker. Tasks may wait for it.</summary>
public sealed class AssetsLoad : IWaitable
{
    private volatile float progress;

    internal AssetsLoad(Package package)
    {
        var work = RealWork.BeginBrief();
        Task.Run(() =>
        {
            using var working = work;
            var ahead = package.ReadAhead(done => progress = done * 0.9f);
            MainThread.Post(() =>
            {
                package.TakeOver(ahead);
                Assets = package.GetAll();
                progress = 1;
                Done = true;
            });
        });
    }

    public bool Done { get; private set; }

    public float Progress => progress;

    /// <summary>In the package's order, the main asset first; damaged ones are left out.</summary>
    public IReadOnlyList<object> Assets { get; private set; } = [];
}
