/*
 * Builds a night stage for several surface looks and tests the thrown flame. Build packs the art,
 * lays floor and wall, places two animated creatures, then ties three switches and the Throw
 * button to them. Each throw starts a flight whose destruction sets off a burst at the far end.
 * Check presses Throw and watches that chain frame by frame, so Build must have run.
 */
using System.Collections;
using Sample.Builder;

namespace Sample.Gallery;

/// <summary>What surfaces can do: baked light, outlines, shapes that show through a wall, and magic in flight.</summary>
public sealed class LooksPage : IGalleryPage
{
    private static readonly Vector3 from = new(-2.6f, 0.6f, 0.9f), to = new(2.6f, 0.6f, 0.9f);

    public string Title => "Looks";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var stage = new GalleryStage(parent, kit, GalleryStage.Pack("looks",
            ["Art/Creatures/Lanternfox", "Art/Creatures/Mosskin", "Art/Effects/lantern_burst_flight", "Art/Effects/hit_ember"],
            new MaterialMaker(), new PropMaker(), new EffectMaker(), new GalleryStage.Chosen(new BeingMaker(), "Lanternfox", "Mosskin")));
        stage.Camera.Background = GallerySkin.Night;
        stage.Look(new Vector3(0, 2.6f, 7), new Vector3(0, 0.75f, 0), 27);

        var floor = Surface(stage, "Floor", new Vector3(9, 0.2f, 6), new Vector3(0, -0.1f, 0), new Color(0.75f, 0.66f, 0.7f));
        // The count before adding is the index the new light map gets, so it must be read first.
        // With 2 maps there already, this one becomes index 2.
        var light = LightMap.Scene.Count;
        LightMap.Scene.Add(new LightMap(PaintLight()));
        Surface(stage, "Wall", new Vector3(1.7f, 1.1f, 0.2f), new Vector3(1.5f, 0.55f, 0.7f), new Color(0.95f, 0.7f, 0.5f));
        var sun = new SceneObject("Light", stage.Root) { LocalEulerAngles = new Vector3(50, 200, 0) };
        sun.AddComponent<Light>().CastsShadows = true;

        var fox = stage.Place("Art/Creatures/Lanternfox", new Vector3(-1.4f, 0, 0));
        fox.GetComponent<Animation>()!.Play("Walk");
        var hidden = stage.Place("Art/Creatures/Mosskin", new Vector3(0.9f, 0, -0.8f));
        hidden.GetComponent<Animation>()!.Play("Idle");
        var body = hidden.GetComponentInChildren<SkinnedRenderer>()!;
        var shape = body.Owner.AddComponent<SkinnedRenderer>();
        (shape.Mesh, shape.Bones, shape.SharedMaterials, shape.Enabled) = (body.Mesh, body.Bones, [new Material("Silhouette")], false);

        Switch("Baked light", -390, on => floor.LightMapIndex = on ? light : -1);
        Switch("Outline", -190, on => fox.GetComponentInChildren<SkinnedRenderer>()!.Material!.SetFloat("_Outline", on ? 1 : 0));
        Switch("Through walls", 10, on => shape.Enabled = on);
        kit.Button(parent, "Throw", 320, -210, 160, () =>
        {
            var flight = stage.Place("Art/Effects/lantern_burst_flight", from).AddComponent<EffectFlight>();
            (flight.From, flight.To, flight.Speed, flight.HeightRate) = (from, to, 3.5f, 0.25f);
            // The straight way is 5.2 long and takes about 1.49 seconds at speed 3.5, so 1.6 lets
            // the flame arrive before it is destroyed.
            flight.Owner.AddComponent<EffectLifetime>().Seconds = 1.6f;
            flight.Owner.AddComponent<DestroyNotice>().Destroyed = () =>
            {
                // The flight may be destroyed after the stage is gone, and then there is nowhere
                // to put a burst.
                if (stage.Root.Alive() != null)
                    stage.Place("Art/Effects/hit_ember", to);
            };
        });

        void Switch(string name, float x, Action<bool> set)
        {
            var toggle = kit.Toggle(parent, name, x, -210);
            // The value is set before the handler is attached, and the look is then applied
            // directly, so it starts on without relying on Changed.
            toggle.Value = true;
            toggle.Changed += () => set(toggle.Value);
            set(true);
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        foreach (var step in user.Click(user.Find<Button>("Throw").Owner))
            yield return step;
        var flight = SceneObject.FindActive<EffectFlight>()!;
        var highest = 0f;
        for (var i = 0; i < 100; i++)
        {
            highest = Math.Max(highest, flight.Owner.Position.y);
            yield return null;
        }
        // A straight flight would stay at height 0.6, so passing 1.7 proves the arc.
        user.Expect(flight.HasArrived && highest > 1.7f, "the flame should fly in an arc to the other side");
        yield return null;
        yield return null;
        user.Expect(flight.IsDestroyed && SceneObject.FindActive("Flash") != null, "it should burst there");
    }

    private static MeshRenderer Surface(GalleryStage stage, string name, Vector3 size, Vector3 position, Color color)
    {
        var renderer = new SceneObject(name, stage.Root) { LocalPosition = position }.AddComponent<MeshRenderer>();
        var mesh = new Sample.Art.Model().Block(0, Vector3.Zero, size, color).ToMesh();
        // Maps the block's x and z to 0..1 across the light map. On the floor, 9 wide, x = -4.5
        // gives 0, the middle 0.5 and 4.5 gives 1.
        mesh.Uv2 = [.. mesh.Vertices.Select(point => new Vector2(point.x / size.x + 0.5f, point.z / size.z + 0.5f))];
        (renderer.Mesh, renderer.SharedMaterials) = (mesh, [new Material("Toon")]);
        return renderer;
    }

    /// <summary>The light of three lamps on a dark floor.</summary>
    private static Texture PaintLight()
    {
        const int size = 128;
        var light = new Texture(size, size);
        for (var i = 0; i < size * size; i++)
        {
            var (x, y) = ((i % size + 0.5f) / size, (i / size + 0.5f) / size);
            var warmth = 0.12f;
            // The factor 2.2 is close to (9 / 6) squared, 2.25, which keeps the pools nearly round
            // once stretched over the 9 by 6 floor. Warmth is about 0.12 + 0.5 = 0.62 under a lamp
            // and falls towards 0.12 away from it.
            foreach (var lamp in new[] { 0.2f, 0.5f, 0.8f })
                warmth += 0.5f * MathF.Exp(-((x - lamp) * (x - lamp) * 2.2f + (y - 0.5f) * (y - 0.5f)) * 40);
            light.SetPixel(i % size, i / size, new Color(warmth, warmth * 0.8f, warmth * 0.62f + 0.06f));
        }
        light.Apply();
        return light;
    }
}
