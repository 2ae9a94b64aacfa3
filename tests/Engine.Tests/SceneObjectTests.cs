/*
 * Checks the life of scene objects and their components: the order of hooks, parents and poses,
 * searches, scene changes, delayed calls and the cost of a steady frame. Recorder notes each hook
 * in a static list, which the constructor clears after it has started the host. Tests act on
 * objects, step the host and compare that list. Mover is the quiet counterpart for counting
 * allocations, as a recorder's entries would count too.
 */
namespace Engine.Tests;

public class SceneObjectTests
{
    public SceneObjectTests()
    {
        Host.StartHeadless();
        Recorder.Seen.Clear();
    }

    [Fact]
    public void Hooks_come_in_order_and_a_fault_in_one_stops_no_other()
    {
        EngineLog.PrintsToConsole = false;
        var recorder = new SceneObject("a").AddComponent<Recorder>();
        Assert.Equal(["created", "enabled"], Recorder.Seen);
        Host.Step();
        recorder.Owner.SetActive(false);
        // Leaves no entry: an inactive component gets neither frame nor late.
        Host.Step();
        recorder.Owner.SetActive(true);
        recorder.Owner.Destroy();
        Assert.Null(recorder.Alive());
        Host.Step();
        // The recorder throws in its frame hook, yet "late" still follows. Switching it on again
        // gives a second "enabled" but no second "start".
        Assert.Equal(["created", "enabled", "start", "frame", "late", "disabled", "enabled", "disabled", "destroyed"], Recorder.Seen);
        EngineLog.PrintsToConsole = true;
    }

    [Fact]
    public void Frames_reach_those_who_stay_when_many_go()
    {
        var all = Enumerable.Range(0, 50).Select(i => new SceneObject($"{i}").AddComponent<Recorder>()).ToList();
        Host.Step();
        // Leaves only the last of the 50, so a loop that relied on the old positions in its list
        // would miss it or run past the end.
        all.Take(49).ToList().ForEach(one => one.Owner.DestroyNow());
        Host.Step();
        // Drops what the earlier steps recorded, so that exactly one frame of the survivor
        // remains.
        Recorder.Seen.Clear();
        Host.Step();
        Assert.Equal(["frame", "late"], Recorder.Seen);
    }

    [Fact]
    public void A_new_parent_keeps_the_pose_in_the_world()
    {
        var parent = new SceneObject("parent") { Position = new(1, 2, 3), EulerAngles = new(0, 90, 0), LocalScale = new(2, 2, 2) };
        var child = new SceneObject("child") { Position = new(5, 0, 0), EulerAngles = new(0, 45, 0), LocalScale = new(1, 3, 1) };
        child.SetParent(parent);
        Assert.Equal(new Vector3(5, 0, 0), child.Position);
        Assert.Equal(45, child.EulerAngles.y, 3);
        Assert.Equal(3, child.WorldScale.y, 3);
        // The world height of 3 is kept under a parent scaled by 2, so the local one becomes 3 / 2
        // = 1.5.
        Assert.Equal(1.5f, child.LocalScale.y, 3);
        parent.Position += new Vector3(1, 0, 0);
        Assert.Equal(6, child.Position.x, 4);
    }

    /// <summary>
    /// Negative angles come back as their positive equal, -20 as 340, and full turns drop out, 450
    /// as 90. At x = 90 the turns about y and z share one axis, so many pairs would fit; the whole
    /// turn has to be read back in y.
    /// </summary>
    [Theory]
    [InlineData(0, 90, 0, 0, 90, 0)]
    [InlineData(0, -90, 0, 0, 270, 0)]
    [InlineData(30, 40, 50, 30, 40, 50)]
    [InlineData(-20, 200, -10, 340, 200, 350)]
    [InlineData(90, 30, 0, 90, 30, 0)]
    [InlineData(0, 450, 0, 0, 90, 0)]
    public void Angles_read_back_between_0_and_360(float x, float y, float z, float readX, float readY, float readZ)
    {
        var read = Quaternion.Euler(x, y, z).EulerAngles;
        Assert.Equal(readX, read.x, 2);
        Assert.Equal(readY, read.y, 2);
        Assert.Equal(readZ, read.z, 2);
        // Fixes the direction of turning: a positive quarter turn about y leads from forward to
        // right.
        Assert.True(Quaternion.Euler(0, 90, 0) * Vector3.Forward == Vector3.Right);
    }

