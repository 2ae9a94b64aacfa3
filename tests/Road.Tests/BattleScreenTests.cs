namespace Game.Road;

/// <summary>The screen of a second battle is that of the first.</summary>
public sealed class BattleScreenTests : IDisposable
{
    private const uint WildStray = 1001;
    private const uint FloatingTexts = 120;

    private static readonly uint[] panels = [EUIPanel.eFightUI, EUIPanel.eFightWait, FloatingTexts];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_second_battle_loads_no_panel_again_and_copies_no_part_of_its_screen() => FreshStart.Run(installation, FightTwice);

    private static void FightTwice(string folder)
    {
        var (loaded, again) = (new HashSet<string>(), new List<string>());
        EngineLog.Received += Note;
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var fighter = new BattlePlayer(client, 1);
        HashSet<SceneObject> first = [], second = [];
        GameInstance.signals.battle.battlePhaseStart.AddListener(_ =>
        {
            (first, second) = (second, [.. panels.SelectMany(static panel => All(((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!.Owner))]);
            // The first round is enough.
            GameClient.SendSurrender();
        });
        fighter.Fight(0, WildStray);
        fighter.Fight(0, WildStray);
        EngineLog.Received -= Note;

        Assert.Contains(loaded, static panel => panel.EndsWith("/FightScreen.asset"));
        Assert.Empty(again);
        Assert.NotEmpty(first);
        Assert.Empty(second.Except(first).Select(static part => part.Name));

        void Note(string line, string stack, LogKind kind)
        {
            if (line.Contains("开始加载") && line.IndexOf("/UIPanel/") is >= 0 and var at && !loaded.Add(line[at..]))
                again.Add(line[at..]);
        }
    }

    private static IEnumerable<SceneObject> All(SceneObject one) => one.Children.SelectMany(All).Prepend(one);
}
