namespace Game;

/// <summary>The skill slots of every combatant, in the order in which the skills were added.</summary>
public class BattleMagicModel : QVSingleton<BattleMagicModel>
{
    private readonly SortedDictionary<uint, SortedDictionary<uint, BattleMagicData>> m_AllMagic = [];

    public SortedDictionary<uint, BattleMagicData>? GetMagicList(uint id) => m_AllMagic.GetValueOrDefault(id);

    public BattleMagicData? GetMagic(uint id, uint skillId) =>
        GetMagicList(id)?.Values.FirstOrDefault(slot => slot.idMagicType == skillId);

    /// <summary>Adds a slot and announces it, unless the combatant already has the skill.</summary>
    public void AddMagic(uint id, SC_BattleMagicData data)
    {
        var slot = new BattleMagicData();
        slot.SetData(data);
        if (!m_AllMagic.TryGetValue(id, out var slots))
            m_AllMagic.Add(id, slots = []);
        if (slots.Values.Any(other => other.idMagicType == data.idMagicType))
            return;
        slots.Add((uint)slots.Count, slot);
        GameInstance.signals.battle.addMagic.Dispatch(data.idMagicType, slot);
    }

    public void Clear() => m_AllMagic.Clear();
}
