namespace Bench;

/// <summary>One measurement, run by its name: <c>dotnet run -c Release --project bench -- frame</c>. New ones are found by themselves.</summary>
public interface IBenchmark
{
    string Name { get; }

    void Run();
}
