namespace Game;

/// <summary>
/// A queue step that a script runs: the table's function Execute starts it, and the script ends it by dispatching
/// the signal LuaBaseOperOver with the table's name.
/// </summary>
public class LuaBaseOper(string tableName, object?[]? argcs) : Oper
{
    public string m_tableName { get; } = tableName;

    public object?[]? argcs { get; } = argcs;

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, "LuaBaseOper Execute " + m_tableName);
        GameInstance.signals.GetSignal("OpersSignal", "LuaBaseOperOver").AddListener(OnOver);
        LuaHook.CallIn(m_tableName, "Execute", this, argcs);
    }

    public override string ToString() => "LuaBaseOper m_tableName = " + m_tableName;

    private void OnOver(BaseSignal signal, object?[] arguments)
    {
        if (arguments is not [string name, ..] || name != m_tableName)
            return;
        WriteLog(LogLevel.INFO, "LuaBaseOper Complete " + m_tableName);
        Complete();
    }
}
