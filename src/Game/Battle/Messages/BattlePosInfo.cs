namespace Game;

/// <summary>A place on the battle stage: a side, an index within it and the formation that says where that is.</summary>
public class BattlePosInfo(EBattleGroupType group, uint position, uint formationID)
{
    private const int GroupShift = 5;
    private const uint PositionMask = 31;

    public uint FormationID { get; set; } = formationID;

    public EBattleGroupType Group { get; set; } = group;

    public uint Position { get; set; } = position;

    /// <summary>The packed form of effect and buff data.</summary>
    public uint ToUInt => (uint)Group << GroupShift | Position;

    /// <summary>Null for a place that no stage has.</summary>
    public static BattlePosInfo? Create(uint group, uint position, uint formationID) =>
        IsValid(group, position) ? new BattlePosInfo((EBattleGroupType)group, position, formationID) : null;

    public static BattlePosInfo? Create(uint netPos) => Create(netPos >> GroupShift, netPos & PositionMask, 1);

    public static bool IsValid(uint group, uint position) =>
        group < (uint)EBattleGroupType.eBattleGroup_End && position < BattleDefine.BATTLE_POS_COUNT;

    public override string ToString() => $"BattlePosition {Group}-{Position}";
}
