/*
 * Numbers the battle categories 1 to 6; BEGIN shares 1 with PVP, and END lies one past the last.
 */
namespace Game;

/// <summary>Categories of battles.</summary>
public enum BATTLE_TYPE
{
    BATTLE_TYPE_NONE = 0,
    BATTLE_TYPE_BEGIN = 1,
    BATTLE_TYPE_PVP = 1,
    BATTLE_TYPE_PVE = 2,
    BATTLE_TYPE_PVE_SHANHT = 3,
    BATTLE_TYPE_PVE_HILLSEABOOK = 4,
    BATTLE_TYPE_PVE_ZHANYL = 5,
    BATTLE_TYPE_COMPARE_NOTES = 6,
    BATTLE_TYPE_END = 7,
}
