namespace Engine.Tests;

public sealed class PhysicsTests : IDisposable
{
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

        Assert.Equal(["near 2.5", "capsule 5", "far 8.5"], Names(Physics.CastAll(ray, mask: 1 << 9)));
        Assert.Equal(["near 2.5", "capsule 5", "widget 7.5", "far 8.5"], Names(Physics.CastAll(ray)));
        Assert.Equal(["near 2.5"], Names(Physics.CastAll(ray, 4)));
    }

    [Fact]
    public void A_widgets_plate_is_hit_though_it_has_no_depth_and_its_root_is_scaled()
    {
        var root = new SceneObject("root") { LocalScale = Vector3.One * 0.003125f };
        var plate = new SceneObject("plate", root) { LocalPosition = new Vector3(320, 0, 0), LocalScale = Vector3.One * 320 };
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
        var ground = new SceneObject("ground") { Position = new Vector3(0, 1, 0) }.AddComponent<MeshCollider>();
        ground.Mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.Forward, Vector3.Right], Triangles = [0, 1, 2] };

        Assert.Equal(met, Physics.Cast(new Ray(new Vector3(x, 5, z), -Vector3.Up), out var hit));
        Assert.False(Physics.Cast(new Ray(new Vector3(x, -5, z), Vector3.Up), out _));
        if (met)
            Assert.Equal((4f, Vector3.Up), (hit.Distance, hit.Normal));
    }

    [Fact]
    public void A_trigger_reports_enter_stay_and_exit_to_both_sides()
    {
        var gate = Box("gate", 0);
        gate.GetComponent<BoxCollider>()!.IsTrigger = true;
        var heard = gate.AddComponent<Listener>().Heard;
        var hero = new SceneObject("hero") { Position = new Vector3(3, 0, 0) };
        hero.AddComponent<CapsuleCollider>();
        var heroHeard = hero.AddComponent<Listener>().Heard;

        Host.Step(2);
        hero.Position = new Vector3(0.9f, 0, 0);
        Host.Step(2);
        hero.Position = new Vector3(1.1f, 0, 0);
        Host.Step(2);

        Assert.Equal(["enter hero", "stay hero", "exit hero"], heard);
        Assert.Equal(["enter gate", "stay gate", "exit gate"], heroHeard);
    }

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
