using System.Collections;

namespace Game;

/// <summary>Plays a story sequence. One that can't be played counts as over.</summary>
public class SequencerOper(uint sequId) : Oper
{
    private readonly uint m_sequId = sequId;

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, $"SequencerOper Execute {m_sequId}");
        Lifetimes.Queued.Start(Watch(GameInstance.sequencerMgr.Play(m_sequId, OnOver, true, OnOver)));
    }

    public override string ToString() => "SequencerOper";

    private void OnOver()
    {
        GameInstance.sequencerMgr.Stop(m_sequId);
        WriteLog(LogLevel.INFO, $"SequencerOper Complete {m_sequId}");
        Complete();
    }

    private IEnumerator Watch(SequencerManage.Sequencer sequence)
    {
        // Whoever breaks it off may lead on to the next step himself, at once or when he hears of another scene.
        do
            yield return null;
        while (!sequence.HasEnded && (!sequence.IsBrokenOff || GameInstance.scene.IsLoading));
        if (!sequence.IsBrokenOff)
            yield break;
        if (!sequence.IsStopped)
            GameInstance.sequencerMgr.Stop(m_sequId, false);
        WriteLog(LogLevel.WARN, $"SequencerOper {m_sequId} was ended from outside");
        CompleteOutsideBattle();
    }
}
