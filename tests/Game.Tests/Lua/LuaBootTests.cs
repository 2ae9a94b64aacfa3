/*
 * Runs the Lua scripting layer on a headless host and checks what passes between the scripts and
 * the C# side. The constructor starts the host and listens to the engine log, so that errors
 * gathers what goes wrong during a test, and Dispose undoes both. Some tests first call Boot,
 * which takes the sample scripts through LuaBoot, and then use what those scripts define. Others
 * run a few lines of Lua on the shared state directly, often building a string or count in a
 * global that the test reads back. That state hangs on LuaScriptMgr.Instance, so a test must not
 * count on globals set by another.
 */
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Boots the sample scripts as the client does, and calls the hooks by which they take part.</summary>
public sealed class LuaBootTests : IDisposable
{
    /// <summary>
    /// Names separated by single spaces, since the test splits on whitespace and takes them out of
    /// LuaImports.Unanswered. Except is a set difference: a name left here after its class exists
    /// does not fail the test.
    /// </summary>
    private const string awaited = "HuaweiOBSManager PathHelper ScreenShotMgr";

    /// <summary>
    /// Found from the place of this source file, not from the output folder: three levels up from
    /// tests/Game.Tests/Lua, then down into sample/Scripts. The slash at the end is needed because
    /// file names are simply appended.
    /// </summary>
    private static readonly string scripts = Path.Combine(Path.GetDirectoryName(Here())!, "../../../sample/Scripts/");
    private readonly List<string> errors = [];

    /// <summary>
    /// xUnit builds a new instance for each test, so errors starts empty every time. The log's
    /// switch and event are static and outlive the instance, which is why Dispose must set them
    /// back.
    /// </summary>
    public LuaBootTests()
    {
        Host.StartHeadless();
        EngineLog.PrintsToConsole = false;
        EngineLog.Received += Note;
    }

    private static LuaScriptMgr Scripts => LuaScriptMgr.Instance;

    /// <summary>
    /// Note stays subscribed during the reset. If it were never removed, the static event would
    /// keep this instance alive and go on filling its list from later tests.
    /// </summary>
    public void Dispose()
    {
        GameInstance.Reset();
        EngineLog.Received -= Note;
        EngineLog.PrintsToConsole = true;
    }

    /// <summary>
    /// Everything but Info counts, so Assert.Empty(errors) demands more than the absence of
    /// exceptions.
    /// </summary>
    private void Note(string message, string stack, LogKind kind)
    {
        if (kind != LogKind.Info)
            errors.Add(message);
    }

    /// <summary>
    /// The flag is checked before the boot as well, because a state left over from another test
    /// would make the second check pass without any work.
    /// </summary>
    [Fact]
    public void Sample_scripts_boot_with_workers_beside_the_main_thread()
    {
        Assert.False(Scripts.m_bLuaInit);
        Boot();
        Assert.True(Scripts.m_bLuaInit && Scripts.m_bInit);
        Assert.Empty(errors);
    }

    /// <summary>A renamed class must not vanish from the scripts unseen. Strike a name here once its class is built.</summary>
    [Fact]
    public void Import_names_are_those_of_existing_classes() => Assert.Empty(LuaImports.Unanswered.Except(awaited.Split()));

    /// <summary>
    /// The scripts look up row 3 of the table: the icon becomes 8003 from that row, not the 1002
    /// handed to SetWidget, and the name comes from there too. Only attr_1 is set in the row, so
    /// the first sprite is shown and the second hidden.
    /// </summary>
    [Fact]
    public void Scripts_fill_the_icons_of_creatures()
    {
        Boot();
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgEudemonBaseMgr.ItemTable.Add(3, new CfgEudemonBase { id = 3, name = "Puddlet", icon_id = 8003, attr_1 = 4 });
        var icon = SceneObject.CreateAsleep("icon").AddComponent<EudemonObjWidget>();
        icon.m_Attr1Sprite = new SceneObject("first").AddComponent<UILanguageSprite>();
        icon.m_Attr2Sprite = new SceneObject("second").AddComponent<UILanguageSprite>();
        icon.SetWidget(12, 3, 1002, 0, 0, false);
        Assert.Equal((12u, 3u, 8003u, "Puddlet"), (icon.id, icon.m_idType, icon.icon, icon.name));
        Assert.Equal((true, false), (icon.m_Attr1Sprite.Owner.ActiveSelf, icon.m_Attr2Sprite.Owner.ActiveSelf));
        Assert.Empty(errors);
    }

