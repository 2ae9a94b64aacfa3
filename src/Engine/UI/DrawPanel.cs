namespace Engine;

/// <summary>
/// Draws the widgets below it, with one opacity and one clip region for all. Corners are worked out again only
/// for widgets that changed; a panel that merely moves, scrolls or fades keeps them.
/// </summary>
public class DrawPanel : Component
{
    private readonly record struct Run(Texture Texture, Material? Material, int First, int Count);

    private static readonly Material Plain = new("Sprite");

    // Equals keep the order in which they came.
    private static readonly Comparison<Widget?> inDrawingOrder = static (one, other) =>
        one!.Depth != other!.Depth ? one.Depth.CompareTo(other.Depth) : one.PlaceOnPanel.CompareTo(other.PlaceOnPanel);

    // In drawing order. Who leaves leaves a gap until the next frame, so that a long list goes at once.
    private readonly List<Widget?> widgets = [];
    private readonly List<Run> runs = [];
    private readonly ClipRegion region = new();
    private DrawVertex[] corners = [];
    private DrawVertex[] drawn = [];
    private DrawPanel? above;
    private int cornerCount;
    private int placeVersion = -1;
    private int treeVersion = -1;
    private bool reordered;
    private bool dirty;
    private (Matrix Place, uint Fade) shown;

    /// <summary>Order among panels of one sorting order: higher covers lower.</summary>
    [Stored] public int Depth { get; set; }

    /// <summary>Order shared with models and effects. Panels inside another one take its order unless they have their own.</summary>
    [Stored] public int SortingOrder { get; set; }

    [Stored] public float Alpha { get; set; } = 1;

    /// <summary>What lies on the panel covers what is behind, but feels neither presses nor keys.</summary>
    public bool IsDeaf { get; set; }

    [Stored] public Clipping Clipping { get; set; }

    /// <summary>Centre (x, y) and size (z, w) of the visible region before scrolling.</summary>
    [Stored] public Vector4 BaseClipRegion { get; set; } = new(0, 0, 300, 200);

    /// <summary>Shifts the region; scrolling moves it against the panel.</summary>
    [Stored] public Vector2 ClipOffset { get; set; }

    /// <summary>Width of the fading edges at the sides and at top and bottom.</summary>
    [Stored] public Vector2 ClipSoftness { get; set; } = new(4, 4);

    /// <summary>The region in force: centre and size.</summary>
    public Vector4 FinalClipRegion => Clipping == Clipping.None && UiRoot.For(Owner) is { } root
        ? new Vector4(0, 0, root.ActiveWidth, root.ActiveHeight)
        : new Vector4(BaseClipRegion.x + ClipOffset.x, BaseClipRegion.y + ClipOffset.y, BaseClipRegion.z, BaseClipRegion.w);

    /// <summary>The opacity that results from this panel and all panels above it.</summary>
    public float SharedAlpha => Alpha * (Above?.SharedAlpha ?? 1);

    /// <summary>The panel this one lies in, if any.</summary>
    public DrawPanel? Above
    {
        get
        {
            if (treeVersion != SceneObject.TreeVersion)
            {
                treeVersion = SceneObject.TreeVersion;
                above = null;
                for (var at = Owner.Parent; at != null && above == null; at = at.Parent)
                    above = at.GetComponent<DrawPanel>();
            }
            return above is { IsRunning: true } ? above : null;
        }
    }

    internal bool Hears => !IsDeaf && (Above?.Hears ?? true);

    internal int EffectiveOrder => SortingOrder != 0 ? SortingOrder : Above?.EffectiveOrder ?? 0;

    /// <summary>Sorts panels as they cover each other: by sorting order, by depth, inner ones over the one they lie in.</summary>
    internal (int Order, int Depth, int Inner) Rank
    {
        get
        {
            if (SortingOrder != 0 || Above is not { } outer)
                return (SortingOrder, Depth, 0);
            var rank = outer.Rank;
            return (rank.Order, rank.Depth, rank.Inner + 1 + Math.Max(0, Depth));
        }
    }

    internal Matrix FromWorld { get; private set; } = Matrix.Identity;

