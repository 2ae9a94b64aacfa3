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
            if (fit < bestFit || fit == bestFit && !TellsMore(form, best))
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

    /// <summary>A script function may ignore what it hears. An inherited form that tells more tells something else, such as the signal itself.</summary>
    private static bool TellsMore(LuaOverload form, LuaOverload? best) =>
        form.Tells > best?.Tells && form.Method.DeclaringType == best.Method.DeclaringType;
}
