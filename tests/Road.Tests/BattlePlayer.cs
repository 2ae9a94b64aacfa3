using Sample.Servers;

namespace Game.Road;

/// <summary>
/// Plays battles at the client: waits for its turns, chooses among what is allowed by a seed, and leaves when the result has
/// been read.
/// </summary>
internal sealed class BattlePlayer
{
    private const uint Results = 1210;
    private const int FirstChoice = 1, ChangeOfMind = 4;

    /// <summary>What the client shows for an ability that its player may not know.</summary>
    private const uint HiddenAbility = 9000;

    private readonly RunningClient client;
    private OrderChooser chooser;
    private bool skips;

    public BattlePlayer(RunningClient client, int seed)
    {
        (this.client, chooser) = (client, new OrderChooser(seed));
        var signals = GameInstance.signals;
        signals.battle.battlePhaseStart.AddListener(_ =>
        {
            if (skips)
                GameInstance.model.battleReplayManager.SkipRound();
            if (Model.IsBattleReplay || Model.IsWatch)
                return;
            Compare();
            if (!OrdersByHand)
                Order();
        });
        signals.battle.battleOut.AddListener(() =>
        {
            if (Model.GetAllObject().Count > 0)
                Endings.Add(string.Join('\n', Model.GetAllObjectList().Select(Describe)));
        });
        signals.commanUI.Show.AddListener((panel, args) =>
        {
            if (panel == BattleDefine.ChooseFighterPanel && args is [object[] and [int mode and not ChangeOfMind]])
                ChooseFighter(mode == FirstChoice);
        });
    }

    /// <summary>The test presses the buttons; a stray that fell is still replaced.</summary>
    public bool OrdersByHand { get; set; }

    /// <summary>The kind of thing that is used in each round in which that is allowed.</summary>
    public uint Favourite { get; set; }

    /// <summary>Where client and server did not agree when a round began.</summary>
    public List<string> Disagreements { get; } = [];

    /// <summary>How each battle and each replay has left the fighters.</summary>
    public List<string> Endings { get; } = [];

    /// <summary>The battle as the server has it.</summary>
    public Battle? Battle => client.Servers.Game.World?.Fights.Find(GameInstance.hero.ID);

    /// <summary>The file in which the client has kept his last battle.</summary>
    public static string Latest => GameInstance.model.battleReplayManager.Recorder.Latest!;

    private static BattleModel Model => GameInstance.model.battle;

