/*
 * Both public scans run the same private one and differ in the tag that blocks a cell and in the
 * form of the result. It gives each cell the terrain's height, then casts a square of rays down on
 * it, and ReadHits turns their hits into a barrier or a road height. One hit list serves all the
 * casts.
 */
namespace Game;

// Tools: the walkable grid of a level, made from its terrain and the tagged colliders on it.
public partial class QVScene
{
    /// <summary>Where the rays of the tools begin, high above everything.</summary>
    private const float MAX_HEIGHT = 4444;

    /// <summary>Rays along one side of a cell, and their distance.</summary>
    private const int RaysAcrossCell = 4;
    /// <summary>
    /// With cells of 0.5 this is 0.15, so the rays stand at 0, 0.15, 0.3 and 0.45 and stay inside
    /// their cell.
    /// </summary>
    private const float RayDistance = 0.3f * CellSize;

    public static void ScanTerrain(Terrain terrain, out QVMapData map)
    {
        ScanTerrain(terrain, ETags.Tag_Block, out var cells, out var cellNumX, out var cellNumZ);
        map = new QVMapData { cellNumX = cellNumX, cellNumZ = cellNumZ, datas = new QVCellData[cells.Length] };
        for (var x = 0; x < cellNumX; x++)
        {
            for (var z = 0; z < cellNumZ; z++)
                map.SetCellData(x, z, cells[x, z]);
        }
    }

    /// <summary>The same for mines, which have blocks of their own.</summary>
    public static void ScanTerrainDarkMine(Terrain terrain, out QVCellData[,] cells, out int cellNumX, out int cellNumZ) =>
        ScanTerrain(terrain, ETags.Tag_DarkMine, out cells, out cellNumX, out cellNumZ);

    private static void ScanTerrain(Terrain terrain, string block, out QVCellData[,] cells, out int cellNumX, out int cellNumZ)
    {
        // Rounds up so that a partly covered edge still gets a cell: a side of 10.2 gives 21.
        cellNumX = (int)MathF.Ceiling(terrain.Size.x / CellSize);
        cellNumZ = (int)MathF.Ceiling(terrain.Size.z / CellSize);
        cells = new QVCellData[cellNumX, cellNumZ];
        var hits = new List<RayHit>();
        for (var x = 0; x < cellNumX; x++)
        {
            for (var z = 0; z < cellNumZ; z++)
            {
                var (worldX, worldZ) = (x * CellSize, z * CellSize);
                var cell = cells[x, z] = new QVCellData { Height = terrain.SampleHeight(worldX, worldZ) };
                var hasRoad = false;
                // One blocking hit settles the cell, so the remaining rays are spared.
                for (var ray = 0; ray < RaysAcrossCell * RaysAcrossCell && !cell.IsBlock(); ray++)
                {
                    // The integer division picks the column and the remainder the row: ray 6
                    // stands 0.15 along x and 0.3 along z.
                    var from = new Vector3(worldX + ray / RaysAcrossCell * RayDistance, MAX_HEIGHT, worldZ + ray % RaysAcrossCell * RayDistance);
                    Physics.CastAll(new Ray(from, -Vector3.Up), hits);
                    ReadHits(cell, hits, block, ref hasRoad);
                }
            }
        }
    }

    /// <summary>
    /// hasRoad lasts through all rays of a cell, so the first road hit read sets the height and
    /// later ones don't change it.
    /// </summary>
    private static void ReadHits(QVCellData cell, List<RayHit> hits, string block, ref bool hasRoad)
    {
        foreach (var hit in hits)
        {
            if (hit.Collider.Owner.Tag == block)
            {
                cell.BarrierType = 1;
                return;
            }
            if (hasRoad || hit.Collider.Owner.Tag != ETags.Tag_Road)
                continue;
            (cell.Height, hasRoad) = (hit.Point.y, true);
        }
    }
}
