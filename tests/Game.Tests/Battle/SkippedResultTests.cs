using System.Collections;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Rounds of made-up but possible results: whoever skips them must find what those find who watched.</summary>
public sealed class SkippedResultTests : IDisposable
{
    private const uint Skill = 7, Charge = 8001, Scorched = 1001, Grown = 6001;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();

    public SkippedResultTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgLuaMagicEffectMgr.list.Add(new() { id = 1, path = "SkillEffectData_Hit" });
        tables.cfgMagicBaseMgr.list.Add(new() { id = Skill, type = Charge });
        tables.cfgMagicEffectMgr.list.Add(new() { id = Charge, TargetEffectDelay = [0, 0.1f, 0] });
        tables.cfgEudemonBaseMgr.list.Add(new() { id = 1 });
        tables.cfgBattlePosFormationMgr.list.Add(new() { id = 100, position = new Vector3[6], CameraID = new uint[6] });
        tables.cfgBuffBaseMgr.list.AddRange(
        [
            new() { id = Scorched, type = 1001, effect_id = 1, LifeValue = 2, DisperseNum = 1 }, new() { id = Charge, type = Charge, sort = 1, effect_id = 1, DisperseNum = 1 },
            new() { id = Grown, type = 6001, sort = 1, effect_id = 2, DisperseNum = 1 }, new() { id = 9000, type = 9000 },
        ]);
        foreach (var level in (uint[])[1, 2, 3, 101, 102, 103])
            tables.cfgBuffBaseMgr.list.Add(new() { id = 2001000 + level, type = 2001, sort = 200, level = level, effect_id = 1 });
        tables.cfgBuffEffectMgr.list.AddRange([new() { id = 1, AddDesc = 5, ClearDesc = 5 }, new() { id = 2, Usize = 1.3f, UColor = "FF0000" }]);
        tables.Init();
        tables.Analyze(null);
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.Init();
        GameInstance.model.magics.Init();
        LuaScriptMgr.Instance.lua.Run("""
            import "TweenHelper" import "GameInstance" import "BattleHelper" import "EAnimName"
            Vector3 = { zero = 0, one = 1 }
            """);
        LuaScriptMgr.Instance.lua.Run(File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(Here())!, "../../../sample/Scripts/Features/Blows.lua")), "Blows");
    }

    private static BattleModel Battle => GameInstance.model.battle;

    public void Dispose()
    {
        Battle.LeaveFight();
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void Who_skips_a_round_finds_what_others_have_seen()
    {
        for (var seed = 1; seed <= 40; seed++)
        {
            var records = Invent(new Random(seed));
            Assert.Equal(Play(records, false), Play(records, true));
        }
    }

    [Theory]
    [InlineData(11, 0)]
    [InlineData(16, 103)]
    public void Who_is_not_in_the_ring_takes_nobody_out_of_it(int type, int incoming)
    {
        foreach (var isSkipped in (bool[])[false, true])
        {
            Play([new() { EffectType = (ECOM_EFFECT_TYPE)type, idTarget = 102, dwStatusType = Skill, nData = incoming }], isSkipped);
            Assert.Equal([101u, 201], Battle.GetAllObject().Keys.Where(static id => BattleDisplayerMgr.instance.GetBattleObjectByID(id) != null));
            Assert.NotEqual(4, Battle.GetBattleObjectByID(103)!.IsOnBattleEnabled);
        }
    }

    [Fact]
    public void Who_has_grown_stays_so_on_every_way_into_the_ring_and_out_of_it()
    {
        Play([], true);
        var one = Battle.GetBattleObjectByID(101)!;
        one.buffGroup.AddBuff(Grown, 1, false, 0, []);
        var sizes = new List<float>();
        foreach (var way in (Action[])
            [
                () => AppearBattleCharacter.DisAppearEudemonImmediately(one), () => AppearBattleCharacter.AppearEudemonImmediately(one, true),
                () => Finishes(AppearBattleCharacter.DisAppearEudemon(one, true)), () => Finishes(AppearBattleCharacter.AppearEudemon(one, false, null, 0, false, true)),
            ])
        {
            way();
            sizes.Add(one.Scale);
        }
        Assert.Equal([1.3f, 1.3f, 1.3f, 1.3f], sizes);
    }

    [Fact]
    public void A_window_that_fails_to_close_keeps_nobody_in_the_ring()
    {
        var battle = GameInstance.signals.battle;
        battle.battleOut.AddListener(Fail);
        Battle.cacheBattleObject.signalObjData.Clear();
        Stand(1000001, EBattleGroupType.eBattleGroup_Left, 101);
        Battle.LeaveFight();
        battle.battleOut.RemoveListener(Fail);
        Assert.Empty(Battle.GetAllObjectList());

        static void Fail() => throw new InvalidOperationException("made up");
    }

    private static string Play(List<PB_One_EffectData> records, bool isSkipped)
    {
        Battle.LeaveFight();
        Battle.cacheBattleObject.signalObjData.Clear();
        GameInstance.model.battleMagic.Clear();
        Battle.m_curMatchData.heroCamp = 1;
        Stand(1000001, EBattleGroupType.eBattleGroup_Left, 101, 102, 103);
        Stand(10001, EBattleGroupType.eBattleGroup_Right, 201, 202, 203);

        var action = new BattleActionBase(null);
        var source = new SC_SingleBattleAction { magic = Skill, attackID = 101, targers = [201] };
        // The playback writes into some records.
        var own = records.ConvertAll(static r => new PB_One_EffectData
        { EffectType = r.EffectType, idTarget = r.idTarget, dwStatusType = r.dwStatusType, nData = r.nData, idAtker = r.idAtker, usSort = r.usSort });
        action.AddEffets(own, source, new BattleMagicInfo { skillID = Skill, attackID = 101, mainTargetID = 201 }, 1);
        if (isSkipped)
            action.SkipDisplay();
        else
            Assert.True(Finishes(action.StartHandlerAll()));
        Host.Step(60);
        return string.Join('\n', Battle.GetAllObjectList().Select(Describe));
    }

    private static bool Finishes(IEnumerator show)
    {
        var showing = CoroutineManager.StartCoroutine(show);
        return Host.StepUntil(() => showing.Done, 6000);
    }

    private static string Describe(BattleCharacter one) =>
        $"{one.ID}: health {one.Hp} {Battle.GetObjectDataByID(one.ID)!.dwCurLife}, stands {BattleDisplayerMgr.instance.GetBattleObjectByID(one.ID) == one} "
        + $"{one.IsOnBattleEnabled}, size {one.Scale:0.00}, uses {GameInstance.model.battleMagic.GetMagic(one.ID, Skill)!.ucCurUseTimes}, "
        + $"buffs {string.Join(' ', one.buffGroup.m_ExistBuff.Values.Select(static buff => $"{buff.BuffId}x{buff.buffLayer}"))}";

    /// <summary>What a server may say of one action: only who stands in the ring gets hurt, falls or is sent out.</summary>
    private static List<PB_One_EffectData> Invent(Random chance)
    {
        var records = new List<PB_One_EffectData>();
        uint[] fighting = [101, 201];
        var next = new[] { 102u, 202u };
        for (var i = 0; i < 14; i++)
        {
            var side = chance.Next(2);
            var target = fighting[side];
            if (target == 0)
                continue;
            switch (chance.Next(9))
            {
                case 0 or 1:
                    Say(1, EFlyType.eFlyType_Normal, -chance.Next(1, 30));
                    break;
                case 2:
                    Say(2, Skill, -1);
                    break;
                case 3:
                    Say(4, 0, chance.Next(2));
                    break;
                case 4 or 5:
                    Say(20, chance.GetItems([Scorched, Grown, 2001001u, 2001003u, 2001102u], 1)[0], chance.Next(1, 3));
                    break;
                case 6:
                    Say(21, chance.GetItems([Scorched, Grown], 1)[0], 3);
                    break;
                case 7 when next[side] % 100 <= 3:
                    Say(16, Skill, (int)next[side]);
                    fighting[side] = next[side]++;
                    break;
                case 7:
                    Say(16, Skill, 0);
                    break;
                case 8 when chance.Next(3) == 0:
                    Say(11, 0, 0);
                    fighting[side] = 0;
                    break;
            }

            void Say(int type, uint status, int data) => records.Add(new()
            { EffectType = (ECOM_EFFECT_TYPE)type, idTarget = target, dwStatusType = status, nData = data, idAtker = 101, usSort = (ushort)(type == 1 ? 100 : 0) });
        }
        return records;
    }

    private static void Stand(uint owner, EBattleGroupType side, params uint[] fighters)
    {
        var team = new SC_SingleBattleObjectData { ownerID = owner, isSelf = owner == 1000001, pos = 2, formationID = 100 };
        Battle.cacheBattleObject.signalObjData.Add(team);
        foreach (var id in fighters)
        {
            var data = new SingleObjectData { idRole = id, idEudType = 1, dwLookFace = 7, groupType = side, belongObj = team, dwMaxLife = 100, dwCurLife = 100 };
            GameInstance.model.battleMagic.AddMagic(id, new SC_BattleMagicData { idMagicType = Skill, ucCurUseTimes = 20 });
            team.signalObjData.Add(data);
            var character = Battle.CreateEudemon(data, false)!;
            if (id % 100 == 1)
                AppearBattleCharacter.AppearEudemonImmediately(character, team.isSelf);
        }
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
