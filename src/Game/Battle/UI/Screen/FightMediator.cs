/*
 * Wraps the base mediator's creation, show and hide with calls into the script table named after
 * the runtime type, and gives subclasses Listen and Shown to fill in.
 */
namespace Game;

/// <summary>The mediator of a <see cref="FightView{T}"/>, with hooks of its own for scripts.</summary>
public abstract class FightMediator<T> : UITemplateMediator<T> where T : UIBaseView
{
    public string table;

    protected FightMediator() => table = "Lua" + GetType().Name;

    protected static BattleModel battle => GameInstance.model.battle;

    protected static BattleSignal signals => GameInstance.signals.battle;

    public override void OnCreated(object view, object?[]? args)
    {
        // Scripts hear OnCreate before the base has been given the view, and OnCreated only after
        // Listen has bound the signals.
        LuaHook.CallIn(table, "OnCreate", args);
        base.OnCreated(view, args);
        Listen();
        LuaHook.CallIn(table, nameof(OnCreated), args);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        Shown(args ?? []);
        LuaHook.CallIn(table, nameof(OnShow), args);
    }

    public override void OnHide()
    {
        base.OnHide();
        LuaHook.CallIn(table, nameof(OnHide));
    }

    /// <summary>Binds the signals; the view is there.</summary>
    protected abstract void Listen();

    protected virtual void Shown(object?[] args)
    {
    }
}
