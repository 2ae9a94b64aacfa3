namespace Engine;

/// <summary>What a camera wipes before it draws.</summary>
public enum ClearMode
{
    /// <summary>Everything, to the background colour.</summary>
    Color,

    /// <summary>Only the depth: it draws over what earlier cameras left.</summary>
    Depth,
    Nothing,
}
