/*
 * Runs two pages in one window, told apart by drawType in the shared model: kNotType stands for
 * the choosing page, another kind for the draw page. A click on a kind stores it and starts
 * GoToDrawPage; closing from there runs GoBack, which resets the kind, and only a close on the
 * choosing page dispatches the close signal. Each movement calls HoldClicks before its first step
 * and ends Moving after its last, so a new one has to keep that pair.
 */
using System.Collections;

namespace Game;

/// <summary>
/// The selection window: a page to choose what to draw, and one to draw it. Between them the character on the stage turns, and
/// the camera swings round. Clicks wait until a movement is over.
/// </summary>
public class LuckyDrawSelectView : DrawWindowView<LuckyDrawSelectViewSignal>
{
    private const float SlideTime = 0.2f;
    private const float AppearTime = 0.05f;
    private const uint NotOpen = 505015;

    [Stored] public SceneObject? titleBg;
    [Stored] public Sprite? title;
    [Stored] public Sprite? talk;
    [Stored] public Sprite? spriteBtn;
    [Stored] public Sprite? skillBtn;
    [Stored] public Sprite? moneyBtn;
    [Stored] public Sprite? eMoneyBtn;
    [Stored] public Sprite? chipBtn;
    [Stored] public Label? chip;
    [Stored] public SceneObject? drawContainer;
    [Stored] public Sprite? drawOnceBtn;
    [Stored] public Sprite? drawMuchBtn;
    [Stored] public SceneObject? eudemonDes;
    [Stored] public SceneObject? skillDes;

    /// <summary>From the middle of the screen to its right edge.</summary>
    public float nRight { get; private set; }

    private static LuckyDrawModel Draw => GameInstance.model.luckyDraw;

    /// <summary>
    /// False for kNotType as well as for kSkill, so it tells the kinds apart only while one is
    /// chosen.
    /// </summary>
    private bool IsStrays => Draw.drawType == LuckyDrawType.kSprite;

    public override bool Init()
    {
        if (!base.Init())
            return false;
        // Without a UI root the width counts as 0. A width of 1136 gives 568, which puts the title
        // at -548 and the close button at 488.
        nRight = (LogicApp.instance.Alive()?.UIRoot.GetComponent<UiRoot>()?.ActiveWidth ?? 0) / 2;
        SetX(title, 20 - nRight);
        SetX(close, nRight - 80);
        SetX(skillBag, nRight - 70);
        Listen(spriteBtn?.Owner, OnClickSpriteBtn);
        Listen(skillBtn?.Owner, OnClickSkillBtn);
        Listen(close?.Owner, OnClickClose);
        if (drawContainer.Alive() is { } background)
            UIEventListener.Get(background, false).onClick = OnClickClose;
        OnClick(drawOnceBtn, signals!.oneDraw.Dispatch);
        OnClick(drawMuchBtn, signals.manyDraw.Dispatch);
        foreach (var button in (ReadOnlySpan<Sprite?>)[moneyBtn, eMoneyBtn, chipBtn])
            OnClick(button, AlertNoOpen);
        return true;
    }

    public override void SetChip(string num) => SetText(chip, num);

    public void OnClickSpriteBtn(SceneObject go) => Choose(LuckyDrawType.kSprite);

    public void OnClickSkillBtn(SceneObject go) => Choose(LuckyDrawType.kSkill);

    public void OnClickClose(SceneObject go)
    {
        if (Draw.drawType == LuckyDrawType.kNotType)
            signals?.close.Dispatch();
        else
            CoroutineManager.StartCoroutine(GoBack());
    }

    // ---- coming and going ----

