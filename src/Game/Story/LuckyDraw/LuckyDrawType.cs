namespace Game;

/// <summary>What the lucky draw gives.</summary>
public enum LuckyDrawType
{
    kNotType = -1,
    kSprite = 0,
    kSkill = 1,
}
