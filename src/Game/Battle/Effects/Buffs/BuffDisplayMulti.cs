namespace Game;

/// <summary>What happens to several combatants at set moments of a skill's use.</summary>
public class BuffDisplayMulti
{
    public readonly SortedDictionary<EBuffEffectDisplayTime, BuffDisplayGroup> m_mulEff = [];

    /// <summary>The first record of each moment counts.</summary>
    public BuffDisplayMulti(List<PB_SameTimeBuffEffect> records)
    {
        foreach (var record in records)
            m_mulEff.TryAdd(record.DisplayTime, new BuffDisplayGroup(record));
    }

    public void Display(int time) => m_mulEff.GetValueOrDefault((EBuffEffectDisplayTime)time)?.Display();
}
