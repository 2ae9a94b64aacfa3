namespace Game;

/// <summary>Keeps the place of a shake in a display; nothing shakes.</summary>
public class SkillDisplay_Shake(BattleMagicInfo skill) : SkillDisplay_Base(skill, SkillDisplay_Event.SkillDisplay_Event_Shake)
{
    public int EffectID { get; set; }

    public override bool CreateSkillDisplay() => IsPlayed = true;
}
