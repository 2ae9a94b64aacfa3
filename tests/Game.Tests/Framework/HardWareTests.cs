/*
 * Feeds scripted mouse and key states to HardWareManager and checks which handlers it calls.
 * RegEvent takes 0 for a press or 1 for a release, then 0 for the left or 1 for the right button.
 * Each test changes the scripted input and then calls Frame, which lets the manager compare the
 * new state with the last.
 */
namespace Game.Tests;

public sealed class HardWareTests : IDisposable
{
    private readonly HardWareManager gate = new();
    private readonly ScriptedInput user = new();
    private readonly List<string> heard = [];

    public HardWareTests()
    {
        Host.StartHeadless();
        Input.Source = user;
        Host.Step();
    }

    /// <summary>
    /// The input source is static, so it must not stay in place for other tests.
    /// </summary>
    public void Dispose() => Input.Source = null;

    private void Frame()
    {
        // The engine has to take in the scripted input before the manager looks at it.
        Host.Step();
        gate.Breathe();
    }

    [Fact]
    public void Presses_and_releases_reach_the_latest_handler_first_and_once()
    {
        gate.RegEvent(0, 0, () => heard.Add("A"));
        gate.RegEvent(0, 0, Once);
        gate.RegEvent(0, 1, () => heard.Add("right"));
        gate.RegEvent(1, 0, () => heard.Add("up"));

        user.Press();
        user.Press(1);
        Frame();
        // The buttons are still held, so this second frame must add nothing.
        Frame();
        user.Release();
        Frame();
        user.Press();
        Frame();

        Assert.Equal(["B", "A", "right", "up", "A"], heard);

        void Once()
        {
            heard.Add("B");
            // Removes itself while the handlers are being run; "A" must still get its turn in this
            // press, and alone hears the next one.
            gate.UnRegEvent(0, 0, Once);
        }
    }

    [Fact]
    public void A_press_runs_its_handler_once_although_that_adds_another_button()
    {
        gate.RegEvent(0, 1, () =>
        {
            heard.Add("right");
            gate.RegEvent(0, 0, () => heard.Add("left"));
        });
        user.Press(1);
        Frame();
        Assert.Equal(["right"], heard);
    }

    [Fact]
    public void Locks_are_counted()
    {
        gate.RegEvent(0, 0, () => heard.Add("press"));
        // An unlock without a lock counts for nothing. Two locks and one unlock then leave one, so
        // input stays blocked; had the count gone to -1, it would be open here.
        gate.Lock = false;
        gate.Lock = true;
        gate.Lock = true;
        gate.Lock = false;
        user.Press();
        user.Press(KeyCode.Space);
        Frame();
        Assert.True(gate.LockMouse && gate.LockKeyBoard && !gate.GetKey((int)KeyCode.Space));

        gate.Lock = false;
        // The press made under the lock is not delivered later, so the button has to be let go and
        // pressed again to be heard once.
        user.Release();
        Frame();
        user.Press();
        Frame();
        Assert.Equal(["press"], heard);
        Assert.True(gate.GetKey((int)KeyCode.Space));
    }

    [Fact]
    public void A_scene_change_lets_go_of_the_second_button()
    {
        gate.InitHardWareState();
        gate.RegEvent(1, 1, () => heard.Add("up"));
        // The release is reported by this call itself, without a press or a frame.
        gate.InitHardWareState();
        Assert.Equal(["up"], heard);
    }
}
