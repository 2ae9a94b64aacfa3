/*
 * Feeds raw item messages to the network layer and checks what the bag model holds afterwards.
 * Receive turns hex into a packet and has it processed at once, so no frames are needed between a
 * message and its check. Command 1008 brings lists of items and 1009 changes to single ones.
 */
namespace Game.Tests;

public sealed class BagTests : IDisposable
{
    /// <summary>
    /// In order: id 7, model, owner 1, keeper 2, amount 3, position 4 and place 5, all big-endian.
    /// The other two items follow the same layout, and MoreLanterns differs from this one only in
    /// its amount of 9.
    /// </summary>
    private const string Lantern = "00000007 00095011 00000001 00000002 0003 04 0005";
    private const string MoreLanterns = "00000007 00095011 00000001 00000002 0009 04 0005";
    private const string Biscuits = "00000003 00095013 00000001 00000002 0101 00 0000";

    private readonly DataFolders folders = new();

    public BagTests() => new BagFacade().Startup();

    public void Dispose() => folders.Dispose();

    private static void Receive(ushort command, string hex)
    {
        var body = Convert.FromHexString(hex.Replace(" ", ""));
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, body.Length, command), body));
    }

    /// <summary>
    /// Lists the items in the bag's own order as id:amount, such as "3:257 7:9", where 257 is the
    /// 0101 of the biscuits.
    /// </summary>
    private static string Bag()
    {
        var bag = GameInstance.model.bag;
        return string.Join(' ', Enumerable.Range(0, bag.GetItemsCount()).Select(i => $"{bag.GetItemByIndex(i)!.nId}:{bag.GetItemByIndex(i)!.nAmount}"));
    }

    /// <summary>
    /// A message starts with a kind and a count. An id that comes twice keeps its last amount, an
    /// empty list of kind 1 removes nothing, kind 2 and cut-off messages leave the bag alone, and
    /// of 200 announced items the one that arrived whole is kept.
    /// </summary>
    [Theory]
    [InlineData("3:257 7:9", "0001 03" + Lantern + Biscuits + MoreLanterns)]
    [InlineData("7:3", "0001 01" + Lantern, "0001 00")]
    [InlineData("", "0002 01" + Lantern, "0001", "")]
    [InlineData("7:3", "0001 C8" + Lantern + "00000003 0009")] // 200 items are announced
    public void The_bag_holds_what_the_server_sent_last(string expected, params string[] messages)
    {
        using var log = new CapturedLog();
        foreach (var message in messages)
            Receive(1008, message);
        Assert.Equal(expected, Bag());
    }

    [Fact]
    public void What_went_while_the_line_was_broken_is_missing_in_the_next_list()
    {
        GameInstance.scene.CurSceneType = GameSceneType.GameScene;
        Receive(1008, "0001 02" + Lantern + Biscuits);
        GameInstance.net.OnInterrupt();
        // Asking for the items after an interruption marks the next list as a fresh start. The old
        // items stay visible until it arrives, and then even an empty list replaces them.
        GameClient.SendReqItem();
        Assert.Equal("3:257 7:3", Bag());
        Receive(1008, "0001 00");
        Assert.Equal("", Bag());
        // A long list comes in several messages.
        Receive(1008, "0001 01" + Biscuits);
        Receive(1008, "0001 01" + Lantern);
        // Another request than the one for items starts no new list, so the amount of 7 is updated
        // and the biscuits stay.
        GameClient.SendReqMagic();
        Receive(1008, "0001 01" + MoreLanterns);
        Assert.Equal("3:257 7:9", Bag());
    }

    [Fact]
    public void Items_go_when_the_server_takes_them()
    {
        Receive(1008, "0001 02" + Lantern + Biscuits);
        // Kind 1 isn't a removal, and the next message names an id the bag doesn't hold; neither
        // may change anything. Only kind 3 with a known id takes an item out.
        Receive(1009, "0001 00000003");
        Receive(1009, "0003 00000055");
        Assert.Equal(2, GameInstance.model.bag.GetItemsCount());
        Receive(1009, "0003 00000003");
        Assert.Null(GameInstance.model.bag.GetItemById(3));
        var left = GameInstance.model.bag.GetItemById(7)!;
        Assert.Equal((610321u, 1u, 2u, (byte)4, (ushort)5), (left.nModelId, left.nOwnerId, left.nKeeperId, left.nPosition, left.nPlace));
    }
}
