namespace Tools.Tables;

/// <summary>How a table finds its rows.</summary>
public enum TableKind { OneKey, Group, TwoKeys, List }

/// <summary>How a row class shows its values.</summary>
public enum RowShape { Fields, Properties, ReadOnly }

/// <summary>One design table as its column list describes it.</summary>
public sealed class TableDefinition
{
    public required string Name { get; init; }
    public required string Manager { get; init; }
    public required TableKind Kind { get; init; }
    public required RowShape Shape { get; init; }

    /// <summary>The name of the list file, which is also the folder of the generated classes.</summary>
    public required string Family { get; init; }

    public required string[] Keys { get; init; }

    /// <summary>The type the first key is widened to, where that differs from the column's own.</summary>
    public string? KeyAs { get; init; }

    public string Summary { get; set; } = "";
    public List<ColumnDefinition> Columns { get; } = [];

    public string KeyType(int key) => (key == 0 ? KeyAs : null) ?? Columns.Single(column => column.Field == Keys[key]).Type;

    /// <summary>Every column of the table text in its order, with the field and element it fills.</summary>
    public IEnumerable<(ColumnDefinition Column, int Index, string Header)> Cells()
    {
        for (var first = 0; first < Columns.Count;)
        {
            var next = first + 1;
            while (next < Columns.Count && Columns[next].Joined)
                next++;
            for (var index = 0; index < Math.Max(1, Columns[first].Length); index++)
            {
                foreach (var column in Columns[first..next])
                    yield return (column, index, column.HeaderOf(index));
            }
            first = next;
        }
    }
}
