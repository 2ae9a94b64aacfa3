namespace Game;

/// <summary>A countdown in seconds that its owner steps, either one-shot or starting over each time.</summary>
public class TimeCalc
{
    private float mTerm;
    private float mLeftTime;
    private bool mIsStart;
    private bool mEndDel;

    public void BeginTimeCalc(float term, bool isDel)
    {
        mTerm = mLeftTime = term;
        mIsStart = true;
        mEndDel = isDel;
    }

    /// <summary>True on the step in which the countdown runs out.</summary>
    public bool CountTime(float time)
    {
        if (!mIsStart)
            return false;
        mLeftTime -= time;
        if (mLeftTime >= 0)
            return false;
        if (mEndDel)
            mIsStart = false;
        else
            mLeftTime = mTerm;
        return true;
    }

    public bool IsStart() => mIsStart;

    /// <summary>Seconds left; below zero once a one-shot countdown has run out.</summary>
    public float GetLeftTime() => mLeftTime;

    public void CleanUp()
    {
        mTerm = mLeftTime = 0;
        mIsStart = mEndDel = false;
    }
}
