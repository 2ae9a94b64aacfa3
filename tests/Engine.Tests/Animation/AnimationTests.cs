/*
 * Drives an Animation component on a small tree, Model/Arm/Hand, and reads the result from the x
 * of Hand. The constructor starts a headless host whose steps last 0.1 seconds and adds clips that
 * last one second, so a number of steps translates directly into a pose. Tests start a clip, step
 * the host and compare x; the last one samples a clip straight onto another tree. Dispose resets
 * the host, which the tests share as static state.
 */
namespace Engine.Tests;

public sealed class AnimationTests : IDisposable
{
    private readonly SceneObject root;
    private readonly SceneObject hand;
    private readonly Animation animation;

    public AnimationTests()
    {
        Host.StartHeadless(0.1);
        root = new SceneObject("Model");
        hand = new SceneObject("Hand", new SceneObject("Arm", root));
        animation = root.AddComponent<Animation>();
        animation.Add(Clip("Idle", 0, 0, PlayMode.Loop));
        animation.Add(Clip("Walk", 10, 10, PlayMode.Loop));
        animation.Add(Clip("Attack1", 0, 10, PlayMode.Once));
    }

    public void Dispose() => Host.Reset();

    [Fact]
    public void A_queued_clip_starts_when_the_one_that_plays_has_ended()
    {
        animation.Play("Attack1");
        animation.PlayQueued("Idle");

        Host.Step(5);
        Assert.Equal(5, hand.LocalPosition.x, 0.001f);
        // Eleven steps make 1.1 seconds, past the end of the one-second Attack1, so the queued
        // clip has taken over.
        Host.Step(6);

        Assert.True(animation.IsPlayingClip("Idle"));
        Assert.False(animation.IsPlayingClip("Attack1"));
        Assert.Equal(0, hand.LocalPosition.x, 0.001f);
    }

    [Fact]
    public void A_cross_fade_moves_evenly_from_pose_to_pose()
    {
        animation.Play("Walk");
        animation.CrossFade("Idle", 0.4f);

        var seen = new List<float>();
        // The fade lasts 0.4 seconds, or four steps. Walk holds 10 and Idle holds 0, so after one
        // step a quarter of the weight has moved and x is 7.5.
        for (var i = 0; i < 4; i++)
        {
            Host.Step();
            seen.Add(MathF.Round(hand.LocalPosition.x, 2));
        }

        Assert.Equal([7.5f, 5, 2.5f, 0], seen);
        Assert.False(animation.IsPlayingClip("Walk"));
    }

    [Fact]
    public void Speed_start_time_and_unknown_names_behave()
    {
        animation["Attack1"]!.Speed = 2;
        animation["Attack1"]!.Time = 0.2f;
        animation.Play("Attack1");
        // Two steps at double speed add 0.4 to the start time of 0.2, and at 0.6 the clip stands
        // at x = 6.
        Host.Step(2);

        Assert.Equal(6, hand.LocalPosition.x, 0.001f);
        Assert.False(animation.Play("Dance"));
        Assert.True(animation.IsPlayingClip("Attack1"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 2.5f)]
    [InlineData(7, 10)]
    public void Any_tree_takes_a_clips_pose_without_a_component(float time, float expected)
    {
        var other = new SceneObject("Other");
        var part = new SceneObject("Hand", new SceneObject("Arm", other));

        // Time 7 lies beyond the last key, so the pose stays at that key's value, 10.
        Clip("Attack1", 0, 10, PlayMode.Once).Sample(other, time);

        Assert.Equal(expected, part.LocalPosition.x, 0.001f);
    }

    private static AnimationClip Clip(string name, float from, float to, PlayMode mode) =>
        new(1, [new AnimationTrack("Arm/Hand", TrackKind.Position, [0, 1], [new(from, 0, 0, 0), new(to, 0, 0, 0)])]) { Name = name, Mode = mode };
}
