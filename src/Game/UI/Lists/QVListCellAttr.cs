namespace Game;

/// <summary>The size of one item's cell, for grids whose cells differ. 0 is not set.</summary>
public class QVListCellAttr(float cellWidth, float cellHeight)
{
    public QVListCellAttr() : this(0, 0)
    {
    }

    /// <summary>Grows whenever any size changes.</summary>
    internal static int Changes { get; private set; }

    public float cellWidth
    {
        get;
        set
        {
            field = value;
            Changes++;
        }
    } = cellWidth;

    public float cellHeight
    {
        get;
        set
        {
            field = value;
            Changes++;
        }
    } = cellHeight;
}
