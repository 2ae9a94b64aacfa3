namespace Game;

/// <summary>A combatant on the battle stage.</summary>
public class BattleCharacter : Player
{
    public BattleCharacter(uint id) : base(id)
    {
    }

    /// <summary>Its place on the stage.</summary>
    public BattlePosInfo? curBattlePos { get; set; }

    /// <summary>For whom it fights.</summary>
    public uint m_BelongID { get; set; }
}
