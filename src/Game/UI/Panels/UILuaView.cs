/*
 * Lets a script drive a panel's view. Init derives the script table from the object's name and
 * builds the hook names, and the overrides then wrap the base behaviour in calls to those hooks.
 * The hooks go through CallMethod, which does nothing until Init has set luaMgr. For input, the
 * script binds its own functions with the Add and Set methods, which ignore objects that are null
 * or no longer alive.
 */
using System.Collections;

namespace Game;

/// <summary>
/// The view of a panel written as a script: calls the functions of the script table named like its object. Each of them
/// may be missing.
/// </summary>
public class UILuaView : UIBaseView<BaseSignalSet>
{
    /// <summary>For the script's use.</summary>
    [Stored] public SceneObject?[] objs = [];

    private LuaScriptMgr? luaMgr;
    private string strInit = "";
    private string strUpdateDeep = "";
    private string strShow = "";
    private string strShowEd = "";
    private string strHide = "";
    private string strHideEd = "";
    private string strPlayHideMove = "";
    private string strPlayShowMove = "";

    public List<LuaFunction> buttons { get; } = [];

    public override bool Init()
    {
        if (!base.Init())
            return false;
        // Has to be set before the calls below, since CallMethod drops a call while this is null.
        luaMgr = LuaScriptMgr.Instance;
        // An object named "BagUI(Clone)" gives the table "BagUI", so its first hook is
        // "BagUI.Init".
        var table = Owner.Name.Replace("(Clone)", "").Replace("ShenHe", "");
        strInit = table + ".Init";
        strUpdateDeep = table + ".UpdateDeep";
        strShow = table + ".Show";
        strShowEd = table + ".Showed";
        strHide = table + ".Hide";
        strHideEd = table + ".Hided";
        strPlayHideMove = table + ".PlayHideMovie";
        strPlayShowMove = table + ".PlayShowMovie";
        CallMethod(strInit, [Owner]);
        // Gives the script its depth after its own Init; an UpdateDeep that came before luaMgr was
        // set reached only the base.
        UpdateDeep();
        return true;
    }

    public override void UpdateDeep()
    {
        base.UpdateDeep();
        CallMethod(strUpdateDeep, [LogicDeep]);
    }

    public override void Show(object?[]? args)
    {
        CallMethod(strShow, args);
        base.Show(args);
        CallMethod(strShowEd, args);
    }

    /// <summary>
    /// The script learns neither the hide type nor isDestory: both hooks get null.
    /// </summary>
    public override void Hide(byte hideType, bool isDestory)
    {
        CallMethod(strHide, null);
        base.Hide(hideType, isDestory);
        CallMethod(strHideEd, null);
    }

    public override IEnumerator PlayShowMovie() => Movie(strPlayShowMove, base.PlayShowMovie());

    public override IEnumerator PlayHideMovie() => Movie(strPlayHideMove, base.PlayHideMovie());

    /// <summary>Calls a function by its full name, once the view has been set up.</summary>
    public object?[]? CallMethod(string funcName, object?[]? args) => luaMgr is null ? null : LuaHook.Call(funcName, args);

    /// <summary>The view's own signal of that name.</summary>
    public BaseSignal? GetSignal(string signalName) => signals?.getBaseSignal(signalName);

    /// <summary>
    /// Adds to the handlers already there. Each call wraps fn in a new delegate, so adding one
    /// function twice runs it twice, and RemoveClick needs the delegate returned here.
    /// </summary>
    public Action<SceneObject>? AddClick(SceneObject? go, LuaFunction fn)
    {
        if (go.Alive() is not { } target)
            return null;
        Action<SceneObject> click = clicked => Run(fn, clicked);
        UIEventListener.Get(target).onClick += click;
        return click;
    }

    public Action<SceneObject>? GetClick(SceneObject? go) => Listener(go)?.onClick;

    /// <summary>
    /// Replaces all click handlers at once, and null clears them. With GetClick before it, a script
    /// can put its own handler in for a while and restore the old ones.
    /// </summary>
    public void ResetClick(SceneObject? go, Action<SceneObject>? click)
    {
        if (Listener(go) is { } listener)
            listener.onClick = click;
    }

    public void RemoveClick(SceneObject? go, Action<SceneObject>? click)
    {
        if (Listener(go) is { } listener)
            listener.onClick -= click;
    }

    public void SetClick(SceneObject? go, LuaFunction fn) => ResetClick(go, clicked => Run(fn, clicked));

    public void AddLongPress(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.onLongPress += pressed => Run(fn, pressed);
    }

    public void SetLongPress(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.onLongPress = pressed => Run(fn, pressed);
    }

    public void AddPress(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.onPress += (target, pressed) => Run(fn, target, pressed);
    }

    public void SetPress(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.onPress = (target, pressed) => Run(fn, target, pressed);
    }

    public void AddSelect(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.Selected += (target, selected) => Run(fn, target, selected);
    }

    public void SetSelect(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.Selected = (target, selected) => Run(fn, target, selected);
    }

    public void AddDrag(SceneObject? go, LuaFunction fn)
    {
        if (Listener(go) is { } listener)
            listener.Dragged += (target, delta) => Run(fn, target, delta);
    }

    public bool IsActive() => activeSelf;

    private static UIEventListener? Listener(SceneObject? go) => go.Alive() is { } target ? UIEventListener.Get(target) : null;

    /// <summary>
    /// What the script function returns is dropped.
    /// </summary>
    private static void Run(LuaFunction fn, params ReadOnlySpan<object?> arguments) => LuaHook.Call(fn, arguments);

    /// <summary>The script may play a movement of its own and say how many seconds it takes.</summary>
    private IEnumerator Movie(string hook, IEnumerator plain)
    {
        // A hook that returns 0.5 makes this wait half a second, and the plain movement isn't
        // started. Without a number as first result, the plain one runs through Showing. Strings
        // are ruled out because they are IConvertible too, and Convert.ToSingle throws on text
        // that is no number.
        yield return CallMethod(hook, null) is [IConvertible and not string and var seconds, ..]
            ? Wait.Seconds(Convert.ToSingle(seconds))
            : Showing.Start(plain);
    }
}
