namespace Game;

/// <summary>A combatant comes on stage, in place of the one that stands there.</summary>
public class BattleAction_Create(BattleRoundInfo? round) : BattleActionBase(round)
{
    private QVStateMachince? m_BehaviourSM;

    /// <summary>Who enters.</summary>
    public SingleObjectData? curObj { get; set; }

    /// <summary>The first one of its team, whose entrance shows what team it is.</summary>
    public bool isEachFirstCreate { get; set; }

    public override void Display()
    {
        m_BehaviourSM ??= new QVStateMachince(new Battle_CreateObj(this));
        m_BehaviourSM.Breathe();
    }

    public override void RePlay() => m_BehaviourSM?.TranslateToState((int)EStateId.esBattle_Create_Object, []);

    /// <summary>Where the combatant will stand.</summary>
    public BattlePosInfo? Place => curObj is { belongObj.battlePosInfo: { } team }
        ? BattlePosInfo.Create((uint)curObj.groupType, team.Position, team.FormationID)
        : null;

    public override void SkipDisplay()
    {
        if (Place is not { } place)
        {
            Log.Write(LogLevel.ERROR, "curObj.groupType = {0},pos = {1},posInfo == null", [curObj?.groupType, curObj?.belongObj?.pos]);
            return;
        }
        var (stage, battle) = (BattleDisplayerMgr.instance, GameInstance.model.battle);
        SkipAll(m_preeffectData);
        if (stage.GetBattleObject(place) is { } leaving)
            AppearBattleCharacter.DisAppearEudemonImmediately(leaving);
        SkipAll(m_effectData);
        if (battle.GetBattleObjectByID(curObj!.idRole) is { } entering)
            AppearBattleCharacter.AppearEudemonImmediately(entering, (byte)curObj.groupType == battle.GetHeroGroup());
        SkipAll(m_endeffectData);
    }
}
