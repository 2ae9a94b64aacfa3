namespace Game;

/// <summary>Plays a story sequence. One that can't be played counts as over.</summary>
public class SequencerOper(uint sequId) : Oper
{
    private readonly uint m_sequId = sequId;

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, $"SequencerOper Execute {m_sequId}");
        GameInstance.sequencerMgr.Play(m_sequId, OnOver, true, OnOver);
    }

    public override string ToString() => "SequencerOper";

    private void OnOver()
    {
        GameInstance.sequencerMgr.Stop(m_sequId);
        WriteLog(LogLevel.INFO, $"SequencerOper Complete {m_sequId}");
        Complete();
    }
}
