namespace Sample.Servers;

/// <summary>What players are told, by its number in <see cref="CfgString"/>: each reads it in his own language.</summary>
public enum Notice : uint
{
    NobodyWantsToFight = 506090,
    WinAgainstAnotherFirst = 506091,
    IsWatching = 506092,
    YouWillWatch = 506093,
    HasNoTime = 506094,
    WantsAMatch = 506095,
    YouHaveAsked = 506096,
    EndedWithoutYou = 506097,
    NobodyIsThere = 506098,
    LineIsMended = 506099,
    NotForSale = 504066,
    NotForYouYet = 504067,
    TooDear = 504062,
    BagIsFull = 504063,
    LanternsStayClosed = 505014,
    TooFewCoins = 505011,
    FoundSomething = 507100,
}
