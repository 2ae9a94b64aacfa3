using Tools.Tables;

namespace Sample.Builder;

/// <summary>One authored table: tab-separated, CR LF line ends, only the columns that its rows need.</summary>
public sealed class TableText
{
    private readonly List<string> headers;
    private readonly List<string[]> rows = [];

    /// <summary>The line of each row in its file, for messages.</summary>
    private readonly List<int> lines = [];

    private TableText(TableDefinition definition, string file, string[] headers)
    {
        Definition = definition;
        File = file;
        this.headers = [.. headers];
    }

    public TableDefinition Definition { get; }
    public string File { get; }
    public IReadOnlyList<string> Headers => headers;
    public int Count => rows.Count;

    public static TableText Read(TableDefinition definition, string path, string file, TableProblems problems)
    {
        var text = System.IO.File.ReadAllText(path);
        if (text.Replace("\r\n", "").AsSpan().ContainsAny('\r', '\n'))
            problems.Add($"{file}: every line must end in CR LF");
        var lines = text.ReplaceLineEndings("\r\n").Split("\r\n");
        var table = new TableText(definition, file, lines[0].Split('\t'));
        for (var line = 1; line < lines.Length; line++)
        {
            if (lines[line].Length == 0)
                continue;
            var cells = lines[line].Split('\t');
            if (cells.Length != table.headers.Count)
                problems.Add($"{file}, line {line + 1}: {cells.Length} cells for {table.headers.Count} columns");
            else
                table.Add(cells, line + 1);
        }
        return table;
    }

    /// <summary>The cell; empty when the table leaves the column out.</summary>
    public string Cell(int row, string header) => headers.IndexOf(header) is >= 0 and var column ? rows[row][column] : "";

    public string Place(int row, string header) => $"{File}, line {lines[row]}, {header}";

    /// <summary>This table with the cells of a review table put over the rows of the same key; new keys are added.</summary>
    public TableText With(TableText changes)
    {
        var result = new TableText(Definition, changes.File, [.. headers.Union(changes.headers)]);
        for (var row = 0; row < Count; row++)
            result.Add([.. result.headers.Select(header => Cell(row, header))], lines[row]);
        var key = Definition.Keys[0];
        for (var row = 0; row < changes.Count; row++)
        {
            var target = Enumerable.Range(0, result.Count).FirstOrDefault(i => result.Cell(i, key) == changes.Cell(row, key), -1);
            if (target < 0)
            {
                target = result.Count;
                result.Add([.. result.headers.Select(_ => "")], changes.lines[row]);
            }
            foreach (var header in changes.headers)
                result.rows[target][result.headers.IndexOf(header)] = changes.Cell(row, header);
        }
        return result;
    }

    /// <summary>The text as the client reads it: every column in its order, numbers left out as 0.</summary>
    public string Complete()
    {
        var cells = Definition.Cells().Where(cell => !cell.Column.StoredOnly).ToList();
        var text = new System.Text.StringBuilder().AppendJoin('\t', cells.Select(cell => cell.Header));
        for (var row = 0; row < Count; row++)
        {
            text.Append("\r\n").AppendJoin('\t', cells.Select(cell =>
                Cell(row, cell.Header) is { Length: > 0 } value ? value : cell.Column.Type is "string" or "vector" ? "" : "0"));
        }
        return text.ToString();
    }

    private void Add(string[] cells, int line)
    {
        rows.Add(cells);
        lines.Add(line);
    }
}
