/*
 * Builds the timeline of one skill use. InitSkillDisplay stamps effects, bullets and the damage
 * event with a DoTime in seconds from the start and appends them to m_displayList, from which
 * Breath starts them when due. Damage events are also kept in m_damageList, where they are found
 * by number and where End plays those that were missed. The attacker, the skill and mTargetList
 * must be set before InitSkillDisplay, since it reads them only once.
 */
namespace Game;

// What is shown when: the attack's effects, then bullets or effects around the targets, and with the hits the damage event.
public partial class BattleMagicInfo
{
    private const int AtTarget = 1;
    private const int ByBullet = 2;
    private const int FromAfar = 3;
    private const uint StandardFormation = 100;

    /// <summary>Adds a handler to the damage event of that number, from 1.</summary>
    public void AddDamageEvent(uint DamageNo, SkillDisplay_Cast_Event.MakeDamageHandle handle)
    {
        // Creates the event if needed, so handlers can be added before InitSkillDisplay, which
        // then only sets its time.
        if (GetSkillDamage(DamageNo, true) is { } hit)
            hit.damageHandle += handle;
    }

    public void ClearDamageList()
    {
        // Damage events sit in both lists and must leave both; effects and bullets stay scheduled.
        m_displayList.RemoveAll(static item => item is SkillDisplay_Cast_Event);
        m_damageList.Clear();
    }

    public void InitSkillDisplay()
    {
        if (skillDef is not { cfgMagicEffect: { } effect, cfgMagicBase: { } magic } skill)
            return;
        if (attacker is not { } user)
        {
            Log.Write(LogLevel.ERROR, "场上找不到 Character  id = {0}", [attackID]);
            return;
        }
        // MagicTime is an expression over the length of the attack animation; the result is a
        // minimum that a later hit can extend.
        skillTotalTime = MagicUtil.GetLuaValue(effect.MagicTime, MagicUtil.GetActionTranslate(user.ModelId, effect.AttackAnim));
        AddAttackEffects(effect, (bMagicTarget)magic.target, skill.GetAttackEffectDelay(user.ModelId));

        var delay = skill.GetTranslateDelay(user.ModelId);
        float hitTime;
        switch (effect.UseWay)
        {
            // The two ways are timed alike. Without targets the hit comes at 0, and
            // TargetEffectDelay is not read.
            case AtTarget or FromAfar:
                if (effect.TargetEffectID != 0)
                    AddOnTargets(delay, ESkeleton.eMainObject, effect.TargetEffectID);
                hitTime = mTargetList.Count == 0 ? 0 : delay + effect.TargetEffectDelay[0];
                break;
            case ByBullet:
                // The hit waits for the flight: a delay of 0.5 and a flight of 0.3 put it at 0.8.
                hitTime = delay + AddBullets(effect, delay);
                break;
            default:
                // Any other way gets no hit effect and no damage event here, and the total time
                // stays at MagicTime.
                return;
        }
        AddOnTargets(hitTime, (ESkeleton)effect.HitEffectBind, effect.HitEffectID);
        // Never null for number 1: either the event exists already or this call creates it. It
        // shares its time with the hit effects above.
        GetSkillDamage(1, true)!.DoTime = hitTime;
        // IsEnd compares with this total, so it must reach the hit: a MagicTime of 1 and a hit at
        // 1.4 give 1.4.
        skillTotalTime = Math.Max(skillTotalTime, hitTime);
    }

    /// <summary>How much further apart two combatants stand than the sides usually do.</summary>
    public float GetExtendDist(uint attackID, uint mainTargetID) =>
        Battle.GetObjectPosByID(attackID) is { } from && Battle.GetObjectPosByID(mainTargetID) is { } to
            ? Vector3.Distance(Stage.GetFighterPos(from), Stage.GetFighterPos(to)) - Stage.GetStandardDis()
            : 0;

