/*
 * Scrolls a looping list frame by frame and checks that the active rows follow the data without
 * holes or overlaps. `Build` wires view, row template and list together; the tests then add data,
 * let `Host.Step` run the frames and read the outcome through `Shown`. Each row carries its item
 * number as its name, which ties the object back to its datum.
 */
namespace Game.Tests;

public class LoopingListTests
{
    /// <summary>Rows 40 high in a view 400 high; odd items are 20 higher.</summary>
    private static (UILoopScrollView List, UIScrollView View) Build()
    {
        // The owner stays asleep until the fields are set, so that the components wake with view,
        // row template and callback in place.
        var owner = SceneObject.CreateAsleep("View");
        var panel = owner.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion, panel.ClipSoftness) = (Clipping.Soft, new Vector4(0, -200, 300, 400), Vector2.Zero);
        var view = owner.AddComponent<UIScrollView>();
        (view.Movement, view.ContentPivot) = (ScrollMovement.Vertical, Pivot.Top);
        var row = new SceneObject("Row");
        (row.AddComponent<Widget>().Pivot, row.GetComponent<Widget>()!.Width) = (Pivot.Top, 300);
        row.SetActive(false);
        var list = owner.AddComponent<UILoopScrollView>();
        (list.m_scrollView, list.m_item) = (view, row);
        list.SetCallBack(static (row, item) =>
        {
            row.Name = item.ToString()!;
            row.GetComponent<Widget>()!.Height = 40 + (int)item % 2 * 20;
        });
        owner.Wake();
        return (list, view);
    }

    private static int[] Shown(UIScrollView view) =>
        [.. view.Owner.Children.Where(static row => row.ActiveSelf).OrderByDescending(static row => row.LocalPosition.y).Select(static row => int.Parse(row.Name))];

    private static void ExpectUnbrokenRows(UIScrollView view)
    {
        var rows = view.Owner.Children.Where(static row => row.ActiveSelf).OrderByDescending(static row => row.LocalPosition.y).ToList();
        for (var i = 1; i < rows.Count; i++)
        {
            Assert.Equal(int.Parse(rows[i - 1].Name) - 1, int.Parse(rows[i].Name));
            // Rows hang from their top edge: below an odd row at -100, which is 60 high, the next
            // must stand at exactly -160.
            Assert.Equal(rows[i - 1].LocalPosition.y - rows[i - 1].GetComponent<Widget>()!.Height, rows[i].LocalPosition.y);
        }
    }

    [Fact]
    public void Rows_follow_the_view_without_a_gap_also_when_others_arrive_on_the_way()
    {
        using var folders = new DataFolders();
        var (list, view) = Build();
        for (var i = 1; i <= 300; i++)
            list.AddNewDataToFront(i);
        Host.Step(40);
        Assert.Equal(300, Shown(view)[0]);

        // 200 steps of 25 make 5000, about 100 rows of 50 on average, so row 300 ends far outside
        // the view.
        for (var i = 0; i < 200; i++)
        {
            view.MoveRelative(new Vector3(0, 25, 0));
            if (i is 50 or 120)
                list.AddNewDataToFront(301 + i / 100);
            Host.Step();
            ExpectUnbrokenRows(view);
        }
        // The upper bound shows that rows are reused and not made for each of the 302 items.
        Assert.InRange(Shown(view).Length, 8, 24);
        Assert.DoesNotContain(300, Shown(view));

        // 7500 back is more than the 5000 plus 100 for the two new rows, so the restriction has to
        // stop the list at its top.
        for (var i = 0; i < 300; i++)
        {
            view.MoveRelative(new Vector3(0, -25, 0));
            view.RestrictWithinBounds(false);
            Host.Step();
            ExpectUnbrokenRows(view);
        }
        Host.Step(60);
        Assert.Equal(302, Shown(view)[0]);
        Assert.False(list.CanLock(1));
    }

    [Fact]
    public void An_emptied_list_begins_anew()
    {
        using var folders = new DataFolders();
        var (list, view) = Build();
        for (var i = 1; i <= 30; i++)
            list.AddNewDataToFront(i);
        Host.Step(30);
        list.Clear();
        list.AddNewDataToFront(77);
        Host.Step(3);
        Assert.Equal([77], Shown(view));
        Assert.InRange(view.Owner.ChildCount, 1, 6); // five rows wait for their next use
    }
}
