namespace Game;

/// <summary>How buttons of the battle's screen look when they can be used and when not. They take clicks either way, to say why not.</summary>
public static class FightButton
{
    private static readonly Color Touched = new(225 / 255f, 200 / 255f, 150 / 255f);
    private static readonly Color Gray = new(0.5f, 0.5f, 0.5f);

    public static void ShowUsable(Button button) => Paint(button, Color.White, Touched, Gray);

    public static void ShowUnusable(Button button, Color color) => Paint(button, color, color, color);

    public static void ShowUnusable(Button button) => ShowUnusable(button, Gray);

    private static void Paint(Button button, Color normal, Color touched, Color disabled)
    {
        if (button.NormalColor == normal && button.HoverColor == touched)
            return;
        button.NormalColor = normal;
        button.HoverColor = button.PressedColor = touched;
        button.DisabledColor = disabled;
        button.ShowState();
    }
}
