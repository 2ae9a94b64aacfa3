/*
 * Drives the loading screen with tasks whose progress the tests set by hand. Init puts up the
 * screen of a task, a host step lets it read the task's rate and end, and a finished screen gives
 * way to the one below it or hides the owner. Normal types are drawn by the built-in widgets, Box
 * and Turn by the Lua table that their configuration row names. Closing can also depend on
 * SetCanCloseFile and GameInstance.IsInitData.
 */
namespace Game.Tests;

public sealed class LoadingScreenTests : IDisposable
{
    /// <summary>
    /// Reports what the test last set, so progress changes only between steps; scripts receive its
    /// scene number, 7, in their Init.
    /// </summary>
    private sealed class Work(EProcessLoadType type) : IProcessLoad
    {
        public float Rate { get; set; }
        public bool IsFinished { get; set; }

        public int GetProcessType() => (int)type;
        public string GetProcessText() => "working";
        public float GetCurRate() => Rate;
        public bool GetIsFinish() => IsFinished;
        public uint GetWillLoadSceneID() => 7;
        public bool GetFlag() => true;
    }

    private readonly SampleClient client = new("""
        Textures
          100000001  Templates/Picture1
          100000002  Templates/Picture2
          100000003  Templates/Picture3
        """,
        ("Templates/Picture1.template", "P\n"), ("Templates/Picture2.template", "P\n"), ("Templates/Picture3.template", "P\n"));

    private readonly SceneLoadManager screen;

    public LoadingScreenTests()
    {
        GameInstance.confgis = new DBConfigManager();
        for (uint id = 1; id <= 3; id++)
        {
            GameInstance.confgis.cfgSceneBgMgr.ItemTable.Add(id, new CfgSceneBg { id = id, FilePath = id.ToString() });
            GameInstance.confgis.cfgSceneTalkMgr.ItemTable.Add(id, new CfgSceneTalk { id = id, content = $"tip {id}" });
        }
        // Rows are found by process type: this one serves Box_Scene_Process, and its prefab name
        // and talk number go to the script's Init.
        GameInstance.confgis.cfgSceneLoadMgr.ItemTable.Add(4, new CfgSceneLoad { id = 4, lua_file = "Postcard", prefab_name = "Card", talk = 3 });

        // The owner sleeps until the widgets are assigned, so that the component finds its fields
        // set when it wakes.
        var owner = SceneObject.CreateAsleep("Loading");
        var normal = new SceneObject("NormalLoadScene", owner);
        screen = owner.AddComponent<SceneLoadManager>();
        screen.m_normalBg = new SceneObject("Picture", normal).AddComponent<TextureWidget>();
        screen.m_normalProgressSlider = new SceneObject("Bar", normal).AddComponent<ProgressBar>();
        screen.m_normalText = new SceneObject("Tip", normal).AddComponent<Label>();
        screen.DetailLabel = new SceneObject("State", normal).AddComponent<Label>();
        screen.m_box = new SceneObject("Marker", normal).AddComponent<Sprite>();
        owner.SetActive(false);
        owner.Wake();
    }

    public void Dispose() => client.Dispose();

    private static bool IsLocked(uint texture) => ResourceManager.GetResource(ResourceTexture.ResTypeName, texture)!.isLock;

    [Fact]
    public void The_built_in_screen_follows_its_task_and_waits_for_leave_and_for_the_game_data()
    {
        var work = new Work(EProcessLoadType.Normal_Scene_Process) { Rate = 0.25f };
        screen.Init(work, false, 0, false, 0);
        // The fourth argument makes the screen wait for SetCanCloseFile, even when the task is
        // finished.
        screen.Init(work, false, 0, true, 0);
        Host.Step();
        // The marker runs from -315 to 315, so a quarter of the way is -315 + 0.25 * 630 = -157.5.
        Assert.Equal((0.25f, -157.5f, "working"), (screen.m_normalProgressSlider.Value, screen.m_box.Owner.LocalPosition.x, screen.DetailInfoStr));
        Assert.Contains(screen.m_normalText.Text, (string[])["tip 1", "tip 2"]);
        work.Rate = 1.3f;
        work.IsFinished = true;
        Host.Step();
        // The rate is held at 1 for the marker; 1.3 would put it at 504.
        Assert.Equal(315, screen.m_box.Owner.LocalPosition.x);

        screen.SetCanCloseFile();
        Host.Step();
        Assert.True(screen.Owner.ActiveSelf);
        GameInstance.IsInitData = true;
        Host.Step();
        Assert.False(screen.Owner.ActiveSelf);
    }

