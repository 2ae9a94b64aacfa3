using System.Collections;

namespace Game;

/// <summary>Starts the game managers, then has the scripts open the login windows as soon as they are ready.</summary>
public class LoadResCommand : Command
{
    private const string LastStep = "Start_InitFacades_End";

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
        try
        {
            if (scripts.IsFuncExists(LastStep))
                scripts.CallLuaFunction(LastStep, []);
            else
                AskForRepair($"the scripts lack {LastStep}");
        }
        catch (LuaScriptException fault)
        {
            AskForRepair(fault.Message);
        }
        CoroutineManager.StartCoroutine(WaitPanelLoaded());
    }

    /// <summary>The update scene, which asks this for earlier faults, has gone.</summary>
    private static void AskForRepair(string why)
    {
        Log.Write(LogLevel.ERROR, "The login can't be shown: {0}", [why]);
        PopupHelper.Alert(ConfigFile.instance.GetUpContentByKey("52"), Repair, Decline, false);
    }

    private static void Repair(SceneObject button)
    {
        MemoryHelper.ClearPrivateContent();
        PopupHelper.Alert(ConfigFile.instance.GetUpContentByKey("53"), static _ => Host.Quit(), null, true);
    }

    /// <summary>Scripts may have failed only after they had opened a window: then the player goes on.</summary>
    private static void Decline(SceneObject button)
    {
        if (GameInstance.ui.GetAllIsShowUI().TrueForAll(static panel => panel is EUIPanel.eMessageBox or EUIPanel.eBannedClick))
            Host.Quit();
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
