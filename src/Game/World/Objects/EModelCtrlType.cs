namespace Game;

/// <summary>Where a character's model comes from; the lower value wins.</summary>
public enum EModelCtrlType
{
    eModelCtrl_ByBuff = 0,
    eModelCtrl_ByFashion = 1,
    eModelCtrl_ByArmour = 2,
    eModelCtrl_Original = 3,
    eModelCtrl_End = 4,
}
