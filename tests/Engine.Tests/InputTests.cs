/*
 * Plays scripted key, character and pointer events into Input and checks in which frame each one
 * surfaces. The constructor starts the host before it installs the source, then steps once. From
 * there a test queues events on the source and reads Input after each Host.Step.
 */
namespace Engine.Tests;

public class InputTests
{
    private readonly ScriptedInput user = new();

    public InputTests()
    {
        Host.StartHeadless();
        Input.Source = user;
        Host.Step();
    }

    /// <summary>A window library tells keys and characters of one moment apart from each other.</summary>
    [Theory]
    [InlineData("M I Tab R I V", "miriv", "mi Tab|riv")]
    [InlineData("A B Return", "é雨", "é雨 Return")]
    [InlineData("LeftControl A V I", "vi", "Ctrl+A|vi")] // the control key was up again, or nothing would have been written
    [InlineData("X LeftControl C", "x", "x Ctrl+C")]
    [InlineData("Backspace Backspace X", "x", "Backspace|Backspace|x")]
    [InlineData("", "語", "語")]
    public void A_burst_arrives_whole_and_in_order(string struck, string written, string frames)
    {
        KeyCode[] keys = [.. struck.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<KeyCode>)];
        user.Events.Add(keys, [.. written.Select(static character => (int)character)], static _ => false);

        var seen = new List<string>();
        for (var frame = 0; frame < 10; frame++)
        {
            Host.Step();
            // A letter that already ends the typed text is not listed again: V after "riv" gives
            // "", while C after "x" stays "C".
            var key = Input.StruckKey is KeyCode.None || Input.TypedText.EndsWith((char)Input.StruckKey) ? "" : Input.StruckKey.ToString();
            key = Input.IsKeyHeld(KeyCode.LeftControl) ? "Ctrl+" + key : key;
            seen.Add($"{Input.TypedText} {key}".Trim());
        }
        // Idle frames at the end leave only bars, which are trimmed; an idle frame between two
        // others would show as "||".
        Assert.Equal(frames, string.Join('|', seen).Trim('|'));
    }

    [Fact]
    public void A_click_shorter_than_a_frame_is_down_in_one_and_up_in_the_next()
    {
        user.Pointer = new Vector2(5, 5);
        user.Press();
        user.Release();
        user.Type("a");
        user.Pointer = new Vector2(90, 5);

        // Press takes this frame and release the next. What was queued behind them, the letter and
        // the move to 90, waits for the third.
        Host.Step();
        Assert.Equal((true, false, new Vector2(5, 5), ""), (Input.IsButtonPressed(0), Input.IsButtonReleased(0), Input.PointerPosition, Input.TypedText));
        Host.Step();
        Assert.Equal((false, true, new Vector2(5, 5), ""), (Input.IsButtonPressed(0), Input.IsButtonReleased(0), Input.PointerPosition, Input.TypedText));
        Host.Step();
        Assert.Equal((false, false, new Vector2(90, 5), "a"), (Input.IsButtonPressed(0), Input.IsButtonReleased(0), Input.PointerPosition, Input.TypedText));
    }
}
