namespace Engine;

/// <summary>Whether a panel hides what lies outside its clip region.</summary>
public enum Clipping
{
    None = 0,

    /// <summary>Widgets fade out along the edges.</summary>
    Soft = 3,
}
