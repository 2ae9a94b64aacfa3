namespace Game;

/// <summary>What kind of scene the client is in.</summary>
public enum GameSceneType
{
    UpdataScene = 1,
    LoginScene = 2,
    CreateScene = 3,
    NewPlayerScene = 4,
    GameScene = 5,
    FightScene = 7,
}
