/*
 * Checks the helpers that read positions, write durations, test distances, turn objects and copy
 * them. The copying and turning tests build real scene objects, so the constructor starts the
 * headless host first and Dispose resets GameInstance afterwards.
 */
namespace Game.Tests;

public sealed class SceneUtilityTests : IDisposable
{
    public SceneUtilityTests()
    {
        Host.StartHeadless();
    }

    public void Dispose() => GameInstance.Reset();

    /// <summary>
    /// Reading stops at the first part that is no number: "1;x;3" loses its 3 as well. Missing
    /// parts become 0 and a fourth is ignored.
    /// </summary>
    [Theory]
    [InlineData("1;2;3", 1, 2, 3)]
    [InlineData("1.5;2", 1.5, 2, 0)]
    [InlineData("7", 7, 0, 0)]
    [InlineData("1;x;3", 1, 0, 0)]
    [InlineData("1;2;3;4", 1, 2, 3)]
    [InlineData("", 0, 0, 0)]
    public void Positions_are_read_as_far_as_they_can_be(string text, float x, float y, float z) =>
        Assert.Equal(new Vector3(x, y, z), XUtil.String2Vector3(text));

    /// <summary>
    /// 90061 is 86400 + 3600 + 60 + 1. A parts value of 2 keeps the two largest units, 0 keeps them
    /// all, and zeros after the first unit stay.
    /// </summary>
    [Theory]
    [InlineData(90061, 0, "1d1h1m1s")]
    [InlineData(90061, 2, "1d1h")]
    [InlineData(86400, 0, "1d0h0m0s")]
    [InlineData(3600, 0, "1h0m0s")]
    [InlineData(59, 0, "59s")]
    [InlineData(0, 0, "0s")]
    public void Durations_leave_out_leading_zero_parts(int seconds, int parts, string text) =>
        Assert.Equal(text, XUtil.GetTimeStrByInt(seconds, parts, "d", "h", "m", "s"));

    [Fact]
    public void Triggers_look_at_the_ground_only()
    {
        Assert.True(XUtil.IsTrigger(new(0, 0, 0), new(3, 100, 0)));
        Assert.False(XUtil.IsTrigger(new(0, 0, 0), new(3, 0, 0.01f)));
        // The lower end belongs to the range, the upper one does not.
        Assert.Equal((true, false), (XUtil.IsInRange(5, 5, 10), XUtil.IsInRange(10, 5, 10)));
    }

    /// <summary>
    /// The result may leave 0 to 360. From 350, a target at 90 is reached as 450, a turn of 100
    /// degrees instead of 260 back. The height of 50 plays no part.
    /// </summary>
    [Theory]
    [InlineData(350, 1, 0, 450)]
    [InlineData(10, -1, 0, -90)]
    [InlineData(90, 0, 1, 0)]
    public void Turns_go_the_shorter_way_round(float yaw, float x, float z, float facing)
    {
        var target = new SceneObject("Target") { LocalEulerAngles = new(0, yaw, 0) };
        Assert.Equal(facing, DirectionHelper.Rotato(target, new Vector3(x, 50, z)).y, 1);
    }

    [Fact]
    public void Copies_keep_name_pose_and_scale()
    {
        var parent = new SceneObject("Parent") { LocalScale = new(3, 3, 3) };
        var source = new SceneObject("Tree", parent) { LocalPosition = new(1, 2, 3), LocalScale = new(2, 2, 2) };
        source.AddComponent<Delay>().delayTime = 7;

        var copy = XUtil.Instantiate(source.GetComponent<Delay>())!;

        Assert.Equal(("Tree", parent, 7f), (copy.Owner.Name, copy.Owner.Parent, copy.delayTime));
        Assert.Equal((source.LocalPosition, source.LocalScale), (copy.Owner.LocalPosition, copy.Owner.LocalScale));
        var small = new SceneObject("Small") { LocalScale = new(0.5f, 0.5f, 0.5f) };
        // Under a parent scaled by 0.5, the copy must make up for it to keep a world scale of 2.
        Assert.Equal(source.LocalScale, XUtil.Instantiate(source, small)!.WorldScale);
        source.DestroyNow();
        Assert.Null(XUtil.Instantiate(source));
    }
}
