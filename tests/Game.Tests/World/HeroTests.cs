/*
 * Walks the hero over a field of half-unit cells by target, by touch and by key, in a game that is
 * signed in to a server running beside it. HeroStep lets him breathe in each frame, so game.Step
 * and Host.Step both move him. Reports reads the server's transcript from the index kept in start,
 * which makes the messages of his walk, and any correction sent back, part of the checks. The
 * constructor signs up, sets the grid, the camera and the hero's place, and then enters the scene;
 * the tests begin from there.
 */
using Sample.Servers;

namespace Game.Tests;

/// <summary>The hero on a field with a wall, together with a server that checks each of his steps.</summary>
public sealed class HeroTests : IDisposable
{
    private readonly OnlineGame game = new(new ServerOptions { World = TwoFields.Make() });
    private readonly int start;

    public HeroTests()
    {
        game.SignUp();
        var scene = GameInstance.scene;
        scene.IsLoading = false;
        scene.SetGrid(TwoFields.Grid(true));
        // The camera looks along negative z, so up on the screen lowers z and left raises x. The
        // key tests depend on it.
        var eye = new SceneObject("Camera") { EulerAngles = new Vector3(55, 180, 0) };
        QVCamera.instance.mainCamera = eye.AddComponent<Camera>();
        Hero.ID = 1_000_001;
        Hero.Position = new Vector3(1.75f, 0, 1.75f);
        Hero.LastBreatheTime = Clock.Now;
        new SceneObject("Hero").AddComponent<HeroStep>();
        GameClient.SendEnterTransComplete();
        game.Step(0.5);
        // Taken last, so that the lines of signing up and entering don't count as reports.
        start = game.Servers.Transcript.Lines.Count;
    }

    private static MainPlayer Hero => GameInstance.hero;

    private static EStateId State => (EStateId)Hero.GetCurrentStateID();

    /// <summary>What the server heard of the hero's walk, and whether it put him right.</summary>
    private List<string> Reports => [.. game.Servers.Transcript.From(start)
        .Where(static line => line.Contains("<- 1005") || line.Contains("-> 1110")).Select(static line => line[(line.IndexOf("kind=") + 5)..])];

    public void Dispose() => game.Dispose();

    [Fact]
    public void He_walks_round_a_wall_and_reports_each_stretch()
    {
        var done = 0;
        Assert.True(Hero.AutoMoveTo(new Vector3(30.1f, 0, 2.2f), EAnimName.Run, false, () => done++));
        game.Step(9);

        Assert.Equal(new Vector3(30.1f, 0, 2.2f), Hero.Position);
        Assert.Equal((1, EStateId.esMainPlayerNone), (done, State));
        var kinds = string.Concat(Reports.Select(static report => report[0]));
        // The first digit of a report is its kind: 1 opens a stretch, 0 comes on the way, and 2
        // closes the walk once, at the very end.
        Assert.Matches("^1(0|1)+2$", kinds);
        Assert.InRange(kinds.Count(static kind => kind == '0'), 6, 9);
        // Reports count in cells: 30.1 and 2.2 are cells 60 and 4. The last stretch names the
        // target, and the stop confirms it.
        Assert.Contains("1 x=60 z=4", Reports);
        Assert.Equal("2 x=60 z=4", Reports[^1]);
    }

