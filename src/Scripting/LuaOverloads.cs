namespace Scripting;

/// <summary>The forms of one method, of which each call takes the one that fits its arguments best.</summary>
internal sealed class LuaOverloads(List<LuaOverload> forms, string title)
{
    public int Run(LuaState state, nint stack)
    {
        var count = LuaNative.lua_gettop(stack);
        LuaOverload? best = null;
        var bestFit = -1;
        foreach (var form in forms)
        {
            var fit = form.Fit(state, stack, count);
            if (fit <= bestFit)
                continue;
            bestFit = fit;
            best = form;
        }

        if (best == null)
        {
            var given = string.Join(", ", Enumerable.Range(1, count).Select(index => LuaStack.Describe(state, stack, index)));
            throw new LuaArgumentException($"{title}: no form takes ({given})");
        }

        return best.Compile(title)(state, stack);
    }
}
