/*
 * Shows two lists of ten thousand rows that keep only a few cells alive: a register whose rows
 * share one height, and a talk whose rows grow with their text and whose newest line stands on
 * top. Both get a clipped view from AddView and an inactive template row from which the list makes
 * its cells. The register receives its data in one go, while the talk is fed line by line through
 * Tell. Check tests flicks, braking, jumps and springing back, and that the number of cells stays
 * small; CheckTalk does the like for the talk.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>A grid and a conversation of ten thousand rows each. Only rows near the view exist.</summary>
public sealed class LongListsPage : IGalleryPage
{
    private const int Rows = 10000;
    private const int RowHeight = 56;

    private static readonly string[] Notes =
    [
        "Fog on the quay.", "The ferryman asks whether anybody has seen his left glove. It is green, and it answers to Pip.",
        "Two lanterns traded for a kite.", "A Drowsel has fallen asleep on the mill wheel again. Please walk softly, it is dreaming of pears and turns over at every creak.",
        "High tide at seven.",
    ];

    /// <summary>
    /// Number of the latest line told. Build uses up 1 to 10000, so the first line spoken
    /// afterwards is 10001, the one that CheckTalk looks for.
    /// </summary>
    private int told;

    public string Title => "Long lists";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Label(parent, "Register of lanterns", -226, 266, 400, 34, 24, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        kit.Label(parent, "Harbour talk", 226, 266, 240, 34, 24, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        BuildRegister(parent, kit);
        BuildTalk(parent, kit);
    }

    private static void BuildRegister(SceneObject parent, WidgetKit kit)
    {
        var frame = kit.Sprite(parent, "field", -226, 0, 428, 490);
        var view = AddView<ScrollView>(frame.Owner, "Register");
        // A template for the register's rows, 6 lower than the row height so that a gap stays
        // between neighbours. It is switched off once complete, so it does not show as a row
        // itself.
        var cell = kit.Sprite(parent, "cell", 0, 0, 388, RowHeight - 6, 1);
        kit.Sprite(cell.Owner, "flame", -166, 0, 34, 34, 2).Kind = SpriteKind.Simple;
        kit.Label(cell.Owner, "", 14, 0, 290, 28, 19, GallerySkin.Ink).Alignment = TextAlignment.Left;
        cell.FitsCollider = true;
        cell.Owner.AddComponent<BoxCollider>();
        cell.Owner.AddComponent<GalleryRow>();
        cell.Owner.SetActive(false);

        // The view's upper edge is at 240; half a row less, at 212, is the centre of the first
        // cell, whose row then starts right at the edge.
        var holder = new SceneObject("Lanterns", view.Owner) { LocalPosition = new Vector3(0, 240 - RowHeight / 2, 0) };
        var layout = holder.AddComponent<QVUIGrid>();
        (layout.Arrangement, layout.CellWidth, layout.CellHeight) = (GridArrangement.Vertical, 396, RowHeight);
        var grid = holder.AddComponent<QVGrid>();
        grid.itemRenderObj = cell.Owner;
        var list = new QVList("");
        for (var i = 1; i <= Rows; i++)
            list.Add($"Lantern {i}");
        grid.SetDataProvider(list);

        var track = kit.Sprite(frame.Owner, "track", 205, 0, 10, 460, 1);
        var bar = kit.Sprite(track.Owner, "fill", 0, 0, 10, 40, 2);
        WidgetCollider.Add(track.Owner);
        var scroll = track.Owner.AddComponent<ScrollBar>();
        (scroll.Foreground, scroll.Background, scroll.IsVertical) = (bar, track, true);
        view.VerticalBar = scroll;
        kit.Button(parent, "First", -330, -270, 130, () => grid.ToIndex(0), "button_calm");
        // Indexes count from 0, so 4999 is the row that reads "Lantern 5000".
        kit.Button(parent, "The 5000th", -170, -270, 160, () => grid.ToIndex(4999), "button_calm");
    }

    private void BuildTalk(SceneObject parent, WidgetKit kit)
    {
        var frame = kit.Sprite(parent, "field", 226, 0, 428, 490);
        var view = AddView<UIScrollView>(frame.Owner, "Talk");
        var row = kit.Sprite(parent, "cell", 0, 0, 396, 60, 1);
        // Hung from its top edge, the row grows downwards when its height is set, and the text
        // keeps its distance from the top.
        row.Pivot = Pivot.Top;
        row.FitsCollider = true;
        row.Owner.AddComponent<BoxCollider>();
        var text = kit.Label(row.Owner, "", 0, 0, 364, 24, 18, GallerySkin.Ink);
        (text.Alignment, text.Pivot, text.Overflow) = (TextAlignment.Left, Pivot.Top, LabelOverflow.ResizeHeight);
        text.Owner.LocalPosition = new Vector3(0, -12, 0);
        row.Owner.SetActive(false);

        var list = view.Owner.AddComponent<UILoopScrollView>();
        (list.m_scrollView, list.m_item) = (view, row.Owner);
        // The first row stands at the view's middle before anything scrolls.
        list.SetInitScrollPosY(238, 0);
        // Runs when a row is given its item. The text must be set first, because the label's
        // height follows from it; the added 24 is 12 above, where the label is placed, and 12
        // below.
        list.SetCallBack(static (row, item) =>
        {
            var label = row.GetComponentInChildren<Label>()!;
            label.Text = (string)item;
            row.GetComponent<Widget>()!.Height = label.Height + 24;
        });
        for (var i = 0; i < Rows; i++)
            Tell(list);
        kit.Button(parent, "Somebody speaks", 226, -270, 220, () => Tell(list));
    }

    private void Tell(UILoopScrollView list) => list.AddNewDataToFront($"[F2784B]{++told}[-]  {Notes[told % Notes.Length]}");

    public IEnumerable Check(GalleryUser user)
    {
        var grid = user.Find<QVGrid>("Lanterns");
        var register = user.Find<ScrollView>("Register");
        var start = register.Owner.LocalPosition.y;
        var middle = user.PointOf(register.Owner.Parent!);
        foreach (var step in user.Click(grid.GetItem(2)!.Owner))
            yield return step;
        user.Expect(grid.GetSelectedItemData() is "Lantern 3", "a click should select the third lantern");

        foreach (var step in user.Drag(middle, middle + new Vector2(0, 200), 4))
            yield return step;
        foreach (var step in GalleryUser.Wait(20))
            yield return step;
        var flown = register.Owner.LocalPosition.y - start;
        // The finger covers only 200, so a way of more than 500 shows that the list went on by its
        // own momentum.
        user.Expect(flown > 500, $"a flick should go on after the finger, not stop at {flown}");
        // A view 480 high holds fewer than nine rows of 56, so 13 leaves a few spare ones beyond
        // the edges.
        user.Expect(Held(grid) <= 13 && grid.Owner.ChildCount <= 15, $"{grid.Owner.ChildCount} cells are more than the view needs");
        // Touches the list while it may still be moving. The touch must only brake: the last check
        // of the register still expects Lantern 3 to be selected.
        foreach (var step in user.Click(register.Owner.Parent!))
            yield return step;
        var braked = register.Owner.LocalPosition.y;
        foreach (var step in GalleryUser.Wait(10))
            yield return step;
        user.Expect(register.Owner.LocalPosition.y == braked, "a touch should stop the flick");

        grid.ToIndex(Rows - 1);
        foreach (var step in GalleryUser.Wait(90))
            yield return step;
        var last = grid.GetItem(Rows - 1);
        user.Expect(last != null && register.Panel.IsVisible(last.GetComponent<Widget>()!), "the last lantern should show");
        // The resting place at the end is taken before pulling beyond it, and the list has to
        // return to within 1 unit of it.
        var end = register.Owner.LocalPosition.y;
        foreach (var step in user.Drag(middle, middle + new Vector2(0, 200), 20))
            yield return step;
        user.Expect(register.Owner.LocalPosition.y > end + 50, "the end should give way under the finger");
        foreach (var step in GalleryUser.Wait(150))
            yield return step;
        user.Expect(MathF.Abs(register.Owner.LocalPosition.y - end) < 1, "the end should spring back");

        grid.ToIndex(0);
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        // The third lantern's cell was far out of view meanwhile, so the selection has to be kept
        // with the data and shown again on whichever cell now bears it.
        user.Expect(grid.GetSelectedItemData() is "Lantern 3" && grid.GetSelectedItem()!.Selected, "the selection should outlast the journey");

        foreach (var step in CheckTalk(user))
            yield return step;
    }

    private static IEnumerable CheckTalk(GalleryUser user)
    {
        var talk = user.Find<UIScrollView>("Talk");
        var middle = user.PointOf(talk.Owner.Parent!);
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        var start = talk.Owner.LocalPosition.y;
        // The newest line is at the top, so pulling down drags beyond the start of the list.
        foreach (var step in user.Drag(middle, middle - new Vector2(0, 150), 15))
            yield return step;
        user.Expect(talk.Owner.LocalPosition.y < start - 40, "the newest line should give way under the finger");
        foreach (var step in GalleryUser.Wait(150))
            yield return step;
        user.Expect(MathF.Abs(talk.Owner.LocalPosition.y - start) < 2, "and spring back");

        // Somebody speaks while the finger is down.
        user.Input.Pointer = middle;
        yield return null;
        user.Input.Press();
        yield return null;
        // Moves up by 80 and stays pressed, so the text is held away from its resting place when
        // the new line comes.
        user.Input.Pointer = middle + new Vector2(0, 80);
        yield return null;
        yield return null;
        var held = talk.Owner.LocalPosition.y;
        // Called directly, because the one pointer is busy holding the text.
        user.Find<Button>("Somebody speaks").Clicked!();
        foreach (var step in GalleryUser.Wait(10))
            yield return step;
        user.Expect(talk.Owner.LocalPosition.y == held, "a new line should not pull the text from under the finger");
        user.Input.Release();
        foreach (var step in GalleryUser.Wait(150))
            yield return step;
        // The brackets belong to the colour marks around the number, so "]10001[" matches that
        // whole number and not a part of a longer one.
        user.Expect(talk.Owner.Children.Any(static row => row.ActiveSelf && row.GetComponentInChildren<Label>()!.Text.Contains($"]{Rows + 1}[")),
            "the new line should stand on top once the finger is gone");
        user.Expect(talk.Owner.ChildCount <= 30, $"{talk.Owner.ChildCount} lines are more than the view needs");
    }

    /// <summary>
    /// Counts the items that the grid hands out, which can differ from the number of its child
    /// objects.
    /// </summary>
    private static int Held(QVGrid grid)
    {
        var held = 0;
        grid.ForEach(_ => held++);
        return held;
    }

    private static T AddView<T>(SceneObject frame, string name) where T : ScrollView, new()
    {
        var holder = new SceneObject(name, frame) { LocalPosition = new Vector3(-4, 0, 0) };
        var panel = holder.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion, panel.ClipSoftness) = (Clipping.Soft, new Vector4(0, 0, 404, 480), new Vector2(2, 2));
        var view = holder.AddComponent<T>();
        (view.Movement, view.ContentPivot) = (ScrollMovement.Vertical, Pivot.Top);
        return view;
    }
}
