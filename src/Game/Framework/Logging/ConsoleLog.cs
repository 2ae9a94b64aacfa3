/*
 * Collects engine messages while enabled and draws them in a draggable window. Receive brings each
 * message to the main thread, HandleLog stores it, and OnGui draws the list through ConsoleWindow
 * while show is set. Messages are collected while the window is closed too, so opening it shows
 * what came before.
 */
namespace Game;

/// <summary>The on-screen debug console: shows the engine's messages in a window that the back-quote key opens.</summary>
public sealed class ConsoleLog : Component
{
    public const float version = 1.0f;

    private const int WindowId = 123456;
    private const int MostEntries = 1000;
    private const float Margin = 20;

    /// <summary>The button of the developers' panel stays free.</summary>
    private const float Top = 64;

    private const int ToggleWidth = 100;

    private readonly List<(string Message, string Stack, LogKind Kind)> entries = [];
    private Rect windowRect;
    private Vector2 scrollPos;
    private bool collapse;
    private bool toEnd = true;

    /// <summary>Whether the window is open.</summary>
    public bool show;

    public KeyCode toggleKey = KeyCode.BackQuote;

    /// <summary>Takes a message in; the oldest goes once there are too many to scroll through.</summary>
    public void HandleLog(string message, string stackTrace, LogKind type)
    {
        // Removing before adding keeps the list at 1000: the 1001st message pushes out the first.
        if (entries.Count == MostEntries)
            entries.RemoveAt(0);
        entries.Add((message, stackTrace, type));
    }

    protected override void OnCreated() =>
        windowRect = new Rect(Margin, Top, Screen.Width - 2 * Margin, Screen.Height - Top - Margin);

    protected override void OnEnabled() => EngineLog.Received += Receive;

    protected override void OnDisabled() => EngineLog.Received -= Receive;

    protected override void OnFrame()
    {
        if (Input.IsKeyPressed(toggleKey))
            show = !show;
    }

    protected override void OnGui()
    {
        // The returned rectangle is kept, since dragging moves the window and the next draw must
        // start from there.
        if (show)
            windowRect = Gui.Window(WindowId, windowRect, ConsoleWindow, "Console");
    }

    private void Receive(string message, string stackTrace, LogKind type)
    {
        // The list has no lock, so messages from other threads are posted and may land after later
        // ones from the main thread.
        if (MainThread.IsCurrent)
            HandleLog(message, stackTrace, type);
        else
            MainThread.Post(() => HandleLog(message, stackTrace, type));
    }

    private void ConsoleWindow(int id)
    {
        var fontSize = Gui.FontSize;
        Gui.FontSize = 20;
        // Asks for an offset past any content to show the newest messages; while toEnd is on, this
        // overrides manual scrolling at every draw.
        if (toEnd)
            scrollPos.y = float.MaxValue;
        scrollPos = GuiLayout.BeginScrollView(scrollPos, windowRect.height - 100);
        // Runs by index because a message logged during drawing changes the list, which would make
        // a foreach throw.
        for (var i = 0; i < entries.Count; i++)
        {
            var (message, stack, kind) = entries[i];
            // Compares only the text with the direct predecessor, ignoring kind and stack: A, A,
            // B, A is shown as A, B, A.
            if (collapse && i > 0 && entries[i - 1].Message == message)
                continue;
            var isError = kind is LogKind.Error or LogKind.Exception;
            Gui.Color = isError ? Color.Red : kind == LogKind.Warning ? Color.Yellow : Color.White;
            GuiLayout.Label(isError ? message + "\n" + stack : message);
        }
        GuiLayout.EndScrollView();
        // Colour and font size are shared by whatever is drawn next, so both are reset before the
        // buttons.
        Gui.Color = Color.White;
        Gui.FontSize = fontSize;

        GuiLayout.BeginHorizontal();
        if (GuiLayout.Button("Clear"))
            entries.Clear();
        collapse = GuiLayout.Toggle(collapse, "Collapse", ToggleWidth);
        toEnd = GuiLayout.Toggle(toEnd, "ToEnd", ToggleWidth);
        GuiLayout.EndHorizontal();
        Gui.DragWindow(new Rect(0, 0, 10000, 20));
    }
}
