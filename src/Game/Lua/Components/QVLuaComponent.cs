namespace Game;

/// <summary>Gives a scene object the behaviour of a script table: its functions Awake, Start, Update and LateUpdate.</summary>
public class QVLuaComponent : Component
{
    /// <summary>The script table's name.</summary>
    [Stored] public string? table;

    private (string? Table, string Update, string LateUpdate) frameHooks;

    /// <summary>Runs any function of the table with this component and the arguments as one array.</summary>
    public void ExeFun(string funName, object?[] args) => Run(funName, [args]);

    protected override void OnCreated() => Run("Awake");

    protected override void OnStart() => Run("Start");

    protected override void OnFrame()
    {
        if (HasFrameHooks())
            LuaHook.Call(frameHooks.Update, this);
    }

    protected override void OnLateFrame()
    {
        if (HasFrameHooks())
            LuaHook.Call(frameHooks.LateUpdate, this);
    }

    /// <summary>Keeps the names of the hooks of each frame, so that a steady frame allocates nothing.</summary>
    private bool HasFrameHooks()
    {
        if (string.IsNullOrEmpty(table))
            return false;
        if (!ReferenceEquals(frameHooks.Table, table))
            frameHooks = (table, table + ".Update", table + ".LateUpdate");
        return true;
    }

    private void Run(string hook, params ReadOnlySpan<object?> more)
    {
        if (!string.IsNullOrEmpty(table))
            LuaHook.Call($"{table}.{hook}", [this, .. more]);
    }
}
