using System.Collections;

namespace Game;

/// <summary>What a dialog panel shows: a line being typed, who speaks, and what is spoken of. Templates may leave parts out.</summary>
public class DialogView : UIBaseView<DialogViewSignal>
{
    /// <summary>What kind of texture portraits and pictures of goods are.</summary>
    internal const uint PictureType = 4;

    private const float FadeSeconds = 0.1f;
    private const int HeadSize = 640;

    private const float StepSeconds = 0.2f;
    private const float StepWidth = 36;

    private PlotDialog? shownLine;
    private (uint Portrait, EUIAnchor Side) speaker;

    [Stored] public Typewriter? writer;
    [Stored] public Sprite? writerBg;
    [Stored] public Label? writerLabel;

    /// <summary>The speaker's portrait.</summary>
    [Stored] public TextureWidget? head;

    /// <summary>Takes the taps that would reach what lies behind.</summary>
    [Stored] public SceneObject? screenCollider;

    /// <summary>Stands at the lower edge of any screen.</summary>
    [Stored] public SceneObject? bottomNode;

    [Stored] public Label? nameLabel;
    [Stored] public TextureWidget? goodsImg;
    [Stored] public SceneObject? goodsNode;

    /// <summary>Shown while the whole line stands there.</summary>
    [Stored] public SceneObject? goOnMark;

    public bool IsWriteFinished { get; private set; } = true;

    public string writerText
    {
        set
        {
            MarkFinished(false);
            if (writer.Alive() is not { } typewriter)
                return;
            typewriter.Finished = WriterCallBack;
            typewriter.Play(value);
        }
    }

    /// <summary>Characters a second at normal game speed.</summary>
    public int writerNumPerSecond
    {
        set => writer.Alive()?.CharactersPerSecond = (int)MathF.Round(value * Clock.Scale);
    }

    public void WriterCallBack() => MarkFinished(true);

    /// <summary>Shows the rest of the line at once.</summary>
    public void OverWriter() => writer.Alive()?.ShowAll();

    public void EnableScreenBoxCllider(bool enable) => screenCollider.Alive()?.SetActive(enable);

    public void SetName(string name)
    {
        if (nameLabel.Alive() is not { } label)
            return;
        label.Text = name;
        // The plate that the name stands on goes with it.
        label.Owner.Parent?.SetActive(name.Length > 0);
    }

    /// <param name="atlas">Not used: goods have pictures of their own.</param>
    public void SetGoodsImg(uint atlas, uint imgId)
    {
        if (imgId == 0 || goodsImg.Alive() is not { } picture)
        {
            ClearGoodsImg();
            return;
        }
        ResourceTexture.SetTexture(picture, PictureType, imgId, null);
        goodsNode.Alive()?.SetActive(true);
    }

    public void ClearGoodsImg() => goodsNode.Alive()?.SetActive(false);

    public void SetBottomNodePos(Vector3 position) => bottomNode.Alive()?.Position = position;

    public void SetWriterBgSize(int width, int height) => writerBg.Alive()?.SetSize(width, height);

    public void SetWriterLabelSize(int width, int height) => writerLabel.Alive()?.SetSize(width, height);

    /// <summary>Moves the text to the left.</summary>
    public void SetWriterLabelOffsetX(float x) => writerLabel.Alive()?.Owner.Position -= new Vector3(x, 0, 0);

    /// <summary>Stands the portrait at a corner or side of the screen once its picture is there.</summary>
    public void SetHead(PlotDialog line)
    {
        // The name stands on the speaker's side, what they speak of on the other.
        PutAside(nameLabel.Alive()?.Owner.Parent, IsOnTheRight(line));
        PutAside(goodsNode.Alive(), !IsOnTheRight(line));
        if (head.Alive() is not { } portrait)
            return;
        portrait.MainTexture = null;
        portrait.Owner.SetActive(line.ImgID != 0);
        shownLine = line;
        if (line.ImgID == 0)
            return;
        ResourceTexture.SetTexture(portrait, PictureType, line.ImgID, () =>
        {
            if (shownLine == line && portrait.Alive() != null)
                PlaceHead(portrait, line);
        });
    }

    public void ClearHead()
    {
        speaker = default;
        head.Alive()?.MainTexture = null;
    }

    public override bool Init()
    {
        base.Init();
        mPanel.Alive()?.Alpha = 0;
        return true;
    }

    public override IEnumerator PlayShowMovie() => Fade(1);

    public override IEnumerator PlayHideMovie() => Fade(0);

    private IEnumerator Fade(float alpha)
    {
        var fade = AlphaTween.Begin(Owner, FadeSeconds, alpha);
        while (fade.Alive() is { Enabled: true, Owner.ActiveInHierarchy: true })
            yield return null;
    }

    private static bool IsOnTheRight(PlotDialog line) => line.ImgID != 0 && line.HeadBaseAnchor == EUIAnchor.eTop_Right;

    private static void PutAside(SceneObject? part, bool onTheRight) =>
        part?.LocalPosition = part.LocalPosition with { x = MathF.Abs(part.LocalPosition.x) * (onTheRight ? 1 : -1) };

    private void PlaceHead(TextureWidget portrait, PlotDialog line)
    {
        var isOnTheRight = IsOnTheRight(line);
        portrait.Pivot = isOnTheRight ? Pivot.TopRight : Pivot.TopLeft;
        // Portraits look to the right; from there they look back.
        portrait.UvRect = isOnTheRight ? new Rect(1, 0, -1, 1) : new Rect(0, 0, 1, 1);
        portrait.SetSize(HeadSize, HeadSize);
        if (GameInstance.ui.GetAnchor(line.HeadBaseAnchor) is { } corner)
            portrait.Owner.Position = corner.Position + line.HeadPos;
        if (speaker == (line.ImgID, line.HeadBaseAnchor))
            return;
        // Whoever takes the word steps in from the side.
        speaker = (line.ImgID, line.HeadBaseAnchor);
        var place = portrait.Owner.LocalPosition;
        portrait.Owner.LocalPosition = place + new Vector3(isOnTheRight ? StepWidth : -StepWidth, 0, 0);
        PositionTween.Begin(portrait.Owner, StepSeconds, place).Ease = Ease.OutCubic;
    }

    private void MarkFinished(bool isFinished)
    {
        IsWriteFinished = isFinished;
        goOnMark.Alive()?.SetActive(isFinished);
    }
}
