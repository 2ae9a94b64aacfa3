/*
 * Tests the objects of the game world through the ObjectManager that GameInstance holds, without a
 * running client. Objects come in by the On_SC_ methods or an AppearInfo, and the tests then read
 * who exists, who appears and who shows a model. Movement runs on a virtual clock: a test skips it
 * ahead, calls Breathe on each character and stamps LastBreatheTime itself.
 */
namespace Game.Tests;

/// <summary>World objects without their models' packages: what they tell, whom they follow, and who may be seen.</summary>
public sealed class WorldObjectTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly ObjectManager objects = GameInstance.objectManager;

    public WorldObjectTests() => GameInstance.confgis = new DBConfigManager();

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Sixty_walkers_make_no_garbage()
    {
        QVScene.SetNoFilter(true);
        var walkers = Enumerable.Range(1, 60).Select(static id => new Player((uint)id)).ToList();
        foreach (var walker in walkers)
        {
            walker.Appear();
            // The goal is thousands of units off, so nobody arrives while the walk is measured.
            walker.SegmentMoveTo(new Vector3(5000, 0, 3000), 7.2f, null, EAnimName.Run);
        }
        var last = walkers[^1];
        var told = 0;
        last.AddAttrListener(EAttrObjects.Position, _ => told++);
        // One walk runs unmeasured, so that whatever is allocated only once doesn't count.
        Walk();

        Assert.Equal(0, Allocations.Of(Walk));
        // Walkers who stand still would make no garbage either; the count proves that positions
        // kept changing.
        Assert.True(told > 100);
        // A tile is half a unit wide and the cast drops the fraction: x = 12.7 gives tile 25.
        Assert.Equal([(ushort)(last.Position.x * 2), (ushort)(last.Position.z * 2)], last.TilePos);

        void Walk()
        {
            for (var frame = 0; frame < 30; frame++)
            {
                Clock.SkipVirtual(1.0 / 60);
                foreach (var walker in walkers)
                {
                    walker.Breathe();
                    // Stamped after Breathe, so that the next call still finds the time of the
                    // frame before, 1/60 s back.
                    walker.LastBreatheTime = Clock.Now;
                }
            }
        }
    }

    [Fact]
    public void Only_so_many_other_players_show_their_models()
    {
        var players = Enumerable.Range(1_000_001, 5).Select(id => objects.On_SC_PlayerAppear((uint)id)!).ToList();
        players.ForEach(objects.AppearObj);
        Assert.Equal("11100", Shown());

        objects.DisAppearObj(players[1]);
        // The place of the one who left passes to the fourth player; the fifth still waits.
        Assert.Equal("1-110", Shown());
        objects.SetMaxObject(0);
        Assert.Equal("0-000", Shown());
        objects.RemoveAllObject();
        Assert.Empty(objects.GetAllObjects());

        // The limit is set while nobody is there, and must hold for those who come later.
        objects.SetMaxObject(2);
        players = [.. players.Select(old => objects.On_SC_PlayerAppear(old.ID)!)];
        players.ForEach(objects.AppearObj);
        Assert.Equal("11000", Shown());

        // who is away keeps nobody else from being shown, nor himself
        objects.DisAppearObj(players[4]);
        objects.SetMaxObject(5);
        objects.AppearObj(players[4]);
        Assert.Equal("11111", Shown());

        // One sign per player in order: '-' is away, '1' shows his model, '0' appears without it.
        string Shown() => string.Concat(players.Select(static one => !one.IsAppear ? '-' : one.visibleModel ? '1' : '0'));
    }

    [Fact]
    public void A_scene_switch_keeps_those_who_were_announced_again_and_the_heros_own()
    {
        var (staying, leaving) = (objects.On_SC_PlayerAppear(1_000_005)!, objects.On_SC_PlayerAppear(1_000_006)!);
        var (own, stray) = (objects.On_SC_EudemonAppear(1_001_000_001)!, objects.On_SC_EudemonAppear(1_001_000_006)!);
        var person = objects.On_SC_NpcAppear(10001)!;
        GameInstance.hero.idFollowEudemon = own.ID;
        own.Appear();
        (staying.BelongScene, leaving.BelongScene, own.BelongScene, stray.BelongScene) = (1, 1, 1, 1);

        objects.AddAllRemoveFlag();
        // The new scene is set between marking and removing, as a second announcement would do it;
        // the stray keeps scene 1 and goes.
        staying.BelongScene = 2;
        objects.RemoveAllObjectNotLogic();

        Assert.Equal([staying, own], objects.GetAllObjects());
        Assert.False(own.IsAppear);
        Assert.DoesNotContain(person.ID, objects.GetObjects(EObjectType.Npc));
    }

    [Fact]
    public void An_id_belongs_to_one_object()
    {
        var point = objects.AppearTransPoint(new TransPointAppearInfo(7));
        Assert.Null(objects.On_SC_PlayerAppear(7));
        Assert.Same(point, objects.GetObject(7));
    }

    [Fact]
    public void Monsters_and_finds_pass_over_the_ids_of_gates()
    {
        AppearInfoBase Monster() => new MonsterAppearInfo(Vector3.Zero, Vector3.Zero);
        AppearInfoBase Find() => new GatherObjectAppearInfo(1, Vector3.Zero, 0);
        foreach (var make in new[] { Monster, Find })
        {
            // The gate takes the id that comes next: after 41 it gets 42, and the following find
            // must skip 42.
            objects.AppearTransPoint(new TransPointAppearInfo(make().ID + 1));
            Assert.Null(objects.GetObject(make().ID));
        }
    }

    [Fact]
    public void A_follower_walks_the_leaders_way_and_stops_short_of_him()
    {
        var (leader, pet) = (new Player(1), new Eudemon(2));
        pet.qvUnit.FollowIntervate = 1;
        leader.Position = new Vector3(10, 0, 10);
        pet.AddToUnitGroup(leader.CreateUnitGroup());
        Assert.Equal(new Vector3(10, 0, 8.5f), pet.Position);

        leader.SegmentMoveTo(new Vector3(20, 0, 10), 7.2f, null, EAnimName.Run);
        Step(1);
        leader.SegmentMoveTo(new Vector3(20, 0, 20), 7.2f, null, EAnimName.Run);
        // On the first leg x minus z grows, on the second it falls towards 0. The pet starts at
        // 1.5, so more than 4 is reached only by way of the corner.
        var bend = 0f;
        Step(4, () => bend = MathF.Max(bend, pet.Position.x - pet.Position.z));
        leader.StopMove();
        Step(1);

        Assert.InRange(Vector3.Distance(leader.Position, pet.Position), 1.4f, 2.1f);
        Assert.True(bend > 4, "It cut the corner");
        leader.visibleModel = false;
        Assert.False(pet.visibleModel);

        void Step(double seconds, Action? look = null)
        {
            for (var time = 0.0; time < seconds; time += 0.05)
            {
                Clock.SkipVirtual(0.05);
                // The leader breathes first, so the pet follows his place of the same tick.
                foreach (var one in new Character[] { leader, pet })
                {
                    one.Breathe();
                    one.LastBreatheTime = Clock.Now;
                }
                look?.Invoke();
            }
        }
    }
}
