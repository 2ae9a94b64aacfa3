/*
 * Keeps a stack of lines, each an area with a cursor, and turns sizes into rectangles that Gui
 * draws and tests. A control takes the rectangle at the top line's cursor, then moves that cursor
 * on. Begin and End calls must pair up, because an End pops whatever line is on top. Gui.Show
 * clears the stack each frame, while measured scroll sizes stay for the next one.
 */
namespace Engine;

/// <summary>Places immediate-mode controls one after another, downwards or, in a row, to the right.</summary>
public static class GuiLayout
{
    private const float Gap = 4;

    private static readonly Stack<Line> Lines = [];
    /// <summary>
    /// Keyed by a view's turn within the frame, so a view that appears or vanishes shifts the keys
    /// of those after it.
    /// </summary>
    private static readonly Dictionary<int, Vector2> ScrolledSizes = [];
    private static int nextScroll;
    private static int scrollFrame;

    private sealed class Line
    {
        public Rect Area;
        public Vector2 Next;
        public float Thickness;
        public bool IsRow;
        public int Scroll = -1;
    }

    private static Line Current
    {
        get
        {
            // With no area open, controls get one that keeps ten pixels from the left, top and
            // bottom of the screen.
            if (Lines.Count == 0)
                BeginArea(new Rect(10, 10, 400, Screen.Height - 20));
            return Lines.Peek();
        }
    }

    /// <summary>Controls that follow stand in this rectangle.</summary>
    public static void BeginArea(Rect area) => Lines.Push(new Line { Area = area, Next = new Vector2(area.x, area.y) });

    public static void EndArea() => Lines.Pop();

    /// <summary>Forgets areas that nobody ended.</summary>
    internal static void Reset() => Lines.Clear();

    public static void BeginHorizontal()
    {
        var above = Current;
        Lines.Push(new Line { Area = above.Area with { x = above.Next.x, y = above.Next.y }, Next = above.Next, IsRow = true });
    }

    public static void EndHorizontal()
    {
        var row = Lines.Pop();
        // A row counts in the outer line as one control: heights 20 and 28 move a column down by
        // 28 plus the gap.
        Advance(Current, new Vector2(row.Next.x - row.Area.x, row.Thickness));
    }

    /// <summary>The rest of the area shows a part of what follows; gives the part's new place.</summary>
    public static Vector2 BeginScrollView(Vector2 scrolled, float height = 0)
    {
        if (scrollFrame != Clock.FrameCount)
            (scrollFrame, nextScroll) = (Clock.FrameCount, 0);
        var line = Current;
        var view = new Rect(line.Next.x, line.Next.y, line.Area.XMax - line.Next.x, height > 0 ? height : line.Area.YMax - line.Next.y);
        Advance(line, new Vector2(view.width, view.height));
        // How much there is to scroll is known from the frame before.
        var key = nextScroll++;
        // A key not met before gives a zero size, so the view's first frame has no bar and stands
        // at the top.
        scrolled = Gui.BeginScrollView(view, scrolled, ScrolledSizes.GetValueOrDefault(key));
        // Starts at zero because Gui has just moved the origin to the view's corner, less the
        // scroll.
        Lines.Push(new Line { Area = new Rect(0, 0, view.width - 16, 1e5f), Scroll = key });
        return scrolled;
    }

    public static void EndScrollView()
    {
        var line = Lines.Pop();
        // The area began at zero, so the cursor is the content's height, last gap included.
        ScrolledSizes[line.Scroll] = new Vector2(line.Area.width, line.Next.y);
        Gui.EndScrollView();
    }

    public static void Space(float pixels)
    {
        var line = Current;
        line.Next += line.IsRow ? new Vector2(pixels, 0) : new Vector2(0, pixels);
    }

    public static void Label(string text, float width = 0)
    {
        var line = Current;
        var size = Gui.Measure(text);
        var room = line.Area.XMax - line.Next.x;
        // Estimates wrapping from the unbroken width: 500 pixels of text in a room of 200 reserve
        // 3 lines. Rows and fixed widths reserve one.
        var lines = width <= 0 && size.x > room && !line.IsRow ? MathF.Ceiling(size.x / room) : 1;
        Gui.Label(Take(width > 0 ? width : Math.Min(size.x + 2, room), size.y + Gui.FontSize * (0.4f + (lines - 1) * TextLayout.LinePitch)), text);
    }

    public static bool Button(string text, float width = 0) =>
        Gui.Button(Take(width > 0 ? width : Gui.Measure(text).x + 20, Gui.FontSize * 1.8f), text);

    public static bool Toggle(bool value, string text, float width = 0) =>
        Gui.Toggle(Take(width > 0 ? width : Gui.Measure(text).x + Gui.FontSize * 2, Gui.FontSize * 1.6f), value, text);

    public static string TextField(string text, float width = 0) =>
        Gui.TextField(Take(width > 0 ? width : Current.Area.XMax - Current.Next.x, Gui.FontSize * 1.8f), text);

    private static Rect Take(float width, float height)
    {
        var line = Current;
        var rect = new Rect(line.Next.x, line.Next.y, width, height);
        Advance(line, new Vector2(width, height));
        return rect;
    }

    private static void Advance(Line line, Vector2 size)
    {
        if (line.IsRow)
        {
            line.Next.x += size.x + Gap;
            line.Thickness = Math.Max(line.Thickness, size.y);
        }
        else
            line.Next.y += size.y + Gap;
    }
}
