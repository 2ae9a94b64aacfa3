using System.Text.RegularExpressions;

namespace Sample.Builder;

/// <summary>Compiles the design tables and the texts of each language, and copies the tables that the client reads as text.</summary>
public sealed partial class TablesStep : IBuildStep
{
    public void Run(BuildContext build)
    {
        var folder = Path.Combine(build.Sample, "Tables");
        if (!Directory.Exists(folder))
            return;
        if (Compile(build, folder) is not { } tables)
            return;

        Save("TextAsset/db", tables.Design);
        Save("TextAsset/dbshenhe", tables.DesignForReview);
        foreach (var (language, texts) in tables.Texts)
            Save($"zlanguage/{language}/lan/strdb", texts);
        foreach (var (language, texts) in tables.TextsForReview)
            Save($"zlanguage/{language}/lan/strshenhedb", texts);
        foreach (var file in SourceFile.Find(build.Sample, "Tables/Start"))
            build.Output.Save(Path.GetFileName(file.Path), file.ReadBytes());

        void Save(string name, object data)
        {
            var package = new PackageWriter(name);
            package.AddData(Path.GetFileName(name), data);
            build.Output.Save($"Resource/{name}.asset", package.ToArray());
        }
    }

    /// <summary>Tables may name resources that the sample has not got yet: those are counted, all other faults stop the build.</summary>
    private static TableAssets? Compile(BuildContext build, string folder)
    {
        try
        {
            return new TableCompiler(folder, build.Resources).Compile();
        }
        catch (InvalidDataException fault)
        {
            var faults = fault.Message.Split(Environment.NewLine);
            var missing = faults.Select(static line => MissingResource().Match(line)).Where(static match => match.Success).Select(static match => match.Value).ToHashSet();
            var others = faults.Where(static line => !MissingResource().IsMatch(line)).ToList();
            if (others.Count == 0)
            {
                build.Notices.Add($"The tables name {missing.Count} resources that sample/resources.txt lacks:");
                foreach (var kind in missing.Select(static name => name.Split(' ')).GroupBy(static name => name[0]).OrderBy(static kind => kind.Key))
                    build.Notices.Add($"  {kind.Key} {string.Join(" ", kind.Select(static name => name[1]).Order(StringComparer.Ordinal))}");
                return new TableCompiler(folder, null).Compile();
            }
            build.Errors.AddRange(others.Select(static line => "sample/Tables/" + line));
            return null;
        }
    }

    [GeneratedRegex(@"(?<=there is no )[A-Z]\w+ \d+$")]
    private static partial Regex MissingResource();
}
