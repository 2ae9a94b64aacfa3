namespace Game;

/// <summary>A cell whose behaviour is a script: functions of a table, and global functions that begin with a prefix.</summary>
public class QVLuaGridItemRender : QVGridItemRender
{
    /// <summary>The script table.</summary>
    [Stored] public string componentFileName = "";

    /// <summary>The prefix of the global functions.</summary>
    [Stored] public string moudelFileName = "";

    private string breathHook = "";

    public override void Init()
    {
        base.Init();
        breathHook = componentFileName + ".Breath";
        CallBoth("Init");
    }

    public override void Breath()
    {
        if (componentFileName.Length > 0)
            LuaHook.Call(breathHook, this);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CallBoth("SetData");
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        CallBoth("SetSelected");
    }

    public override void OnClickHandler(SceneObject clicked)
    {
        base.OnClickHandler(clicked);
        CallTable("OnClickHandler");
    }

    private void CallBoth(string hook)
    {
        CallTable(hook);
        if (moudelFileName.Length > 0)
            LuaHook.Call(moudelFileName + hook, this);
    }

    private void CallTable(string hook)
    {
        if (componentFileName.Length > 0)
            LuaHook.Call($"{componentFileName}.{hook}", this);
    }
}
