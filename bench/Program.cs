namespace Bench;

/// <summary>Runs the named benchmarks, or all of them.</summary>
public static class Program
{
    public static int Main(string[] names)
    {
        var all = typeof(Program).Assembly.GetTypes()
            .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IBenchmark)))
            .Select(static type => (IBenchmark)Activator.CreateInstance(type)!)
            .OrderBy(static benchmark => benchmark.Name)
            .ToList();
        var chosen = names.Length == 0 ? all : all.FindAll(benchmark => names.Contains(benchmark.Name));
        if (chosen.Count == 0)
        {
            Console.Error.WriteLine($"There are: {string.Join(", ", all.Select(static benchmark => benchmark.Name))}");
            return 1;
        }
        foreach (var benchmark in chosen)
        {
            Console.WriteLine($"== {benchmark.Name}");
            benchmark.Run();
        }
        return 0;
    }
}
