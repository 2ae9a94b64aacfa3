/*
 * Puts display components on scene objects, steps the headless host and looks at what they did to
 * meshes, materials, particles and light maps. DataFolders starts the host before each test and
 * resets the game after it, which matters because the clock and the scene's light maps are shared.
 * A component does its work during a step, so each test steps before it looks.
 */
using Sample.Art;

namespace Game.Tests;

public sealed class BehaviourTests : IDisposable
{
    private readonly DataFolders folders = new();

    public void Dispose() => folders.Dispose();

    [Fact]
    public void A_mended_box_stays_closed_when_its_faces_move_outwards()
    {
        var box = new SceneObject("box").AddComponent<MeshRenderer>();
        box.Mesh = new Model().Block(0, Vector3.Zero, new Vector3(2, 2, 2), Color.White).ToMesh();
        // The faces of a block don't share corners, so they part when moved along their normals.
        // This also proves that OpenEdges can find a gap.
        Assert.NotEmpty(OpenEdges(box.Mesh));
        box.AddComponent<CubeMeshDeal>();
        Host.Step();
        Assert.Empty(OpenEdges(box.Mesh));

        var mended = box.Mesh;
        box.AddComponent<CubeMeshDeal>();
        Host.Step();
        // A second CubeMeshDeal finds nothing to mend and must leave the very same mesh in place.
        Assert.Same(mended, box.Mesh);
    }

    [Fact]
    public void A_flip_book_shows_its_pictures_row_by_row()
    {
        var picture = new SceneObject("picture").AddComponent<MeshRenderer>();
        picture.SharedMaterials = [new Material("Unlit")];
        picture.AddComponent<UVdh>();
        Host.StepUntil(() => Clock.Now >= 1.3f);
        var offset = picture.Material!.MainTextureOffset;
        // The texture repeats, so the whole part of an offset is of no account. With a scale of a
        // quarter, 0.5 is the third picture of a row, and 0.75 is one of four rows.
        Assert.Equal((0.5f, 0.75f), (offset.x - MathF.Floor(offset.x), offset.y - MathF.Floor(offset.y)));
        Assert.Equal(new Vector2(0.25f, 0.25f), picture.Material.MainTextureScale);
    }

    [Fact]
    public void A_scrolling_widget_starts_anew_before_its_numbers_grow_coarse()
    {
        var widget = new SceneObject("ribbon").AddComponent<TextureWidget>();
        widget.AddComponent<QVLoopTex>().Speed = 2;
        Host.Step(60);
        Assert.Equal(0.5f, widget.UvRect.y, 2);
        // Just below 300 the next step must set the offset to exactly 0 rather than carry it on.
        widget.UvRect = new Rect(0, 299.999f, 1, 1);
        Host.Step();
        Assert.Equal(0, widget.UvRect.y);
    }

    [Theory]
    [InlineData(QVEffectDiyScaleData.valueType.eFloat, 7, 7)]
    [InlineData(QVEffectDiyScaleData.valueType.eVector2, 4, 9)]
    public void An_effect_fits_its_particles_to_a_distance(QVEffectDiyScaleData.valueType kind, float least, float most)
    {
        var particles = new SceneObject("sparks").AddComponent<ParticleSystem>();
        var scale = particles.AddComponent<QVEffectDiyScale>();
        // The result is the initial value plus the companion value times the distance: 1 + 2 * 3 =
        // 7 for the number, and 1 + 1 * 3 = 4 and 0 + 3 * 3 = 9 for the pair.
        scale.mDis = 3;
        // The first entry names no object. It must be passed over without keeping the second from
        // its work.
        scale.diyDatas =
        [
            new() { comp = "ParticleSystem" },
            new()
            {
                Obj = particles.Owner,
                comp = "ParticleSystem",
                mPropertyType = QVEffectDiyScaleData.PropertyType.StartSpeed,
                mValueType = kind,
                initValueFloat = 1,
                companyValueFloat = 2,
                initValueVec2 = new Vector2(1, 0),
                companyValueVec2 = new Vector2(1, 3),
            },
        ];
        Host.Step();
        Assert.Equal((least, most), (particles.StartSpeed.least, particles.StartSpeed.most));
    }

    [Fact]
    public void Light_maps_of_a_template_join_those_of_the_scene()
    {
        var (known, own) = (new Texture(8, 8), new Texture(8, 8));
        // The scene starts with a foreign map at 0 and the known one at 1, so the template's own
        // map has to be added at 2.
        LightMap.Scene.Add(new LightMap(new Texture(8, 8)));
        LightMap.Scene.Add(new LightMap(known));
        var template = SceneObject.CreateAsleep("room");
        var renderers = Enumerable.Range(0, 3).Select(i => new SceneObject("part" + i, template).AddComponent<MeshRenderer>()).ToArray();
        var light = template.AddComponent<PrefabLightmapData>();
        light.m_Lightmaps = [own, known];
        light.m_RendererInfo =
        [
            new() { renderer = renderers[0], lightmapIndex = 0, lightmapOffsetScale = new Vector4(0.5f, 0.5f, 0.25f, 0) },
            new() { renderer = renderers[1], lightmapIndex = 1 },
            new() { renderer = renderers[2], lightmapIndex = 0 },
        ];

        // Two copies show that the second finds the own map already in the scene and doesn't add
        // it again.
        var rooms = new[] { template.Clone(), template.Clone() };
        Host.Step();
        Assert.Equal(3, LightMap.Scene.Count);
        // The template's index 0 becomes 2 and its index 1 stays 1, since known already lies
        // there.
        foreach (var room in rooms)
            Assert.Equal([2, 1, 2], room.GetComponentsInChildren<MeshRenderer>().Select(part => part.LightMapIndex));
        Assert.Equal(0.25f, rooms[1].GetComponentInChildren<MeshRenderer>()!.LightMapScaleOffset.z);
    }

    /// <summary>Edges that no second triangle shares the other way round, once every vertex has moved along its normal.</summary>
    private static IEnumerable<object> OpenEdges(Mesh mesh)
    {
        // Edges are compared by place and not by vertex number, as vertices of neighbouring faces
        // may lie on one spot under different numbers.
        var places = mesh.Vertices.Zip(mesh.Normals, (vertex, normal) => (System.Numerics.Vector3)(vertex + normal)).ToArray();
        var edges = mesh.Triangles.Chunk(3)
            .SelectMany(static corner => new[] { (corner[0], corner[1]), (corner[1], corner[2]), (corner[2], corner[0]) })
            .Select(edge => (From: places[edge.Item1], To: places[edge.Item2])).ToList();
        // In a closed mesh two neighbouring triangles run along their common edge in opposite
        // directions, so an edge without its reverse borders a gap.
        return edges.Where(edge => !edges.Contains((edge.To, edge.From))).Cast<object>();
    }
}
