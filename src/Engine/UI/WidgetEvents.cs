namespace Engine;

/// <summary>
/// Finds the widget under the pointer and tells it what the pointer does. Panels are asked as they cover each
/// other, then widgets by depth; whatever is hit first shields everything below.
/// </summary>
public static class WidgetEvents
{
    public const int WidgetLayer = 8;

    /// <summary>The touch of the left button or a finger; other buttons are heard by listeners only.</summary>
    public const int MainTouch = -1;

    private const float DragThreshold = 6;
    private const float DoubleClickTime = 0.35f;
    private const float TooltipDelay = 0.8f;

    private static readonly PointerState[] Buttons = [new(MainTouch), new(-2), new(-3)];
    private static readonly List<RayHit> Hits = [];
    private static float hoveredSince;
    private static bool isPointedAt;
    private static bool tooltip;

    private sealed class PointerState(int touchId)
    {
        public readonly int TouchId = touchId;
        public SceneObject? Pressed;
        public SceneObject? DraggedOver;
        public ScrollView? Scrolled;
        public SceneObject? LastClicked;
        public float LastClick = -1;
        public Vector2 Way;
        public bool IsDragging;
        public bool IsBrake;
    }

    /// <summary>Layers whose colliders take pointer events.</summary>
    public static int LayerMask { get; set; } = 1 << WidgetLayer;

    /// <summary>Who causes the present event: -1 the left button or a finger, -2 the right button, -3 the middle one.</summary>
    public static int CurrentTouchId { get; private set; } = MainTouch;

    /// <summary>The camera that shows the last touched widget.</summary>
    public static Camera? CurrentCamera { get; private set; }

    /// <summary>Where the pointer last touched a widget, in the world.</summary>
    public static Vector3 LastWorldPosition { get; private set; }

    public static SceneObject? HoveredObject { get; private set; }

    /// <summary>The object that gets the keys.</summary>
    public static SceneObject? SelectedObject { get; private set; }

    public static bool IsPointerOverWidget => HoveredObject.Alive() != null;

    public static void Select(SceneObject? target)
    {
        if (SelectedObject.Alive() == target)
            return;
        var before = SelectedObject.Alive();
        SelectedObject = target;
        Tell(before, static (receiver, _) => receiver.OnSelect(false), 0);
        Tell(target, static (receiver, _) => receiver.OnSelect(true), 0);
    }

    /// <summary>Whether a click on the object's middle would reach it.</summary>
    public static bool IsReachable(SceneObject target) => PickAt(target) == target && Hears(target);

    /// <summary>Whether something else on the same panel lies over the object's middle. What is scrolled out of sight isn't covered.</summary>
    internal static bool IsCovered(SceneObject target) => PickAt(target, DrawPanel.Find(target)) is { } top
        && !IsBelow(top, target) && DepthOf(top) > DepthOf(target);

