/*
 * Runs the servers' battles on a clock of its own and checks who wins, what is refused, how long
 * is waited and what the players are told. Start makes a battle with the given player as the first
 * side. Pass moves the clock by half seconds, stepping the battle and then letting each
 * BattleServerPlayer answer what it heard, and Finish repeats that until the battle is over. A
 * player's Orders decide its turns, with FollowHints and Think as two ways to play. The compiled
 * tables are shared by the tests, while the clock belongs to each test.
 */
using System.Text.RegularExpressions;
using Sample.Builder;
using Sample.Servers;
using Tools.Tables;

namespace Game.Tests;

/// <summary>How the servers decide battles, without lines.</summary>
public sealed partial class BattleServerTests
{
    /// <summary>
    /// Compiled once and used by the whole class, so a test must not change a row.
    /// </summary>
    private static readonly DBConfigManager tables =
        new TableCompiler(Path.Combine(ColumnList.FindConfigFolder(), "../../../sample/Tables"), null).Compile().Design;

    private const uint PaperLantern = 610001, Biscuit = 610003;
    private const uint Mist = 4001, Ring = 1_000_003;

    /// <summary>
    /// Seconds on the battles' clock. Only Pass moves it, and it runs on from one battle to the
    /// next within a test.
    /// </summary>
    private double now;

    [Fact]
    public void On_the_road_hints_are_enough_at_first_and_later_one_must_think()
    {
        var (followers, thinkers) = (WalkTheRoad(false), WalkTheRoad(true));
        // Wins out of 200, one number for each entry of fights. Thinking has to gain more than 15
        // wins in the third match and more than 10 in the fifth.
        Assert.True(followers is [> 195, > 190, > 150, > 170, > 120 and < 160, > 80 and < 130], string.Join(' ', followers));
        Assert.True(thinkers[2] > followers[2] + 15 && thinkers[4] > followers[4] + 10, string.Join(' ', thinkers));
    }

    /// <summary>How many of 200 newcomers win each match that they meet, in its order.</summary>
    private int[] WalkTheRoad(bool thinks)
    {
        // The joining list runs beside fights: its entry i joins the role after match i, and (0,
        // 0) means nobody. After 1001, for example, 300009 comes along at level 4.
        uint[] fights = [1001, 1011, 1225, 1230, 1235, 1245];
        (uint Kind, int Level)[] joining = [(300009, 4), (300007, 6), (0, 0), (0, 0), (300015, 10), (0, 0)];
        var won = new int[fights.Length];
        var elements = new Elements(tables);
        for (var seed = 0; seed < 200; seed++)
        {
            var role = Role((uint)seed);
            role.Strays.RemoveRange(1, role.Strays.Count - 1);
            for (var i = 0; i < fights.Length; i++)
            {
                var player = new BattleServerPlayer(role.Id, seed) { Orders = thinks ? Think(seed) : FollowHints(seed) };
                var battle = Start(fights[i], role, player, seed);
                // whoever comes first shows each newcomer a skill that hurts a lot
                if (i == 0)
                    Assert.Contains(battle.Sides[0].Fighters[0].Skills, slot => elements.Factor(slot.Row, battle.Sides[1].Fighters[0]) >= 2);
                Finish(battle, player);
                new Spoils(tables, new Random(seed)).Share(battle, battle.Sides[0]);
                // the others join after the first match, and those of the open wherever the road meets them
                SideMaker.Equip(role, tables);
                // The experience has to fit the level: a stray of level 4 starts where level 3
                // ends.
                if (joining[i] is var (kind, level) and not (0, 0))
                    role.Strays.Add(new Stray { Id = role.NextStray++, Kind = kind, Level = level, Experience = Growth.End(tables, level - 1) });
                won[i] += battle.Winner?.Role == role ? 1 : 0;
            }
        }
        return won;
    }

    [Fact]
    public void A_battle_says_what_it_waits_for_in_order()
    {
        var player = new BattleServerPlayer(1_000_001, 3);
        var battle = Start(1011, Role(0), player);
        Finish(battle, player);
        // Turns a line such as "1041 phase=3 round=1" into "1041/3". Steps 4 and 12 are left out,
        // so the pattern below holds the course of the battle alone: a turn runs 3, 5, perhaps 6,
        // perhaps 8 and 9 for a replacement, then 7, and the last turn ends in 10.
        var phases = string.Join(' ', player.Heard.Where(static line => line.StartsWith("1148") || line.StartsWith("1310") || line.StartsWith("1041"))
            .Select(static line => line.Split(' ')[0] + "/" + line.Split(' ')[1].Split('=')[1]).Where(static step => step is not ("1041/4" or "1041/12")));
        Assert.Matches("^1148/1 1310/2 1148/3 1041/2( 1041/3 1041/5( 1041/6)?( 1041/8 1041/9)? 1041/7)+ 1041/3 1041/5( 1041/6)? 1041/10$", phases);
    }

