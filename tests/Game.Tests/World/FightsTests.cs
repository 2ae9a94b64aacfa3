/*
 * Plays battles in an open world whose clock the tests turn themselves, with players that answer
 * by program instead of over a connection. Enter joins a role and its player to the world, Break
 * takes them out as a lost line would, and Pass advances the world and lets everyone online act.
 * Each player keeps the lines it was sent in Heard, and most checks read these or ask world.Fights
 * which battle somebody is in. Requests such as AskForBattle and LeaveBattle may take effect only
 * with time, so many checks need a Pass first.
 */
using Sample.Builder;
using Sample.Servers;
using Tools.Tables;

namespace Game.Tests;

/// <summary>Who meets whom in battles, who watches, and what happens when lines break. Without lines.</summary>
public sealed class FightsTests : IDisposable
{
    private const uint Town = 1010600, Gustling = 10011, Pebblin = 10012, Wren = 10003;
    private const uint Lantern = 610002, PebblinMayClimbIn = 1002;

    private readonly DataFolders folders = new();
    private readonly List<(Traveller Traveller, BattleServerPlayer Player)> online = [];
    private readonly OpenWorld world;
    /// <summary>
    /// The world's time in seconds; Pass alone moves it on, so nothing happens between two calls of
    /// Pass except what a test asks for directly.
    /// </summary>
    private double now;

    public FightsTests()
    {
        var tables = new TableCompiler(Path.Combine(ColumnList.FindConfigFolder(), "../../../sample/Tables"), null).Compile().Design;
        var ground = new QVMapData { cellNumX = 200, cellNumZ = 200, datas = new QVCellData[200 * 200] };
        // Every cell is filled with an empty one, which makes the town open ground of 200 by 200
        // cells.
        for (var i = 0; i < ground.datas.Length; i++)
            ground.SetCellData(i % 200, i / 200, new QVCellData());
        world = new OpenWorld(new WorldData(tables, new Dictionary<uint, QVMapData> { [Town] = ground }), static () => { }, now, 5);
    }

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Players_fight_when_both_want_to_and_others_watch()
    {
        var (mira, odo, tam) = (Enter(1), Enter(2), Enter(3));
        world.AskForBattle(mira.Traveller, odo.Traveller.Id, 0);
        Assert.Contains(odo.Player.Heard, static line => line.StartsWith("2101") && line.Contains("{506095}") && line.Contains("Role1"));
        // Asking another player is an invitation: he hears of it, but there is no battle until he
        // asks back.
        Assert.Null(world.Fights.Find(odo.Traveller.Id));
        world.AskForBattle(odo.Traveller, mira.Traveller.Id, 0);
        var battle = world.Fights.Find(mira.Traveller.Id)!;
        Assert.Same(battle, world.Fights.Find(odo.Traveller.Id));

        // a watcher is let in when orders are given, and the round waits for him, but not for ever
        tam.Player.Silence.Add("1148/4");
        world.AskForBattle(tam.Traveller, mira.Traveller.Id, 0);
        // The request to watch isn't granted at once; the line comes within the following 8
        // seconds.
        Assert.False(tam.Player.HasHeard("1148 action=4"));
        Pass(8);
        Assert.True(tam.Player.HasHeard("1148 action=4 watched=1000001"));
        // Eight seconds on, the battle is still in the first round, as the watcher has not
        // answered.
        Assert.Equal((BattlePhase.Ordering, 1), (battle.Phase, battle.Round));
        tam.Player.Silence.Clear();
        Pass(5);
        Assert.True(battle.Round > 1);
        Assert.True(tam.Player.HasHeard("1041 phase=5"));

        Finish(battle);
        // Both fighters are told the result in phase 17; a watcher gets phase 10 and no result.
        Assert.All([mira, odo], one => Assert.True(one.Player.HasHeard("1041 phase=17 mode=1")));
        Assert.True(tam.Player.HasHeard("1041 phase=10"));
        Assert.False(tam.Player.HasHeard("1041 phase=17"));

        // to watch it again, a client loads the ring once more, and has nobody of the town in it
        mira.Player.Heard.Clear();
        world.Arrive(mira.Traveller);
        // Arriving tells nothing as long as he hasn't left the battle, even though it is over.
        Assert.Empty(mira.Player.Heard);

        tam.Player.Heard.Clear();
        world.LeaveBattle(tam.Traveller);
        Pass(1);
        // After leaving and one more second the watcher is shown the people of the town again,
        // here Odo with the id 1000002.
        Assert.Contains(tam.Player.Heard, static line => line.StartsWith("2102 player=1000002"));
    }

