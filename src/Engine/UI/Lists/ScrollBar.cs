namespace Engine;

/// <summary>A slider whose foreground is as long as the visible part of something larger, and stands where that part lies.</summary>
public class ScrollBar : Slider
{
    private float grip;

    /// <summary>The wheel was turned over the bar.</summary>
    public event Action<float>? Turned;

    [Stored]
    public float BarSize
    {
        get;
        set
        {
            if (field == value)
                return;
            field = Math.Clamp(value, 0, 1);
            if (Owner is { IsAwake: true })
                Show();
        }
    } = 1;

    public override void Show()
    {
        if (Foreground.Alive() is not { } bar || Background.Alive() is not { } track)
            return;
        // Where all is visible there is nothing to scroll.
        bar.Enabled = track.Enabled = BarSize < 1;
        var rect = track.LocalRect;
        var hidden = (1 - BarSize) * (IsInverted ? 1 - Value : Value);
        // Scrolled down means a bar further down, so a vertical one counts from the top.
        var place = IsVertical
            ? new Vector3(rect.Center.x, rect.YMax - rect.height * (hidden + BarSize / 2), 0)
            : new Vector3(rect.x + rect.width * (hidden + BarSize / 2), rect.Center.y, 0);
        if (IsVertical)
            bar.Height = (int)MathF.Round(rect.height * BarSize);
        else
            bar.Width = (int)MathF.Round(rect.width * BarSize);
        bar.Owner.Position = track.Owner.TransformPoint(place);
    }

    protected internal override void OnPress(bool pressed)
    {
        if (pressed)
        {
            var at = PartUnderPointer();
            var start = (1 - BarSize) * Value;
            // Touched beside the bar, it jumps there; on it, it keeps to the finger.
            grip = at >= start && at <= start + BarSize ? at - start : BarSize / 2;
        }
        base.OnPress(pressed);
    }

    protected internal override void OnScroll(float steps) => Turned?.Invoke(steps);

    protected override void Follow()
    {
        if (BarSize < 1)
            Value = (PartUnderPointer() - grip) / (1 - BarSize);
    }

    private float PartUnderPointer()
    {
        if (WidgetEvents.CurrentCamera.Alive() is not { } camera)
            return 0;
        var part = ValueAt(camera.ScreenToWorld(new Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0)));
        return IsVertical ? 1 - part : part;
    }
}
