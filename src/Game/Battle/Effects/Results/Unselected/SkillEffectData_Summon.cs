using System.Collections;

namespace Game;

/// <summary>A monster is called into the ring, if the stage has a place for it.</summary>
public class SkillEffectData_Summon : SkillEffectData_Base
{
    public const uint SummonEffectID = 900028;

    public BattlePosInfo? MonsterPos;
    public uint MonsterID;
    public uint OwnerLevel;

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        if (MonsterPos is { } place && BattleDisplayerMgr.instance.AddMonster(place, MonsterID, OwnerLevel) is { } monster)
        {
            if (monster.GetSkeleton(ESkeleton.eMainObject).Alive() is { } point)
                _ = new QVG3dEffect(SummonEffectID) { Position = point.Position, Direction = monster.Direction };
            monster.m_bIsSummon = true;
        }
        yield return null;
    }
}
