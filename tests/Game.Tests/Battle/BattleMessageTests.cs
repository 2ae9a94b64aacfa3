/*
 * Feeds battle packets, written as hex, to the client's network layer and checks what the battle
 * model makes of them. Receive hands each packet straight to ProcessPacket, so an exception from
 * reading it reaches the test. Participant and Team write the repeated parts of a body. The
 * constructor sets the hero, adds a ring to the scene table and collects scene switches; the model
 * itself lives in GameInstance and outlasts each test.
 */
namespace Game.Tests;

public sealed class BattleMessageTests : IDisposable
{
    private const uint Hero = 1000001;
    private const string Nobody = "00 00";
    private const string Hit = "0001 00000065 00000002 07D0 FFFFFFF6 000000C9 0000"; // type 1 on 101 by 201: -10, factor 2000

    private readonly DataFolders folders = new();
    private readonly List<uint> scenes = [];

    public BattleMessageTests()
    {
        GameInstance.hero.ID = Hero;
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.Init();
        GameInstance.confgis = new DBConfigManager();
        // 0x000F6C80 is 1010816, the ring that most messages below name. Its row is in the list
        // before Init and Analyze run.
        GameInstance.confgis.cfgSceneInfoMgr.list.Add(new CfgSceneInfo { id = 0x000F6C80 });
        GameInstance.confgis.Init();
        GameInstance.confgis.Analyze(null);
        GameInstance.signals.scene.switchScene.AddListener((scene, _) => scenes.Add(scene));
    }

    private static BattleModel battle => GameInstance.model.battle;

    public void Dispose() => folders.Dispose();

    /// <summary>
    /// The first participant is sent in camp 1 and the others in camp 2, yet heroCamp is expected
    /// as 2 and enemyCamp as 1. Two participants enter as Player and Wild; with a third, all enter
    /// as nvn.
    /// </summary>
    [Theory]
    [InlineData(Hero, 2, "Player Wild", 2, 1)]
    [InlineData(Hero + 4, 2, "Player Wild", 2, 1)] // a stranger's battle is seen from its first participant
    [InlineData(Hero, 3, "nvn nvn nvn", 2, 1)]
    public void A_match_tells_who_enters_how_and_where(uint first, int participants, string entrances, byte heroGroup, byte enemyGroup)
    {
        Receive(1148, "0001 00000007 000F6C80 00000008 00000000 05", $"{participants:X2}",
            Participant(first, 1), Participant(10011, 2), participants == 3 ? Participant(10012, 2) : "");

        var match = battle.m_curMatchData;
        Assert.Equal(entrances, string.Join(' ', match.signalMatchDatas.Select(one => one.appearType)));
        Assert.Equal((heroGroup, enemyGroup), (match.heroCamp, match.enemyCamp));
        Assert.Equal((first, 33u, 44u), (battle.GetHeroMatchData()!.idRole, battle.GetHeroMatchData()!.icon, battle.GetHeroMatchData()!.fram));
        Assert.False(battle.IsWatch);
    }

    [Fact]
    public void Nobody_is_led_to_a_ring_that_does_not_exist()
    {
        // Scene 1 is not in the scene table, so neither the match nor the complete teams may raise
        // switchScene.
        Receive(1148, "0001 00000007 00000001 00000008 00000000 01 02", Participant(10011, 2), Participant(Hero, 1));
        Receive(1310, "0002 00000001 00000000 00000028 02", Team(10011, 2, 3), Team(Hero, 1, 5));
        Assert.Empty(scenes);
    }

