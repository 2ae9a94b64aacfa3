namespace Game;

/// <summary>The pictures of the pointer; each but the first is a resource of that number.</summary>
public enum Cursor_Type
{
    /// <summary>The system's own.</summary>
    Cursor_Type_None = 0,
    Cursor_Type_Link = 1,
    Cursor_Type_Seal = 2,
    Cursor_Type_Split = 3,
    Cursor_Type_Num = 4,
}
