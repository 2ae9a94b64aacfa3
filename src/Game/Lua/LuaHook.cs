namespace Game;

/// <summary>
/// Calls scripts from places that must go on whatever a script does: engine callbacks, packets, panels.
/// A missing function costs nothing and says nothing; an error is logged once.
/// </summary>
public static class LuaHook
{
    /// <summary>Gives the function's results; nothing when it is missing or fails.</summary>
    public static object?[]? Call(string name, params ReadOnlySpan<object?> arguments)
    {
        try
        {
            return LuaScriptMgr.Instance.lua.Call(name, arguments);
        }
        catch (LuaScriptException fault)
        {
            LuaConsole.Report(fault);
            return null;
        }
    }

    /// <summary>Calls a function that a script handed over.</summary>
    public static object?[]? Call(LuaFunction function, params ReadOnlySpan<object?> arguments)
    {
        try
        {
            return function.Call(arguments);
        }
        catch (LuaScriptException fault)
        {
            LuaConsole.Report(fault);
            return null;
        }
    }

    /// <summary>Gives the function's first result, or the fallback when there is none of that kind.</summary>
    public static T Get<T>(string name, T fallback, params ReadOnlySpan<object?> arguments)
    {
        var result = Call(name, arguments) is [{ } first, ..] ? first : null;
        if (result is T value)
            return value;
        return result is double number && fallback is IConvertible and not string and not bool
            ? (T)Convert.ChangeType(number, typeof(T))
            : fallback;
    }

    public static bool Exists(string name) => LuaScriptMgr.Instance.IsFuncExists(name);
}