    /// <summary>Places an effect where the skill's region has its middle: a row, a column or the whole side.</summary>
    public void GetEffectPos(QVG3dEffect effect, Quaternion rot)
    {
        if (skillDef is not { } skill || targetBattlePos is not { } target)
            return;
        // For eSUseRegion_Row, places with the same remainder belong together: 7 leaves 1 and
        // gives 4, the middle of 1, 4 and 7. Multiples of three leave 0 and give 6.
        var inRow = target.Position % 3;
        uint? middle = skill.useRegion switch
        {
            ESkillUseRegion.eSUseRegion_Total => 5,
            ESkillUseRegion.eSUseRegion_Column => target.Position + 2 - inRow,
            ESkillUseRegion.eSUseRegion_Row => inRow == 0 ? 6 : inRow + 3,
            _ => null,
        };
        // Regions without a middle leave the effect where it was.
        if (middle is not { } index)
            return;
        effect.Position = Stage.GetFighterPos((uint)target.Group, index, StandardFormation);
        effect.Direction = rot.EulerAngles;
    }

    private SkillDisplay_Cast_Event? GetSkillDamage(uint num, bool isCreate)
    {
        // Adds at most one event a call, so new numbers have to be asked for in order from 1. With
        // isCreate false, an unknown number gives null.
        if (m_damageList.Count < num && isCreate)
        {
            var hit = new SkillDisplay_Cast_Event(this) { Num = num, IsNeedAnim = true };
            m_damageList.Add(hit);
            // The same object goes into both lists, so IsPlayed set by the timeline is what End
            // sees.
            m_displayList.Add(hit);
        }
        return m_damageList.ElementAtOrDefault((int)num - 1);
    }

    /// <summary>One on the user, or one for each target where the effect points at them.</summary>
    private void AddAttackEffects(CfgMagicEffect effect, bMagicTarget kind, float delay)
    {
        // Skills for a whole side or everybody have no single direction, so the effect's Range
        // decides: 1 adds one effect for each target, anything else a single one towards ID 0.
        if (kind is not (bMagicTarget.EnemyAll or bMagicTarget.SelfAll or bMagicTarget.AllNotSelf or bMagicTarget.All))
            Add(mainTargetID);
        else if (GameInstance.confgis.cfgEffectAttriButeMgr.GetConfig((uint)effect.AttackEffectID)?.Range == 1)
            mTargetList.ForEach(Add);
        else
            Add(0);

        // The effect sits on the attacker in every case; only the direction and the extra distance
        // depend on the argument. A life of 0 or less leaves isNeedForceOver off.
        void Add(uint towards) => m_displayList.Add(new SkillDisplay_Effect(this)
        {
            DoTime = delay,
            bindID = (ESkeleton)effect.AttackEffectBind,
            effectID = (uint)effect.AttackEffectID,
            isFollowBone = (uint)effect.IsFollowBone,
            targetID = attackID,
            dirTargetID = towards,
            extendDist = GetExtendDist(attackID, towards),
            isNeedForceOver = effect.AttackEffectLife > 0,
            totalLifeTime = effect.AttackEffectLife,
        });
    }

    /// <summary>One for each target; answers how long the last one flies.</summary>
    private float AddBullets(CfgMagicEffect effect, float delay)
    {
        var flyTime = 0f;
        foreach (var target in mTargetList)
        {
            var bullet = new SkillDisplay_Bullet(this)
            {
                DoTime = delay,
                SrcBindID = (ESkeleton)effect.BulletSrcBind,
                TargetBindID = (ESkeleton)effect.BulletTgtBind,
                BulletID = (uint)effect.BulletID,
                BulletRate = effect.BulletRate,
                BulletVelocity = effect.BulletVelocity,
                BulletFlyTrack = effect.BulletFlyTrack,
                attackID = attackID,
                mainTargetID = target,
            };
            m_displayList.Add(bullet);
            // Init works out the flight time from both IDs and the velocity, so it has to follow
            // the initializer and precede the read below.
            bullet.Init();
            // The last target in list order sets the time of the common hit.
            flyTime = bullet.BulletFlyTime;
        }
        return flyTime;
    }

    /// <summary>
    /// The reverse of the attack effects: each stands on a target and points to the attacker.
    /// </summary>
    private void AddOnTargets(float time, ESkeleton bone, int effectID)
    {
        foreach (var target in mTargetList)
        {
            m_displayList.Add(new SkillDisplay_Effect(this)
            {
                DoTime = time,
                bindID = bone,
                effectID = (uint)effectID,
                targetID = target,
                dirTargetID = attackID,
                extendDist = GetExtendDist(target, attackID),
            });
        }
    }
}
