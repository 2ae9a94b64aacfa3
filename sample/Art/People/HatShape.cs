namespace Sample.Art;

/// <summary>What somebody with a hat is known by from afar.</summary>
public enum HatShape
{
    Pointed,
    Straw,
    Cap,
}
