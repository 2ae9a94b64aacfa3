using System.Collections;

namespace Sample.Gallery;

/// <summary>A tree of two levels. A click on a header folds its rows away.</summary>
public sealed class TreePage : IGalleryPage
{
    private static readonly (string Place, string Icon)[] Places =
    [
        ("Lanternwick Quay", "flame"), ("Thistledown Reach", "leaf"), ("The Ring of Stones", "star"), ("The Night Ferry", "moon"), ("Brook Mill", "drop"),
    ];

    private static readonly string[] Finds = ["A brass button", "Wet footprints", "A humming pebble", "Half a verse", "Somebody's kite"];

    public string Title => "Tree";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Label(parent, "Where things were found", 0, 264, 600, 34, 26, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        var frame = kit.Sprite(parent, "field", 0, -20, 680, 520);
        var holder = new SceneObject("View", frame.Owner);
        var panel = holder.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion) = (Clipping.Soft, new Vector4(0, 0, 660, 500));
        var view = holder.AddComponent<ScrollView>();
        (view.Movement, view.ContentPivot) = (ScrollMovement.Vertical, Pivot.Top);
        var root = new SceneObject("Tree", holder) { LocalPosition = new Vector3(-320, 244, 0) };
        root.AddComponent<Table>().Padding = new Vector2(0, 3);
        var tree = root.AddComponent<UITree>();
        (tree.m_rootObj, tree.m_parentDemo) = (root, MakeNode(parent, kit));
        for (var i = 0; i < 20; i++)
        {
            var (place, icon) = Places[i % Places.Length];
            var node = tree.insertNode($"{place}, day {i / Places.Length + 1}")!;
            var control = node.GetComponent<UITreeParentNode>()!;
            control.m_controlObj!.Find("Icon")!.GetComponent<Sprite>()!.SpriteName = icon;
            EventListener.Get(control.m_controlObj!).Clicked = _ =>
            {
                control.m_Children!.SetActive(!control.m_Children.ActiveSelf);
                tree.repositionNow();
            };
            for (var row = 0; row < 9; row++)
                tree.insertItem(Finds[(i + row) % Finds.Length], node);
        }
        tree.ResizeCollinder(false);
    }

    public IEnumerable Check(GalleryUser user)
    {
        var tree = user.Find<UITree>("Tree").Owner;
        foreach (var step in GalleryUser.Wait(3))
            yield return step;
        user.Expect(tree.ChildCount == 20 && tree.Children.Sum(static node => Rows(node).ChildCount) == 180, "the tree should have 20 nodes and 180 rows");
        var second = tree.GetChild(1);
        var (open, header) = (second.LocalPosition.y, tree.GetChild(0).GetComponent<UITreeParentNode>()!.m_controlObj!);
        foreach (var step in user.Click(header, 100, -10))
            yield return step;
        yield return null;
        user.Expect(second.LocalPosition.y > open + 200, "a folded node should let the next one up");
        foreach (var step in user.Click(header, 100, -10))
            yield return step;
        yield return null;
        user.Expect(MathF.Abs(second.LocalPosition.y - open) < 1, "an opened node should push it down again");
    }

    private static SceneObject Rows(SceneObject node) => node.GetComponent<UITreeParentNode>()!.m_Children!;

    /// <summary>The templates of node, header and row. They stay hidden.</summary>
    private static SceneObject MakeNode(SceneObject parent, WidgetKit kit)
    {
        var header = kit.Sprite(parent, "button_calm", 0, 0, 640, 46, 1);
        header.Pivot = Pivot.TopLeft;
        header.Owner.LocalPosition = Vector3.Zero;
        header.FitsCollider = true;
        header.Owner.AddComponent<BoxCollider>();
        kit.Sprite(header.Owner, "star", 34, -21, 30, 30, 2).Owner.Name = "Icon";
        var title = kit.Label(header.Owner, "", 320, -21, 500, 30, 20, Color.White);
        (title.Alignment, title.FontStyle, title.Effect) = (TextAlignment.Left, FontStyle.Bold, LabelEffect.Shadow);

        var row = kit.Sprite(parent, "cell", 0, 0, 590, 36, 1);
        row.Pivot = Pivot.TopLeft;
        kit.Label(row.Owner, "", 270, -18, 480, 26, 18, GallerySkin.Ink).Alignment = TextAlignment.Left;

        var rows = new SceneObject("Rows", parent) { LocalPosition = new Vector3(36, -50, 0) };
        rows.AddComponent<Table>().Padding = new Vector2(0, 2);

        var node = new SceneObject("Node", parent);
        var control = node.AddComponent<UITreeParentNode>();
        (control.m_ChildrenControlDemo, control.m_ChildDemo, control.m_ChildrenListDemo) = (header.Owner, row.Owner, rows);
        foreach (var template in (SceneObject[])[header.Owner, row.Owner, rows, node])
            template.SetActive(false);
        return node;
    }
}
