namespace Game;

/// <summary>What the four kinds of table managers share: their rows in the order of the table, read from text or taken from the asset.</summary>
public abstract class TableManager<TRow> : IConfigManager
    where TRow : class, ITabItem, new()
{
    private protected const string FromAsset = "XXX";

    public List<TRow> list = [];

    /// <summary>Whether one bad row ends the reading instead of being left out.</summary>
    private protected virtual bool StopsAtBadRow => false;

    private protected abstract bool IsFilled { get; }

    public virtual bool Init(string? name, string? text)
    {
        if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(text))
            return Fail(", text is null");
        if (IsFilled)
            return Fail(", already inited");

        PrepareList();
        var file = new TabFile(name, text);
        while (file.Next())
        {
            var row = new TRow();
            if (row.ReadItem(file) ? AddToTable(row, file.CurrentLine) : FailToRead(file.CurrentLine))
                list.Add(row);
            else if (StopsAtBadRow)
                return false;
        }
        return true;
    }

    public virtual bool Init(TextAsset? asset) => Init(asset?.Name, asset?.Text);

    public virtual bool Analyze()
    {
        foreach (var row in list)
            AddToTable(row, FromAsset);
        return true;
    }

    public virtual void SetList(object? rows) => list = (rows as List<TRow>)!;

    public object? GetList() => list;

    private protected virtual void PrepareList()
    {
    }

    /// <summary>Puts a row under its key; false, with a message naming the line, when the key is taken.</summary>
    private protected abstract bool AddToTable(TRow row, object line);

    private protected virtual bool FailToRead(int line) => Fail($", read line error, line:{line}");

    private protected bool Fail(string reason)
    {
        Log.Write(LogLevel.ERROR, "[ERROR] Failed to init TabManager:{0}{1}", [GetType().Name, reason]);
        return false;
    }
}
