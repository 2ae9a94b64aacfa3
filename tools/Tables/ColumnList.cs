using System.Text.RegularExpressions;

namespace Tools.Tables;

/// <summary>
/// Reads the column lists. "[Table] kind key, options" opens a table, "; text" describes it, and each line after that is
/// "field type -> what the value refers to, meaning". "uint*3" is an array; "&amp;" joins it to the array above, "+" marks a
/// value that only the stored row has, and "field=header" a column whose header differs from the field.
/// </summary>
public static partial class ColumnList
{
    public static List<TableDefinition> Read(string folder)
    {
        var tables = new List<TableDefinition>();
        foreach (var file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            if (Path.GetFileName(file) == "Registry.txt")
                continue;
            ForEachLine(file, line =>
            {
                if (line.StartsWith('['))
                    tables.Add(ReadHead(line, Path.GetFileNameWithoutExtension(file)));
                else if (line.StartsWith(';'))
                    tables[^1].Summary = line[1..].Trim();
                else
                    tables[^1].Columns.Add(ReadColumn(line));
            });
        }
        return tables;
    }

    public static List<RegistryEntry> ReadRegistry(string folder)
    {
        var entries = new List<RegistryEntry>();
        ForEachLine(Path.Combine(folder, "Registry.txt"), line =>
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            entries.Add(words.Length == 5
                ? new RegistryEntry(int.Parse(words[0]), words[1], words[2], words[3], int.Parse(words[4]))
                : new RegistryEntry(int.Parse(words[0]), words[1], null, null, 0));
        });
        return entries;
    }

    /// <summary>The folder src/Game/Config of the checkout that this program was built in.</summary>
    public static string FindConfigFolder()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var config = Path.Combine(folder, "src", "Game", "Config");
            if (Directory.Exists(config))
                return config;
        }
        throw new DirectoryNotFoundException("src/Game/Config is not above " + AppContext.BaseDirectory);
    }

    private static void ForEachLine(string file, Action<string> read)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            if (line.Length == 0 || line.StartsWith('#'))
                continue;
            try
            {
                read(line);
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"{Path.GetFileName(file)}, line {number}: {exception.Message}");
            }
        }
    }

    private static TableDefinition ReadHead(string line, string family)
    {
        var match = HeadPattern().Match(line);
        if (!match.Success)
            throw new FormatException($"not a table: {line}");
        var name = match.Groups["name"].Value;
        var options = match.Groups["option"].Captures.Select(capture => capture.Value.Trim()).ToList();
        var manager = options.Find(option => option.StartsWith("manager "))?["manager ".Length..];
        return new TableDefinition
        {
            Name = name,
            Manager = manager ?? name + "Mgr",
            Family = family,
            Kind = match.Groups["kind"].Value switch
            {
                "one key" => TableKind.OneKey,
                "group" => TableKind.Group,
                "two keys" => TableKind.TwoKeys,
                _ => TableKind.List,
            },
            Keys = [.. match.Groups["key"].Captures.Select(capture => capture.Value)],
            KeyAs = match.Groups["as"].Success ? match.Groups["as"].Value : null,
            Shape = options.Contains("read-only") ? RowShape.ReadOnly : options.Contains("properties") ? RowShape.Properties : RowShape.Fields,
        };
    }

    private static ColumnDefinition ReadColumn(string line)
    {
        var match = ColumnPattern().Match(line);
        if (!match.Success)
            throw new FormatException($"not a column: {line}");
        var field = match.Groups["field"].Value;
        var header = match.Groups["header"];
        var length = match.Groups["length"];
        var reference = match.Groups["reference"];
        return new ColumnDefinition(field, header.Success ? header.Value : field, match.Groups["type"].Value,
            length.Success ? int.Parse(length.Value) : 0, reference.Success ? reference.Value : null, match.Groups["meaning"].Value)
        {
            Joined = match.Groups["mark"].Value == "&",
            StoredOnly = match.Groups["mark"].Value == "+",
        };
    }

    [GeneratedRegex(@"^\[(?<name>\w+)\] (?<kind>one key|group|two keys|list)(?: (?<key>(?!as )\w+))*(?: as (?<as>\w+))?(?:,(?<option>[^,]+))*$")]
    private static partial Regex HeadPattern();

    [GeneratedRegex(@"^(?:(?<mark>[&+]) )?(?<field>\w+)(?:=(?<header>\w+))? +(?<type>byte|short|ushort|int|uint|float|string|vector)(?:\*(?<length>\d+))?(?: +-> (?<reference>\S+))?(?: +(?<meaning>.*))?$")]
    private static partial Regex ColumnPattern();
}
