namespace Game;

/// <summary>One item of a skill's display. It starts in the frame that its time falls into.</summary>
public abstract class SkillDisplay_Base(BattleMagicInfo skill, SkillDisplay_Event type)
{
    public SkillDisplay_Event SelfType { get; } = type;

    /// <summary>Seconds from the start of the use.</summary>
    public float DoTime { get; set; }

    public BattleMagicInfo CurSkill { get; } = skill;

    /// <summary>Has started, and won't again in this use.</summary>
    public bool IsPlayed { get; set; }

    public virtual void Init()
    {
    }

    /// <summary>Starts the item; false when there is nothing to show.</summary>
    public virtual bool CreateSkillDisplay() => false;

    public virtual void DestroySkillDisplay()
    {
    }

    public virtual void UpdateSkillDisplay(float runTime, float deltaTime)
    {
        if (!IsPlayed && IsDue(runTime, deltaTime))
            CreateSkillDisplay();
    }

    protected bool IsDue(float runTime, float deltaTime) => runTime <= DoTime && DoTime < runTime + deltaTime;
}
