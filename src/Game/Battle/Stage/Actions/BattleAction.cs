namespace Game;

/// <summary>A combatant uses a skill or an item.</summary>
public class BattleAction : BattleActionBase
{
    private const int CloseRange = 1;

    public BattleAction(BattleRoundInfo? round) : base(round)
    {
        m_behaviourSM = new QVStateMachince(new BattleNULL(this));
        m_behaviourSM.RegState(new Battle_BeforeUseSkill(this));
        m_behaviourSM.RegState(new Battle_UseSkill(this));
        m_behaviourSM.RegState(new Battle_AfterUseSkill(this));
        m_behaviourSM.RegState(new BattleMoveBack(this));
        m_behaviourSM.RegState(new Battle_RunForward(this));
    }

    public uint attackBattleID { get; set; }

    public uint mainTargetID { get; set; }

    /// <summary>Not a further hit of the same use.</summary>
    public bool isFirstAttack { get; set; } = true;

    public BattleMagicInfo m_curSkill { get; } = new();

    /// <summary>The user must go up to the target.</summary>
    public bool IsCloseRange => m_curSkill.skillDef?.cfgMagicEffect?.UseWay == CloseRange;

    public QVStateMachince m_behaviourSM { get; }

    public override void Display() => m_behaviourSM.Breathe();

    public override void RePlay() => m_behaviourSM.TranslateToState((int)EStateId.esBattle_Null, []);

    /// <summary>The skill hits.</summary>
    public void Action_DamageHandle(uint num, bool isNeedAnim) => ImmediateHandlerAll();
}
