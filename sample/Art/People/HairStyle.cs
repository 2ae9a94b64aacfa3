namespace Sample.Art;

/// <summary>How a person wears their hair.</summary>
public enum HairStyle
{
    Tousled,
    Long,
    Bun,
    Short,
}
