namespace Game;

/// <summary>One cell of a map's walk grid.</summary>
public sealed class QVCellData
{
    private const byte Blocked = 1;

    /// <summary>1 is blocked, anything else can be walked on.</summary>
    public byte BarrierType;

    /// <summary>The height of the ground in the cell.</summary>
    public float Height;

    public bool IsBlock() => BarrierType == Blocked;

    public bool IsEmpty() => BarrierType == 0 && Height == 0;
}
