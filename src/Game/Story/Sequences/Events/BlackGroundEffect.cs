namespace Game;

/// <summary>Covers the whole screen with a colour that comes and goes; a cut-scene's view does it itself and adds the caption.</summary>
public class BlackGroundEffect : TimelineEvent
{
    /// <summary>One pixel, shared by all fades.</summary>
    private static Texture? cover;

    /// <summary>Larger ones lie further back.</summary>
    [Stored] public int uiLayer;

    /// <summary>Opacity over the seconds since the start.</summary>
    [Stored] public Curve fadeCurve = new(new CurveKey(0, 0), new CurveKey(1, 1), new CurveKey(3, 1), new CurveKey(4, 0));

    [Stored] public Color fadeColour = Color.Black;
    [Stored] public string m_strWord = "";

    private float Length => fadeCurve.keys.Length > 0 ? fadeCurve.keys[^1].time : 0;

    public override void FireEvent()
    {
        Duration = Length;
        SequencerModel.instance.signals.BackWord.Dispatch(m_strWord);
    }

    public override void ProcessEvent(float time) => Fade(fadeCurve.Evaluate(time));

    public override void EndEvent() => Fade(fadeCurve.Evaluate(Length));

    public override void UndoEvent() => Fade(0);

    public override void StopEvent() => UndoEvent();

    protected override void OnEnabled() => Fade(0);

    /// <summary>A pause keeps the cover, or the scene would flash up. The message box lies below it and must be read.</summary>
    protected override void OnGui()
    {
        if (SequencerModel.instance.isStarted || Sequence is not ({ IsPlaying: true } or { IsPaused: true }) || cover.Alive() is not { } texture)
            return;
        if (GameInstance.ui.GetUIControl(EUIPanel.eMessageBox)?.IsShow() == true)
            return;
        var depth = Gui.Depth;
        Gui.Depth = uiLayer;
        Gui.DrawTexture(new Rect(0, 0, Screen.Width, Screen.Height), texture);
        Gui.Depth = depth;
    }

    private void Fade(float alpha)
    {
        alpha = Math.Clamp(alpha, 0, 1);
        if (SequencerModel.instance.isStarted)
        {
            SequencerModel.instance.signals.BackAlpha.Dispatch(alpha);
            return;
        }
        var texture = cover.Alive() ?? (cover = new Texture(1, 1));
        texture.SetPixel(0, 0, fadeColour with { a = alpha });
        texture.Apply();
    }
}