    [Fact]
    public void Teams_take_their_places_whatever_their_order()
    {
        Receive(1148, "0001 00000007 000F6C80 00000008 00000000 01 03", Participant(20001, 2), Participant(Hero, 1), Participant(Hero + 1, 1));
        // Step 1 brings teams while more are to come; the scene switches only when step 2 brings
        // the last.
        Receive(1310, "0001 000F6C80 00000000 00000028 02", Team(20001, 2, 3), Team(Hero, 1, 5));
        Assert.Empty(scenes);
        Receive(1310, "0002 000F6C80 00000000 00000028 01", Team(Hero + 1, 1, 7));

        // Places 5 and 7 of the hero's camp 1 go to formation 102 as pos 1 and 3, and place 3 of
        // camp 2 goes to formation 101 as pos 1.
        Assert.Equal([(3, 101, 1), (5, 102, 1), (7, 102, 3)],
            battle.cacheBattleObject.signalObjData.Select(team => ((int)team.serPos, (int)team.formationID, (int)team.pos)));
        Assert.Equal(EBattleGroupType.eBattleGroup_Right, GameInstance.hero.group);
        Assert.Equal([1010816u], scenes);
        // Team sends life 3C of 50, level 000C and skill 0010CD91 with 03 of 14 uses, which are 60
        // of 80, 12, and 1101201 with 3 of 20.
        var fighter = battle.cacheBattleObject.signalObjData[1].signalObjData[0];
        Assert.Equal((60u, 80u, 12, "Bramble"), (fighter.dwCurLife, fighter.dwMaxLife, fighter.usLevel, fighter.nickName));
        Assert.Equal([(1101201u, 3, 20)],
            GameInstance.model.battleMagic.GetMagicList(fighter.idRole)!.Values.Select(skill => (skill.idMagicType, (int)skill.ucCurUseTimes, (int)skill.ucMaxUseTimes)));
    }

    [Fact]
    public void A_message_cut_anywhere_leaves_the_earlier_match_as_it_was()
    {
        var whole = Convert.FromHexString(("0001 00000007 000F6C80 00000008 00000000 05 02" + Participant(Hero, 1) + Participant(10011, 2)).Replace(" ", ""));
        Receive(1148, Convert.ToHexString(whole));
        // The first 20 bytes reach up to the count of participants, so each cut loses some or all
        // of the two announced, and the earlier match must not be replaced before everything is
        // read.
        for (var length = 20; length < whole.Length; length++)
        {
            var cut = Convert.ToHexString(whole[..length]);
            Assert.Throws<EndOfStreamException>(() => Receive(1148, cut));
            Assert.Equal(2, battle.m_curMatchData.signalMatchDatas.Count);
        }
    }

    [Fact]
    public void A_replay_has_its_own_speed_and_says_nothing()
    {
        // The replay starts at speed 1 although 2 is saved, and setting 3 leaves the saved 2
        // alone.
        ConfigFile.instance.BattleSpeed = 2;
        battle.IsBattleReplay = true;
        Assert.Equal(1, battle.Speed);
        battle.Speed = 3;
        Assert.Equal((3, 2), (battle.Speed, ConfigFile.instance.BattleSpeed));

        var said = 0;
        GameInstance.signals.battle.sendOrderCom.AddListener((_, _) => said++);
        GameInstance.signals.battle.battleShowEnd.AddListener((_, _) => said++);
        GameClient.SendFirstEudemon(1, 0, 0);
        GameClient.SendEudemonOrder(new CS_EudemonOrder());
        GameClient.SendShowEnd();
        Assert.Equal(0, said);
    }

    [Fact]
    public void Each_hit_of_a_use_becomes_an_action_with_its_own_results()
    {
        // The body holds one opening record, then 03 hits with one, two and no records of their
        // own, and one closing record. Split gives the opening one to the first part and the
        // closing one to the last.
        var body = ByteBuffer.Allocate(Convert.FromHexString((
            "000000C9 03 00000065 00000065 00000066 0010CDF1" + "0001" + Hit + "0000" + "03" + "0001" + Hit + "0002" + Hit + Hit + "0000" + "0001" + Hit)
            .Replace(" ", "")));
        var message = BattleActionMessage.Read(body, 1, 1);
        Assert.Equal(0, body.Left);
        var action = message.Action;
        Assert.Equal((3u, 101u), (action.targerNum, action.mainTargerID));
        Assert.Equal([101u, 102u], action.targers);

        var parts = message.Split();
        Assert.Equal([(1, 1, 1, 0), (2, 0, 2, 0), (3, 0, 0, 1)],
            parts.Select(part => ((int)part.doubleHitIndex, part.preEffectData.Count, part.effectData.Count, part.endEffectData.Count)));
        Assert.All(parts, part => Assert.Equal(3, part.doubleHitTimes));
        var hit = parts[0].effectData[0];
        Assert.Equal((-10, 2000, 201u, 2u), (hit.nData, hit.usSort, hit.idAtker, hit.dwStatusType));
    }

