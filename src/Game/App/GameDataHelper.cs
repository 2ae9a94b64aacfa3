namespace Game;

/// <summary>Puts the game's state back when the client drops to the login scene.</summary>
public static class GameDataHelper
{
    public static void Clear()
    {
        GameInstance.scene.CurSceneType = GameSceneType.LoginScene;
        QVCamera.instance.Detach();
        GameInstance.hero.StopMoveTo(false);
    }
}
