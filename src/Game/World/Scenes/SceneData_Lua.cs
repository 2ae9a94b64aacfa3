/*
 * Runs a scene's script hooks around the work of the base class. A hook looks up the table row of
 * the level it is given, then calls the function of its own name in that row's module, passing the
 * scene that the base class stored. That scene is null until a first OnLoaded.
 */
namespace Game;

/// <summary>Hands the hooks of a scene to the script module that its table row names.</summary>
public class SceneData_Lua : SceneDataBase
{
    private CfgSceneInfo? m_luaConfig;

    /// <summary>
    /// An empty name or "0" in the row means that the scene has no script.
    /// </summary>
    private bool HasModule => m_luaConfig?.luaFile is { Length: > 0 } and not "0";

    public override void OnLoaded(uint levelId, string levelName)
    {
        LookUp(levelId);
        // Sets m_scene, which the script calls below pass on, so it must come before them.
        base.OnLoaded(levelId, levelName);
        if (!HasModule)
            return;
        LuaHook.Call("SceneData.CommonOnLoaded", m_scene, levelId, levelName);
        Call("OnLoaded", m_scene, levelId, levelName);
    }

    public override void OnDataLoaded(uint levelId, string levelName)
    {
        LookUp(levelId);
        if (HasModule)
            Call("OnDataLoaded", m_scene, levelId, levelName);
    }

    public override NetHead? WaitingNet(uint levelId, string levelName)
    {
        LookUp(levelId);
        // Only a NetHead as the script's first return value counts; with anything else there is no
        // message to wait for.
        return HasModule && Call("WaitingNet", m_scene, levelId, levelName) is [NetHead head, ..] ? head : null;
    }

    public override List<QVResourceBase>? WaitingAndLoadRes(uint levelId, string levelName)
    {
        LookUp(levelId);
        if (!HasModule || !LuaScriptMgr.Instance.IsFuncExists($"{m_luaConfig!.luaFile}.WaitingAndLoadRes"))
            return null;
        var resources = Call("WaitingAndLoadRes", m_scene, levelId, levelName) is [List<QVResourceBase> list, ..] ? list : null;
        // The list can be null here, when the script's first result was no resource list.
        return m_luaConfig.BgMusic == 0
            ? resources
            : ResourceManager.AddResToList(ResourceAudio.ResTypeName, m_luaConfig.BgMusic, resources);
    }

    public override void OnLoadedError(uint levelId, string levelName)
    {
        LookUp(levelId);
        if (HasModule)
            Call("OnLoadedError", m_scene, levelId, levelName);
    }

    public override void OnLeaveScene(uint levelId)
    {
        if (levelId == 0)
            return;
        LookUp(levelId);
        LuaHook.Call("SceneData.CommonOnLeaveScene", m_scene);
        Call("OnLeaveScene", m_scene);
        // Comes after the scripts, because it unloads the scene's assets.
        base.OnLeaveScene(levelId);
    }

    private void LookUp(uint levelId) => m_luaConfig = GameInstance.confgis.cfgSceneInfoMgr.GetConfig(levelId);

    private object?[]? Call(string hook, params ReadOnlySpan<object?> arguments) => LuaHook.CallIn(m_luaConfig?.luaFile, hook, arguments);
}
