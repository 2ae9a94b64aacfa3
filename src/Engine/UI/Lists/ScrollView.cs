namespace Engine;

/// <summary>
/// Lets the content of a clipped panel be dragged. It moves its own object and shifts the panel's clip region
/// the other way, so the window onto the content stays in place. Drags on anything inside reach it by themselves.
/// </summary>
public class ScrollView : Component
{
    private const float SpringStrength = 8;
    private const float Friction = 4;
    private const float WheelStrength = 18;

    /// <summary>A long frame is flown in parts, or the content would be far past its end before it slows down.</summary>
    private const float LongestFlight = 0.02f;

    private DrawPanel? panel;
    private Bounds? bounds;
    private Vector2 speed;
    private Vector2 sinceFrame;
    private float turned;
    private bool isHeld;
    private bool isDragging;
    private bool isMoving;
    private bool barsAreOld = true;
    private bool movesBars;

    [Stored] public ScrollMovement Movement { get; set; }
    [Stored] public ScrollEffect Effect { get; set; } = ScrollEffect.MomentumAndSpring;

    /// <summary>Brings content back that lies outside after a drag.</summary>
    [Stored] public bool StaysWithin { get; set; } = true;

    /// <summary>Content that fits can't be dragged.</summary>
    [Stored] public bool StopsWhenFitting { get; set; }

    /// <summary>Units for one step of the wheel.</summary>
    [Stored] public float WheelStep { get; set; } = 60;

    /// <summary>The corner or side of the content that is shown at first.</summary>
    [Stored] public Pivot ContentPivot { get; set; } = Pivot.TopLeft;

    [Stored] public ScrollBar? HorizontalBar { get; set; }
    [Stored] public ScrollBar? VerticalBar { get; set; }

    public Action? DragStarted { get; set; }
    public Action? DragFinished { get; set; }

    public DrawPanel Panel => panel ??= Owner.GetOrAddComponent<DrawPanel>();

    public bool MovesHorizontally => Movement != ScrollMovement.Vertical;
    public bool MovesVertically => Movement != ScrollMovement.Horizontal;

    /// <summary>A finger rests on the content, whether it drags or not.</summary>
    public bool IsHeld => isHeld;

    /// <summary>
    /// Tells the box around the content in place of the widgets below, for lists whose rows exist only near the view.
    /// It is asked anew each time, so the ends may move while the content is being dragged.
    /// </summary>
    public Func<Bounds>? ContentMeasure { get; set; }

    /// <summary>The box around the content in the panel's space.</summary>
    public Bounds ContentBounds => ContentMeasure?.Invoke() ?? (bounds ??= Widget.BoundsBelow(Owner, Owner));

    /// <summary>Whether the content is larger than the view, or may be dragged all the same.</summary>
    public bool CanScroll
    {
        get
        {
            if (!StopsWhenFitting)
                return true;
            var (clip, size) = (Panel.FinalClipRegion, ContentBounds.Size);
            return MovesHorizontally && size.x > clip.z + 0.5f || MovesVertically && size.y > clip.w + 0.5f;
        }
    }

    /// <summary>Has the content measured anew; it also happens at each press.</summary>
    public void InvalidateBounds()
    {
        bounds = null;
        barsAreOld = true;
    }

    /// <summary>Shows the content's beginning, as its pivot says.</summary>
    public virtual void ResetPosition()
    {
        DisableSpring();
        InvalidateBounds();
        speed = Vector2.Zero;
        var pivot = ContentPivot.Offset();
        SetScrolled(pivot.x, 1 - pivot.y);
    }

    /// <summary>Scrolls to a part of the way: (0, 0) shows the upper left end, (1, 1) the lower right one.</summary>
    public void SetScrolled(float x, float y)
    {
        var (clip, content) = (Panel.FinalClipRegion, ContentBounds);
        var soft = Panel.Clipping == Clipping.Soft ? Panel.ClipSoftness : Vector2.Zero;
        var from = new Vector2(
            Mix(content.Min.x, content.Max.x, x) - Mix(clip.x - clip.z / 2 + soft.x, clip.x + clip.z / 2 - soft.x, x),
            Mix(content.Max.y, content.Min.y, y) - Mix(clip.y + clip.w / 2 - soft.y, clip.y - clip.w / 2 + soft.y, y));
        MoveRelative(new Vector3(MovesHorizontally ? -from.x : 0, MovesVertically ? -from.y : 0, 0));

        static float Mix(float a, float b, float t) => a + (b - a) * t;
    }

    /// <summary>Moves the content by some units.</summary>
    public virtual void MoveRelative(Vector3 way)
    {
        if (way.SquaredMagnitude == 0)
            return;
        Owner.LocalPosition += way;
        Panel.ClipOffset -= (Vector2)way;
        barsAreOld = true;
    }

    public void DisableSpring()
    {
        if (Owner.GetComponent<SpringMover>() is { } spring)
            spring.Enabled = false;
    }

    /// <summary>Pulls the content back inside the view; false when it lies well.</summary>
    public virtual bool RestrictWithinBounds(bool instant)
    {
        var way = ConstrainOffset();
        if (way.SquaredMagnitude <= 0.1f)
            return false;
        if (instant || Effect != ScrollEffect.MomentumAndSpring)
        {
            MoveRelative(way);
            speed = Vector2.Zero;
        }
        else
        {
            var target = Owner.LocalPosition + way;
            SpringMover.Begin(Owner, new Vector3(MathF.Round(target.x), MathF.Round(target.y), target.z), SpringStrength);
        }
        return true;
    }

