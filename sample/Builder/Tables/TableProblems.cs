namespace Sample.Builder;

/// <summary>What is wrong with the tables; all of it is shown at once.</summary>
public sealed class TableProblems
{
    private readonly List<string> problems = [];

    public IReadOnlyList<string> All => problems;

    public void Add(string problem) => problems.Add(problem);

    public void ThrowIfAny()
    {
        if (problems.Count > 0)
            throw new InvalidDataException(string.Join(Environment.NewLine, problems));
    }
}
