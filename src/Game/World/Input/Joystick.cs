namespace Game;

/// <summary>
/// The stick on the screen: a round pad with a thumb that follows the touch within it. Listeners hear of every joystick; the
/// axis points right and up on the screen and has the length 1 at the pad's edge.
/// </summary>
public class Joystick : Component
{
    /// <summary>The thumb's size in parts of the pad's.</summary>
    private const float ThumbShare = 0.4f;

    private readonly List<string> keys = [];

    /// <summary>The touch that held the stick ended while it was forbidden.</summary>
    private bool wasLetGo;

    public delegate void JoystickEventHandler(Joystick joystick);

    public static event JoystickEventHandler? On_JoystickMoveStart;

    /// <summary>Every frame while the stick is held.</summary>
    public static event JoystickEventHandler? On_JoystickMove;

    public static event JoystickEventHandler? On_JoystickMoveEnd;

    /// <summary>The object takes this name.</summary>
    [Stored] public string JoystickName { get; set; } = "VamuJoystick";

    [Stored] public bool IsLimitInCircle { get; set; } = true;

    [Stored] public int Radius { get; set; } = 100;

    /// <summary>How faint scripts may make an idle stick.</summary>
    [Stored] public float MinAlpha { get; set; } = 0.5f;

    [Stored] public Sprite bg = null!;
    [Stored] public Sprite thumb = null!;

    public Vector2 JoystickAxis { get; private set; }

    public Vector2 LastJoystickAxis { get; private set; }

    /// <summary>Somebody has forbidden the stick and not yet allowed it again.</summary>
    public bool IsForBid { get; private set; }

    public bool IsHolding { get; private set; }

    public static void AddListenJoystickMoveStart(LuaFunction luafunc) => On_JoystickMoveStart += stick => LuaHook.Call(luafunc, stick);

    public static void AddListenJoystickMove(LuaFunction luafunc) => On_JoystickMove += stick => LuaHook.Call(luafunc, stick);

    public static void AddListenJoystickMoveEnd(LuaFunction luafunc) => On_JoystickMoveEnd += stick => LuaHook.Call(luafunc, stick);

    public static void DelAllListen() => (On_JoystickMoveStart, On_JoystickMove, On_JoystickMoveEnd) = (null, null, null);

    /// <summary>The angle from straight up, positive to the right.</summary>
    public float Axis2Angle(Vector2 axis, bool inDegree) => MathF.Atan2(axis.x, axis.y) * (inDegree ? Angles.ToDegrees : 1);

    public float Axis2Angle(bool inDegree) => Axis2Angle(JoystickAxis, inDegree);

    /// <summary>Answers the key by which the stick can be allowed again.</summary>
    public string ForbidJosystick()
    {
        var key = Guid.NewGuid().ToString();
        keys.Add(key);
        IsForBid = true;
        return key;
    }

    public void ActivizeJosystick(string key)
    {
        keys.Remove(key);
        IsForBid = keys.Count > 0;
        if (!IsForBid && wasLetGo)
            LetGo();
    }

    public void Press(SceneObject go, bool isPressed)
    {
        if (IsForBid)
        {
            wasLetGo = IsHolding && !isPressed;
            return;
        }
        CalculateJoystickAxis();
        if (isPressed)
        {
            On_JoystickMoveStart?.Invoke(this);
            IsHolding = true;
            return;
        }
        LetGo();
    }

    public void Drag(SceneObject go, Vector2 delta)
    {
        if (IsForBid || !IsHolding)
            return;
        CalculateJoystickAxis();
        On_JoystickMoveStart?.Invoke(this);
    }

    public void SetJoystickSize(int radius)
    {
        GetComponent<Widget>()!.SetSize(2 * radius, 2 * radius);
        thumb.SetSize((int)(2 * radius * ThumbShare), (int)(2 * radius * ThumbShare));
    }

    protected override void OnCreated()
    {
        Owner.Name = JoystickName;
        bg.Owner.LocalPosition = thumb.Owner.LocalPosition = Vector3.Zero;
        SetJoystickSize(Radius);
        var listener = UIEventListener.Get(Owner, false);
        listener.onPress = Press;
        listener.Dragged = Drag;
    }

    protected override void OnFrame()
    {
        if (!IsForBid && IsHolding)
            On_JoystickMove?.Invoke(this);
    }

    /// <summary>A stick that is hidden hears of no release any more.</summary>
    protected override void OnDisabled()
    {
        if (IsHolding)
            LetGo();
    }

    private void LetGo()
    {
        On_JoystickMoveEnd?.Invoke(this);
        thumb.Owner.LocalPosition = Vector3.Zero;
        IsHolding = wasLetGo = false;
    }

    private void CalculateJoystickAxis()
    {
        var place = PlaceOf(LeftmostTouch());
        if (IsLimitInCircle && place.Magnitude > Radius)
            place = place.Normalized * Radius;
        thumb.Owner.LocalPosition = place;
        LastJoystickAxis = JoystickAxis;
        JoystickAxis = place / Radius;
    }

    private static Vector2 LeftmostTouch()
    {
        var touches = Input.Touches;
        var leftmost = touches.Count > 0 ? touches[0].Position : Vector2.Zero;
        for (var i = 1; i < touches.Count; i++)
        {
            if (touches[i].Position.x < leftmost.x)
                leftmost = touches[i].Position;
        }
        return leftmost;
    }

    /// <summary>Where on the pad a point of the screen lies. The pad is measured each time, since the window may have changed.</summary>
    private Vector2 PlaceOf(Vector2 point)
    {
        if (LogicApp.instance.Alive()?.UICamera.Alive() is not { } camera)
            return Vector2.Zero;
        Vector2 upper = camera.WorldToScreen(bg.Owner.TransformPoint(new Vector3(Radius, Radius, 0)));
        Vector2 lower = camera.WorldToScreen(bg.Owner.TransformPoint(new Vector3(-Radius, -Radius, 0)));
        var (size, offset) = (upper - lower, point - (upper + lower) / 2);
        return new Vector2(offset.x / size.x, offset.y / size.y) * (2 * Radius);
    }
}
