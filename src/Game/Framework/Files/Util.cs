namespace Game;

/// <summary>Helpers for scripts: memory, the engine's console, bits and the platform.</summary>
public static partial class Util
{
    /// <summary>False here; scripts ask before they do what only Apple's platforms need.</summary>
    public static bool isApplePlatform => false;

    public static void ClearMemory()
    {
        if (LuaScriptMgr.Exists)
            LuaScriptMgr.Instance.LuaGC();
        Package.UnloadUnused();
    }

    public static void Log(string str) => EngineLog.Info(str);

    public static void LogWarning(string str) => EngineLog.Warning(str);

    public static void LogError(string str) => EngineLog.Error(str);

    public static uint MathAnd(uint a, uint b) => a & b;

    public static uint MathOr(uint a, uint b) => a | b;

    public static uint MathXOR(uint a, uint b) => a ^ b;

    public static int CheckRuntimeFile() => 0;

    public static bool CheckEnvironment() => true;
}