    [Fact]
    public void What_was_not_announced_counts_for_nothing()
    {
        // The player answers null to each request for an order, so the battle stays in Ordering
        // and the test can send its own.
        var player = new BattleServerPlayer(1_000_001, 1) { Orders = static (_, _) => null };
        var battle = Start(1001, Role(0), player);
        Pass(battle, 5, player);
        Assert.Equal((BattlePhase.Ordering, 1), (battle.Phase, battle.Round));
        Assert.False(battle.Report(player.Id, 5, 1));
        Assert.False(battle.ChooseFirst(player.Id, 102));
        // The lantern is refused although the bag holds some: 1001 starts as a Wild battle, while
        // 1002, a Catch battle, takes one.
        var (skills, others, _) = battle.Choices(battle.Sides[0]);
        (int Round, Order Order)[] wrong =
        [
            (2, new(OrderKind.Skill, skills[0])), (1, new(OrderKind.Skill, 1101801)), (1, new(OrderKind.Skill, OrderChooser.LastSkill)),
            (1, new(OrderKind.CallOut, 101)), (1, new(OrderKind.CallOut, 201)), (1, new(OrderKind.Item, PaperLantern)), (1, new((OrderKind)7, 0)),
        ];
        foreach (var (round, order) in wrong)
        {
            player.Heard.Clear();
            Assert.False(battle.Take(player.Id, round, order), $"{order}");
            // the client stops waiting, and the player chooses again
            Assert.Equal(["1041 phase=12 round=1 status=5 count=2 player=1000001 ready=1 player=10001 ready=1", "1041 phase=3 round=1 seconds="],
                player.Heard.Select(static line => line.Split("seconds=") is [var start, _] ? start + "seconds=" : line));
        }
        Assert.True(battle.Take(player.Id, 1, new Order(OrderKind.CallOut, others[0])));
        Assert.False(battle.Take(player.Id, 1, new Order(OrderKind.Skill, skills[0])));
        // The silence must be set before time passes, or the player would report step 5 itself.
        // The reports below then fail for the wrong step, the wrong round and a repetition; only
        // the awaited one counts.
        player.Silence.Add("1041/5");
        Pass(battle, 1, player);
        Assert.False(battle.Report(player.Id, 6, 1));
        Assert.False(battle.Report(player.Id, 5, 2));
        Assert.True(battle.Report(player.Id, 5, 1));
        Assert.False(battle.Report(player.Id, 5, 1));
    }

    [Fact]
    public void Whoever_says_nothing_is_ordered_for_and_waited_for_only_so_long()
    {
        var player = new BattleServerPlayer(1_000_001, 1) { Orders = static (_, _) => null, Silence = { "1041/5" } };
        var battle = Start(1001, Role(0), player);
        // Added up from the start, ordering still lasts at 29 seconds and has ended by 32,
        // although no order came; showing still lasts at 89 and has ended by 94, although no
        // report came.
        Pass(battle, 29, player);
        Assert.Equal(BattlePhase.Ordering, battle.Phase);
        Pass(battle, 3, player);
        Assert.Equal(BattlePhase.Showing, battle.Phase);
        Pass(battle, 57, player);
        Assert.Equal(BattlePhase.Showing, battle.Phase);
        Pass(battle, 5, player);
        Assert.Equal((BattlePhase.Ordering, 2), (battle.Phase, battle.Round));

        // From here the side needs no orders from its player, and 70 seconds outlast the wait for
        // the report that is still withheld.
        Assert.True(battle.Automate(player.Id, true));
        Pass(battle, 70, player);
        Assert.NotEqual(2, battle.Round);
    }

