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
}
