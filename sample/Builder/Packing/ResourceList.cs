/*
 * Reads the text of the resource list into entries, languages and locked folders, and gathers
 * faults as messages instead of throwing. Parse goes line by line and remembers the current kind,
 * which decides how the indented lines below it are taken; Read turns one such line into entries
 * after checking it against the catalog. Checks across lines, for repeated ids and clashing names,
 * run once all entries are there. Ids then derives the id table from the finished entries.
 */
using System.Text.RegularExpressions;

namespace Sample.Builder;

/// <summary>
/// The authors' list of resources, sample/resources.txt. A line without indentation names a kind, the lines below it give
/// id and source (in quotes when it has blanks), and where needed "level 2", "keyed" or "page". "*" in place of an id takes every file of a folder whose name is a number.
/// "Language CN EN" begins the resources that exist once per language; "{language}" in a source stands for the language's name.
/// </summary>
public sealed partial class ResourceList
{
    private const string Locked = "Locked";
    private const string Language = "Language";

    /// <summary>
    /// Language and Locked stand among the kinds so that their headings pass the check, though
    /// Parse treats the lines below them in its own way.
    /// </summary>
    private static readonly string[] kinds =
    [
        "UIPanel", "Effect", "TextAsset", "Model", "Scene", "UIAtlas", "Material", "Animation", "Audio", "Sequence",
        "Textures", "SerializeFile", "Cursor", Language, Locked,
    ];

    public List<ResourceEntry> Entries { get; } = [];

    public List<string> Languages { get; } = [];

    /// <summary>Folders whose shared packages stay loaded once they are.</summary>
    public HashSet<string> LockedFolders { get; } = [];

    public List<string> Errors { get; } = [];

    public static ResourceList Parse(string shown, string text, Catalog catalog)
    {
        var list = new ResourceList();
        var kind = "";
        var number = 0;
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            // Counts before blank lines and remarks are skipped, so that the number matches the
            // line in the author's file.
            var place = $"{shown}:{++number}";
            // A quoted run is one word and loses its quotes: 12 "Art/Big Map" gives "12" and
            // "Art/Big Map".
            string[] words = [.. Word().Matches(line).Select(static word => word.Value.Trim('"'))];
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            // A line with at least one word isn't empty, so its first character can be read.
            if (!char.IsWhiteSpace(line[0]))
            {
                kind = words[0];
                if (kind == Language)
                    list.Languages.AddRange(words[1..]);
                if (!kinds.Contains(kind))
                    list.Errors.Add($"{place}: there is no kind '{kind}'; the kinds are {string.Join(", ", kinds)}");
            }
            else if (kind == Locked)
            {
                // PackagePlan compares this with a unit's folder exactly, so it has to be written
                // like "Art/Fonts", without a slash at the end.
                list.LockedFolders.Add(words[0]);
            }
            else if (kind == Language)
            {
                // With "Language CN EN" above, one line gives two entries, of the kinds
                // "zlanguage/CN/lan" and "zlanguage/EN/lan". The heading must come first, as it
                // fills Languages.
                foreach (var language in list.Languages)
                    list.Read($"zlanguage/{language}/lan", [.. words.Select(word => word.Replace("{language}", language))], place, catalog);
            }
            else
            {
                list.Read(kind, words, place, catalog);
            }
        }
        // Runs over finished entries and so also finds ids that "*" brought in. The same id in two
        // languages is no repeat, because the kinds differ.
        foreach (var twice in list.Entries.GroupBy(entry => (entry.Kind, entry.Id)).Where(group => group.Count() > 1))
            list.Errors.Add($"{twice.Last().Place}: {twice.Key.Kind} {twice.Key.Id} is already given at {twice.First().Place}");
        // Packages are named by kind and the last part of the source, so "Art/A/main" and
        // "Art/B/main" clash within a kind. One source under two ids is allowed.
        foreach (var clash in list.Entries.GroupBy(entry => (entry.Kind, entry.Name))
            .Where(group => group.Select(entry => entry.Source).Distinct().Count() > 1))
            list.Errors.Add($"{clash.Last().Place}: {clash.Key.Kind} has two sources called '{clash.Key.Name}'; their packages would have one name");
        return list;
    }

    public ResourceIds Ids(Catalog catalog)
    {
        var ids = new ResourceIds();
        foreach (var entry in Entries)
        {
            // All languages share one kind here, so an id is handed over once for each language
            // that has it.
            ids.Add(entry.IsLanguage ? Language : entry.Kind, entry.Id);
            foreach (var sprite in entry.Kind == "UIAtlas" ? catalog.SpritesOf(entry.Source) : [])
                ids.AddSprite(entry.Id, sprite);
        }
        return ids;
    }

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Word();

    /// <summary>
    /// Faults are added to Errors with the line's place, and Parse goes on with the next line, so
    /// one run can report several.
    /// </summary>
    private void Read(string kind, string[] words, string place, Catalog catalog)
    {
        if (words.Length < 2)
        {
            Errors.Add($"{place}: expected an id and a source");
            return;
        }
        var level = 1;
        for (var i = 2; i < words.Length; i++)
        {
            if (words[i] is "keyed" or "page")
                continue;
            // "level" also uses up the word after it: in "7 Art/x level 2 keyed" the index moves
            // to "2", and the loop goes on at "keyed". A missing number, or one below 1, is an
            // error.
            if (words[i] != "level" || ++i >= words.Length || !int.TryParse(words[i], out level) || level < 1)
                Errors.Add($"{place}: '{string.Join(' ', words[2..])}' is unknown; after the source may stand \"level 2\", \"keyed\" and \"page\"");
        }
        // The first two words are left out, so a source that is itself called "page" doesn't set
        // the mark.
        var (keyed, onPage) = (words.Skip(2).Contains("keyed"), words.Skip(2).Contains("page"));
        if (words[0] == "*")
        {
            // The slash keeps "Art/Icon" from matching "Art/Icons/5". What follows must be a
            // number as a whole: "Art/Icon/12" gets id 12, while "Art/Icon/old/12" is left out.
            var folder = words[1].TrimEnd('/') + "/";
            var found = catalog.Assets.Keys.Where(name => name.StartsWith(folder) && uint.TryParse(name[folder.Length..], out _)).Order().ToList();
            if (found.Count == 0)
                Errors.Add($"{place}: {folder} has no files with a number for a name");
            Entries.AddRange(found.Select(name => new ResourceEntry(kind, uint.Parse(name[folder.Length..]), name, level, keyed, onPage, place)));
        }
        else if (!uint.TryParse(words[0], out var id))
        {
            Errors.Add($"{place}: '{words[0]}' is no id; ids are whole numbers");
        }
        else if (!catalog.Assets.ContainsKey(words[1]))
        {
            var nearest = Spelling.Nearest(words[1], catalog.Assets.Keys);
            Errors.Add($"{place}: there is no source '{words[1]}'{(nearest == null ? "" : $"; did you mean '{nearest}'?")}");
        }
        else
        {
            Entries.Add(new ResourceEntry(kind, id, words[1], level, keyed, onPage, place));
        }
    }
}
