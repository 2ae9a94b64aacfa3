namespace Game;

/// <summary>Gives a scene object the behaviour of a script table: its functions Awake, Start, Update and LateUpdate.</summary>
public class QVLuaComponent : Component
{
    /// <summary>The script table's name.</summary>
    [Stored] public string? table;

    /// <summary>Runs any function of the table with this component and the arguments as one array.</summary>
    public void ExeFun(string funName, object?[] args) => Run(funName, [args]);

    protected override void OnCreated() => Run("Awake");

    protected override void OnStart() => Run("Start");

    protected override void OnFrame() => Run("Update");

    protected override void OnLateFrame() => Run("LateUpdate");

    private void Run(string hook, params ReadOnlySpan<object?> more)
    {
        if (!string.IsNullOrEmpty(table))
            LuaHook.Call($"{table}.{hook}", [this, .. more]);
    }
}
