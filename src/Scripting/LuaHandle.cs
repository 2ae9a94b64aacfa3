namespace Scripting;

/// <summary>A script's table or function held by managed code, which keeps it alive on the script side.</summary>
public abstract class LuaHandle
{
    private readonly LuaState state;
    private readonly int reference;

    private protected LuaHandle(LuaState state, int reference, nint address)
    {
        this.state = state;
        this.reference = reference;
        Address = address;
    }

    /// <summary>The collector's thread must not wait for a state, so it leaves the reference to the next visitor.</summary>
    ~LuaHandle()
    {
        if (state.IsClosed)
            return;
        if (state.Finalised.IsFull)
            GC.ReRegisterForFinalize(this);
        else
            state.Finalised.Enqueue(new LuaRef(state, reference));
    }

    internal LuaState State => state;
    internal nint Address { get; }

    internal void PushSelf(nint stack) => LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, reference);
}
