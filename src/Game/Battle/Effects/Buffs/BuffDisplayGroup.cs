namespace Game;

/// <summary>What happens to several combatants at once.</summary>
public class BuffDisplayGroup(PB_SameTimeBuffEffect record)
{
    public readonly List<BuffDisplay> m_eff = record.TgtBuffEffectArr.ConvertAll(static target => new BuffDisplay(target));

    public void Display() => m_eff.ForEach(static one => one.Display());
}
