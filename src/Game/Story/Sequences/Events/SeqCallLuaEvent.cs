namespace Game;

/// <summary>Hands the event to a script: its functions FireEvent, ProcessEvent and EndEvent.</summary>
public class SeqCallLuaEvent : TimelineEvent
{
    /// <summary>The table that has the functions.</summary>
    [Stored] public string fileName = "";

    private string? process;

    public override void FireEvent() => LuaHook.Call(fileName + ".FireEvent");

    public override void ProcessEvent(float time) => LuaHook.Call(process ??= fileName + ".ProcessEvent");

    public override void EndEvent() => LuaHook.Call(fileName + ".EndEvent");
}
