/*
 * Sorts components into lists by the hooks their type has, and runs those lists pass by pass. Join
 * and Leave keep the lists up to date; RunFixedStep and RunFrame first start whatever has joined
 * since, so a start comes before the first such hook. Destroyed things are queued by AtEndOfFrame
 * and released together in BuryTheDead.
 */
namespace Engine;

/// <summary>All live objects: the roots, the components each pass calls, and what dies at the end of the frame.</summary>
internal static class World
{
    public static readonly List<SceneObject> Roots = [];

    private static readonly HookList frames = new(0, static component => component.OnFrame());
    private static readonly HookList lateFrames = new(1, static component => component.OnLateFrame());
    private static readonly HookList fixedSteps = new(2, static component => component.OnFixedStep());
    private static readonly HookList guis = new(3, static component => component.OnGui());
    /// <summary>
    /// Static fields are set in the order they are written, so this table must stay below the four
    /// lists it holds.
    /// </summary>
    private static readonly (Hooks Hook, HookList List)[] passes =
        [(Hooks.Frame, frames), (Hooks.LateFrame, lateFrames), (Hooks.FixedStep, fixedSteps), (Hooks.Gui, guis)];

    private static readonly List<Component> notified = [];
    private static readonly List<Component> starting = [];
    private static readonly List<IMortal> dying = [];

    public static void Join(Component component)
    {
        var hooks = HookTable.Of(component.GetType());
        foreach (var (hook, list) in passes)
        {
            if ((hooks & hook) != 0)
                list.Add(component);
        }
        if ((hooks & Hooks.Start) != 0)
            starting.Add(component);
        if ((hooks & Hooks.Notices) != 0)
            notified.Add(component);
    }

    /// <summary>
    /// The starting list isn't touched here: RunStarts passes over a component that no longer runs.
    /// </summary>
    public static void Leave(Component component)
    {
        var hooks = HookTable.Of(component.GetType());
        foreach (var (hook, list) in passes)
        {
            if ((hooks & hook) != 0)
                list.Remove(component);
        }
        if ((hooks & Hooks.Notices) != 0)
            notified.Remove(component);
    }

    public static void RunFixedStep()
    {
        RunStarts();
        fixedSteps.Run();
    }

    public static void RunFrame()
    {
        RunStarts();
        frames.Run();
    }

    public static void RunLateFrame() => lateFrames.Run();

    public static void RunGui() => guis.Run();

    public static void Notify(Action<Component> notice)
    {
        // Goes through a copy, so a notice may make components join or leave; IsRunning is asked
        // just before each notice because an earlier one may have changed it.
        foreach (var component in notified.ToArray())
        {
            if (component.IsRunning)
                Guard.Run(notice, component);
        }
    }

    public static void AtEndOfFrame(IMortal target) => dying.Add(target);

    public static void BuryTheDead()
    {
        // Last hooks may destroy more: those go in the same pass.
        for (var i = 0; i < dying.Count; i++)
        {
            if (dying[i] is SceneObject dead)
                dead.Release();
            else
                ((Component)dying[i]).Release();
        }
        dying.Clear();
    }

    public static void Reset()
    {
        foreach (var root in Roots.ToArray())
            root.DestroyNow();
        // Releases at once what the roots' end has queued, without waiting for the end of a frame.
        BuryTheDead();
        starting.Clear();
    }

    private static void RunStarts()
    {
        // Count is read anew each time, so a component that joins during another's start is
        // started in this same pass.
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (component.IsRunning)
                Guard.Run(static component => component.EnsureStarted(), component);
        }
        starting.Clear();
    }
}