    /// <summary>Grows each time the panel moved, which moves its widgets' places on it only if they stayed behind.</summary>
    internal int MoveVersion { get; private set; }

    internal int Layer => Owner.Layer;

    // Hidden windows are put far aside. Out there numbers are too coarse to place widgets by. A long list scrolls
    // its panel just as far, but what it shows stays near.
    private bool IsFarAway =>
        (Clipping == Clipping.None ? Owner.Position : Owner.TransformPoint(new Vector3(FinalClipRegion.x, FinalClipRegion.y, 0))).SquaredMagnitude > 1e8f;

    /// <summary>The panel that draws the widgets of an object. Widgets that lie under none get one at their root.</summary>
    public static DrawPanel For(SceneObject owner) =>
        Find(owner) ?? (owner.GetComponentInParent<UiRoot>()?.Owner ?? owner.Root).AddComponent<DrawPanel>();

    /// <summary>The nearest running panel on the object or above it; null when there is none.</summary>
    internal static DrawPanel? Find(SceneObject owner)
    {
        for (var at = owner; at != null; at = at.Parent)
        {
            // A stopped panel may have a running one beside it.
            var components = at.Components;
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is DrawPanel { IsRunning: true } panel)
                    return panel;
            }
        }
        return null;
    }

    /// <summary>Whether any part of the widget lies in the clip region of this panel and of those around it.</summary>
    public bool IsVisible(Widget widget)
    {
        if (SharedAlpha < 0.001f)
            return false;
        Span<Vector3> world = stackalloc Vector3[4];
        widget.GetWorldCorners(world);
        for (var panel = this; panel != null; panel = panel.Above)
        {
            if (panel.Clipping != Clipping.None && !panel.Touches(world))
                return false;
        }
        return true;
    }

    public bool IsVisible(Vector3 worldPoint)
    {
        for (var panel = this; panel != null; panel = panel.Above)
        {
            if (panel.Clipping != Clipping.None && !panel.Touches([worldPoint]))
                return false;
        }
        return true;
    }

    /// <summary>How far bounds on the panel must move to lie inside the clip region, or to fill it when they are larger.</summary>
    public Vector3 ConstrainOffset(Vector2 min, Vector2 max)
    {
        var clip = FinalClipRegion;
        var softness = Clipping == Clipping.Soft ? ClipSoftness : Vector2.Zero;
        return new Vector3(
            Constrain(min.x, max.x, clip.x - clip.z / 2 + softness.x, clip.x + clip.z / 2 - softness.x),
            Constrain(min.y, max.y, clip.y - clip.w / 2 + softness.y, clip.y + clip.w / 2 - softness.y), 0);

        static float Constrain(float min, float max, float from, float to)
        {
            var surplus = Math.Max(0, max - min - (to - from));
            if (min < from - surplus)
                return from - surplus - min;
            return max > to + surplus ? to + surplus - max : 0;
        }
    }

    /// <summary>Brings every widget up to date at once, for code that measures right after a change.</summary>
    public void BringUpToDate()
    {
        // Hidden windows move far away, and go on changing there.
        SortWidgets();
        if (IsFarAway)
            return;
        if (placeVersion != Owner.PlaceVersion)
        {
            FromWorld = Owner.ToWorld.Inverse;
            placeVersion = Owner.PlaceVersion;
            MoveVersion++;
        }
        for (var i = 0; i < widgets.Count; i++)
            dirty |= widgets[i]?.BringUpToDate(this) ?? false;
        SortWidgets();
        if (dirty)
            Collect();
    }

    internal void Add(Widget widget)
    {
        widget.PlaceOnPanel = widgets.Count;
        widgets.Add(widget);
        reordered = dirty = true;
    }

    internal void Remove(Widget widget)
    {
        widgets[widget.PlaceOnPanel] = null;
        reordered = dirty = true;
    }

    internal void OrderChanged() => reordered = dirty = true;

    internal void Draw(DrawList list)
    {
        var alpha = SharedAlpha;
        if (runs.Count == 0 || alpha < 0.001f || IsFarAway)
            return;
        Place(list.Camera, alpha);
        var clip = SetRegion();
        var order = EffectiveOrder;
        foreach (var run in runs)
        {
            if (!run.Texture.IsDestroyed)
                list.AddQuads(order, run.Material.Alive() ?? Plain, run.Texture, clip, drawn.AsSpan(run.First, run.Count));
        }
    }

    protected internal override void OnEnabled()
    {
        SceneObject.TreeVersion++;
        PanelPainter.Add(this);
        // Widgets that were drawn from further up belong here now.
        Claim(Owner);
    }

    protected internal override void OnDisabled()
    {
        SceneObject.TreeVersion++;
        PanelPainter.Remove(this);
        if (Owner.ActiveInHierarchy)
            foreach (var widget in widgets.ToArray())
                widget?.FindPanel();
    }

    private static void Claim(SceneObject at)
    {
        foreach (var component in at.Components)
        {
            if (component is Widget { IsRunning: true } widget)
                widget.FindPanel();
        }
        foreach (var child in at.Children)
        {
            if (child.ActiveInHierarchy && child.GetComponent<DrawPanel>() is not { IsRunning: true })
                Claim(child);
        }
    }

    private void SortWidgets()
    {
        if (!reordered)
            return;
        reordered = false;
        widgets.RemoveAll(static widget => widget == null);
        widgets.Sort(inDrawingOrder);
        for (var i = 0; i < widgets.Count; i++)
            widgets[i]!.PlaceOnPanel = i;
    }

    private void Collect()
    {
        dirty = false;
        shown = default;
        runs.Clear();
        cornerCount = 0;
        foreach (var widget in widgets)
            cornerCount += widget!.CornerCount;
        if (corners.Length < cornerCount)
        {
            corners = new DrawVertex[cornerCount * 3 / 2];
            drawn = new DrawVertex[corners.Length];
        }
        var at = 0;
        foreach (var widget in widgets)
        {
            if (widget!.CornerCount == 0 || widget.Texture.Alive() is not { } texture)
                continue;
            widget.Corners.AsSpan(0, widget.CornerCount).CopyTo(corners.AsSpan(at));
            if (runs.Count > 0 && runs[^1] is var last && last.Texture == texture && last.Material == widget.Material)
                runs[^1] = last with { Count = last.Count + widget.CornerCount };
            else
                runs.Add(new Run(texture, widget.Material, at, widget.CornerCount));
            at += widget.CornerCount;
        }
        cornerCount = at;
    }

    /// <summary>Puts the corners into the world; a panel that stands still may start at a whole pixel, so letters stay sharp.</summary>
    private void Place(Camera? camera, float alpha)
    {
        var place = PixelGrid.Snap(Owner.ToWorld, camera);
        var fade = (uint)(Math.Clamp(alpha, 0, 1) * 256);
        if (shown.Fade == fade && shown.Place.Value == place.Value)
            return;
        shown = (place, fade);
        for (var i = 0; i < cornerCount; i++)
        {
            ref var corner = ref corners[i];
            var color = fade == 256 ? corner.color : corner.color & 0xFFFFFF | (corner.color >> 24) * fade >> 8 << 24;
            drawn[i] = new DrawVertex(place.TransformPoint(corner.position), corner.uv, color);
        }
    }

    private ClipRegion? SetRegion()
    {
        var outer = Above?.SetRegion();
        if (Clipping == Clipping.None)
            return outer;
        var clip = FinalClipRegion;
        region.Outer = outer;
        region.Set(Owner.ToWorld.Inverse, new Rect(clip.x - clip.z / 2, clip.y - clip.w / 2, clip.z, clip.w), ClipSoftness);
        return region;
    }

    private bool Touches(ReadOnlySpan<Vector3> world)
    {
        var toPanel = Owner.ToWorld.Inverse;
        var bounds = new Bounds(toPanel.TransformPoint(world[0]), Vector3.Zero);
        foreach (var corner in world)
            bounds.Encapsulate(toPanel.TransformPoint(corner));
        var clip = FinalClipRegion;
        return bounds.Max.x > clip.x - clip.z / 2 && bounds.Min.x < clip.x + clip.z / 2
            && bounds.Max.y > clip.y - clip.w / 2 && bounds.Min.y < clip.y + clip.w / 2;
    }
}
