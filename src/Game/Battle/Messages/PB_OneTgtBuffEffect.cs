namespace Game;

/// <summary>The buffs that one place of the stage gets at a time.</summary>
public class PB_OneTgtBuffEffect
{
    /// <summary>Packed as <see cref="BattlePosInfo.ToUInt"/>.</summary>
    public uint TgtPos;

    public List<uint> Hp = [];
    public List<uint> g3dEffect = [];
    public List<uint> BuffCtrl = [];
}