    /// <summary>Scripts that were written for them go on, though most have no effect.</summary>
    [Theory]
    [InlineData("QVObjectModel", "QVObjectModel.New():ReAttachMount()")]
    [InlineData("QVAnimationManager", "QVAnimationManager.instance:GetAnimationTime(nil, 0)")]
    [InlineData("QVAnimationManager", "QVAnimationManager.instance:PlayAnimation(nil, 0, 2, 1, false)")]
    [InlineData("QVG3dModel", "QVG3dModel.InitXRayMaterial(nil)")]
    [InlineData("QVG3dModel", "QVG3dModel.New('', 0, nil, false, 0).isLoaded = true")]
    public void Scripts_may_call_every_public_operation(string type, string call)
    {
        Boot();
        // Lua needs no separator between the import and the call, but the call must be a whole
        // statement. A bare property would not parse, which is why the isLoaded case assigns to
        // it.
        Scripts.lua.Run($"import '{type}' {call}");
        Assert.Empty(errors);
    }

    /// <summary>
    /// Several results are joined by a space, so a flag and a colour read "True (1, 0, 1, 0)"; the
    /// last pair of digits in '#FF00FF00' is therefore alpha. The parentheses around
    /// TryParse('mauve') cut its results to the first. Copying thing, which has one child, adds 2
    /// objects, even when the copy is placed under that same child: it must not take itself in
    /// while it is being made.
    /// </summary>
    [Theory]
    [InlineData("local grid = thing:AddComponent(QVGrid) grid.mLimitCount = 3 return grid.LimitCount", "3")]
    [InlineData("return math.floor(thing:AddComponent(Joystick):Axis2Angle(Vector2.New(1, 0), true) + 0.5)", "90")]
    [InlineData("local isRead, color = ColorUtility.TryParse('#FF00FF00') return isRead, color", "True (1, 0, 1, 0)")]
    [InlineData("return (ColorUtility.TryParse('mauve'))", "False")]
    [InlineData("import 'WrapList' return thing:AddComponent(WrapList).ItemSize", "100")]
    [InlineData("return XUtil.Instantiate(thing, thing).Path, SceneObject.CountAll() - before", "thing/thing 2")]
    [InlineData("return XUtil.Instantiate(thing, thing:GetChild(0)):GetChild(0).Path, SceneObject.CountAll() - before", "thing/part/thing/part 2")]
    public void Scripts_get_their_answers(string script, string expected)
    {
        Boot();
        var thing = new SceneObject("thing");
        new SceneObject("part", thing);
        thing.SetActive(false);
        Scripts.lua.SetGlobal("thing", thing);
        // The count is taken after thing and part exist, so the difference holds only what the
        // script itself creates.
        Assert.Equal(expected, string.Join(' ', Scripts.lua.Run($"import 'XUtil' local before = SceneObject.CountAll() {script}")));
    }

    /// <summary>
    /// Each MoveNext drives a fresh routine to its first pause by hand, so the missing files must
    /// be reported before that. The first run lacks the list itself. The second finds it, passes
    /// over "abc" without a report and names only the script.
    /// </summary>
    [Fact]
    public void A_missing_script_is_named_and_nothing_runs()
    {
        using var folders = new DataFolders();
        Util.luaPaths.Clear();
        Util.luaPaths.Add(folders.Outside + "/");
        var missing = new List<string>();
        LuaBoot.LoadLua(missing.Add).MoveNext();
        File.WriteAllText(folders.Outside + "/luacfg_res.ini", "abc\nSystem/Wrap.lua\n");
        LuaBoot.LoadLua(missing.Add).MoveNext();
        Assert.Equal(["luacfg_res.ini", "System/Wrap.lua"], missing);
        Assert.Empty(Scripts.fileList);
    }

