/*
 * Shows the lines of a running cut-scene and reports when the next may come. Sequences raise
 * LeftSay, RightSay, TopSay, BackWord and BackAlpha on the shared SequencerModel signals, and the
 * handlers here fill the labels. Each spoken line or caption becomes the current label through
 * Await. From there either OnFrame, when the reading time runs out, or ClickNext, on a tap, raises
 * NextTalk on those same signals.
 */
namespace Game;

/// <summary>
/// What is said in a cut-scene, and the black that covers it. Spoken lines wait for a tap, captions for a moment.
/// </summary>
public class CutSceneView : UIBaseView
{
    private const float ReadingTime = 2;

    /// <summary>People talk in this cut-scene; who starts it knows.</summary>
    public static bool m_activeTalk;

    [Stored] public SceneObject m_leftRoot = null!;
    [Stored] public SceneObject m_rightRoot = null!;

    /// <summary>Show the speaker's model.</summary>
    [Stored] public SceneObject m_leftView = null!;

    [Stored] public SceneObject m_rightView = null!;
    [Stored] public Label m_curName = null!;
    [Stored] public Label m_curWord = null!;
    [Stored] public Label m_topWord = null!;

    /// <summary>Shown with either speaker.</summary>
    [Stored] public SceneObject m_otherRoot = null!;

    [Stored] public Button m_nextBtn = null!;
    [Stored] public Sprite m_BackGroundBlack = null!;
    [Stored] public Label m_BackGroundBlackText = null!;
    [Stored] public SceneObject? m_BackGroundBlackRoot;
    [Stored] public SceneObject m_GameCutScneneRoot = null!;

    private Label? m_currentLabel;
    /// <summary>
    /// Seconds left for the current label; zero or less means that no countdown runs.
    /// </summary>
    private float m_fSayWaitTime = -1;

    private static SequencerSignal Signals => SequencerModel.instance.signals;

    /// <summary>Also when the last letter stands there: only a tap tells that somebody has read it.</summary>
    private bool IsTyping => m_currentLabel.Alive()?.GetComponent<Typewriter>().Alive() != null;

    public override bool Init()
    {
        base.Init();
        // These signals belong to the shared SequencerModel and not to this view, so OnDestroyed
        // has to take off each listener added here.
        Signals.LeftSay.AddListener(PlayLeft);
        Signals.RightSay.AddListener(PlayRight);
        Signals.TopSay.AddListener(PlayTop);
        Signals.BackWord.AddListener(PlayBlackWord);
        Signals.BackAlpha.AddListener(PlayBlackAlpha);
        UIEventListener.Get(m_nextBtn.Owner, false).onClick += ClickNext;
        return true;
    }

    public override void Show(object?[]? args)
    {
        base.Show(args);
        Clear();
        // The flag is read at this moment, so it must be set before the panel is shown.
        m_GameCutScneneRoot.SetActive(m_activeTalk);
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        base.Hide(hideType, isDestory);
        ModelRTTMgr.instance.EndSpeaker();
    }

    protected override void OnFrame()
    {
        // A Typewriter on the label holds the countdown back, so a spoken line stays until a tap
        // removes it.
        if (m_fSayWaitTime <= 0 || m_currentLabel.Alive() is null || IsTyping)
            return;
        m_fSayWaitTime -= Clock.Delta;
        // Raised once per countdown: from 2, frames of 0.5 seconds give 1.5, 1, 0.5 and 0, and the
        // check above then stops further frames until Await sets the time again.
        if (m_fSayWaitTime <= 0)
            Signals.NextTalk.Dispatch();
    }

    protected override void OnDestroyed()
    {
        Signals.LeftSay.RemoveListener(PlayLeft);
        Signals.RightSay.RemoveListener(PlayRight);
        Signals.TopSay.RemoveListener(PlayTop);
        Signals.BackWord.RemoveListener(PlayBlackWord);
        Signals.BackAlpha.RemoveListener(PlayBlackAlpha);
        base.OnDestroyed();
    }

    private void Clear()
    {
        ShowSpeakers(false, false);
        m_topWord.Owner.SetActive(false);
        PlayBlackAlpha(0);
        // Stops a countdown left from an earlier show, which would otherwise raise NextTalk in the
        // new one.
        m_fSayWaitTime = -1;
    }

    private void PlayLeft(uint model, string name, string words) => Say(true, m_leftView, model, name, words);

    private void PlayRight(uint model, string name, string words) => Say(false, m_rightView, model, name, words);

    private void Say(bool isLeft, SceneObject picture, uint model, string name, string words)
    {
        ShowSpeakers(isLeft, !isLeft);
        m_topWord.Owner.SetActive(false);
        if (picture.GetComponentInChildren<TextureWidget>() is { } widget)
            ModelRTTMgr.instance.AddSingleModel(model, widget);
        (m_curName.Text, m_curWord.Text) = (name, words);
        (m_curWord.GetComponent<Typewriter>().Alive() ?? m_curWord.AddComponent<Typewriter>()).Restart();
        // Comes after the Typewriter is in place, so the countdown set here stands still until
        // ClickNext removes it.
        Await(m_curWord);
    }

    private void PlayTop(string words)
    {
        ShowSpeakers(false, false);
        m_topWord.Owner.SetActive(true);
        m_topWord.Text = words;
        Await(m_topWord);
    }

    private void PlayBlackWord(string words)
    {
        m_BackGroundBlackText.Text = words;
        // New words start invisible; a later BackAlpha fades them in together with the black
        // picture.
        PlayBlackAlpha(0);
    }

    private void PlayBlackAlpha(float alpha) => m_BackGroundBlack.Alpha = m_BackGroundBlackText.Alpha = alpha;

    private void ShowSpeakers(bool isLeft, bool isRight)
    {
        m_leftRoot.SetActive(isLeft);
        m_rightRoot.SetActive(isRight);
        // Shared by both sides, so it goes away only when neither speaks, as with a caption.
        m_otherRoot.SetActive(isLeft || isRight);
    }

    private void Await(Label label) => (m_currentLabel, m_fSayWaitTime) = (label, ReadingTime);

    /// <summary>The first tap shows the whole line, the next one goes on.</summary>
    private void ClickNext(SceneObject button)
    {
        if (m_currentLabel.Alive() is not { } label)
            return;
        // Removing the Typewriter also lets OnFrame count, so after the first tap the talk goes on
        // at a second tap or after ReadingTime, whichever comes first. A caption without a
        // Typewriter goes on at the first tap.
        if (label.GetComponent<Typewriter>().Alive() is { } typewriter)
            typewriter.DestroyNow();
        else
            Signals.NextTalk.Dispatch();
    }
}
