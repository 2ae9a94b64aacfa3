namespace Game;

/// <summary>One status that a combatant starts with.</summary>
public class SC_BattleStatuData
{
    public uint idStatusType;
    public uint dwSort;
    public uint nAtiveBout;
    public uint nContinueBout;
    public uint nData;
    public uint idAtker;
    public uint idMagicType;
    public uint dwCalPriority;
}
