namespace Game;

/// <summary>
/// The mediator of a panel written as a script: calls the functions of the script table it is named after. Each of them
/// may be missing.
/// </summary>
public class UILuaMediator(string LuaMediatorName) : UITemplateMediator
{
    public string LuaMediatorName { get; } = LuaMediatorName;

    public override List<QVResourceBase>? NeedLoadResources() =>
        CallMethod("NeedLoadResources", null) is [List<QVResourceBase> resources, ..] ? resources : null;

    public override bool Show(object?[]? args)
    {
        CallMethod("Show", args);
        var shown = base.Show(args);
        if (shown)
            CallMethod("Showed", args);
        return shown;
    }

    public override bool Hide(byte hideType, bool isDestory)
    {
        CallMethod("Hide", [hideType, isDestory]);
        return base.Hide(hideType, isDestory);
    }

    public override void OnCreated(object view, object?[]? args)
    {
        CallMethod("OnCreate", args);
        base.OnCreated(view, args);
        CallMethod("OnCreated", args);
    }

    public override void OnShow(object?[]? args) => CallMethod("OnShow", args);

    public override void OnHide() => CallMethod("OnHide", null);

    public object?[]? CallMethod(string func, object?[]? args) =>
        LuaHook.Call($"{LuaMediatorName}.{func}".Replace("(Clone)", ""), args);
}