    public override void PlayShowMovieBefore()
    {
        base.PlayShowMovieBefore();
        // A change of scene may have hidden the window on the other page.
        if (Draw.drawType == LuckyDrawType.kNotType)
        {
            drawContainer!.SetActive(false);
            ShowChoosePage();
        }
        // Starting values for PlayShowMovie: the title then slides from 82 to 0 and the bag's
        // button from -360 to -264, and after that the choosing page fades in from 0.
        titleBg!.LocalPosition = new Vector3(0, 82, 0);
        SetY(skillBag, -360);
        foreach (var part in ChoosePage)
            part!.Alpha = 0;
        HoldClicks();
    }

    public override IEnumerator PlayShowMovie()
    {
        yield return Slide(-264, 0);
        yield return Fade(1);
        Moving.End();
    }

    public override void PlayHideMovieBefore()
    {
        base.PlayHideMovieBefore();
        HoldClicks();
    }

    public override IEnumerator PlayHideMovie()
    {
        // The reverse of showing: the page fades first, then title and bag's button slide back to
        // where they started.
        yield return Fade(0);
        yield return Slide(-360, 82);
        Moving.End();
    }

    /// <summary>Clicks do nothing meanwhile. It ends with the window, too, which may be taken away in the middle.</summary>
    private Lifetime Moving => field ??= Showing.Open("moving");

    private void HoldClicks()
    {
        // The release is registered before the hold begins, so however Moving ends, clicks come
        // back.
        Moving.AtEnd(static () => PopupHelper.ChangeClickState(false));
        PopupHelper.ChangeClickState(true);
    }

    private Sprite?[] ChoosePage => [spriteBtn, skillBtn, talk];

    /// <summary>
    /// Both tweens start together and last equally long, so waiting for the returned one covers the
    /// bag's button too.
    /// </summary>
    private Tween Slide(float bagHeight, float titleHeight)
    {
        Tweens.MoveLocalY(skillBag!.Owner, bagHeight, SlideTime);
        return Tweens.MoveLocalY(titleBg!, titleHeight, SlideTime);
    }

    /// <summary>
    /// One tween drives all three sprites: it starts from the alpha of talk and writes the same
    /// value to each, skipping those that are gone by then.
    /// </summary>
    private Tween Fade(float alpha)
    {
        // Kept for the whole tween, as ChoosePage builds a new array at each read.
        var parts = ChoosePage;
        return Tweens.To(() => talk!.Alpha, value =>
        {
            foreach (var part in parts)
                part.Alive()?.Alpha = value;
        }, alpha, SlideTime).SetTarget(talk);
    }

    // ---- from page to page ----

    private void Choose(LuckyDrawType type)
    {
        // Stored before the coroutine starts, whose steps pick angle, camera place and button by
        // it.
        Draw.drawType = type;
        CoroutineManager.StartCoroutine(GoToDrawPage());
    }

    private IEnumerator GoToDrawPage()
    {
        HoldClicks();
        SetButton(spriteBtn!, false, false);
        SetButton(skillBtn!, false, false);
        skillBag!.Owner.SetActive(false);
        talk!.Owner.SetActive(false);
        // The turn runs beside the camera's movement and is done first, 0.2 against 0.4 seconds,
        // so only the camera is waited for.
        Turn(IsStrays ? 45 : -45, 0.2f);
        yield return MoveCamera(IsStrays ? 2.27f : -1.45f, 0.3f, 0.4f);

        ShowDrawPage();
        var (description, side) = IsStrays ? (eudemonDes!, -1) : (skillDes!, 1);
        // Height and depth come from eudemonDes for either description. Only x depends on the
        // kind: from 959 to 569 on the right for skills, from -959 to -569 on the left for strays.
        var place = eudemonDes!.LocalPosition;
        yield return Tweens.MoveLocal(description, place with { x = 569 * side }, AppearTime);
        // Not waited for by itself, as the other button moves in the same time. With nRight at 568
        // this one comes from -697 to -302.
        Tweens.MoveLocalX(drawOnceBtn!.Owner, -302, AppearTime);
        yield return Tweens.MoveLocalX(drawMuchBtn!.Owner, 302, AppearTime);
        Moving.End();
    }

