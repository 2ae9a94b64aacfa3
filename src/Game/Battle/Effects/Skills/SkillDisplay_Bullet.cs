namespace Game;

/// <summary>An effect that flies from the attacker to one target.</summary>
public class SkillDisplay_Bullet(BattleMagicInfo skill) : SkillDisplay_Base(skill, SkillDisplay_Event.SkillDisplay_Event_Bullet)
{
    public uint attackID;
    public uint mainTargetID;
    private QVG3dEffect? mEffect;
    private float underway;

    public uint BulletID { get; set; }

    public ESkeleton SrcBindID { get; set; }

    public ESkeleton TargetBindID { get; set; }

    public float BulletRate { get; set; }

    /// <summary>World units a second between the places of the two.</summary>
    public float BulletVelocity { get; set; }

    /// <summary>How high the flight rises for each unit of distance.</summary>
    public float BulletFlyTrack { get; set; }

    /// <summary>Seconds, known after <see cref="Init"/>.</summary>
    public float BulletFlyTime { get; set; }

    public override void Init()
    {
        if (attackID == 0 || mainTargetID == 0)
            return;
        var battle = GameInstance.model.battle;
        if (battle.GetObjectPosByID(mainTargetID) is not { } to)
        {
            Log.Write(LogLevel.ERROR, "no find CurSkill.mainTargetID  = {0}", [mainTargetID]);
            return;
        }
        if (battle.GetObjectPosByID(attackID) is not { } from)
        {
            Log.Write(LogLevel.ERROR, "no find CurSkill.attackID  = {0}", [attackID]);
            return;
        }
        if (BulletVelocity > 0)
            BulletFlyTime = Vector3.Distance(BattleDisplayerMgr.instance.GetFighterPos(from), BattleDisplayerMgr.instance.GetFighterPos(to)) / BulletVelocity;
    }

    public override void UpdateSkillDisplay(float runTime, float deltaTime)
    {
        // It leaves within the frame. Without the rest of that it would land a frame after the hit, which long frames show.
        underway = runTime + deltaTime - DoTime;
        base.UpdateSkillDisplay(runTime, deltaTime);
    }

    public override bool CreateSkillDisplay()
    {
        var battle = GameInstance.model.battle;
        if (battle.GetBattleObjectByID(attackID) is not { } attacker)
        {
            Log.Write(LogLevel.ERROR, "no find CurSkill.attacker ", []);
            return false;
        }
        if (battle.GetBattleObjectByID(mainTargetID) is not { } target)
        {
            Log.Write(LogLevel.ERROR, "no find CurSkill.mainTarget", []);
            return false;
        }
        if (attacker.GetSkeleton(SrcBindID).Alive() is not { } from || target.GetSkeleton(TargetBindID).Alive() is not { } to)
            return false;
        mEffect = new QVG3dEffect(BulletID) { Position = from.Position };
        mEffect.Scale *= BulletRate;
        // The hit comes after the time between the places, so the way between the bones must take as long.
        var speed = BulletFlyTime > 0 ? Vector3.Distance(from.Position, to.Position) / BulletFlyTime : BulletVelocity;
        mEffect.FlyFromTo(from, to, speed, BulletFlyTrack, speed * underway, endsThere: true);
        return IsPlayed = true;
    }
}
