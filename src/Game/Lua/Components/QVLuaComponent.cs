namespace Game;

/// <summary>Gives a scene object the behaviour of a script table: its functions Awake, Start, Update and LateUpdate.</summary>
public class QVLuaComponent : Component
{
    /// <summary>The script table's name.</summary>
    [Stored] public string? table;

    /// <summary>Runs any function of the table with this component and the arguments as one array.</summary>
    public void ExeFun(string funName, object?[] args) => LuaHook.CallIn(table, funName, this, args);

    protected override void OnCreated() => LuaHook.CallIn(table, "Awake", this);

    protected override void OnStart() => LuaHook.CallIn(table, "Start", this);

    protected override void OnFrame() => LuaHook.CallIn(table, "Update", this);

    protected override void OnLateFrame() => LuaHook.CallIn(table, "LateUpdate", this);
}
