using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Calls scripts from places that must go on whatever a script does: engine callbacks, packets, panels.
/// A missing function costs nothing and says nothing; an error is logged once.
/// </summary>
public static class LuaHook
{
    /// <summary>The full names of the hooks in use, so that a hook of each frame allocates none.</summary>
    private static readonly ConcurrentDictionary<(string Table, string Hook), string> names = [];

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

    /// <summary>Asks a function for yes or no. One that is missing, fails or answers nothing says no.</summary>
    public static bool Ask(string name, params ReadOnlySpan<object?> arguments) => Call(name, arguments) is [var answer, ..] && IsYes(answer);

    /// <summary>Scripts also say 1 for yes and 0 for no.</summary>
    internal static bool IsYes(object? answer) => answer is bool or int or long or double && Convert.ToBoolean(answer);

    /// <summary>
    /// Calls a hook in the script table that a scene object names, if it names one. A table named after a copied
    /// object is the template's.
    /// </summary>
    public static object?[]? CallIn(string? table, string hook, params ReadOnlySpan<object?> arguments) =>
        string.IsNullOrEmpty(table)
            ? null
            : Call(names.GetOrAdd((table, hook), static key => $"{key.Table}.{key.Hook}".Replace("(Clone)", "")), arguments);

    /// <summary>Calls the function that a template names, if it names one.</summary>
    public static object?[]? CallNamed(string? name, params ReadOnlySpan<object?> arguments) =>
        string.IsNullOrEmpty(name) ? null : Call(name, arguments);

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

    /// <summary>Runs one of the scripts' frame functions, if they have it.</summary>
    public static void Run(LuaFunction? function, params ReadOnlySpan<double> times)
    {
        if (function is null)
            return;
        try
        {
            function.Run(times);
        }
        catch (LuaScriptException fault)
        {
            LuaConsole.Report(fault);
        }
    }
}
