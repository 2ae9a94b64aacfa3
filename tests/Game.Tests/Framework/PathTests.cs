/*
 * Runs route finding and straight-line checks on small grids drawn as text. Grid turns the rows
 * into cells of size 1, so the point 0.5,0.5 is the middle of the first cell. Text turns a route
 * back into a string of x,z pairs for comparison, leaving out y and writing "none" for null.
 */
namespace Game.Tests;

public class PathTests
{
    /// <summary>A grid drawn with its first row, z = 0, on top; '#' is blocked.</summary>
    private static QVFourPath Grid(params string[] rows) => new(new QVMapData
    {
        cellNumX = rows[0].Length,
        cellNumZ = rows.Length,
        datas = [.. string.Concat(rows).Select(cell => new QVCellData { BarrierType = (byte)(cell == '#' ? 1 : cell == '2' ? 2 : 0) })],
    });

    private static readonly string[] Open = [.. Enumerable.Repeat("..........", 10)];

    private static string[] OpenWith(int row, string cells) => [.. Open.Select((line, z) => z == row ? cells : line)];

    private static string Text(IEnumerable<Vector3>? points) =>
        points is null ? "none" : string.Join(' ', points.Select(point => $"{point.x},{point.z}"));

    /// <summary>
    /// A start and target in the same cell give no route, and neither does a target at x = 10, just
    /// past the last column. A target inside a wall is replaced by a free cell beside it: 5.5,5.5
    /// ends at 4.5,5.5. With row 5 open at x = 9 only, the route passes 9.5,5.5 and then bends
    /// back.
    /// </summary>
    public static TheoryData<string[], Vector3, Vector3, string> Routes => new()
    {
        { Open, new(0.5f, 0, 0.5f), new(9.5f, 0, 9.5f), "9.5,9.5" },
        { Open, new(0.5f, 0, 0.5f), new(0.7f, 0, 0.2f), "none" },
        { Open, new(-0.5f, 0, 0.5f), new(3.5f, 0, 3.5f), "3.5,3.5" },
        { Open, new(-1.5f, 0, 0.5f), new(3.5f, 0, 3.5f), "none" },
        { Open, new(0.5f, 0, 0.5f), new(10, 0, 3.5f), "none" },
        { OpenWith(5, "#########."), new(0.5f, 0, 0.5f), new(0.5f, 0, 9.5f), "9.5,5.5 5.5,9.5 0.5,9.5" },
        { OpenWith(5, ".....#...."), new(0.5f, 0, 0.5f), new(5.5f, 0, 5.5f), "4.5,5.5" },
        { [".#."], new(1.5f, 0, 0.5f), new(2.5f, 0, 0.5f), "2.5,0.5" }, // out of a wall
        { [".#.", "##.", "..."], new(0.5f, 0, 0.5f), new(2.5f, 0, 2.5f), "none" },
    };

    [Theory]
    [MemberData(nameof(Routes))]
    public void Routes_go_round_walls_and_end_as_near_as_they_can(string[] grid, Vector3 from, Vector3 to, string route) =>
        Assert.Equal(route, Text(Grid(grid).FindPath(from, to)));

    [Theory]
    [InlineData(0.5f, 0.5f, 5.5f, 0.5f, "4.5,0.5")]
    [InlineData(5.5f, 0.5f, 0.5f, 0.5f, "2.5,0.5")]
    [InlineData(0.5f, 0.5f, 1.5f, 6.5f, "0.5,0.5")]
    [InlineData(0.5f, 0.5f, 0.6f, 0.7f, "0.6,0.7")]
    public void Straight_moves_stop_short_of_what_was_checked(float x, float z, float toX, float toZ, string end) =>
        Assert.Equal(end, Text([Grid(Open).GetLineReachablePoint(new(x, 0, z), new(toX, 0, toZ))]));

    /// <summary>
    /// Row 5 is wall except for a cell of type 2 at x = 4, which counts as walkable. A cell outside
    /// the grid, here z = -1, does not.
    /// </summary>
    [Fact]
    public void A_wall_stops_a_straight_look_and_other_barriers_do_not()
    {
        var grid = Grid(OpenWith(5, "####2#####"));
        Assert.False(grid.IsTargetReachable(new(0.5f, 0, 0.5f), new(0.5f, 0, 9.5f)));
        Assert.True(grid.IsTargetReachable(new(0.5f, 0, 1.5f), new(9.5f, 0, 1.5f)));
        Assert.Equal([false, true, false], [grid.IsCellWalkable(0, 5), grid.IsCellWalkable(4, 5), grid.IsCellWalkable(0, -1)]);
    }

    [Fact]
    public void A_search_allocates_its_route_only()
    {
        var grid = Grid(OpenWith(5, "#########."));
        var (from, to) = (new Vector3(0.5f, 0, 0.5f), new Vector3(0.5f, 0, 9.5f));
        // This first search is left out of the measurement, so that one-time allocations don't
        // count.
        grid.FindPath(from, to);

        var before = GC.GetAllocatedBytesForCurrentThread();
        grid.FindPath(from, to);

        // The lower limit of 1 shows that the second search still allocates something for its
        // result.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 1, 120);
    }
}
