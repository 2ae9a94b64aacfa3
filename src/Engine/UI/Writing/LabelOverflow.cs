namespace Engine;

/// <summary>What a label does with a text too large for it.</summary>
public enum LabelOverflow
{
    /// <summary>Takes a smaller font size.</summary>
    Shrink = 0,

    /// <summary>Leaves out the lines that don't fit.</summary>
    Clamp = 1,

    /// <summary>Takes the size of the text.</summary>
    ResizeFreely = 2,

    /// <summary>Keeps its width and takes the height of the text.</summary>
    ResizeHeight = 3,
}
