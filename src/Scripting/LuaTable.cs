/*
 * Reads and writes one script table through raw stack calls, so no metamethod runs on the way.
 * Begin takes the state's lock and leaves the table on top of the stack, which the negative
 * indexes count on. Disposing the call clears what was pushed and gives the lock back.
 */
namespace Scripting;

/// <summary>A script table held by managed code; it is read and written without metamethods.</summary>
public sealed class LuaTable : LuaHandle
{
    internal LuaTable(LuaState state, int reference, nint address)
        : base(state, reference, address)
    {
    }

    /// <summary>The length of the list part.</summary>
    public int Length
    {
        get
        {
            using var call = Begin();
            // When the list has nil holes, this may be any index whose successor is nil.
            return (int)LuaNative.lua_objlen(call.Stack, -1);
        }
    }

    public object? this[object key]
    {
        get
        {
            using var call = Begin();
            PushKey(call, key);
            LuaNative.lua_rawget(call.Stack, -2);
            return call.Result<object?>();
        }
        set
        {
            using var call = Begin();
            PushKey(call, key);
            call.Push(value);
            LuaNative.lua_rawset(call.Stack, -3);
        }
    }

    /// <summary>All keys with their values, in the table's own order.</summary>
    public List<KeyValuePair<object, object?>> ToList()
    {
        var pairs = new List<KeyValuePair<object, object?>>();
        using var call = Begin();
        LuaNative.lua_pushnil(call.Stack);
        while (LuaNative.lua_next(call.Stack, -2) != 0)
        {
            pairs.Add(new(LuaStack.ReadAny(State, call.Stack, -2)!, LuaStack.ReadAny(State, call.Stack, -1)));
            // Drops the value but keeps the key, from which lua_next finds the following entry.
            LuaNative.lua_settop(call.Stack, -2);
        }

        return pairs;
    }

    private static void PushKey(LuaCall call, object key)
    {
        call.Push(key);
        // Looks at the pushed value too, because lua_rawset raises an error for a nil or NaN key
        // and this access does not go through RunProtected.
        if (key is double.NaN || LuaNative.lua_type(call.Stack, -1) == LuaType.Nil)
            throw new ArgumentException("a script table has no entry under this key", nameof(key));
    }

    private LuaCall Begin()
    {
        var call = State.Enter();
        PushSelf(call.Stack);
        return call;
    }
}
