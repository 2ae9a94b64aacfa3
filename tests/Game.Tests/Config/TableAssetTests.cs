/*
 * Guards the way of a table from its column list to generated code, and from text to a stored
 * asset and back. The first test compares the committed code with what the generator makes now.
 * The second gives each table random rows, loads them through the table's manager, stores and
 * reloads the whole, and uses TextOf to turn the rows back into text. RandomText and TextOf must
 * lay out cells alike, because the texts are compared as they are.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using Tools.Tables;

namespace Game.Tests;

public class TableAssetTests
{
    private static readonly string columns = Path.Combine(ColumnList.FindConfigFolder(), "Columns");

    [Fact]
    public void The_generated_tables_are_those_of_the_column_lists()
    {
        var folder = Path.Combine(ColumnList.FindConfigFolder(), "Generated");
        // Slashes and line endings are made the same on every system, or a checkout on Windows
        // would differ from the generator's output.
        var committed = Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(folder, file).Replace('\\', '/'), file => File.ReadAllText(file).ReplaceLineEndings("\n"));
        var current = TableCode.Generate(columns);
        // A file counts when it is new or changed, and also when it is committed but no longer
        // generated.
        var stale = current.Where(file => committed.GetValueOrDefault(file.Key) != file.Value).Select(file => file.Key)
            .Concat(committed.Keys.Except(current.Keys));
        Assert.True(!stale.Any(), "run: dotnet run --project tools/Tables; out of date: " + string.Join(", ", stale));
    }

    [Fact]
    public void Every_table_comes_back_from_text_and_from_the_asset_as_it_was()
    {
        using var log = new CapturedLog();
        // The fixed seed gives the same rows on each run, so a failure can be repeated.
        var random = new Random(11);
        var texts = ColumnList.Read(columns).ToDictionary(table => table, table => RandomText(table, random));
        // Each table first gets a manager of its own, made by reflection from its name.
        var managers = texts.Keys.ToDictionary(
            table => table.Manager,
            table => (IConfigManager)Activator.CreateInstance(typeof(DBConfigManager).Assembly.GetType("Game." + table.Manager)!)!);
        var design = new DBConfigManager();
        var strings = new StrDBConfigManager();
        foreach (var holder in new object[] { design, strings })
        {
            // Managers that belong to a holder replace those made above, so that the texts loaded
            // below end up in design and strings, which are stored later.
            foreach (var field in holder.GetType().GetFields().Where(field => field.GetValue(holder) is IConfigManager))
                managers[field.FieldType.Name] = (IConfigManager)field.GetValue(holder)!;
        }
        foreach (var (table, text) in texts)
        {
            Assert.True(managers[table.Manager].Init(table.Name, text));
            Assert.Equal(text, TextOf(table, managers[table.Manager]));
        }

        var loaded = StoredObjects.Read<DBConfigManager>(StoredObjects.Write(design));
        loaded.Init();
        var progress = new List<float>();
        loaded.Analyze(progress.Add);
        // Progress is reported once for each of the 58 managers, starting at 0 and ending at 1.
        Assert.Equal((58, 0f, 1f), (progress.Count, progress[0], progress[^1]));
        Assert.Equal(58, loaded.values.Count);
        var loadedStrings = StoredObjects.Read<StrDBConfigManager>(StoredObjects.Write(strings));
        loadedStrings.Init();
        foreach (var manager in loaded.values.Append(loadedStrings.cfgStringMgr))
        {
            var (table, text) = texts.Single(pair => pair.Key.Manager == manager.GetType().Name);
            Assert.Equal(text, TextOf(table, manager));
            // The three rows have different keys, so a keyed table that lost its index or merged
            // rows would not count 3.
            if (table.Kind != TableKind.List)
                Assert.Equal(3, ((ICollection)manager.GetType().GetProperty("ItemTable")!.GetValue(manager)!).Count);
        }
        Assert.Empty(log.Lines);
    }

    private static string RandomText(TableDefinition table, Random random)
    {
        // Columns that are only stored have no cell in the text. TextOf leaves them out in the
        // same way.
        var cells = table.Cells().Where(cell => !cell.Column.StoredOnly).ToList();
        var lines = new List<string> { string.Join('\t', cells.Select(cell => cell.Header)) };
        for (var row = 1; row <= 3; row++)
        {
            // Key columns take the row number, since random keys could repeat and the row would be
            // refused.
            lines.Add(string.Join('\t', cells.Select(cell => table.Keys.Contains(cell.Column.Field) ? row.ToString() : cell.Column.Type switch
            {
                "byte" => random.Next(256).ToString(),
                "short" => random.Next(short.MinValue, short.MaxValue).ToString(),
                "ushort" => random.Next(ushort.MaxValue).ToString(),
                "int" => random.Next(int.MinValue, int.MaxValue).ToString(),
                "uint" => random.NextInt64(uint.MaxValue).ToString(),
                "float" => Number(random),
                "vector" => $"{Number(random)};{Number(random)};{Number(random)}",
                _ => "text é " + random.Next(),
            })));
        }
        return string.Join("\r\n", lines);

        // Eighths up to 500 are exact in a float and short in decimal, such as 5 / 8 = 0.625, so
        // the text comes back unchanged.
        static string Number(Random random) => (random.Next(-4000, 4000) / 8f).ToString(CultureInfo.InvariantCulture);
    }

    private static string TextOf(TableDefinition table, IConfigManager manager)
    {
        var cells = table.Cells().Where(cell => !cell.Column.StoredOnly).ToList();
        var lines = new List<string> { string.Join('\t', cells.Select(cell => cell.Header)) };
        foreach (var row in (IEnumerable)manager.GetList()!)
        {
            lines.Add(string.Join('\t', cells.Select(cell =>
            {
                // A column may be a field or a property of the row class. Single fails when the
                // row has no such member.
                var member = row.GetType().GetMember(cell.Column.Field, BindingFlags.Public | BindingFlags.Instance).Single();
                var value = member is FieldInfo field ? field.GetValue(row) : ((PropertyInfo)member).GetValue(row);
                // An array takes several columns, and the index of the cell picks its element.
                value = value is Array array ? array.GetValue(cell.Index) : value;
                return value is Vector3 v
                    ? string.Create(CultureInfo.InvariantCulture, $"{v.x};{v.y};{v.z}")
                    : Convert.ToString(value, CultureInfo.InvariantCulture);
            })));
        }
        return string.Join("\r\n", lines);
    }
}
