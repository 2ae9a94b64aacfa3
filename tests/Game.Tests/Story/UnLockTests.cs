/*
 * Checks how locked functions are opened, announced and explained, and when the first days of a
 * new player end. The constructor fills the tables with four unlock rows, one stage and the texts,
 * then starts the facade that answers the unlock signals. Tests work through the model and those
 * signals, and panels that would open are written to the shown list by a listener.
 */
namespace Game.Tests;

public sealed class UnLockTests : IDisposable
{
    private readonly List<string> shown = [];

    public UnLockTests()
    {
        Host.StartHeadless();
        GameInstance.confgis = new DBConfigManager();
        GameInstance.strConfgis = new StrDBConfigManager();
        Add(new CfgUnLock { id = 5, condition = 1, condition_param = 20, description1 = "From level %d.", showMode = 1, pos = 2002 });
        Add(new CfgUnLock { id = 6, is_show = 1, condition = 2, condition_param = 1235, description1 = "After %d.", showMode = 3, pos = 2001 });
        Add(new CfgUnLock { id = 7, is_show = 1, guide_id = 3, showMode = 2, pos = 2003 });
        Add(new CfgUnLock { id = 8, is_show = 1 });
        GameInstance.confgis.cfgPveLevelMgr.ItemTable[1235] = new CfgPveLevel { id = 1235, type = 1, area_index = 102 };
        GameInstance.confgis.cfgPveLevelGroupMgr.ItemTable[102] = new CfgPveLevelGroup { id = 102 };
        // The last text is appended only where the tip can lead somewhere, which is the message
        // box for row 5 outside battle. The first three build the stage name that takes the place
        // of %d in row 6.
        foreach (var (id, text) in new[] { (466005u, "Path"), (466007u, "Region {0}"), (466008u, "Stage {0}"), (466009u, " Go?") })
            GameInstance.strConfgis.cfgStringMgr.ItemTable[id] = new CfgString { ID = id, Content = text };
        GameInstance.signals.commanUI.Show.AddListener((panel, args) => shown.Add($"{panel}: {args!.OfType<string>().First()}"));
        new UnLockFacade().Startup();
    }

    public void Dispose() => GameInstance.Reset();

    /// <summary>
    /// Row 5 has no is_show and is never offered. Of the others 8 is the newest, and 7 is put
    /// behind 6 because it has a guide_id.
    /// </summary>
    [Fact]
    public void The_newest_opening_is_displayed_first_and_guided_ones_last()
    {
        var model = GameInstance.model.unLock;
        foreach (var id in new uint[] { 5, 6, 7, 8 })
            model.AddUnLock(id);

        var order = new List<uint>();
        // A result of 0 ends the loop. An opening counts as unlocked only after its effect is
        // reported complete, and that report also lets the next one come up.
        while (model.GetFirstUnLockShowID() is > 0 and var next)
        {
            Assert.False(model.IsUnLock(next));
            order.Add(next);
            GameInstance.signals.unLock.CompleteUnLockEffect.Dispatch(next);
            Assert.True(model.IsUnLock(next));
        }
        Assert.Equal([8, 6, 7], order);
        // Row 6 at pos 2001 comes before row 5 at 2002, though 5 was added first. Row 7 at 2003,
        // with showMode 2, is not among them.
        Assert.Equal([6, 5], model.GetPosType(2, (uint)EUnLockSceneMode.JidiScene));
    }

    [Theory]
    [InlineData(5, false, EUIPanel.eMessageBox, "From level 20. Go?")]
    [InlineData(5, true, EUIPanel.eFloatWordUI, "From level 20.")]
    [InlineData(6, false, EUIPanel.eFloatWordUI, "After Path-Region 2-Stage 3.")]
    public void A_closed_function_says_what_opens_it(uint id, bool inBattle, uint panel, string text)
    {
        GameInstance.model.battle.IsBattleIng = inBattle;
        GameInstance.signals.unLock.ShowLockTip.Dispatch(id);
        Assert.Equal([$"{panel}: {text}"], shown);
    }

    /// <summary>
    /// The limit is 950400 seconds, or 11 days of 86400, and the period is over at exactly that
    /// second. A current time before the first login counts as over too, as does status 17 with no
    /// time gone.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000 + 950399, 0, false)]
    [InlineData(1000, 1000 + 950400, 0, true)]
    [InlineData(1000, 999, 0, true)]
    [InlineData(1000, 1000, 17, true)]
    public void The_first_days_end_with_their_time_or_their_last_target(ulong first, ulong now, uint last, bool isOver)
    {
        var targets = SevenTargetManager.instance;
        (targets.m_userFirstLoginTime, targets.m_currTime) = (first, now);
        targets.m_allSevenTarget.Add(7, new SevenTargetItem { status = last });
        Assert.Equal(isOver, targets.Finish());
    }

    private static void Add(CfgUnLock row) => GameInstance.confgis.cfgUnLockMgr.ItemTable[row.id] = row;
}