    /// <summary>
    /// The arithmetic is done on the scripts' own vectors before the result goes to a C# property
    /// and back: (1, 2, 3) * 2 + (1, 0, 0) gives (3, 4, 6). The "Vector3" in the text shows that a
    /// script table, not a C# object, came back.
    /// </summary>
    [Theory]
    [InlineData("Vector3.New(1, 2, 3)", "Position", "Vector3(1, 2, 3)")]
    [InlineData("Vector3.New(1, 2, 3) * 2 + Vector3.New(1, 0, 0)", "Position", "Vector3(3, 4, 6)")]
    public void Values_cross_as_the_scripts_own_tables(string given, string member, string expected)
    {
        Boot();
        Scripts.lua.SetGlobal("stone", new SceneObject("stone"));
        Assert.Equal(expected, Scripts.lua.Run($"stone.{member} = {given} return tostring(stone.{member})")[0]);
    }

    /// <summary>
    /// The null stands last on purpose: trailing nils are easily lost in Lua, and the comparison
    /// fails if one result is missing. Numbers come back as doubles, hence 5.0 and not an int.
    /// </summary>
    [Fact]
    public void Every_value_type_comes_back_as_it_went()
    {
        Boot();
        Scripts.lua.Run("function same(...) return ... end");
        object?[] values =
        [
            new Vector2(1, 2), new Vector3(1, 2, 3), new Vector4(1, 2, 3, 4), new Quaternion(0, 1, 0, 0), new Color(1, 0.5f, 0.25f, 1),
            new Ray(Vector3.One, Vector3.Up), new Bounds(Vector3.One, Vector3.Up), 5.0, "héro", true, null,
        ];
        Assert.Equal(values, Scripts.CallLuaFunction("same", values));
    }

    /// <summary>
    /// A second run would return 2; null shows that the file was not run again. A missing module
    /// gives null as well, so only the log tells the two apart. The folder goes in front of the
    /// search list, and LuaPath turns the dots of a module name into slashes but keeps the
    /// extension.
    /// </summary>
    [Fact]
    public void A_module_runs_once_whoever_loads_it_first()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(folder + "/Logic");
        File.WriteAllText(folder + "/Logic/Bag.lua", "loads = (loads or 0) + 1 return loads");
        Util.luaPaths.Insert(0, folder + "/");
        Assert.Equal([1.0], Scripts.DoFile("Logic.Bag")!);
        Assert.Null(Scripts.DoFile("Logic.Bag"));
        Assert.Null(Scripts.DoFile("Logic.Missing"));
        Assert.Contains("Loader lua file failed: Logic.Missing", errors);
        Assert.Equal(folder + "/Logic/Bag.lua", Util.LuaPath("Logic.Bag.lua"));
        Assert.DoesNotContain("..", Util.LuaPath("../Logic.Bag"));
        Assert.Throws<UnauthorizedAccessException>(() => Util.AddLuaPath("/etc"));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The C# reference is still not null after DestroyNow; it turns into nil only on its way
    /// through the script state.
    /// </summary>
    [Fact]
    public void A_destroyed_object_is_nil()
    {
        var stone = new SceneObject("stone");
        stone.DestroyNow();
        Scripts.lua.SetGlobal("stone", stone);
        Assert.Null(Scripts.lua.GetGlobal("stone"));
    }

    /// <summary>
    /// The object is made asleep so that table is set before Awake looks for it. Two steps give two
    /// updates although the first one raised, and 'dark' is logged once. ExeFun hands over a C#
    /// array, counted from 0, so arguments[1] is "near". The component without a table goes through
    /// the same frames.
    /// </summary>
    [Fact]
    public void A_component_lives_by_its_table_and_survives_its_errors()
    {
        Scripts.lua.Run("""
            calls = {}
            Lamp = {
              Awake = function(self) calls[#calls + 1] = 'awake ' .. self.Owner.Name end,
              Update = function(self) calls[#calls + 1] = 'update' error('dark') end,
              Shine = function(self, arguments) calls[#calls + 1] = 'shine ' .. arguments[1] end,
            }
            """);
        var lamp = SceneObject.CreateAsleep("lamp");
        var component = lamp.AddComponent<QVLuaComponent>();
        component.table = "Lamp";
        new SceneObject("plain").AddComponent<QVLuaComponent>();
        lamp.Wake();
        Host.Step(2);
        component.ExeFun("Shine", ["far", "near"]);
        Assert.Equal("awake lamp,update,update,shine near", Scripts.lua.Run("return table.concat(calls, ',')")[0]);
        Assert.Single(errors, error => error.Contains("dark"));
    }

