/*
 * Checks work spread over frames: coroutines, worker threads, delays, script callbacks, countdowns
 * and timers. Host.Step moves the game on by frames of 0.1 seconds, so waits are counted in
 * frames, not in real time; just the workers run on the real clock. Most tests write to steps and
 * compare it afterwards. The constructor starts the host before it gives CoroutineManager the
 * behaviour that runs its coroutines.
 */
using System.Collections;

namespace Game.Tests;

public sealed class TaskTests : IDisposable
{
    private readonly List<string> steps = [];

    public TaskTests()
    {
        Host.StartHeadless(secondsPerFrame: 0.1);
        // The object is persistent, so coroutines on it outlive a scene change.
        CoroutineManager.Init(new SceneObject("Main") { Persistent = true }.AddComponent<CoroutineBehaviour>());
    }

    public void Dispose() => GameInstance.Reset();

    /// <summary>
    /// Has no end of its own, so a count stops only when something stops it.
    /// </summary>
    private IEnumerator Count(string name)
    {
        for (var i = 0; ; i++)
        {
            steps.Add(name + i);
            yield return null;
        }
    }

    [Fact]
    public void Scene_tasks_end_with_the_scene_and_the_others_go_on()
    {
        CoroutineManager.StartCoroutine(Count("run "));
        CoroutineManager.StartCoroutine(Count("scene "), bDestroyWhenLoadLevel: true);
        CoroutineManager.StartCoroutine(Count("also "), bDestroyWhenLoadLevel: true);
        // Both scene tasks share one component.
        Assert.Single(SceneObject.FindActive("CoroutineManager")!.Components);

        Scenes.Register("next", static () => { });
        Scenes.Load("next");
        steps.Clear();
        // Started after the load, this task belongs to the new scene. It runs to its first yield
        // at once, which is why "new 0" comes before "run 1".
        CoroutineManager.StartCoroutine(Count("new "), bDestroyWhenLoadLevel: true);
        Host.Step();
        Assert.Equal(["new 0", "run 1", "new 1"], steps);

        // Stopping by method name ends both remaining counts, whatever argument they were started
        // with.
        CoroutineManager.StopCoroutine(nameof(Count));
        steps.Clear();
        Host.Step();
        Assert.Empty(steps);
    }

    [Fact]
    public void A_worker_reports_to_its_own_callbacks_on_the_main_thread()
    {
        // The sleep keeps this worker busy while the second one fails, so their callbacks could be
        // mixed up if they were shared.
        var first = new QvThread(static () => Thread.Sleep(200), () => Report("first done"), _ => Report("first failed"));
        var second = new QvThread(
            () => throw new InvalidOperationException("broken"), () => Report("second done"), error => Report(error.Message));
        first.Start();
        second.Start();

        // However slow the machine, the frames that wait for a worker don't count.
        Assert.True(Host.StepUntil(() => steps.Count == 2, 2));
        // Further frames would bring out a callback that is reported twice. The steps are sorted
        // because the order in which the workers finish is not fixed.
        Host.Step(3);
        Assert.Equal(["broken", "first done"], steps.Order());

        // Replaces the text when called off the main thread, so a callback on the wrong thread
        // fails the comparison.
        void Report(string what) => steps.Add(MainThread.IsCurrent ? what : "on a worker");
    }

    [Fact]
    public void A_task_takes_what_a_worker_has_made_or_what_has_stopped_it()
    {
        CoroutineManager.StartCoroutine(Steps());
        Assert.True(Host.StepUntil(() => steps.Count == 2));
        Assert.Equal(["made on a worker", "broken"], steps);

        IEnumerator Steps()
        {
            var made = QvThread.Run(() => MainThread.IsCurrent ? "made here" : "made on a worker");
            // Yielding the work holds the coroutine until the worker has ended. Take then returns
            // the result, or throws what stopped the worker.
            yield return made;
            steps.Add(made.Take());
            var broken = QvThread.Run(() => throw new InvalidOperationException("broken"));
            yield return broken;
            steps.Add(Assert.Throws<InvalidOperationException>(() => broken.Take()).Message);
        }
    }

