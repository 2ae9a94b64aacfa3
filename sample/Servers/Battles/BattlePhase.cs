namespace Sample.Servers;

/// <summary>What a battle is waiting for. Shows have the number of the message that begins and reports them.</summary>
public enum BattlePhase : short
{
    Loading = 0,
    ChoosingFirst = 1,
    ShowingFirst = 2,
    Ordering = 3,
    Showing = 5,
    ShowingStatuses = 6,
    Replacing = 8,
    ShowingReplaced = 9,
    Over = 10,
}
