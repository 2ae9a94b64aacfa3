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

    /// <summary>The fewest transfer points to walk through from one scene to another, or nothing when no way leads there.</summary>
    public List<CfgLevelEntry>? Find(uint start, uint end)
    {
        if (start == end || !m_datas.ContainsKey(start) || !m_datas.ContainsKey(end))
            return null;
        var routes = new Dictionary<uint, List<CfgLevelEntry>> { [start] = [] };
        var reached = new Queue<uint>([start]);
        while (reached.TryDequeue(out var scene))
        {
            foreach (var entry in getCfgLevelEnters(scene) ?? [])
            {
                if (!routes.TryAdd(entry.TargetID, [.. routes[scene], entry]))
                    continue;
                if (entry.TargetID == end)
                    return routes[end];
                reached.Enqueue(entry.TargetID);
            }
        }
        return null;
    }
}