    /// <summary>
    /// The battle is given up 65 seconds after the time that was announced: 78 hex is 120, and 120
    /// + 65 = 185. Without an announced time 65 remain. An announced 0 sets no limit, so the loop
    /// stops at its own 300. 000F4241 is the hero, and 000F4242 the owner after him.
    /// </summary>
    [Theory]
    [InlineData("1041 0003 01 00000078 00", 185)] // two minutes for an order
    [InlineData("1041 0003 01 00000078 00, 1041 000C 00000001 05 00", 185)] // somebody is ready
    [InlineData("1148 0003 00000000 00000078", 185)]
    [InlineData("1041 0008 01 00000078 00", 185)]
    [InlineData("1041 0015 01 00000078 00", 185)]
    [InlineData("1041 0003 01 00000078 00, 1041 0005", 65)]
    [InlineData("1041 000C 00000001 05 00", 65)]
    [InlineData("1041 0003 01 00000000 00", 300)] // all the time in the world
    [InlineData("1041 0008 01 00000000 01 000F4241 00 01", 300)]
    [InlineData("1041 0008 01 00000000 01 000F4241 00 00", 65)] // he has nobody to replace
    [InlineData("1148 0003 00000000 00000000", 300)]
    [InlineData("1041 0003 01 00000000 00, 1041 0004 000F4241", 300)] // the rival still thinks
    [InlineData("1041 0003 01 00000000 00, 1041 0004 000F4241, 1041 000C 00000001 05 01 000F4242 01", 65)]
    [InlineData("1041 0003 01 00000000 00, surrender", 65)]
    public void A_battle_is_given_up_a_minute_after_the_server_should_have_spoken(string messages, int seconds)
    {
        // Of the battle before, the end was the last word.
        Receive(1041, "000A");
        battle.Reset();
        foreach (var owner in (uint[])[Hero, Hero + 1, 20001])
            battle.cacheBattleObject.signalObjData.Add(new SC_SingleBattleObjectData { ownerID = owner, isSelf = owner == Hero, signalObjData = { new SingleObjectData() } });
        // One object that can be cleared away: the loop below takes an empty collection for a
        // battle given up.
        battle.GetAllObject().Add(101, new BattleEudemon { ID = 101 });
        battle.StartInitData();
        battle.Breathe();
        foreach (var message in messages.Split(", "))
        {
            if (message == "surrender")
                GameClient.SendSurrender();
            else
                Receive(ushort.Parse(message[..4]), message[5..]);
        }
        var waited = 0;
        for (; waited < 300 && battle.GetAllObject().Count > 0; waited++)
        {
            // Virtual time moves one second for each Breathe, so waited counts seconds without the
            // test lasting that long.
            Clock.SkipVirtual(1);
            battle.Breathe();
        }
        Assert.Equal(seconds, waited);
    }

    private static string Participant(uint id, int camp) =>
        $"{id:X8} 00000001 0003 416461 0009 {camp:X2} 00000021 0000002C 00033834 01 000493E2 00";

    private static string Team(uint owner, int camp, int place) =>
        $"{owner:X8} {Nobody} {Nobody} 01 {100 + place:X8} 0007 4272616D626C65 00000003 000493E2 000493E2 {camp:X2} {place:X2} 0000003C 00000050 000C"
        + "00000000 00000000 00000000 00000000 0000 00000000 00 00000000 00000000 00 01 0010CD91 03 14";

    private static void Receive(ushort command, params string[] body)
    {
        // The pieces of a body are joined and their spaces dropped before decoding; the length in
        // the head is that of the body alone.
        var bytes = Convert.FromHexString(string.Concat(body).Replace(" ", ""));
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, bytes.Length, command), bytes));
    }
}
