namespace Game;

/// <summary>Where on the screen a panel hangs.</summary>
public enum EUIAnchor
{
    eTop_Left = 0,
    eTop = 1,
    eTop_Right = 2,
    eLeft = 3,
    eCenter = 4,
    eRight = 5,
    eBottom_Left = 6,
    eBottom = 7,
    eBottom_Right = 8,
    eWindows = 9,
    eUnknow = 10,
    eCount = 11,
}
