using Sample.Servers;

namespace Game.Road;

/// <summary>
/// Plays battles at the client: waits for its turns, chooses among what is allowed by a seed, and leaves when the result has
/// been read.
/// </summary>
internal sealed class BattlePlayer
{
    private const uint Results = 1210;
    private const uint Notice = 1201;
    private const int FirstChoice = 1;

    /// <summary>What the client shows for an ability that its player may not know.</summary>
    private const uint HiddenAbility = 9000;

    private readonly RunningClient client;
    private readonly OrderChooser chooser;

    public BattlePlayer(RunningClient client, int seed)
    {
        (this.client, chooser) = (client, new OrderChooser(seed));
        var signals = GameInstance.signals;
        signals.battle.battlePhaseStart.AddListener(_ =>
        {
            Compare();
            Order();
        });
        signals.commanUI.Show.AddListener((panel, args) =>
        {
            if (panel == BattleDefine.ChooseFighterPanel && args is [object[] and [int mode]])
                ChooseFighter(mode == FirstChoice);
        });
    }

    /// <summary>Where client and server did not agree when a round began.</summary>
    public List<string> Disagreements { get; } = [];

    /// <summary>The battle as the server has it.</summary>
    public Battle? Battle => client.Servers.Game.World?.Fights.Find(GameInstance.hero.ID);

    private static BattleModel Model => GameInstance.model.battle;

    private Side Own => Battle!.Sides.Single(static side => side.Owner == GameInstance.hero.ID);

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
        client.Await(static () => GameInstance.ui.GetUIControl(Results)?.IsShow() == true, "The battle's result", 3000);
        var result = Model.getBattleResult()!;
        var player = new Player(client);
        if (Player.Open.Contains(Notice))
            player.Click(Notice, "Window/Close");
        Host.Step(60);
        player.Click(Results, "Window/Leave");
        client.Await(static () => !GameInstance.scene.IsLoading && GameInstance.scene.CurSceneType == GameSceneType.GameScene, "The way back");
        return result;
    }

    /// <summary>Fights and then watches the record, which leads back as well. Answers how both left the fighters.</summary>
    public (string Fought, string Watched) FightAndWatch(uint fight)
    {
        var states = new List<string>();
        GameInstance.signals.battle.battleOut.AddListener(() =>
        {
            if (Model.GetAllObject().Count > 0)
                states.Add(string.Join(' ', Model.GetAllObjectList().Select(static one => $"{one.ID}:{one.Hp}")));
        });
        GameClient.SendMatch(0, fight);
        client.Await(static () => GameInstance.ui.GetUIControl(Results)?.IsShow() == true, "The battle's result", 3000);
        Host.Step(60);
        var reports = client.Count("<- 1041");
        new Player(client).Click(Results, "Window/Again");
        client.Await(() => states.Count == 2, "The end of the replay", 600);
        client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The way back");
        Assert.Equal(reports, client.Count("<- 1041"));
        return (states[0], states[1]);
    }

    /// <summary>All of the last round has been shown, and nothing of the next one is decided.</summary>
    private void Compare()
    {
        foreach (var fighter in Battle?.Sides.SelectMany(static side => side.Fighters) ?? [])
        {
            var shown = Model.GetBattleObjectByID(fighter.Id);
            var statuses = shown?.buffGroup.m_ExistBuff.Values.Select(static buff => buff.BuffId).Where(id => id != HiddenAbility && id != fighter.Talent?.Row.id);
            var here = $"{shown?.Hp} {Names(statuses)}";
            var there = $"{fighter.Life} {Names(fighter.Statuses.Select(static status => status.Row.id))}";
            if (here != there)
                Disagreements.Add($"round {Model.curRoundID}, {fighter.Id}: {here} here, {there} there");
        }

        static string Names(IEnumerable<uint>? statuses) => string.Join(',', (statuses ?? []).Order());
    }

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
        if (Battle is not { } battle || battle.Sides.All(static side => side.Owner != GameInstance.hero.ID) || Own.Current is not { TakesOrders: true })
            return;
        var (skills, others, items) = battle.Choices(Own);
        GameClient.SendEudemonOrder(Make(chooser.Choose(skills, others, items)));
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
