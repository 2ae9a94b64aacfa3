namespace Game;

/// <summary>A state that knows whose behaviour it is.</summary>
public class QVState<T>(int id, T owner) : QVStateBase(id)
{
    protected T m_Owner = owner;
}
