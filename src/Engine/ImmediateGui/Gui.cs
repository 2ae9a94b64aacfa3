namespace Engine;

/// <summary>
/// Controls that exist only while code calls them, from the GUI hook of components: for developer panels and full-screen
/// fades. Rectangles are in pixels from the top left; everything lies above the widgets.
/// </summary>
public static class Gui
{
    private static readonly GuiPainter Painter = new();
    private static readonly Stack<(Vector2 Origin, Rect Clip)> Groups = [];
    private static readonly List<Rect> Covered = [];
    private static readonly List<Rect> CoveredBefore = [];
    private static readonly Dictionary<int, Vector2> Grips = [];
    private static Vector2 origin;
    private static Vector2 moved;
    private static Rect clip = Everything;
    private static int nextControl;
    private static int heldControl = -1;
    private static int keyControl = -1;
    private static int currentWindow = -1;

    private static Rect Everything => new(-1e6f, -1e6f, 2e6f, 2e6f);

    /// <summary>Tints every control that follows; reset each frame.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>Controls of a smaller depth cover those of a larger one; reset each frame.</summary>
    public static int Depth
    {
        get => Painter.Depth;
        set => Painter.Depth = value;
    }

    public static int FontSize { get; set; } = 16;

    /// <summary>Whether the pointer was over a control in the last frame; widgets below then stay untouched.</summary>
    public static bool IsPointerOver
    {
        get
        {
            foreach (var rect in CoveredBefore)
            {
                if (rect.Contains(ScreenPointer))
                    return true;
            }
            return false;
        }
    }

    /// <summary>The pointer as controls see it.</summary>
    public static Vector2 Pointer => ScreenPointer - origin;

    private static Vector2 ScreenPointer => new(Input.PointerPosition.x, Screen.Height - Input.PointerPosition.y);

    public static void Label(Rect rect, string text) => Painter.Text(ToScreen(rect), text, FontSize, Color, TextAlignment.Left, clip);

    public static void Box(Rect rect, string text = "")
    {
        Cover(rect);
        Painter.Fill(ToScreen(rect), GuiColors.Panel * Color, clip);
        if (text.Length > 0)
            Painter.Text(ToScreen(rect with { height = FontSize * 1.6f }), text, FontSize, GuiColors.Title * Color, TextAlignment.Center, clip);
    }

    public static void DrawTexture(Rect rect, Texture texture) => Painter.Picture(ToScreen(rect), texture, Color, clip);

    /// <summary>True once, in the frame in which it is let go.</summary>
    public static bool Button(Rect rect, string text)
    {
        var (isOver, isHeld, clicked) = Touch(rect);
        Painter.Fill(Shrink(ToScreen(rect)), (isHeld ? GuiColors.Held : isOver ? GuiColors.Over : GuiColors.Control) * Color, clip);
        Painter.Text(ToScreen(rect), text, FontSize, Color, TextAlignment.Center, clip);
        return clicked;
    }

    public static bool Toggle(Rect rect, bool value, string text)
    {
        var (isOver, _, clicked) = Touch(rect);
        var side = Math.Min(rect.height, FontSize * 1.2f);
        var box = new Rect(rect.x, rect.y + (rect.height - side) / 2, side, side);
        Painter.Fill(ToScreen(box), (isOver ? GuiColors.Over : GuiColors.Control) * Color, clip);
        if (value != clicked)
            Painter.Fill(ToScreen(new Rect(box.x + side * 0.25f, box.y + side * 0.25f, side * 0.5f, side * 0.5f)), GuiColors.Mark * Color, clip);
        Painter.Text(ToScreen(new Rect(rect.x + side + 6, rect.y, rect.width - side - 6, rect.height)), text, FontSize, Color, TextAlignment.Left, clip);
        return value != clicked;
    }

    /// <summary>Gives the text as the user left it.</summary>
    public static string TextField(Rect rect, string text)
    {
        var control = nextControl;
        var (isOver, _, clicked) = Touch(rect);
        if (clicked)
            keyControl = control;
        else if (keyControl == control && Input.IsButtonPressed(0) && !isOver)
            keyControl = -1;
        var writes = keyControl == control;
        if (writes)
        {
            if (Input.StruckKey == KeyCode.Backspace && text.Length > 0)
                text = text[..^1];
            text += Input.TypedText;
        }
        Painter.Fill(Shrink(ToScreen(rect)), (writes ? GuiColors.Over : GuiColors.Field) * Color, clip);
        var caret = writes && Clock.UnscaledNow % 1 < 0.5f ? "|" : "";
        Painter.Text(ToScreen(new Rect(rect.x + 6, rect.y, rect.width - 12, rect.height)), text + caret, FontSize, Color, TextAlignment.Left, clip);
        return text;
    }

