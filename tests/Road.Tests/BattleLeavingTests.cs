/*
 * Leaves battles, watched fights and replays at many moments and checks that the town looks as it
 * did before. Both scenarios settle for 120 steps, take one text snapshot with View, and compare
 * it again after the return and another 120 steps. LeaveInTheMiddle hands each case to LeaveWhen,
 * which waits for a moment, calls the given way out and compares. LoseTheLine drops the connection
 * instead and compares after signing in. One client runs through a whole scenario, so what one
 * battle leaves behind would show in the comparisons that follow.
 */
using Sample.Servers;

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

    /// <summary>
    /// xUnit builds the class anew for each test, so the two tests don't share an installation.
    /// </summary>
    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Who_leaves_a_battle_at_any_moment_finds_the_town_as_it_was() => FreshStart.Run(installation, LeaveInTheMiddle);

    [Fact]
    public void So_does_who_loses_the_line_in_one_and_signs_in_again() => FreshStart.Run(installation, LoseTheLine);

    /// <summary>
    /// The line is lost twice, first behind the loading screen and then during a cut scene, and
    /// both returns are held against the same snapshot.
    /// </summary>
    private static void LoseTheLine(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        Host.Step(120);
        var town = View();

        // The loading screen still waits for the first entrance.
        new ToldBattle(client).Invite();
        client.Servers.Game.GoAway(70);
        // Cancelling leads to the login window, where another box has to be confirmed before the
        // server is waited for.
        player.Click(EUIPanel.eMessageBox, "Window/Cancel");
        client.Await(static () => Player.Open.Contains(EUIPanel.eLoginUI), "The first window", 90);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        client.Await(() => client.Count("game is back") == 1, "The server's return");
        SignInAgain();

        var battle = new ToldBattle(client);
        battle.Begin();
        // The deed swaps the other side's first stray for its second and carries a LastStray
        // record, and the cut scene's dialog is awaited next, so the line goes while that dialog
        // is open.
        var last = new Deed(1, OrderKind.CallOut, battle.Other(0).Id, battle.Other(1).Id);
        last.Start.Add(new Sample.Servers.Record(RecordKind.LastStray, battle.Other(1).Id, 0, 0));
        battle.Ask(1);
        battle.Say(BattleMessages.Deed(last), BattleMessages.Phase(BattlePhase.Showing));
        player.Await(EUIPanel.eCutSceneDialog);
        // The client is sent to the login by itself here while the server stays, so there is no
        // box to click before signing in.
        GameInstance.net.ReturnLoginScene();
        SignInAgain();

        void SignInAgain()
        {
            player.Click(EUIPanel.eLoginUI, "Enter");
            client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The town");
            Host.Step(120);
            Assert.Equal(town, View());
        }
    }

    private static void LeaveInTheMiddle(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        // The object isn't needed by name: its constructor listens to the battle's signals and
        // gives the orders, without which no round would get as far as being shown.
        _ = new BattlePlayer(client, 3);
        var neighbour = new Neighbour(client, 3);
        Host.Step(120);
        var town = View();
        // The fixed seed keeps the waits the same from run to run, so a moment that fails can be
        // met again.
        var chance = new Random(1);

        foreach (var kind in Enum.GetValues<EudAppearType>())
        {
            client.Servers.Game.Damage = (command, body) =>
            {
                // A body of 18 bytes or fewer has no byte at index 18 and passes unchanged.
                if (command == 1148 && body.Length > Entrance)
                    body[Entrance] = (byte)kind;
                return body;
            };
            GameClient.SendMatch(0, kind == EudAppearType.NPC ? Trainer : Wild);
            LeaveWhen(static () => IsEntering, chance.Next(120), $"an entrance of the kind {kind}", Leave);
        }
        // From here on the entrance is again the one that the server itself names.
        client.Servers.Game.Damage = null;

        GameClient.SendMatch(0, Trainer);
        LeaveWhen(static () => GameInstance.model.battle.battlePhase == EBattlePhase.eSPhase_Play, chance.Next(120), "a round", Leave);

        GameClient.SendMatch(0, Trainer);
        // A single step follows, since a longer wait could outlast the glide.
        LeaveWhen(static () => GameInstance.model.battle.battlePhase == EBattlePhase.eSPhase_Play && Lifetimes.Battle.Alive.Contains(nameof(QVCamera.PlayWithClip)), 1, "a glide", Leave);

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
        // The neighbour must be in a fight of his own before the match with his id can lead to
        // watching it. This battle ends by the server's going away, not by Leave.
        neighbour.Fight(Trainer);
        GameClient.SendMatch(neighbour.Id, 0);
        LeaveWhen(
            static () => GameInstance.model.battle is { IsWatch: true, IsBattleIng: true }, 200, "somebody else's battle", () => client.Servers.Game.GoAway(3));

        // Added only now, because the earlier cases must not end by a surrender. It brings the
        // result within the wait that LeaveWhen allows.
        GameInstance.signals.battle.battlePhaseStart.AddListener(GiveUpEarly);
        GameClient.SendMatch(0, Trainer);
        LeaveWhen(() => GameInstance.ui.GetUIControl(Result)?.IsShow() == true, 0, "its result", Leave);
        // A replay that arrives while a place still loads waits for its own ring.
        GameInstance.signals.scene.switchScene.Dispatch(GameInstance.scene.sceneId, false);
        BattlePlayer.StartReplay();
        LeaveWhen(static () => GameInstance.model.battle.IsBattleIng, 0, "an early replay", static () =>
        {
            Assert.Equal(GameSceneType.FightScene, GameInstance.scene.CurSceneType);
            Leave();
        });
        // Waits run from 0 to 1199 steps. Should a replay be over by then, Leave finds no battle
        // and skips its look at the camera.
        for (var i = 0; i < 20; i++)
        {
            BattlePlayer.StartReplay();
            LeaveWhen(static () => GameInstance.model.battle.IsBattleIng, chance.Next(1200), "a replay", Leave);
        }

        void LeaveWhen(Func<bool> condition, int later, string moment, Action leave)
        {
            client.Await(condition, $"The middle of {moment}", 100);
            Host.Step(later);
            // The display and the model have to hold the very same fighter for an id; an empty
            // ring passes.
            Assert.All(InRing, static one => Assert.Same(one, GameInstance.model.battle.GetBattleObjectByID(one.ID)));
            leave();
            client.Await(static () => !GameInstance.model.battle.IsBattleIng, "The end");
            // Checked as soon as the battle counts as over, before the town has loaded, so a
            // routine that ends only with the change of scene is caught.
            Assert.Empty(Lifetimes.Battle.Alive);
            client.Await(static () => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene }, "The way back");
            Host.Step(120);
            // Moment and wait are equal on both sides and stand here so that a failure tells which
            // case it was.
            Assert.Equal((moment, later, town), (moment, later, View()));
        }
    }

    private static void GiveUpEarly(SC_PhaseStart phase)
    {
        if (phase.ucBout == 2)
            GameClient.SendSurrender();
    }

    private static bool IsEntering => Lifetimes.Battle.Alive.Contains(nameof(AppearBattleCharacter.AppearEudemon));

    /// <summary>
    /// Goes by side and then by place, so the ids come in a steady order and can be compared as
    /// text. Empty places are dropped.
    /// </summary>
    private static IEnumerable<BattleCharacter> InRing =>
        from side in Enum.GetValues<EBattleGroupType>()
        from place in Enumerable.Range(0, BattleDefine.BATTLE_POS_COUNT)
        let one = BattleDisplayerMgr.instance.GetBattleObject((uint)side, (uint)place)
        where one != null
        select one;

    private static void Leave()
    {
        // Has to be read before the script runs, as leaving may change it.
        var isInRing = GameInstance.model.battle.IsBattleIng;
        LuaScriptMgr.Instance.lua.Run("require('Features.Battles').leave()");
        // A move that went on would take the camera from the hero wherever the town loads fast enough.
        var rig = QVCamera.instance.mainTransform!;
        var place = rig.Position;
        // Outside a battle the check is skipped. Otherwise three steps pass, and a camera that
        // moves in them fails the test.
        Assert.False(isInRing && Host.StepUntil(() => rig.Position != place, 3), "The camera moves on");
    }

    /// <summary>What a battle changes for a while.</summary>
    private static string View()
    {
        var camera = QVCamera.instance;
        // Everything goes into one text, so a failure shows which part differs. A state that
        // battles change and that should be restored has to be added here to be watched.
        return $"panels {string.Join(',', Player.Open.Except(passing))}, in the ring {string.Join(',', InRing.Select(static one => one.ID))}, "
            + $"layers {camera.mainCamera!.CullingMask:X} {camera.preCamera!.CullingMask:X}, view {camera.mainTransform!.LocalPosition} {camera.mainTransform.LocalEulerAngles} "
            + $"{camera.mainCamera.FieldOfView}, speed {Clock.Scale}, alive {string.Join(',', Lifetimes.Battle.Alive)}, hero {GameInstance.hero.visible}";
    }
}
