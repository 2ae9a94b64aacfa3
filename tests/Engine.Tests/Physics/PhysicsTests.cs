/*
 * Checks ray casts, trigger events and box overlaps in a headless world. Host and Physics are
 * static, so the constructor starts the host and Dispose resets it, or colliders left by one test
 * could be hit by the rays of another. Tests place colliders with Box along the z axis, cast along
 * it and compare the text that Names makes of the hits. Listener writes down trigger events in the
 * order in which they come.
 */
namespace Engine.Tests;

public sealed class PhysicsTests : IDisposable
{
    /// <summary>
    /// With frames as long as the fixed step, one Host.Step makes one physics step, which the
    /// trigger test counts on.
    /// </summary>
    public PhysicsTests() => Host.StartHeadless(Clock.FixedStep);

    public void Dispose() => Host.Reset();

    [Fact]
    public void A_ray_returns_all_hits_of_its_layers_nearest_first()
    {
        Box("far", 9).Layer = 9;
        Box("widget", 8).Layer = 8;
        Box("near", 3).Layer = 9;
        Box("off", 5).SetActive(false);
        var capsule = new SceneObject("capsule") { Position = new Vector3(0, 0, 6), Layer = 9 };
        capsule.AddComponent<CapsuleCollider>().Radius = 1;
        Box("ignored", 4).Layer = Physics.IgnoredByRays;

        var ray = new Ray(Vector3.Zero, Vector3.Forward);

        // A box reaches 0.5 to each side, so the one at 3 is met at 2.5 and the one at 9 at 8.5;
        // the capsule of radius 1 at 6 is met at 5. The inactive box never shows up, nor does the
        // one on the ignored layer.
        Assert.Equal(["near 2.5", "capsule 5", "far 8.5"], Names(Physics.CastAll(ray, mask: 1 << 9)));
        Assert.Equal(["near 2.5", "capsule 5", "widget 7.5", "far 8.5"], Names(Physics.CastAll(ray)));
        // The 4 is the greatest distance: the capsule at 5 is already too far.
        Assert.Equal(["near 2.5"], Names(Physics.CastAll(ray, 4)));
        // past the capsule, but through the box around it
        Assert.Empty(Physics.CastAll(new Ray(new Vector3(0.9f, 0.9f, 0), Vector3.Forward), mask: 1 << 9));
    }

    [Fact]
    public void A_widgets_plate_is_hit_though_it_has_no_depth_and_its_root_is_scaled()
    {
        var root = new SceneObject("root") { LocalScale = Vector3.One * 0.003125f };
        var plate = new SceneObject("plate", root) { LocalPosition = new Vector3(320, 0, 0), LocalScale = Vector3.One * 320 };
        // The scales cancel out, as 320 * 0.003125 = 1. In the world the plate is centred at x = 1
        // and spans 0.5 to 1.5 across and -0.25 to 0.25 in height, so a ray at y 0.2 meets it and
        // one at 0.3 passes over.
        plate.AddComponent<BoxCollider>().Size = new Vector3(1, 0.5f, 0);

        Assert.True(Physics.Cast(new Ray(new Vector3(1.4f, 0.2f, -5), Vector3.Forward), out var hit));
        Assert.Equal(5, hit.Distance, 0.0001f);
        Assert.False(Physics.Cast(new Ray(new Vector3(1.4f, 0.3f, -5), Vector3.Forward), out _));
    }

