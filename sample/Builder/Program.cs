using System.Diagnostics;

namespace Sample.Builder;

/// <summary>
/// Builds the sample world: <c>dotnet run --project sample/Builder -- [Setting=value ...] [sources [target]]</c>.
/// Such settings take the place of those in config.xml.
/// </summary>
public static class Program
{
    public static int Main(string[] args)
    {
        var house = FindHouse();
        var settings = args.TakeWhile(static word => word.Contains('=')).ToArray();
        args = args[settings.Length..];
        var sample = args.Length > 0 ? args[0] : Path.Combine(house, "sample");
        var target = args.Length > 1 ? args[1] : Path.Combine(house, "artifacts");
        if (!Directory.Exists(sample))
        {
            Console.Error.WriteLine($"There is no folder {sample}");
            return 1;
        }
        var watch = Stopwatch.StartNew();
        // Of two values for one setting the last counts: it is what a player adds to those of ./run.
        var build = new Build(sample, target)
        {
            Settings = settings.Select(static word => word.Split('=', 2)).GroupBy(static pair => pair[0]).ToDictionary(static one => one.Key, static one => one.Last()[1]),
        };
        try
        {
            if (build.Run())
            {
                Console.WriteLine($"{build.Summary} ({watch.Elapsed.TotalSeconds:F1} s)");
                return 0;
            }
        }
        catch (IOException fault)
        {
            // A full disk or a folder without write permission; what was there before is still whole.
            Console.Error.WriteLine($"The sample world can't be written: {fault.Message}");
            return 1;
        }
        foreach (var error in build.Errors)
            Console.Error.WriteLine(error);
        Console.Error.WriteLine($"{build.Errors.Count} faults in the sample world");
        return 1;
    }

    private static string FindHouse()
    {
        for (var folder = Environment.CurrentDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "Game.slnx")))
                return folder;
        }
        return Environment.CurrentDirectory;
    }
}
