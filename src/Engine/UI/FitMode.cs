namespace Engine;

/// <summary>Which side of the design space fills the screen; <see cref="Whole"/> takes the one that leaves nothing out.</summary>
public enum FitMode
{
    Whole,
    Width,
    Height,
}
