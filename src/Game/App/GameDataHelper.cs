namespace Game;

/// <summary>Puts the game's state back when the client drops to the login scene.</summary>
public static class GameDataHelper
{
    /// <summary>Ends the session. The hero himself, the account and the chosen server stay.</summary>
    public static void Clear()
    {
        // What is queued at the login waits for the time after it.
        if (GameInstance.scene.CurSceneType != GameSceneType.LoginScene)
            Lifetimes.Queued.End();
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        QVCamera.instance.Detach();
        var hero = GameInstance.hero;
        hero.StopMoveTo(false);
        Lifetimes.Session.End();

        GameInstance.objectManager.RemoveAllObject();
        hero.ClearGroupUnits();
        hero.idFollowEudemon = hero.idFollowVexil = 0;
        hero.DisAppear();
        // The server doesn't mention what the next role hasn't got.
        hero.objAttr.Clear();
        (hero.MountIndex, hero.TitleID, hero.VIPLevel) = (0, 0, 0);
        // What one role has opened and owns is not the next one's, and the server names all of it anew.
        var model = GameInstance.model;
        model.unLock.Clear();
        model.bag.Clear();
        model.headPortrait.Clear();
        model.luckyDraw.drawType = LuckyDrawType.kNotType;
    }
}
