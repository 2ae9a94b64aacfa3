/*
 * Brings up Lua in two coroutines that meet at m_bLuaInit. LoadLua first checks that the listed
 * scripts can be found, then runs the start scripts, with the longer waits on workers, and sets
 * the flag last. InitFacades yields until it sees the flag, has Lua build its facades, and sets
 * m_bInit once Lua reports them ready.
 */
using System.Collections;

namespace Game;

/// <summary>Starts the scripts that came with the patches.</summary>
public partial class UpdateManager
{
    private const string ScriptList = "luacfg_res.ini";
    private const int ShortestScriptName = 4;

    private static LuaScriptMgr Scripts => LuaScriptMgr.Instance;

    private IEnumerator LoadLua()
    {
        if (FindMissingScript() is { } missing)
        {
            AskForRepair(missing);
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
            // Sleeping is possible here because this runs on a worker; InitFacades polls by
            // yielding frames instead.
            while (!IsTrue("Get_InitLuaResState"))
                Thread.Sleep(1);
            Scripts.m_bLuaInit = true;
        });
    }

    private static string? FindMissingScript()
    {
        var list = Util.SearchLuaPath(ScriptList);
        // The list itself counts as missing when its path comes back empty. Otherwise reading
        // stops at the first line without a path; lines under four characters, such as blank ones,
        // are skipped, and null means nothing is missing.
        return list == "" ? ScriptList
            : File.ReadLines(list).FirstOrDefault(static line => line.Length >= ShortestScriptName && Util.SearchLuaPath(line) == "");
    }

    private static IEnumerator InitFacades()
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

    /// <summary>
    /// A null or empty result, or a first value other than true, counts as not yet.
    /// </summary>
    private static bool IsTrue(string function) => Scripts.CallLuaFunction(function, []) is [true, ..];

    /// <summary>Runs it on a worker and waits; what it throws is thrown on, so that the loading stops with a word.</summary>
    private static IEnumerator OnWorker(Action action)
    {
        Exception? failure = null;
        var worker = new QvThread(() =>
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                failure = fault;
            }
        });
        worker.Start();
        while (!worker.IsEnd)
            yield return null;
        // Read only after the worker has ended, so the exception surfaces in the waiting
        // coroutine.
        if (failure == null)
            yield break;
        Log.Write(LogLevel.ERROR, "error:{0}", [failure.ToString().ToLowerInvariant()]);
        throw new InvalidOperationException(failure.Message, failure);
    }
}
