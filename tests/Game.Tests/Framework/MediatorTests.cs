/*
 * Checks that a mediator follows the stage signals of its present view, and that a new skin takes
 * over a view's place and visibility. Both tests collect what happens in Steps and compare the
 * whole list, so an extra or missing call fails them. Steps is static, because the nested mediator
 * writes to it without an owner, so the constructor clears what an earlier test left.
 */
namespace Game.Tests;

public sealed class MediatorTests : IDisposable
{
    private static readonly List<string> Steps = [];

    public MediatorTests()
    {
        Host.StartHeadless();
        Steps.Clear();
    }

    public void Dispose() => GameInstance.Reset();

    private sealed class Noting : Mediator
    {
        public override void OnRegister() => Steps.Add("register");

        public override void OnRemove() => Steps.Add("remove");
    }

    [Fact]
    public void A_mediator_follows_the_stage_of_its_current_view_only()
    {
        var facade = new QVFacade();
        var (first, second) = (new DisplayObject(), new DisplayObject());
        var mediator = new Noting();
        facade.mediatorMap.AddMap(mediator, first);
        mediator.SetViewComponet(second);

        // SetViewComponet has put second in place of first, so this dispatch must add no step.
        first.signals.addToStage.Dispatch();
        second.signals.addToStage.Dispatch();
        second.signals.removeToStage.Dispatch();

        Assert.Equal(["register", "remove"], Steps);
        Assert.Throws<ArgumentException>(() => facade.mediatorMap.Map<Noting>(first));
        Assert.Same(facade.mediatorMap, mediator.commandMap);
        facade.mediatorMap.UnMapAll();
        Assert.Equal(0, facade.mediatorMap.Count);
    }

    [Fact]
    public void A_new_skin_takes_over_place_and_visibility()
    {
        var view = new DisplayObject { Parent = new SceneObject("Stage"), Active = true };
        view.signals.active.AddListener(() => Steps.Add("active"));
        view.signals.deActive.AddListener(() => Steps.Add("inactive"));
        var skin = new SceneObject("Skin");
        skin.SetActive(false);

        view.SetSkin(skin);
        Assert.True(skin.ActiveSelf && skin.Parent == view.Parent);
        view.Active = false;
        // The skin is shown behind the view's back. Setting Active to false again must hide it,
        // though the view, already inactive, sends no second signal.
        skin.SetActive(true);
        view.Active = false;

        Assert.Equal(["inactive"], Steps);
        Assert.False(skin.ActiveSelf);
    }
}
