/*
 * Draws a draggable window in immediate mode: its controls are issued anew on each GUI pass, and
 * the fields carry their values from one pass to the next.
 */
namespace Sample.Gallery;

/// <summary>A developer panel made of immediate-mode controls.</summary>
public sealed class GalleryTools : Component
{
    private Rect window = new(620, 60, 380, 300);
    private Vector2 scrolled;
    private string note = "type here";
    private bool detailed = true;

    public int Pressed { get; private set; }

    /// <summary>
    /// Follows the window as it is dragged; at the starting place of 620 and 60 it gives 660 and
    /// 104.
    /// </summary>
    public Vector2 ButtonPlace => new(window.x + 40, window.y + 44);

    protected override void OnGui() => window = Gui.Window(1, window, _ => Draw(), "Tools");

    private void Draw()
    {
        if (GuiLayout.Button($"Pressed {Pressed}"))
            Pressed++;
        note = GuiLayout.TextField(note);
        GuiLayout.BeginHorizontal();
        detailed = GuiLayout.Toggle(detailed, "Details");
        // The floor of 0.001 avoids a division by zero and caps the figure at 1000.
        GuiLayout.Label($"{1 / Math.Max(0.001f, Clock.UnscaledDelta):0} frames a second");
        GuiLayout.EndHorizontal();
        scrolled = GuiLayout.BeginScrollView(scrolled);
        if (detailed)
            for (var i = 1; i <= 20; i++)
                GuiLayout.Label($"[FFC857]{i:00}[-] a line of the log");
        GuiLayout.EndScrollView();
        Gui.DragWindow(new Rect(0, 0, window.width, 24));
    }
}
