namespace Game;

/// <summary>The moment of a skill's display at which its results take effect.</summary>
public class SkillDisplay_Cast_Event
{
    public delegate void MakeDamageHandle(uint num, bool isNeedAnim);
}
