namespace Game;

/// <summary>The targets of a player's first days, for scripts to fill and show.</summary>
public class SevenTargetManager : QVSingleton<SevenTargetManager>
{
    /// <summary>Seconds from the first login to the end of the eleventh day.</summary>
    private const ulong Period = 11 * 86400 - 1;

    private const uint LastTarget = 7;
    private const uint Complete = 17;

    public readonly SortedDictionary<uint, SevenTargetItem> m_allSevenTarget = [];

    /// <summary>In seconds, as the server counts them.</summary>
    public ulong m_userFirstLoginTime;

    public ulong m_currTime;

    /// <summary>The time is over, or the last target is reached. A clock before the first login counts as over.</summary>
    public bool Finish() =>
        unchecked(m_currTime - m_userFirstLoginTime) > Period || GetTargetItemStatus(LastTarget) is { status: Complete };

    public SevenTargetItem? GetTargetItemStatus(uint id) => m_allSevenTarget.GetValueOrDefault(id);
}
