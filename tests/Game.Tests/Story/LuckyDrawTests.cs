/*
 * Drives the lucky draw window from raw reply bytes to what the player sees. The constructor fills
 * the tables, starts the facade, registers the packet handler and shows the panel. Each test then
 * feeds hex through Receive and reads either the rewards in the model or the mediator and its
 * view. Model, tables and window are reached through the static GameInstance, so the panel has to
 * be shown before Mediator is read.
 */
namespace Game.Tests;

public sealed class LuckyDrawTests : IDisposable
{
    /// <summary>
    /// The entries of LuckyDrawView bind its fields to the nodes below by name or path, such as
    /// Dust/Words, so a renamed node needs its entry changed too.
    /// </summary>
    private const string Window = """
        Lanterns
          [DrawPanel]
          [LuckyDrawView] rewardItem: Prize, rewardUi: Prizes, rewardNode: Reward, Finish: GoOn, Fenjietip: Dust, FenjietipStr: Dust/Words
          Prize
            active: no
            Label
              [Label]
            Sprite
              [Sprite]
          Reward
          Prizes
          GoOn
            [Button]
          Dust
            Words
              [Label]

        """;

    private readonly PanelClient client = new((EUIPanel.eLuckyDraw, Window));

    public LuckyDrawTests()
    {
        var strays = new DBConfigManager();
        foreach (var id in new uint[] { 1, 2 })
            strays.cfgEudemonBaseMgr.ItemTable.Add(id, new CfgEudemonBase { id = id, name = $"Stray{id}" });
        GameInstance.confgis = strays;
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.cfgStringMgr.list.Add(new CfgString { ID = 505012, Content = "{0}/ {1}" });
        GameInstance.strConfgis.Init();
        new LuckyDrawFacade().Startup();
        GameInstance.net.MapHandlerPacket<DailyAcquireHandler>(1708, false);
        GameInstance.model.luckyDraw.drawType = LuckyDrawType.kSprite;
        client.Show(EUIPanel.eLuckyDraw);
    }

    public void Dispose() => client.Dispose();

    private static LuckyDrawMediator Mediator => (LuckyDrawMediator)GameInstance.ui.GetUIControl(EUIPanel.eLuckyDraw)!;

    private static void Receive(string hex)
    {
        var body = Convert.FromHexString(hex.Replace(" ", ""));
        GameInstance.net.ProcessPacket(new NetPacket(new PacketHead(false, body.Length, 1708), body));
    }

    /// <summary>
    /// One reward is eleven bytes, and the last is 01 just when there is dust: Reward(2, 30) gives
    /// 0002 0000001E 00000002 01.
    /// </summary>
    private static string Reward(int id, int dust) => $"0002 {dust:X8} {id:X8} {(dust > 0 ? "01" : "00")}";

    /// <summary>
    /// After the leading 00 comes the count of rewards. FF or an empty body leaves the earlier
    /// reward in place, and a body that breaks off inside its second reward still yields the first.
    /// </summary>
    [Theory]
    [InlineData("1:0:kNew 2:30:kOld", "00 02 0002 00000000 00000001 00 0002 0000001E 00000002 01")]
    [InlineData("", "01 00")]
    [InlineData("7:0:kNew", "00 01 0002 00000000 00000007 00", "FF")]
    [InlineData("7:0:kNew", "00 01 0002 00000000 00000007 00", "")]
    [InlineData("7:0:kNew", "00 C8 0002 00000000 00000007 00 0002 0000")] // 200 rewards are announced
    public void The_rewards_are_those_of_the_last_good_answer(string expected, params string[] answers)
    {
        using var log = new CapturedLog();
        foreach (var answer in answers)
            Receive(answer);
        Assert.Equal(expected, string.Join(' ', GameInstance.model.luckyDraw.luckyDrawRewards.Select(static one => $"{one.idItemtype}:{one.nNum}:{one.state}")));
    }

    /// <summary>
    /// Neighbours stand 150 apart. Ten rewards fill x from -300 to 300 at y 75 and again at y -75,
    /// while a row of three starts at -225.
    /// </summary>
    [Theory]
    [InlineData(1, "0 0")]
    [InlineData(3, "-225 0", "-75 0", "75 0")]
    [InlineData(10, "-300 75", "-150 75", "0 75", "150 75", "300 75", "-300 -75", "-150 -75", "0 -75", "150 -75", "300 -75")]
    public void Rewards_hang_in_rows_of_five(int count, params string[] places)
    {
        Receive($"00 {count:X2}" + string.Concat(Enumerable.Repeat(Reward(1, 0), count)));
        Assert.Equal(places, Mediator.tmpRewardObjectArray.Select(static item => $"{MathF.Round(item.Position.x)} {MathF.Round(item.Position.y)}"));
        Assert.Equal("Stray1", Mediator.tmpRewardObjectArray[^1].Find("Label")!.GetComponent<Label>()!.Text);
    }

    [Fact]
    public void Strays_that_were_owned_are_named_once_with_all_their_dust()
    {
        var view = Mediator.View!;
        // The dust is 30 + 0 + 10 + 30 = 70. Stray 1 comes both as new and as owned, and the names
        // keep the order in which they first appear.
        Receive("00 04" + Reward(2, 30) + Reward(1, 0) + Reward(1, 10) + Reward(2, 30));
        Mediator.DrawFinish();
        Assert.Equal("Stray2 Stray1 / 70", view.FenjietipStr!.Text);
        Assert.Equal((true, false), (view.Fenjietip!.ActiveSelf, view.rewardNode!.ActiveSelf));
        Mediator.ClickFenjieTip();
        Assert.False(view.Fenjietip.ActiveSelf);
    }
}
