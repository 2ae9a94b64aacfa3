/*
 * Firing the event subscribes Next to the NextTalk signal and plays one line at once; each later
 * signal plays one more. When the lines run out, or the sequencer is no longer started, PlayEnd
 * sets m_bFinished, so that Next ignores further signals, and starts m_nextSequence if it is
 * alive. The subscription outlasts the last line and is dropped in OnDestroyed.
 */
namespace Game;

/// <summary>Gives the cut-scene's view one line after another, each when it asks for the next. Elsewhere it says nothing.</summary>
public class QVTalkShowGroup : TimelineEvent
{
    private const int Left = 0;
    private const int Right = 1;
    private const int Top = 2;

    [Stored] public TalkPark[] m_talkList = [];

    /// <summary>Played after the last line.</summary>
    [Stored] public TimelineSequence? m_nextSequence;

    /// <summary>
    /// Index of the line that comes next; a stored 2 begins with the third line.
    /// </summary>
    [Stored] public uint m_uiCurrentIndex;

    private bool m_bFinished;
    private bool isListening;

    private static SequencerSignal Signals => SequencerModel.instance.signals;

    public override void FireEvent()
    {
        m_bFinished = false;
        if (!isListening)
            Signals.NextTalk.AddListener(Next);
        isListening = true;
        PlayNext();
    }

    protected override void OnDestroyed()
    {
        if (isListening)
            Signals.NextTalk.RemoveListener(Next);
    }

    private void Next()
    {
        if (!m_bFinished)
            PlayNext();
    }

    private void PlayNext()
    {
        // With three lines, FireEvent plays the first, two signals play the others and the third
        // signal ends the talk.
        if (!SequencerModel.instance.isStarted || m_uiCurrentIndex >= m_talkList.Length)
        {
            PlayEnd();
            return;
        }
        var line = m_talkList[m_uiCurrentIndex++];
        switch (line.m_type)
        {
            case Left:
                Signals.LeftSay.Dispatch((uint)line.m_uiModelID, line.m_strModelName, line.m_strWord);
                break;
            case Right:
                Signals.RightSay.Dispatch((uint)line.m_uiModelID, line.m_strModelName, line.m_strWord);
                break;
            case Top:
                Signals.TopSay.Dispatch(line.m_strWord);
                break;
        }
    }

    private void PlayEnd()
    {
        m_bFinished = true;
        if (m_nextSequence.Alive() is not { } next)
            return;
        // Play by itself goes on from where a sequence stands, so the time is set back first.
        next.RunningTime = 0;
        next.Play();
    }
}
