/*
 * Runs six kinds of delayed work and reports the progress of each through a callback given by
 * whoever starts it. Rows pairs a name with the method that starts that work. OnFrame drives the
 * countdown, the timers and the queued calls, so these three stand still while the component gets
 * no frames; the task, the worker and the star go on by other means. Star must be set before
 * "Delay" is started.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Runs what the clocks page starts; each row tells how far it is.</summary>
public sealed class ClocksBoard : Component
{
    private readonly TimeCalc countdown = new();
    private readonly QVTimerManage timers = new();
    private readonly AsyncActionProcessor calls = new();
    private Action<string> tellCountdown = static _ => { };
    private int callsMade;

    public SceneObject? Star { get; set; }

    /// <summary>What can be started, by the name on its button.</summary>
    public IReadOnlyList<(string Name, Action<Action<string>> Start)> Rows =>
    [
        ("Countdown", StartCountdown),
        ("Timer", StartTimer),
        ("Task", StartTask),
        ("Worker", StartWorker),
        ("Deferred calls", QueueCalls),
        ("Delay", DelayStar),
    ];

    protected override void OnFrame()
    {
        timers.Update();
        calls.HandleActions(1);
        // While no countdown runs nothing is told, so its row keeps its last text.
        if (!countdown.IsStart())
            return;
        tellCountdown(countdown.CountTime(Clock.Delta) ? "done" : $"{countdown.GetLeftTime():0.0} s left");
    }

    private void StartCountdown(Action<string> tell)
    {
        tellCountdown = tell;
        countdown.BeginTimeCalc(3, isDel: true);
    }

    private void StartTimer(Action<string> tell)
    {
        // Local to this click, so each timer counts its own cycles from 1.
        var cycles = 0;
        timers.CreateTimer(400, 5, passed => tell($"cycle {++cycles} after {passed} ms"), () => tell("done"), bAutoStart: true);
    }

    private void StartTask(Action<string> tell)
    {
        // A second click starts the task anew.
        CoroutineManager.StopCoroutine(nameof(Count));
        CoroutineManager.StartCoroutine(Count(tell), bDestroyWhenLoadLevel: true);
    }

    /// <summary>
    /// StartTask stops an earlier run by this method's name. Five steps with half a second after
    /// each put "done" at about 2.5 s.
    /// </summary>
    private static IEnumerator Count(Action<string> tell)
    {
        for (var i = 1; i <= 5; i++)
        {
            tell($"step {i} of 5");
            yield return Wait.Seconds(0.5f);
        }
        tell("done");
    }

    private static void StartWorker(Action<string> tell)
    {
        // Shared by the work and the callback that reports it. It must be a long: the sum is
        // 12,500,002,500,000, and adding as int would overflow and throw.
        var sum = 0L;
        tell("adding on another thread");
        new QvThread(
            () => sum = Enumerable.Range(1, 5_000_000).Sum(static number => (long)number),
            () => tell($"done: {sum}"),
            error => tell(error.Message)).Start();
    }

    private void QueueCalls(Action<string> tell)
    {
        callsMade = 0;
        // "done" depends on how many calls have run, not on a call's own number, so it comes with
        // the sixtieth in whatever order they run.
        for (var i = 1; i <= 60; i++)
            calls.QueueAction((number, last) => tell(++callsMade == last ? "done" : $"call {number} of {last}"), i, 60);
    }

    private void DelayStar(Action<string> tell)
    {
        // The copy has to be made while the old star still exists, and Star must then point to it,
        // or the next click would copy a destroyed object.
        var copy = XUtil.Instantiate(Star)!;
        Star!.Destroy();
        Star = copy;
        copy.Name = "Delayed star";
        // A copy of an earlier copy can already carry a Delay.
        copy.GetOrAddComponent<Delay>().delayTime = 2;
        tell("hidden for 2 s");
        // This routine only writes the text; its 2 s must match delayTime above for the row to
        // tell the truth.
        StartRoutine(DelayToInvoke.DelayToInvokeDo(() => tell("done"), 2));
    }
}
