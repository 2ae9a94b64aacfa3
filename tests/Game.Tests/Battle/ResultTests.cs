using System.Runtime.CompilerServices;

namespace Game.Tests;

public sealed class ResultTests : IDisposable
{
    private const uint Target = 21;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly BattleEudemon target = new() { ID = Target, MaxHp = 100, Hp = 100, curBattlePos = new BattlePosInfo(EBattleGroupType.eBattleGroup_Right, 2, 1) };
    private readonly List<string> flown = [];

    public ResultTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgLuaMagicEffectMgr.ItemTable.Add(1, new CfgLuaMagicEffect { id = 1, path = "Trial" });
        foreach (var level in (uint[])[1, 2, 3, 4, 101, 102, 103, 104])
            tables.cfgBuffBaseMgr.ItemTable.Add(2001000 + level, new CfgBuffBase { id = 2001000 + level, type = 2001, sort = 200, level = level, effect_id = 1 });
        tables.cfgBuffBaseMgr.ItemTable.Add(300, new CfgBuffBase { id = 300, type = 3, effect_id = 1 });
        tables.cfgBuffEffectMgr.ItemTable.Add(1, new CfgBuffEffect { id = 1 });
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.model.battle.GetAllObject().Add(Target, target);
        GameInstance.signals.fly.CharacterHeadFlyString.AddListener((kind, text) => flown.Add($"{kind} {text[1]}"));
    }

    private static LuaState Lua => LuaScriptMgr.Instance.lua;

    public void Dispose()
    {
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void A_faulty_script_is_named_and_holds_nothing_up()
    {
        Lua.Run("Trial = {} for _, hook in ipairs { 'HandlerData', 'ImmediateHandler', 'DoEffect', 'SetFinishState' } do Trial[hook] = error end");
        var result = Receive(new SkillEffectData_Lua(), new() { EffectType = (ECOM_EFFECT_TYPE)1 });
        result.ImmediateHandler();
        var showing = CoroutineManager.StartCoroutine(result.DoEffect(true));
        Assert.True(Host.StepUntil(() => showing.Done, 5));
        foreach (var hook in (string[])["HandlerData", "ImmediateHandler", "DoEffect", "SetFinishState"])
            Assert.Contains(log.Lines, line => line.Contains($"Trial.{hook}"));
    }

    [Fact]
    public void A_script_says_when_its_show_is_over()
    {
        Lua.Run("Trial = { DoEffect = function(_, _, _, _, _, complete) complete.IsComplete = false flag = complete end }");
        var showing = CoroutineManager.StartCoroutine(Receive(new SkillEffectData_Lua(), new() { EffectType = (ECOM_EFFECT_TYPE)1 }).DoEffect(true));
        Host.Step(20);
        Lua.Collect();
        Assert.False(showing.Done);
        Lua.Run("flag.IsComplete = true");
        Assert.True(Host.StepUntil(() => showing.Done, 3));
    }

    [Fact]
    public void A_stage_tells_by_how_much_it_has_changed()
    {
        foreach (var stage in (uint[])[2001001, 2001003, 2001101, 2001101])
            Receive(new SkillEffectData_State(), new() { idTarget = Target, dwStatusType = stage, nData = 1 }).SkipEffect();
        Assert.Equal(["4 2001001", "4 2001002", "4 2001104"], flown);
        Assert.Equal(2001101u, Assert.Single(target.buffGroup.m_ExistBuff).Value.BuffId);
    }

    [Theory]
    [InlineData(ECOM_EFFECT_TYPE.MSG_EFFECT_SKILLSTATUS, "Over: Burn, by 无")]
    [InlineData(ECOM_EFFECT_TYPE.MSG_EFFECT_SKILLSTATUS2, "Gone: Burn, by 无")]
    public void The_words_about_a_buff_that_goes_name_it_before_who_caused_that(ECOM_EFFECT_TYPE way, string words)
    {
        var (tables, texts) = (GameInstance.confgis, GameInstance.strConfgis.cfgStringMgr.ItemTable);
        (tables.cfgBuffBaseMgr[300]!.name, tables.cfgBuffEffectMgr[1]!.ClearDesc, tables.cfgBuffEffectMgr[1]!.DisperseDesc) = ("Burn", 7, "8");
        texts.Add(7, new CfgString { Content = "Over: {1}, by {2}" });
        texts.Add(8, new CfgString { Content = "Gone: {1}, by {2}" });
        CoroutineManager.StartCoroutine(Receive(new SkillEffectData_State(), new() { EffectType = way, idTarget = Target, dwStatusType = 300, nData = 3 }).DoEffect(true));
        Host.Step(5);
        Assert.Equal(words, Assert.Single(GameInstance.model.plot.PlotList.OfType<PlotDialog>()).Content);
    }

    [Fact]
    public void The_name_of_a_buff_flies_to_the_place_of_its_icon()
    {
        GameInstance.model.battle.m_curMatchData.enemyCamp = (byte)EBattleGroupType.eBattleGroup_Right;
        var row = new SceneObject("Row") { Position = new Vector3(100, 50, 0) };
        var places = FightUIManage.instance.RoleInfo_BuffGridRight = row.AddComponent<QVUIGrid>();
        (places.CellWidth, places.CellHeight, places.MaxPerLine) = (30, 20, 2);
        var icons = new QVList("");
        row.AddComponent<QVGrid>().SetDataProvider(icons);
        foreach (var id in (uint[])[7, 8, 2001001])
            icons.Add(id);
        var goals = new List<object?>();
        GameInstance.signals.fly.CharacterHeadFlyString.AddListener((_, text) => goals.Add(text[2]));
        foreach (var status in (uint[])[2001002, 300])
            Receive(new SkillEffectData_State(), new() { idTarget = Target, dwStatusType = status, nData = 1 }).SkipEffect();
        Assert.Equal([new Vector3(100, 30, 0), new Vector3(130, 30, 0)], goals);
    }

    /// <summary>With the sample's own script: a blow of 30 in three parts, and however it is cut short, 30 are gone.</summary>
    [Theory]
    [InlineData("watched", 70, new[] { "2 10", "2 10", "2 10" })]
    [InlineData("skipped", 70, new string[0])]
    [InlineData("cut short", 70, new[] { "2 10" })]
    [InlineData("failed", 70, new string[0])]
    public void A_blow_counts_once(string way, int health, string[] numbers)
    {
        Lua.Run("""
            import "TweenHelper" import "GameInstance" import "BattleHelper" import "EAnimName"
            Vector3 = { zero = 0, one = 1 }
            """);
        Lua.Run(File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(Here())!, "../../../sample/Scripts/Features/Blows.lua")), "Blows");
        GameInstance.confgis.cfgLuaMagicEffectMgr[1]!.path = "SkillEffectData_Hit";
        var skill = new BattleMagicInfo { skillDef = new() { cfgMagicEffect = new() { TargetEffectDelay = [0, 0.2f, 0.2f] } } };
        var blow = Receive(new SkillEffectData_Lua { curSkill = skill },
            new() { EffectType = (ECOM_EFFECT_TYPE)1, idTarget = Target, dwStatusType = EFlyType.eFlyType_Normal, usSort = 100, nData = -30 });
        if (way is not ("skipped" or "failed"))
        {
            blow.ImmediateHandler();
            Assert.Equal(90, target.Hp);
        }
        var showing = way is "watched" or "failed" ? CoroutineManager.StartCoroutine(blow.DoEffect(true)) : null;
        if (showing is null)
            blow.SkipEffect();
        Host.Step(10);
        if (way == "watched")
            Assert.False(showing!.Done);
        Host.Step(40);
        Assert.True(showing is null or { Done: true });
        Assert.Equal(health, target.Hp);
        Assert.Equal(numbers, flown);
        Assert.Empty(log.Lines);
    }

    private static T Receive<T>(T result, PB_One_EffectData record) where T : SkillEffectData_Base
    {
        result.SetEffectData(record, new SC_SingleBattleAction());
        return result;
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