    [Fact]
    public void A_delayed_object_hides_with_all_below_and_comes_back_whole()
    {
        var shown = new SceneObject("Shown");
        var child = new SceneObject("Child", shown);
        // The child is switched off beforehand, yet must be active once the delay has passed.
        // After 2 frames, 0.2 of 0.5 seconds are over; after 8 it is 0.8.
        child.SetActive(false);
        shown.AddComponent<Delay>().delayTime = 0.5f;

        Host.Step(2);
        Assert.False(shown.ActiveSelf);
        Host.Step(6);
        Assert.True(shown.ActiveSelf && child.ActiveInHierarchy);
    }

    [Fact]
    public void Script_functions_are_resumed_after_a_delay_a_task_or_a_wait()
    {
        using var lua = new LuaState(new LuaStateOptions());
        var resume = (LuaFunction)lua.Run("resumed = 0 return function() resumed = resumed + 1 end")[0]!;
        // A missing function is accepted. Even a wait of 0 seconds resumes after the next frame,
        // not within the call. The 0.15 second task ends within the next two frames and adds the
        // step that the last wait looks for, which makes three.
        CoroutineHelper.WaitForSeconds(0, null);
        CoroutineHelper.WaitForSeconds(0, resume);
        CoroutineHelper.WaitForIEnumerator(DelayToInvoke.DelayToInvokeDo(() => steps.Add("task"), 0.15f), resume);
        CoroutineHelper.WaitForCompletion(Wait.Until(() => steps.Count > 0), resume);

        Assert.Equal(0d, lua.Run("return resumed")[0]);
        Host.Step();
        Assert.Equal(1d, lua.Run("return resumed")[0]);
        Host.Step(2);
        Assert.Equal(3d, lua.Run("return resumed")[0]);
    }

    [Fact]
    public void A_stopped_delay_never_calls_back()
    {
        var packet = new NetPacket(new PacketHead(), []);
        CoroutineManager.StartCoroutine(DelayToInvoke.DelayToInvokeDo1(given => steps.Add(given == packet ? "packet" : "other"), packet, 0.2f));
        var stopped = CoroutineManager.StartCoroutine(DelayToInvoke.DelayToInvokeDo(() => steps.Add("stopped"), 0.2f));
        Host.Step();
        // Both delays last 0.2 seconds. This one is stopped after 0.1, and the five frames that
        // follow go well past its end.
        CoroutineManager.StopCoroutine(stopped);
        Host.Step(5);
        Assert.Equal(["packet"], steps);
    }

    /// <summary>
    /// With steps of 0.4, a second runs down as 0.6, 0.2, -0.2: the third call reports the end,
    /// later ones nothing, and -0.2 stays as time left. With steps of 0.6 the repeating countdown
    /// ends on calls 2, 4 and 6.
    /// </summary>
    [Theory]
    [InlineData(true, 0.4f, "001 000")]
    [InlineData(false, 0.6f, "010 101")]
    public void A_countdown_ends_once_or_starts_over(bool once, float step, string ends)
    {
        var countdown = new TimeCalc();
        // A countdown that has not begun reports no end.
        Assert.False(countdown.CountTime(step));
        countdown.BeginTimeCalc(1, once);

        var seen = string.Concat(Enumerable.Range(0, 6).Select(_ => countdown.CountTime(step) ? '1' : '0'));

        Assert.Equal(ends.Replace(" ", ""), seen);
        Assert.Equal(!once, countdown.IsStart());
        if (once)
            Assert.Equal(-0.2f, countdown.GetLeftTime(), 5);
    }

    [Fact]
    public void A_timer_reports_its_cycles_and_completes_one_delay_later()
    {
        Clock.TargetFrameRate = 10;
        var timers = new QVTimerManage();
        var timer = timers.CreateTimer(200, 2, passed => steps.Add("cycle " + passed), () => steps.Add("complete"), true);

        // The timers are moved by Update, not by the host's frames.
        for (var i = 0; i < 10; i++)
            timers.Update();

        // Set back before the asserts, so that a failing one doesn't leave the static rate changed
        // for other tests.
        Clock.TargetFrameRate = 60;
        Assert.Equal(["cycle 202", "cycle 202", "complete"], steps);
        Assert.True(timer.IsComplete);
    }
}
