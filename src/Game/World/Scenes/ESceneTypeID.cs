namespace Game;

/// <summary>Scenes that the client and its scripts know by id.</summary>
public static class ESceneTypeID
{
    public const uint MainFaceSceneID = 10000000;
    public const uint StoreSceneID = 2;
    public const uint CharSceneID = 3;
    public const uint ChoosePetSceneID = 4;
    public const uint FruitTreeSceneID = 6;
    public const uint WorldBossSceneID = 8;
}
