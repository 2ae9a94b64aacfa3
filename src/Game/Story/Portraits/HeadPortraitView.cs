/*
 * Fills two grids with copies of templates whose names carry their place, so a later call finds
 * the same entry by name and filling again reuses what is there. Taps go the opposite way: the
 * handlers work out the place from sibling positions and dispatch it through the signals, and the
 * view itself decides nothing about ownership. Parts are looked up with null checks, so what a
 * template lacks is passed over.
 */
using System.Globalization;

namespace Game;

/// <summary>The window of portraits: one grid of portraits in rows of three, and a list of frames. Templates may leave parts out.</summary>
public class HeadPortraitView : UnfoldingView<HeadPortraitViewSignal>
{
    private const int Columns = 3;

    [Stored] public Button? CloseBtn;
    [Stored] public Button? PortraitButton;
    [Stored] public Button? PortraitFrameButton;
    [Stored] public Grid? PortraitGrid;
    [Stored] public Grid? PortraitFrameGrid;

    /// <summary>A row of portraits to copy.</summary>
    [Stored] public SceneObject? PortraitItem;

    /// <summary>A frame to copy.</summary>
    [Stored] public SceneObject? PortraitFrameItem;

    /// <summary>The hero's own, larger.</summary>
    [Stored] public Sprite? chosenIcon;

    [Stored] public Sprite? chosenFrame;

    public override bool Init()
    {
        base.Init();
        Listen(CloseBtn, Close);
        Listen(PortraitFrameButton, () => signals?.onClickPortraitFram.Dispatch());
        Listen(PortraitButton, () => signals?.onClickPortrait.Dispatch());
        return true;
    }

    public void SetPortraitIcon(int index, int id)
    {
        if (GetCell(index) is { } cell)
            SetPicture(cell, cell.Find("Icon"), id);
    }

    /// <summary>
    /// Only finds the cell, so SetPortraitIcon must have made its row before.
    /// </summary>
    public void SetPortraitEnbel(int index, bool isbool) => Enable(FindCell(index), isbool);

    public void SetFrame(int index, int icon, string name, string description)
    {
        if (GetFrame(index) is not { } frame)
            return;
        if (frame.Find("Button") is { } button)
            SetPicture(button, button.Find("Icon"), icon);
        frame.Find("NameLabel")?.GetComponent<Label>()?.Text = name;
        frame.Find("ContextLabel")?.GetComponent<Label>()?.Text = description;
    }

    /// <summary>
    /// GetFrame makes a missing frame, so this needs no earlier SetFrame, unlike its counterpart
    /// for portraits.
    /// </summary>
    public void SetFrameEnabled(int index, bool isEnabled) => Enable(GetFrame(index)?.Find("Button"), isEnabled);

    /// <summary>Has one of all portraits carry the mark: another role may have chosen one that this one doesn't own.</summary>
    public void MarkIcon(int chosen, int count)
    {
        for (var i = 0; i < count; i++)
            FindCell(i)?.Find("Select")?.SetActive(i == chosen);
    }

    public void MarkFrame(int chosen, int count)
    {
        for (var i = 0; i < count; i++)
            PortraitFrameGrid.Alive()?.Owner.Find($"Frame{i}/SelectSprite")?.SetActive(i == chosen);
    }

    /// <summary>Puts everything into its place at once, from the beginning of the list.</summary>
    public void LayOut()
    {
        // The search starts at each grid's own object and so reaches that grid as well as those
        // inside its rows; hidden ones are included, which keeps the list that isn't shown in
        // order too.
        foreach (var grid in (ReadOnlySpan<Grid?>)[PortraitGrid, PortraitFrameGrid])
        {
            foreach (var inner in grid.Alive()?.Owner.GetComponentsInChildren<Grid>(true) ?? [])
                inner.Reposition();
        }
        PortraitGrid.Alive()?.Owner.GetComponentInParent<ScrollView>()?.ResetPosition();
    }

