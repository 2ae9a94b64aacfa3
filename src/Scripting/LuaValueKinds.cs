/*
 * Finds value kinds by managed type or by the metatable address of a script table. Add must come
 * before Resolve, which fills the address index; until then KindOf answers null for everything.
 */
namespace Scripting;

/// <summary>The value types that cross as script tables, such as vectors.</summary>
internal sealed class LuaValueKinds
{
    private readonly Dictionary<Type, LuaValueKind> byType = [];
    private readonly Dictionary<nint, LuaValueKind> byMetatable = [];

    public void Add(LuaValueKind kind) => byType[kind.Type] = kind;

    public LuaValueKind? Find(Type type) =>
        byType.TryGetValue(type, out var kind) && kind.IsResolved ? kind : null;

    /// <summary>Tells by its metatable what value a script table is.</summary>
    public LuaValueKind? KindOf(nint stack, int index)
    {
        // When lua_getmetatable answers 0 it has pushed nothing, so only the path below has a
        // metatable to pop.
        if (byMetatable.Count == 0 || LuaNative.lua_getmetatable(stack, index) == 0)
            return null;
        var address = LuaNative.lua_topointer(stack, -1);
        LuaNative.lua_settop(stack, -2);
        return byMetatable.GetValueOrDefault(address);
    }

    public IReadOnlyList<string> Resolve(LuaState state)
    {
        var missing = new List<string>();
        foreach (var kind in byType.Values)
        {
            // A kind without Gather answers 0: Find can still give it once its New is found, but
            // KindOf cannot recognise its tables.
            if (kind.Resolve(state, missing) is var metatable and not 0)
                byMetatable[metatable] = kind;
        }

        return missing;
    }
}
