namespace Game;

/// <summary>The moment of a skill's display at which its results take effect.</summary>
public class SkillDisplay_Cast_Event(BattleMagicInfo skill) : SkillDisplay_Base(skill, SkillDisplay_Event.SkillDisplay_Event_ID)
{
    public delegate void MakeDamageHandle(uint num, bool isNeedAnim);

    public event MakeDamageHandle? damageHandle;

    /// <summary>Its number among the damage events of the use, from 1.</summary>
    public uint Num { get; set; }

    public bool IsNeedAnim { get; set; }

    public override bool CreateSkillDisplay()
    {
        // Whatever goes wrong at the hit, it has happened.
        IsPlayed = true;
        damageHandle?.Invoke(Num, IsNeedAnim);
        return true;
    }
}