    /// <summary>
    /// The counter rises before the error, so 2 proves that the function is called again after it
    /// has failed, while the log holds a single entry.
    /// </summary>
    [Fact]
    public void A_failing_frame_function_is_reported_once_and_stops_nothing_else()
    {
        Scripts.lua.Run("function Update(step) frames = (frames or 0) + 1 error('tired') end");
        Scripts.updateFunc = Scripts.lua.FindFunction("Update");
        Scripts.Update();
        Scripts.Update();
        Assert.Equal(2.0, Scripts.lua.GetGlobal("frames"));
        Assert.Single(errors, error => error.Contains("tired"));
    }

    /// <summary>
    /// The healthy function is added behind the two failing ones, so a count of 4 shows that
    /// neither cuts the frame short. Each fault must be logged once by itself: the report of
    /// 'tired' must not swallow that of 'lost'.
    /// </summary>
    [Fact]
    public void A_feature_that_fails_in_each_frame_is_reported_once_and_leaves_the_others_theirs()
    {
        Boot();
        Scripts.lua.Run("""
            frames = 0
            for _, fault in ipairs { 'tired', 'lost' } do Frames.add({}, function() error(fault) end) end
            Frames.add({}, function() frames = frames + 1 end)
            """);
        for (var frame = 0; frame < 4; frame++)
            Scripts.Update();
        Assert.Equal(4.0, Scripts.lua.GetGlobal("frames"));
        Assert.All(["tired", "lost"], fault => Assert.Single(errors, error => error.Contains(fault)));
    }

    [Fact]
    public void A_hook_of_each_frame_allocates_nothing()
    {
        Scripts.lua.Run("Lamp = { Update = function(self) self.Layer = 3 end }");
        var lamp = new SceneObject("lamp");
        // Warms up whatever is built on first use, so that only the steady cost is measured. The
        // hook writes a property, which covers the way back into C# as well.
        Call(100);
        Assert.Equal(0, Allocations.Of(() => Call(1000)));

        void Call(int times)
        {
            for (var i = 0; i < times; i++)
                LuaHook.CallIn("Lamp", "Update", lamp);
        }
    }

    /// <summary>
    /// Wrap_ImportList names the functions that the boot is to run, here one that raises. The
    /// routine must still come to its end, or StepUntil would not succeed, and m_bLuaInit must stay
    /// false.
    /// </summary>
    [Fact]
    public void A_failure_on_a_worker_ends_the_boot_with_its_reason()
    {
        using var folders = new DataFolders();
        Util.luaPaths.Clear();
        Util.luaPaths.Add(folders.Outside + "/");
        File.WriteAllText(folders.Outside + "/luacfg_res.ini", "");
        Directory.CreateDirectory(folders.Outside + "/System");
        File.WriteAllText(folders.Outside + "/System/Wrap.lua", "function Wrap_ImportList() return { 'broken' } end function broken() error('no such class') end");
        var boot = Routines.Run.Start(LuaBoot.LoadLua(_ => { }));
        Assert.True(Host.StepUntil(() => boot.Done));
        Assert.Contains(errors, error => error.Contains("no such class"));
        Assert.False(Scripts.m_bLuaInit);
    }