    private static SceneObject? PickAt(SceneObject target, DrawPanel? within = null)
    {
        var cameras = Camera.All;
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            if (cameras[i].Orthographic && cameras[i].Target.Alive() == null && (cameras[i].CullingMask & LayerMask & (1 << target.Layer)) != 0)
                return Pick((Vector2)cameras[i].WorldToScreen(target.Position), within);
        }
        return null;
    }

    /// <summary>The topmost widget object at a screen point; null when there is none.</summary>
    public static SceneObject? Pick(Vector2 point) => Pick(point, null);

    private static SceneObject? Pick(Vector2 point, DrawPanel? within)
    {
        var cameras = Camera.All;
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            var camera = cameras[i];
            if (!camera.Orthographic || camera.Target.Alive() != null || (camera.CullingMask & LayerMask) == 0)
                continue;
            Physics.CastAll(camera.ScreenToRay(point), Hits, mask: camera.CullingMask & LayerMask);
            SceneObject? top = null;
            DrawPanel? topPanel = null;
            var topRank = default((int, int, int, int));
            foreach (var hit in Hits)
            {
                var owner = hit.Collider.Owner;
                var panel = DrawPanel.Find(owner);
                if (panel != null && !panel.IsVisible(hit.Point) || within != null && panel != within)
                    continue;
                var (order, depth, inner) = panel?.Rank ?? default;
                var rank = (order, depth, inner, DepthOf(owner));
                if (top != null && rank.CompareTo(topRank) < 0)
                    continue;
                if (top != null && rank.CompareTo(topRank) == 0 && !(panel == topPanel ? IsBelow(owner, top) : PanelPainter.IsLater(panel, topPanel)))
                    continue;
                (top, topPanel, topRank) = (owner, panel, rank);
                (CurrentCamera, LastWorldPosition) = (camera, hit.Point);
            }
            if (top != null)
                return top;
        }
        return null;
    }

    internal static void Process()
    {
        var point = Input.PointerPosition;
        var under = Input.Source == null || Gui.IsPointerOver ? null : Pick(point);
        // What this very press has brought up in the world isn't what it was meant for. What the pointer was on before is, also when it was shown anew.
        var isNew = under != HoveredObject && under?.GetComponent<Collider>()?.AppearedAt == Clock.FrameCount;
        Hover(under);
        for (var i = 0; i < Buttons.Length; i++)
        {
            var button = Buttons[i];
            CurrentTouchId = button.TouchId;
            if (Input.IsButtonPressed(i))
                Press(button, isNew || !Hears(under) ? null : under);
            else if (button.Pressed != null)
                Drag(button, under);
            // A press ends with its panel's hearing, or it would still become a click or a long press.
            if (!Hears(button.Pressed.Alive()))
                Release(button, null);
            else if (Input.IsButtonReleased(i))
                Release(button, under);
        }
        CurrentTouchId = MainTouch;
        if (Input.Wheel.y != 0 && under != null)
        {
            Tell(under, static (receiver, steps) => receiver.OnScroll(steps), Input.Wheel.y);
            under.GetComponentInParent<ScrollView>()?.Scroll(Input.Wheel.y);
        }
        if (Input.StruckKey != KeyCode.None)
            Strike(Input.StruckKey);
    }

    private static bool Hears(SceneObject? target) => target == null || DrawPanel.Find(target) is not { Hears: false };

    private static void Strike(KeyCode key)
    {
        // Found first: what the selected object does may uncover others. A key that repeats clicks and submits once.
        var clicked = Input.IsKeyPressed(key) ? Shortcut.Find(key) : null;
        if (SelectedObject.Alive() is { ActiveInHierarchy: true } selected)
        {
            Tell(selected, static (receiver, key) => receiver.OnKey(key), key);
            if (key is KeyCode.Return or KeyCode.KeypadEnter && Input.IsKeyPressed(key))
                Tell(selected, static (receiver, _) => receiver.OnSubmit(), 0);
        }
        Tell(clicked, static (receiver, _) => receiver.OnClick(), 0);
    }

    private static void Hover(SceneObject? under)
    {
        // What comes up under a resting pointer explains itself only once that moves.
        isPointedAt = Input.PointerDelta != Vector2.Zero || isPointedAt && under == HoveredObject;
        var before = HoveredObject;
        if (under != before)
        {
            if (tooltip)
                Tell(before, static (receiver, _) => receiver.OnTooltip(false), 0);
            (tooltip, hoveredSince) = (false, Clock.UnscaledNow);
            HoveredObject = under;
            Tell(before, static (receiver, _) => receiver.OnHover(false), 0);
            Tell(under, static (receiver, _) => receiver.OnHover(true), 0);
        }
        else if (!tooltip && isPointedAt && under != null && Clock.UnscaledNow - hoveredSince > TooltipDelay)
        {
            tooltip = true;
            Tell(under, static (receiver, _) => receiver.OnTooltip(true), 0);
        }
    }

    private static void Press(PointerState button, SceneObject? under)
    {
        (button.Pressed, button.Way, button.IsDragging, button.DraggedOver) = (under, Vector2.Zero, false, null);
        button.Scrolled = under == null || KeepsDrags(under) ? null : under.GetComponentInParent<ScrollView>();
        Select(under);
        Tell(under, static (receiver, _) => receiver.OnPress(true), 0);
        button.IsBrake = button.Scrolled is { IsFlying: true };
        button.Scrolled?.Press(true);
    }

    private static void Drag(PointerState button, SceneObject? under)
    {
        var delta = Input.PointerDelta;
        var pressed = button.Pressed!;
        button.Way += delta;
        if (!button.IsDragging && button.Way.Magnitude > DragThreshold)
        {
            button.IsDragging = true;
            delta = button.Way;
            Tell(pressed, static (receiver, _) => receiver.OnDragStart(), 0);
        }
        if (!button.IsDragging)
            return;
        if (delta.x != 0 || delta.y != 0)
        {
            Tell(pressed, static (receiver, way) => receiver.OnDrag(way), delta);
            button.Scrolled.Alive()?.Drag(delta);
        }
        if (under == button.DraggedOver)
            return;
        Tell(button.DraggedOver, static (receiver, dragged) => receiver.OnDragOut(dragged), pressed);
        button.DraggedOver = under;
        if (under != pressed)
            Tell(under, static (receiver, dragged) => receiver.OnDragOver(dragged), pressed);
    }

    private static void Release(PointerState button, SceneObject? under)
    {
        var pressed = button.Pressed;
        var (dragged, scrolled) = (button.IsDragging, button.Scrolled.Alive());
        (button.Pressed, button.IsDragging, button.Scrolled) = (null, false, null);
        Tell(pressed, static (receiver, _) => receiver.OnPress(false), 0);
        scrolled?.Press(false);
        if (dragged)
        {
            Tell(pressed, static (receiver, _) => receiver.OnDragEnd(), 0);
            if (under != pressed && pressed.Alive() is { } dropped)
                Tell(under, static (receiver, other) => receiver.OnDrop(other), dropped);
        }
        if (under == null || under != pressed || button.IsBrake || dragged && (scrolled is { CanScroll: true } || KeepsDrags(under)))
            return;
        var isSecond = button.LastClicked == under && Clock.UnscaledNow - button.LastClick < DoubleClickTime;
        (button.LastClicked, button.LastClick) = isSecond ? (null, -1) : (under, Clock.UnscaledNow);
        Tell(under, static (receiver, _) => receiver.OnClick(), 0);
        if (isSecond)
            Tell(under, static (receiver, _) => receiver.OnDoubleClick(), 0);
    }

    private static bool KeepsDrags(SceneObject target)
    {
        foreach (var component in target.Components)
        {
            if (component is PointerReceiver { KeepsDrags: true, IsRunning: true })
                return true;
        }
        return false;
    }

    private static void Tell<T>(SceneObject? target, Action<PointerReceiver, T> what, T argument)
    {
        if (target.Alive() == null)
            return;
        // By index: what a receiver does may add components.
        for (var i = 0; i < target!.Components.Count; i++)
        {
            if (target.Components[i] is not PointerReceiver { IsRunning: true } receiver)
                continue;
            try
            {
                what(receiver, argument);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
            }
        }
    }

    // An area without a widget of its own lies as deep as the lowest of the widgets it holds.
    private static int DepthOf(SceneObject owner)
    {
        if (owner.GetComponent<Widget>() is { } own)
            return own.Depth;
        var lowest = int.MaxValue;
        Look(owner);
        return lowest == int.MaxValue ? -1 : lowest;

        void Look(SceneObject at)
        {
            for (var i = 0; i < at.ChildCount; i++)
            {
                var child = at.GetChild(i);
                if (!child.ActiveInHierarchy || child.GetComponent<DrawPanel>() != null)
                    continue;
                if (child.GetComponent<Widget>() is { } widget)
                    lowest = Math.Min(lowest, widget.Depth);
                Look(child);
            }
        }
    }

    private static bool IsBelow(SceneObject candidate, SceneObject ancestor)
    {
        for (var at = candidate.Parent; at != null; at = at.Parent)
        {
            if (at == ancestor)
                return true;
        }
        return false;
    }
}
