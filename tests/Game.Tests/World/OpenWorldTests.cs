/*
 * Drives OpenWorld directly, with a list of strings in place of each client's connection. Enter
 * joins a role, places it and reports its scene as loaded; from then on the messages for that
 * traveller collect in its own list, and the tests compare them by their leading number and
 * fields. Time moves only when a test calls Step, by way of Pass or its own loop, so walks and
 * waits do not depend on the machine. The field saved counts calls of the callback given to the
 * world. The fields, goods and people come from TwoFields.
 */
using Sample.Servers;

namespace Game.Tests;

/// <summary>The servers' world, without lines.</summary>
public sealed class OpenWorldTests : IDisposable
{
    private const uint Field = TwoFields.Field, Meadow = TwoFields.Meadow;

    private readonly DataFolders folders = new();
    private readonly OpenWorld world;
    private double now;
    private int saved;

    public OpenWorldTests() => world = new OpenWorld(TwoFields.Make(), () => saved++, now);

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Players_see_each_other_come_walk_and_go()
    {
        var (mira, heard) = Enter(1, Field, 10, 10);
        var (odo, _) = Enter(2, Field, 12, 10);
        Assert.Contains(heard, static line => line.StartsWith("2102 player=1000002 name=Role2"));
        heard.Clear();
        // The kind byte of a report is 1 for setting out towards a place, 2 for standing still
        // there and 0 for a place passed on the way.
        world.Report(odo, odo.Id, 1, 12, 20);
        Pass(1);
        world.Report(odo, odo.Id, 2, 12, 20);
        world.Leave(odo);
        // Cutting at " unused" drops the trailing fields. Four other players, whose ids begin with
        // 9000000, are in the world too, so lines about them are left out before the exact
        // comparison.
        Assert.Equal(
            ["1005 player=1000002 direction=0 kind=1 x=12 z=20", "1005 player=1000002 direction=0 kind=2 x=12 z=20", "1010 step=141 player=1000002"],
            heard.Select(static line => line.Split(" unused")[0]).Where(static line => !line.Contains("player=9000000")));

        // after each scene that a client loads it is told anew
        heard.Clear();
        world.Arrive(mira);
        Assert.Equal(4, heard.Count(static line => line.StartsWith("2102 player=9000000")));
        Assert.Single(heard, static line => line.StartsWith("2103 person=10001"));
        // The companion's id is the player's plus 1,000,000,000: 1000001 becomes 1001000001.
        Assert.Single(heard, static line => line.StartsWith("2102 player=1000001") && line.Contains("companion=1001000001"));
    }

    [Fact]
    public void Everybody_sees_who_leads_now_and_nobody_changes_that_in_a_battle()
    {
        var (mira, heard) = Enter(1, Field, 10, 10);
        var (_, others) = Enter(2, Field, 12, 10);
        var (first, second, last) = (mira.Role.Strays[0], mira.Role.Strays[1], mira.Role.Strays[2]);
        others.Clear();
        world.ShowStrays(mira, second.Id);
        Assert.StartsWith($"2111 count=3 stray={second.Id} kind={second.Kind} ", heard[^1]);
        // The chosen stray moves to the front and the rest keep their order. The companion follows
        // from whoever is first.
        Assert.Equal([second, first, last], mira.Role.Strays);
        Assert.Equal(second.Kind, mira.Role.Companion);
        // Others learn of the new companion by seeing the player vanish (1010) and appear again
        // (2102), so the order of the two matters.
        Assert.Equal(["1010 step=141 player=1000001", "2102 player=1000001"], others.Select(static line => line.Split(" unused")[0].Split(" name")[0]));
        Assert.Contains($" companion=1001000001 model={second.Kind} ", others[^1]);

        // This flag stands for being in a battle: the request is then dropped without an answer,
        // and the companion stays the second stray.
        mira.IsElsewhere = true;
        heard.Clear();
        world.ShowStrays(mira, first.Id);
        Assert.Empty(heard);
        Assert.Equal(second.Kind, mira.Role.Companion);
    }

