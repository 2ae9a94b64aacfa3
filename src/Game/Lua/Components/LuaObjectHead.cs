/*
 * Wraps the life of a head board in script hooks: each override calls the script table through Run
 * and leaves the real work to the base class. Script errors are logged by LuaHook, so the base
 * call still follows.
 */
namespace Game;

/// <summary>A head board whose showing and hiding a script table accompanies.</summary>
public class LuaObjectHead : ObjectHead
{
    /// <summary>The script table's name.</summary>
    [Stored] public string LuaObjectHeadName = "";

    public override bool Init()
    {
        LuaConsole.Log($"LuaObjectHeadName={LuaObjectHeadName}");
        Run("Init", Owner, mainQVGameObjID);
        // The hook's answer is dropped; only the base class decides the result.
        return base.Init();
    }

    public override void Show(object?[]? args)
    {
        // args travels as one array in fourth place, not spread out.
        Run("Show", Owner, mainQVGameObjID, QVGameObj, args);
        base.Show(args);
        Run("Showed", Owner, mainQVGameObjID, QVGameObj, args);
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        Run("Hide", hideType, isDestory);
        base.Hide(hideType, isDestory);
        Run("Hidden", hideType, isDestory);
    }

    public override void Destory()
    {
        Run("Destory", mainQVGameObjID);
        base.Destory();
    }

    private void Run(string hook, params ReadOnlySpan<object?> arguments) => LuaHook.CallIn(LuaObjectHeadName, hook, arguments);
}
