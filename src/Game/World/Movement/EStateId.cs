/*
 * Numbers the states in one shared range, so that no two kinds of state machine use the same id.
 * The state base classes cast these values to int for their QVState and for TranslateToState.
 */
namespace Game;

/// <summary>States of characters, of the hero's operations and of battle actions.</summary>
public enum EStateId
{
    esIdle = 0,
    esFight = 1,
    esDead = 2,
    esSit = 3,
    esMove = 4,
    esMainPlayerNone = 5,
    esAutoMoveToPos = 6,
    esAutoMoveToObj = 7,
    esKeyMove = 8,
    esNavigate = 9,
    esNavKill = 10,
    esMainSit = 11,
    esPreEnterScene = 12,
    esBattle_Null = 13,
    esBattle_Move = 14,
    esBattle_RunForward = 15,
    esBattle_RunBack = 16,
    esBattle_Move_Back = 17,
    esBattle_Pre_UseSkill = 18,
    esBattle_Use_Skill = 19,
    esBattle_After_UseSkill = 20,
    esBattle_Cut_Scene = 21,
    esBattle_Create_Object = 22,
    esBattle_StatusAccount = 23,
    esBattle_StrikedRunBack = 24,
}
