/*
 * Plays a table of oddly told battles to one running client and checks that the town comes back
 * clean after each. TellAll enters the town once, hands every entry the client and a fresh
 * ToldBattle, waits in AwaitTown, then starts the latest recording and waits there again. The
 * client is shared, so whatever one shape leaves behind reaches the next, and the order of the
 * table matters. Leftovers are gathered in a list that is asserted empty at the end, so a single
 * run can name several shapes.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>Whatever a server may tell of a battle, the player is back in the town after it, and nothing of it is left.</summary>
public sealed class BattleShapeTests : IDisposable
{
    /// <summary>
    /// MainInterface is the one panel that may be open after a shape, and TownMusic has to be
    /// playing then.
    /// </summary>
    private const uint MainInterface = 170, Greeting = 1201, Results = 1210, Shopkeeper = 10004, Wren = 20003, TownMusic = 5101;

    /// <summary>They carry words that fade, and count as open without any.</summary>
    private static readonly uint[] silent = [EUIPanel.eFly, EUIPanel.eFloatWordUI];

    /// <summary>
    /// The key names the shape in waits and in the report. An entry may stop without Finish or
    /// Leave where the messages alone should lead home, because TellAll waits for the town after
    /// each. Giving the battle parameter a new value changes nothing for TellAll, which makes
    /// another for the next shape.
    /// </summary>
    private static readonly Dictionary<string, Action<RunningClient, ToldBattle>> shapes = new()
    {
        ["It is ready before the ring stands"] = SeeEarlyScreen,
        ["It is ready before the ring stands, again"] = SeeEarlyScreen,
        ["Nobody waits for what is shown"] = static (_, battle) =>
        {
            battle.Invite();
            // Entries and their phase go out through Say, all in one call, where other shapes use
            // Show.
            battle.Say(BattleMessages.Ready(0), ToldBattle.Enter(0, battle.Own(0)), ToldBattle.Enter(0, battle.Other(0)), BattleMessages.Phase(BattlePhase.ShowingFirst));
            for (var round = 1; round < 4; round++)
            {
                battle.Ask(round);
                battle.Say(ToldBattle.Hit(round, battle.Own(0), battle.Other(0), 1), BattleMessages.Phase(BattlePhase.Showing));
            }
            battle.Finish();
        },
        ["Rounds are numbered 1, 2, 1, 3, 0"] = static (_, battle) =>
        {
            battle.Begin();
            // The same number goes into the question and the blow, so the client gets a repeated
            // round, a step back from 2 to 1 and a final 0, five rounds in all.
            foreach (var round in (int[])[1, 2, 1, 3, 0])
            {
                battle.Ask(round);
                battle.Show(5, ToldBattle.Hit(round, battle.Own(0), battle.Other(0), 1));
            }
            battle.Finish();
        },
        ["The result comes before the end"] = static (_, battle) =>
        {
            battle.Begin();
            battle.Ask(1);
            // The result stands before Over in the same call. As both have been told by then, the
            // shape closes with Leave instead of Finish.
            battle.Say(ToldBattle.Hit(1, battle.Other(0), battle.Own(0), 3), BattleMessages.Phase(BattlePhase.Showing), battle.Result, BattleMessages.Phase(BattlePhase.Over));
            battle.Leave();
        },
        ["Another one begins in the middle"] = static (_, battle) =>
        {
            battle.Begin();
            Host.Step(10);
            battle.Begin();
            battle.Finish();
        },
        ["He is led home before anybody enters"] = static (_, battle) =>
        {
            battle.Invite();
            // The target is the scene and position the server last gave him, so only the transport
            // itself can end the battle. No fighter has entered and no end is told.
            battle.Say(WorldMessages.Transport(GameInstance.scene.serverSceneID, GameInstance.scene.serverPostion));
            Host.Step(60);
        },
        ["He comes back into a round, which waits for no ring"] = static (client, battle) =>
        {
            battle.Begin();
            // No wait for a ring stands between the return and the question for round 1.
            // AwaitSkills then proves that the round can be played.
            battle.Say(battle.Return(), battle.Teams, BattleMessages.Ready(0));
            battle.Ask(1);
            AwaitSkills(client);
            // Nor has any battle before this one looked for a fighter who wasn't there yet.
            Assert.DoesNotContain(client.Errors, static line => line.Contains("currentMainCharacter"));
            battle.Finish();
        },
        ["It begins while he watches a replay"] = static (client, battle) =>
        {
            // This replays the latest recording, so an earlier shape must have left one.
            BattlePlayer.StartReplay();
            client.Await(static () => GameInstance.model.battle.IsBattleIng, "The replay");
            Host.Step(5);
            battle.Begin();
            battle.Ask(1);
            AwaitSkills(client);
            // The live battle has to take the replay's place. If the flag stayed set, the client
            // would treat the server's battle as a recording.
            Assert.False(GameInstance.model.battle.IsBattleReplay);
            battle.Finish();
        },
        ["He comes back while the ring still loads"] = static (client, battle) =>
        {
            // While this is false the ring goes on loading. It has to be set to true again below,
            // or the wait for the ring would not end.
            GameInstance.scene.DiyWaitComplete = false;
            battle.Say(battle.Match, battle.Teams);
            client.Await(static () => GameInstance.scene.CurSceneType == GameSceneType.FightScene, "The way into the ring");
            // Taken before the return is told, so that the wait below looks at this very object.
            // Its first entry must get an idFightEud other than 0; reading the property anew there
            // would also accept a list put in its place.
            var teams = GameInstance.model.battle.cacheBattleObject.signalObjData;
            battle.Say(battle.Return(), battle.Teams);
            client.Await(() => teams is [{ idFightEud: not 0 }, ..], "The teams");
            GameInstance.scene.DiyWaitComplete = true;
            client.Await(static () => !GameInstance.scene.IsLoading, "The ring");
            battle.Say(BattleMessages.Ready(0));
            battle.Ask(1);
            AwaitSkills(client);
            battle.Finish();
        },
        ["One is over before its ring stands, and the next begins there"] = static (client, battle) =>
        {
            GameInstance.scene.DiyWaitComplete = false;
            battle.Say(battle.Match, battle.Teams, BattleMessages.Phase(BattlePhase.Over), battle.Result);
            // Both halves are needed: the result has arrived, and the ring is still loading. Only
            // then does the next battle begin in the ring of the one before.
            client.Await(static () => GameInstance.scene.IsLoading && GameInstance.model.battle.getBattleResult() != null, "The end");
            battle.Say(battle.Return(), battle.Teams, BattleMessages.Ready(0));
            client.Await(static () => GameInstance.model.battle.IsBattleIng, "The next battle");
            GameInstance.scene.DiyWaitComplete = true;
            client.Await(static () => !GameInstance.scene.IsLoading, "The ring");
            battle.Ask(1);
            AwaitSkills(client);
            battle.Finish();
        },
        ["He comes back, and it is over at once"] = static (_, battle) =>
        {
            battle.Begin();
            // The return is followed at once by the end, with no Ready between them, so the battle
            // is over before any round can be asked.
            battle.Invite(battle.Return(), battle.Teams, BattleMessages.Phase(BattlePhase.Over), battle.Result);
            battle.Leave();
        },
        ["A round is shown to a watcher who has left"] = static (client, battle) =>
        {
            battle.Invite(BattleMessages.Watch(battle.Sides, Wren), battle.Teams, BattleMessages.Ready(0));
            LuaScriptMgr.Instance.lua.Run("require('Features.Battles').leave()");
            // Told after the script has left the battle, so this blow of 999 comes too late to
            // count.
            battle.Say(ToldBattle.Hit(0, battle.Own(0), battle.Other(0), 999), BattleMessages.Phase(BattlePhase.ShowingReplaced), BattleMessages.Phase(BattlePhase.Over));
            client.Await(static () => IsInWorld, "The way back");
            Host.Step(60);
            battle = new ToldBattle(client);
            battle.Begin();
            // The opponent in the next battle must have its full Life. Less would mean that the
            // late blow was carried over.
            Assert.Equal(battle.Other(0).Life, GameInstance.model.battle.GetBattleObjectByID(battle.Other(0).Id)!.Hp);
            battle.Finish();
        },
        ["He hears twice that he has won, and wants to see it while the winner cheers"] = static (client, battle) =>
        {
            var (player, model) = (new Player(client), GameInstance.model.battle);
            battle.Begin();
            battle.Say(BattleMessages.Phase(BattlePhase.Over), ToldBattle.Victory);
            player.Await(Results);
            var again = player.Window(Results).Find("Window/Buttons/Again")!;
            // Both victories say the same, so the wait below can tell the second only by its being
            // another result than this one.
            var first = model.getBattleResult();
            battle.Say(BattleMessages.Phase(BattlePhase.Over), ToldBattle.Victory);
            client.Await(() => model.getBattleResult() != first, "The second result");
            // The cheer ends when he has pressed, and the old ring still stands.
            Host.Step(85);
            client.Click(again);
            Assert.True(model.IsBattleReplay);
            // The results must stay hidden for 30 steps after the press, or the second result
            // would cover the replay. The shape ends here, and the replay itself has to lead home.
            Assert.False(Host.StepUntil(static () => GameInstance.ui.GetUIControl(Results)!.IsLogicShow, 30));
        },
        ["Both fall at once and both are replaced"] = static (_, battle) =>
        {
            battle.Begin();
            battle.Ask(1);
            battle.Show(5, ToldBattle.Hit(1, battle.Own(0), battle.Other(0), 500,
                ToldBattle.Fall(battle.Other(0)), ToldBattle.Fall(battle.Own(0))));
            // The replacement belongs to the round of the fall, so the question and both entries
            // still carry 1. The next orders are asked for round 2.
            battle.Ask(1, BattlePhase.Replacing);
            Host.Step(60);
            battle.Show(9, ToldBattle.Enter(1, battle.Own(1)), ToldBattle.Enter(1, battle.Other(1)));
            battle.Ask(2);
            battle.Show(5);
            battle.Finish();
        },
        ["Strays on the bench strike and are struck"] = static (_, battle) =>
        {
            battle.Begin();
            battle.Ask(1);
            battle.Show(5, ToldBattle.Hit(1, battle.Own(1), battle.Other(1), 1), ToldBattle.Hit(1, battle.Other(0), battle.Own(1), 1));
            // Neither striker nor victim from the bench may become the current fighter: orders
            // still go from Own(0) to Other(0).
            Assert.Equal((battle.Own(0).Id, battle.Other(0).Id), (FightOrders.Own?.ID, FightOrders.Enemy?.ID));
            battle.Finish();
        },
        ["It ends while the player chooses, and again"] = static (_, battle) =>
        {
            battle.Invite();
            battle.Say(BattleMessages.Ready(30));
            Host.Step(60);
            // Over comes twice while the choice that Ready(30) opens may still be on the screen,
            // and Finish ends the battle once more.
            battle.Say(BattleMessages.Phase(BattlePhase.Over), BattleMessages.Phase(BattlePhase.Over));
            battle.Finish();
        },
        ["It begins before the ring stands"] = static (_, battle) =>
        {
            battle.Invite(battle.Match, battle.Teams, BattleMessages.Ready(30), ToldBattle.Enter(0, battle.Own(0)), ToldBattle.Enter(0, battle.Other(0)), BattleMessages.Phase(BattlePhase.ShowingFirst));
            Host.Step(300);
            // Ready(30) would open the choice, but both fighters have entered by the time the ring
            // stands. The 300 steps before this give a late panel time to show itself.
            Assert.DoesNotContain(BattleDefine.ChooseFighterPanel, Player.Open);
            battle.Ask(1);
            battle.Show(5, ToldBattle.Hit(1, battle.Own(0), battle.Other(0), 1));
            battle.Finish();
        },
        ["The player chooses too late"] = static (client, battle) =>
        {
            battle.Invite();
            battle.Say(BattleMessages.Ready(30));
            new Player(client).Await(BattleDefine.ChooseFighterPanel);
            // He picks Own(1), yet the server lets Own(0) enter. The client has to say so in
            // floating words, which are looked for after only 20 steps because they fade.
            GameClient.SendFirstEudemon(battle.Own(1).Id, 0, 0);
            battle.Say(ToldBattle.Enter(0, battle.Own(0)), ToldBattle.Enter(0, battle.Other(0)), BattleMessages.Phase(BattlePhase.ShowingFirst));
            Host.Step(20);
            Assert.Contains(new Player(client).Window(EUIPanel.eFloatWordUI).GetComponentsInChildren<Label>(), static label => label.Text == StringHelper.GetCfgStringContent(506004));
            battle.Finish();
        },
        ["He may think without end, and may not give up"] = static (client, battle) =>
        {
            battle.Begin();
            battle.Say(BattleMessages.Choosing(BattlePhase.Ordering, 1, 0, [.. battle.Sides.Sides.Select(static side => (side.Owner, false))]));
            AwaitSkills(client);
            GameClient.SendSurrender();
            // The answer to the surrender is a text and no phase, so nothing in it ends the
            // battle. The 4200 steps below check that the client doesn't end it by itself either.
            battle.Say(new MessageWriter(1044).U16("kind", 0).U8("place", 0).Text("text", "Not yet"));
            Assert.False(Host.StepUntil(static () => !GameInstance.model.battle.IsBattleIng, 4200));
            battle.Finish();
        },
        ["Three teams fight"] = static (client, battle) =>
        {
            battle.Invite(Match(battle), Teams(battle));
            battle.Say(BattleMessages.Ready(0));
            battle.Show(2, ToldBattle.Enter(0, battle.Own(0)), ToldBattle.Enter(0, battle.Own(1)), ToldBattle.Enter(0, battle.Other(0)));
            battle.Ask(1);
            var player = new Player(client);
            player.HearOut();
            player.Click(SceneObject.FindActive<FightMagicView>()!.m_skillInfoGrid!.Owner.Children[0].Find("Button")!, "a skill");
            // Exactly one order may go out, from Own(0), although Own(1) stands on the field too.
            // The blank after the target keeps a longer id that begins with the same digits from
            // matching.
            client.Await(() => client.Count($"attacker={battle.Own(0).Id} target={battle.Other(0).Id} ") == 1, "The order");
            battle.Show(5, ToldBattle.Hit(1, battle.Own(0), battle.Other(0), 1), ToldBattle.Hit(1, battle.Own(1), battle.Other(0), 999, ToldBattle.Fall(battle.Other(0))));
            battle.Show(6);
            battle.Ask(1, BattlePhase.Replacing);
            battle.Show(9, ToldBattle.Enter(1, battle.Other(1)));
            battle.Ask(2);
            // Own(1) is the only fighter of its team, so this fall leaves one of the three teams
            // empty while the other two can go on.
            battle.Show(5, ToldBattle.Hit(2, battle.Other(1), battle.Own(1), 999, ToldBattle.Fall(battle.Own(1))));
            battle.Finish();

            static MessageWriter Match(ToldBattle battle)
            {
                // The count of 3 has to agree with the entries that the loop appends, one for each
                // of ThreeTeams.
                var message = new MessageWriter(1148).I16("action", 1).U32("battle", 0).U32("scene", 1010800).U32("mode", 8).U32("extra", 0).U8("entrance", 5).U8("count", 3);
                foreach (var (owner, camp) in battle.ThreeTeams)
                {
                    message.U32("role", owner).U32("server", 1).Text("name", $"Team {owner}").U16("level", 5).U8("camp", camp)
                        .U32("icon", 1).U32("frame", 1).U32("look", 200001).U8("strays", 0).U8("status", 0);
                }
                return message;
            }

            static MessageWriter Teams(ToldBattle battle)
            {
                var message = new MessageWriter(1310).U16("step", 2).U32("scene", 1010800).U32("round", 0).U32("limit", 40).U8("teams", 3);
                // Zip pairs teams and fighters by position and stops at the shorter list, so both
                // need three entries to match the number written above. The first team has Own(0)
                // and Own(2), the second Own(1), the third Other(0) and Other(1).
                foreach (var ((owner, camp), fighters) in battle.ThreeTeams.Zip([[battle.Own(0), battle.Own(2)], [battle.Own(1)], new[] { battle.Other(0), battle.Other(1) }]))
                {
                    // The first fighter is read by index, so a team without fighters would throw
                    // here.
                    message.U32("owner", owner).U32("first", fighters[0].Id).U8("count", (byte)fighters.Length);
                    foreach (var fighter in fighters)
                        message.Fighter(fighter, camp, (byte)(owner % 4));
                }
                return message;
            }
        },
        ["The player has nobody to send"] = static (client, battle) =>
        {
            battle = new ToldBattle(client, []);
            battle.Invite();
            battle.Say(BattleMessages.Ready(30));
            Host.Step(120);
            battle.Say(ToldBattle.Enter(0, battle.Other(0)), BattleMessages.Phase(BattlePhase.ShowingFirst));
            Host.Step(600);
            battle.Finish();
        },
        ["Nobody stands against him"] = static (client, battle) =>
        {
            // The null leaves the player's side with fighters, as Own(0) enters below; the empty
            // list clears only the other side.
            battle = new ToldBattle(client, null, []);
            battle.Invite();
            battle.Say(BattleMessages.Ready(0));
            battle.Show(2, ToldBattle.Enter(0, battle.Own(0)));
            battle.Ask(1);
            battle.Show(5);
            battle.Finish();
        },
        ["Nine strays a side"] = static (client, battle) =>
        {
            // One and the same kind is repeated nine times and serves both sides. Indexes run from
            // 0 to 8, so Own(8) is the last of the crowd.
            var crowd = Enumerable.Repeat(ToldBattle.Kind(300002), 9).ToArray();
            battle = new ToldBattle(client, crowd, crowd);
            battle.Invite();
            battle.Say(BattleMessages.Ready(30));
            Host.Step(120);
            battle.Show(2, ToldBattle.Enter(0, battle.Own(8)), ToldBattle.Enter(0, battle.Other(8)));
            battle.Ask(1);
            // Own(7) enters and is struck within the same round, so the entry has to be told
            // before the blow.
            battle.Show(5, ToldBattle.Enter(1, battle.Own(7)), ToldBattle.Hit(1, battle.Other(8), battle.Own(7), 1));
            battle.Finish();
        },
        ["One blow fells everybody"] = static (_, battle) =>
        {
            battle.Begin();
            battle.Ask(1);
            // The falls alternate between the sides: Other(0), Own(0), Other(1), Own(1), Other(2),
            // Own(2). All six hang on a single blow.
            battle.Show(5, ToldBattle.Hit(1, battle.Own(0), battle.Other(0), 999,
                [.. Enumerable.Range(0, 3).SelectMany(i => new[] { battle.Other(i), battle.Own(i) }).Select(ToldBattle.Fall)]));
            battle.Ask(1, BattlePhase.Replacing);
            battle.Finish();
        },
        ["The player talks and shops as it begins"] = static (client, battle) =>
        {
            LuaScriptMgr.Instance.lua.Run("require('Features.Shop').panel:open(1)");
            new Player(client).Await(BattleDefine.ShopPanel);
            LuaScriptMgr.Instance.lua.Run($"require('Features.Purchase').ask(require('Features.Shop').offers[1]); require('Features.People').talk({Shopkeeper})");
            Host.Step(60);
            battle.Begin();
            battle.Ask(1);
            Host.Step(60);
            // Shop, purchase and talk must have given way to exactly these two panels, in this
            // order.
            Assert.Equal([EUIPanel.eFightWait, EUIPanel.eFightUI], Player.Open.Except(silent));
            battle.Finish();
        },
        ["There is none, and yet it is ready"] = static (_, battle) => battle.Say(BattleMessages.Ready(30)),
        ["There is none, and yet others load it"] = static (_, battle) =>
        {
            battle.Say(new MessageWriter(1148).I16("action", 2).U32("player", Wren).U8("loaded", 50));
            // Another player's progress must not start a loading screen at any time in 4200 steps,
            // as no ring would ever stand to end it.
            Assert.False(Host.StepUntil(static () => GameInstance.scene.IsLoading, 4200));
        },
        ["There is none, and yet it ends"] = static (_, battle) => battle.Say(BattleMessages.Phase(BattlePhase.Over), battle.Result),
        ["He watches and it ends before the ring stands"] = static (_, battle) =>
        {
            battle.Invite(BattleMessages.Watch(battle.Sides, Wren), battle.Teams, BattleMessages.Ready(0), BattleMessages.Phase(BattlePhase.Over));
        },
        ["Its record is gone, then there is no room for one, then the clock was ahead for the last ten"] = static (client, battle) =>
        {
            // Pressing the button after the recording has been deleted logs this fault, so it has
            // to be announced beforehand.
            LoggedFaults.Expect("Could not find file");
            var (player, folder) = (new Player(client), Path.GetDirectoryName(BattlePlayer.Latest)!);
            End();
            File.Delete(BattlePlayer.Latest);
            client.Click(Again());
            Leave();

            Directory.Delete(folder, true);
            // A file now has the folder's name, so no recording can be written there. The button
            // to see the battle again must then be hidden.
            File.WriteAllText(folder, "");
            End();
            Assert.False(Again().ActiveSelf);
            Leave();

            File.Delete(folder);
            Directory.CreateDirectory(folder);
            // The names run from 29990101-000000-000 to 29990101-000000-009 and sort after that of
            // the battle about to be recorded, so by name all ten look newer.
            for (var i = 0; i < 10; i++)
                File.WriteAllText($"{folder}/29990101-000000-00{i}.battle", "");
            End();
            battle.Leave();

            // Looked up anew at each call, since every battle shows its results again. Find also
            // has to return a hidden button, because one check asks whether it is inactive.
            SceneObject Again() => player.Window(Results).Find("Window/Buttons/Again")!;

            void End()
            {
                battle.Begin();
                battle.Say(BattleMessages.Phase(BattlePhase.Over), battle.Result);
                player.Await(Results);
                Host.Step(60);
            }

            void Leave()
            {
                battle.Leave();
                client.Await(static () => IsInWorld, "The way back");
                Host.Step(60);
                // The local functions share the battle parameter, so the next End plays this new
                // battle.
                battle = new ToldBattle(client);
            }
        },
        ["Scripts stumble over who comes and goes"] = static (client, battle) =>
        {
            LoggedFaults.Expect("stumbles");
            // Both globals get a handler that throws, and nothing puts them back. The replay after
            // this shape runs with them, and so would any shape placed behind it.
            LuaScriptMgr.Instance.lua.Run("""
                LuaAppearBattleCharacterCommand = { GetHandle = function() error("stumbles") end }
                LuaDisAppearBattleCharacterCommand = LuaAppearBattleCharacterCommand
                """);
            battle.Begin();
            battle.Ask(1);
            AwaitSkills(client);
            battle.Finish();
        },
    };

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_battle_of_any_shape_ends_in_the_town() => FreshStart.Run(installation, TellAll);

    /// <summary>
    /// False as well while there is no scene, so it can be polled at any time.
    /// </summary>
    private static bool IsInWorld => GameInstance.scene is { IsLoading: false, CurSceneType: GameSceneType.GameScene };

    /// <summary>In the first battle after a start the client has yet to make its screen.</summary>
    private static void SeeEarlyScreen(RunningClient client, ToldBattle battle)
    {
        battle.Invite(battle.Match, battle.Teams, BattleMessages.Ready(0));
        battle.Show(2, ToldBattle.Enter(0, battle.Own(0)), ToldBattle.Enter(0, battle.Other(0)));
        battle.Ask(1);
        AwaitSkills(client);
        // Plates may exist without being shown, so only those with an active m_Info count: one for
        // each of the two fighters that entered.
        Assert.Equal(2, new Player(client).Window(EUIPanel.eFightUI).GetComponentsInChildren<FightRoleInfoView>().Count(static plate => plate.m_Info!.ActiveInHierarchy));
        battle.Finish();
    }

    private static void AwaitSkills(RunningClient client)
    {
        Host.Step(120);
        // It isn't enough that the button exists; it must be reachable, with nothing in the way of
        // a press. A view that is not there yet counts as not ready, and the wait gives it 5
        // seconds.
        client.Await(static () => SceneObject.FindActive<FightMagicView>()?.m_skillInfoGrid!.Owner.Find("Skill0/Button") is { } skill && WidgetEvents.IsReachable(skill), "A skill to press", 5);
    }

    private static void TellAll(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        // The server's greeting has been read.
        Host.Step(900);
        // The greeting would otherwise count as a leftover panel after every shape.
        GameInstance.signals.commanUI.Hide.Dispatch(Greeting);
        var left = new List<string>();
        foreach (var (name, tell) in shapes)
        {
            tell(client, new ToldBattle(client));
            AwaitTown(name);
            // For a shape without a battle of its own this plays a recording that an earlier one
            // left.
            BattlePlayer.StartReplay();
            AwaitTown($"{name}, again");
        }
        Assert.Empty(left);

        void AwaitTown(string shape)
        {
            // The replay flag matters for the second call: the town may still stand just after
            // StartReplay, and IsInWorld alone would let the wait pass before the replay had
            // begun.
            client.Await(static () => IsInWorld && !GameInstance.model.battle.IsBattleReplay, $"The way back: {shape}", 300);
            var open = player.Settled().Except(silent).ToList();
            // The list must hold the main interface and nothing else. A results window left open
            // would give "panels 170 1210", and a battle's double speed "speed 2".
            if (open is not [MainInterface] || Clock.Scale != 1 || !GameInstance.hero.visible || !GameInstance.waitMsg.GetIsFinish())
                left.Add($"{shape}: panels {string.Join(' ', open)}, speed {Clock.Scale}, hero {GameInstance.hero.visible}, waits {!GameInstance.waitMsg.GetIsFinish()}");
            if (LogicApp.instance!.sceneLoadManager!.Owner.ActiveSelf)
                left.Add($"{shape}: the loading screen");
            // A track that isn't there gives null, which differs from Play, so missing town music
            // is reported like music that has stopped.
            if (GameInstance.audioMgr.GetAudio(TownMusic)?.m_audioState != AudioManager.AudioNode.AudioState.Play)
                left.Add($"{shape}: the ring's music");
        }
    }
}
