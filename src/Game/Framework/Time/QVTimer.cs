/*
 * Counts elapsed milliseconds against a growing threshold and signals each cycle. The owner calls
 * OnTick with each step; a timer that is paused, unstarted or complete ignores it. Stop is final:
 * Start, Resume and Reset do nothing afterwards.
 */
namespace Game;

/// <summary>A repeating timer in milliseconds. It reports its cycles and completes one delay after the last of them.</summary>
public class QVTimer(int delay, int repeatCount) : SignalSet
{
    private readonly int m_delay = delay;
    private readonly int m_repeatCount = repeatCount;
    private bool m_bRunning;
    private bool m_bComplete;
    private int m_curDelay;
    private int m_curRepeatCount;
    private uint m_deltaTime;

    public bool IsRunning => m_bRunning;

    public bool IsComplete => m_bComplete;

    /// <summary>Dispatched with the milliseconds since the previous cycle.</summary>
    public Signal<uint> onLoopEvent => getSignal<uint>("onLoopEvent");

    public Signal onCompleteEvent => getSignal("onCompleteEvent");

    public void Start() => Resume();

    public void Stop()
    {
        m_bRunning = false;
        m_bComplete = true;
    }

    public void Pause()
    {
        if (!m_bComplete)
            m_bRunning = false;
    }

    public void Resume()
    {
        if (!m_bComplete)
            m_bRunning = true;
    }

    public void Reset()
    {
        if (!m_bComplete)
            m_curDelay = m_curRepeatCount = 0;
    }

    public void OnTick(uint delta)
    {
        if (!m_bRunning || m_bComplete)
            return;
        m_deltaTime += delta;
        m_curDelay += (int)delta;
        // The elapsed time is a running total, so a late cycle doesn't shift later ones. With
        // delay 100 and repeatCount 2, cycles fall at 100 and 200 and completion at 300. One tick
        // dispatches at most one cycle, however large the delta.
        if (m_curDelay < (long)m_delay * (m_curRepeatCount + 1))
            return;
        // A negative repeat count never gets here, so such a timer runs until stopped.
        if (m_repeatCount >= 0 && m_curRepeatCount >= m_repeatCount)
        {
            Stop();
            onCompleteEvent.Dispatch();
            return;
        }
        onLoopEvent.Dispatch(m_deltaTime);
        m_curRepeatCount++;
        m_deltaTime = 0;
    }
}
