/*
 * Takes the grid's own cell size as the design value and shifts it towards the narrow one by the
 * scales of its base.
 */
namespace Game;

/// <summary>Spaces the cells of its grid with the width of the screen.</summary>
public class QVGameObjectUIGridAdapt : QVGameObjectAdapt
{
    [Stored] public float MinCellWidth;
    [Stored] public float MinCellHeight;

    public float DesignCellWidth { get; private set; }

    public float DesignCellHeight { get; private set; }

    protected override void Adapt()
    {
        if (GetComponent<Grid>() is not { } grid)
            return;
        (DesignCellWidth, DesignCellHeight) = (grid.CellWidth, grid.CellHeight);
        // With 100 designed, 80 narrow and a scale of 0.5, the cell becomes 90.
        grid.CellWidth -= (DesignCellWidth - MinCellWidth) * AdaptScaleX;
        grid.CellHeight -= (DesignCellHeight - MinCellHeight) * AdaptScaleY;
    }
}
