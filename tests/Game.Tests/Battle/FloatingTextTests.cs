namespace Game.Tests;

public sealed class FloatingTextTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly List<string> shown = [];

    public FloatingTextTests()
    {
        new FlyFacade().Startup();
        GameInstance.signals.commanUI.Show.AddListener((_, args) =>
            shown.Add($"{((string[])args![1]!)[0]} over {((Character)args[2]!).ID} to {((List<Vector3>)args[3]!).Count}"));
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Texts_over_one_head_come_one_after_the_other()
    {
        var (one, other) = (new Character(1), new Character(2));
        Say(one, EFlyType.eFlyType_Normal, "12");
        Say(one, EFlyType.eFlyType_AddBuff, "300");
        Say(other, EFlyType.eFlyType_AddBuff, "300");
        Assert.Equal(["12 over 1 to 0", "300 over 2 to 1"], shown);
        Host.Step(29);
        Assert.Equal(2, shown.Count);
        Host.Step(2);
        Assert.Equal("300 over 1 to 0", shown[2]);
        Host.Step(31);
        Say(one, EFlyType.eFlyType_Miss, "Miss");
        Assert.Equal(4, shown.Count);
    }

    [Fact]
    public void A_request_that_lacks_something_does_not_silence_the_character()
    {
        var character = new Character(1);
        var say = GameInstance.signals.fly.CharacterHeadFlyString;
        say.Dispatch(EFlyType.eFlyType_Miss, [character]);
        say.Dispatch(EFlyType.eFlyType_Miss, [character, "a"]);
        Host.Step(40);
        say.Dispatch(EFlyType.eFlyType_Miss, [character, "b", Vector3.Zero, "strong"]);
        Host.Step(40);
        Say(character, EFlyType.eFlyType_Miss, "c");
        Assert.Equal("c over 1 to 0", shown[^1]);
    }

    [Fact]
    public void Fighters_with_buffs_under_flying_texts_allocate_nothing_from_frame_to_frame()
    {
        using var client = new PanelClient((EUIPanel.eFly, """
            Texts
              layer: 8
              [DrawPanel]
              [FlyView] FlyStringSample: Miss
              Miss
                active: no
                [UIFightFollowTarget]
                [FlyDoActionManage] mActionObjs: Miss/2D/Word
                2D
                  Word
                    [Label]
                    [FlyDoAction]
                      mActionConfig:
                        - m_Times: 60, m_Pos: 0 900
            """));
        new FlyFacade().Startup();
        GameInstance.confgis = new DBConfigManager();
        for (uint id = 1; id <= 8; id++)
            GameInstance.confgis.cfgBuffBaseMgr.ItemTable.Add(id, new CfgBuffBase { id = id, effect_id = id });
        for (uint id = 1; id <= 8; id++)
            GameInstance.confgis.cfgBuffEffectMgr.ItemTable.Add(id, new CfgBuffEffect { id = id, UColor = "FFE0B0" });
        client.Show(EUIPanel.eFly);
        var fighters = Enumerable.Range(1, 6).Select(static id => new BattleEudemon { ID = (uint)id }).ToList();
        foreach (var fighter in fighters)
        {
            fighter.Appear();
            for (uint id = 1; id <= 8; id++)
                fighter.buffGroup.AddBuff(id, 1, false, 0, null);
            Say(fighter, EFlyType.eFlyType_Miss, "Miss");
        }
        Step(60);
        Assert.Equal(6, client.Root.Owner.GetComponentsInChildren<FlyDoAction>(false).Count);
        Assert.Equal(0, Allocations.Of(() => Step(50)));

        void Step(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                Host.Step();
                foreach (var fighter in fighters)
                    fighter.Breathe();
            }
        }
    }

    private static void Say(Character character, uint kind, string text) =>
        GameInstance.signals.fly.CharacterHeadFlyString.Dispatch(kind, [character, text, new Vector3(1, 2, 0), 1f]);
}
