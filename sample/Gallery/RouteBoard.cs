/*
 * Keeps a grid of cells that can be blocked by clicking, finds a route across it, and walks a star
 * along that route. Build must come first, as it creates the sprites the other methods change.
 * Every change to the grid ends in Refresh, which finds the route anew, redraws its dots and stops
 * the star until Walk is called. OnFrame then moves the star from point to point.
 */
namespace Sample.Gallery;

/// <summary>Draws a walk grid, the route over it and the star that follows the route.</summary>
public sealed class RouteBoard : Component
{
    private const int Columns = 20;
    private const int Rows = 11;
    private const int CellSize = 42;
    private const int WallColumn = 9;
    private const float CellsASecond = 8;
    private const float DotsACell = 2;

    private static readonly Vector3 Start = new(0.5f, 0, 5.5f);
    private static readonly Vector3 Target = new(Columns - 0.5f, 0, 5.5f);

    private readonly QVMapData map = new()
    {
        cellNumX = Columns,
        cellNumZ = Rows,
        datas = [.. Enumerable.Range(0, Columns * Rows).Select(_ => new QVCellData())],
    };

    private readonly List<Sprite> cells = [];
    private readonly List<Sprite> dots = [];
    private WidgetKit kit = null!;
    private Sprite walker = null!;
    private Vector3 place = Start;
    /// <summary>
    /// Index of the route point the star heads for; the largest int lies past any route and means
    /// standing still.
    /// </summary>
    private int nextPoint = int.MaxValue;

    public List<Vector3>? Route { get; private set; }

    public bool IsAtTarget => place == Target;

    public void Build(WidgetKit widgets)
    {
        kit = widgets;
        for (var i = 0; i < map.datas.Length; i++)
        {
            var (x, z) = (i % Columns, i / Columns);
            var at = OnPage(new Vector3(x + 0.5f, 0, z + 0.5f));
            var cell = kit.Sprite(Owner, "cell", at.x, at.y, CellSize - 2, CellSize - 2);
            cell.Owner.Name = $"{x},{z}";
            WidgetCollider.Add(cell.Owner);
            cell.Owner.AddComponent<Button>().Clicked = () => Change(x, z);
            cells.Add(cell);
        }
        Mark("flame", Target);
        walker = Mark("star", Start);
        Refresh();
    }

    public void Walk() => (place, nextPoint) = (Start, 0);

    public void BuildWall()
    {
        // Starting at 1 leaves row 0 open, so the wall alone forces a detour but doesn't cut off
        // the target.
        for (var z = 1; z < Rows; z++)
            Block(WallColumn, z, true);
        Refresh();
    }

    public void Clear()
    {
        for (var i = 0; i < map.datas.Length; i++)
            Block(i % Columns, i / Columns, false);
        Refresh();
    }

    protected override void OnFrame()
    {
        if (Route != null && nextPoint < Route.Count)
        {
            // MoveTowards stops on the point without passing it, so the comparison below can
            // succeed.
            place = Vector3.MoveTowards(place, Route[nextPoint], CellsASecond * Clock.Delta);
            if (place == Route[nextPoint])
                nextPoint++;
        }
        walker.Owner.LocalPosition = OnPage(place);
    }

    /// <summary>
    /// Centres the grid on the page, 25 higher: Start, at x 0.5 and z 5.5, lands on (-399, 25).
    /// </summary>
    private static Vector3 OnPage(Vector3 position) =>
        new((position.x - Columns / 2f) * CellSize, (position.z - Rows / 2f) * CellSize + 25, 0);

    private void Change(int x, int z)
    {
        Block(x, z, !map.GetCellData(x, z).IsBlock());
        Refresh();
    }

    /// <summary>
    /// Leaves the route as it was, so callers can change many cells and refresh once.
    /// </summary>
    private void Block(int x, int z, bool isBlocked)
    {
        map.GetCellData(x, z).BarrierType = isBlocked ? (byte)1 : (byte)0;
        cells[x + z * Columns].Color = isBlocked ? GallerySkin.Ink : Color.White;
    }

    private void Refresh()
    {
        Route = new QVFourPath(map).FindPath(Start, Target);
        nextPoint = int.MaxValue;
        var used = 0;
        var from = Start;
        foreach (var to in Route ?? [])
        {
            // A stretch of 3 cells gets 6 dots, the last on its end. A stretch under half a cell
            // gets none, and the division by steps is never reached.
            var steps = (int)(Vector3.Distance(from, to) * DotsACell);
            for (var i = 1; i <= steps; i++)
                ShowDot(used++, Vector3.Lerp(from, to, (float)i / steps));
            from = to;
        }
        for (; used < dots.Count; used++)
            dots[used].Owner.SetActive(false);
    }

    private void ShowDot(int index, Vector3 position)
    {
        // Dots are reused and the list grows by one at a time, so indices must come in order from
        // 0.
        if (index == dots.Count)
            dots.Add(Mark("dot", position, 14));
        dots[index].Owner.LocalPosition = OnPage(position);
        dots[index].Owner.SetActive(true);
    }

    private Sprite Mark(string sprite, Vector3 position, int size = 34)
    {
        var at = OnPage(position);
        var mark = kit.Sprite(Owner, sprite, at.x, at.y, size, size, 3);
        mark.Kind = SpriteKind.Simple;
        return mark;
    }
}
