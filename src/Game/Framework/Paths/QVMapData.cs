namespace Game;

/// <summary>The stored walk grid of a map, row by row from z = 0.</summary>
public sealed class QVMapData
{
    public QVCellData[] datas = [];
    public int cellNumX;
    public int cellNumZ;

    public QVCellData GetCellData(int x, int z) => datas[x + z * cellNumX];

    public void SetCellData(int x, int z, QVCellData cell) => datas[x + z * cellNumX] = cell;
}
