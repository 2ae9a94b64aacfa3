/*
 * Init sorts the level table into two indexes, by area and then type, and by type across the
 * areas; the list lookups find nothing until it has run. Single levels and area rows come straight
 * from the config tables instead. Lists keep the order in which the table yields its rows.
 * BeginTime and EndTime stand apart and share only the start times, kept by key.
 */
namespace Game;

/// <summary>The levels of the adventure, grouped by area and type, and timings for whoever measures.</summary>
public class LevelDataManager : QVSingleton<LevelDataManager>
{
    private readonly SortedDictionary<uint, SortedDictionary<uint, List<CfgPveLevel>>> ItemAreaTable = [];
    private readonly SortedDictionary<uint, List<CfgPveLevel>> ItemAllEliteTable = [];
    private readonly SortedDictionary<string, double> TimeList = new(StringComparer.Ordinal);

    public void Init()
    {
        // Meant to run once: a second run would append the same levels again, doubling the counts.
        foreach (var level in GameInstance.confgis.cfgPveLevelMgr.ItemTable.Values)
        {
            if (!ItemAreaTable.TryGetValue(level.area_index, out var area))
                ItemAreaTable.Add(level.area_index, area = []);
            Append(area, level);
            Append(ItemAllEliteTable, level);
        }
    }

    public CfgPveLevel? GetPveLevel(uint idLevel) => GameInstance.confgis.cfgPveLevelMgr.GetConfig(idLevel);

    public CfgPveLevelGroup? GetPveArea(uint idLevel) =>
        GetPveLevel(idLevel) is { } level ? GetPveAreaByAreaID(level.area_index) : null;

    public CfgPveLevelGroup? GetPveAreaByAreaID(uint idArea) => GameInstance.confgis.cfgPveLevelGroupMgr.GetConfig(idArea);

    public SortedDictionary<uint, List<CfgPveLevel>>? GetPveLevels(uint idArea) => ItemAreaTable.GetValueOrDefault(idArea);

    public List<CfgPveLevel>? GetTypePveLevels(uint idArea, uint typeArea) => GetPveLevels(idArea)?.GetValueOrDefault(typeArea);

    public List<CfgPveLevel>? GetAllTypePveLevels(uint typeArea) => ItemAllEliteTable.GetValueOrDefault(typeArea);

    /// <summary>Place of the first level of that mode in its list, counted from 1; -1 when there is none.</summary>
    public int GetCatchLevelIndex(uint idArea, uint typeArea, uint typeLevel) =>
        Place(GetTypePveLevels(idArea, typeArea), level => level.type == typeArea && level.mode == typeLevel);

    /// <summary>
    /// Places count from 1, so place 3 reads index 2; a miss gives -1, which fails the test and
    /// returns 0.
    /// </summary>
    public uint GetCatchLevelID(uint idArea, uint typeArea, uint typeLevel) =>
        GetCatchLevelIndex(idArea, typeArea, typeLevel) is > 0 and var place ? GetTypePveLevels(idArea, typeArea)![place - 1].id : 0;

    /// <summary>Place of a level in its list, counted from 1; -1 when it isn't there.</summary>
    public int GetLevelIndex(uint idArea, uint idLevel, uint typeArea) =>
        Place(GetTypePveLevels(idArea, typeArea), level => level.id == idLevel);

    /// <summary>
    /// Takes the last level in list order and compares no ids. A list is made only together with
    /// its first level, so [^1] never meets an empty one; without a list, idLevel comes back.
    /// </summary>
    public uint GetAreaMaxLevelID(uint idLevel, uint idArea, uint typeArea) => GetTypePveLevels(idArea, typeArea)?[^1].id ?? idLevel;

    public int GetMaxAreaIndex(uint idArea, uint typeArea) => GetTypePveLevels(idArea, typeArea)?.Count ?? 0;

    public uint GetMaxAreaID() => GameInstance.confgis.cfgPveLevelGroupMgr.list.LastOrDefault()?.id ?? 0;

    /// <summary>Milliseconds since 1970 on the wall of this device, less eight hours.</summary>
    public double GetElapsedTimeUs() => (Clock.UtcNow.ToLocalTime().AddHours(-8) - DateTime.UnixEpoch).TotalMilliseconds;

    public void BeginTime(string key) => TimeList[key] = GetElapsedTimeUs();

    /// <summary>
    /// Removing the entry lets one BeginTime be reported once; a key that was never begun is passed
    /// over silently.
    /// </summary>
    public void EndTime(string key)
    {
        if (TimeList.Remove(key, out var began))
            EngineLog.Error($"执行函数：{key}，花了{GetElapsedTimeUs() - began}毫秒");
    }

    private static void Append(SortedDictionary<uint, List<CfgPveLevel>> table, CfgPveLevel level)
    {
        if (!table.TryGetValue(level.type, out var levels))
            table.Add(level.type, levels = []);
        levels.Add(level);
    }

    /// <summary>
    /// FindIndex counts from 0, so a hit at 0 becomes 1; a null list and a miss both end as -1.
    /// </summary>
    private static int Place(List<CfgPveLevel>? levels, Predicate<CfgPveLevel> isMeant) =>
        levels?.FindIndex(isMeant) is >= 0 and var place ? place + 1 : -1;
}
