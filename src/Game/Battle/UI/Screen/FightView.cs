namespace Game;

/// <summary>A view of the battle's screen. The script table that is named after it hears of each of its steps.</summary>
public abstract class FightView<T> : UIBaseView<T> where T : SignalSet, new()
{
    public string table;

    protected FightView() => table = "Lua" + GetType().Name;

    public override bool Init()
    {
        base.Init();
        SetUp();
        LuaHook.CallIn(table, nameof(Init), Owner);
        return true;
    }

    public override void Show(object?[]? args)
    {
        base.Show(args);
        Shown();
        LuaHook.CallIn(table, nameof(Show), Owner);
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        LuaHook.CallIn(table, nameof(Hide), hideType, isDestory);
        base.Hide(hideType, isDestory);
        LuaHook.CallIn(table, "Hided", hideType, isDestory);
    }

    /// <summary>Connects the widgets, once.</summary>
    protected abstract void SetUp();

    protected virtual void Shown()
    {
    }
}
