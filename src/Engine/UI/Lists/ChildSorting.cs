namespace Engine;

/// <summary>The order in which a layout takes its children.</summary>
public enum ChildSorting
{
    /// <summary>As they stand under their parent.</summary>
    None = 0,
    Alphabetic = 1,
}