    public void ShowChosen(int icon, int frame)
    {
        chosenIcon.Alive()?.SpriteName = icon.ToString(CultureInfo.InvariantCulture);
        chosenFrame.Alive()?.SpriteName = frame.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The portraits or the frames.</summary>
    public void ShowFrames(bool isFrames)
    {
        var (shown, hidden) = isFrames ? (PortraitFrameGrid, PortraitGrid) : (PortraitGrid, PortraitFrameGrid);
        // Returns before anything is hidden, so a template without the wanted grid keeps showing
        // the other one.
        if (shown.Alive() is not { } grid)
            return;
        grid.Owner.SetActive(true);
        hidden.Alive()?.Owner.SetActive(false);
        LayOut();
        PortraitButton.Alive()?.Owner.Find("Open")?.SetActive(!isFrames);
        PortraitFrameButton.Alive()?.Owner.Find("Open")?.SetActive(isFrames);
    }

    private static void Listen(Button? button, Action clicked)
    {
        if (button.Alive() is { } target)
            UIEventListener.Get(target.Owner).onClick += _ => clicked();
    }

    private static void SetPicture(SceneObject button, SceneObject? icon, int id)
    {
        var name = id.ToString(CultureInfo.InvariantCulture);
        icon?.GetComponent<Sprite>()?.SpriteName = name;
        // The button holds a picture name of its own for its normal state, so both are given the
        // same one.
        button.GetComponent<Button>()?.NormalSprite = name;
    }

    private static void Enable(SceneObject? owner, bool isEnabled) => owner?.GetComponent<Button>()?.IsEnabled = isEnabled;

    /// <summary>
    /// Whole division gives the row and the remainder the column: place 5 is Line1/Grid/Col2.
    /// </summary>
    private SceneObject? FindCell(int index) => PortraitGrid.Alive()?.Owner.Find($"Line{index / Columns}/Grid/Col{index % Columns}");

    /// <summary>A portrait's cell, made with its row when there is none.</summary>
    private SceneObject? GetCell(int index)
    {
        // The template is a whole row, so the first place of a row adds it and the next two find
        // it by name and add nothing.
        AddCopy(PortraitGrid, PortraitItem, $"Line{index / Columns}");
        if (FindCell(index) is not { } cell)
            return null;
        // Only places in use get here. With 7 portraits, Col1 and Col2 of Line2 stay as the
        // template has them.
        cell.SetActive(true);
        // Assigned, not added: this runs again for the same cell at each filling, and adding would
        // make one tap dispatch several times.
        UIEventListener.Get(cell).onClick = OnClickIcon;
        return cell;
    }

    private SceneObject? GetFrame(int index)
    {
        var name = $"Frame{index}";
        // AddCopy returns null for a frame that already exists, so each copy gets its handler once
        // although GetFrame runs several times for it.
        if (AddCopy(PortraitFrameGrid, PortraitFrameItem, name)?.Find("Button") is { } button)
            UIEventListener.Get(button).onClick += OnClickFrame;
        return PortraitFrameGrid.Alive()?.Owner.Find(name);
    }

    /// <summary>Puts a copy into a grid that has none of that name yet.</summary>
    private static SceneObject? AddCopy(Grid? grid, SceneObject? source, string name)
    {
        // Null means that nothing was added, be it for a missing grid, a missing template or a
        // name already taken.
        if (grid.Alive() is not { } parent || source.Alive() is null || parent.Owner.Find(name) != null)
            return null;
        var copy = source!.Clone(parent.Owner);
        copy.Name = name;
        copy.SetActive(true);
        return copy;
    }

    /// <summary>
    /// Reverses FindCell: the cell's parent is the row's inner grid and that one's parent the row,
    /// so Col2 in Line1 gives 2 + 3 * 1 = 5. This holds while siblings stand in the order of their
    /// numbers, with nothing else before them.
    /// </summary>
    private void OnClickIcon(SceneObject cell) =>
        signals?.onClickPortraitItem.Dispatch(cell.SiblingIndex + Columns * cell.Parent!.Parent!.SiblingIndex);

    /// <summary>
    /// The button's parent is the frame itself. Its sibling position equals its number because
    /// frames are filled from 0 upwards, so another object put before them in the grid would shift
    /// the result.
    /// </summary>
    private void OnClickFrame(SceneObject button) => signals?.onClickPortraitFrameItem.Dispatch(button.Parent!.SiblingIndex);

    private void Close()
    {
        signals?.onClickClose.Dispatch();
        Hide(EHideType.eReturn, false);
    }
}
