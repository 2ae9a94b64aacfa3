/*
 * Checks when routines run, what they wait for and what they release when they end. Tests start
 * enumerators through Routines.Run, a Lifetime opened from it or a component, and step the host.
 * The enumerators write to the shared list seen, and its order is what gets compared. Tests that
 * throw on purpose mute the console log and turn it on again as their last step.
 */
using System.Collections;

namespace Engine.Tests;

public class RoutineTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts out empty.
    /// </summary>
    private readonly List<string> seen = [];

    /// <summary>
    /// Each step lasts 0.1 seconds, which the test of waiting seconds counts on.
    /// </summary>
    public RoutineTests() => Host.StartHeadless(0.1);

    [Fact]
    public void First_step_runs_inside_the_start_call_and_the_next_a_frame_later()
    {
        Routines.Run.Start(Steps("a", null, null));
        Assert.Equal(["a0"], seen);
        Host.Step();
        Assert.Equal(["a0", "a1"], seen);
    }

    [Fact]
    public void Waiters_at_any_depth_go_on_in_the_pass_in_which_the_child_ends()
    {
        // Seven tasks wait in a chain, and only the innermost waits for a frame. All must end in
        // frame 1, from depth 0 outwards; a pass per level would end the outermost in frame 7.
        IEnumerator Outer(int depth)
        {
            if (depth > 0)
                yield return Routines.Run.Start(Outer(depth - 1));
            else
                yield return null;
            seen.Add($"end{depth}@{Clock.FrameCount}");
        }
        Routines.Run.Start(Outer(6));
        Host.Step();
        Assert.Equal(Enumerable.Range(0, 7).Select(static depth => $"end{depth}@1"), seen);
    }

    [Fact]
    public void A_child_that_ends_at_once_costs_no_frame()
    {
        static IEnumerator Nothing()
        {
            yield break;
        }
        IEnumerator Parent()
        {
            yield return Nothing();
            yield return Routines.Run.Start(Nothing());
            seen.Add("done");
        }
        Routines.Run.Start(Parent());
        Assert.Equal(["done"], seen);
    }

    [Fact]
    public void Seconds_are_game_time_and_stand_still_at_scale_zero()
    {
        Routines.Run.Start(Steps("a", Wait.Seconds(0.25f)));
        Clock.Scale = 0;
        // At scale zero these 50 steps add nothing to the wait. Afterwards two steps make 0.2
        // seconds, still short of 0.25, and the third passes it.
        Host.Step(50);
        Assert.Equal(["a0"], seen);
        Clock.Scale = 1;
        Host.Step(2);
        Assert.Equal(["a0"], seen);
        Host.Step(1);
        Assert.Equal(["a0", "a1"], seen);
    }

    public static TheoryData<string> Endings => ["throw", "stop", "stop by name", "destroy"];

    [Theory]
    [MemberData(nameof(Endings))]
    public void However_a_task_ends_whoever_waits_for_it_goes_on(string ending)
    {
        EngineLog.PrintsToConsole = false;
        var host = new SceneObject("host").AddComponent<Probe>();
        IEnumerator Child()
        {
            yield return null;
            if (ending == "throw")
                throw new InvalidOperationException("expected");
            while (true)
                yield return null;
        }
        IEnumerator Parent(Routine child)
        {
            yield return child;
            seen.Add("released");
        }
        var child = host.StartRoutine(ending == "stop by name" ? host.Forever() : Child());
        Routines.Run.Start(Parent(child));
        // Switching the owner off must not halt its tasks: in the "throw" case the child still
        // gets to its exception in the next step.
        host.Owner.SetActive(false);
        Host.Step(2);
        if (ending == "stop")
            host.StopRoutine(child);
        else if (ending == "stop by name")
            host.StopRoutine(nameof(Probe.Forever));
        else if (ending == "destroy")
            host.Owner.Destroy();
        else
            Assert.Equal(["released"], seen);
        Host.Step(2);
        // Checked again after further steps, so that a second release would show as well.
        Assert.Equal(["released"], seen);
        EngineLog.PrintsToConsole = true;
    }

    [Fact]
    public void A_lifetime_ends_inner_ones_tasks_and_undos_together_and_can_be_used_again()
    {
        EngineLog.PrintsToConsole = false;
        var battle = Routines.Run.Open("battle");
        var round = battle.Open("round");
        IEnumerator Held(string name, Action? atOnce = null)
        {
            try
            {
                yield return null;
                atOnce?.Invoke();
                seen.Add($"{name} goes on");
                yield return null;
                seen.Add("never");
            }
            finally
            {
                seen.Add($"{name} released");
            }
        }
        battle.AtEnd(() => seen.Add("oldest undone"));
        battle.AtEnd(() => throw new InvalidOperationException("expected"));
        battle.AtEnd(() => seen.Add("newest undone"));
        battle.Start(Held("camera"));
        round.Start(Held("blow"));
        // Alive names the tasks of inner lifetimes too, with the lifetime's name in front. The
        // pending undos are listed as well and are filtered out here.
        Assert.Equal(["Held", "round: Held"], battle.Alive.Where(static alive => !alive.StartsWith("undo")));
        battle.End();
        // Inner tasks go first, then the lifetime's own, then the undos from newest to oldest. The
        // undo that throws sits between the other two and must not keep the oldest from running.
        Assert.Equal(["blow released", "camera released", "newest undone", "oldest undone"], seen);
        Assert.Empty(Routines.Run.Alive);

        seen.Clear();
        battle.AtEnd(() => seen.Add("undone"));
        // The task ends the lifetime it runs in. The undo comes at once, but a running enumerator
        // can't be cut off, so it goes on to its next yield and is released there, before "never".
        battle.Start(Held("leaving", battle.End));
        Host.Step(3);
        Assert.Equal(["undone", "leaving goes on", "leaving released"], seen);
        Assert.Empty(Routines.Run.Alive);
        EngineLog.PrintsToConsole = true;
    }

    [Fact]
    public void What_a_nested_task_throws_releases_what_the_outer_ones_hold()
    {
        EngineLog.PrintsToConsole = false;
        IEnumerator Inner()
        {
            yield return null;
            throw new InvalidOperationException("expected");
        }
        // Outer is suspended at its yield when Inner throws, and C# runs the finally block of a
        // suspended iterator only if someone disposes it, so the runner has to do that for each
        // enclosing one.
        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
            }
            finally
            {
                seen.Add("released");
            }
        }
        Routines.Run.Start(Outer());
        Host.Step(2);
        Assert.Equal(["released"], seen);
        EngineLog.PrintsToConsole = true;
    }

    /// <summary>
    /// Notes one entry before each wait and one after the last, so two waits give a0, a1 and a2. A
    /// lone null argument would be taken as the array itself, not as one wait for a frame.
    /// </summary>
    private IEnumerator Steps(string name, params object?[] waits)
    {
        for (var i = 0; i < waits.Length; i++)
        {
            seen.Add($"{name}{i}");
            yield return waits[i];
        }
        seen.Add($"{name}{waits.Length}");
    }

    private sealed class Probe : Component
    {
        /// <summary>
        /// Public because the test starts it from outside and also stops it by its name.
        /// </summary>
        public IEnumerator Forever()
        {
            while (true)
                yield return null;
        }
    }
}
