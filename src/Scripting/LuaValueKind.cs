namespace Scripting;

/// <summary>How one value type crosses to scripts and back.</summary>
internal abstract class LuaValueKind
{
    public abstract Type Type { get; }
    public abstract bool IsResolved { get; }

    public abstract void PushBoxed(LuaState state, nint stack, object value);
    public abstract object ReadBoxed(LuaState state, nint stack, int index);

    /// <summary>Finds the scripts' functions, and answers with the address of the values' metatable.</summary>
    public abstract nint Resolve(LuaState state, List<string> missing);
}