    /// <summary>The content flies on after a flick; a touch then stops it and means nothing else.</summary>
    internal bool IsFlying => isMoving && speed.Magnitude > 60;

    internal void Press(bool pressed)
    {
        isHeld = pressed;
        if (pressed)
        {
            InvalidateBounds();
            speed = sinceFrame = Vector2.Zero;
            turned = 0;
            DisableSpring();
            return;
        }
        if (!isDragging)
        {
            if (StaysWithin)
                RestrictWithinBounds(false);
            return;
        }
        isDragging = false;
        isMoving = true;
        if (StaysWithin && Effect == ScrollEffect.MomentumAndSpring && RestrictWithinBounds(false))
            speed = Vector2.Zero;
        DragFinished?.Invoke();
    }

    internal void Drag(Vector2 pixels)
    {
        if (!CanScroll || !Enabled)
            return;
        if (!isDragging)
        {
            isDragging = true;
            DragStarted?.Invoke();
        }
        var camera = Camera.ForLayer(Owner.Layer);
        var scale = PixelGrid.PixelsPerUnit(camera) * MathF.Abs(Owner.Parent?.WorldScale.x ?? 1);
        if (scale <= 0)
            return;
        var way = new Vector3(MovesHorizontally ? pixels.x / scale : 0, MovesVertically ? pixels.y / scale : 0, 0);
        if (Effect == ScrollEffect.MomentumAndSpring && StaysWithin)
        {
            // Past its end the content follows with half the way only.
            var outside = ConstrainOffset();
            if (outside.x * way.x < 0)
                way.x /= 2;
            if (outside.y * way.y < 0)
                way.y /= 2;
        }
        MoveRelative(way);
        sinceFrame += (Vector2)way;
        if (StaysWithin && Effect != ScrollEffect.MomentumAndSpring)
            RestrictWithinBounds(true);
    }

    internal void Scroll(float steps)
    {
        if (!CanScroll || !Enabled)
            return;
        InvalidateBounds();
        DisableSpring();
        turned += steps * WheelStep;
    }

    protected internal override void OnStart()
    {
        foreach (var bar in (ReadOnlySpan<ScrollBar?>)[HorizontalBar, VerticalBar])
        {
            bar?.Changed += FollowBars;
            bar?.Turned += Scroll;
        }
    }

    protected internal override void OnLateFrame()
    {
        var delta = Clock.UnscaledDelta;
        if (isHeld && delta > 0)
        {
            speed = Vector2.Lerp(speed, sinceFrame / delta, 0.5f);
            sinceFrame = Vector2.Zero;
        }
        else
        {
            for (var left = delta; isMoving && left > 0; left -= LongestFlight)
                Coast(MathF.Min(left, LongestFlight));
        }
        if (turned != 0)
            Turn(delta);
        if (barsAreOld)
            ShowOnBars();
    }

    /// <summary>Goes a part of the way that the wheel still asks for.</summary>
    private void Turn(float delta)
    {
        var way = MathF.Abs(turned) < 0.5f ? turned : turned * SpringMover.Part(WheelStrength, delta);
        turned -= way;
        MoveRelative(MovesVertically ? new Vector3(0, -way, 0) : new Vector3(way, 0, 0));
        if (StaysWithin && RestrictWithinBounds(true))
            turned = 0;
    }

    private void Coast(float delta)
    {
        if (Effect != ScrollEffect.None && speed.Magnitude > 10)
        {
            MoveRelative(speed * delta);
            speed *= MathF.Exp(-Friction * delta);
            if (!StaysWithin || ConstrainOffset().SquaredMagnitude <= 0.1f)
                return;
            // Past the end it slows down quickly before the spring takes over.
            speed *= Effect == ScrollEffect.MomentumAndSpring ? MathF.Exp(-20 * delta) : 0;
            if (speed.Magnitude > 60)
                return;
        }
        (speed, isMoving) = (Vector2.Zero, false);
        if (StaysWithin && Owner.GetComponent<SpringMover>() is not { Enabled: true })
            RestrictWithinBounds(false);
    }

    private Vector3 ConstrainOffset()
    {
        var content = ContentBounds;
        var way = Panel.ConstrainOffset(content.Min, content.Max);
        return new Vector3(MovesHorizontally ? way.x : 0, MovesVertically ? way.y : 0, 0);
    }

    private void FollowBars()
    {
        if (movesBars)
            return;
        DisableSpring();
        InvalidateBounds();
        SetScrolled(HorizontalBar?.Value ?? 0, VerticalBar?.Value ?? 0);
    }

    private void ShowOnBars()
    {
        (barsAreOld, movesBars) = (false, true);
        var (clip, content) = (Panel.FinalClipRegion, ContentBounds);
        Show(HorizontalBar, content.Size.x, clip.z, clip.x - clip.z / 2 - content.Min.x);
        Show(VerticalBar, content.Size.y, clip.w, content.Max.y - clip.y - clip.w / 2);
        movesBars = false;

        static void Show(ScrollBar? bar, float content, float view, float hidden)
        {
            if (bar.Alive() == null)
                return;
            bar!.BarSize = content > 0 ? Math.Clamp(view / content, 0.05f, 1) : 1;
            bar.Value = content > view ? Math.Clamp(hidden / (content - view), 0, 1) : 0;
        }
    }
}
