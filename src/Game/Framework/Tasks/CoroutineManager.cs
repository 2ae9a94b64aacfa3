using System.Collections;
using System.Text;

namespace Game;

/// <summary>Runs tasks for code that is no component: for the whole run, or until the current scene goes.</summary>
public static class CoroutineManager
{
    /// <summary>A debug list that code under examination adds its tasks to.</summary>
    public static readonly List<CoroutineInfo> routines = [];

    private static Component? mMain;
    private static CoroutineBehaviour? mPrivate;

    // Tools and tests have no platform manager that hands in its behaviour.
    private static Lifetime Main => mMain.Alive()?.Routines ?? Routines.Run;

    public static void Init(Component behaviour) => mMain = behaviour;

    public static Routine StartCoroutine(IEnumerator routine) => StartCoroutine(routine, false);

    public static Routine StartCoroutine(IEnumerator routine, bool bDestroyWhenLoadLevel)
    {
        if (!bDestroyWhenLoadLevel)
            return Main.Start(routine);
        if (mPrivate.Alive() is null)
            mPrivate = new SceneObject("CoroutineManager").AddComponent<CoroutineBehaviour>();
        return mPrivate!.StartRoutine(routine);
    }

    public static void StopCoroutine(Routine? routine)
    {
        Main.Stop(routine);
        mPrivate.Alive()?.StopRoutine(routine);
    }

    public static void StopCoroutine(IEnumerator routine)
    {
        Main.Stop(routine);
        mPrivate.Alive()?.StopRoutine(routine);
    }

    /// <summary>Stops the tasks made by the method of that name.</summary>
    public static void StopCoroutine(string name)
    {
        Main.Stop(name);
        mPrivate.Alive()?.StopRoutine(name);
    }

    public static int DebugGetCoroutineCount() => routines.Count;

    public static void MiniszieRoutineList() => routines.RemoveAll(info => !info.obj.IsAlive);

    public static string DumpCoroutines()
    {
        var text = new StringBuilder("DumpCoroutines\n");
        var count = 0;
        foreach (var info in routines)
        {
            if (info.obj.Target is not { } owner)
                continue;
            text.Append($" {owner}: {info.desc}\n");
            count++;
        }
        return text.Append($"  count: {count}\n").ToString();
    }
}
