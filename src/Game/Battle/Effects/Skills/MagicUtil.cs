namespace Game;

/// <summary>The timing of skills: expressions in MAT, the length in seconds of the attacker's animation.</summary>
public static class MagicUtil
{
    private const float FramesPerSecond = 30;
    private const string FunctionName = "luaFuncs";

    private const string script = "  function luaFuncs(MAT)\r\n    return ({0})*100\r\n  end";

    // One battle asks for the same few expressions again and again. None stands for one with a fault.
    private static readonly Dictionary<string, LuaFunction?> compiled = [];
    private static LuaState? compiler;

    /// <summary>The value of an expression in steps of a hundredth; 0 when it has none, with an error at the first time.</summary>
    public static float GetLuaValue(string? src, float mat)
    {
        src ??= "";
        var lua = LuaScriptMgr.Instance.lua;
        if (compiler != lua)
        {
            compiled.Clear();
            compiler = lua;
        }
        try
        {
            if (!compiled.TryGetValue(src, out var timing))
            {
                lua.Run(script.Replace("{0}", src));
                compiled[src] = timing = lua.FindFunction(FunctionName);
            }
            else if (timing != null)
            {
                // Scripts find the expression that was asked for last.
                lua.SetGlobal(FunctionName, timing);
            }
            if (timing is null)
                return 0;
            if (timing.Call(mat) is [double value, ..])
                return (int)Math.Round(value, MidpointRounding.ToEven) / 100f;
            Log.Write(LogLevel.ERROR, "The timing '{0}' gives no number", [src]);
        }
        catch (LuaScriptException exception)
        {
            Log.Write(LogLevel.ERROR, "The timing '{0}' does not run: {1}", [src, exception.Message]);
        }
        compiled[src] = null;
        return 0;
    }

    /// <summary>The length in seconds of an animation of a model.</summary>
    public static float GetActionTranslate(uint model, int attackAnim)
    {
        if (attackAnim == 0)
            return 0;
        if (GameInstance.confgis.cfgModelActionMgr.GetConfig(model, attackAnim) is { } action)
            return action.frame / FramesPerSecond;
        Log.Write(LogLevel.WARN, "CfgModelAction中找不到model:{0},ani:{1}", [model, attackAnim]);
        return 0.5f;
    }
}
