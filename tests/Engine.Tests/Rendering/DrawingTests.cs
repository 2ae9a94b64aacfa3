/*
 * Checks drawing through numbers rather than pictures: draw calls and triangles from
 * Graphics.Statistics, particle counts, bounds, camera arithmetic and the bytes of textures. The
 * constructor starts a headless host and then a screen of 1138 by 640, on which the expected
 * pixels rest. Batching tests set up PanelCamera, register Quad sources through Show and step the
 * host once to have them drawn. Dispose takes the sources out again and resets the host, as both
 * registries are static.
 */
namespace Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// Remembers what Show registered, because DrawSources outlives the test instance.
    /// </summary>
    private readonly List<IDrawSource> sources = [];

    public DrawingTests()
    {
        Host.StartHeadless();
        Screen.Start(1138, 640);
    }

    public void Dispose()
    {
        sources.ForEach(DrawSources.Remove);
        Host.Reset();
    }

    [Fact]
    public void Sprites_of_one_atlas_take_one_draw_call_whatever_lies_between_them_in_time()
    {
        PanelCamera();
        var (material, atlas) = (new Material("Sprite"), new Texture(4, 4));
        // The orders 0 to 6 come mixed, yet no other texture sorts between them, so all 2000 quads
        // fit one call. The quad at order 9 takes the second, and 2001 quads of two triangles make
        // 4002.
        for (var i = 0; i < 2000; i++)
            Show(new Quad(material, atlas, i % 7));
        Show(new Quad(material, new Texture(4, 4), 9));

        Host.Step();

        Assert.Equal(2, Graphics.Statistics.DrawCalls);
        Assert.Equal(4002, Graphics.Statistics.Triangles);
    }

    [Fact]
    public void A_higher_sorting_order_covers_a_lower_one_and_a_panel_splits_two_of_one_atlas()
    {
        PanelCamera();
        var (material, atlas) = (new Material("Sprite"), new Texture(4, 4));
        Show(new Quad(material, atlas, 3));
        Show(new Quad(material, new Texture(4, 4), 2));
        Show(new Quad(material, atlas, 1));

        Host.Step();

        // Sorted, the textures run atlas, other, atlas. Joining the two atlas quads would draw one
        // of them on the wrong side of the quad at order 2.
        Assert.Equal(3, Graphics.Statistics.DrawCalls);
    }

    [Fact]
    public void A_steady_frame_of_widgets_models_and_particles_allocates_nothing()
    {
        PanelCamera();
        for (var i = 0; i < 50; i++)
            Show(new Quad(new Material("Sprite"), null, i));
        var model = new SceneObject("Model").AddComponent<MeshRenderer>();
        model.Mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.Up, Vector3.Right], Triangles = [0, 1, 2] };
        model.SharedMaterial = new Material("Toon");
        var sparks = new SceneObject("Sparks").AddComponent<ParticleSystem>();
        sparks.SharedMaterial = new Material("Particle/Add");
        // Lets the particles and whatever buffers grow with use reach their full size before
        // anything is measured.
        Host.Step(200);

        // Calls the particle step and the drawing directly, so that only these two are measured.
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                ParticleSystem.StepAll();
                Graphics.DrawFrame();
            }
        }));
        // Without living particles the zero above would prove little.
        Assert.True(sparks.Count > 0);
    }

    [Fact]
    public void All_cameras_share_the_shadows_of_what_stands_in_the_sun_even_outside_the_picture()
    {
        // One camera sees only layer 0 and the other only layer 9; layer 12, where the preview
        // goes, is seen by neither.
        foreach (var layer in new[] { 0, 9 })
        {
            var camera = new SceneObject("Camera") { Position = new Vector3(0, 5, -5) }.AddComponent<Camera>();
            camera.Owner.LookAt(Vector3.Zero);
            (camera.CullingMask, camera.Depth) = (1 << layer, layer);
        }
        var sun = new SceneObject("Sun") { EulerAngles = new Vector3(45, 90, 0) }.AddComponent<Light>();
        Triangle("Ground", Vector3.Zero);
        var fighter = Triangle("Fighter", new Vector3(0, 1, 0));
        fighter.Owner.Layer = 9;
        Triangle("Beside the picture", new Vector3(-12, 1, 0));
        Triangle("Out of the sun's reach", new Vector3(-90, 1, 0));
        Triangle("Preview", Vector3.Zero).Owner.Layer = 12;

        // Ground for the first camera and fighter for the second; the remaining triangles are out
        // of the picture or on a layer that is not seen.
        Assert.Equal(2, DrawCalls());
        sun.CastsShadows = true;
        // Three casters are added: ground, fighter and the triangle beside the picture. They are
        // drawn once for both cameras; a pass for each camera would add them twice.
        Assert.Equal(5, DrawCalls());
        fighter.CastsShadow = false;
        Assert.Equal(4, DrawCalls());

        static int DrawCalls()
        {
            Host.Step();
            return Graphics.Statistics.DrawCalls;
        }

        static MeshRenderer Triangle(string name, Vector3 position)
        {
            var renderer = new SceneObject(name) { Position = position }.AddComponent<MeshRenderer>();
            renderer.Mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.Up, Vector3.Right], Triangles = [0, 1, 2] };
            renderer.SharedMaterial = new Material("Toon");
            return renderer;
        }
    }

    [Fact]
    public void Particles_out_of_sight_wait_and_look_as_if_they_had_not_when_they_are_seen_again()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        var sparks = new SceneObject("Sparks") { Position = new Vector3(0, 0, 9) }.AddComponent<ParticleSystem>();
        (sparks.SharedMaterial, sparks.Rate, sparks.Lifetime) = (new Material("Particle"), 50, 2);
        Host.Step(200);
        var full = sparks.Count;
        // 50 particles a second living 2 seconds level off at about 100.
        Assert.InRange(full, 90, 110);

        camera.Owner.EulerAngles = new Vector3(0, 90, 0);
        // The count is read only after two steps, when the system has had time to notice that it
        // is out of sight.
        Host.Step(2);
        var waiting = sparks.Count;
        Host.Step(30);
        Assert.Equal(waiting, sparks.Count);

        Host.Step(600);
        camera.Owner.EulerAngles = Vector3.Zero;
        // One frame in sight must make up for the 600 missed ones, so the count is full at once
        // instead of filling up over a lifetime.
        Host.Step();
        Assert.InRange(sparks.Count, 90, 110);
    }

    [Fact]
    public void The_bounds_of_a_skinned_mesh_follow_its_bones()
    {
        var root = new SceneObject("Kite") { Position = new Vector3(0, 2, 0) };
        var (foot, head) = (new SceneObject("Foot", root), new SceneObject("Head", root) { LocalPosition = Vector3.Up });
        var body = root.AddComponent<SkinnedRenderer>();
        body.Bones = [foot, head];
        // The first vertex hangs on the foot and the other two on the head. The head's bind pose
        // takes away its resting height of 1, so at rest the vertices stay where the mesh has
        // them.
        body.Mesh = new Mesh
        {
            Vertices = [Vector3.Zero, Vector3.Up, new Vector3(1, 1, 0)],
            Triangles = [0, 1, 2],
            BoneWeights = [new(0, 1), new(1, 1), new(1, 1)],
            BindPoses = [Matrix.Identity, Matrix.Place(-Vector3.Up, Quaternion.Identity, Vector3.One)],
        };
        Assert.Equal((2, 3), (body.Bounds.Min.y, body.Bounds.Max.y));

        head.LocalPosition = new Vector3(0, 4, 0);
        head.LocalEulerAngles = new Vector3(0, 0, 90);

        // The head is now at world height 6. The corner (1, 1, 0) is (1, 0, 0) as seen from it,
        // and the quarter turn points that upwards, to (0, 7, 0); the foot still holds the lower
        // end at 2.
        Assert.True(body.Bounds.Min == new Vector3(0, 2, 0) && body.Bounds.Max == new Vector3(0, 7, 0));
    }

    [Theory]
    [InlineData(false, 0, 0, 10, 569, 320, 10)]
    [InlineData(false, 0, 10, 10, 569, 640, 10)] // 90 degrees: as high as far
    [InlineData(false, -5, 0, 5, 249, 320, 5)]
    [InlineData(true, 0, 5, 30, 569, 640, 30)]
    [InlineData(true, 5, 0, 3, 889, 320, 3)]
    public void World_points_become_pixels_from_the_bottom_left_and_back(bool flat, float x, float y, float z, float right, float up, float distance)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.FieldOfView, camera.Orthographic, camera.OrthographicSize) = (90, flat, 5);
        var turn = Quaternion.Euler(20, 130, 0);
        (camera.Owner.Position, camera.Owner.Rotation) = (new Vector3(4, 5, 6), turn);
        // The point is given as the camera sees it and then moved by the camera's pose, so the
        // expected pixels are the same for any pose. In the flat view half the height is 5 units
        // or 320 pixels, so x = 5 lands at 569 + 320 = 889.
        var point = new Vector3(4, 5, 6) + turn * new Vector3(x, y, z);

        var screen = camera.WorldToScreen(point);

        Assert.Equal(right, screen.x, 0.01f);
        Assert.Equal(up, screen.y, 0.01f);
        Assert.Equal(distance, screen.z, 0.001f);
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(screen)) < 0.001f);
        var ray = camera.ScreenToRay(new Vector2(screen.x, screen.y));
        // The cross product vanishes only if the point lies on the line of the ray.
        Assert.True(Vector3.Cross(point - ray.origin, ray.direction).Magnitude < 0.001f);
    }

    [Theory]
    [InlineData(1138, 640, 1138, 640, 0, 0)]
    [InlineData(1400, 640, 1138, 640, 131, 0)]
    [InlineData(1138, 900, 1138, 640, 0, 130)]
    [InlineData(2276, 1280, 2276, 1280, 0, 0)]
    [InlineData(0, 0, 1138, 640, 0, 0)] // minimised
    public void A_resized_window_keeps_the_starting_shape_between_bars(int width, int height, int shown, int high, int left, int bottom)
    {
        // What is left over is split evenly: (1400 - 1138) / 2 = 131 at the sides, (900 - 640) / 2
        // = 130 below. Twice the starting size needs no bars, and a size of zero leaves the
        // picture as it was.
        Screen.Fit(width, height);

        Assert.Equal((shown, high, left, bottom), (Screen.Width, Screen.Height, Screen.Left, Screen.Bottom));
    }

    [Fact]
    public void Baked_light_comes_and_goes_with_its_level()
    {
        var baked = new Texture(1, 1);
        Scenes.Register("lit", () =>
        {
            var light = SceneObject.CreateAsleep("Light");
            // The maps are set while the object sleeps, so the atmosphere has them by the time it
            // wakes.
            light.AddComponent<Atmosphere>().LightMaps = [null, baked];
            light.Wake();
        });
        Scenes.Register("plain", static () => { });

        Scenes.Load("lit");
        Assert.Same(baked, LightMap.At(1));
        Scenes.Load("plain");
        Assert.Null(LightMap.At(1));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // players may choose to have no light
    public void What_a_light_brings_the_day_to_keeps_its_colours_at_any_hour(bool isOn)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        var light = new SceneObject("Light").AddComponent<Light>();
        (camera.CullingMask, light.CullingMask, light.BringsDay) = (1 << 12, 1 << 12, true);
        light.Owner.SetActive(isOn);
        var (values, sky) = (new Vector4[DrawView.Count], Ambience.Sky);
        // A sky unlike the day's: if it leaked into the view's values, the blue sum below would be
        // off.
        Ambience.Sky = new Color(1, 0, 0.5f);
        new DrawView(camera).Write(values, default, 0);
        // The sky is static, so it is put back before the assertion can fail and skip the rest.
        Ambience.Sky = sky;
        light.Owner.Destroy();
        camera.Owner.Destroy();
        Assert.Equal(Ambience.DaySky.b + light.Color.b * light.Intensity, (values[7] + values[8]).z, 0.001f);
    }

    [Fact]
    public void A_pictures_bottom_row_comes_first_and_survives_the_way_through_a_file()
    {
        var texture = new Texture(2, 2);
        texture.SetPixel(0, 0, Color.Red);
        texture.SetPixel(1, 1, new Color(0, 0, 1, 0.2f));

        var back = Texture.Decode(texture.EncodePng())!;

        // Pixel (0, 0) fills the first four bytes and (1, 1) the last four, with an alpha of 0.2 *
        // 255 = 51. PNG stores the top row first, so rows must be turned over an even number of
        // times on the way.
        Assert.Equal(new byte[] { 255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 255, 51 }, back.Pixels.ToArray());
        Assert.Null(Texture.Decode([1, 2, 3]));
        Assert.Null(Texture.Decode([]));
    }

    /// <summary>
    /// Half a height of 320 on a screen 640 high makes one unit one pixel.
    /// </summary>
    private static void PanelCamera()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered, camera.Near) = (true, 320, true, -100);
    }

    private void Show(IDrawSource source)
    {
        sources.Add(source);
        DrawSources.Add(source);
    }

    private sealed class Quad(Material material, Texture? texture, int order) : IDrawSource
    {
        public int Layer => 8;

        /// <summary>
        /// The vertices stay blank because only calls and triangles are counted. They live on the
        /// stack, as the test for steady frames allows no allocation here.
        /// </summary>
        public void Draw(DrawList list) => list.AddQuads(order, material, texture, null, stackalloc DrawVertex[4]);
    }
}
