/*
 * Builds a bag of sixty cells in a grid and a diary of text rows in a table, each inside a clipped
 * scroll view with its own bar. AddView makes the frame, the clipping panel, the view and the bar;
 * Build then hangs the grid or table below the view's object, which is what moves when the user
 * scrolls. Check drives the bag by drag, wheel and bar and compares the object's position with
 * where it started. Its steps build on one another, since each begins where the last left the bag.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Grids and tables in scroll views, and a panel that fades as a whole.</summary>
public sealed class ListsPage : IGalleryPage
{
    private static readonly string[] Icons = ["flame", "drop", "leaf", "star", "moon"];
    private static readonly string[] Notes =
    [
        "Found a feather by the river.", "The old mill turns again! Someone must have mended the wheel while everybody slept.",
        "Three new lanterns.", "Rain. The ember foxes stayed in, and so did we. Read the almanac twice.", "Pip learned to whistle.",
        "A stranger left a basket of pears at the gate.", "First frost.",
    ];

    public string Title => "Lists";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Label(parent, "Bag", -230, 262, 300, 34, 26, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        kit.Label(parent, "Diary", 230, 262, 300, 34, 26, GallerySkin.Coral).FontStyle = FontStyle.Bold;

        var bag = AddView(parent, kit, "Bag", -230, 400, ScrollMovement.Vertical);
        // The grid's origin is the centre of its first cell: columns stand at -146, -50, 46 and
        // 142, which keeps cells 88 wide inside a clip region 392 wide.
        var grid = new SceneObject("Grid", bag.Owner) { LocalPosition = new Vector3(-146, 194, 0) }.AddComponent<Grid>();
        (grid.MaxPerLine, grid.CellWidth, grid.CellHeight) = (4, 96, 96);
        // Four to a line, sixty cells make 15 lines of 96, or 1440 units, far more than the 490
        // that show, so there is something to scroll.
        for (var i = 0; i < 60; i++)
        {
            var cell = kit.Sprite(grid.Owner, "cell", 0, 0, 88, 88, 0);
            cell.Owner.Name = $"Cell {i}";
            kit.Sprite(cell.Owner, Icons[i % Icons.Length], 0, 4, 48, 48, 1).Kind = SpriteKind.Simple;
            var count = kit.Label(cell.Owner, (i + 1).ToString(), 0, -30, 72, 20, 15, GallerySkin.Ink, 2);
            count.Alignment = TextAlignment.Right;
            WidgetCollider.Add(cell.Owner);
            EventListener.Get(cell.Owner).Clicked = owner => owner.GetComponent<Sprite>()!.Color = GallerySkin.Gold;
        }

        var diary = AddView(parent, kit, "Diary", 230, 400, ScrollMovement.Vertical);
        var table = new SceneObject("Table", diary.Owner) { LocalPosition = new Vector3(-188, 236, 0) }.AddComponent<Table>();
        table.Padding = new Vector2(4, 6);
        // The notes go in twice to make the diary longer, which gives 14 rows.
        foreach (var note in Notes.Concat(Notes))
        {
            var row = kit.Label(table.Owner, note, 0, 0, 364, 24, 20, GallerySkin.Ink, 1);
            (row.Alignment, row.Pivot, row.Overflow) = (TextAlignment.Left, Pivot.TopLeft, LabelOverflow.ResizeHeight);
            row.FitsCollider = true;
            row.Owner.AddComponent<BoxCollider>();
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        var bag = user.Find<ScrollView>("Bag");
        var fourth = user.Page.FindDeep("Cell 3")!;
        var fifth = user.Page.FindDeep("Cell 4")!;
        // Cell 3 is the last of the first line, at 3 × 96 = 288; cell 4 opens the second line, one
        // cell height down, and down is negative.
        user.Expect(fourth.LocalPosition == new Vector3(288, 0, 0) && fifth.LocalPosition == new Vector3(0, -96, 0), "the grid should break after four cells");

        var start = bag.Owner.LocalPosition;
        // Measured on the frame, which stays put while the bag scrolls, so the same point serves
        // for all the drags below.
        var at = user.PointOf(bag.Owner.Parent!);
        foreach (var step in user.Drag(at, at + new Vector2(0, 150), 20))
            yield return step;
        user.Expect(bag.Owner.LocalPosition.y > start.y + 100, "dragging on a cell should scroll the bag");
        user.Expect(!bag.Panel.IsVisible(fourth.GetComponent<Widget>()!), "the first row should be out of view");
        foreach (var step in GalleryUser.Wait(120))
            yield return step;

        // Three pulls the other way, each of 260, are more than enough to take the bag beyond its
        // start; the wait then gives it time to settle.
        foreach (var step in user.Drag(at, at - new Vector2(0, 260), 6))
            yield return step;
        foreach (var step in user.Drag(at, at - new Vector2(0, 260), 6))
            yield return step;
        foreach (var step in user.Drag(at, at - new Vector2(0, 260), 6))
            yield return step;
        foreach (var step in GalleryUser.Wait(180))
            yield return step;
        user.Expect(MathF.Abs(bag.Owner.LocalPosition.y - start.y) < 8, $"pulled past its start the bag should spring back, not stay at {bag.Owner.LocalPosition.y - start.y}");

        user.Input.Pointer = at;
        yield return null;
        user.Input.Turn(-2);
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        // Expects 60 units for each turn of the wheel, counted from the start, which is why the
        // bag has to be back there first.
        user.Expect(MathF.Abs(bag.Owner.LocalPosition.y - start.y - 120) < 8, "two turns of the wheel should scroll two steps");

        var bar = bag.VerticalBar!;
        // The track is 480 high, so 240 below its middle is its lower end.
        foreach (var step in user.Drag(user.PointOf(bar.Foreground!.Owner), user.PointOf(bar.Owner, 0, -240)))
            yield return step;
        user.Expect(bag.Panel.IsVisible(user.Page.FindDeep("Cell 59")!.GetComponent<Widget>()!), "the bar pulled down should show the last cell");
        // Back to the top, because the fourth cell must be in view to be clicked next.
        foreach (var step in user.Drag(user.PointOf(bar.Foreground.Owner), user.PointOf(bar.Owner, 0, 240)))
            yield return step;

        foreach (var step in user.Click(fourth))
            yield return step;
        user.Expect(fourth.GetComponent<Sprite>()!.Color == GallerySkin.Gold, "a touched cell should light up");

        var table = user.Find<Table>("Table").Owner;
        var (first, second) = (table.GetChild(0), table.GetChild(1));
        var height = first.GetComponent<Label>()!.Height;
        // The 12 is the table's vertical padding of 6, counted once below the first row and once
        // above the second.
        user.Expect(MathF.Abs(first.LocalPosition.y - second.LocalPosition.y - height - 12) < 1,
            "rows of the diary should follow one another by their heights");
        // The second note is too long for one line of 364 units, so its label has to grow.
        user.Expect(second.GetComponent<Label>()!.Height > height, "a long entry should be higher");
    }

    private static ScrollView AddView(SceneObject parent, WidgetKit kit, string name, float x, int width, ScrollMovement movement)
    {
        var frame = kit.Sprite(parent, "field", x, -24, width + 24, 520, 0);
        var holder = new SceneObject(name, frame.Owner) { LocalPosition = new Vector3(-6, 0, 0) };
        var panel = holder.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion, panel.ClipSoftness) = (Clipping.Soft, new Vector4(0, 0, width - 8, 490), new Vector2(2, 10));
        var view = holder.AddComponent<ScrollView>();
        view.Movement = movement;
        view.StopsWhenFitting = true;

        // Track and bar hang on the frame and not on the scrolled holder, so they stand still and
        // are not clipped with the content. For a width of 400 the track begins at 194, just right
        // of the clip region's edge at 190.
        var track = kit.Sprite(frame.Owner, "track", width / 2f, 0, 12, 480, 1);
        var bar = kit.Sprite(track.Owner, "fill", 0, 0, 12, 100, 2);
        WidgetCollider.Add(track.Owner);
        var scroll = track.Owner.AddComponent<ScrollBar>();
        (scroll.Foreground, scroll.Background, scroll.IsVertical) = (bar, track, true);
        view.VerticalBar = scroll;
        return view;
    }
}
