namespace Game;

/// <summary>A state of a character's behaviour.</summary>
public abstract class CharStateBase(EStateId id, Character owner) : QVState<Character>((int)id, owner)
{
    /// <summary>Shows the state's animation on a new visual model.</summary>
    public virtual void OnAppear()
    {
    }

    protected bool Become(EStateId next, params object?[] args)
    {
        machine!.TranslateToState((int)next, args);
        return true;
    }

    protected void Play(EAnimName animation, float speed = 1, bool push = false) => m_Owner._playAnimation(animation, speed, push);
}
