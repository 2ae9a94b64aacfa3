namespace Game;

/// <summary>One state of a <see cref="QVStateMachince"/>.</summary>
public class QVStateBase(int id)
{
    public int ID { get; } = id;

    /// <summary>The machine the state is registered with.</summary>
    public QVStateMachince? machine { get; internal set; }

    public virtual void Enter(object?[] args)
    {
    }

    public virtual void Breathe(float deltaTime)
    {
    }

    /// <summary>Answers whether the state handled the event.</summary>
    public virtual bool OnEvent(int evt, object?[] args) => false;

    public virtual void Exit()
    {
    }
}