    /// <summary>
    /// Each case starts at (30, 10). The wall stands at x=40, so x=50 lies behind it; 38 is reached
    /// without a kind 1 report before it; and adding 1 to the id names the other player.
    /// </summary>
    [Theory]
    [InlineData("through a wall", 0, "1 50 10")]
    [InlineData("out of the field", 0, "1 500 10")]
    [InlineData("without a walk", 0, "2 38 10")]
    [InlineData("faster than he runs", 0, "1 30 30", "2 30 30")]
    [InlineData("as somebody else", 1, "1 12 10")]
    public void What_cannot_be_changes_nothing(string step, uint other, params string[] reports)
    {
        var (mira, heard) = Enter(1, Field, 30, 10);
        var (_, others) = Enter(2, Field, 12, 10);
        heard.Clear();
        foreach (var report in reports)
        {
            // Cleared before each report, so that only what follows the last one is compared. In
            // the case with two reports the first is a valid walk.
            others.Clear();
            var words = report.Split(' ').Select(ushort.Parse).ToList();
            world.Report(mira, mira.Id + other, (byte)words[0], words[1], words[2]);
            Pass(0.5);
        }
        Assert.True(heard.Exists(static line => line.StartsWith("1110 server=1 scene=1")), step);
        Assert.Equal(["1010 step=141 player=1000001"], others.Select(static line => line.Split(" unused")[0]).Where(static line => !line.Contains("player=9")));
        // The room above z=10 is for the runner: his first walk is accepted and goes on for half a
        // second before the claim to stand 20 units away is refused.
        Assert.InRange(mira.Role.X, 30, 31);
        Assert.InRange(mira.Role.Z, 10, 18);

        // until his client has loaded the scene again, nothing he says counts
        heard.Clear();
        world.Report(mira, mira.Id, 1, 31, 10);
        Assert.Empty(heard);
        world.Arrive(mira);
        world.Report(mira, mira.Id, 1, 31, 10);
        Assert.DoesNotContain(heard, static line => line.StartsWith("1110"));
    }

    [Fact]
    public void An_honest_client_walks_round_walls_for_minutes_without_being_put_back()
    {
        var (mira, heard) = Enter(1, Field, 10, 10);
        heard.Clear();
        // The client finds its way on its own copy of the walled grid, the same one the world uses
        // for Field. The fixed seed repeats the same targets.
        var (ground, chance) = (new Ground(TwoFields.Grid(true)), new Random(5));
        var (position, way, target, report) = (new Vector3(10, 0, 10), new List<Vector3>(), (Vector3?)null, 0.0);
        var late = new Queue<(double At, byte Kind, ushort X, ushort Z)>();
        // Simulates 239 seconds at 60 frames each. In every 600 frames the world stands still for
        // the last 30, and its next step of 31/60 makes up for them. Reports wait in the queue
        // from frame 2700 to 3179 of every 3600, which is 480 frames or eight seconds. The last
        // frame, 14339, falls outside both gaps, so the world has caught up when the places are
        // compared.
        for (var frame = 0; frame < 60 * 239; frame++)
        {
            // a stall of the servers now and then, and a line that takes a while
            if (frame % 600 < 570)
                world.Step(now += frame % 600 == 0 ? 31 / 60.0 : 1 / 60.0);
            // now and then nothing gets through for eight seconds, and then all at once
            while (frame % 600 < 570 && frame % 3600 is < 2700 or >= 3180 && late.TryPeek(out var first) && first.At <= frame / 60.0)
            {
                late.Dequeue();
                world.Report(mira, mira.Id, first.Kind, first.X, first.Z);
            }
            // An empty way means that the target is reached or that none was found. The client
            // then says that it stands, picks a cell inside the border and tries again next frame
            // if there is no way to it.
            if (way.Count == 0)
            {
                if (target != null)
                    Say(2, position);
                target = Ground.Centre(chance.Next(1, TwoFields.Size - 1), chance.Next(1, TwoFields.Size - 1));
                way = ground.FindWay(position, target.Value) ?? [];
                if (way.Count == 0)
                    continue;
                Say(1, way[0]);
            }
            if (frame / 60.0 >= report)
            {
                report = frame / 60.0 + 1;
                Say(0, position);
            }
            // Measured before the move, because MoveTowards stops exactly on the waypoint once it
            // is no more than one frame's step away.
            var reached = Vector3.Distance(position, way[0]) <= Walker.Speed / 60;
            position = Vector3.MoveTowards(position, way[0], Walker.Speed / 60);
            if (!reached)
                continue;
            way.RemoveAt(0);
            if (way.Count > 0)
                Say(1, way[0]);

            // Each report carries the time 0.05 seconds ahead at which it may be delivered. The
            // casts cut off fractions, so a reported place can be almost one unit off on each
            // axis.
            void Say(byte kind, Vector3 place) => late.Enqueue((frame / 60.0 + 0.05, kind, (ushort)place.x, (ushort)place.z));
        }
        Assert.DoesNotContain(heard, static line => line.StartsWith("1110"));
        Assert.InRange(Vector3.Distance(position, mira.Position), 0, 8);
    }

