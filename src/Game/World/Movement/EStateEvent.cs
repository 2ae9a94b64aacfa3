namespace Game;

/// <summary>What characters are told to do, up to 13, 22 and 23, and what the player asks of the hero.</summary>
public enum EStateEvent
{
    esMoveTo = 0,
    esStopMove = 1,
    esJump = 2,
    esJumpOver = 3,
    esSit = 4,
    esCancelSit = 5,
    esStartFight = 6,
    esQuitFight = 7,
    esHp = 8,
    esAnimation = 9,
    esAction = 10,
    esSpeed = 11,
    esStartProduct = 12,
    esQuitProduct = 13,
    esAutoMoveToPos = 14,
    esAutoMoveToObj = 15,
    esKeyMoveDir = 16,
    esNavigateTo = 17,
    esNavigateKill = 18,
    esForceSetPosition = 19,
    esObjectAppear = 20,
    esBeginLoadLevel = 21,
    esLevelLoaded = 22,
    esRotateTo = 23,
}
