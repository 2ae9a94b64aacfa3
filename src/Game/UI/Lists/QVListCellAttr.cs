namespace Game;

/// <summary>The size of one item's cell, for grids whose cells differ. 0 is not set.</summary>
public class QVListCellAttr(float cellWidth, float cellHeight)
{
    public QVListCellAttr() : this(0, 0)
    {
    }

    public float cellWidth { get; set; } = cellWidth;

    public float cellHeight { get; set; } = cellHeight;
}
