namespace Engine;

/// <summary>How drawn colours meet what is already there.</summary>
public enum Blend
{
    None,
    Alpha,
    Add,
    Multiply,

    /// <summary>For colours that are already multiplied by their opacity.</summary>
    Premultiplied,
}