    /// <summary>
    /// Each entry is the name, the number of arguments and the third argument: "down1nil" is one
    /// argument and no third, "enter37" is three arguments with the trigger's ID 7 last.
    /// WeOnMouseUp leaves no entry, as Door has no function for it. The table names are set before
    /// Wake, while the object is asleep.
    /// </summary>
    [Fact]
    public void Pointer_and_trigger_events_reach_their_tables()
    {
        Scripts.lua.Run("""
            calls = {}
            local function note(name) return function(...) calls[#calls + 1] = name .. select('#', ...) .. tostring((select(3, ...))) end end
            Door = { OnMouseDown = note 'down', OnMouseUpAsButton = note 'click', OnTriggerEnter = note 'enter', OnTriggerExit2D = note 'leave' }
            """);
        var door = SceneObject.CreateAsleep("door");
        var pointer = door.AddComponent<QVBehaviour>();
        door.AddComponent<LuaBehaviourListener>().LuaTableName = "Door";
        var trigger = door.AddComponent<QVLuaTrigger>();
        (trigger.luaName, trigger.ID) = ("Door", 7);
        door.Wake();
        pointer.WeOnMouseDown(0, Vector3.One);
        pointer.WeOnMouseUp(0);
        pointer.WeOnMouseUpAsButton(0);
        trigger._OnTriggerEnter(pointer);
        trigger._OnTriggerExit2D(pointer);
        Assert.Equal("down1nil,click1nil,enter37,leave37", Scripts.lua.Run("return table.concat(calls, ',')")[0]);
    }

    /// <summary>
    /// "(Clone)" is dropped from the name before the table is looked up. Show gets the object's id
    /// second and the arguments fourth, counted from 0, and Showed follows it.
    /// </summary>
    [Fact]
    public void A_head_board_named_after_a_copy_uses_its_templates_table()
    {
        Scripts.lua.Run("calls = '' Board = { Show = function(_, id, _, arguments) calls = calls .. 'show' .. id .. arguments[0] end, Showed = function() calls = calls .. ' showed' end }");
        var head = new SceneObject("head").AddComponent<LuaObjectHead>();
        (head.LuaObjectHeadName, head.mainQVGameObjID) = ("Board(Clone)", 12);
        head.Show(["x"]);
        Assert.Equal("show12x showed", Scripts.lua.GetGlobal("calls"));
    }

    /// <summary>
    /// A step ends only when the signal carries its table's name, so "Other" changes nothing. The
    /// first "Talk" ends step one and starts step two (1 + 10 = 11) but must not end step two as
    /// well, though both wait for the same name; the second "Talk" does that.
    /// </summary>
    [Fact]
    public void Steps_of_one_table_end_one_after_the_other()
    {
        Scripts.lua.Run("runs = 0 Talk = { Execute = function(step, arguments) runs = runs + arguments[0] end }");
        var queue = new QVQueue("test");
        var over = GameInstance.signals.GetSignal("OpersSignal", "LuaBaseOperOver");
        queue.Add(new LuaBaseOper("Talk", [1]));
        queue.Add(new LuaBaseOper("Talk", [10]));
        queue.Start();
        over.Dispatch(["Other"]);
        Assert.Equal(1.0, Scripts.lua.GetGlobal("runs"));
        over.Dispatch(["Talk"]);
        Assert.Equal((11.0, QVQueue.State.kRuning), (Scripts.lua.GetGlobal("runs"), queue.m_state));
        over.Dispatch(["Talk"]);
        Assert.Equal(QVQueue.State.kComplete, queue.m_state);
    }

    /// <summary>
    /// The first dispatch gives "a52" (5, and a list of 2) and "c", the second only "c". So a
    /// listener added twice runs once, and one that fails or does not exist stops no other. AddOnce
    /// holds a single function: "c" takes the place of "b" and runs at both dispatches. Asking for
    /// the same pair as another kind of signal gives null.
    /// </summary>
    [Fact]
    public void Script_signals_call_functions_by_name()
    {
        Scripts.lua.Run("calls = '' function a(n, list) calls = calls .. 'a' .. n .. #list end function b() calls = calls .. 'b' end function fail() error('no') end function c() calls = calls .. 'c' end");
        var manager = new LuaManager();
        var signal = manager.GetSignalUintObjects("Shop", "Bought")!;
        signal.AddListener("fail");
        signal.AddListener("a");
        signal.AddListener("a");
        signal.AddListener("missing");
        signal.AddOnce("b");
        signal.AddOnce("c");
        signal.Dispatch(5, [1, 2]);
        signal.RemoveListener("a");
        signal.Dispatch(5, []);
        Assert.Equal("a52cc", Scripts.lua.GetGlobal("calls"));
        Assert.Same(signal, manager.GetSignalUintObjects("Shop", "Bought"));
        Assert.Null(manager.GetSignal("Shop", "Bought"));
    }