    [Fact]
    public void Searches_in_all_scenes_see_only_the_active_and_below_an_object_all()
    {
        var root = new SceneObject("outer");
        var colliders = new SceneObject("Colliders", new SceneObject("CJ", root));
        // The path need not begin at a root: "CJ" hangs below "outer" and is found without naming
        // it.
        Assert.Same(colliders, SceneObject.FindActive("CJ/Colliders"));
        colliders.SetActive(false);
        Assert.Null(SceneObject.FindActive("CJ/Colliders"));
        Assert.Same(colliders, root.Find("CJ/Colliders"));
        colliders.Destroy();
        Assert.Null(root.Find("CJ/Colliders"));
    }

    [Fact]
    public void Only_the_persistent_survive_a_scene_change_wherever_they_hang()
    {
        var loads = 0;
        Scenes.Loaded += _ => loads++;
        Scenes.Register("next", static () => new SceneObject("new"));
        // The parent goes with the old scene while its persistent child stays, so the child must
        // not be destroyed along with it.
        var parent = new SceneObject("old");
        var kept = new SceneObject("kept", parent) { Persistent = true };
        var load = Scenes.LoadAsync("next");
        Assert.True(Host.StepUntil(() => load.Done, 20));
        Assert.Null(parent.Alive());
        Assert.NotNull(kept.Alive());
        Assert.NotNull(SceneObject.FindActive("new"));
        Assert.Equal(1, loads);
    }

    [Fact]
    public void Delayed_calls_come_though_the_object_is_inactive()
    {
        var recorder = new SceneObject("a").AddComponent<Recorder>();
        // The method is found by its name as text, though it is private; renaming Ring means
        // changing this string too.
        recorder.Invoke("Ring", 0.5f);
        recorder.Owner.SetActive(false);
        Recorder.Seen.Clear();
        // Half a second is 30 steps. Checking after 29 and after 31 leaves a step of room for
        // rounding on either side.
        Host.Step(29);
        Assert.Empty(Recorder.Seen);
        Host.Step(2);
        Assert.Equal(["ring"], Recorder.Seen);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        for (var i = 0; i < 500; i++)
            new SceneObject("o").AddComponent<Mover>();
        for (var i = 0; i < 100; i++)
            Routines.Run.Start(Idle());
        // Start hooks and first-time growth happen in these steps, outside the measurement.
        Host.Step(10);
        Assert.Equal(0, Allocations.Of(() => Host.Step(100)));

        static System.Collections.IEnumerator Idle()
        {
            while (true)
                yield return null;
        }
    }

    private sealed class Mover : Component
    {
        protected internal override void OnFrame() => Owner.Position += new Vector3(Clock.Delta, 0, 0);
    }

    private sealed class Recorder : Component
    {
        public static readonly List<string> Seen = [];

        protected internal override void OnCreated() => Seen.Add("created");
        protected internal override void OnEnabled() => Seen.Add("enabled");
        protected internal override void OnStart() => Seen.Add("start");

        protected internal override void OnFrame()
        {
            Seen.Add("frame");
            // Thrown after the entry is made, so the list shows that the hook ran and what still
            // came after its failure.
            throw new InvalidOperationException("expected");
        }

        protected internal override void OnLateFrame() => Seen.Add("late");
        protected internal override void OnDisabled() => Seen.Add("disabled");
        protected internal override void OnDestroyed() => Seen.Add("destroyed");

        private void Ring() => Seen.Add("ring");
    }
}
