/*
 * Drives tweens through headless frames of 0.1 seconds and reads the target's position and angles
 * after a known number of them. The constructor starts the host and makes a new target before each
 * test. Where values midway are compared the easing is linear, so the expected number is the
 * distance times the elapsed share.
 */
namespace Engine.Tests;

public class TweenTests
{
    private readonly SceneObject target;

    public TweenTests()
    {
        Host.StartHeadless(0.1);
        target = new SceneObject("target");
    }

    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(2, 0.292893f)]
    [InlineData(3, 0.707107f)]
    [InlineData(5, 0.25f)]
    [InlineData(6, 0.75f)]
    [InlineData(7, 0.5f)]
    [InlineData(9, 0.875f)]
    [InlineData(21, 0.866025f)]
    [InlineData(27, 1.087698f)]
    [InlineData(30, 0.765625f)]
    public void Curves_keep_the_numbers_that_tables_store(int number, float half)
    {
        // Number 27 gives more than 1 halfway, so a curve may overshoot between its fixed ends 0
        // and 1.
        Assert.Equal(half, Easing.At((Ease)number, 0.5f), 0.00001f);
        Assert.Equal(0, Easing.At((Ease)number, 0), 0.00001f);
        Assert.Equal(1, Easing.At((Ease)number, 1), 0.00001f);
    }

    [Fact]
    public void A_tween_moves_from_the_present_value_reports_its_end_once_and_can_be_waited_for()
    {
        var ends = 0;
        target.LocalPosition = new Vector3(10, 5, 0);
        var tween = Tweens.MoveLocalX(target, 20, 1).SetEase(Ease.Linear).OnComplete(() => ends++);
        Host.Step(5);
        Assert.Equal(new Vector3(15, 5, 0), target.LocalPosition);
        Assert.False(tween.Done);
        // Together 1.5 seconds, half a second past the end, which would show a second report or a
        // move beyond 20.
        Host.Step(10);
        Assert.Equal(new Vector3(20, 5, 0), target.LocalPosition);
        Assert.True(tween.Done);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Killing_by_target_stops_in_place_and_counts_also_inside_sequences()
    {
        var ended = false;
        Tweens.MoveLocalX(target, 10, 1).SetEase(Ease.Linear).OnComplete(() => ended = true);
        Tweens.Sequence().Append(Tweens.Scale(target, 2, 1)).Append(Tweens.Scale(target, 1, 1));
        Tweens.Move(new SceneObject("other"), Vector3.One, 1);
        Host.Step(5);
        // The move counts as one and the two scale tweens in the sequence as two, though the
        // second of them has not begun.
        Assert.Equal(3, Tweens.Kill(target));
        Host.Step(20);
        Assert.Equal(5, target.LocalPosition.x, 0.001f);
        Assert.False(ended);
        Assert.Equal(0, Tweens.RunningCount);
    }

    [Fact]
    public void Loops_go_back_and_forth_and_a_full_turn_passes_every_angle()
    {
        Tweens.MoveLocalY(target, 10, 0.5f).SetEase(Ease.Linear).SetLoops(2, LoopKind.Yoyo);
        Tweens.RotateLocal(target, new Vector3(0, 0, -360), 1, RotateMode.Full).SetEase(Ease.Linear);
        // After 0.4 s the pass of 0.5 s is at 8 and the turn at -144, which reads as 216. After
        // 0.7 s the way back is at 6 and the turn at -252, read as 108.
        Host.Step(4);
        Assert.Equal(8, target.LocalPosition.y, 0.001f);
        Assert.Equal(216, target.LocalEulerAngles.z, 0.01f);
        Host.Step(3);
        Assert.Equal(6, target.LocalPosition.y, 0.001f);
        Assert.Equal(108, target.LocalEulerAngles.z, 0.01f);
        Host.Step(5);
        Assert.Equal(0, target.LocalPosition.y, 0.001f);
    }

    [Fact]
    public void Tweens_follow_the_time_scale_unless_told_otherwise_and_die_with_their_target()
    {
        var other = new SceneObject("other");
        Clock.Scale = 0.5f;
        Tweens.MoveLocalX(target, 10, 1).SetEase(Ease.Linear);
        Tweens.MoveLocalX(other, 10, 1).SetEase(Ease.Linear).SetIgnoreTimeScale();
        Host.Step(4);
        // At half speed 0.4 s pass as 0.2 s, so one object goes 2 and the other 4.
        Assert.Equal(2, target.LocalPosition.x, 0.001f);
        Assert.Equal(4, other.LocalPosition.x, 0.001f);
        target.Destroy();
        other.Destroy();
        Host.Step();
        Assert.Equal(0, Tweens.RunningCount);
    }
}
