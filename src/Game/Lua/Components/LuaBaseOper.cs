namespace Game;

/// <summary>
/// A queue step that a script runs: the table's function Execute starts it, and the script ends it by dispatching
/// the signal LuaBaseOperOver with the table's name.
/// </summary>
public class LuaBaseOper(string tableName, object?[]? argcs) : Oper
{
    public string m_tableName { get; } = tableName;

    public object?[]? argcs { get; } = argcs;

    private static BaseSignal Over => GameInstance.signals.GetSignal("OpersSignal", "LuaBaseOperOver");

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, "LuaBaseOper Execute " + m_tableName);
        Over.AddListener(OnOver);
        // Without the function nobody would ever end the step.
        if (LuaHook.CallIn(m_tableName, "Execute", this, argcs) is null)
            OnOver(Over, [m_tableName]);
    }

    public override string ToString() => "LuaBaseOper m_tableName = " + m_tableName;

    private void OnOver(BaseSignal signal, object?[] arguments)
    {
        if (arguments is not [string name, ..] || name != m_tableName)
            return;
        Over.RemoveListener(OnOver);
        WriteLog(LogLevel.INFO, "LuaBaseOper Complete " + m_tableName);
        Complete();
    }
}
