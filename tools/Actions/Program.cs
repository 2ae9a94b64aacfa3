using System.Runtime.CompilerServices;

namespace Tools.Actions;

/// <summary>Writes the deferred-call shapes: <c>dotnet run --project tools/Actions</c>.</summary>
public static class Program
{
    public static string OutputFolder { get; } = Path.GetFullPath("../../src/Game/Framework/Actions/Generated", SourceFolder());

    public static void Main()
    {
        foreach (var (name, text) in ActionShapes.Files())
            File.WriteAllText(Path.Combine(OutputFolder, name), text);
    }

    private static string SourceFolder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
}
