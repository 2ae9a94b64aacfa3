/*
 * Packs the planned packages, sends each to the client output, the downloads or the level page,
 * and then writes the XML lists that describe them. Write packs on several threads and notes hash
 * and size of each package in a shared dictionary. The lists must come after that, because
 * Describe looks up versions and sizes there. SaveText wraps each list as a text asset in a
 * package of its own.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Xml.Linq;

namespace Sample.Builder;

/// <summary>Writes the packages of a plan and the lists by which the game finds them.</summary>
/// <param name="isWhole">The client is delivered with everything; otherwise higher levels and the level page are only on the server.</param>
public sealed class ListWriter(PackagePlan plan, ResourceList list, BuildOutput output, BuildOutput downloads, bool isWhole)
{
    private const string Folder = "Resource/";
    private const string LevelFolder = "patch/fenbao/android/";
    private const string LevelPage = "patch/voices.zip";

    private sealed record Saved(uint Version, int Size);

    /// <summary>
    /// By package name, such as "shared/123456". Hash and size are those of the plain bytes, before
    /// a key is applied.
    /// </summary>
    private readonly Dictionary<string, Saved> saved = [];

    public void Write()
    {
        var keyed = list.Entries.Where(static entry => entry.IsKeyed).Select(static entry => $"{entry.Kind}/{entry.Name}").ToHashSet();
        var onPage = list.Entries.Where(static entry => entry.IsOnPage).Select(static entry => $"{entry.Kind}/{entry.Name}").ToHashSet();
        var page = new ConcurrentDictionary<string, byte[]>();
        PlannedPackage[] all = [.. plan.Shared, .. plan.Mains, .. plan.Languages];
        Parallel.ForEach(all, package =>
        {
            var bytes = plan.Pack(package);
            // Several threads come here at once, and a Dictionary can't take writes side by side.
            lock (saved)
                saved[package.Name] = new Saved(PackageKeys.Hash(bytes), bytes.Length);
            var key = PackageKeys.KeyOf(package.Name);
            var file = $"{Folder}{package.Name}.asset";
            var isFetched = package.Level > 1 || onPage.Contains(package.Name);
            // Higher levels are saved one by one; a level 1 package marked for the page only joins
            // the archive that is written after the loop.
            if (package.Level > 1)
                downloads.Save(LevelFolder + file, bytes);
            else if (isFetched)
                page[file] = bytes;
            // A whole client gets the fetched packages as well; otherwise they exist only among
            // the downloads.
            if (isFetched && !isWhole)
                return;
            if (keyed.Contains(package.Name))
                output.Save(Folder + PackageKeys.FileNameOf(package.Name, key), PackageKeys.Apply(bytes, key));
            else
                output.Save(file, bytes);
        });
        // The threads fill the page in no fixed order, so sorting gives the archive the same order
        // in each build.
        if (!page.IsEmpty)
            downloads.Save(LevelPage, Archive.Pack(page.OrderBy(static file => file.Key, StringComparer.Ordinal)));

        // FindAll returns a new list, so adding the tables below leaves the entries of the
        // resource list alone.
        var listed = list.Entries.FindAll(static entry => !entry.IsLanguage);
        var design = $"{TablesStep.Design.Kind}/{TablesStep.Design.Name}";
        if (output.Find($"{Folder}{design}.asset") is { } tables)
        {
            // The tables aren't packed by the plan, so their version and size come from the file
            // already in the output; Describe fails without them.
            saved[design] = new Saved(PackageKeys.Hash(tables), tables.Length);
            listed.Add(TablesStep.Design);
        }

        SaveText("encrypted", new XElement("Encrypted", keyed.Order(StringComparer.Ordinal).Select(static package =>
            new XElement(PackageKeys.ElementOf(package), new XAttribute("Key", PackageKeys.KeyOf(package))))));
        SaveText("wwwResource", new XElement("AssetList", new XAttribute("SvnVersion", 1),
            listed.GroupBy(static entry => entry.Kind).Select(kind => new XElement(kind.Key, kind.Select(Describe)))));
        foreach (var language in list.Languages)
        {
            SaveText($"zlanguage/{language}/wwwStrResource", new XElement("AssetList", new XElement("Lan",
                list.Entries.Where(entry => entry.Kind == $"zlanguage/{language}/lan").Select(Describe))));
        }
    }

    private XElement Describe(ResourceEntry entry)
    {
        var name = $"{entry.Kind}/{entry.Name}";
        var dependencies = plan.Mains.Find(package => package.Name == name)?.Dependencies ?? [];
        // The plan has already followed references to their end, so one sum is enough: 1024 bytes
        // of its own and two shared packages of 512 give a TotalSize of 2 and a Size of 1.
        var total = saved[name].Size + dependencies.Sum(number => saved["shared/" + number].Size);
        var asset = new XElement("Asset",
            new XAttribute("Id", entry.Id), new XAttribute("Version", saved[name].Version),
            new XAttribute("TotalSize", Kilobytes(total)), new XAttribute("Size", Kilobytes(saved[name].Size)));
        if (!entry.IsLanguage)
            asset.Add(new XAttribute("Level", entry.Level));
        asset.Add(new XAttribute("Name", entry.Name));
        foreach (var number in dependencies)
        {
            var shared = plan.Shared.Find(package => package.Name == "shared/" + number)!;
            asset.Add(new XElement("Depend",
                new XAttribute("Name", number), new XAttribute("Version", saved[shared.Name].Version),
                new XAttribute("Size", Kilobytes(saved[shared.Name].Size)), new XAttribute("Islock", shared.IsLocked ? 1 : 0),
                new XAttribute("Level", shared.Level)));
        }
        return asset;
    }

    private void SaveText(string name, XElement root)
    {
        var package = new PackageWriter(name);
        package.Add(name[(name.LastIndexOf('/') + 1)..], new TextAsset(root.ToString()));
        output.Save($"{Folder}{name}.ab", package.ToArray());
    }

    /// <summary>
    /// The invariant culture keeps the decimal point on every machine: 1536 bytes become "1.5".
    /// </summary>
    private static string Kilobytes(int bytes) => (bytes / 1024.0).ToString("R", CultureInfo.InvariantCulture);
}