    /// <summary>On a slow machine he is ahead of time in each frame.</summary>
    [Fact]
    public void Who_says_twice_that_he_stands_is_not_put_back()
    {
        var (mira, heard) = Enter(1, Field, 10, 10);
        heard.Clear();
        // Nobody has moved yet when the second report already claims 4 of the 11 units. Both stops
        // then come after only 0.43 seconds, and the repeated one must be accepted like the first.
        world.Report(mira, mira.Id, 1, 10, 21);
        world.Report(mira, mira.Id, 0, 10, 14);
        Pass(0.43);
        world.Report(mira, mira.Id, 2, 10, 21);
        world.Report(mira, mira.Id, 2, 10, 21);
        Assert.DoesNotContain(heard, static line => line.StartsWith("1110"));
    }

    [Fact]
    public void A_new_scene_counts_only_when_the_client_has_loaded_it()
    {
        var (mira, heard) = Enter(1, Field, 70, 70);
        world.Transfer(mira, 1, Meadow);
        // The 1110 only asks the client to load the scene. Role.Scene changes in Arrive, and the
        // role then stands in the middle of cell (5, 6), at 5.5 and 6.5.
        Assert.Equal("1110 server=1 scene=2 x=5 z=6", heard[^1]);
        Assert.Equal(Field, mira.Role.Scene);
        world.Arrive(mira);
        Assert.Equal((Meadow, 5.5f, 6.5f), (mira.Role.Scene, mira.Role.X, mira.Role.Z));

        // no transfer point of this scene
        world.Transfer(mira, 1, Meadow);
        // Entry 1 belongs to Field, so from Meadow it is refused: the traveller is sent back to
        // the present place, told in whole numbers.
        Assert.Equal("1110 server=1 scene=2 x=5 z=6", heard[^1]);
    }

    [Fact]
    public void The_story_gives_each_thing_once_and_its_match_cannot_be_reported()
    {
        // Must be set before Enter, since the companion is already left out of the messages sent
        // on arrival.
        world.TellsStory = true;
        var (mira, heard) = Enter(1, Field, 10, 10);
        Assert.DoesNotContain(heard, static line => line.Contains("companion=1001000001"));
        // Pairs of what the client claims and what the world answers. Claiming IsOver too early
        // leaves the story where it is, repeating IsFollowed changes nothing, and HasFought is not
        // believed.
        foreach (var (shown, step) in new (StoryStep, StoryStep)[]
        {
            (StoryStep.IsOver, StoryStep.HasArrived), (StoryStep.IsFollowed, StoryStep.IsFollowed), (StoryStep.IsFollowed, StoryStep.IsFollowed),
            (StoryStep.HasFought, StoryStep.IsFollowed),
        })
        {
            world.GoOn(mira, shown);
            Assert.Equal($"2105 step={(byte)step}", heard[^1]);
        }
        Assert.Single(heard, static line => line.Contains("companion=1001000001"));
        // The match is ended on the role itself, not by a claim from the client; only then is
        // IsOver accepted.
        mira.Role.EndMatch();
        world.GoOn(mira, StoryStep.IsOver);
        Assert.Equal("2105 step=3", heard[^1]);
    }

