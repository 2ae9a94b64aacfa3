/*
 * Registers itself with the object's QVBehaviour on creation and turns each callback into a call
 * of the like-named function in the script table. Calls go through LuaHook.CallIn, so an empty
 * table name or a missing function does nothing.
 */
namespace Game;

/// <summary>Passes the pointer events of its scene object to a script table.</summary>
public class LuaBehaviourListener : Component, IBehaviourListener
{
    /// <summary>The script table's name.</summary>
    [Stored] public string? LuaTableName;

    /// <summary>
    /// The button and the point stop here: scripts receive only Owner.
    /// </summary>
    public void QVOnMouseDown(int mouseCode, Vector3 clickPoint) => Run("OnMouseDown");

    public void QVOnMouseUp(int mouseCode) => Run("OnMouseUp");

    public void QVOnMouseUpAsButton(int mouseCode) => Run("OnMouseUpAsButton");

    public void QVOnMouseEnter() => Run("OnMouseEnter");

    public void QVOnMouseExit() => Run("OnMouseExit");

    public void QVOnControllerColliderHit(object? hit) => Run("OnControllerColliderHit");

    public void QVOnCancelSelect() => Run("OnCancelSelect");

    /// <summary>
    /// Without a QVBehaviour at this moment nothing is registered.
    /// </summary>
    protected override void OnCreated() => GetComponent<QVBehaviour>()?.AddListener(this);

    private void Run(string hook) => LuaHook.CallIn(LuaTableName, hook, Owner);
}
