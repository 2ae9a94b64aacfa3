namespace Game;

/// <summary>The timing of skills: expressions in MAT, the length in seconds of the attacker's animation.</summary>
public static class MagicUtil
{
    private const float FramesPerSecond = 30;

    private const string script = "  function luaFuncs(MAT)\r\n    return ({0})*100\r\n  end";

    /// <summary>The value of an expression in steps of a hundredth; 0 with an error when it has none.</summary>
    public static float GetLuaValue(string? src, float mat)
    {
        try
        {
            LuaScriptMgr.Instance.lua.Run(script.Replace("{0}", src));
            if (LuaScriptMgr.Instance.CallLuaFunction("luaFuncs", [mat]) is [double value, ..])
                return (int)Math.Round(value, MidpointRounding.ToEven) / 100f;
            Log.Write(LogLevel.ERROR, "The timing '{0}' gives no number", [src]);
        }
        catch (LuaScriptException exception)
        {
            Log.Write(LogLevel.ERROR, "The timing '{0}' does not run: {1}", [src, exception.Message]);
        }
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