    [Fact]
    public void Who_waits_to_watch_may_fight_instead()
    {
        var (mira, odo) = (Enter(1), Enter(2));
        world.AskForBattle(mira.Traveller, Wren, 0);
        world.AskForBattle(odo.Traveller, mira.Traveller.Id, 0);
        // This must follow without a Pass, while the wish to watch is still waiting. His own fight
        // then replaces the wish, so he is never let in as a watcher.
        world.AskForBattle(odo.Traveller, Gustling, 0);
        Finish(world.Fights.Find(odo.Traveller.Id)!);
        Assert.True(odo.Player.HasHeard("1041 phase=17"));
        Assert.False(odo.Player.HasHeard("1148 action=4"));
    }

    [Fact]
    public void The_road_leads_past_every_trainer_to_the_lighthouse_and_then_to_the_strays_that_are_missing()
    {
        var mira = Enter(1);
        var role = mira.Traveller.Role;
        var road = new List<uint>();
        // Goal gives the next fight for what the role has won so far, and 0 when nothing is left.
        while (world.Fights.Goal(role) is var goal and not 0)
        {
            // Stops the test if Goal should keep naming fights without end.
            Assert.InRange(road.Count, 0, 20);
            // what is next can be done at once
            world.AskForBattle(mira.Traveller, 0, goal);
            Assert.True(world.Fights.Find(role.Id) != null, $"{goal}");
            // The fight is given up and the win written into the role by hand, so the road is
            // followed without playing it. The second that passes lets the world free the player
            // before the next request.
            world.LeaveBattle(mira.Traveller);
            Pass(1);
            road.Add(goal);
            role.Won.Add(goal);
            role.HasTakenIn = true;
        }
        // Puddlet and Mosskin have been with her from the first evening on
        Assert.Equal([1009u, 1011u, 1220u, 1225u, 1230u, 1235u, 1240u, 1245u, 1002u, 1006u, 1007u, 1008u, 1010u, 1250u, 1251u], road);
    }

    [Theory]
    [InlineData(BattlePhase.Loading)]
    [InlineData(BattlePhase.ChoosingFirst)]
    [InlineData(BattlePhase.ShowingFirst)]
    [InlineData(BattlePhase.Ordering)]
    [InlineData(BattlePhase.Showing)]
    [InlineData(BattlePhase.ShowingStatuses)]
    [InlineData(BattlePhase.Replacing)]
    [InlineData(BattlePhase.ShowingReplaced)]
    public void A_battle_waits_for_who_lost_the_line(BattlePhase phase)
    {
        // Two roles, 1 and 2, keep the two runs apart in the same world.
        foreach (var isMended in new[] { true, false })
        {
            var mira = Enter(isMended ? 1u : 2u);
            world.AskForBattle(mira.Traveller, Wren, 0);
            var battle = world.Fights.Find(mira.Traveller.Id)!;
            for (var steps = 0; battle.Phase != phase; steps++)
            {
                // Steps of 0.1 seconds are fine enough to catch each phase; 3000 of them give the
                // battle 300 seconds to reach it.
                Assert.InRange(steps, 0, 3000);
                Pass(0.1);
            }
            Break(mira);
            // 50 seconds are not enough to end the battle: it stands still in its phase. The next
            // test shows that 61 are.
            Pass(50);
            Assert.Equal(phase, battle.Phase);
            mira = Enter(isMended ? 1u : 2u, isMended, mira.Traveller.Role);
            // A mended line is told of the battle at once with 1148 and 1310, while a new sign-in
            // first hears 1110. Enter lets no time pass in either case, so Heard holds just what
            // the welcome sent.
            Assert.Equal(isMended ? ["1148", "1310"] : ["1110"], mira.Player.Heard.Select(static line => line.Split(' ')[0]));
            // Finishing proves that the battle picks up again from each phase, with the returned
            // player answering.
            Finish(battle);
            Assert.True(mira.Player.HasHeard("1041 phase=17"));
        }
    }

