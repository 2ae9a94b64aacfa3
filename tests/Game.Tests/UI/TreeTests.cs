/*
 * Builds a two-level tree from demo objects and checks its stacking and the narrowing of its
 * headers. The tree copies the header, the row container and the row for what is inserted, and
 * tables lay the copies out over the next frames, so positions are read after a few steps.
 */
namespace Game.Tests;

public class TreeTests
{
    [Fact]
    public void Nodes_and_rows_stack_and_headers_make_room_for_a_scroll_bar()
    {
        using var folders = new DataFolders();
        var root = new SceneObject("Root");
        root.AddComponent<Table>();
        var header = Plate("Header", 46);
        new SceneObject("Sprite (11000015)", header).LocalScale = new Vector3(200, 40, 1);
        new SceneObject("Sprite (11000315)", new SceneObject("Control_CheckBox", header));
        var rows = new SceneObject("Rows") { LocalPosition = new Vector3(0, -46, 0) };
        rows.AddComponent<Table>();
        var node = new SceneObject("Node");
        var control = node.AddComponent<UITreeParentNode>();
        (control.m_ChildrenControlDemo, control.m_ChildrenListDemo, control.m_ChildDemo) = (header, rows, Plate("Row", 30));
        var tree = root.AddComponent<UITree>();
        (tree.m_rootObj, tree.m_parentDemo, tree.OnVerticalBarResize) = (root, node, true);

        var first = tree.insertNode("first")!;
        var second = tree.insertNode("second")!;
        Assert.NotNull(Part(second, "Control_CheckBox/Sprite (11000315)3"));
        // The header demo is no node of the tree, so nothing can be inserted below it.
        Assert.Null(tree.insertNode("nowhere", header));
        tree.insertItem("one", first);
        tree.insertItem("two", first);
        Host.Step(3);
        // The second node lies below the first one's header of 46 and its two rows of 30, at -106;
        // without one row it rises to -76.
        Assert.Equal(-46 - 2 * 30, second.LocalPosition.y);

        first.GetComponent<UITreeParentNode>()!.removeChildByID(1);
        Host.Step(3);
        Assert.Equal(-46 - 30, second.LocalPosition.y);

        // Room for the bar takes 16 off the header sprite's width, 200 to 184, and is given back
        // afterwards.
        tree.ResizeForms(true);
        Assert.Equal(new Vector3(184, 40, 1), Part(first, "Sprite (11000015)")!.LocalScale);
        tree.ResizeForms(false);
        Assert.Equal(new Vector3(200, 40, 1), Part(first, "Sprite (11000015)")!.LocalScale);

        static SceneObject? Part(SceneObject node, string path) => node.GetComponent<UITreeParentNode>()!.m_controlObj!.Find(path);
    }

    private static SceneObject Plate(string name, int height)
    {
        var plate = new SceneObject(name).AddComponent<Widget>();
        (plate.Pivot, plate.Height) = (Pivot.TopLeft, height);
        plate.Owner.LocalPosition = Vector3.Zero;
        return plate.Owner;
    }
}
