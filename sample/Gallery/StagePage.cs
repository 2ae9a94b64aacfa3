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
        string[] wanted = ["Art/Levels/RingOfStones", "Art/Effects/cast_star", "Art/Effects/hit_ember", .. strays.Select(static name => $"Art/Creatures/{name}"), .. strays.Select(static name => $"Art/Sounds/{name}")];
        var stage = new GalleryStage(parent, kit, GalleryStage.Pack("stage", wanted,
            new MaterialMaker(), new PropMaker(), new EffectMaker(), new GalleryStage.Chosen(new LevelMaker(), "RingOfStones"),
            new GalleryStage.Chosen(new BeingMaker(), strays), new GalleryStage.Chosen(new SoundMaker(), strays)));
        stage.Place("Art/Levels/RingOfStones");
        var actor = new SceneObject("Actor", stage.Root).AddComponent<StageActor>();
        actor.Open(stage.Art, strays);

        for (var i = 0; i < StageActor.Moves.Count; i++)
        {
            var move = StageActor.Moves[i];
            kit.Button(parent, move, -382 + i * 108, -202, 100, () => actor.Do(move), "button_leaf");
        }
        kit.Button(parent, "Next stray", -350, -254, 164, actor.ShowNext);
        for (var i = 0; i < cameras.Length; i++)
        {
            var (title, from, view) = cameras[i];
            kit.Button(parent, title, -150 + i * 108, -254, 100, () => Look(stage, from, view), "button_calm");
        }
        var glow = kit.Toggle(parent, "Glow", 220, -254);
        glow.Changed += () => stage.Camera.Owner.GetOrAddComponent<ImageEffectBloom>().Enabled = glow.Value;
        Look(stage, cameras[0].From, cameras[0].View);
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
        user.Expect(actor.Effect.Alive() == null && actor.Animation.IsPlayingClip("Idle"),
            "after the cast the effect should be gone and the stray stand still");
        foreach (var step in user.Click(user.Find<Button>("Next stray").Owner))
            yield return step;
        user.Expect(actor.Shown == strays[1] && actor.Voice.IsPlaying, "the next stray should come and call");
    }

    private static void Look(GalleryStage stage, Vector3 from, float view) => stage.Look(from, new Vector3(0, 0.7f, 0), view);
}
