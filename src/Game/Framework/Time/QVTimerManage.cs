/*
 * Owns a set of timers and advances them together with a nominal frame length, not a measured one.
 * CreateTimer puts a timer in a waiting list, and the next Update moves it to the active list and
 * ticks it in the same pass. Completed timers are dropped at the start of the following Update.
 */
namespace Game;

/// <summary>Steps timers once a frame by the time a frame should take.</summary>
public class QVTimerManage
{
    private readonly List<QVTimer> m_timers = [];
    private readonly List<QVTimer> m_newTimers = [];
    private readonly List<QVTimer> ticking = [];

    public static QVTimerManage renderTimer => QVSingleton<QVTimerManage>.instance;

    /// <summary>
    /// A repeat count of -1 makes the timer endless; it must be started by the caller.
    /// </summary>
    public QVTimer CreateTimer(int delay, Action<uint>? onLoop) => CreateTimer(delay, -1, onLoop, null, false);

    public QVTimer CreateTimer(int delay, int repeatCount, Action<uint>? onLoop, Action? onComplete, bool bAutoStart)
    {
        var timer = new QVTimer(delay, repeatCount);
        timer.onLoopEvent.AddListener(onLoop);
        timer.onCompleteEvent.AddListener(onComplete);
        if (bAutoStart)
            timer.Start();
        m_newTimers.Add(timer);
        return timer;
    }

    public void Update()
    {
        m_timers.RemoveAll(timer => timer.IsComplete);
        foreach (var timer in m_newTimers)
        {
            if (!m_timers.Contains(timer))
                m_timers.Add(timer);
        }
        m_newTimers.Clear();
        // The fraction is cut off: at 60 frames a second 17.67 becomes 17. A target of -1 would
        // give -999, which the clamp turns into 0, so timers stand still.
        var delta = (uint)Math.Max(1000f / Clock.TargetFrameRate + 1, 0);
        // Listeners may remove timers.
        ticking.Clear();
        ticking.AddRange(m_timers);
        foreach (var timer in ticking)
            timer.OnTick(delta);
    }

    /// <summary>Ends the active timers; those made since the last update go on.</summary>
    public void ClearTimers() => m_timers.ForEach(timer => timer.Stop());

    public void RemoveTimer(QVTimer timer)
    {
        m_timers.Remove(timer);
        m_newTimers.Remove(timer);
    }

    public uint GetCurTime() => (uint)(Clock.Now * 1000);
}
