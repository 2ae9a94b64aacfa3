/*
 * Checks how pointer input reaches things in the world and the joystick. The constructor sets up
 * two cameras, a ground and a person, and a Gate component that lets HardWareManager look at the
 * input once in each frame. Move sets the scripted pointer and runs one frame, and Click is a
 * press and a release at one place. Each thing has an Ear that writes what it hears into the
 * shared list told, so the tests compare both the events and their order.
 */
namespace Game.Tests;

/// <summary>The pointer over a small world: ground, people on it, and a window before them.</summary>
public sealed class PointerTests : IDisposable
{
    /// <summary>
    /// Draws a box over the whole screen in every OnGui, so that the pointer is over a Gui element
    /// wherever it is.
    /// </summary>
    private sealed class Cover : Component
    {
        protected override void OnGui() => Gui.Box(new Rect(0, 0, Screen.Width, Screen.Height));
    }

    private readonly DataFolders folders = new();
    private readonly ScriptedInput pointer = new();
    private readonly List<string> told = [];
    private readonly LogicApp app;

    public PointerTests()
    {
        Input.Source = pointer;
        app = SceneObject.CreateAsleep("App").AddComponent<LogicApp>();
        app.MainCamera = new SceneObject("Eye") { Position = new Vector3(0, 0, -10) }.AddComponent<Camera>();
        // At size 360 this camera shows 720 units from top to bottom, the height by which the
        // joystick test scales its touches. From z=-1000 with Far at 3000 it reaches the interface
        // at z=0.
        app.UICamera = new SceneObject("Interface") { Position = new Vector3(0, 0, -1000) }.AddComponent<Camera>();
        (app.UICamera.Orthographic, app.UICamera.OrthographicSize, app.UICamera.Far) = (true, 360, 3000);
        LogicApp.instance = app;
        new MouseBindCommand().GetHandle([]);
        new SceneObject("Gate").AddComponent<Gate>();
        // Seen from the camera at z=-10 the ground at z=0 lies before the person at z=5. The ray
        // to the person crosses the ground at x=1.33, so distance alone would pick the ground.
        Place("ground", EBehaviourType.e_BehaviourType_Terrain, ELayer.Layer_TerrainObject, new Vector3(0, 0, 0), new Vector3(40, 40, 1));
        Place("person", EBehaviourType.e_BehaviourType_Npc, ELayer.Layer_GameObject, new Vector3(2, 0, 5), new Vector3(1, 1, 1));
        Host.Step();
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void A_person_is_picked_before_the_ground_that_is_nearer()
    {
        Click(new Vector3(2, 0, 5));
        Click(new Vector3(-3, 0, 0));
        // The person is deselected when the ground is pressed, before the ground hears of it.
        Assert.Equal(["person down 0", "person up 0", "person click 0", "person deselected", "ground down 0", "ground up 0", "ground click 0"], told);
    }

    [Fact]
    public void Only_a_release_over_the_same_owner_is_a_click()
    {
        Move(new Vector3(2, 0, 5), true);
        Move(new Vector3(-3, 0, 0), false);
        // The release goes to whatever is under the pointer then, and neither of the two hears a
        // click.
        Assert.Equal(["person down 0", "ground up 0"], told);
    }

    [Fact]
    public void The_interface_and_locks_keep_the_world_from_hearing()
    {
        // Three things are tried one after another, each taken away before the next: a collider on
        // the interface layer, a Gui box and the lock. A leftover would hide a failure of the
        // next.
        var window = new SceneObject("Window") { Layer = ELayer.Layer_UI_2D };
        window.AddComponent<BoxCollider>().Size = new Vector3(4000, 4000, 1);
        Click(new Vector3(2, 0, 5));
        window.SetActive(false);
        var panel = new SceneObject("Developers' panel").AddComponent<Cover>();
        // A frame has to pass for the box to be drawn before the click, and another after it is
        // switched off.
        Host.Step();
        Click(new Vector3(2, 0, 5));
        panel.Owner.SetActive(false);
        Host.Step();
        HardWareManager.instance.Lock = true;
        Click(new Vector3(2, 0, 5));
        HardWareManager.instance.Lock = false;
        Assert.Empty(told);
        // The control: the same click is heard as down, up and click once nothing is in the way,
        // so the silence before was not a fault of the setup.
        Click(new Vector3(2, 0, 5));
        Assert.Equal(3, told.Count);
    }

    /// <summary>
    /// Touches are given in the pad's own units, of which 100 make a full axis. (300, 0) is cut to
    /// 1, and (-300, 400), 500 long, keeps its direction as (-0.6, 0.8).
    /// </summary>
    [Theory]
    [InlineData(50, 0, 0.5f, 0)]
    [InlineData(0, 50, 0, 0.5f)]
    [InlineData(300, 0, 1, 0)]
    [InlineData(-30, -40, -0.3f, -0.4f)]
    [InlineData(-300, 400, -0.6f, 0.8f)]
    public void The_thumb_follows_the_touch_within_its_pad(float x, float y, float axisX, float axisY)
    {
        // half as large on the screen as its own units, like an interface on a small window
        var pad = SceneObject.CreateAsleep("Pad");
        (pad.Layer, pad.LocalScale, pad.Position) = (ELayer.Layer_UI_2D, Vector3.One * 0.5f, new Vector3(-200, -100, 0));
        pad.AddComponent<Widget>();
        var stick = pad.AddComponent<Joystick>();
        stick.bg = SceneObject.CreateAsleep("Background", pad).AddComponent<Sprite>();
        stick.thumb = SceneObject.CreateAsleep("Thumb", pad).AddComponent<Sprite>();
        // Woken only after background and thumb are set, so the joystick never starts without
        // them.
        pad.Wake();
        var moves = 0;
        Joystick.On_JoystickMove += _ => moves++;

        var scale = Screen.Height / 720f;
        // From pad units to pixels: times 0.5 for the pad's scale, then times the pixels per
        // interface unit. A touch of 50 is 25 units on the interface.
        pointer.Pointer = app.UICamera.WorldToScreen(pad.Position) + new Vector3(x, y, 0) * 0.5f * scale;
        pointer.Press();
        Host.Step();
        stick.Press(pad, true);
        Host.Step(3);
        Assert.Equal((axisX, axisY), (MathF.Round(stick.JoystickAxis.x, 3), MathF.Round(stick.JoystickAxis.y, 3)));
        Assert.Equal(axisX * 100, stick.thumb.Owner.LocalPosition.x, 0.1f);
        // A held stick reports a move in each frame, hence 3 after three frames.
        Assert.Equal(3, moves);

        // Each ban hands out its own key, and the stick stays forbidden until both are given back.
        // With one returned no move is added.
        var keys = (stick.ForbidJosystick(), stick.ForbidJosystick());
        stick.ActivizeJosystick(keys.Item1);
        Host.Step();
        Assert.Equal((true, 3), (stick.IsForBid, moves));
        stick.ActivizeJosystick(keys.Item2);
        stick.Press(pad, false);
        Host.Step();
        Assert.Equal((3, Vector3.Zero), (moves, stick.thumb.Owner.LocalPosition));

        // Let go while it is forbidden, it rests when it is allowed again.
        stick.Press(pad, true);
        // The release comes during the ban and must still count, or the stick would go on moving
        // by itself once allowed.
        var key = stick.ForbidJosystick();
        stick.Press(pad, false);
        stick.ActivizeJosystick(key);
        Host.Step();
        Assert.Equal((3, Vector3.Zero), (moves, stick.thumb.Owner.LocalPosition));

        // Hidden while it is held, for a battle or a passage: that lets go of it, even while it is forbidden.
        stick.Press(pad, true);
        stick.ForbidJosystick();
        var ends = 0;
        Joystick.On_JoystickMoveEnd += _ => ends++;
        // Switching the pad off ends the hold at once, without a frame and without a call of
        // Press, and reports the end exactly once.
        pad.SetActive(false);
        Assert.Equal((1, false, Vector3.Zero), (ends, stick.IsHolding, stick.thumb.Owner.LocalPosition));
        // The events are static, so the listeners added here would otherwise hear the joysticks of
        // later tests.
        Joystick.DelAllListen();
    }

    [Fact]
    public void Directions_are_the_nearest_of_eight_or_sixteen()
    {
        for (var direction = JoystickDefine.MoveDir.MoveDir_Right; direction <= JoystickDefine.MoveDir.MoveDir_RightHalfDown; direction++)
        {
            // The directions go round in steps of 22.5 degrees from the right: value 1 is yaw 90,
            // value 2 is 67.5, value 5 is 0.
            var yaw = 90 - ((int)direction - 1) * 22.5f;
            // Each of sixteen covers 11.25 degrees to either side, so 11 is just inside. Each of
            // eight covers 22.5, so 22 is, and only the odd values are among the eight.
            foreach (var off in (float[])[-11, 0, 11])
                Assert.Equal(direction, JoystickDefine.GetMoveDirTypeByPos_Sixteen(Toward(yaw + off)));
            Assert.Equal(Toward(yaw).x, JoystickDefine.GetMovePos(direction).x, 0.0001f);
            if ((int)direction % 2 == 0)
                continue;
            foreach (var off in (float[])[-22, 22])
                Assert.Equal(direction, JoystickDefine.GetMoveDirTypeByPos_Eight(Toward(yaw + off)));
        }
        // Without any direction the answer is still a definite one, Down.
        Assert.Equal(JoystickDefine.MoveDir.MoveDir_Down, JoystickDefine.GetMoveDirTypeByPos_Eight(Vector3.Zero));

        static Vector3 Toward(float yaw) => Quaternion.Euler(0, yaw, 0) * Vector3.Forward;
    }

    private void Place(string name, EBehaviourType type, int layer, Vector3 place, Vector3 size)
    {
        var thing = new SceneObject(name) { Position = place, Layer = layer };
        thing.AddComponent<BoxCollider>().Size = size;
        var behaviour = thing.AddComponent<QVBehaviour>();
        behaviour.BehaType = type;
        behaviour.AddListener(new Ear(name, told));
    }

    private void Click(Vector3 place)
    {
        Move(place, true);
        Move(place, false);
    }

    private void Move(Vector3 place, bool pressed)
    {
        pointer.Pointer = app.MainCamera.WorldToScreen(place);
        if (pressed)
            pointer.Press();
        else
            pointer.Release();
        Host.Step();
    }

    /// <summary>
    /// Runs the input handling as part of Host.Step; without it no pointer event would reach a
    /// behaviour.
    /// </summary>
    private sealed class Gate : Component
    {
        protected override void OnFrame() => HardWareManager.instance.Breathe();
    }

    /// <summary>
    /// Writes down the four events the tests compare; the others are left empty so that hovering
    /// does not fill the list.
    /// </summary>
    private sealed class Ear(string name, List<string> told) : IBehaviourListener
    {
        public void QVOnMouseDown(int mouseCode, Vector3 clickPoint) => told.Add($"{name} down {mouseCode}");

        public void QVOnMouseUp(int mouseCode) => told.Add($"{name} up {mouseCode}");

        public void QVOnMouseUpAsButton(int mouseCode) => told.Add($"{name} click {mouseCode}");

        public void QVOnMouseEnter()
        {
        }

        public void QVOnMouseExit()
        {
        }

        public void QVOnControllerColliderHit(object? hit)
        {
        }

        public void QVOnCancelSelect() => told.Add($"{name} deselected");
    }
}
