/*
 * Holds the fixed palette that Gui multiplies by its own Color before filling or writing, so one
 * tint shifts them together and a white one leaves them as written here.
 */
namespace Engine;

/// <summary>The look of the immediate-mode controls.</summary>
internal static class GuiColors
{
    public static readonly Color Panel = new(0.12f, 0.09f, 0.17f, 0.88f);
    public static readonly Color Control = new(0.32f, 0.25f, 0.4f, 0.95f);
    public static readonly Color Over = new(0.42f, 0.34f, 0.52f, 0.95f);
    public static readonly Color Held = new(0.85f, 0.5f, 0.25f, 0.95f);
    public static readonly Color Field = new(0.06f, 0.05f, 0.1f, 0.9f);
    public static readonly Color Mark = new(1, 0.72f, 0.35f);
    public static readonly Color Title = new(1, 0.86f, 0.66f);
}
