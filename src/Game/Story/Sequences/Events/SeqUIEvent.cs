namespace Game;

/// <summary>Makes a widget of the sequence call a script when it is clicked.</summary>
public class SeqUIEvent : TimelineEvent
{
    [Stored] public string luaCallFullAsTouchObj = "";

    public override void FireEvent()
    {
        if (Target is { } target)
            EventListener.Get(target).Clicked = _ => LuaHook.CallNamed(luaCallFullAsTouchObj);
    }
}
