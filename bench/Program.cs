/*
 * Finds the benchmarks by reflection and runs those whose names are given. A single one runs in
 * this process; several are each handed to a new process with just that name, which then takes the
 * single path.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Runs the named benchmarks, or all of them.</summary>
public static class Program
{
    public static int Main(string[] names)
    {
        // A benchmark needs only a public constructor without parameters to be found here.
        var all = typeof(Program).Assembly.GetTypes()
            .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IBenchmark)))
            .Select(static type => (IBenchmark)Activator.CreateInstance(type)!)
            .OrderBy(static benchmark => benchmark.Name)
            .ToList();
        // Names that match nothing are passed over as long as another one matches.
        var chosen = names.Length == 0 ? all : all.FindAll(benchmark => names.Contains(benchmark.Name));
        if (chosen.Count == 0)
        {
            Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(static benchmark => benchmark.Name))}");
            return 1;
        }
        foreach (var benchmark in chosen)
        {
            if (chosen.Count > 1)
            {
                RunAlone(benchmark.Name);
                continue;
            }
            Console.WriteLine($"== {benchmark.Name}");
            benchmark.Run();
        }
        return 0;
    }

    /// <summary>What one benchmark leaves behind in memory and compiled code would slow the next.</summary>
    private static void RunAlone(string name)
    {
        using var process = Process.Start(Environment.ProcessPath!, [typeof(Program).Assembly.Location, name]);
        // Waiting keeps the benchmarks from running side by side and competing for the processor.
        process.WaitForExit();
    }
}
