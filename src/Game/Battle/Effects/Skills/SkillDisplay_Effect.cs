namespace Game;

/// <summary>An effect shown on a combatant: of the attack, on an area or of a hit.</summary>
public class SkillDisplay_Effect(BattleMagicInfo skill) : SkillDisplay_Base(skill, SkillDisplay_Event.SkillDisplay_Event_Effect)
{
    private readonly TimeCalc m_timeCalc = new();
    private QVG3dEffect? m_effect;
    private BattleCharacter? m_target;

    /// <summary>Who carries the effect.</summary>
    public uint targetID;

    /// <summary>Whom the effect faces; 0 for nobody.</summary>
    public uint dirTargetID;

    /// <summary>How much further than usual the effect must reach.</summary>
    public float extendDist;

    public uint effectID { get; set; }

    /// <summary>Other than 0, the effect moves with its bone.</summary>
    public uint isFollowBone { get; set; }

    public ESkeleton bindID { get; set; }

    /// <summary>The effect ends after <see cref="totalLifeTime"/>, however long it would go on.</summary>
    public bool isNeedForceOver { get; set; }

    public float totalLifeTime { get; set; }

    private static BattleDisplayerMgr Stage => BattleDisplayerMgr.instance;

    public override void UpdateSkillDisplay(float runTime, float deltaTime)
    {
        if (IsDue(runTime, deltaTime))
            CreateSkillDisplay();
        if (isNeedForceOver && m_effect != null && m_timeCalc.CountTime(deltaTime))
            m_effect.Destroy();
    }

    public override bool CreateSkillDisplay()
    {
        if (effectID == 0)
            return false;
        m_effect = new QVG3dEffect(effectID, Stretch);
        m_target = Stage.GetBattleObjectByID(targetID);
        if (m_target?.GetSkeleton(bindID).Alive() is { } bone)
            Place(m_effect, m_target, bone);
        if (isNeedForceOver)
            m_timeCalc.BeginTimeCalc(totalLifeTime, true);
        return true;
    }

    private void Place(QVG3dEffect effect, BattleCharacter target, SceneObject bone)
    {
        effect.Position = bone.Position;
        if (dirTargetID == 0 || dirTargetID == targetID)
            effect.Direction = target.curBattlePos is { } place ? Stage.GetEffectGridDir((uint)place.Group, place.Position) : target.Direction;
        else if (Stage.GetGridTrans(dirTargetID) is { } mark && effect.m_gameObject is { } turned)
            effect.Direction = DirectionHelper.Rotato(turned, mark.Position);
        if (isFollowBone != 0)
            effect.Parent = bone;
    }

    private void Stretch(QVG3dEffect effect)
    {
        if (effect.GetEffGo() is not { } shown)
            return;
        if (shown.GetComponent<QVEffectDiyScale>() is { } scale)
            (scale.mDis, scale.Enabled) = (extendDist, true);
        if (shown.GetComponent<QVEffectAutoMove>() is { } move)
            (move.mDis, move.Enabled) = (extendDist, true);
    }
}
