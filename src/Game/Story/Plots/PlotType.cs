namespace Game;

/// <summary>Kinds of entries in a story dialog.</summary>
public enum PlotType
{
    kNormal = 0,
    kDialog = 1,
    kEvent = 2,
    kIdle = 3,
}