    [Theory]
    [InlineData(0.01)]
    [InlineData(0.7)]
    public void He_stops_before_whom_he_walks_to_however_long_a_frame_takes(double frame)
    {
        var person = new Npc(10001) { Position = new Vector3(12, 0, 1.75f), IsSelectEffect = true };
        // The person is too far away to talk to, so the touch sends him walking there.
        person.QVOnMouseUpAsButton(0);
        for (var time = 0.0; time < 3; time += frame)
        {
            Clock.SkipVirtual(frame);
            Host.Step();
        }
        // A frame of 0.7 seconds could carry him past or into the person; he must still end at
        // least 0.6 away and near enough to click.
        Assert.InRange(XUtil.CalcDistanceXZ(Hero.Position, person.Position), 0.6f, person.GetClickDistance());
        Assert.Equal(EStateId.esMainPlayerNone, State);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_talks_from_where_he_is_when_he_is_led_to_somebody_beside_him(bool navigates)
    {
        var person = GameInstance.objectManager.GetNpc(10001)!;
        (person.KindIndex, person.Position) = (10001, new Vector3(2.45f, 0, 1.75f));
        person.Appear();
        person.IsSelectEffect = true;
        var (place, talks) = (Hero.Position, 0);
        GameInstance.objectManager.signals.Talk.AddListener(_ => talks++);
        Lead();
        Clock.SkipVirtual(0.7);
        Host.Step();
        // The person is 0.7 away, which is near enough: he talks once within a single frame and
        // takes no step, whether he is led by navigation or directly.
        Assert.Equal((place, EStateId.esMainPlayerNone, 1), (Hero.Position, State, talks));

        // Who has gone before he comes says nothing.
        person.Position = new Vector3(6, 0, 1.75f);
        Lead();
        GameInstance.objectManager.DisappearObject(EObjectType.Npc, 10001);
        game.Step(2);
        // The person vanishes while he is on the way. The walk ends, and the count stays at the
        // one talk from before.
        Assert.Equal((EStateId.esMainPlayerNone, 1), (State, talks));

        void Lead()
        {
            if (navigates)
                Hero.NavigateTo(GameInstance.scene.sceneId, false, EObjectType.Npc, 10001, person.Position, 0);
            else
                Hero.AutoMoveTo(person);
        }
    }

    [Theory]
    [InlineData(2, 2)] // he stands there
    [InlineData(500, 500)]
    public void A_story_goes_on_from_a_point_that_he_has_no_way_to(float x, float z)
    {
        LuaScriptMgr.Instance.lua.Run("count = 0 function Done() count = count + 1 end function Count() return count end");
        Hero.Position = new Vector3(2, 0, 2);
        var walk = new SceneObject("Walk").AddComponent<SeqPlayMove>();
        (walk.IsHero, walk.luaFunMoveDone, walk.movePos) = (true, "Done", [new Vector3(x, 0, z), new Vector3(4, 0, 2), new Vector3(x, 0, z)]);
        walk.FireEvent();
        game.Step(3);
        // The first point can't be walked to, yet the rest of the points are gone through and the
        // Lua function runs exactly once. Lua hands its number back as a double.
        Assert.Equal(1.0, LuaScriptMgr.Instance.CallLuaFunction("Count", [])![0]);
    }

    [Fact]
    public void Another_request_takes_the_place_of_the_first()
    {
        var told = new List<int>();
        Hero.AutoMoveTo(new Vector3(10, 0, 2), EAnimName.Run, false, () => told.Add(1));
        game.Step(0.3);
        Hero.AutoMoveTo(new Vector3(2, 0, 10), EAnimName.Run, false, () => told.Add(2));
        game.Step(3);
        // The callback of the replaced walk is dropped, not called early.
        Assert.Equal([2], told);
        Assert.Equal(new Vector3(2, 0, 10), Hero.Position);

        // without a way the callback comes at once
        Hero.AutoMoveTo(Hero.Position, EAnimName.Run, false, () => told.Add(3));
        Assert.Equal([2, 3], told);
        // One stop in all: neither the replaced walk nor the one without a way reports any.
        Assert.Single(Reports, static report => report[0] == '2');
    }

    [Fact]
    public void He_strolls_around_a_place_until_the_player_signs_out()
    {
        Hero.MoveIdleEx(4, new Vector3(8, 0, 8), 1);
        game.Step(8);
        // He began almost 9 away from the place, so being within 6 of it shows that he went there.
        Assert.InRange(XUtil.CalcDistanceXZ(new Vector3(8, 0, 8), Hero.Position), 0.1f, 6);
        GameDataHelper.Clear();
        var place = Hero.Position;
        game.Step(4);
        // Clearing the game data ends the stroll; otherwise he would set off again within these 4
        // seconds.
        Assert.Equal(place, Hero.Position);
    }

    [Fact]
    public void He_runs_up_the_screen_slides_along_walls_and_stops_when_let_go()
    {
        Hero.Position = new Vector3(19, 0, 15);
        Hero.KeyMove(0, 1);
        game.Step(0.5);
        // Half a second at 7.2 a second is 3.6, from 15 down to 11.4.
        Assert.Equal(11.4f, Hero.Position.z, 0.02f);
        Assert.Equal(19, Hero.Position.x, 0.25f);

        // half to the left, which is along x here, stands the wall
        var before = Hero.Position.z;
        Hero.KeyMove(-0.7071f, 0.7071f);
        game.Step(1);
        Assert.InRange(Hero.Position.x, 19, 20);
        // The wall takes the part along x and leaves the part along z: 7.2 * 0.7071 is about 5.1
        // in a second.
        Assert.InRange(before - Hero.Position.z, 4, 5.5f);

        Hero.KeyMove(0, 0);
        var rest = Hero.Position;
        game.Step(0.5);
        // Letting go stops him on the spot, without any further glide.
        Assert.Equal((rest, EStateId.esMainPlayerNone), (Hero.Position, State));
        Assert.Single(Reports, static report => report[0] == '2');
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(8)]
    public void He_steps_past_a_post_or_a_bench_but_stands_before_a_house(int width)
    {
        var grid = TwoFields.Grid(true);
        for (var x = 60; x < 60 + width; x++)
            grid.SetCellData(x, 30, new QVCellData { BarrierType = 1 });
        // Cell row 20 is a wall from x 22.5 to 37.5, too wide to step around. The post or bench
        // lies before it in row 30, at z 15, and is half a unit wide for each cell.
        for (var x = 45; x < 75; x++)
            grid.SetCellData(x, 20, new QVCellData { BarrierType = 1 });
        GameInstance.scene.SetGrid(grid);
        Hero.Position = new Vector3(30.2f + (width - 1) / 4f, 0, 18);
        Hero.KeyMove(0, 1);
        game.Step(3);
        // He ends just before the wall at every width up to 8 cells, so he has passed the bench.
        // There he stands, though the key is still held.
        Assert.InRange(Hero.Position.z, 10.5f, 11.5f);
        Assert.InRange(Hero.Position.x, 28.5f, 34.5f);
        Assert.Equal(EStateId.esMainPlayerNone, State);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(5, false)]
    public void He_goes_round_the_corner_of_a_house_but_stands_before_its_door(float fromCorner, bool passes)
    {
        var grid = TwoFields.Grid(true);
        for (var x = 50; x < 70; x++)
        {
            for (var z = 15; z < 30; z++)
                grid.SetCellData(x, z, new QVCellData { BarrierType = 1 });
        }
        GameInstance.scene.SetGrid(grid);
        // The house reaches from x 25 to 35 and from z 7.5 to 15. He starts 1.8 or 4.8 from its
        // corner; the near one is rounded, at the other he stays before the front.
        Hero.Position = new Vector3(25 + fromCorner - 0.2f, 0, 20);
        Hero.KeyMove(0, 1);
        game.Step(4);
        Assert.Equal(passes, Hero.Position.z < 7);
    }

    [Fact]
    public void Open_ground_holds_him_up_in_no_direction()
    {
        for (var degree = 0; degree < 360; degree++)
        {
            Hero.Position = new Vector3(29.9f, 0, 25.1f);
            var (x, y) = MathF.SinCos(degree * Angles.ToRadians);
            Hero.KeyMove(x, y);
            Assert.Equal(EStateId.esKeyMove, State);
            for (var frame = 0; frame < 60; frame++)
                Host.Step();
            // A full second at 7.2 with no loss in any of the 360 directions; less would mean that
            // he caught on a cell edge of the open field.
            Assert.InRange(XUtil.CalcDistanceXZ(Hero.Position, new Vector3(29.9f, 0, 25.1f)), 6.5f, 7.3f);
        }
    }

    [Fact]
    public void Without_a_grid_he_stays_where_he_is()
    {
        GameInstance.scene.SetGrid(null);
        var place = Hero.Position;
        Hero.KeyMove(1, 0);
        Hero.AutoMoveTo(new Vector3(9, 0, 9), EAnimName.Run, true, null);
        game.Step(1);
        // Without a grid neither keys nor a target move him, and the server hears nothing.
        Assert.Equal((place, EStateId.esMainPlayerNone), (Hero.Position, State));
        Assert.Empty(Reports);
    }

    [Fact]
    public void A_steady_walk_allocates_nothing()
    {
        Hero.AutoMoveTo(new Vector3(2, 0, 38), EAnimName.Run, false, null);
        // The search for the way and the start of the walk are done in these 1.5 seconds, so that
        // just the steady part is measured.
        game.Step(1.5);
        Assert.Equal(0, Allocations.Of(() =>
        {
            Clock.SkipVirtual(1 / 60.0);
            Hero.Breathe();
        }));
        // He must still be walking, or the zero would be that of a hero who stands.
        Assert.Equal(EStateId.esAutoMoveToPos, State);
    }

    private sealed class HeroStep : Component
    {
        protected override void OnFrame() => GameInstance.hero.Breathe();
    }
}
