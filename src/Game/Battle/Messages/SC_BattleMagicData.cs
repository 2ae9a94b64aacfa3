namespace Game;

/// <summary>One skill slot of a combatant as the game server sends it.</summary>
public class SC_BattleMagicData
{
    public uint idMagicType;
    public byte ucCurUseTimes;
    public byte ucMaxUseTimes;
}