    [Fact]
    public void Who_stays_away_loses_and_hears_of_it()
    {
        var mira = Enter(1);
        world.AskForBattle(mira.Traveller, Gustling, 0);
        Pass(1);
        Break(mira);
        Pass(61);
        // After 61 seconds without him the battle is gone from the list, but its end is kept until
        // he is back, and then told in two lines.
        Assert.Null(world.Fights.Find(mira.Traveller.Id));
        mira = Enter(1, true, mira.Traveller.Role);
        Assert.StartsWith("1041 phase=10", mira.Player.Heard[0]);
        Assert.StartsWith("1041 phase=17 mode=32 won=0 end=3", mira.Player.Heard[1]);
        // He must leave the lost battle, and a moment must pass, before the same stray can be
        // fought again.
        world.LeaveBattle(mira.Traveller);
        Pass(1);
        world.AskForBattle(mira.Traveller, Gustling, 0);
        Assert.NotNull(world.Fights.Find(mira.Traveller.Id));
    }

    [Fact]
    public void Who_has_signed_in_anew_hears_of_the_end_in_the_town()
    {
        var mira = Enter(1);
        world.AskForBattle(mira.Traveller, Gustling, 0);
        Pass(1);
        Break(mira);
        // The line breaks again on the way to the town, before the battle could call him back.
        mira = Enter(1, role: mira.Traveller.Role);
        Break(mira);
        Pass(61);
        mira = Enter(1, true, mira.Traveller.Role);
        // Unlike a player whose battle was still on his screen, he gets no closing lines, since he
        // signed in anew in between. A second later he stands in the town.
        Assert.False(mira.Player.HasHeard("1041"));
        Pass(1);
        Assert.NotNull(mira.Traveller.Scene);
        Assert.False(mira.Traveller.IsElsewhere);
    }

    [Fact]
    public void Whoever_leaves_a_battle_gives_up_and_is_free()
    {
        var (mira, odo) = (Enter(1), Enter(2));
        world.AskForBattle(mira.Traveller, odo.Traveller.Id, 0);
        world.AskForBattle(odo.Traveller, mira.Traveller.Id, 0);
        Pass(5);
        world.LeaveBattle(odo.Traveller);
        Pass(1);
        // The one who stays is told that the other went and that he has won; the one who left
        // hears no result.
        Assert.True(mira.Player.HasHeard("1041 phase=11 value=1"));
        Assert.True(mira.Player.HasHeard("1041 phase=17 mode=1 won=1 end=1"));
        Assert.False(odo.Player.HasHeard("1041 phase=17"));

        // the fight before must be won first, and people who don't fight don't
        foreach (var (whom, fight) in new[] { (Wren, 1225u), (10002u, 0u), (0u, 1225u), (4711u, 0u) })
        {
            odo.Player.Heard.Clear();
            world.AskForBattle(odo.Traveller, whom, fight);
            // Each refusal is one 2101 line and nothing else. Heard is emptied before each
            // request, so a line of the last one can't be counted.
            Assert.StartsWith("2101", Assert.Single(odo.Player.Heard));
        }
        world.AskForBattle(odo.Traveller, 0, 1235);
        // The reason and its parts are joined by tabs, and the last part is the number of the
        // town.
        Assert.EndsWith("text={506091}\t{503102}\t{1010600}", odo.Player.Heard[^1]);
    }