    /// <summary>
    /// Each case lacks either the leave to close or the finished load, so the scene's screen must
    /// still be up when the wait for the line ends; once it has both, it closes. The types cover a
    /// built-in and a scripted screen.
    /// </summary>
    [Theory]
    [InlineData(EProcessLoadType.Normal_Scene_Process, true, false)]
    [InlineData(EProcessLoadType.Normal_Scene_Process, false, true)]
    [InlineData(EProcessLoadType.Box_Scene_Process, true, false)]
    public void A_scene_that_has_nothing_to_show_yet_gets_its_screen_back_after_a_wait_for_the_line(EProcessLoadType look, bool mayClose, bool hasLoaded)
    {
        // Gives Turn_Process the row it needs to be shown; the script has Init alone, and the
        // hooks it lacks must not hold up the screen.
        GameInstance.confgis.cfgSceneLoadMgr.ItemTable.Add(10, new CfgSceneLoad { id = 10, lua_file = "Postcard" });
        LuaScriptMgr.Instance.lua.Run("Postcard = { Init = function() end }", "test");
        GameInstance.IsInitData = true;
        var (scene, line) = (new Work(look), new Work(EProcessLoadType.Turn_Process));
        screen.Init(scene, false, 0, true, 0);
        screen.Init(line, true, 0, false, 0);
        if (mayClose)
            screen.SetCanCloseFile();
        scene.IsFinished = hasLoaded;
        line.IsFinished = true;
        Host.Step(2);
        Assert.True(screen.Owner.ActiveSelf);
        scene.IsFinished = true;
        screen.SetCanCloseFile();
        Host.Step();
        Assert.False(screen.Owner.ActiveSelf);
    }

    /// <summary>
    /// Each case defines one hook that raises and leaves the other two out. The scripted screen on
    /// top is already finished, so one step must remove it and uncover the scene's. GetBeginChange
    /// answers true whether its hook raises or is absent, so a torn script cannot block the change.
    /// </summary>
    [Theory]
    [InlineData("Init")]
    [InlineData("GetBeginChange")]
    [InlineData("Finish")]
    public void A_script_that_raises_holds_up_neither_its_screen_nor_the_one_below(string hook)
    {
        LuaScriptMgr.Instance.lua.Run($"Postcard = {{ {hook} = function() error('torn') end }}", "test");
        using var log = new CapturedLog();
        GameInstance.IsInitData = true;
        var scene = new Work(EProcessLoadType.Normal_Scene_Process);
        screen.Init(scene, false, 0, false, 0);
        screen.Init(new Work(EProcessLoadType.Box_Scene_Process) { IsFinished = true }, false, 0, false, 0);
        Assert.True(screen.GetBeginChange());
        Host.Step();
        Assert.True(screen.Owner.ActiveSelf);
        scene.IsFinished = true;
        Host.Step();
        Assert.False(screen.Owner.ActiveSelf);
        Assert.Single(log.Lines, static line => line.Contains("torn"));
    }

    [Fact]
    public void Later_screens_take_turns_with_the_other_backgrounds()
    {
        GameInstance.IsInitData = true;
        var shown = new List<uint>();
        for (var i = 0; i < 4; i++)
        {
            // LoadBgPre locks the picture of the coming screen, which tells the test which one was
            // chosen; the lock must be gone once that screen has closed.
            var next = CoroutineManager.StartCoroutine(screen.LoadBgPre(1));
            Assert.True(Host.StepUntil(() => next.Done));
            shown.Add(100000001u + (uint)Enumerable.Range(0, 3).FirstOrDefault(static picture => IsLocked(100000001u + (uint)picture)));
            screen.Init(new Work(EProcessLoadType.Normal_NoTalk_Scene_Process) { IsFinished = true }, false, 0, false, 0);
            Host.Step(3);
            Assert.False(IsLocked(shown[^1]));
        }
        // The first picture serves only the first screen; after it the second and third alternate.
        Assert.Equal([100000001u, 100000002u, 100000003u, 100000002u], shown);
    }

    [Fact]
    public void A_script_draws_the_other_types_and_decides_when_the_change_begins()
    {
        var lua = LuaScriptMgr.Instance.lua;
        lua.Run("""
            Postcard = { log = "", ready = false }
            function Postcard.Init(screen, name, talk, again, scene) Postcard.log = name .. talk .. tostring(again) .. scene end
            function Postcard.GetBeginChange() return Postcard.ready end
            function Postcard.Finish(screen, row, name) Postcard.log = Postcard.log .. " done" end
            """, "test");
        var work = new Work(EProcessLoadType.Box_Scene_Process);
        screen.Init(work, true, 0, false, 0);
        Assert.False(screen.GetBeginChange());
        // Lua takes the number 1 for true, and GetBeginChange has to accept it as well as a
        // boolean.
        lua.Run("Postcard.ready = 1", "test");
        Assert.True(screen.GetBeginChange());
        // The rate shown comes from the script here, as the task's own is still 0.
        screen.SetLuaRate(0.5f);
        Assert.Equal(0.5f, screen.GetShowRate());
        work.IsFinished = true;
        Host.Step();
        // Card and 3 come from the row, true from Init's second argument and 7 from the task;
        // Finish adds the rest.
        Assert.Equal("Card3true7 done", lua.Run("return Postcard.log")[0]?.ToString());
        Assert.False(screen.Owner.ActiveSelf);

        using var log = new CapturedLog();
        // This type has no row here, so Init logs one line and leaves the owner hidden.
        screen.Init(new Work(EProcessLoadType.Turn_Process), false, 0, false, 0);
        Assert.False(screen.Owner.ActiveSelf);
        Assert.Single(log.Lines);
    }
}
