using System.Runtime.CompilerServices;

namespace Scripting;

/// <summary>
/// The objects that scripts hold: each live object has one script value, which carries the number of its place here.
/// </summary>
internal sealed unsafe class LuaObjects(LuaState state)
{
    private readonly Dictionary<object, int> places = new(new Comparer());
    private readonly Stack<int> free = [];
    private (object? Value, nint Block)[] items = new (object?, nint)[256];
    private int count;
    private int cache;

    public void Push(nint stack, object value)
    {
        if (cache == 0)
            cache = CreateCache(stack);
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, cache);
        if (places.TryGetValue(value, out var place))
        {
            LuaNative.lua_rawgeti(stack, -1, place + 1);
            if (LuaNative.lua_type(stack, -1) == LuaType.Userdata)
            {
                LuaNative.lua_remove(stack, -2);
                return;
            }

            LuaNative.lua_settop(stack, -2);
        }

        var block = (int*)LuaNative.lua_newuserdata(stack, sizeof(int));
        place = free.TryPop(out var reused) ? reused : count++;
        if (place == items.Length)
            Array.Resize(ref items, items.Length * 2);
        items[place] = (value, (nint)block);
        *block = place;
        // Changeable structures are copies, each with a life of its own.
        if (Comparer.IsShared(value))
            places[value] = place;
        state.Classes.PushMetatable(stack, value.GetType());
        LuaNative.lua_setmetatable(stack, -2);
        LuaNative.lua_pushvalue(stack, -1);
        LuaNative.lua_rawseti(stack, -3, place + 1);
        LuaNative.lua_remove(stack, -2);
    }

    /// <summary>Gives the object behind a script value, or nothing when it carries none of ours.</summary>
    public object? Find(nint stack, int index)
    {
        var block = (int*)LuaNative.lua_touserdata(stack, index);
        if (block == null)
            return null;
        var place = *block;
        if ((uint)place >= (uint)items.Length)
            return null;
        ref var item = ref items[place];
        return item.Block == (nint)block ? item.Value : null;
    }

    /// <summary>Forgets an object whose script value has been collected.</summary>
    public int Release(LuaState _, nint stack)
    {
        var block = (int*)LuaNative.lua_touserdata(stack, 1);
        if (block == null || (uint)*block >= (uint)items.Length)
            return 0;
        var place = *block;
        var (value, owner) = items[place];
        if (owner != (nint)block)
            return 0;
        if (value != null && places.TryGetValue(value, out var current) && current == place)
            places.Remove(value);
        items[place] = default;
        free.Push(place);
        return 0;
    }

    private int CreateCache(nint stack)
    {
        LuaNative.lua_createtable(stack, 0, 0);
        LuaNative.lua_createtable(stack, 0, 1);
        LuaStack.Push(stack, "__mode");
        LuaStack.Push(stack, "v");
        LuaNative.lua_rawset(stack, -3);
        LuaNative.lua_setmetatable(stack, -2);
        return state.Reference(stack);
    }

    /// <summary>References count as themselves; enumeration values and whole numbers by value, so that they serve as table keys.</summary>
    private sealed class Comparer : IEqualityComparer<object>
    {
        public static bool IsShared(object value) => !value.GetType().IsValueType || value is Enum or long or ulong;

        bool IEqualityComparer<object>.Equals(object? a, object? b) =>
            ReferenceEquals(a, b) || (a!.GetType().IsValueType && IsShared(a) && a.Equals(b));

        int IEqualityComparer<object>.GetHashCode(object value) =>
            value.GetType().IsValueType ? value.GetHashCode() : RuntimeHelpers.GetHashCode(value);
    }
}
