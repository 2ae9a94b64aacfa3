namespace Game;

/// <summary>A skill has been used, or may be used more often again.</summary>
public class SkillEffectData_UseTimes : SkillEffectData_Base
{
    private uint mID;
    private uint mMagicID;
    private byte mDamageValue;
    private byte mUseTimes;

    private BattleMagicData? Skill => GameInstance.model.battleMagic.GetMagic(mID, mMagicID);

    /// <param name="damageValue">A byte that may mean less: 255 is one use.</param>
    public void SetTarget(uint id, uint magicID, uint damageValue)
    {
        (mID, mMagicID, mDamageValue) = (id, magicID, (byte)damageValue);
        if (Skill is { } skill)
            mUseTimes = (byte)(skill.ucCurUseTimes + mDamageValue);
    }

    public override void ImmediateHandler() => SkipEffect();

    public override void SkipEffect() => Skill?.ucCurUseTimes = mUseTimes;

    protected override void HandlerData() => SetTarget(m_EffectData.idTarget, m_EffectData.dwStatusType, (uint)m_EffectData.nData);
}
