namespace Scripting;

/// <summary>A value type that scripts build by their function New and take apart by their function Get.</summary>
/// <param name="name">The script table that holds both functions.</param>
/// <param name="spread">Pushes the arguments of New and answers how many.</param>
/// <param name="gather">Builds the value from the results of Get, the first of which stands at the given place; none when values only go to scripts.</param>
internal sealed class LuaValueTable<T>(string name, LuaValueTable<T>.Spread spread, int parts = 0, LuaValueTable<T>.Gather? gather = null)
    : LuaValueKind, ILuaValueKind<T>
    where T : struct
{
    public delegate int Spread(LuaCall call, T value);
    public delegate T Gather(LuaCall call, int first);

    private LuaFunction? create;
    private LuaFunction? takeApart;

    public override Type Type => typeof(T);
    public override bool IsResolved => create != null;

    public void Push(LuaState state, nint stack, T value)
    {
        var place = LuaNative.lua_gettop(stack) + 1;
        var call = create!.Begin(0);
        var kept = 0;
        try
        {
            call.Run(spread(call, value), 1);
            LuaNative.lua_insert(stack, place);
            kept = 1;
        }
        finally
        {
            call.Exit(kept);
        }
    }

    public T Read(LuaState state, nint stack, int index)
    {
        if (gather == null || takeApart == null)
            throw new LuaArgumentException($"scripts cannot pass a {name}");
        LuaNative.lua_pushvalue(stack, index);
        var value = LuaNative.lua_gettop(stack);
        T result;
        using (var call = takeApart.Begin(1))
        {
            LuaNative.lua_pushvalue(stack, value);
            call.Run(1, parts);
            result = gather(call, LuaNative.lua_gettop(stack) - parts + 1);
        }

        LuaNative.lua_settop(stack, value - 1);
        return result;
    }

    public override void PushBoxed(LuaState state, nint stack, object value) => Push(state, stack, (T)value);
    public override object ReadBoxed(LuaState state, nint stack, int index) => Read(state, stack, index);

    public override nint Resolve(LuaState state, List<string> missing)
    {
        create = Find(state, "New", missing);
        if (gather == null)
            return 0;
        takeApart = Find(state, "Get", missing);
        if (create == null || takeApart == null)
            return 0;

        using var call = state.Enter();
        Push(state, call.Stack, default);
        return LuaNative.lua_getmetatable(call.Stack, -1) == 0 ? 0 : LuaNative.lua_topointer(call.Stack, -1);
    }

    private LuaFunction? Find(LuaState state, string function, List<string> missing)
    {
        var found = state.FindFunction($"{name}.{function}");
        if (found == null)
            missing.Add($"{name}.{function}");
        return found;
    }
}
