/*
 * Turns folders of authored tables into the filled objects of TableAssets. Compile reads the
 * tables, lays the review rows over copies, checks the design together with the texts of each
 * language, and then fills the objects. Reading, merging and checking gather their faults in one
 * shared list and go on; ThrowIfAny stands between them and the filling, which counts on tables
 * without faults.
 */
using System.Collections;
using System.Globalization;
using Tools.Tables;

namespace Sample.Builder;

/// <summary>
/// Checks the authored tables and fills the stored objects of the client with them. The folder holds "Design" and, for
/// each language, "Texts/EN"; a folder "Review" inside them holds the rows that differ in review mode. "Start" holds the
/// tables that the client reads as text.
/// </summary>
/// <param name="resources">Null leaves references to resources unchecked.</param>
public sealed class TableCompiler(string folder, ResourceIds? resources)
{
    private readonly Dictionary<string, TableDefinition> definitions =
        ColumnList.Read(Path.Combine(ColumnList.FindConfigFolder(), "Columns")).ToDictionary(table => table.Name);

    /// <summary>
    /// Kept for the life of the compiler, so a fault found by one call makes a later call throw as
    /// well.
    /// </summary>
    private readonly TableProblems problems = new();

    /// <exception cref="InvalidDataException">Names every fault of the tables with its file, line and column.</exception>
    public TableAssets Compile()
    {
        var design = ReadFolder("Design");
        var designForReview = WithReview(design, "Design");
        var start = ReadFolder("Start");
        var languages = Directory.GetDirectories(Path.Combine(folder, "Texts")).Select(path => Path.GetFileName(path)!).Order(StringComparer.Ordinal).ToList();
        var texts = languages.ToDictionary(language => language, language => ReadFolder("Texts/" + language));
        var textsForReview = languages.ToDictionary(language => language, language => WithReview(texts[language], "Texts/" + language));
        foreach (var language in languages)
        {
            // String cells refer to rows of CfgString, so the design has to hold against the texts
            // of each language. The review form gets a check of its own, as a changed row can
            // refer to something else.
            Check(design, texts[language], start);
            Check(designForReview, textsForReview[language], start);
        }
        problems.ThrowIfAny();

        return new TableAssets
        {
            Design = FillDesign(design),
            DesignForReview = FillDesign(designForReview),
            Texts = texts.ToDictionary(language => language.Key, language => FillTexts(language.Value)),
            TextsForReview = textsForReview.ToDictionary(language => language.Key, language => FillTexts(language.Value)),
        };
    }

    /// <summary>The texts of one language alone, without what refers to them.</summary>
    /// <exception cref="InvalidDataException">Names every fault of their file.</exception>
    public StrDBConfigManager CompileTexts(string language)
    {
        // Stops for the faults that reading finds, such as a wrong count of cells; TableChecker
        // does not run here.
        var tables = ReadFolder("Texts/" + language);
        problems.ThrowIfAny();
        return FillTexts(tables);
    }

    private Dictionary<string, TableText> ReadFolder(string part)
    {
        var tables = new Dictionary<string, TableText>();
        var path = Path.Combine(folder, part);
        // A missing folder counts as an empty one, which makes Review optional. Subfolders are not
        // searched, so reading Design leaves out Design/Review.
        string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*.txt") : [];
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (definitions.TryGetValue(name, out var definition))
                tables.Add(name, TableText.Read(definition, file, $"{part}/{name}.txt", problems));
            else
                problems.Add($"{part}/{name}.txt: there is no table {name}");
        }
        return tables;
    }

    private Dictionary<string, TableText> WithReview(Dictionary<string, TableText> tables, string part)
    {
        // A copy, because the normal tables are still checked and filled by themselves; With
        // builds a new table for the same reason.
        var result = new Dictionary<string, TableText>(tables);
        foreach (var (name, changes) in ReadFolder(part + "/Review"))
        {
            // With matches rows by their first key alone, so in a table with two keys it would mix
            // rows that differ in the second.
            if (changes.Definition.Kind != TableKind.OneKey)
                problems.Add($"{changes.File}: only tables with one key can differ in review mode");
            else
                result[name] = tables.TryGetValue(name, out var table) ? table.With(changes) : changes;
        }
        return result;
    }

    private void Check(Dictionary<string, TableText> design, Dictionary<string, TableText> texts, Dictionary<string, TableText> start)
    {
        // A list of its own for each check, since the design is checked again and again: with two
        // languages, a fault in a design table without review rows is found four times and listed
        // once.
        var found = new TableProblems();
        // A table name may stand in one of the three sets, not in two, because ToDictionary throws
        // on a repeated key.
        using var checker = new TableChecker(design.Concat(texts).Concat(start).ToDictionary(), resources, found);
        checker.Check();
        // Except reads problems.All to its end before it gives the first item, so adding to that
        // list inside the loop does no harm.
        foreach (var problem in found.All.Except(problems.All))
            problems.Add(problem);
    }

    private static DBConfigManager FillDesign(Dictionary<string, TableText> tables)
    {
        var design = new DBConfigManager { IsOutsideGame = true };
        design.Init();
        // A manager finds its table by its own type name. SingleOrDefault throws if two tables
        // name the same manager.
        foreach (var manager in design.values)
        {
            // a table without a text stays empty
            if (tables.Values.SingleOrDefault(table => table.Definition.Manager == manager.GetType().Name) is { Count: > 0 } table)
                Fill(manager, table);
        }
        return design;
    }

    private static StrDBConfigManager FillTexts(Dictionary<string, TableText> tables)
    {
        var texts = new StrDBConfigManager();
        Fill(texts.cfgStringMgr, tables["CfgString"]);
        return texts;
    }

    private static void Fill(IConfigManager manager, TableText table)
    {
        // Complete leaves out the StoredOnly columns, so Init sees the columns that the client
        // reads as text; the loop below adds the others.
        if (!manager.Init(table.Definition.Name, table.Complete()))
            throw new InvalidDataException($"{table.File}: the client cannot read the table");
        // Stored rows and table rows are paired by position, so GetList must give them in the
        // order of the text.
        var line = 0;
        foreach (var row in (IEnumerable)manager.GetList()!)
        {
            foreach (var column in table.Definition.Columns.Where(column => column.StoredOnly && table.Cell(line, column.Header) != ""))
            {
                // An empty cell does not get here and leaves the field as Init made it. The text
                // is converted to the type of the field, with a point for decimals on any machine.
                var field = row.GetType().GetField(column.Field)!;
                field.SetValue(row, Convert.ChangeType(table.Cell(line, column.Header), field.FieldType, CultureInfo.InvariantCulture));
            }
            line++;
        }
    }
}