    /// <summary>A client leaves a battle, and loses it, when it hears nothing for a little more than a minute.</summary>
    [Fact]
    public void Who_waits_for_a_broken_line_hears_of_it_until_he_has_won()
    {
        var (staying, leaving) = (new BattleServerPlayer(1_000_001, 1) { Orders = static (_, _) => null }, new BattleServerPlayer(1_000_002, 2));
        var maker = new SideMaker(tables);
        var battle = new Battle(
            tables, 0, 1010800, BattleMode.Players, maker.Player(Role(0), 200001, staying.Hear, 1), maker.Player(Role(1), 200001, leaving.Hear, 2), 1, now);
        Pass(battle, 15, staying, leaving);
        // Leaving and returning each send the waiting player one message, and the battle holds for
        // at least 59 seconds after each. The other player isn't passed to Pass any more, so it
        // answers nothing after Return and counts as away within 61 seconds.
        foreach (var change in (Action[])[() => battle.Leave(leaving.Id), () => battle.Return(leaving.Id, leaving.Hear)])
        {
            staying.Heard.Clear();
            change();
            Assert.Equal(["1041 phase=12 round=1 status=5 count=2 player=1000001 ready=0 player=1000002 ready=0"], staying.Heard);
            Pass(battle, 59, staying);
            Assert.Equal(BattlePhase.Ordering, battle.Phase);
        }
        Pass(battle, 2, staying);
        Assert.Equal((Sample.Servers.BattleEnd.Away, staying.Id), (battle.End, battle.Winner!.Owner));
    }

    [Theory]
    [InlineData(true, 100, 0, 20)] // in a hundred
    [InlineData(true, 50, 60, 90)]
    [InlineData(false, 100, 0, 10)]
    [InlineData(false, 20, 40, 70)]
    public void A_stray_climbs_into_a_lantern_when_it_is_tired(bool isFirst, int health, int least, int most)
    {
        var caught = 0;
        for (var seed = 0; seed < 300; seed++)
        {
            var role = Role(0);
            // A first catch is expected to be easier: at half health it succeeds 60 to 90 times in
            // a hundred, while a later one at a fifth of the health succeeds 40 to 70 times.
            role.HasTakenIn = !isFirst;
            var player = new BattleServerPlayer(role.Id, seed) { Orders = static (battle, _) => battle.Round == 1 ? new Order(OrderKind.Item, PaperLantern) : null };
            var battle = Start(1002, role, player, seed);
            var stray = battle.Sides[1].Fighters[0];
            // Starting from full health, this leaves the wanted share: with MaxLife 40 and health
            // 20 the change is 8 - 40 = -32.
            stray.Change(stray.MaxLife * health / 100 - stray.MaxLife);
            Pass(battle, 4, player);
            caught += battle.End == Sample.Servers.BattleEnd.Caught ? 1 : 0;
        }
        Assert.InRange(caught / 3.0, least, most);
    }

    [Fact]
    public void Strays_are_caught_and_kept_with_what_was_won()
    {
        var (role, caught) = (Role(0), 0);
        const uint Weakest = 300002;
        // With the three strays that the role has already, these make six, the weakest at index 4.
        // The one caught makes seven: it takes index 4, and the weakest moves to the end.
        foreach (var (kind, level) in new[] { (300004u, 9), (Weakest, 1), (300006u, 9) })
            role.Strays.Add(new Stray { Id = role.NextStray++, Kind = kind, Level = level });
        for (var seed = 0; caught == 0; seed++)
        {
            Assert.InRange(seed, 0, 20);
            var player = new BattleServerPlayer(role.Id, seed)
            {
                Orders = static (battle, side) => battle.Round == 1 ? new Order(OrderKind.Item, PaperLantern) : null,
            };
            // Puts in the lantern that this try uses up, so each try has one and the pile doesn't
            // shrink from try to try.
            role.Keep(PaperLantern, 1);
            var lanterns = role.Bag.Single(static pile => pile.Kind == PaperLantern).Amount;
            var battle = Start(1002, role, player, seed);
            battle.Sides[1].Fighters[0].Change(-20);
            Pass(battle, 4, player);
            Assert.Equal(lanterns - 1, role.Bag.Find(static pile => pile.Kind == PaperLantern)?.Amount ?? 0);
            Assert.True(player.HasHeard(lanterns == 1 ? "1009 action=3" : "1008 action=1"));
            if (battle.Phase != BattlePhase.Over)
                continue;
            Assert.Equal((Sample.Servers.BattleEnd.Caught, role), (battle.End, battle.Winner?.Role));
            var result = new Spoils(tables, new Random(1)).Share(battle, battle.Sides[0])[0].ToString();
            Assert.StartsWith("1041 phase=17 mode=32 won=1 end=2", result);
            Assert.Contains("award=2 kind=300010 amount=1", result);
            caught++;
        }
        // it comes along instead of the weakest
        Assert.Equal((7, 300010u, Weakest), (role.Strays.Count, role.Strays[4].Kind, role.Strays[^1].Kind));
        Assert.True(role.Strays[0].Experience > 640);
        Assert.Equal(75, role.Experience);
    }

