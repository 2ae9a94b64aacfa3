namespace Game;

/// <summary>The buffs of one character. None can be given yet, so there is nothing to step or show.</summary>
public class BuffGroup(Character owner)
{
    public Character Owner { get; } = owner;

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
