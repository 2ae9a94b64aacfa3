namespace Game;

/// <summary>A creature in battle.</summary>
public class BattleEudemon : BattleCharacter
{
    public BattleEudemon()
    {
        ObjectType = EObjectType.Eudemon;
    }

    /// <summary>The group of effects on the model's bones.</summary>
    public uint EffectGroupId
    {
        get => m_effectGroupID;
        set => m_effectGroupID = value;
    }
}
