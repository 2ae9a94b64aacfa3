namespace Engine;

/// <summary>
/// A rectangle on a <see cref="DrawPanel"/>. By itself it draws nothing and serves as a measure or a holder whose
/// opacity its children share; sprites, textures and labels fill it.
/// </summary>
public class Widget : Component
{
    private readonly WidgetGeometry geometry = new();
    private int placeVersion = -1;
    private int panelVersion = -1;
    private int treeVersion = -1;
    private Matrix toPanel;
    private Widget? above;
    private bool shapeChanged = true;
    private float shownAlpha = -1;

    [Stored]
    public int Width
    {
        get;
        set => Change(ref field, Math.Max(0, value));
    } = 100;

    [Stored]
    public int Height
    {
        get;
        set => Change(ref field, Math.Max(0, value));
    } = 100;

    /// <summary>Order on the panel: higher covers lower.</summary>
    [Stored]
    public int Depth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Panel?.OrderChanged();
        }
    }

    [Stored]
    public Color Color
    {
        get;
        set
        {
            if (field.Packed == value.Packed)
                return;
            field = value;
            Changed();
        }
    } = Color.White;

    /// <summary>Fits the object's box collider to the widget whenever its size changes.</summary>
    [Stored] public bool FitsCollider { get; set; }

    /// <summary>Changing it moves the object so that the rectangle stays where it is.</summary>
    [Stored]
    public Pivot Pivot
    {
        get;
        set
        {
            if (field == value)
                return;
            var shift = value.Offset() - field.Offset();
            field = value;
            // While a template is being filled in, the place is already meant for this pivot.
            if (Owner is { IsAwake: true })
                Owner.LocalPosition += Owner.LocalRotation * Vector3.Scale(Owner.LocalScale, new Vector3(shift.x * Width, shift.y * Height, 0));
            Changed();
        }
    } = Pivot.Center;

    public float Alpha
    {
        get => Color.a;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>The panel that draws the widget; null while it is not shown.</summary>
    public DrawPanel? Panel { get; private set; }

    /// <summary>The panel's own number for this widget.</summary>
    internal int PlaceOnPanel { get; set; }

    /// <summary>The opacity that results from the widget and all widgets above it on the panel.</summary>
    public float SharedAlpha => Color.a * AlphaAbove;

    private float AlphaAbove => above.Alive()?.SharedAlpha ?? 1;

    /// <summary>The rectangle in the widget's own space.</summary>
    public Rect LocalRect
    {
        get
        {
            var pivot = Pivot.Offset();
            return new Rect(-pivot.x * Width, -pivot.y * Height, Width, Height);
        }
    }

    /// <summary>Whether any of it can be seen: opaque enough and inside the panel's clip region.</summary>
    public bool IsVisible => IsRunning && SharedAlpha > 0.001f && Panel.Alive() is { } panel && panel.IsVisible(this);

    /// <summary>The picture all pieces are cut from; null draws nothing.</summary>
    public virtual Texture? Texture => null;

    /// <summary>The material to draw with; null takes the toolkit's own.</summary>
    public virtual Material? Material => null;

    /// <summary>Whether the filled shape depends on where on the panel the widget stands.</summary>
    protected virtual bool ShapeFollowsPlace => false;

    internal DrawVertex[] Corners { get; private set; } = [];
    internal int CornerCount { get; private set; }
    protected Matrix ToPanel => toPanel;

    public void SetSize(int width, int height)
    {
        Width = width;
        Height = height;
    }

    /// <summary>Gives the widget the size of its content, one unit for each pixel of the picture.</summary>
    public virtual void MakePixelPerfect() => Owner.LocalScale = Vector3.One;

    /// <summary>Has the widget filled anew before the next picture.</summary>
    public void Changed() => shapeChanged = true;

    /// <summary>The four corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = LocalRect;
        var place = Owner.ToWorld;
        corners[0] = place.TransformPoint(new Vector3(rect.x, rect.y, 0));
        corners[1] = place.TransformPoint(new Vector3(rect.x, rect.YMax, 0));
        corners[2] = place.TransformPoint(new Vector3(rect.XMax, rect.YMax, 0));
        corners[3] = place.TransformPoint(new Vector3(rect.XMax, rect.y, 0));
    }

    /// <summary>The box around all running widgets here and below, as seen from an object.</summary>
    public static Bounds BoundsBelow(SceneObject root, SceneObject relativeTo, bool includeInactive = false)
    {
        var toLocal = relativeTo.ToWorld.Inverse;
        var bounds = default(Bounds);
        var any = false;
        Add(root);
        return bounds;

        void Add(SceneObject at)
        {
            if (!includeInactive && !at.ActiveInHierarchy)
                return;
            if (at.GetComponent<Widget>() is { } widget && (includeInactive || widget.Enabled))
            {
                Span<Vector3> corners = stackalloc Vector3[4];
                widget.GetWorldCorners(corners);
                foreach (var corner in corners)
                {
                    var point = toLocal.TransformPoint(corner);
                    if (any)
                        bounds.Encapsulate(point);
                    else
                        bounds = new Bounds(point, Vector3.Zero);
                    any = true;
                }
            }
            for (var i = 0; i < at.ChildCount; i++)
                Add(at.GetChild(i));
        }
    }

    protected internal override void OnEnabled()
    {
        FindPanel();
        Changed();
    }

    protected internal override void OnDisabled() => JoinPanel(null);

    /// <summary>Runs before the widget is looked at for the next picture; for content that changes by itself.</summary>
    protected virtual void OnRefresh()
    {
    }

    /// <summary>Appends the pieces to draw, in the widget's own space.</summary>
    protected virtual void OnFill(WidgetGeometry geometry)
    {
    }

    internal void FindPanel()
    {
        treeVersion = SceneObject.TreeVersion;
        JoinPanel(DrawPanel.For(Owner));
        above = null;
        for (var at = Owner; at != null && at != Panel?.Owner && above == null; at = at.Parent)
            above = at.Parent?.GetComponent<Widget>();
    }

    /// <summary>Brings the corners up to date; false when nothing changed since the last picture.</summary>
    internal bool BringUpToDate(DrawPanel panel)
    {
        OnRefresh();
        var moved = false;
        if (Owner.PlaceVersion != placeVersion || panel.MoveVersion != panelVersion)
        {
            if (treeVersion != SceneObject.TreeVersion)
            {
                FindPanel();
                if (Panel != panel)
                    return true;
            }
            var place = Owner.ToWorld * panel.FromWorld;
            (placeVersion, panelVersion) = (Owner.PlaceVersion, panel.MoveVersion);
            moved = !SamePlace(place.Value, toPanel.Value);
            if (moved)
                toPanel = place;
        }
        var alpha = AlphaAbove;
        if (!moved && !shapeChanged && alpha == shownAlpha)
            return false;
        if (shapeChanged || moved && ShapeFollowsPlace)
        {
            shapeChanged = false;
            geometry.Clear();
            if (Width > 0 && Height > 0)
                OnFill(geometry);
            if (FitsCollider)
                WidgetCollider.Fit(this);
        }
        shownAlpha = alpha;
        Pack(alpha);
        return true;
    }

    private void Pack(float aboveAlpha)
    {
        CornerCount = Math.Min(geometry.Vertices.Count, Math.Min(geometry.Coordinates.Count, geometry.Colors.Count)) & ~3;
        if (Corners.Length < CornerCount)
            Corners = new DrawVertex[CornerCount];
        for (var i = 0; i < CornerCount; i++)
        {
            var color = geometry.Colors[i];
            color.a *= aboveAlpha;
            Corners[i] = new DrawVertex(toPanel.TransformPoint(geometry.Vertices[i]), geometry.Coordinates[i], color.Packed);
        }
    }

    private void JoinPanel(DrawPanel? panel)
    {
        if (Panel == panel)
            return;
        Panel?.Remove(this);
        Panel = panel;
        (placeVersion, shownAlpha) = (-1, -1);
        panel?.Add(this);
    }

    private void Change(ref int field, int value)
    {
        if (field == value)
            return;
        field = value;
        Changed();
    }

    // A panel that moves takes its widgets along; rounding must not look like a move of theirs.
    private static bool SamePlace(in System.Numerics.Matrix4x4 a, in System.Numerics.Matrix4x4 b)
    {
        const float tiny = 1e-4f;
        return MathF.Abs(a.M41 - b.M41) < 0.01f && MathF.Abs(a.M42 - b.M42) < 0.01f && MathF.Abs(a.M43 - b.M43) < 0.01f
            && MathF.Abs(a.M11 - b.M11) < tiny && MathF.Abs(a.M12 - b.M12) < tiny && MathF.Abs(a.M13 - b.M13) < tiny
            && MathF.Abs(a.M21 - b.M21) < tiny && MathF.Abs(a.M22 - b.M22) < tiny && MathF.Abs(a.M23 - b.M23) < tiny;
    }
}
