/*
 * Turns the tables below sample/Tables into packages under Resource/ and loose files in the
 * output. Run compiles first and saves afterwards, so a fault in the tables leaves its messages in
 * build.Errors and nothing of this step is saved.
 */
namespace Sample.Builder;

/// <summary>Compiles the design tables and the texts of each language, and copies the tables that the client reads as text.</summary>
public sealed class TablesStep : IBuildStep
{
    /// <summary>The design tables as a resource.</summary>
    public static ResourceEntry Design { get; } = new("TextAsset", 1, "db", 1, false, false, "sample/Tables");

    public bool StandsAlone => true;

    public void Run(BuildContext build)
    {
        var folder = Path.Combine(build.Sample, "Tables");
        if (!Directory.Exists(folder))
            return;
        if (Compile(build, folder) is not { } tables)
            return;

        Save($"{Design.Kind}/{Design.Name}", tables.Design);
        Save("TextAsset/dbshenhe", tables.DesignForReview);
        foreach (var (language, texts) in tables.Texts)
            Save($"zlanguage/{language}/lan/strdb", texts);
        foreach (var (language, texts) in tables.TextsForReview)
            Save($"zlanguage/{language}/lan/strshenhedb", texts);
        foreach (var file in SourceFile.Find(build.Sample, "Tables/Start"))
            build.Output.Save(Path.GetFileName(file.Path), file.ReadBytes());

        void Save(string name, object data)
        {
            // The package carries the full name and the object in it the last part: "TextAsset/db"
            // holds "db" and lands in Resource/TextAsset/db.asset.
            var package = new PackageWriter(name);
            package.AddData(Path.GetFileName(name), data);
            build.Output.Save($"Resource/{name}.asset", package.ToArray());
        }
    }

    private static TableAssets? Compile(BuildContext build, string folder)
    {
        try
        {
            return new TableCompiler(folder, build.Resources).Compile();
        }
        catch (InvalidDataException fault)
        {
            // ThrowIfAny joins the faults with line breaks, so splitting there gives one error for
            // each.
            build.Errors.AddRange(fault.Message.Split(Environment.NewLine).Select(static line => "sample/Tables/" + line));
            return null;
        }
    }
}
