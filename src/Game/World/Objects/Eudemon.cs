namespace Game;

/// <summary>A creature in the world; as a rule it follows a player.</summary>
public class Eudemon : Character
{
    public Eudemon(uint id) : base(id)
    {
        ObjectType = EObjectType.Eudemon;
    }

    /// <summary>The group of effects on the model's bones.</summary>
    public uint EffectGroupId
    {
        get => m_effectGroupID;
        set => m_effectGroupID = value;
    }

    public uint ClassLevel
    {
        get => m_AttrCharacter.ClassLevel;
        set => m_AttrCharacter.ClassLevel = value;
    }

    public uint UColor
    {
        get => m_AttrCharacter.UColor;
        set => m_AttrCharacter.UColor = value;
    }

    public uint BattlePos
    {
        get => m_AttrCharacter.BattlePos;
        set => m_AttrCharacter.BattlePos = value;
    }

    /// <summary>The creature can't be clicked, and its particles are of its size.</summary>
    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        SetIBehaviourListener(false);
        if (ObjectModel?.mainModel is not { } body)
            return;
        // A body that was made with the group has its effects already; setting it adds them once more.
        if (body.EffectGroupId != m_effectGroupID)
            body.EffectGroupId = m_effectGroupID;
        if (body.m_gameObject.Alive()?.GetOrAddComponent<EffectScale>() is { } size)
            (size.ScalesObject, size.Scale) = (false, Scale);
    }
}
