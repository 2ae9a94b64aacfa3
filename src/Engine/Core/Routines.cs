namespace Engine;

/// <summary>The task runners that belong to no component.</summary>
public static class Routines
{
    /// <summary>Lives as long as the program.</summary>
    public static RoutineRunner Run { get; } = new("Run");

    /// <summary>Its tasks end with the next replacing scene load.</summary>
    public static RoutineRunner Scene { get; } = new("Scene");
}
