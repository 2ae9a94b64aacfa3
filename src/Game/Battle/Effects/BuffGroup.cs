namespace Game;

/// <summary>The buffs of one character. So far they only stand there.</summary>
public class BuffGroup(Character owner)
{
    public Character Owner { get; } = owner;

    public SortedDictionary<uint, BuffItem> m_ExistBuff { get; } = [];

    public void AddBuff(uint buffId, byte layer, bool attach, int remainLife, object?[] args) =>
        m_ExistBuff[buffId] = new BuffItem { BuffId = buffId };

    public void Breathe()
    {
    }

    public void Appear()
    {
    }

    public void Disappear()
    {
    }

    public void OnDead()
    {
    }
}
