namespace Engine;

/// <summary>The root of all lifetimes that belong to no component.</summary>
public static class Routines
{
    /// <summary>Lives as long as the program.</summary>
    public static Lifetime Run { get; } = new("run");
}
