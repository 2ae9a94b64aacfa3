namespace Game;

/// <summary>Fills a scene that has just been entered, and puts the hero where the server wants him.</summary>
public class SwithcSceneCompleteCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        var model = GameInstance.model.scene;
        model.ShowNpc();
        model.ShowTransPoint();
        model.ShowAllEudemon();
        model.ShowAllPlayer();
        GameInstance.hero.Position = GameInstance.scene.serverPostion;
        // Whoever is put into a gate would go through it at once.
        TransPoint.NotTrigger();
    }
}
