/*
 * Exercises the list grid: which cells exist, where they stand, and how selection and scrolling
 * follow the data. Build makes the grid and its layout, plain or inside a clipped scroll view, and
 * Items makes the list that SetDataProvider ties to it. From then on a test changes the list or
 * moves the view, lets frames pass with Host.Step and reads the cells in list order through Shown.
 * Pointer tests replace the shared Input.Source and set it back to null before their assertions.
 */
using System.Collections;

namespace Game.Tests;

public class ListTests
{
    /// <summary>A grid of cells 100 high; in a scroll view 450 high when it is to be virtual.</summary>
    internal static (QVGrid Grid, QVUIGrid Layout) Build(bool isVirtual)
    {
        var view = new SceneObject("View");
        if (isVirtual)
        {
            var panel = view.AddComponent<DrawPanel>();
            panel.Clipping = Clipping.Soft;
            // The clip is centred at y -200 and 450 high, so it spans 25 to -425. Cells are
            // centred on multiples of -100, so n of them end at -100n + 50, and the view rests at
            // 100n - 475 when the last one is at the bottom.
            panel.BaseClipRegion = new Vector4(0, -200, 300, 450);
            view.AddComponent<ScrollView>().Movement = ScrollMovement.Vertical;
        }
        var cell = new SceneObject("Cell");
        cell.AddComponent<QVGridItemRender>();
        cell.SetActive(false);
        // The owner sleeps until layout and cell are set, so the components wake with their sizes
        // and the cell to copy already known.
        var owner = SceneObject.CreateAsleep("Grid", view);
        var layout = owner.AddComponent<QVUIGrid>();
        (layout.Arrangement, layout.CellWidth, layout.CellHeight) = (GridArrangement.Vertical, 300, 100);
        var grid = owner.AddComponent<QVGrid>();
        grid.itemRenderObj = cell;
        owner.Wake();
        return (grid, layout);
    }

    internal static QVList Items(int count)
    {
        var list = new QVList("");
        for (var i = 0; i < count; i++)
            list.Add($"item {i}");
        return list;
    }

    /// <summary>
    /// Cells are used again for other rows, so the order in which the grid hands them out need not
    /// be that of the list. They are sorted by place first.
    /// </summary>
    private static string[] Shown(QVGrid grid)
    {
        var cells = new List<QVGridItemRender>();
        grid.ForEach(cells.Add);
        return [.. cells.OrderBy(static cell => cell.GetPosIndex()).Select(static cell => (string)cell.GetData()!)];
    }

    [Fact]
    public void A_long_list_has_cells_only_where_it_can_be_seen()
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        grid.SetDataProvider(Items(1000));
        Host.Step(3);
        // Five cells of 100 are needed to cover a height of 450, and the layout asks for two more
        // than that.
        Assert.Equal((7, 5), (layout.RenderCount(), layout.GetMaxRenderCount()));
        Assert.Equal("item 0", Shown(grid)[0]);
        Assert.InRange(Shown(grid).Length, 5, 7);

        grid.ToIndex(500);
        Host.Step(3);
        Assert.Contains("item 500", Shown(grid));
        Assert.InRange(Shown(grid).Length, 5, 8);
        Assert.Equal(-50000, grid.GetItem(500)!.Owner.LocalPosition.y);
        Assert.InRange(grid.Owner.ChildCount, 5, 9); // cells are used again, not made anew
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_picture_of_a_window_shows_all_cells_at_their_places(bool isVirtual)
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(isVirtual);
        var list = new QVList("");
        grid.SetDataProvider(list);
        grid.StartRoutine(Fill());
        Host.Step();
        // A missing cell becomes NaN, which equals none of the places, so it shows up as a failed
        // comparison and not as a null reference.
        Assert.Equal([0f, -100, -200], Enumerable.Range(0, 3).Select(index => grid.GetItem(index)?.Owner.LocalPosition.y ?? float.NaN));