    /// <summary>
    /// The answer goes out during the battle, but the text is held back until the scene type has
    /// changed and switchComplete is dispatched. Single also fails if it is shown twice.
    /// </summary>
    [Fact]
    public void A_script_answers_a_message_of_the_server_and_shows_it_after_the_battle()
    {
        using var game = new OnlineGame();
        Boot();
        var shown = new List<string>();
        GameInstance.signals.commanUI.Show.AddListener((_, arguments) => shown.Add((string)arguments![0]!));
        game.SignUp();
        GameInstance.scene.CurSceneType = GameSceneType.FightScene;
        game.Await("-> 2101 number=1 text={502126}");
        game.Await("<- 2101 number=1");
        Assert.Empty(shown);
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        GameInstance.signals.scene.switchComplete.Dispatch(0, "", 0);
        Host.Step(150);
        Assert.Equal("{502126}", shown.Single());
    }

    /// <summary>
    /// A second manager brings its own Lua state, so the globals of Test.lua do not reach the
    /// shared one; disposing it ends that state with the test.
    /// </summary>
    [Fact]
    public void The_client_s_test_buttons_have_their_script_side_in_a_state_of_its_own()
    {
        Boot();
        using var own = new LuaScriptMgr().lua;
        own.Run(File.ReadAllBytes(scripts + "System/Test.lua"), "Test.lua");
        foreach (var name in new[] { "Test2", "Test5" })
            Assert.Empty(own.Call(name, [])!);
    }

    /// <summary>
    /// MapHandle passes -1 as the part and leaves the body whole, so the first byte read is 7. With
    /// a small command the first two bytes become the part, 4, and reading starts behind them at 9.
    /// The third argument is the packet's ClientParm, or nil. A function that does not exist leaves
    /// no entry.
    /// </summary>
    [Fact]
    public void Packets_reach_the_first_function_registered_for_their_command()
    {
        Scripts.lua.Run("calls = '' function first(body, part, left) calls = calls .. part .. ':' .. body:readByte() .. ':' .. tostring(left) .. ' ' end");
        var manager = GameInstance.lua;
        manager.MapHandle(2001, "first");
        manager.MapHandle(2001, "second");
        manager.MapHandleHasSmallCmd(2002, "first");
        manager.MapHandle(2003, "missing");
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, 3, 2001), [7, 8, 9]) { ClientParm = "mine" });
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, 3, 2002), [0, 4, 9]));
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, 0, 2003), []));
        Assert.Equal("-1:7:mine 4:9:nil ", Scripts.lua.GetGlobal("calls"));
    }

    /// <summary>Runs the scripts' whole start, frame by frame.</summary>
    private static void Boot()
    {
        var list = Directory.CreateTempSubdirectory("scripts").FullName;
        // The empty line and "no" are not scripts and must be passed over. The list lies in a
        // folder of its own beside the sample scripts, so both folders have to be on the search
        // path.
        File.WriteAllText(list + "/luacfg_res.ini", "\nno\nSystem/Wrap.lua\nStart.lua\n");
        Util.luaPaths.AddRange([scripts, list + "/"]);
        Routines.Run.Start(LuaBoot.LoadLua(missing => throw new FileNotFoundException(missing)));
        var facades = Routines.Run.Start(LuaBoot.InitFacades());
        // Only the second routine is awaited, yet both start flags are set once it is done. The
        // list's folder may be deleted only after this, as the routines read from it while the
        // frames go by.
        Assert.True(Host.StepUntil(() => facades.Done));
        Directory.Delete(list, recursive: true);
    }

    /// <summary>
    /// The compiler fills in the path at the call, so it must be called from this file and without
    /// an argument.
    /// </summary>
    private static string Here([CallerFilePath] string path = "") => path;
}