    /// <summary>A titled panel with controls of its own, whose rectangles count from its corner. Gives its place, which the user may change.</summary>
    public static Rect Window(int id, Rect rect, Action<int> content, string title)
    {
        Box(rect, title);
        BeginGroup(rect);
        var outer = currentWindow;
        (currentWindow, moved) = (id, Vector2.Zero);
        try
        {
            GuiLayout.BeginArea(new Rect(8, FontSize * 1.8f, rect.width - 16, rect.height - FontSize * 1.8f - 8));
            content(id);
        }
        finally
        {
            GuiLayout.EndArea();
            currentWindow = outer;
            EndGroup();
        }
        return new Rect(rect.x + moved.x, rect.y + moved.y, rect.width, rect.height);
    }

    /// <summary>Called inside a window: that part of it moves the window when dragged.</summary>
    public static void DragWindow(Rect grip)
    {
        var (_, isHeld, _) = Touch(grip);
        if (isHeld && Grips.TryGetValue(currentWindow, out var last))
            moved += ScreenPointer - last;
        if (isHeld)
            Grips[currentWindow] = ScreenPointer;
        else
            Grips.Remove(currentWindow);
    }

    /// <summary>What follows counts from the rectangle's corner and shows only inside it.</summary>
    public static void BeginGroup(Rect rect)
    {
        Groups.Push((origin, clip));
        var place = ToScreen(rect);
        clip = Intersect(clip, place);
        origin = new Vector2(place.x, place.y);
    }

    public static void EndGroup() => (origin, clip) = Groups.Pop();

    /// <summary>Shows a part of something larger; gives the part's new place after the wheel and the bar had their say.</summary>
    public static Vector2 BeginScrollView(Rect view, Vector2 scrolled, Vector2 contentSize)
    {
        var furthest = Math.Max(0, contentSize.y - view.height);
        if (IsOver(view) && Input.Wheel.y != 0)
            scrolled.y -= Input.Wheel.y * FontSize * 3;
        if (furthest > 0)
        {
            var track = new Rect(view.XMax - 12, view.y, 12, view.height);
            var length = Math.Max(24, view.height * view.height / contentSize.y);
            var (isOver, isHeld, _) = Touch(track);
            if (isHeld)
                scrolled.y = (Pointer.y - view.y - length / 2) / (view.height - length) * furthest;
            scrolled.y = Math.Clamp(scrolled.y, 0, furthest);
            Painter.Fill(ToScreen(track), GuiColors.Field * Color, clip);
            var bar = new Rect(track.x + 2, view.y + (view.height - length) * scrolled.y / furthest, 8, length);
            Painter.Fill(ToScreen(bar), (isOver ? GuiColors.Over : GuiColors.Control) * Color, clip);
        }
        else
            scrolled.y = 0;
        BeginGroup(view with { width = view.width - 14 });
        origin -= scrolled;
        return scrolled;
    }

    public static void EndScrollView() => EndGroup();

    /// <summary>Draws what this frame's calls asked for, and forgets it.</summary>
    internal static void Show()
    {
        if (Input.CursorPicture.Alive() is { } cursor && Input.CursorVisible)
        {
            Depth = int.MinValue;
            Painter.Picture(
                new Rect(ScreenPointer.x - Input.CursorHotSpot.x, ScreenPointer.y - Input.CursorHotSpot.y, cursor.Width, cursor.Height),
                cursor, Color.White, Everything);
        }
        Painter.Show();
        if (!Input.IsButtonHeld(0))
            heldControl = -1;
        CoveredBefore.Clear();
        CoveredBefore.AddRange(Covered);
        Covered.Clear();
        Groups.Clear();
        GuiLayout.Reset();
        (origin, clip, nextControl, Color, Depth) = (Vector2.Zero, Everything, 0, Color.White, 0);
    }

    /// <summary>Width and height of a text at the present size.</summary>
    public static Vector2 Measure(string text) => Painter.Measure(text, FontSize);

    private static (bool IsOver, bool IsHeld, bool Clicked) Touch(Rect rect)
    {
        var control = nextControl++;
        Cover(rect);
        var isOver = IsOver(rect);
        if (isOver && Input.IsButtonPressed(0))
            heldControl = control;
        var isHeld = heldControl == control;
        return (isOver, isHeld, isHeld && isOver && Input.IsButtonReleased(0));
    }

    private static bool IsOver(Rect rect) => rect.Contains(Pointer) && clip.Contains(ScreenPointer);

    private static void Cover(Rect rect) => Covered.Add(Intersect(clip, ToScreen(rect)));

    private static Rect ToScreen(Rect rect) => new(rect.x + origin.x, rect.y + origin.y, rect.width, rect.height);

    /// <summary>Controls side by side keep a gap between them, which still belongs to them.</summary>
    private static Rect Shrink(Rect rect) => new(rect.x + 1, rect.y + 1, Math.Max(0, rect.width - 2), Math.Max(0, rect.height - 2));

    private static Rect Intersect(Rect a, Rect b)
    {
        var (x, y) = (Math.Max(a.x, b.x), Math.Max(a.y, b.y));
        return new Rect(x, y, Math.Max(0, Math.Min(a.XMax, b.XMax) - x), Math.Max(0, Math.Min(a.YMax, b.YMax) - y));
    }
}
