namespace Game;

/// <summary>The rows of a few design tables for scripts; null for an id that the table lacks.</summary>
public static class LuaCfg
{
    public static CfgString? CfgString(uint id) => GameInstance.strConfgis.cfgStringMgr.GetConfig(id);

    public static CfgHeadFrameIcon? CfgHeadFrameIcon(uint id) => GameInstance.confgis.cfgHeadFrameIconMgr.GetConfig(id);

    public static CfgHeadIcon? CfgHeadIcon(uint id) => GameInstance.confgis.cfgHeadIconMgr.GetConfig(id);

    public static CfgPvpRank? CfgPvpRank(uint id) => GameInstance.confgis.cfgPvpRankMgr.GetConfig(id);

    public static CfgPveLevel? CfgPveLevel(uint id) => GameInstance.confgis.cfgPveLevelMgr.GetConfig(id);

    public static CfgPveLevelGroup? CfgPveLevelGroup(uint id) => GameInstance.confgis.cfgPveLevelGroupMgr.GetConfig(id);

    public static CfgTrainer? CfgTrainer(uint id) => GameInstance.confgis.cfgTrainerMgr.GetConfig(id);
}
