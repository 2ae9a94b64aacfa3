namespace Game;

/// <summary>Where the entry of a function is listed; the table combines the bits.</summary>
[Flags]
public enum EUnLockSceneMode : uint
{
    JidiScene = 1,
    ZhuchengScene = 2,
    CatchScene = 4,
}