    private void ShowDrawPage()
    {
        drawContainer!.SetActive(true);
        var chosen = IsStrays ? spriteBtn! : skillBtn!;
        // The chosen button returns in the middle with its collider off, so it shows the kind
        // without offering the choice again.
        SetButton(chosen, true, false);
        SetX(chosen, 0);
        eudemonDes!.SetActive(IsStrays);
        skillDes!.SetActive(!IsStrays);
        var (description, side) = IsStrays ? (eudemonDes, -1) : (skillDes, 1);
        description.LocalPosition = description.LocalPosition with { x = 959 * side };
        // Both draw buttons start 129 beyond the screen's edges, from where GoToDrawPage slides
        // them in.
        SetX(drawOnceBtn, -129 - nRight);
        SetX(drawMuchBtn, nRight + 129);
    }

    private IEnumerator GoBack()
    {
        HoldClicks();
        HideDrawPage();
        Turn(0.001f, 0.15f);
        yield return MoveCamera(0.41f, 1.35f, 0.3f);
        // Waits until the camera is back, as the draw page does on the way there.
        ShowChoosePage();
        Moving.End();
    }

    private void HideDrawPage()
    {
        drawContainer!.SetActive(false);
        (IsStrays ? spriteBtn! : skillBtn!).Owner.SetActive(false);
        // Must come last: IsStrays reads the kind above to find the button to hide.
        Draw.drawType = LuckyDrawType.kNotType;
    }

    private void ShowChoosePage()
    {
        // Both buttons need their collider and place back, since GoToDrawPage closed the two and
        // ShowDrawPage moved the chosen one to 0.
        SetButton(spriteBtn!, true, true);
        SetButton(skillBtn!, true, true);
        SetX(spriteBtn, -320);
        SetX(skillBtn, 320);
        skillBag!.Owner.SetActive(true);
        talk!.Owner.SetActive(true);
    }

    /// <summary>
    /// Hands no tween back, so callers can't wait for the turn. Without a figure on the stage
    /// nothing happens.
    /// </summary>
    private static void Turn(float angle, float time)
    {
        if (Draw.player?.LuaGameObject is { } figure)
            Tweens.Rotate(figure, new Vector3(0, angle, 0), time).SetEase(Ease.OutCirc);
    }

    /// <summary>
    /// Keeps the camera's height, and gives null when there is no camera to move.
    /// </summary>
    private static Tween? MoveCamera(float x, float z, float time) => QVCamera.instance.mainTransform.Alive() is { } rig
        ? Tweens.MoveLocal(rig, new Vector3(x, rig.LocalPosition.y, z), time).SetEase(Ease.OutCirc)
        : null;

    // ---- helpers ----

    private static void AlertNoOpen() => PopupHelper.FloatWord(StringHelper.GetCfgStringContent(NotOpen));

    /// <summary>
    /// Assigns the handler instead of adding it, so a second call for the same button replaces the
    /// first.
    /// </summary>
    private static void Listen(SceneObject? button, Action<SceneObject> action)
    {
        if (button.Alive() is { } target)
            UIEventListener.Get(target).onClick = action;
    }

    /// <summary>
    /// Being shown and being clickable are set apart; a button without a collider is only shown or
    /// hidden.
    /// </summary>
    private static void SetButton(Sprite button, bool isShown, bool isOpen)
    {
        button.Owner.SetActive(isShown);
        button.GetComponent<Collider>()?.Enabled = isOpen;
    }

    private static void SetX(Component? widget, float x)
    {
        if (widget.Alive()?.Owner is { } owner)
            owner.LocalPosition = owner.LocalPosition with { x = x };
    }

    private static void SetY(Component? widget, float y)
    {
        if (widget.Alive()?.Owner is { } owner)
            owner.LocalPosition = owner.LocalPosition with { y = y };
    }
}
