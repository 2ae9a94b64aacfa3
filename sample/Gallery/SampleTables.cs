namespace Sample.Gallery;

/// <summary>The design tables and the texts of each language, loaded from the packages of the sample world.</summary>
public sealed class SampleTables
{
    public SampleTables()
    {
        Design = Load<DBConfigManager>("TextAsset/db");
        Design.Init();
        Design.Analyze(null);
        foreach (var language in new[] { "EN", "CN" })
        {
            Texts[language] = Load<StrDBConfigManager>($"zlanguage/{language}/lan/strdb");
            Texts[language].Init();
        }
    }

    public DBConfigManager Design { get; }
    public Dictionary<string, StrDBConfigManager> Texts { get; } = [];

    /// <summary>What a text number in braces stands for, such as {310001}.</summary>
    public string Say(string text, string language = "EN") => Texts[language].cfgStringMgr[uint.Parse(text.Trim('{', '}'))]!.Content;

    private static T Load<T>(string name) where T : class
    {
        var package = Package.Open(Path.Combine(Folders.Packaged, "Resource", name + ".asset"));
        var tables = (T)package.Main!;
        package.Unload(false);
        return tables;
    }
}
