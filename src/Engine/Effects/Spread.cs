namespace Engine;

/// <summary>A number that is chosen afresh between two bounds each time.</summary>
[Stored]
public struct Spread(float least, float most)
{
    public float least = least;
    public float most = most;

    /// <summary>Without an upper bound it is always the lower one.</summary>
    public readonly float Pick(Random chance) => most <= least ? least : least + (most - least) * chance.NextSingle();

    public static implicit operator Spread(float value) => new(value, value);
}
