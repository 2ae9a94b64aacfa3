namespace Game;

/// <summary>How a side enters the battle.</summary>
public enum EudAppearType
{
    None = 0,
    Normal = 1,
    NPC = 2,
    Player = 3,
    BOSS = 4,
    Wild = 5,
    Wild_Water = 6,
    Wild_Cave = 7,
    nvn = 8,
}
