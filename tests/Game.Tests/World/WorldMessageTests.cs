/*
 * Feeds message bodies, written as hex, to the packet handlers and checks what becomes of the
 * players, followers and attributes held by GameInstance. Hear makes a new handler for each
 * message, so whatever lasts from one to the next lies in GameInstance. The constructor gives the
 * hero an id first, because the handlers treat messages about the hero differently from those
 * about others. The constants are joined to form whole bodies: a player, then a follower or none.
 */
namespace Game.Tests;

/// <summary>What the server tells of players and their attributes.</summary>
public sealed class WorldMessageTests : IDisposable
{
    private const string Odo = "000F4242 0003 4F646F 00030D40 00 0007 0014 000A 5A 00000000 00000000 00000000 0000 00000000 ";
    private const string NoFollower = "00000000 00000000 0000", Cindle = "3BAA0C42 000493E2 0006 43696E646C65";

    private readonly DataFolders folders = new();

    public WorldMessageTests()
    {
        GameInstance.confgis = new DBConfigManager();
        GameInstance.hero.ID = 1_000_001;
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Players_come_with_who_follows_them()
    {
        Hear<PlayerAppearHandler>(Odo + Cindle);
        var odo = GameInstance.objectManager.GetPlayer(1_000_002)!;
        var cindle = GameInstance.objectManager.GetEudemon(odo.idFollowEudemon)!;
        // Places travel in half units: 0014 is 20 and gives x=10, 000A is 10 and gives z=5.
        Assert.Equal(("Odo", 200_000u, 7, new Vector3(10, 0, 5), 90f), (odo.Name, odo.ModelId, odo.Level, odo.Position, odo.Direction.y));
        Assert.Equal(("Cindle", 300_002u, true, true), (cindle.Name, cindle.ModelId, odo.IsAppear, cindle.IsAppear));

        // the hero is told of himself, for his follower alone
        var hero = GameInstance.hero;
        Hear<PlayerAppearHandler>(Odo.Replace("000F4242", "000F4241") + Cindle.Replace("3BAA0C42", "3BAA0C41"));
        // The name stays empty although the message carries one: for the hero only the follower is
        // taken over.
        Assert.Equal(("", 1_001_000_001u), (hero.Name, hero.idFollowEudemon));
        // A follower id of zero takes the follower away, from the hero and from the object
        // manager.
        Hear<PlayerAppearHandler>(Odo.Replace("000F4242", "000F4241") + NoFollower);
        Assert.Equal(0u, hero.idFollowEudemon);
        Assert.Null(GameInstance.objectManager.GetEudemon(1_001_000_001));
    }

    [Fact]
    public void Who_is_announced_for_the_next_scene_stays()
    {
        var (objects, scene) = (GameInstance.objectManager, GameInstance.scene);
        scene.serverSceneID = 1;
        Hear<PlayerAppearHandler>(Odo + NoFollower);
        // The other name is also three letters long, so the length before it still fits.
        Hear<PlayerAppearHandler>(Odo.Replace("4F646F", "4F7474") + NoFollower);
        Assert.Equal("Odo", objects.GetPlayer(1_000_002)!.Name); // known already

        // All objects are marked for removal, then the new scene's message arrives before the
        // marked ones are cleared. Being announced again must lift the mark and move the player to
        // scene 2.
        objects.AddAllRemoveFlag();
        scene.serverSceneID = 2;
        Hear<PlayerAppearHandler>(Odo + NoFollower);
        objects.RemoveAllObjectNotLogic();
        Assert.Equal(2u, objects.GetPlayer(1_000_002)?.BelongScene);
    }

    [Fact]
    public void Players_walk_where_they_are_said_to()
    {
        Clock.SkipVirtual(60);
        Hear<PlayerAppearHandler>(Odo + NoFollower);
        var odo = GameInstance.objectManager.GetPlayer(1_000_002)!;
        Hear<StartMoveHandler>("000F4242 00 01 0028 000A");
        Clock.SkipVirtual(1);
        odo.m_BehaviourSM.Breathe();
        // The walk is from 10 towards 40 half units, which is 20. One second brings him 7.2
        // further.
        Assert.Equal(17.2f, odo.Position.x, 0.01f);

        // 0024 is 36 half units and he is at 34.4, so the stop is 1.6 off and he stays. The next
        // one, 0050, is 80 and much too far, so he is set there at once.
        Hear<StartMoveHandler>("000F4242 00 02 0024 000A"); // two units may differ
        Assert.Equal(17.2f, odo.Position.x, 0.01f);
        Hear<StartMoveHandler>("000F4242 00 02 0050 000A");
        Assert.Equal(new Vector3(40, 0, 5), odo.Position);
        // A player nobody has announced; the message must pass without an exception.
        Hear<StartMoveHandler>("000F4299 00 01 0028 000A");
    }

    [Fact]
    public void Nobody_out_of_sight_leaves_his_follower_behind()
    {
        Hear<PlayerAppearHandler>(Odo + Cindle);
        var odo = GameInstance.objectManager.GetPlayer(1_000_002)!;
        var cindle = GameInstance.objectManager.GetEudemon(odo.idFollowEudemon)!;
        GameInstance.objectManager.DisAppearObj(odo);
        Hear<StartMoveHandler>("000F4242 00 01 0050 000A");
        // No time passes after the message, so player and follower must be moved in the same call.
        // The follower ends up beside him, not on the same spot.
        Assert.InRange(Vector3.Distance(odo.Position, cindle.Position), 1, 2);
    }

    /// <summary>
    /// A body is a type (00 for numbers, 01 for text), a player id, a count and then pairs of key
    /// and value. The hero's key 6 is told as 110000. The third word is not always an old value:
    /// for key 2, and for the second of the two calls for key 3, it is the hero's id. Reading stops
    /// where the bytes end, whatever the count says, and a key without its value is dropped.
    /// </summary>
    [Theory]
    [InlineData("00 000F4241 00000002 00000006 000005DC 00000004 0000000C", "110000 1500 0, 4 12 ")]
    [InlineData("01 000F4241 00000001 00000002 0003 416461", "2 Ada 1000001")]
    [InlineData("00 000F4241 00000001 00000003 00000007", "3 7 , 3 7 1000001")]
    [InlineData("00 000F4241 00000001 00000016 FFFFFFFE", "22 4294967294 ")]
    [InlineData("00 000F4241 00000002 00000010 00000100 00000010 FFFFFFFF", "")] // too much for a byte
    [InlineData("00 000F4241 7FFFFFFF 00000006 00000005", "110000 5 0")] // two billion entries, but only one is there
    [InlineData("00 000F4241 00000002 00000006 00000005 00000006", "110000 5 0")]
    [InlineData("07 000F4241 00000001 00000006", "")]
    [InlineData("00 000F4299 00000001 00000006 00000005", "")] // nobody
    public void Attributes_change_as_told(string body, string changes)
    {
        var told = new List<string>();
        GameInstance.hero.AddAttrListener((key, value, old) => told.Add($"{key} {value} {old}"));
        Hear<BaseDataChangeHandler>(body);
        Assert.Equal(changes, string.Join(", ", told));
    }

    [Fact]
    public void The_next_role_inherits_neither_mount_title_rank_nor_guild()
    {
        // Four different values show which key feeds which property: 2F is the mount, 33 the
        // title, 0C the rank and 18, which is 24, the one read by DynGet.
        Hear<BaseDataChangeHandler>("00 000F4241 00000004 0000002F 00000007 00000033 00000008 0000000C 00000009 00000018 0000000A");
        Assert.Equal("7 8 9 10", Told());
        GameDataHelper.Clear();
        Assert.Equal("0 0 0 0", Told());

        static string Told() => GameInstance.hero is var hero ? $"{hero.MountIndex} {hero.TitleID} {hero.VIPLevel} {hero.DynGet(24)}" : "";
    }

    [Fact]
    public void Others_have_no_purse()
    {
        Hear<PlayerAppearHandler>(Odo + NoFollower);
        Hear<BaseDataChangeHandler>("00 000F4242 00000002 00000006 00000005 00000004 00000009");
        // Key 6 is money, which other players do not have. Its value must still be read past, or
        // the level behind it would not arrive as 9.
        Assert.Equal(9, GameInstance.objectManager.GetPlayer(1_000_002)!.Level);
    }

    private static void Hear<T>(string body) where T : IPacketHandler, new() =>
        new T().HandPackage(new NetPacket(new PacketHead(), Convert.FromHexString(body.Replace(" ", ""))));
}
