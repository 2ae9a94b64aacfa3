namespace Engine;

/// <summary>Shows a value from 0 to 1 by the length of a widget, and moves a thumb along if there is one.</summary>
public class ProgressBar : PointerReceiver
{
    // Stored, because a copy of a half-full bar must know how long it can grow.
    [Stored] private int fullWidth;
    [Stored] private int fullHeight;

    /// <summary>The part that grows. Sprites that are filled keep their size and fill instead.</summary>
    [Stored] public Widget? Foreground { get; set; }

    [Stored] public Widget? Background { get; set; }

    /// <summary>Stands where the value ends.</summary>
    [Stored] public SceneObject? Thumb { get; set; }

    [Stored] public bool IsVertical { get; set; }

    /// <summary>Runs from the right, or from the top.</summary>
    [Stored] public bool IsInverted { get; set; }

    /// <summary>Number of positions the value can take; 0 or 1 lets it take any.</summary>
    [Stored] public int Steps { get; set; }

    [Stored]
    public float Value
    {
        get => Steps > 1 ? MathF.Round(field * (Steps - 1)) / (Steps - 1) : field;
        set
        {
            var before = Value;
            field = Math.Clamp(value, 0, 1);
            if (Value == before || Owner is not { IsAwake: true })
                return;
            Show();
            Changed?.Invoke();
        }
    }

    /// <summary>The value became another one, by the user or by code.</summary>
    public event Action? Changed;

    protected internal override void OnCreated() => Show();

    /// <summary>Brings the picture in line with the value.</summary>
    public virtual void Show()
    {
        var value = Value;
        if (Foreground.Alive() is { } foreground)
        {
            // The value may be set before the bar has ever been active.
            if (fullWidth == 0)
                (fullWidth, fullHeight) = (foreground.Width, foreground.Height);
            if (foreground is Sprite { Kind: SpriteKind.Filled } filled)
                filled.FillAmount = value;
            else
            {
                foreground.Enabled = value > 0.001f;
                if (IsVertical)
                    foreground.Height = (int)MathF.Round(fullHeight * value);
                else
                    foreground.Width = (int)MathF.Round(fullWidth * value);
            }
        }
        if (Thumb.Alive() is { } thumb && (Background ?? Foreground) is { } track)
            thumb.Position = track.Owner.TransformPoint(PointAt(track, value));
    }

    /// <summary>The value under a world point on the track.</summary>
    protected float ValueAt(Vector3 world)
    {
        if ((Background ?? Foreground) is not { } track)
            return Value;
        var local = track.Owner.InverseTransformPoint(world);
        var rect = track.LocalRect;
        var part = IsVertical ? (local.y - rect.y) / Math.Max(1, rect.height) : (local.x - rect.x) / Math.Max(1, rect.width);
        return Math.Clamp(IsInverted ? 1 - part : part, 0, 1);
    }

    private Vector3 PointAt(Widget track, float value)
    {
        var rect = track.LocalRect;
        var part = IsInverted ? 1 - value : value;
        return IsVertical
            ? new Vector3(rect.Center.x, rect.y + rect.height * part, 0)
            : new Vector3(rect.x + rect.width * part, rect.Center.y, 0);
    }
}
