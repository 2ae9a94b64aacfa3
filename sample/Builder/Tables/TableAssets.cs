namespace Sample.Builder;

/// <summary>The stored objects of the tables; texts are listed by the code of their language.</summary>
public sealed class TableAssets
{
    public required DBConfigManager Design { get; init; }
    public required DBConfigManager DesignForReview { get; init; }
    public required Dictionary<string, StrDBConfigManager> Texts { get; init; }
    public required Dictionary<string, StrDBConfigManager> TextsForReview { get; init; }
}
