namespace Game;

/// <summary>
/// A state machine over integer ids, stepped by its owner each frame. The begin state is entered while the machine
/// is being constructed, before its owner can have stored the machine.
/// </summary>
public class QVStateMachince : SignalSet
{
    private readonly SortedList<int, QVStateBase> m_states = [];
    private QVStateBase m_curState;
    private QVStateBase? m_preState;

    public QVStateMachince(QVStateBase beginState)
    {
        m_curState = beginState;
        RegState(beginState);
        beginState.Enter([]);
    }

    public QVStateBase CurrentState => m_curState;

    public Signal<QVStateBase> ExitSignal => getSignal<QVStateBase>("ExitSignal");

    public Signal<QVStateBase> EnterSignal => getSignal<QVStateBase>("EnterSignal");

    public void RegState(QVStateBase state)
    {
        if (!m_states.TryAdd(state.ID, state))
        {
            Log.Write(LogLevel.WARN, "QVStateMachince, 重复注册状态 {0}", [state.ID]);
            return;
        }
        state.machine = this;
    }

    /// <summary>Leaves the current state and enters the one of that id, also when they are the same.</summary>
    public void TranslateToState(int id, object?[] args)
    {
        if (!m_states.TryGetValue(id, out var next))
        {
            Log.Write(LogLevel.WARN, "QVStateMachince, 切换状态时没有找到目标状态 {0}", [id]);
            return;
        }
        var left = m_curState;
        left.Exit();
        ExitSignal.Dispatch(left);
        m_preState = left;
        m_curState = next;
        next.Enter(args);
        EnterSignal.Dispatch(next);
    }

    public void RevertToPreState()
    {
        if (m_preState != null)
            TranslateToState(m_preState.ID, []);
    }

    public void Breathe() => m_curState.Breathe(Clock.Delta);

    public bool OnEvent(int evt, object?[] args) => m_curState.OnEvent(evt, args);
}
