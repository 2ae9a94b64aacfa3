using System.Collections;

namespace Game;

/// <summary>
/// Brings the scripts up in their fixed order. Imports and the scripts' own preparation run on workers, while the
/// main thread goes on and only looks at flags.
/// </summary>
public static class LuaBoot
{
    private const string ScriptList = "luacfg_res.ini";
    private const int ShortestName = 4;

    /// <summary>The first listed script that is not there, or the list itself; nothing when all are.</summary>
    public static string? FindMissingFile()
    {
        var list = Util.SearchLuaPath(ScriptList);
        return list.Length == 0
            ? ScriptList
            : File.ReadLines(list).FirstOrDefault(line => line.Length >= ShortestName && Util.SearchLuaPath(line).Length == 0);
    }

    /// <summary>
    /// Runs the boot modules and leaves a worker preparing the scripts, which sets <see cref="LuaScriptMgr.m_bLuaInit"/>.
    /// Nothing runs when a file is missing; its name is reported instead.
    /// </summary>
    public static IEnumerator LoadLua(Action<string> reportMissing)
    {
        if (FindMissingFile() is { } missing)
        {
            reportMissing(missing);
            yield break;
        }

        var scripts = LuaScriptMgr.Instance;
        scripts.DoFile("System.Wrap");

        var imports = new QvThread(() =>
        {
            foreach (var name in scripts.GetWrapLists())
                LuaHook.Call($"{name}");
        }, errorAction: Report);
        imports.Start();
        while (!imports.IsEnd)
            yield return null;

        scripts.PreStart();
        scripts.Start();
        scripts.DoFile("Start");
        new QvThread(() => Prepare(scripts), errorAction: Report).Start();
    }

    /// <summary>Has the scripts create their facades, then lets them have their frames.</summary>
    public static IEnumerator InitFacades()
    {
        var scripts = LuaScriptMgr.Instance;
        Log.Write(LogLevel.INFO, "===============>>>加载Facades前判断lua文件是否加载完", null);
        while (!scripts.m_bLuaInit)
            yield return null;

        Log.Write(LogLevel.INFO, "===============>>>加载Facades", null);
        scripts.CallLuaFunction("Start_InitLuaFacade", []);
        while (!IsTrue(scripts.CallLuaFunction("Get_InitLuaFacadeState", [])))
            yield return null;
        scripts.m_bInit = true;
    }

    private static void Prepare(LuaScriptMgr scripts)
    {
        scripts.CallLuaFunction("Start.Init", [false]);
        // The pause leaves the state to the main thread, whose hooks may want it meanwhile.
        while (!IsTrue(scripts.CallLuaFunction("Get_InitLuaResState", [])))
            Thread.Sleep(1);
        scripts.m_bLuaInit = true;
    }

    private static bool IsTrue(object?[]? results) => results is [{ } first, ..]
        ? Convert.ToBoolean(first)
        : throw new LuaScriptException("a boot function of the scripts is missing or answers nothing");

    private static void Report(Exception fault) => Log.Write(LogLevel.ERROR, "error:{0}", [fault.ToString().ToLowerInvariant()]);
}
