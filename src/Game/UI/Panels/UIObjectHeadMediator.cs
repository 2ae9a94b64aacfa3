namespace Game;

/// <summary>The mediator of head boards under a script's name.</summary>
public class UIObjectHeadMediator(string LuaObjectHeadMediatorName) : ObjectHeadMediator
{
    public string LuaObjectHeadMediatorName { get; } = LuaObjectHeadMediatorName;

    public object?[]? CallMethod(string func, object?[]? args) =>
        LuaHook.Call($"{LuaObjectHeadMediatorName}.{func}".Replace("(Clone)", ""), args);
}
