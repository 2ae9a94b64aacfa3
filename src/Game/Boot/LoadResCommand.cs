using System.Collections;

namespace Game;

/// <summary>Starts the game managers, then has the scripts open the login windows as soon as they are ready.</summary>
public class LoadResCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        GameInstance.ui.InitAgain();
        GameInstance.signals.engine.started.Dispatch();
        CoroutineManager.StartCoroutine(WaitForStar());
    }

    private static IEnumerator WaitForStar()
    {
        var scripts = LuaScriptMgr.Instance;
        Log.Write(LogLevel.INFO, "===============>>>判断显示登录界面{0}:{1}", [scripts.m_bInit, scripts.m_bGoInit]);
        while (!scripts.m_bInit)
            yield return null;
        while (!scripts.m_bGoInit)
            yield return null;

        Log.Write(LogLevel.INFO, "===============>>>显示登录界面", []);
        scripts.CallLuaFunction("Start_InitFacades_End", []);
        CoroutineManager.StartCoroutine(WaitPanelLoaded());
    }

    private static IEnumerator WaitPanelLoaded()
    {
        yield return null;
        Log.Write(LogLevel.INFO, "===============>>>卸载go场景资源", []);
        if (ResourceManager.GetResource(ResourceScene.ResTypeName, QVScene.GoSceneId) is not ResourceScene scene)
            yield break;
        scene.UnloadSerialize();
        scene.UnloadAssets();
    }
}
