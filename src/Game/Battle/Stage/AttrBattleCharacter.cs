namespace Game;

/// <summary>Attributes of combatants.</summary>
public class AttrBattleCharacter : AttrPlayer
{
    /// <summary>The attribute that buffs add at present, 0 for none.</summary>
    public uint addAttr;

    /// <summary>The attribute that buffs take away at present, 0 for none.</summary>
    public uint removeAttr;
}
