namespace Game;

/// <summary>Kinds of scene as scripts name them. The type byte of the scene table has a numbering of its own.</summary>
public static class ESceneType
{
    public const byte MainFaceScene = 1;
    public const byte CharScene = 2;
    public const byte FightScene = 3;
    public const byte NewPlayerScene = 4;
    public const byte CatchPetScene = 5;
}
