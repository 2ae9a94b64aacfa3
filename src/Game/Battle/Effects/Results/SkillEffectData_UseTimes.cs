namespace Game;

/// <summary>A skill has been used, or may be used more often again.</summary>
public class SkillEffectData_UseTimes : SkillEffectData_Base
{
    private uint mID;
    private uint mMagicID;
    private byte mDamageValue;
    private byte? mUseTimes;

    private BattleMagicData? Skill => GameInstance.model.battleMagic.GetMagic(mID, mMagicID);

    /// <param name="damageValue">A byte that may mean less: 255 is one use.</param>
    public void SetTarget(uint id, uint magicID, uint damageValue) =>
        (mID, mMagicID, mDamageValue, mUseTimes) = (id, magicID, (byte)damageValue, null);

    public override void ImmediateHandler() => SkipEffect();

    /// <summary>Counts from what was shown before: a watcher may have read of several rounds by now. Shown again, it counts nothing.</summary>
    public override void SkipEffect()
    {
        if (Skill is { } skill)
            skill.ucCurUseTimes = mUseTimes ??= (byte)(skill.ucCurUseTimes + mDamageValue);
    }

    protected override void HandlerData() => SetTarget(m_EffectData.idTarget, m_EffectData.dwStatusType, (uint)m_EffectData.nData);
}
