/*
 * Leads a hero into strays until none is left, first giving up a fight and then playing each round
 * to its result. FreshStart runs Stroll by reflection with only the folder, so the steps can't use
 * the test's own fields. Meet and Escape depend on each other: Meet needs a current stray, and
 * after a fight that isn't won Escape waits until there is one again.
 */
namespace Game.Road;

/// <summary>Strays that run after whoever comes near.</summary>
public sealed class ChaseTests : IDisposable
{
    private const uint Larkspur = 1010750, MainInterface = 170;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    private static SubSceneManager Rounds => QVLogicWorld.instance.subSceneManager;

    [Fact]
    public void A_stray_that_has_the_hero_is_fought_and_the_next_one_waits_elsewhere() => FreshStart.Run(installation, Stroll);

    private static void Stroll(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            Player.AddMira(servers);
            var mira = servers.Accounts.Find("mira")!.Roles.Single();
            // Nobody has anything new to tell about lanterns.
            (mira.Scene, mira.X, mira.Z, mira.HasTakenIn) = (Larkspur, 72, 158, true);
        });
        var player = new Player(client);
        player.ChooseServer("25-Tidegate (new)");
        player.SignIn("mira", "river stone");
        client.Await(static () => GameInstance.scene is { sceneId: Larkspur, IsLoading: false }, "The heights");
        var fighter = new BattlePlayer(client, 1) { OrdersByHand = true };
        // Each Escape runs back here, so the place is read before the first chase moves him.
        var gate = GameInstance.hero.Position;
        Meet();
        GameClient.SendSurrender();
        fighter.ReadResult();
        Escape();

        fighter.OrdersByHand = false;
        while (Rounds.GetLeftMonster() > 0)
        {
            // Read before the fight, since the result may move it on: a win in round 2 must leave
            // 3, while a loss leaves 2 and the same round is met again.
            var round = Rounds.mCurRound;
            Meet();
            var hasWon = fighter.ReadResult().ucWinFlag == 1;
            Assert.Equal(hasWon ? round + 1 : round, Rounds.mCurRound);
            Assert.False(HardWareManager.instance.LockMouse || HardWareManager.instance.LockKeyBoard);
            if (!hasWon)
                Escape();
        }
        Assert.Null(Rounds.GetCurMonster());

        void Meet()
        {
            player.Await(MainInterface);
            var stray = Rounds.GetCurMonster()!;
            GameInstance.hero.AutoMoveTo(stray.Position, EAnimName.Run, false, null);
            client.Await(() => stray is { m_bBeAttacker: true, ObjectModel.mainModel.isLoaded: true }, "The chase");
            client.Await(static () => GameInstance.model.battle.IsBattleIng, "The fight");
        }

        // Who has run or lost is left in peace where he stands, and the stray is back when he has gone.
        void Escape()
        {
            // The wait has to run out: a scene that starts to load within the 600 would mean that
            // he isn't left alone.
            Assert.False(Host.StepUntil(static () => GameInstance.scene.IsLoading, 600));
            GameInstance.hero.AutoMoveTo(gate, EAnimName.Run, false, null);
            client.Await(static () => Rounds.GetCurMonster() != null, "The stray's return");
        }
    }
}
