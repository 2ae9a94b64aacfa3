namespace Game;

/// <summary>Runs something at its place in the queue and is done.</summary>
public class EventOper(Action? action) : Oper
{
    private readonly Action? m_action = action;

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, "EventOper Execute ");
        m_action?.Invoke();
        Complete();
    }

    public override string ToString() => "EventOper";
}
