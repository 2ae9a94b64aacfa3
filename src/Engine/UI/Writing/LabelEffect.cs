namespace Engine;

/// <summary>What lies under the letters of a label.</summary>
public enum LabelEffect
{
    None = 0,
    Shadow = 1,
    Outline = 2,
}
