/*
 * Keeps a list of pending calls and, on each Run, invokes by name those whose game time has come.
 * Add appends, while Cancel only marks entries. Run drops the marked ones after its loop, so a
 * called method may add or cancel calls without shifting the indices in use.
 */
namespace Engine;

/// <summary>Calls of component methods by name after some game time.</summary>
internal static class DelayedCalls
{
    private sealed class Call(Component target, string method, double due, float every)
    {
        public readonly Component Target = target;
        public readonly string Method = method;
        public readonly float Every = every;
        public double Due = due;
        public bool Cancelled;
    }

    private static readonly List<Call> calls = [];

    /// <summary>
    /// A negative every makes a single call; zero or more repeats it.
    /// </summary>
    public static void Add(Component target, string method, float seconds, float every) =>
        calls.Add(new Call(target, method, Clock.ExactNow + Math.Max(0, seconds), every));

    public static void Cancel(Component target)
    {
        foreach (var call in calls)
        {
            if (call.Target == target)
                call.Cancelled = true;
        }
    }

    public static void Run()
    {
        // Calls added by a called method lie beyond this count and wait for the next Run.
        var count = calls.Count;
        for (var i = 0; i < count; i++)
        {
            var call = calls[i];
            if (call.Cancelled || call.Due > Clock.ExactNow)
                continue;
            // Settled before the call, so a single call that throws isn't tried again. Repeats
            // count from the old due time, so lateness doesn't add up.
            if (call.Every >= 0)
                call.Due += Math.Max(call.Every, 0.0001);
            else
                call.Cancelled = true;
            try
            {
                if (!MethodsByName.Call(call.Target, call.Method, null))
                    EngineLog.Error($"{call.Target.GetType().Name} has no method '{call.Method}' to call later");
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
            }
        }
        calls.RemoveAll(static call => call.Cancelled);
    }

    public static void Reset() => calls.Clear();
}
