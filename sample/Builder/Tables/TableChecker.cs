/*
 * Goes through a set of tables cell by cell and adds what it finds to the given TableProblems, so
 * one run names many faults instead of stopping at the first. The keys of the whole set are
 * collected on construction, because a cell may refer to a row of a table that comes later. Check
 * then looks at the columns of each table and, row by row, at the key, the type of the cells,
 * their references and the text numbers inside strings. The Lua state serves timing expressions
 * and is held until Dispose.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Tools.Tables;

namespace Sample.Builder;

/// <summary>Checks every cell of a set of tables: its column, its value, its key, and what it refers to.</summary>
/// <param name="resources">Null leaves references to resources unchecked.</param>
public sealed partial class TableChecker(IReadOnlyDictionary<string, TableText> tables, ResourceIds? resources, TableProblems problems) : IDisposable
{
    private readonly LuaState scripts = new(new LuaStateOptions());
    /// <summary>
    /// Holds the first key of each row as it is written, so references match by text: "07" does not
    /// find row 7. A list table has an empty set.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> keys = tables.ToDictionary(table => table.Key, table => KeysOf(table.Value));

    public void Dispose() => scripts.Dispose();

    public void Check()
    {
        foreach (var table in tables.Values)
            Check(table);
    }

    private static HashSet<string> KeysOf(TableText table) => table.Definition.Kind == TableKind.List
        ? [] : [.. Enumerable.Range(0, table.Count).Select(row => table.Cell(row, table.Definition.Keys[0]))];

    private void Check(TableText table)
    {
        var columns = table.Definition.Cells().ToDictionary(cell => cell.Header, cell => cell.Column);
        foreach (var header in table.Headers)
        {
            if (!columns.ContainsKey(header))
                problems.Add($"{table.File}: unknown column '{header}'");
        }
        // Cell takes the first column of a name, so the values of a second one would not be read.
        foreach (var repeated in table.Headers.GroupBy(header => header).Where(group => group.Count() > 1))
            problems.Add($"{table.File}: column '{repeated.Key}' stands there twice");

        // A new set for each table, since two tables may use the same key.
        var seen = new HashSet<string>();
        for (var row = 0; row < table.Count; row++)
        {
            CheckKey(table, row, seen);
            foreach (var header in table.Headers.Where(columns.ContainsKey))
            {
                var (column, cell) = (columns[header], table.Cell(row, header));
                // A cell of the wrong type gets this one message and is not followed as a
                // reference; an empty cell or 0 refers to nothing.
                if (!IsValue(column.Type, cell))
                    problems.Add($"{table.Place(row, header)}: '{cell}' is no {column.Type}");
                else if (column.Reference is not null && cell is not ("" or "0"))
                    CheckReference(table, row, header, column.Reference, cell);
                if (column.Type == "string")
                    CheckTexts(table, row, header, cell);
            }
        }
    }

    private void CheckKey(TableText table, int row, HashSet<string> seen)
    {
        var names = table.Definition.Keys;
        foreach (var missing in names.Where(name => table.Cell(row, name) == ""))
            problems.Add($"{table.Place(row, missing)}: the key is missing");
        // With two keys the pair must be new: 5, 1 and 5, 2 can stand together, a second 5, 2
        // cannot. The message points at the last key column.
        if (table.Definition.Kind is TableKind.OneKey or TableKind.TwoKeys && !seen.Add(string.Join(", ", names.Select(name => table.Cell(row, name)))))
            problems.Add($"{table.Place(row, names[^1])}: the key {table.Cell(row, names[^1])} is there already");
    }

    /// <summary>
    /// An empty cell fits any type, as Complete fills the gap. Integers must fit their range, so
    /// 256 is no byte, and a vector is one to three numbers, such as 1;0.5;2.
    /// </summary>
    private static bool IsValue(string type, string cell) => cell == "" || type switch
    {
        "byte" => byte.TryParse(cell, CultureInfo.InvariantCulture, out _),
        "short" => short.TryParse(cell, CultureInfo.InvariantCulture, out _),
        "ushort" => ushort.TryParse(cell, CultureInfo.InvariantCulture, out _),
        "int" => int.TryParse(cell, CultureInfo.InvariantCulture, out _),
        "uint" => uint.TryParse(cell, CultureInfo.InvariantCulture, out _),
        "float" => IsNumber(cell),
        "vector" => cell.Split(';') is { Length: <= 3 } parts && parts.All(IsNumber),
        _ => true,
    };

    /// <summary>
    /// TryParse also accepts NaN and turns 1e39 into infinity, which IsFinite then refuses.
    /// </summary>
    private static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number);

    private void CheckReference(TableText table, int row, string header, string reference, string cell)
    {
        if (reference == "Timing")
        {
            // The pattern keeps out other names, which Lua would accept, and the Lua check keeps
            // out what is badly formed: MAT*0.5 passes both, MAT* just the first.
            if (!TimingPattern().IsMatch(cell) || !IsExpression(cell))
                problems.Add($"{table.Place(row, header)}: '{cell}' is no expression in MAT");
            return;
        }
        if (reference.StartsWith("Cfg"))
        {
            // Names parted by | are alternatives, so a row in one of them is enough.
            if (!reference.Split('|').Any(name => keys.TryGetValue(name, out var rows) && rows.Contains(cell)))
                problems.Add($"{table.Place(row, header)}: {reference.Replace("|", " or ")} has no row {cell}");
            return;
        }

        if (resources is null)
            return;
        // Has to come before the number check below, since such a cell holds the name of a sprite.
        if (SpritePattern().Match(reference) is { Success: true } sprite)
        {
            // The atlas is a number, or stands in another column.
            var atlas = sprite.Groups["id"].Success ? sprite.Groups["id"].Value : table.Cell(row, sprite.Groups["column"].Value);
            if (!uint.TryParse(atlas, out var atlasId) || !resources.HasSprite(atlasId, cell))
                problems.Add($"{table.Place(row, header)}: UIAtlas {atlas} has no sprite '{cell}'");
            return;
        }

        // "{column}" takes the kind from another cell, "Kind:4" puts the 4 before the number in seven digits,
        // "Kind+Other" names one of each
        var kind = reference.StartsWith('{') ? table.Cell(row, reference.Trim('{', '}')) : reference;
        // For "Kind:4" a cell of 12 is padded to 0000012 and becomes 40000012. This runs after the
        // kind is chosen, so a kind from another cell may carry a prefix too.
        if (kind.Split(':') is [var name2, var prefix])
            (kind, cell) = (name2, prefix + cell.PadLeft(7, '0'));
        if (!uint.TryParse(cell, out var id))
        {
            problems.Add($"{table.Place(row, header)}: '{cell}' is no number of a resource");
            return;
        }
        // Unlike |, a + asks for the number in each of the kinds, and each missing one gets its
        // own message.
        foreach (var missing in kind.Split('+').Where(name => !resources.Has(name, id)))
            problems.Add($"{table.Place(row, header)}: there is no {missing} {id} in sample/resources.txt");
    }

    private bool IsExpression(string text)
    {
        try
        {
            // A bare expression such as MAT*2 is no statement in Lua; behind "return" it can be
            // read as a script.
            scripts.Check(Encoding.UTF8.GetBytes($"return ({text})"), "timing");
            return true;
        }
        catch (LuaScriptException)
        {
            return false;
        }
    }

    private void CheckTexts(TableText table, int row, string header, string cell)
    {
        // One cell can hold several references: "{101} and {102}" is looked up twice, while "{12}"
        // is no match.
        foreach (Match match in TextReferencePattern().Matches(cell))
        {
            if (!keys["CfgString"].Contains(match.Groups[1].Value))
                problems.Add($"{table.Place(row, header)}: CfgString has no row {match.Groups[1].Value}");
        }
    }

    [GeneratedRegex(@"^(?:MAT|[-+*/().\d\s])+$")]
    private static partial Regex TimingPattern();

    [GeneratedRegex(@"^UIAtlas\[(?:(?<id>\d+)|(?<column>\w+))\]$")]
    private static partial Regex SpritePattern();

    // numbers up to 50 are places for arguments
    [GeneratedRegex(@"\{(\d{3,})\}")]
    private static partial Regex TextReferencePattern();
}
