using System.Collections;

namespace Game;

/// <summary>A countdown that tells the time left about once a second, however fast the game runs, and when it is over. It says nothing while its object is inactive.</summary>
public class QVDownTime : Component
{
    private long mStartTime;
    private long mCurTime;
    private long mEndTime;
    private long mWaitTimes;
    private Action<long, long>? mcallBack;
    private Action<long, long>? mCompleteCallBack;
    private LuaFunction? mLuaCallBack;
    private LuaFunction? mCompleteLuaCallBack;
    private IEnumerator? mIE;

    public float minterval { get; private set; }

    public bool Pause { get; set; }

    public bool PauseCallBack { get; set; }

    private static long Now => (long)(Clock.Elapsed * 1000);

    /// <param name="totalMs">How long it runs, in milliseconds.</param>
    /// <param name="tick">Gets the total and what is left.</param>
    /// <param name="complete">Gets the total and what is left: nothing, or less.</param>
    /// <param name="interval">Kept only.</param>
    public void DownTime(long totalMs, Action<long, long>? tick, Action<long, long>? complete, float interval)
    {
        (mcallBack, mCompleteCallBack) = (tick, complete);
        Begin(totalMs, interval);
    }

    public void DownTime(long totalMs, LuaFunction? tick, LuaFunction? complete, float interval)
    {
        (mLuaCallBack, mCompleteLuaCallBack) = (tick, complete);
        Begin(totalMs, interval);
    }

    /// <summary>The running task ends by itself: it may be the caller.</summary>
    public void Stop() => mIE = null;

    public bool IsRuning() => mCurTime < mEndTime;

    private void Begin(long totalMs, float interval)
    {
        mStartTime = mCurTime = Now;
        mEndTime = mStartTime + totalMs;
        (mWaitTimes, minterval) = (totalMs, interval);
        StartRoutine(mIE = Run());
    }

    private IEnumerator Run()
    {
        var mine = mIE;
        while (mIE == mine && Step())
            yield return Wait.RealSeconds(1);
    }

    private bool Step()
    {
        if (!Owner.ActiveInHierarchy)
            return true;
        var before = mCurTime;
        mCurTime = Now;
        var left = mEndTime - mCurTime;
        var isOver = left <= 0;
        (isOver ? mCompleteCallBack : mcallBack)?.Invoke(mWaitTimes, left);
        if ((isOver ? mCompleteLuaCallBack : mLuaCallBack) is { } script)
            LuaHook.Call(script, mWaitTimes, isOver ? mEndTime - before : left);
        return !isOver;
    }
}