    [Theory]
    [InlineData(Pebblin, 0, true)]
    [InlineData(0, PebblinMayClimbIn, false)] // one that ran after him, somewhere else
    public void A_stray_that_lives_with_somebody_is_missing_where_it_was_until_the_next_one_comes(uint asked, uint fight, bool isMissing)
    {
        // The id must be the one Enter gives to player 1, because player and role are matched by
        // it.
        var role = new Role { Id = 1_000_001, Server = "s25", Name = "Mira", Scene = Town, X = 100, Z = 100 };
        role.Keep(Lantern, 90);
        var mira = Enter(1, role: role);
        // Every order uses the lantern, so the battle ends by taking the stray in, which is end=2,
        // and not by beating it.
        mira.Player.Orders = static (_, _) => new Order(OrderKind.Item, Lantern);
        world.AskForBattle(mira.Traveller, asked, fight);
        Finish(world.Fights.Find(role.Id)!);
        Assert.True(mira.Player.HasHeard("1041 phase=17 mode=32 won=1 end=2"));

        // The stray that was asked by its own number is gone from its place; one met through a
        // fight number leaves the town as it was. Gustling is there in both cases.
        Assert.Equal((!isMissing, true), Seen());
        Pass(600);
        Assert.Equal((true, true), Seen());

        (bool Pebblin, bool Gustling) Seen()
        {
            // Leaving comes first, because arriving says nothing while he is still in the battle.
            // Clearing Heard then leaves just the people he is shown now.
            world.LeaveBattle(mira.Traveller);
            mira.Player.Heard.Clear();
            world.Arrive(mira.Traveller);
            return (Sees(Pebblin), Sees(Gustling));
        }

        // The space after the number keeps a longer number with the same beginning from matching.
        bool Sees(uint stray) => mira.Player.Heard.Exists(line => line.Contains($" person={stray} "));
    }

    [Fact]
    public void Who_has_seen_a_round_hears_that_another_is_away()
    {
        var (mira, odo) = (Enter(1), Enter(2));
        world.AskForBattle(mira.Traveller, odo.Traveller.Id, 0);
        world.AskForBattle(odo.Traveller, mira.Traveller.Id, 0);
        var battle = world.Fights.Find(mira.Traveller.Id)!;
        // Mira doesn't answer this phase by herself, so the battle is still in it after 20 seconds
        // and the test can report for her.
        mira.Player.Silence.Add("1041/5");
        Pass(20);
        Assert.Equal(BattlePhase.Showing, battle.Phase);
        Break(odo);
        battle.Report(mira.Traveller.Id, (short)battle.Phase, battle.Round);
        // Her report brings the list of who is ready: she is, and Odo, whose line broke, is not.
        Assert.EndsWith($"player={mira.Traveller.Id} ready=1 player={odo.Traveller.Id} ready=0", mira.Player.Heard[^1]);
    }

    private (Traveller Traveller, BattleServerPlayer Player) Enter(uint number, bool isMended = false, Role? role = null)
    {
        var player = new BattleServerPlayer(1_000_000 + number, (int)number);
        role ??= new Role { Id = player.Id, Server = "s25", Name = "Role" + number, Scene = Town, X = 100, Z = 100 };
        var traveller = world.Join(role, player.Hear);
        // Loading can be set only now, as it needs the traveller, and joining needs the player's
        // Hear.
        player.Load = () => world.Arrive(traveller);
        online.Add((traveller, player));
        world.Welcome(traveller, isMended);
        // A new player without a battle is given one step to get into the town. For the others no
        // time passes, so that tests can look at the very first lines they hear.
        if (world.Fights.Find(role.Id) == null && !isMended)
            Pass(0.1);
        return online[^1];
    }

    private void Break((Traveller Traveller, BattleServerPlayer Player) one)
    {
        // The pair is found by value, so it must be the one the last Enter returned. Once removed,
        // the player no longer acts in Pass.
        online.Remove(one);
        world.Leave(one.Traveller);
    }

    private void Finish(Battle battle)
    {
        for (var steps = 0; battle.Phase != BattlePhase.Over; steps++)
        {
            Assert.InRange(steps, 0, 20000);
            Pass(0.1);
        }
        // The half second after the end lets the closing lines reach the players.
        Pass(0.5);
    }

    private void Pass(double seconds)
    {
        for (var end = now + seconds; now < end;)
        {
            // The world steps first and the players act on what they have just heard, so their
            // answers count from the next step on. Time goes in steps of 0.1, and a remainder
            // takes a whole step: 0.25 makes three.
            world.Fights.Step(now += 0.1);
            foreach (var (traveller, player) in online)
                player.Act(world.Fights.Find(traveller.Id));
        }
    }
}
