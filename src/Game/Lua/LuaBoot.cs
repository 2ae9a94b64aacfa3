using System.Collections;

namespace Game;

/// <summary>
/// Brings the scripts up in their fixed order. Imports and the scripts' own preparation run on workers, while the
/// main thread goes on. A failure ends the task with an exception, so that whoever runs it can tell the player.
/// </summary>
public static class LuaBoot
{
    private const string ScriptList = "luacfg_res.ini";
    private const int ShortestName = 4;

    private static LuaScriptMgr Scripts => LuaScriptMgr.Instance;

    /// <summary>
    /// Runs the boot modules and has the scripts prepare themselves; then <see cref="LuaScriptMgr.m_bLuaInit"/> is set.
    /// Nothing runs when a listed file is missing; its name is reported instead.
    /// </summary>
    public static IEnumerator LoadLua(Action<string> reportMissing)
    {
        if (FindMissingFile() is { } missing)
        {
            reportMissing(missing);
            yield break;
        }

        Scripts.DoFile("System.Wrap");
        yield return OnWorker(static () =>
        {
            foreach (var name in Scripts.GetWrapLists())
                Scripts.CallLuaFunction($"{name}", []);
        });
        Scripts.PreStart();
        Scripts.Start();
        Scripts.DoFile("Start");
        yield return OnWorker(static () =>
        {
            Scripts.CallLuaFunction("Start.Init", [false]);
            // The pause leaves the state to the main thread, whose hooks may want it meanwhile.
            while (!IsTrue("Get_InitLuaResState"))
                Thread.Sleep(1);
            Scripts.m_bLuaInit = true;
        });
    }

    /// <summary>Has the scripts create their facades, then lets them have their frames.</summary>
    public static IEnumerator InitFacades()
    {
        Log.Write(LogLevel.INFO, "===============>>>加载Facades前判断lua文件是否加载完", []);
        while (!Scripts.m_bLuaInit)
            yield return null;
        Log.Write(LogLevel.INFO, "===============>>>加载Facades", []);
        Scripts.CallLuaFunction("Start_InitLuaFacade", []);
        while (!IsTrue("Get_InitLuaFacadeState"))
            yield return null;
        Scripts.m_bInit = true;
    }

    /// <summary>The first listed script that is not there, or the list itself; nothing when all are.</summary>
    private static string? FindMissingFile()
    {
        var list = Util.SearchLuaPath(ScriptList);
        return list.Length == 0
            ? ScriptList
            : File.ReadLines(list).FirstOrDefault(static line => line.Length >= ShortestName && IsMissing(Util.SearchLuaPath(line)));
    }

    /// <summary>
    /// An empty script is what a power cut leaves: those that come empty get a line end when they are unpacked. Who never patches
    /// plays without it: a repair would delete what nothing brings back.
    /// </summary>
    private static bool IsMissing(string path) =>
        path.Length == 0 || ServiceInfo.UpdateMode != 0 && Path.GetExtension(path) == ".lua" && new FileInfo(path).Length == 0;

    private static bool IsTrue(string function) => Scripts.CallLuaFunction(function, []) is [{ } first, ..]
        ? Convert.ToBoolean(first)
        : throw new LuaScriptException($"the scripts' function {function} is missing or answers nothing");

    private static IEnumerator OnWorker(Action action)
    {
        var working = QvThread.Run(action);
        yield return working;
        try
        {
            working.Take();
        }
        catch (Exception fault)
        {
            Log.Write(LogLevel.ERROR, "error:{0}", [fault.ToString().ToLowerInvariant()]);
            throw;
        }
    }
}
