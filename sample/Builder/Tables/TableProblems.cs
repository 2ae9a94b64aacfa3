namespace Sample.Builder;

/// <summary>What is wrong with the tables; all of it is shown at once.</summary>
public sealed class TableProblems
{
    private readonly List<string> problems = [];

    public IReadOnlyList<string> All => problems;

    /// <summary>Resources that the tables name and nobody has made, with the first place that names each.</summary>
    public SortedDictionary<(string Kind, uint Id), string> MissingResources { get; } = [];

    public void Add(string problem) => problems.Add(problem);

    public void ThrowIfAny()
    {
        if (problems.Count > 0)
            throw new InvalidDataException(string.Join(Environment.NewLine, problems));
    }
}
