using System.Collections;

namespace Game;

/// <summary>Starts the game managers, then has the scripts open the login windows as soon as they are ready.</summary>
public class LoadResCommand : Command
{
    private const string LastStep = "Start_InitFacades_End";
    private const float SecondsForLogin = 5;

    /// <summary>Something is open in which the player can go on.</summary>
    private static bool IsWindowOpen => GameInstance.ui.GetAllIsShowUI().Exists(
        static panel => panel is not (EUIPanel.eMessageBox or EUIPanel.eBannedClick or EUIPanel.eWaitUI or EUIPanel.eFloatWordUI));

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
        var problem = "";
        try
        {
            if (scripts.IsFuncExists(LastStep))
                scripts.CallLuaFunction(LastStep, []);
            else
                problem = $"the scripts lack {LastStep}";
        }
        catch (LuaScriptException fault)
        {
            problem = fault.Message;
        }
        CoroutineManager.StartCoroutine(WaitPanelLoaded());
        if (problem != "")
            yield return AskForRepair(problem);
    }

    /// <summary>The update scene, which asks this for earlier faults, has gone. A fault behind the login is no reason to ask.</summary>
    private static IEnumerator AskForRepair(string why)
    {
        Log.Write(LogLevel.ERROR, "The scripts' last step has failed: {0}", [why]);
        var end = Clock.UnscaledNow + SecondsForLogin;
        yield return Wait.Until(() => IsWindowOpen || Clock.UnscaledNow >= end);
        if (!IsWindowOpen)
            PopupHelper.Alert(ConfigFile.instance.GetUpContentByKey("52"), Repair, Decline, false);
    }

    /// <summary>What is the player's own stays: it can't be at fault.</summary>
    private static void Repair(SceneObject button)
    {
        ConfigFile.instance.InstallAnew();
        PopupHelper.Alert(ConfigFile.instance.GetUpContentByKey("53"), static _ => Host.Quit(), null, true);
    }

    /// <summary>Meanwhile a window may have opened: then the player goes on.</summary>
    private static void Decline(SceneObject button)
    {
        if (!IsWindowOpen)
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
