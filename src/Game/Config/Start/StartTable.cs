namespace Game;

/// <summary>Reads the tables that are text even in the running game; a repeated key is dropped without a word.</summary>
internal static class StartTable
{
    public static bool Read<TRow>(string name, string text, SortedList<string, TRow> table, List<TRow> list)
        where TRow : ITabItemWith1Key<string>, new()
    {
        if (table.Count > 0)
            return false;
        list.Clear();
        var file = new TabFile(name, text);
        while (file.Next())
        {
            var row = new TRow();
            row.ReadItem(file);
            if (row.GetKey1() is { } key && table.TryAdd(key, row))
                list.Add(row);
        }
        return true;
    }
}