    private static bool IsInWorld => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene };

    private Side Own => Battle!.Sides.Single(static side => side.Owner == GameInstance.hero.ID);

    /// <summary>Orders as another seed says from now on.</summary>
    public void Begin(int seed) => chooser = new OrderChooser(seed);

    /// <summary>Fights to the result and goes back to the world.</summary>
    public BattleResult Fight(uint person, uint fight)
    {
        GameClient.SendMatch(person, fight);
        client.Await(() => Model.IsBattleIng, "The battle's begin");
        return ReadResult();
    }

    /// <summary>Fights on to the result and goes back to the world.</summary>
    public BattleResult ReadResult()
    {
        AwaitResult();
        var result = Model.getBattleResult()!;
        Host.Step(60);
        client.Strike(KeyCode.Escape);
        client.Await(static () => IsInWorld, "The way back");
        return result;
    }

    public void AwaitResult() => client.Await(static () => GameInstance.ui.GetUIControl(Results)?.IsShow() == true, "The battle's result", 3000);

    /// <summary>Watches somebody else's fight to its end, which leads back to the world.</summary>
    public void Watch(uint fighter)
    {
        GameClient.SendMatch(fighter, 0);
        client.Await(static () => Model is { IsBattleIng: true, IsWatch: true }, "The ring");
        client.Await(static () => !Model.IsBattleIng && IsInWorld, "The way back", 1000);
    }

    /// <summary>Watches the record of the last battle to its end, or skips each of its rounds.</summary>
    public void WatchAgain(bool isSkipped)
    {
        var reports = client.Count("<- 1041");
        skips = isSkipped;
        StartReplay();
        client.Await(static () => !Model.IsBattleReplay && IsInWorld, "The end of the replay", 600);
        skips = false;
        Assert.Equal(reports, client.Count("<- 1041"));
    }

    public static void StartReplay() =>
        LuaScriptMgr.Instance.lua.Run("require('Features.Battles').watch(GameInstance.model.battleReplayManager.Recorder.Latest)");

    /// <summary>Has his last battle brought from the object storage, and skips through it. Answers the file.</summary>
    public byte[] WatchFromAfar()
    {
        skips = true;
        LuaScriptMgr.Instance.lua.Run("require('Features.Matches').ask()");
        client.Await(static () => Model.IsBattleReplay, "The battle from the storage");
        client.Await(static () => !Model.IsBattleReplay && IsInWorld, "The end of the replay", 600);
        skips = false;
        return File.ReadAllBytes(Assert.Single(Directory.GetFiles(Path.GetDirectoryName(Latest)!, "*.log")));
    }

    /// <summary>All of the last round has been shown, and nothing of the next one is decided.</summary>
    private void Compare()
    {
        foreach (var fighter in Battle?.Sides.SelectMany(static side => side.Fighters) ?? [])
        {
            var shown = Model.GetBattleObjectByID(fighter.Id);
            var statuses = shown?.buffGroup.m_ExistBuff.Values.Select(static buff => buff.BuffId).Where(id => id != HiddenAbility && id != fighter.Talent?.Row.id);
            var here = $"{shown?.Hp} {Names(statuses)} {Uses(fighter.Id)}";
            var there = $"{fighter.Life} {Names(fighter.Statuses.Select(static status => status.Row.id))} {string.Join(',', fighter.Skills.Select(static skill => skill.Uses))}";
            if (here != there)
                Disagreements.Add($"round {Model.curRoundID}, {fighter.Id}: {here} here, {there} there");
        }

        static string Names(IEnumerable<uint>? statuses) => string.Join(',', (statuses ?? []).Order());
    }

    private static string Describe(BattleCharacter one) =>
        $"{one.ID}: {one.Hp} {(BattleDisplayerMgr.instance.GetBattleObjectByID(one.ID) == one ? "stands" : "")} {one.visible} {one.IsOnBattleEnabled} {one.Scale:0.00} "
        + $"{string.Join(',', one.buffGroup.m_ExistBuff.Values.Select(static buff => buff.BuffId))} {Uses(one.ID)}";

    private static string Uses(uint fighter) => string.Join(',', GameInstance.model.battleMagic.GetMagicList(fighter)?.Values.Select(static skill => skill.ucCurUseTimes) ?? []);

    private void ChooseFighter(bool isFirst)
    {
        var choices = isFirst ? [.. Own.Fighters.Select(static one => one.Id)] : Battle!.Choices(Own).Others;
        var chosen = chooser.Pick(choices);
        if (isFirst)
            GameClient.SendFirstEudemon(chosen, 0, 0);
        else
            GameClient.SendEudemonOrder(Make(new Order(OrderKind.CallOut, chosen)));
    }

    private void Order()
    {
        if (Battle is not { } battle || Own.Current is not { TakesOrders: true })
            return;
        var (skills, others, items) = battle.Choices(Own);
        GameClient.SendEudemonOrder(Make(items.Contains(Favourite) ? new Order(OrderKind.Item, Favourite) : chooser.Choose(skills, others, items)));
    }

    private static CS_EudemonOrder Make(Order order) => new()
    {
        nAction = (int)order.Kind,
        ucBout = (byte)Model.curRoundID,
        idOwner = Model.cacheBattleObject.heroId,
        idAtker = Standing(Model.GetHeroGroup()),
        idTarget = Standing(Model.GetEnemyGroup()),
        idMagicType = order.Kind == OrderKind.CallOut ? 0 : order.Choice,
        idCallOutEud = order.Kind == OrderKind.CallOut ? order.Choice : 0,
    };

    private static uint Standing(uint group) => BattleDisplayerMgr.instance.GetBattleObject(group, Model.DefaultPos)?.ID ?? 0;
}
