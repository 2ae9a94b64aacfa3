/*
 * Names the numbers that BattleStartPlayHandler casts from a packet's sub-command, so each value
 * is part of the protocol and must not be renumbered.
 */
namespace Game;

/// <summary>Sub-commands of the phase message 1041, those that the server sends.</summary>
public enum EBattlePhase
{
    eSPhase_First = 2,
    eSPhase_OperStart = 3,
    eSPhase_OperCom = 4,
    eSPhase_Play = 5,
    eSPhase_TurnStatus = 6,
    eSPhase_RoundEnd = 7,
    eSPhase_WaitBeforeEnd = 8,
    eSPhase_RoundBeforeEnd = 9,
    eSPhase_BattleEnd = 10,
    eSPhase_Surrender = 11,
    eSPhase_ReadyInfo = 12,
    eSPhase_SetAutoFight = 13,
    eSPhase_CancelAutoFight = 14,
    eSPhase_PvpSetFightEud = 15,
    /// <summary>
    /// Has no case in BattleStartPlayHandler and so reaches its script hook.
    /// </summary>
    eSPhase_LevelScene = 16,
    eSPhase_BattleAct_AtkChgEud = 21,
    eSPhase_BattleAct_CancalAtkChgEud = 22,
}
