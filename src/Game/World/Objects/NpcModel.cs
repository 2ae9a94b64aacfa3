/*
 * Init groups the configured characters whose bAutoShow is not 0 under their mapid, so getScenNpc
 * answers with one lookup: the live list, or null for a map that has none.
 */
namespace Game;

/// <summary>The non-player characters that show by themselves, by map.</summary>
public class NpcModel
{
    private readonly Dictionary<uint, List<CfgNpcBase>> m_datas = [];

    public bool Init()
    {
        foreach (var npc in GameInstance.confgis.cfgNpcBaseMgr.ItemTable.Values)
        {
            if (npc.bAutoShow == 0)
                continue;
            if (!m_datas.TryGetValue(npc.mapid, out var npcs))
                m_datas.Add(npc.mapid, npcs = []);
            npcs.Add(npc);
        }
        return true;
    }

    public List<CfgNpcBase>? getScenNpc(uint mapID) => m_datas.GetValueOrDefault(mapID);
}
