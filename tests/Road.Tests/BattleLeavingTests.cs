namespace Game.Road;

/// <summary>Whatever a battle is about when it is left, nothing of it follows into the town or into the next one.</summary>
public sealed class BattleLeavingTests : IDisposable
{
    private const uint Wild = 1001;
    private const uint Trainer = 1011;
    private const uint Result = 1210;

    /// <summary>Where a match says how the other side enters.</summary>
    private const int Entrance = 18;

    /// <summary>Notices of the server and words that float by may come at any time.</summary>
    private static readonly uint[] passing = [1201, EUIPanel.eFloatWordUI];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Who_leaves_a_battle_at_any_moment_finds_the_town_as_it_was() => FreshStart.Run(installation, LeaveInTheMiddle);

    private static void LeaveInTheMiddle(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        _ = new BattlePlayer(client, 3);
        var neighbour = new Neighbour(client, 3);
        Host.Step(120);
        var town = View();
        var chance = new Random(1);

        foreach (var kind in Enum.GetValues<EudAppearType>())
        {
            client.Servers.Game.Damage = (command, body) =>
            {
                if (command == 1148 && body.Length > Entrance)
                    body[Entrance] = (byte)kind;
                return body;
            };
            GameClient.SendMatch(0, kind == EudAppearType.NPC ? Trainer : Wild);
            LeaveWhen(static () => IsEntering, chance.Next(120), $"an entrance of the kind {kind}", Leave);
        }
        client.Servers.Game.Damage = null;

        GameClient.SendMatch(0, Trainer);
        LeaveWhen(static () => GameInstance.model.battle.battlePhase == EBattlePhase.eSPhase_Play, chance.Next(120), "a round", Leave);

        // Also where nobody says that the battle is left.
        GameClient.SendMatch(0, Trainer);
        LeaveWhen(static () => IsEntering, 60, "an entrance from which the server calls the player away", static () => GameClient.SendExitFightScene(0));
        GameClient.SendMatch(0, Trainer);
        LeaveWhen(static () => IsEntering, 60, "a battle that can't go on", static () =>
        {
            GameInstance.model.battle.GiveUp();
            // The way out may take its time on such a line.
            Assert.False(GameInstance.waitMsg.GetIsFinish());
        });
        neighbour.Fight(Trainer);
        GameClient.SendMatch(neighbour.Id, 0);
        LeaveWhen(
            static () => GameInstance.model.battle is { IsWatch: true, IsBattleIng: true }, 200, "somebody else's battle", () => client.Servers.Game.GoAway(3));

        GameInstance.signals.battle.battlePhaseStart.AddListener(GiveUpEarly);
        GameClient.SendMatch(0, Trainer);
        LeaveWhen(() => GameInstance.ui.GetUIControl(Result)?.IsShow() == true, 0, "its result", Leave);
        for (var i = 0; i < 20; i++)
        {
            BattlePlayer.StartReplay();
            LeaveWhen(static () => GameInstance.model.battle.IsBattleIng, chance.Next(1200), "a replay", Leave);
        }

        void LeaveWhen(Func<bool> condition, int later, string moment, Action leave)
        {
            client.Await(condition, $"The middle of {moment}", 100);
            Host.Step(later);
            Assert.All(InRing, static one => Assert.Same(one, GameInstance.model.battle.GetBattleObjectByID(one.ID)));
            leave();
            client.Await(static () => !GameInstance.model.battle.IsBattleIng, "The end");
            Assert.Empty(Lifetimes.Battle.Alive);
            client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The way back");
            Host.Step(120);
            Assert.Equal((moment, later, town), (moment, later, View()));
        }
    }

    private static void GiveUpEarly(SC_PhaseStart phase)
    {
        if (phase.ucBout == 2)
            GameClient.SendSurrender();
    }

    private static bool IsEntering => Lifetimes.Battle.Alive.Contains(nameof(AppearBattleCharacter.AppearEudemon));

    private static IEnumerable<BattleCharacter> InRing =>
        from side in Enum.GetValues<EBattleGroupType>()
        from place in Enumerable.Range(0, BattleDefine.BATTLE_POS_COUNT)
        let one = BattleDisplayerMgr.instance.GetBattleObject((uint)side, (uint)place)
        where one != null
        select one;

    private static void Leave() => LuaScriptMgr.Instance.lua.Run("require('Features.Battles').leave()");

    /// <summary>What a battle changes for a while.</summary>
    private static string View()
    {
        var camera = QVCamera.instance;
        return $"panels {string.Join(',', Player.Open.Except(passing))}, in the ring {string.Join(',', InRing.Select(static one => one.ID))}, "
            + $"layers {camera.mainCamera!.CullingMask:X} {camera.preCamera!.CullingMask:X}, view {camera.mainTransform!.LocalPosition} {camera.mainTransform.LocalEulerAngles} "
            + $"{camera.mainCamera.FieldOfView}, speed {Clock.Scale}, alive {string.Join(',', Lifetimes.Battle.Alive)}, hero {GameInstance.hero.visible}";
    }
}
