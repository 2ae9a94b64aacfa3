/*
 * Forwards each trigger callback to the function of the same name, without the underscore, in the
 * table luaName. An empty name or a missing function does nothing.
 */
namespace Game;

/// <summary>A trigger volume whose contacts a script table handles.</summary>
public class QVLuaTrigger : QVTrigger
{
    /// <summary>The script table's name.</summary>
    [Stored] public string luaName = "";

    public override void _OnTriggerEnter(Component other) => Run("OnTriggerEnter", other);

    public override void _OnTriggerEnter2D(Component other) => Run("OnTriggerEnter2D", other);

    public override void _OnTriggerExit(Component other) => Run("OnTriggerExit", other);

    public override void _OnTriggerExit2D(Component other) => Run("OnTriggerExit2D", other);

    public override void _OnTriggerStay(Component other) => Run("OnTriggerStay", other);

    public override void _OnTriggerStay2D(Component other) => Run("OnTriggerStay2D", other);

    /// <summary>
    /// Every hook gets the same three arguments in this order: this trigger, the other component,
    /// then ID.
    /// </summary>
    private void Run(string hook, Component other) => LuaHook.CallIn(luaName, hook, this, other, ID);
}
