namespace Game;

// The developers' panel. All rectangles are in pixels from the top left of the screen.
public partial class LogControl
{
    private const float SpeedStep = 0.25f;
    private const int LargestFont = 16;
    private const int SmallFont = 13;
    private const int SmallestFont = 9;
    private const int Margin = 6;

    private static readonly Rect panelPlace = new(0, 60, 720, 424);

    /// <summary>How far the camera goes with each press while a stray is being caught.</summary>
    private static readonly Vector3 cameraStep = new(0, 0.067559026f, 0.1f);

    [Stored] public bool showAllBtn;
    [Stored] public byte currentQualityLevel = 1;
    [Stored] public string followEudId = "填入跟随精灵ID";
    [Stored] public string ConfigPath = "请输入配置文件地址";

    private void DrawPanel()
    {
        if (Button(0, 0, 160, 60, "按钮控制"))
            showAllBtn = !showAllBtn;
        if (!showAllBtn)
            return;
        // Twice, so that the console behind it doesn't shine through.
        Gui.Box(panelPlace);
        Gui.Box(panelPlace);
        DrawGame();
        DrawSpeed();
        DrawBattle();
        DrawState();
        DrawTrials();
        DrawSettings();
    }

    private void DrawGame()
    {
        if (Button(0, 60, 120, 120, "日志"))
            ToggleLog();
        if (Button(120, 60, 120, 120, $"品质{ConfigFile.instance.SpecialEffectsQuality}"))
        {
            currentQualityLevel = (byte)((currentQualityLevel + 1) % 3);
            ConfigFile.instance.SpecialEffectsQuality = (byte)(currentQualityLevel + 1);
        }
        if (Button(240, 60, 120, 120, "聊天"))
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eChatUI, []);
        if (Button(360, 60, 120, 120, "删除所有角色"))
        {
            uint[] ids = [132];
            GameInstance.model.unLock.AddUnLock(ids);
            GameInstance.signals.unLock.AddUnLock.Dispatch(ids);
        }
        if (Button(480, 60, 120, 120, "战斗流程提示") && FightUIManage.instance.FightShowStep.Alive()?.Owner.Parent is { } steps)
            steps.SetActive(!steps.ActiveSelf);
        if (Button(600, 60, 120, 120, "跳过更新"))
            GameInstance.signals.load.checkVersionComplete.Dispatch(new UpdateInfo());
    }

    private static void DrawSpeed()
    {
#if DEBUG
        if (Button(0, 180, 80, 80, "+"))
            GameSpeed.instance.Chosen += SpeedStep;
        if (Button(80, 180, 80, 80, "-"))
            GameSpeed.instance.Chosen = Math.Max(0, GameSpeed.instance.Chosen - SpeedStep);
#endif
        Show(80, 170, 80, 30, $"速度:{Clock.Scale}");
    }

    private static void DrawBattle()
    {
        if (Button(160, 180, 80, 80, "抓宠远近+"))
            MoveCamera(cameraStep);
        if (Button(240, 180, 80, 80, "抓宠远近-"))
            MoveCamera(-cameraStep);
        if (Button(320, 180, 80, 80, "回放"))
            BattleDisplayerMgr.instance.RePlay();
        if (Button(400, 180, 80, 80, "取消镜头动画"))
            GameInstance.model.battle.IsNeedCamaraAni = false;
        if (Button(480, 180, 80, 80, "打开镜头动画"))
            GameInstance.model.battle.IsNeedCamaraAni = true;
        if (Button(560, 180, 80, 80, "审核模式"))
            Preferences.SetInt(LoginModel.strCheckModeControl, 1 - Preferences.GetInt(LoginModel.strCheckModeControl));
    }

    private static void DrawState()
    {
        Show(0, 260, 200, 20, $"设备:{Device.UniqueId}");
        if (QVCamera.instance.mainTransform.Alive() is { } camera)
        {
            Show(0, 280, 200, 20, $"摄像机POS:{Place(camera.Position)}");
            Show(0, 360, 200, 20, $"本地摄像机POS:{Place(camera.LocalPosition)}");
        }
        var download = HttpDownLoadManager.instance;
        Show(0, 300, 200, 40, Preferences.GetInt(HttpDownLoadManager.LevelPage) == 1 ? "已下载好" : $"未下载好：{download.m_lvlPageCurSize}/{download.m_lvlPageTotalSize}");
        if (GameInstance.hero.IsAppear)
            Show(0, 340, 200, 20, $"主角POS:{Place(GameInstance.hero.Position)}");
        // What outlives its battle or session would stand here.
        Show(500, 260, 220, 220, string.Join('\n', Engine.Routines.Run.Alive));
    }

    private void DrawTrials()
    {
        followEudId = Field(300, 260, 100, 40, followEudId);
        if (Button(200, 260, 100, 40, "自动游戏"))
            LuaHook.Call("SkillEffectList.test");
        if (Button(200, 300, 100, 40, "掉线"))
            PlatformHelp.SdkManager.OnExit();
        if (Button(200, 340, 100, 40, "崩溃测试"))
            MainThread.Post(static () => throw new InvalidOperationException("A developer asked for this crash"));
    }

    private void DrawSettings()
    {
        ConfigPath = Field(0, 400, 200, 20, ConfigPath);
        if (Button(200, 400, 100, 40, "设置配置文件"))
            Preferences.SetText("ConfigTestPath", ConfigPath);
        if (Button(200, 440, 100, 40, "还原配置文件"))
            Preferences.SetText("ConfigTestPath", "");
        if (Button(300, 400, 100, 40, "清空缓存"))
            MemoryHelper.ClearCache();
        if (Button(300, 440, 100, 40, "情况私有目录"))
            MemoryHelper.ClearPrivateContent();
        if (Button(400, 400, 100, 40, "切换简体"))
            ConfigFile.instance.SaveSysSetXMLValue("Language", "zh_cn");
        if (Button(400, 440, 100, 40, "切换繁体"))
            ConfigFile.instance.SaveSysSetXMLValue("Language", "zh_tw");
    }

    private void ToggleLog()
    {
        if (cl.Alive() is not { } console)
            return;
        console.Enabled = true;
        RegisterLog(LogLevel.INFO);
        console.show = !console.show;
    }

    private static void MoveCamera(Vector3 step)
    {
        if (QVCamera.instance.mainTransform.Alive() is { } camera)
            QVCamera.instance.AdjustPositon(camera.LocalPosition + step);
    }

    private static string Place(Vector3 position) => $"({position.x:0.##}, {position.y:0.##}, {position.z:0.##})";

    private static bool Button(float x, float y, float width, float height, string text)
    {
        var size = Gui.FontSize;
        Gui.FontSize = Math.Min(LargestFont, (int)width / 10 + 4);
        var clicked = Gui.Button(new Rect(x, y, width, height), text);
        Gui.FontSize = size;
        return clicked;
    }

    private static string Field(float x, float y, float width, float height, string text)
    {
        var size = Gui.FontSize;
        Gui.FontSize = SmallFont;
        text = Gui.TextField(new Rect(x, y, width, height), text);
        Gui.FontSize = size;
        return text;
    }

    /// <summary>Longer texts are written smaller, so that they stay in their line.</summary>
    private static void Show(float x, float y, float width, float height, string text)
    {
        var size = Gui.FontSize;
        Gui.FontSize = SmallFont;
        while (Gui.FontSize > SmallestFont && Gui.Measure(text).x > width - Margin)
            Gui.FontSize--;
        Gui.Label(new Rect(x + Margin, y, width - Margin, height), text);
        Gui.FontSize = size;
    }
}