    /// <summary>
    /// One purchase costs 100 and gives 2 items, so 8 cost 800 and give 16. Nine would cost 900
    /// with 400 at hand, zero is no purchase, grid 2 needs level 5, and the shop has no grid 3.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "money=300 items=2")]
    [InlineData(1, 8, "money=0 items=16")]
    [InlineData(1, 9, "refused")]
    [InlineData(1, 0, "refused")]
    [InlineData(2, 1, "refused")]
    [InlineData(3, 1, "refused")]
    public void A_shop_takes_the_price_once_or_nothing(uint grid, ushort times, string outcome)
    {
        var (mira, heard) = Enter(1, Field, 10, 10);
        mira.Role.Money = times == 8 ? 800 : 400;
        var before = (heard.Count, saved);
        world.Buy(mira, 1, grid, times);
        var (money, items) = (mira.Role.Money, mira.Role.Bag.Sum(static item => item.Amount));
        if (outcome == "refused")
        {
            Assert.Equal((400, 0), (money, items));
            Assert.StartsWith("2101", heard[^1]);
            return;
        }
        Assert.Equal(outcome, $"money={money} items={items}");
        // A purchase sends two messages, first the pile with its new amount and then the money
        // left. A refusal ends with a 2101 and leaves both as they were.
        Assert.Equal(before.Count + 2, heard.Count);
        Assert.Contains($"key=6 value={money}", heard[^1]);
        Assert.Contains($"kind=7 owner=1000001 keeper=1000001 amount={items}", heard[^2]);
        Assert.True(saved > before.saved);
    }

    [Fact]
    public void What_is_hidden_somewhere_is_found_once_by_who_goes_there_and_sold_by_nobody()
    {
        var (mira, _) = Enter(1, Field, 40, 60);
        // The hidden thing is a goods row of shop 103 whose grid is the person's id, so a client
        // could ask to buy it. That must fail, as must looking from (40, 60) when the person
        // stands at (20, 20).
        world.Buy(mira, 103, 10001, 1);
        world.LookClosely(mira, 10001);
        Assert.Empty(mira.Role.Bag);
        var (odo, heard) = Enter(2, Field, 22, 20);
        world.Describe(odo);
        Assert.EndsWith("hidden=1 person=10001", heard[^1]);
        // The first look finds the 2 items, the second finds nothing more, and 10002 is nobody in
        // the tables.
        foreach (var person in new uint[] { 10001, 10001, 10002 })
            world.LookClosely(odo, person);
        Assert.EndsWith("hidden=0", heard[^1]);
        Assert.Equal((7u, 2), (odo.Role.Bag.Single().Kind, odo.Role.Bag.Single().Amount));
    }

    /// <summary>
    /// Number 1 becomes id 1000001 and the name Role1. Join only connects the listener; the
    /// traveller's reports count after Place and Arrive, in this order.
    /// </summary>
    private (Traveller Traveller, List<string> Heard) Enter(uint number, uint scene, float x, float z)
    {
        var heard = new List<string>();
        var role = new Role { Id = 1_000_000 + number, Server = "s25", Name = "Role" + number, Scene = scene, X = x, Z = z };
        var traveller = world.Join(role, message => heard.Add(message.ToString()));
        world.Place(traveller);
        world.Arrive(traveller);
        return (traveller, heard);
    }

    private void Pass(double seconds)
    {
        // Steps of one frame, as a running server would take; the last may pass the end by less
        // than a frame.
        for (var end = now + seconds; now < end;)
            world.Step(now += 1 / 60.0);
    }
}
