using System.Collections;
using Sample.Builder;

namespace Sample.Gallery;

/// <summary>A small stage of the world: a stray walks, fights and casts; cameras look from three sides.</summary>
public sealed class StagePage : IGalleryPage
{
    private static readonly string[] strays = ["Lanternfox", "Puddlet", "Cairnback"];

    private static readonly (string Title, Vector3 From, float View)[] cameras =
        [("Near", new(3.4f, 2.1f, 5.2f), 32), ("Ring", new(0, 7.4f, 14), 40), ("Low", new(-6.5f, 1.1f, 6), 46)];

    public string Title => "Stage";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var package = Pack();
        var stage = new SceneObject("Stage");
        package.Get<SceneObject>("Art/Levels/RingOfStones")!.Clone(stage);
        var actor = new SceneObject("Actor", stage).AddComponent<StageActor>();
        actor.Open(package, strays);

        var camera = new SceneObject("Stage Camera", stage).AddComponent<Camera>();
        (camera.CullingMask, camera.Depth, camera.Target) = (~(1 << WidgetEvents.WidgetLayer), -1, new RenderTexture(1760, 900));
        var picture = kit.Add<TextureWidget>(parent, "Picture", 0, 62, 880, 450, 1);
        picture.MainTexture = camera.Target;
        parent.AddComponent<StageCurtain>().Stage = stage;

        for (var i = 0; i < StageActor.Moves.Count; i++)
        {
            var move = StageActor.Moves[i];
            kit.Button(parent, move, -382 + i * 108, -202, 100, () => actor.Do(move), "button_leaf");
        }
        kit.Button(parent, "Next stray", -350, -254, 164, actor.ShowNext);
        for (var i = 0; i < cameras.Length; i++)
        {
            var (title, from, view) = cameras[i];
            kit.Button(parent, title, -150 + i * 108, -254, 100, () => Look(camera, from, view), "button_calm");
        }
        var glow = kit.Toggle(parent, "Glow", 220, -254);
        glow.Changed += () => camera.Owner.GetOrAddComponent<BlurBloom>().Enabled = glow.Value;
        Look(camera, cameras[0].From, cameras[0].View);
    }

    public IEnumerable Check(GalleryUser user)
    {
        var actor = SceneObject.FindActive<StageActor>()!;
        foreach (var step in user.Click(user.Find<Button>("Walk").Owner))
            yield return step;
        var start = actor.Owner.Position;
        for (var i = 0; i < 30; i++)
            yield return null;
        user.Expect(actor.Animation!.IsPlayingClip("Walk") && Vector3.Distance(start, actor.Owner.Position) > 0.3f, "the stray should walk");
        foreach (var step in user.Click(user.Find<Button>("Idle").Owner))
            yield return step;
        user.Expect(actor.Animation.IsPlayingClip("Walk") && actor.Animation.IsPlayingClip("Idle"), "standing still should fade in over the last steps");
        foreach (var step in user.Click(user.Find<Button>("Cast").Owner))
            yield return step;
        user.Expect(actor.Effect.Alive() != null, "casting should show its sign");
        for (var i = 0; i < 130; i++)
            yield return null;
        user.Expect(actor.Effect.Alive() == null && actor.Animation.IsPlayingClip("Idle"), "after the cast the effect should be gone and the stray stand still");
        foreach (var step in user.Click(user.Find<Button>("Next stray").Owner))
            yield return step;
        user.Expect(actor.Shown == strays[1] && actor.Voice.IsPlaying, "the next stray should come and call");
    }

    private static void Look(Camera camera, Vector3 from, float view)
    {
        camera.Owner.Position = from;
        camera.Owner.LookAt(new Vector3(0, 0.7f, 0));
        camera.FieldOfView = view;
    }

    // Through the package format, as the game gets its art.
    private static Package Pack()
    {
        var catalog = Catalog.Import([], null,
        [
            new MaterialMaker(), new PropMaker(), new EffectMaker(), new ChosenMaker(new LevelMaker(), "RingOfStones"),
            new ChosenMaker(new BeingMaker(), strays), new ChosenMaker(new SoundMaker(), strays),
        ]);
        if (catalog.Errors.Count > 0)
            throw new InvalidDataException(string.Join('\n', catalog.Errors));
        string[] wanted = ["Art/Levels/RingOfStones", "Art/Effects/cast_star", "Art/Effects/hit_ember", .. strays.Select(static name => $"Art/Creatures/{name}"), .. strays.Select(static name => $"Art/Sounds/{name}")];
        return Package.Open(catalog.PackWhole("stage", wanted, static asset => asset.Name).ToArray(), "stage");
    }

    /// <summary>A maker's chosen few.</summary>
    private sealed class ChosenMaker(IAssetMaker maker, params string[] names) : IAssetMaker
    {
        public IEnumerable<(string Name, Action<Import> Make)> List() =>
            maker.List().Where(made => names.Contains(made.Name[(made.Name.LastIndexOf('/') + 1)..]));
    }
}
