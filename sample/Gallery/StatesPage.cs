using System.Collections;

namespace Sample.Gallery;

/// <summary>A star that rests, walks and jumps by its state machine.</summary>
public sealed class StatesPage : IGalleryPage
{
    public string Title => "States";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Sprite(parent, "track", 0, -40, 700, 10);
        var star = kit.Sprite(parent, "star", 0, 0, 70, 70, 2);
        (star.Kind, star.Owner.Name) = (SpriteKind.Simple, "Actor");
        var history = kit.Label(parent, "", 0, 220, 800, 60, 22, GallerySkin.Ink);
        history.Owner.Name = "History";
        var actor = star.Owner.AddComponent<StatesActor>();
        actor.Machine.ExitSignal.AddListener(state => history.Text = $"left {state}");
        actor.Machine.EnterSignal.AddListener(state => history.Text += $", entered {state}");
        var x = -300;
        foreach (var state in StatesActor.Names)
        {
            var id = Array.IndexOf(StatesActor.Names, state);
            kit.Button(parent, state, x, -200, 160, () => actor.Machine.TranslateToState(id, []));
            x += 180;
        }
        kit.Button(parent, "Back", x, -200, 160, actor.Machine.RevertToPreState, "button_calm");
    }

    public IEnumerable Check(GalleryUser user)
    {
        var actor = user.Find<StatesActor>("Actor");
        foreach (var step in user.Click(user.Find<Button>("Walk").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(30))
            yield return step;
        user.Expect(actor.Owner.LocalPosition.x != 0, "the star should have walked");
        foreach (var step in user.Click(user.Find<Button>("Jump").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(90))
            yield return step;
        user.Expect(actor.Machine.CurrentState.ToString() == "Walk", "after the jump the star should walk on");
        foreach (var step in user.Click(user.Find<Button>("Rest").Owner))
            yield return step;
        user.Expect(user.Find<Label>("History").Text == "left Walk, entered Rest", "the label should tell of the switch");
    }
}
