/*
 * Lays out a button for each sequence resource, plus controls for holding, stepping and scrubbing,
 * and passes their clicks to a SequenceDesk on the same object. A ClientView gets the desk's Open
 * and Close as callbacks. Slider and clock work both ways: the desk writes them as time passes,
 * and a moved thumb calls SetTime. Without a built sample world, Build shows only a hint.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>The story's sequences in their town: play one, hold it, go on frame by frame, or set its time. Here one writes them.</summary>
public sealed class SequencesPage : IGalleryPage
{
    private const float ButtonScale = 0.8f;

    public string Title => "Sequences";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        if (!ClientView.IsPossible)
        {
            kit.Label(parent, "Sequences show when the sample world is built: start \"./run gallery\".", 0, 0, 800, 40, 24, GallerySkin.Ink);
            return;
        }
        parent.Find("panel")!.SetActive(false);
        var desk = parent.AddComponent<SequenceDesk>();
        var view = parent.AddComponent<ClientView>();
        (view.Opened, view.Closed) = (desk.Open, desk.Close);

        var (left, top) = (-380, 236);
        // With no such resources the loop is empty and only the cut-scene button is placed.
        foreach (var (id, entry) in ResourceManager.GetAllResourceByType(ResourceSequencer.ResTypeName) ?? [])
        {
            // The file's bare name becomes the caption, by which Check finds "Arrival".
            var button = kit.Button(parent, Path.GetFileNameWithoutExtension(entry.MainAsset!.ResName), left, top, 150, () => desk.Play(id));
            (left, top) = left < 400 ? (left + 132, top) : (-380, top - 46);
            button.Owner.LocalScale = new Vector3(ButtonScale, ButtonScale, 1);
        }
        kit.Button(parent, "Cut-scene", left, top, 150, desk.PlayCutScene).Owner.LocalScale = new Vector3(ButtonScale, ButtonScale, 1);
        kit.Button(parent, "Hold", -380, 284, 110, desk.Hold, "button_leaf");
        kit.Button(parent, "Frame", -264, 284, 110, desk.StepFrame, "button_leaf");
        desk.Slider = kit.Slider(parent, 10, 284, 380);
        desk.Slider.Changed += desk.SetTime;
        desk.Clock = kit.Label(parent, "", 300, 284, 170, 28, 20, GallerySkin.Cream);
        (desk.Clock.Effect, desk.Clock.EffectColor, desk.Clock.EffectDistance) = (LabelEffect.Outline, GallerySkin.Night, Vector2.One);
    }

    public IEnumerable Check(GalleryUser user)
    {
        var desk = user.Page.GetComponent<SequenceDesk>()!;
        // Gives up after 2000 rounds; a desk still closed then ignores the click on "Arrival".
        for (var i = 0; i < 2000 && !desk.IsOpen; i++)
            yield return null;
        foreach (var step in user.Click(user.Find<Button>("Arrival").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        user.Expect(desk.Sequence is { IsPlaying: true }, "the sequence should play");
        foreach (var step in user.Click(user.Find<Button>("Hold").Owner))
            yield return step;
        var time = desk.Sequence!.RunningTime;
        foreach (var step in user.Click(user.Find<Button>("Frame").Owner))
            yield return step;
        // The sequence was held before, so only the single step may move it; a frame of a sixtieth
        // of a second adds about 0.017.
        user.Expect(desk.Sequence.RunningTime - time is > 0 and < 0.05f, "one frame should have passed");

        foreach (var step in user.Click(user.Find<Button>("Cut-scene").Owner))
            yield return step;
        // At most 50 rounds of waiting and clicking, so a cut-scene that hangs fails the check
        // below instead of blocking it.
        for (var i = 0; i < 50 && !CutSceneMgr.instance.IsPlayEnd; i++)
        {
            foreach (var step in GalleryUser.Wait(60))
                yield return step;
            // What is said waits for its reader.
            foreach (var step in user.Click(user.Page))
                yield return step;
        }
        user.Expect(CutSceneMgr.instance is { IsPlayEnd: true, isStarted: false } && QVCamera.instance.mainCamera!.Owner.ActiveSelf,
            "the cut-scene should end and give the camera back");
    }
}