    /// <summary>Whoever only adds up what he hears knows the health, statuses and uses of all.</summary>
    [Fact]
    public void The_records_tell_all_that_changes()
    {
        var (kinds, seen) = (tables.cfgEudemonBaseMgr.ItemTable.Keys, new HashSet<string>());
        for (var seed = 0; seed < 60; seed++)
        {
            var chance = new Random(seed);
            var sides = new List<Side>();
            var players = new List<BattleServerPlayer>();
            foreach (var place in new[] { 1, 2 })
            {
                var role = Role((uint)place);
                role.Strays.Clear();
                role.Strays.AddRange(Enumerable.Range(1, 4).Select(id => new Stray { Id = (uint)id, Kind = kinds[chance.Next(kinds.Count)], Level = chance.Next(1, 30) }));
                players.Add(new BattleServerPlayer(role.Id, seed + place));
                sides.Add(new SideMaker(tables).Player(role, 200001, players[^1].Hear, place));
            }
            var battle = new Battle(tables, 0, 1010800, BattleMode.Players, sides[0], sides[1], seed, now);
            // Adds up what the records say, under keys such as "life of 101", "4001 on 101" and
            // "uses of 1101801 by 101". The ordinal order matters, since the statuses are compared
            // with a list sorted in the same way.
            var told = new SortedDictionary<string, int>(StringComparer.Ordinal);
            for (var read = 0; battle.Phase != BattlePhase.Over;)
            {
                // Half a second is one step, so the tally is compared after each of them. Only the
                // first player's lines are read, and they have to account for both sides.
                Pass(battle, 0.5, [.. players]);
                for (; read < players[0].Heard.Count; read++)
                    Add(players[0].Heard[read]);
                foreach (var fighter in sides.SelectMany(static side => side.Fighters))
                {
                    // The tally starts at 0 with full health: losses of 10 and 15 and a gain of 5
                    // add up to -20, which is a Life of 60 out of 80.
                    Assert.Equal(fighter.Life - fighter.MaxLife, told.GetValueOrDefault($"life of {fighter.Id}"));
                    Assert.Equal(fighter.Statuses.Select(one => $"{one.Row.id} on {fighter.Id}").Order(StringComparer.Ordinal),
                        told.Where(one => one.Key.EndsWith($"on {fighter.Id}") && one.Value > 0).Select(static one => one.Key));
                    Assert.All(fighter.Skills, slot => Assert.Equal(slot.Uses, told.GetValueOrDefault($"uses of {slot.Row.id} by {fighter.Id}")));
                }
            }

            void Add(string line)
            {
                foreach (Match record in RecordText().Matches(line))
                {
                    var (type, target, status, data) = (record.Groups[1].Value, record.Groups[2].Value, record.Groups[3].Value, int.Parse(record.Groups[4].Value));
                    seen.Add($"{type}/{(type == "20" ? data : 0)}");
                    // Types 1 and 2 carry changes and are added up. Type 4 carries the value
                    // itself and replaces what was there, so a 0 ends the status.
                    if (type == "1")
                    {
                        told[$"life of {target}"] = told.GetValueOrDefault($"life of {target}") + data;
                        // what always hits by its tip misses nobody whom no mist hides
                        if (status == "0" && told.GetValueOrDefault($"{Mist} on {Ring}") == 0)
                            Assert.NotEqual(1000u, tables.cfgMagicBaseMgr[uint.Parse(SkillText().Match(line).Groups[1].Value)]!.hit);
                    }
                    else if (type == "2")
                        told[$"uses of {status} by {target}"] = told.GetValueOrDefault($"uses of {status} by {target}") + data;
                    else if (type == "4")
                        told[$"{tables.cfgMagicBaseMgr[uint.Parse(status)]!.type} on {target}"] = data;
                    else if (type is "20" or "21")
                        Lay(uint.Parse(status), target, data);
                }
            }

            // A status with a sort other than 0 pushes out those of its type on the same target.
            // Any value of how but 1 leaves a 0 behind, which the comparison above takes for no
            // status.
            void Lay(uint status, string target, int how)
            {
                var added = tables.cfgBuffBaseMgr[status]!;
                foreach (var key in told.Keys.Where(key => key.EndsWith($" on {target}")).ToList())
                {
                    if (added.sort != 0 && tables.cfgBuffBaseMgr[uint.Parse(key.Split(' ')[0])]!.type == added.type)
                        told.Remove(key);
                }
                told[$"{status} on {target}"] = how == 1 ? 1 : 0;
            }
        }
        // Each kind of record listed has to come up in the 60 battles, and no other may, so this
        // also fails when the random sides no longer bring one of them about.
        Assert.Equal(["0/0", "1/0", "11/0", "16/0", "17/0", "2/0", "20/1", "20/3", "20/4", "21/0", "4/0", "9/0"], seen.Order(StringComparer.Ordinal));
    }

