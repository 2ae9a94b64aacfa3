/*
 * Assigns assets to packages by counting how many resources need each unit, meaning all assets of
 * one source file. The constructor does the whole split: it follows references from each listed
 * source, moves units needed more than once into shared packages by folder, and leaves the rest to
 * the main packages. Language packages take no part in the count and carry copies of all they
 * need. Pack later turns one planned package into bytes, using the same unit-to-package map to
 * address references.
 */
using System.Text;

namespace Sample.Builder;

/// <summary>
/// Decides which package each asset goes into. What only one resource needs lies in that resource's own package;
/// what several need lies once in a shared package, one for each source folder.
/// </summary>
public sealed class PackagePlan
{
    private readonly Catalog catalog;
    private readonly ILookup<string, ImportedAsset> units;
    /// <summary>
    /// From unit to the number of its shared package; a unit that is missing here belongs to a
    /// single main package.
    /// </summary>
    private readonly Dictionary<string, string> sharedPackageOf = [];

    public PackagePlan(Catalog catalog, ResourceList list)
    {
        this.catalog = catalog;
        units = catalog.Assets.Values.ToLookup(asset => asset.Unit);
        // One source under several ids of a kind makes one package and counts once. Under two
        // kinds it counts twice, so its units become shared.
        var closures = list.Entries.Where(static entry => !entry.IsLanguage)
            .GroupBy(static entry => (entry.Kind, entry.Source))
            .Select(group => (Main: group.First(), Units: UnitsNeeded(group.Key.Source)))
            .ToList();

        // A unit in the closures of two resources gets 2 and is shared; with 1 it stays with its
        // only user.
        var users = closures.SelectMany(static closure => closure.Units).CountBy(static unit => unit).ToDictionary();
        var folders = users.Where(static user => user.Value > 1).Select(static user => FolderOf(user.Key)).Distinct().Order(StringComparer.Ordinal);
        var packages = NumberFolders(folders);
        // This map must be complete before the packages are made, since DependenciesOf and the
        // choice of own units read it.
        foreach (var (unit, count) in users)
        {
            if (count > 1)
                sharedPackageOf[unit] = packages[FolderOf(unit)];
        }

        foreach (var (folder, package) in packages)
        {
            var inside = sharedPackageOf.Where(pair => pair.Value == package).Select(static pair => pair.Key).Order(StringComparer.Ordinal).ToList();
            // A shared package must be there as soon as its earliest user: with users of levels 1
            // and 3 it gets level 1.
            var level = closures.Where(closure => closure.Units.Overlaps(inside)).Min(static closure => closure.Main.Level);
            Shared.Add(new PlannedPackage("shared/" + package, inside.SelectMany(unit => units[unit]).ToList(), null, level,
                list.LockedFolders.Contains(folder), DependenciesOf(inside)));
        }
        foreach (var (main, needed) in closures)
        {
            // When the main source itself is shared, its assets are missing here and Pack writes a
            // link in their place.
            var own = needed.Where(unit => !sharedPackageOf.ContainsKey(unit)).SelectMany(unit => units[unit]).ToList();
            Mains.Add(new PlannedPackage($"{main.Kind}/{main.Name}", own, catalog.Assets[main.Source], main.Level, false, DependenciesOf(needed)));
        }
        // Language packages are listed without dependencies, so each brings all it needs.
        foreach (var main in list.Entries.Where(static entry => entry.IsLanguage).DistinctBy(static entry => (entry.Kind, entry.Source)))
        {
            var all = UnitsNeeded(main.Source).SelectMany(unit => units[unit]).ToList();
            Languages.Add(new PlannedPackage($"{main.Kind}/{main.Name}", all, catalog.Assets[main.Source], 1, false, []));
        }
    }

    public List<PlannedPackage> Shared { get; } = [];
    public List<PlannedPackage> Mains { get; } = [];
    public List<PlannedPackage> Languages { get; } = [];

    /// <summary>
    /// Only reads the plan and keeps its working data local, which lets ListWriter call it from
    /// several threads.
    /// </summary>
    public byte[] Pack(PlannedPackage planned)
    {
        var package = new PackageWriter(planned.Name);
        var inside = planned.Assets.Select(static asset => asset.Name).ToHashSet();
        if (planned.Main is { } main)
        {
            // The link keeps the asset's name in the main package and points to the shared package
            // that holds it.
            if (!inside.Contains(main.Name))
                package.Add(main.Name, AssetKinds.Link, [], [new(SharedPackage(main), main.Name)]);
            else
                Add(main);
        }
        foreach (var asset in planned.Assets.Where(asset => asset != planned.Main))
            Add(asset);
        return package.ToArray();

        // Scenes go by the last part of their name. An empty package name in a reference means
        // this same package.
        void Add(ImportedAsset asset) => package.Add(
            asset.Kind == AssetKinds.Scene ? asset.Name[(asset.Name.LastIndexOf('/') + 1)..] : asset.Name,
            asset.Kind, asset.Bytes,
            [.. asset.References.Select(source => new PackedReference(inside.Contains(source) ? "" : SharedPackage(catalog.Assets[source]), source))]);
    }

    /// <summary>
    /// Valid only for shared units. References out of a package meet this: whoever needs a unit
    /// also needs what it refers to, so whatever a shared unit refers to is shared too.
    /// </summary>
    private string SharedPackage(ImportedAsset asset) => "shared/" + sharedPackageOf[asset.Unit];

    private List<string> DependenciesOf(IEnumerable<string> needed) =>
        [.. needed.SelectMany(UnitsNeededByUnit).Where(sharedPackageOf.ContainsKey).Select(unit => sharedPackageOf[unit])
            .Distinct().Order(StringComparer.Ordinal)];

    private HashSet<string> UnitsNeeded(string source) => UnitsNeededByUnit(catalog.Assets[source].Unit);

    private HashSet<string> UnitsNeededByUnit(string first)
    {
        var needed = new HashSet<string> { first };
        var open = new Stack<string>(needed);
        while (open.TryPop(out var unit))
        {
            foreach (var source in units[unit].SelectMany(static asset => asset.References))
            {
                // Add returns false for a unit already seen, so files that refer to each other in
                // a circle don't loop forever. Names that the catalog lacks are passed over.
                if (catalog.Assets.TryGetValue(source, out var asset) && needed.Add(asset.Unit))
                    open.Push(asset.Unit);
            }
        }
        return needed;
    }

    /// <summary>
    /// "Art/Fonts/main" gives "Art/Fonts"; a name without a slash gives an empty folder.
    /// </summary>
    private static string FolderOf(string unit) => unit[..Math.Max(0, unit.LastIndexOf('/'))];

    /// <summary>Shared packages are named by numbers. They follow from the folder's name, so that adding a folder leaves the others as they were.</summary>
    private static Dictionary<string, string> NumberFolders(IEnumerable<string> folders)
    {
        var numbers = new Dictionary<string, string>();
        foreach (var folder in folders)
        {
            // Gives six digits, from 100000 to 999999: a hash of 900005 becomes 100005.
            var number = PackageKeys.Hash(Encoding.UTF8.GetBytes(folder)) % 900_000 + 100_000;
            // When two folders meet on one number, the later one takes the next free number. The
            // folders arrive sorted, so the same set gives the same numbers.
            while (numbers.ContainsValue(number.ToString()))
                number++;
            numbers[folder] = number.ToString();
        }
        return numbers;
    }
}
