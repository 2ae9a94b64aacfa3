namespace Game;

/// <summary>One row of a design table.</summary>
public interface ITabItem
{
    /// <summary>Fills the row from the current line; false when the line is unusable.</summary>
    bool ReadItem(TabFile file);
}