    [Theory]
    [InlineData(0.2f, 0.2f, true)]
    [InlineData(0.8f, 0.8f, false)]
    [InlineData(-0.1f, 0.2f, false)]
    public void Ground_is_met_from_above_inside_its_triangles(float x, float z, bool met)
    {
        // The triangle covers the points with x and z from 0 and x + z up to 1: 0.2 + 0.2 lies
        // inside, 0.8 + 0.8 does not. From y 5 down to the ground at y 1 makes the distance 4.
        var ground = new SceneObject("ground") { Position = new Vector3(0, 1, 0) }.AddComponent<MeshCollider>();
        ground.Mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.Forward, Vector3.Right], Triangles = [0, 1, 2] };

        Assert.Equal(met, Physics.Cast(new Ray(new Vector3(x, 5, z), -Vector3.Up), out var hit));
        // The same triangle must let a ray from below through, so the order of its corners
        // matters.
        Assert.False(Physics.Cast(new Ray(new Vector3(x, -5, z), Vector3.Up), out _));
        if (met)
            Assert.Equal((4f, Vector3.Up), (hit.Distance, hit.Normal));
    }

    [Fact]
    public void Ground_has_no_gaps_between_its_triangles()
    {
        var hills = new Mesh
        {
            Vertices = [.. Enumerable.Range(0, 41 * 41).Select(i => new Vector3(i % 41 * 0.5f, MathF.Sin(i * 0.7f), i / 41 * 0.5f))],
            Triangles = [.. Enumerable.Range(0, 40 * 40).SelectMany(i =>
            {
                // A row has 41 vertices but only 40 squares, so square 40, the first of the second
                // row, starts at vertex 41.
                var corner = i / 40 * 41 + i % 40;
                // Both triangles share the diagonal from corner + 1 to corner + 41 and wind the
                // same way, facing up.
                return new[] { corner, corner + 41, corner + 1, corner + 1, corner + 41, corner + 42 };
            })],
        };
        var ground = new SceneObject("ground") { Position = new Vector3(3, 0, 7) }.AddComponent<MeshCollider>();
        ground.Mesh = hills;

        // Rays stand 0.25 apart over squares of 0.5, so each falls on a vertex, an edge or the
        // middle of a diagonal, just where rounding could let it slip between two triangles.
        var missed = 0;
        for (var x = 0; x <= 80; x++)
        {
            for (var z = 0; z <= 80; z++)
                missed += Physics.Cast(new Ray(new Vector3(3 + x * 0.25f, 4444, 7 + z * 0.25f), -Vector3.Up), out _) ? 0 : 1;
        }
        Assert.Equal(0, missed);
    }

    [Fact]
    public void Rays_find_the_same_among_many_colliders_as_one_by_one_while_some_move_come_and_go()
    {
        // The fixed seed makes a failing round come back on the next run.
        var chance = new Random(7);
        var boxes = Enumerable.Range(0, 300).Select(i => Box($"{i}", 0)).ToList();
        boxes.ForEach(Throw);
        for (var round = 0; round < 150; round++)
        {
            Host.Step();
            // Only the first hundred boxes are moved again, while all 300 can be resized or
            // switched on and off, so the search has to cope with resting and moving ones
            // together.
            Throw(boxes[chance.Next(100)]);
            boxes[chance.Next(300)].SetActive(chance.Next(3) > 0);
            boxes[chance.Next(300)].GetComponent<BoxCollider>()!.Size = Vector3.One * (1 + chance.NextSingle());
            var ray = new Ray(Somewhere(), Somewhere());

            var hits = Physics.CastAll(ray);

            // The expected answer asks each active collider by itself, without the search that
            // CastAll makes among all of them.
            var met = boxes.Where(box => box.ActiveInHierarchy && box.GetComponent<BoxCollider>()!.Meets(ray, float.PositiveInfinity, out _, out _));
            Assert.Equal(met.Select(box => box.Name).Order(), hits.Select(hit => hit.Owner.Name).Order());
            Assert.Equal(hits.Length > 0, Physics.Cast(ray, out var first));
            // On a miss both sides are the default hit; otherwise Cast must give the nearest one
            // of CastAll.
            Assert.Equal(hits.FirstOrDefault(), first);
        }

        void Throw(SceneObject box) => (box.Position, box.EulerAngles) = (Somewhere(), Somewhere() * 30);
        Vector3 Somewhere() => new(chance.NextSingle() * 12 - 6, chance.NextSingle() * 12 - 6, chance.NextSingle() * 12 - 6);
    }

    [Fact]
    public void A_trigger_reports_enter_stay_and_exit_to_both_sides()
    {
        var gate = Box("gate", 0);
        gate.GetComponent<BoxCollider>()!.IsTrigger = true;
        var heard = gate.AddComponent<Listener>().Heard;
        var hero = new SceneObject("hero") { Position = new Vector3(3, 0, 0) };
        hero.AddComponent<CapsuleCollider>();
        // Lies in the same place as the gate, yet neither listener may hear of it.
        Box("panel", 0).Layer = WidgetEvents.WidgetLayer;
        var heroHeard = hero.AddComponent<Listener>().Heard;

        Host.Step(2);
        // At 0.9 the capsule reaches into the gate and at 1.1 it no longer does. The two steps at
        // each place give enter and stay, then a single exit.
        hero.Position = new Vector3(0.9f, 0, 0);
        Host.Step(2);
        hero.Position = new Vector3(1.1f, 0, 0);
        Host.Step(2);

        Assert.Equal(["enter hero", "stay hero", "exit hero"], heard);
        Assert.Equal(["enter gate", "stay gate", "exit gate"], heroHeard);
        hero.Position = Vector3.Zero;
        Host.Step(200);
        // The listeners build strings and grow their lists, so they must go before allocations are
        // counted. The hero stays inside the gate, so the overlap itself is still measured.
        gate.GetComponent<Listener>()!.Destroy();
        hero.GetComponent<Listener>()!.Destroy();
        Host.Step();
        Assert.Equal(0, Allocations.Of(static () => Host.Step(100)));
    }

    /// <summary>
    /// A unit box turned by 45 degrees reaches 0.707 along x and a straight one 0.5, together
    /// 1.207: they touch at 1.2 but not at 1.25. With both turned, 1.2 is only 0.85 along their
    /// common face normal, less than the 1 they need to part.
    /// </summary>
    [Theory]
    [InlineData(1.2f, 0, true)]
    [InlineData(1.2f, 45, true)]
    [InlineData(1.25f, 0, false)]
    public void Turned_boxes_overlap_by_their_corners(float distance, float turn, bool overlaps)
    {
        var first = Box("first", 0).GetComponent<BoxCollider>()!;
        first.Owner.EulerAngles = new Vector3(0, 45, 0);
        var second = Box("second", 0).GetComponent<BoxCollider>()!;
        (second.Owner.Position, second.Owner.EulerAngles) = (new Vector3(distance, 0, 0), new Vector3(0, turn, 0));

        Assert.Equal(overlaps, first.Overlaps(second));
    }

    private static SceneObject Box(string name, float z)
    {
        var box = new SceneObject(name) { Position = new Vector3(0, 0, z) };
        box.AddComponent<BoxCollider>();
        return box;
    }

    private static IEnumerable<string> Names(RayHit[] hits) => hits.Select(hit => $"{hit.Owner.Name} {hit.Distance}");

    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];

        protected internal override void OnTriggerEnter(Component other) => Heard.Add($"enter {other.Owner.Name}");
        protected internal override void OnTriggerStay(Component other) => Heard.Add($"stay {other.Owner.Name}");
        protected internal override void OnTriggerExit(Component other) => Heard.Add($"exit {other.Owner.Name}");
    }
}
