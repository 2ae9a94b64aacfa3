namespace Game;

/// <summary>Whom a skill is meant for.</summary>
public enum bMagicTarget
{
    None = 0,
    EnemySingle = 1,
    Self = 2,
    EnemyArea = 3,
    SelfArea = 4,
    Weather = 5,
    SelfSingle = 6,
    EnemyAll = 7,
    SelfAll = 8,
    AllNotSelf = 9,
    All = 10,
}
