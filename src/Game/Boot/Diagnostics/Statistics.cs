namespace Game;

/// <summary>Reports events to the maker's statistics, which take none from this client.</summary>
public static class Statistics
{
    public static void ReportBug(string content)
    {
    }
}
