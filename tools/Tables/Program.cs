namespace Tools.Tables;

/// <summary>Writes the row classes, managers and the registry of the design tables from their column lists.</summary>
public static class Program
{
    public static int Main()
    {
        var config = ColumnList.FindConfigFolder();
        var target = Path.Combine(config, "Generated");
        var files = TableCode.Generate(Path.Combine(config, "Columns"));
        foreach (var stale in Directory.Exists(target) ? Directory.GetFiles(target, "*.cs", SearchOption.AllDirectories) : [])
        {
            if (!files.ContainsKey(Path.GetRelativePath(target, stale).Replace('\\', '/')))
                File.Delete(stale);
        }
        foreach (var (name, text) in files)
        {
            var path = Path.Combine(target, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (!File.Exists(path) || File.ReadAllText(path) != text)
                File.WriteAllText(path, text);
        }
        Console.WriteLine($"{files.Count} files from the column lists");
        return 0;
    }
}
