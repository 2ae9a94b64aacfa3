/*
 * Wraps a wait in a small task that yields it once and then calls the script function; without a
 * function, no task is started.
 */
using System.Collections;

namespace Game;

/// <summary>Calls a script function back after a delay, a task or an engine wait.</summary>
public static class CoroutineHelper
{
    public static void WaitForSeconds(float time, LuaFunction? resumeFunc) => Resume(Wait.Seconds(time), resumeFunc);

    public static void WaitForIEnumerator(IEnumerator ienumerator, LuaFunction? resumeFunc)
    {
        // Resume's own null check would come too late here, since evaluating its argument already
        // starts the enumerator.
        if (resumeFunc != null)
            Resume(CoroutineManager.StartCoroutine(ienumerator), resumeFunc);
    }

    public static void WaitForCompletion(object wait, LuaFunction? resumeFunc) => Resume(wait, resumeFunc);

    private static void Resume(object wait, LuaFunction? resumeFunc)
    {
        if (resumeFunc != null)
            CoroutineManager.StartCoroutine(Steps(wait, resumeFunc));
    }

    private static IEnumerator Steps(object wait, LuaFunction resumeFunc)
    {
        yield return wait;
        resumeFunc.Call();
    }
}