        // A window fills its lists in a task, when components have had their turn in this frame.
        IEnumerator Fill()
        {
            yield return null;
            foreach (var item in (ReadOnlySpan<string>)["coin", "lamp", "kite"])
                list.Add(item);
        }
    }

    /// <summary>
    /// Six columns of 50 fill the 300 of the view, with centres from -125 to 125. Item 15 is in row
    /// 15 / 6 = 2, which holds items 12 to 17, so the view moves up by 200 and not sideways.
    /// </summary>
    [Fact]
    public void A_bag_of_six_columns_keeps_them_all_in_view_wherever_it_is_led()
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        (layout.Arrangement, layout.MaxPerLine, layout.CellWidth) = (GridArrangement.Horizontal, 6, 50);
        grid.Owner.LocalPosition = new Vector3(-125, 0, 0);
        grid.SetDataProvider(Items(100));
        grid.ToIndex(15);
        Host.Step(3);
        Assert.Equal(new Vector3(0, 200, 0), grid.Owner.Parent!.LocalPosition);
        foreach (var column in Enumerable.Range(12, 6))
            Assert.Contains($"item {column}", Shown(grid));
    }

    /// <summary>
    /// While the finger is down the view stays at -30 although the end was asked for. After the
    /// release 100 rows come to rest at 9950 - 425 = 9525, and two rows, which fit, go back to 0.
    /// </summary>
    [Theory]
    [InlineData(2, 0, true)] // all of it can be seen
    [InlineData(100, 9525, true)]
    [InlineData(100, 9525, false)] // the click has put its page away
    public void The_wish_to_see_the_end_takes_no_list_from_under_a_finger(int count, float end, bool seesRelease)
    {
        using var folders = new DataFolders();
        var pointer = new ScriptedInput();
        Input.Source = pointer;
        var (grid, layout) = Build(true);
        grid.SetDataProvider(Items(count));
        Host.Step(3);
        pointer.Press();
        Host.Step(2);
        var view = grid.Owner.Parent!;
        view.GetComponent<ScrollView>()!.MoveRelative(new Vector3(0, -30, 0));
        layout.SmoothToEndOnce();
        Host.Step(20);
        var held = view.LocalPosition.y;
        // An inactive view does not see the pointer go up. It must notice once it is active again
        // that nothing holds it any more.
        view.SetActive(seesRelease);
        pointer.Release();
        Host.Step(2);
        view.SetActive(true);
        Host.Step(180);
        Input.Source = null;
        Assert.Equal((-30, end), (held, view.LocalPosition.y));
    }

    [Fact]
    public void A_list_that_fits_forgets_the_wish_to_see_its_end()
    {
        using var folders = new DataFolders();
        var pointer = new ScriptedInput();
        Input.Source = pointer;
        var (grid, layout) = Build(true);
        grid.SetDataProvider(Items(2));
        Host.Step(3);
        layout.SmoothToEndOnce();
        // Nothing needs to move here, so the wish has to be used up within these frames. If it
        // were kept, it would pull the view back from -30 under the finger later on.
        Host.Step(30);
        pointer.Press();
        Host.Step(2);
        var view = grid.Owner.Parent!;
        view.GetComponent<ScrollView>()!.MoveRelative(new Vector3(0, -30, 0));
        Host.Step(20);
        Input.Source = null;
        Assert.Equal(-30, view.LocalPosition.y);
    }

    [Fact]
    public void A_flick_near_the_end_comes_to_rest_there_however_long_a_frame_takes()
    {
        using var folders = new DataFolders();
        Screen.Start(1138, 640);
        var camera = new SceneObject("Camera") { Position = new Vector3(0, 0, -500) }.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered) = (true, 320, true);
        var (grid, _) = Build(true);
        var view = grid.Owner.Parent!;
        // View and grid are put on the widget layer and the grid gets a collider, so that the
        // pointer has something to hit.
        view.Layer = grid.Owner.Layer = WidgetEvents.WidgetLayer;
        grid.Owner.AddComponent<BoxCollider>().Size = new Vector3(300, 6000, 0);
        grid.SetDataProvider(Items(10));
        var pointer = new ScriptedInput { Pointer = new Vector2(569, 50) };
        Input.Source = pointer;
        Host.Step(3);
        pointer.Press();
        // The pointer travels 6 * 80 = 480 at most, short of the 525 where ten rows end. The
        // momentum has to cover the rest.
        for (var i = 0; i < 6; i++)
        {
            Host.Step();
            pointer.Pointer += new Vector2(0, 80);
        }
        pointer.Release();
        Host.Step();
        // One frame of 0.3 seconds, 18 times the usual length, falls into the glide. The view may
        // not be left beyond the end by it.
        Clock.UseVirtual(0.3);
        Host.Step();
        Clock.UseVirtual(1.0 / 60);
        Host.Step(180);
        Input.Source = null;
        Assert.Equal(525, view.LocalPosition.y, 1f);
    }

    /// <summary>
    /// One round of 30 rows is 3000 long. With a row added it is 3100, so an unchanged offset of
    /// 6400 would show the list from 200 on and not from 400. The place in the list is what is
    /// kept: removing item 1 puts item 4 where item 3 was.
    /// </summary>
    [Theory]
    [InlineData(2, "", "item 3")]
    [InlineData(2, "item 20", "item 3")]
    [InlineData(2, "item 1", "item 4")]
    [InlineData(-1, "", "item 3")]
    public void An_endless_list_that_grows_or_shrinks_in_a_later_round_goes_on_where_it_stood(int round, string removed, string first)
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        layout.scrollLoop = true;
        var list = Items(30);
        grid.SetDataProvider(list);
        var view = grid.Owner.Parent!.GetComponent<ScrollView>()!;
        view.MoveRelative(new Vector3(0, round * 3000 + 400, 0));
        Host.Step(3);
        Assert.Equal("item 3", Shown(grid)[0]);
        if (removed == "")
            list.Add("new");
        else
            list.Remove(removed);
        Host.Step();
        Assert.Equal(first, Shown(grid)[0]);
        view.MoveRelative(new Vector3(0, 300, 0));
        Host.Step();
        // Moving by 300 passes three rows, so the seven cells begin three places after the former
        // first one.
        var start = list.IndexOf(first) + 3;
        Assert.Equal(Enumerable.Range(start, 7).Select(index => list[index]), Shown(grid));
    }

    /// <summary>
    /// The way is more than 33 rounds of 3000 in one step. Cells must be found for the new place
    /// while the view keeps its offset and nothing is logged.
    /// </summary>
    [Theory]
    [InlineData(-100000)]
    [InlineData(100000)]
    public void An_endless_list_is_found_again_however_far_it_flew_in_one_frame(float way)
    {
        using var folders = new DataFolders();
        using var log = new CapturedLog();
        var (grid, layout) = Build(true);
        layout.scrollLoop = true;
        grid.SetDataProvider(Items(30));
        Host.Step(3);
        grid.Owner.Parent!.GetComponent<ScrollView>()!.MoveRelative(new Vector3(0, way, 0));
        Host.Step(3);
        Assert.InRange(Shown(grid).Length, 5, 7);
        Assert.Equal(way, grid.Owner.Parent!.LocalPosition.y);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void A_warm_flick_through_ten_thousand_cells_allocates_nothing()
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(true);
        grid.SetDataProvider(Items(10000));
        var view = grid.Owner.Parent!.GetComponent<ScrollView>()!;
        Fly(); // names and pictures come with the first pass
        Assert.Equal(0, Allocations.Of(Fly));
        Assert.InRange(grid.Owner.ChildCount, 5, 9);

        // Goes 7000 down, past 70 rows, and the same way back, so the second flight starts where
        // the first did and meets the same rows. The span of constants allocates nothing that
        // would be counted.
        void Fly()
        {
            foreach (var way in (ReadOnlySpan<float>)[70, -70])
            {
                for (var i = 0; i < 100; i++)
                {
                    view.MoveRelative(new Vector3(0, way, 0));
                    Host.Step();
                }
            }
        }
    }

    [Fact]
    public void Cells_of_different_sizes_follow_one_another_and_their_sizes_may_change()
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        layout.bCustomCellSize = true;
        var list = new QVList("");
        var sizes = new[] { 40f, 60, 80 }.Select(static height => new QVListCellAttr(300, height)).ToArray();
        for (var i = 0; i < 3; i++)
            list.Add($"item {i}", sizes[i]);
        grid.SetDataProvider(list);
        // Item 2 begins after 40 + 60 = 100. Index 3 is past the end of the list and so is never
        // in the clip.
        Assert.Equal(-100, layout.GetRenderItemPos(2, false).y);
        Assert.False(layout.CheckInClipBounds(3));
        // The list holds this very object, so the change reaches the layout without any call: 50 +
        // 60 = 110.
        sizes[0].cellHeight = 50;
        Assert.Equal(-110, layout.GetRenderItemPos(2, false).y);
    }

    /// <summary>
    /// Selection belongs to the item and not to the place. Item 2 is selected at index 2, is found
    /// at 1 once item 0 has moved to the end, and at 0 after item 1 is removed.
    /// </summary>
    [Fact]
    public void Cells_follow_the_list()
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(false);
        var list = Items(4);
        grid.SetDataProvider(list);
        Click(2);
        list.Move(0, 3);
        Assert.Equal(["item 1", "item 2", "item 3", "item 0"], Shown(grid));
        Assert.Equal([1], grid.SelectIndexList);

        list.Remove("item 1");
        list.Add("new");
        Host.Step(2);
        Assert.Equal(["item 2", "item 3", "item 0", "new"], Shown(grid));
        Assert.Equal("item 2", grid.GetSelectedItemData());
        Assert.Equal([0f, -100, -200, -300], Enumerable.Range(0, 4).Select(index => grid.GetItem(index)!.Owner.LocalPosition.y));

        Click(3);
        Assert.Equal([3], grid.SelectIndexList);

        // The list outlives the grid. It now has five items, but the destroyed grid must no longer
        // react and keeps its four cells.
        grid.Owner.DestroyNow();
        list.Add("for another panel");
        Assert.Equal(4, Shown(grid).Length);

        void Click(int index) => grid.ToClick(index);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_row_that_was_moved_can_be_removed(bool isVirtual)
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(isVirtual);
        var list = Items(4);
        grid.SetDataProvider(list);
        Host.Step(2);
        grid.ToClick(3);
        list.Front(3);
        Assert.Equal(["item 3", "item 0", "item 1", "item 2"], Shown(grid));
        Assert.Equal("item 3", grid.GetSelectedItemData());
        // Item 0 now stands at index 1. Its cell has to be found by that new place, since index 0
        // holds the selected item 3.
        list.Remove("item 0");
        Host.Step(2);
        Assert.Equal(["item 3", "item 1", "item 2"], Shown(grid));
        Assert.Equal([0], grid.SelectIndexList);
    }

    /// <summary>
    /// Item 1 reaches to 1000 below the top of the list, so after a move of 900 only its last
    /// stretch is in sight. All rows together are 1700 high, so the view is not yet at its end.
    /// </summary>
    [Fact]
    public void A_tall_row_stays_as_long_as_any_of_it_can_be_seen()
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        layout.bCustomCellSize = true;
        var list = new QVList("");
        foreach (var height in (ReadOnlySpan<float>)[100, 900, 100, 100, 100, 100, 100, 100])
            list.Add($"{list.getCount()}", new QVListCellAttr(300, height));
        grid.SetDataProvider(list);
        Host.Step(3);
        grid.Owner.Parent!.GetComponent<ScrollView>()!.MoveRelative(new Vector3(0, 900, 0));
        Host.Step(3);
        Assert.Contains("1", Shown(grid));
    }

    /// <summary>
    /// The middle of the clip is 200 along either axis. Moving the content by 300 brings the point
    /// at 500 there, which is item 5.
    /// </summary>
    [Theory]
    [InlineData(ScrollMovement.Horizontal)]
    [InlineData(ScrollMovement.Vertical)]
    public void The_cell_in_the_middle_is_selected_whichever_way_the_list_runs(ScrollMovement movement)
    {
        using var folders = new DataFolders();
        var (grid, layout) = Build(true);
        var isHorizontal = movement == ScrollMovement.Horizontal;
        var view = grid.Owner.Parent!.GetComponent<ScrollView>()!;
        view.Movement = movement;
        if (isHorizontal)
        {
            (layout.Arrangement, layout.CellWidth) = (GridArrangement.Horizontal, 100);
            view.Panel.BaseClipRegion = new Vector4(200, 0, 450, 300);
        }
        layout.mSmoothType = QVUIGrid.SmoothType.none;
        grid.SelectRadio = QVGrid.SelectMode.AutoCenter;
        grid.SetDataProvider(Items(20));
        view.MoveRelative(isHorizontal ? new Vector3(-300, 0, 0) : new Vector3(0, 300, 0));
        Host.Step(3);
        Assert.Equal(5, grid.SelectedIndex);
    }

    /// <summary>
    /// Nothing is asserted: the test passes when the script runs through without an exception.
    /// </summary>
    [Fact]
    public void Scripts_may_call_what_a_grid_does_by_itself()
    {
        using var folders = new DataFolders();
        var lua = LuaScriptMgr.Instance.lua;
        lua.SetGlobal("grid", Build(false).Grid);
        lua.Run("grid:invalidate() grid:draw() grid:UpdataIndex() grid:DragEndEvent()");
    }

    /// <summary>
    /// At most two may be selected. None refuses the third click, and FIFO gives up item 0. With 50
    /// as the third, item 0 no longer has a cell, so it must be let go by its index alone.
    /// </summary>
    [Theory]
    [InlineData(QVGrid.SelectOutMode.None, 2, new[] { 0, 1 })]
    [InlineData(QVGrid.SelectOutMode.FIFO, 2, new[] { 1, 2 })]
    [InlineData(QVGrid.SelectOutMode.FIFO, 50, new[] { 1, 50 })] // the first has scrolled out of sight
    public void A_full_selection_takes_no_more_or_lets_the_first_go(QVGrid.SelectOutMode mode, int third, int[] selected)
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(true);
        (grid.SelectRadio, grid.SelectNum, grid.SelectOut) = (QVGrid.SelectMode.Multi, 2, mode);
        grid.SetDataProvider(Items(100));
        foreach (var item in (ReadOnlySpan<int>)[0, 1, third])
        {
            // The row is brought into view first and given frames to get its cell, as a distant
            // row has none to click.
            grid.ToIndex(item);
            Host.Step(3);
            grid.ToClick(item);
        }
        Assert.Equal(selected, grid.SelectIndexList);
    }

    /// <summary>
    /// Items are added one at a time to a list already tied to the grid. A lookup of cells by value
    /// would take the second coin for the first and leave a place empty.
    /// </summary>
    [Fact]
    public void Equal_items_have_a_cell_each()
    {
        using var folders = new DataFolders();
        var (grid, _) = Build(false);
        var list = new QVList("");
        grid.SetDataProvider(list);
        foreach (var item in (ReadOnlySpan<string>)["coin", "coin", "lamp"])
            list.Add(item);
        Assert.Equal(["coin", "coin", "lamp"], Enumerable.Range(0, 3).Select(index => grid.GetItem(index)?.GetData()));
    }
}
