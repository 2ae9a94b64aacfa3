/// <summary>
/// Files that find no room. The runs of the tests go side by side, and the system's one full device lets only one of them write
/// at a time: others would be told that it is in use.
/// </summary>
internal sealed class FullDevice : IDisposable
{
    private readonly Mutex turn = new(false, "Global\\" + nameof(FullDevice));

    public FullDevice(string file)
    {
        turn.WaitOne();
        File.CreateSymbolicLink(file, "/dev/full");
    }

    public void Dispose()
    {
        turn.ReleaseMutex();
        turn.Dispose();
    }
}
