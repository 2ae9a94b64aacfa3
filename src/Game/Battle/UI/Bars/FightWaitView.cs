namespace Game;

/// <summary>The seconds left for an order, whether others still choose, and whether the server gives the player's orders.</summary>
public class FightWaitView : FightView<FightWaitViewSignal>
{
    private const long ShownFrom = 11000;
    private const long PulsesFrom = 6000;
    private const float PulseSize = 1.5f;
    private const float PulseSeconds = 0.1f;

    [Stored] public SceneObject? m_WaitTop;
    [Stored] public SceneObject? m_AutoFight;
    [Stored] public QVDownTime? m_QVDownTime;
    [Stored] public Label? m_TimeOutLabel;

    /// <summary>
    /// One who leaves while he is to choose finds no old seconds in the next battle. Another show keeps them: who comes back
    /// has his question before the screen is complete.
    /// </summary>
    public override void Hide(byte hideType, bool isDestory)
    {
        EndTimeDown();
        base.Hide(hideType, isDestory);
    }

    public void StartTimeDown(uint seconds)
    {
        // An order phase that begins anew may find the last seconds of the one before.
        ShowTimeDown(false);
        m_QVDownTime.Alive()?.DownTime(seconds * 1000L, TimeDownIng, TimeDownComplete, 1);
    }

    public void EndTimeDown()
    {
        m_QVDownTime.Alive()?.Stop();
        ShowTimeDown(false);
    }

    public void ShowTimeDown(bool show) => m_TimeOutLabel.Alive()?.Owner.SetActive(show);

    public void ShowWait(bool show) => m_WaitTop.Alive()?.SetActive(show);

    public void TimeDownIng(long total, long remaining)
    {
        var seconds = (uint)remaining / 1000;
        if (remaining < ShownFrom)
            ShowTimeDown(true);
        if (remaining < PulsesFrom)
            SetTimeWithAction(seconds);
        else
            SetTime(seconds);
    }

    public void TimeDownComplete(long total, long remaining) => EndTimeDown();

    /// <summary>Each of the last seconds knocks before it shows.</summary>
    public void SetTimeWithAction(uint seconds)
    {
        if (m_TimeOutLabel.Alive()?.Owner is not { } label)
            return;
        Tweens.Kill(label);
        Tweens.Sequence()
            .Append(Tweens.Scale(label, PulseSize, PulseSeconds))
            .Append(Tweens.Scale(label, 1, PulseSeconds))
            .SetTarget(label)
            .OnComplete(() => SetTime(seconds));
    }

    protected override void SetUp()
    {
        if (m_AutoFight.Alive() is { } indicator)
            UIEventListener.Get(indicator).onClick = _ => signals?.OnClickCancelAutoFight.Dispatch();
    }

    private void SetTime(uint seconds) => m_TimeOutLabel.Alive()?.Text = seconds.ToString();
}
