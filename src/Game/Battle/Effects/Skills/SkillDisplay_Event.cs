namespace Game;

/// <summary>The kinds of items that a skill's display is made of.</summary>
public enum SkillDisplay_Event
{
    SkillDisplay_Event_None = 0,
    SkillDisplay_Event_Effect = 1,
    SkillDisplay_Event_Bullet = 2,
    SkillDisplay_Event_Sound = 3,
    SkillDisplay_Event_ID = 4,
    SkillDisplay_Event_Shake = 5,
    SkillDisplay_Event_Num = 6,
}
