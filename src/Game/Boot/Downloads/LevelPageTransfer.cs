namespace Game;

/// <summary>One attempt to fetch the level page. A worker runs it.</summary>
internal sealed class LevelPageTransfer
{
    public const string PoorLine = "internet connection is poor, please wait! ";

    private readonly FileTransfer transfer;
    private readonly uint attempt;

    /// <param name="goesOn">Asked at every block.</param>
    /// <param name="isGentle">The player is in the world and shall not feel it.</param>
    public LevelPageTransfer(string url, string path, uint attempt, Func<bool> goesOn, Func<bool> isGentle)
    {
        this.attempt = attempt;
        transfer = new FileTransfer(url, path)
        {
            GoesOn = () =>
            {
                Error = null;
                return goesOn();
            },
            IsGentle = isGentle,
        };
    }

    public long CurrentSize => transfer.CurrentSize;

    public long TotalSize => transfer.TotalSize;

    public bool StandsStill => transfer.StandsStill;

    /// <summary>The last problem; null while all goes well.</summary>
    public string? Error { get; private set; }

    /// <summary>The disk is full.</summary>
    public bool LacksRoom { get; private set; }

    /// <summary>Whether the page is complete.</summary>
    public bool Run()
    {
        try
        {
            transfer.Complete();
            if (transfer.Interruption is { } reason)
                Error = PoorLine + reason;
        }
        catch (Exception fault)
        {
            LacksRoom = SafeFile.IsForWantOfRoom(fault);
            Error = $"{fault.Message}, attempt {attempt}";
        }
        if (Error != null)
            Log.Write(LogLevel.WARN, "The level page can't be fetched yet: {0}", [Error]);
        return transfer.IsComplete;
    }
}
