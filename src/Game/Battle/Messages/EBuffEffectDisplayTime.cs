namespace Game;

/// <summary>When buffs that come at once are shown.</summary>
public enum EBuffEffectDisplayTime
{
    BUFF_DISPLAY_TIME_BEFORE_ROUND = 0,
    BUFF_DISPLAY_TIME_SKILL_ATTACK = 1,
    BUFF_DISPLAY_TIME_AFTER_ACTION = 2,
    BUFF_DISPLAY_TIME_BEFORE_ACTION = 3,
}
