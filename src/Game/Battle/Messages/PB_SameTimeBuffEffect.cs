namespace Game;

/// <summary>Buffs that several combatants get at once.</summary>
public class PB_SameTimeBuffEffect
{
    public EBuffEffectDisplayTime DisplayTime;
    public List<PB_OneTgtBuffEffect> TgtBuffEffectArr = [];
}