    [GeneratedRegex(@"^1042 .*? skill=(\d+)")]
    private static partial Regex SkillText();

    [GeneratedRegex(@"type=(\d+) target=(\d+) status=(\d+) sort=\d+ data=(-?\d+)")]
    private static partial Regex RecordText();

    /// <summary>A newcomer who takes the attack with the strongest hint, and knows nothing else.</summary>
    private static Func<Battle, Side, Order?> FollowHints(int seed)
    {
        var (chance, elements) = (new Random(seed), new Elements(tables));
        return (battle, side) =>
        {
            var (skills, others, _) = battle.Choices(side);
            if (side.MustReplace)
                return new Order(OrderKind.CallOut, others[chance.Next(others.Count)]);
            var attacks = skills.Select(static id => tables.cfgMagicBaseMgr.GetConfig(id)!).Where(static skill => skill.power > 0);
            // Attacks with the same factor fall into one group, and chance picks within the
            // highest: factors 2, 1 and 2 leave two to choose from. Without an attack strongest is
            // null, and the first skill on offer or else LastSkill is taken. The foe is read from
            // the second side, so this suits only a player on the first.
            var strongest = attacks.GroupBy(skill => elements.Factor(skill, battle.Sides[1].Current!)).MaxBy(static hint => hint.Key)?.ToList();
            return new Order(OrderKind.Skill, strongest?[chance.Next(strongest.Count)].id ?? skills.FirstOrDefault(OrderChooser.LastSkill));
        };
    }

    /// <summary>One who also sends whom the hints speak for, and has a biscuit ready for the weary.</summary>
    private static Func<Battle, Side, Order?> Think(int seed)
    {
        var (follow, elements) = (FollowHints(seed), new Elements(tables));
        return (battle, side) =>
        {
            var (_, others, items) = battle.Choices(side);
            var (own, foe) = (side.Current!, battle.Sides[1].Current!);
            var best = side.Others.Where(one => others.Contains(one.Id)).MaxBy(Suits);
            // Only a strictly better factor is worth the turn, so equals don't change places. When
            // nobody can be called, best is null, and MustReplace counts on somebody being there.
            if (side.MustReplace || best != null && Suits(best) > Suits(own))
                return new Order(OrderKind.CallOut, best!.Id);
            // The biscuit is for less than a third of the health: out of 80, a life of 26 takes it
            // (78 < 80) and 27 doesn't (81).
            return own.Life * 3 < own.MaxLife && items.Contains(Biscuit) ? new Order(OrderKind.Item, Biscuit) : follow(battle, side);

            double Suits(Fighter one) => one.Skills.Where(static slot => slot.Row.power > 0).Max(slot => elements.Factor(slot.Row, foe));
        };
    }

    private static Role Role(uint number)
    {
        var role = new Role { Id = 1_000_001 + number, Server = "s25", Name = "Role" + number };
        SideMaker.Equip(role, tables);
        role.Keep(PaperLantern, 5);
        role.Keep(610003, 5);
        return role;
    }

    private Battle Start(uint fight, Role role, BattleServerPlayer player, int seed = 1)
    {
        var maker = new SideMaker(tables);
        var opponent = tables.cfgTrainerMgr.GetConfig(tables.cfgPveLevelMgr.GetConfig(fight)!.trainer_id)!;
        // 1001 and 1002 are the wild and the catching match, and other numbers are fought against
        // a trainer. Even a wild opponent is looked up in the trainer table.
        var mode = fight switch { 1001 => BattleMode.Wild, 1002 => BattleMode.Catch, _ => BattleMode.Trainer };
        return new Battle(tables, fight, 1010800, mode, maker.Player(role, 200001, player.Hear, 1), mode == BattleMode.Trainer ? maker.Trainer(opponent) : maker.Wild(opponent, role), seed, now);
    }

    private void Finish(Battle battle, params BattleServerPlayer[] players)
    {
        for (var steps = 0; battle.Phase != BattlePhase.Over; steps++)
        {
            // A battle that doesn't end fails here after about 2000 seconds of its clock instead
            // of hanging the test.
            Assert.InRange(steps, 0, 2000);
            Pass(battle, 1, players);
        }
    }

    private void Pass(Battle battle, double seconds, params BattleServerPlayer[] players)
    {
        // The battle steps first and the players act after it, so what a step sends is answered
        // before the next one. Passing 1 second makes two steps.
        for (var end = now + seconds; now < end;)
        {
            battle.Step(now += 0.5);
            foreach (var player in players)
                player.Act(battle);
        }
    }
}
