namespace Game;

/// <summary>Whether a drawn reward is new to the player.</summary>
public enum LuckyDrawRewardState
{
    kNew = 0,
    kOld = 1,
}
