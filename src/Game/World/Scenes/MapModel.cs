namespace Game;

/// <summary>The transfer points of every scene and the routes between scenes.</summary>
public class MapModel
{
    private readonly Dictionary<uint, List<CfgLevelEntry>> m_datas = [];

    public bool Init()
    {
        foreach (var entry in GameInstance.confgis.cfgLevelEntryMgr.ItemTable.Values)
        {
            if (!m_datas.TryGetValue(entry.SceneID, out var entries))
                m_datas.Add(entry.SceneID, entries = []);
            entries.Add(entry);
        }
        return true;
    }

    public List<CfgLevelEntry>? getCfgLevelEnters(uint sceneId) => m_datas.GetValueOrDefault(sceneId);

    /// <summary>The transfer points to walk through from one scene to another, or nothing when no way leads there.</summary>
    public List<CfgLevelEntry>? Find(uint start, uint end) =>
        start != end && m_datas.ContainsKey(start) && m_datas.ContainsKey(end) ? Search(start, end, [start]) : null;

    // The targets of every scene left behind count as searched, so no route passes near its own start again.
    private List<CfgLevelEntry>? Search(uint scene, uint end, HashSet<uint> searched)
    {
        if (!m_datas.TryGetValue(scene, out var entries))
            return null;
        foreach (var entry in entries)
        {
            if (searched.Contains(entry.TargetID))
                continue;
            if (entry.TargetID == end)
                return [entry];
            if (Search(entry.TargetID, end, [.. searched, .. entries.Select(other => other.TargetID)]) is { } rest)
                return [entry, .. rest];
        }
        return null;
    }
}
