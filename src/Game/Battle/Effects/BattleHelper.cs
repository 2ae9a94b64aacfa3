namespace Game;

/// <summary>The cameras of the battle.</summary>
public static class BattleHelper
{
    /// <summary>Appends the camera animations of a group to the list, each once, without loading them.</summary>
    public static List<QVResourceBase> GetFightListResBase(uint AttackCameraID, List<QVResourceBase>? res)
    {
        res ??= [];
        if (AttackCameraID == 0)
            return res;
        if (GameInstance.confgis.cfgFightCameraMgr.GetGroup(AttackCameraID) is not { } steps)
        {
            Log.Write(LogLevel.ERROR, "CfgFightCamera is null , AttackCameraID = {0}", [AttackCameraID]);
            return res;
        }
        foreach (var aniID in steps.Select(step => step.aniID).Where(aniID => aniID != 0))
        {
            if (ResourceManager.GetResource(ResourceManager.ResourceAnimation_ResTypeName, aniID) is null)
                Log.Write(LogLevel.ERROR, "找不到战斗镜头{0}里的动画资源{1}", [AttackCameraID, aniID]);
            else
                ResourceManager.AddResToList(ResourceManager.ResourceAnimation_ResTypeName, aniID, res);
        }
        return res;
    }
}
