namespace Sample.Servers;

/// <summary>
/// The world that players share: who is where, who sees whom, and what a role owns. It speaks in messages, and knows
/// nothing of the lines that carry them.
/// </summary>
public sealed class OpenWorld
{
    /// <summary>How the scene table marks those that players share.</summary>
    private const byte SharedScene = 1;

    private const int ResidentsInScene = 4;
    private const int FirstSpread = 25;
    private const uint FirstResident = 900_000_001;
    private const double SaveEvery = 5;
    private const ushort Portrait = 5;
    private const ushort Frame = 6;

    // what opens a function, as the table has it
    private const uint NeedsLevel = 1;
    private const uint NeedsFight = 2;
    private const uint NeedsStory = 3;

    /// <summary>Cells from a transfer point within which it carries one off.</summary>
    private const float ExitReach = 8;

    /// <summary>Cells from which one can talk to somebody, and some for a client that is ahead.</summary>
    private const float TalkingReach = 10;

    /// <summary>The shelf of the table of goods that nobody sells from: what lies about, by whom or what it is hidden with.</summary>
    private const uint HiddenThings = 103;

    /// <summary>After a pause of the whole machine nobody walks further than this at once.</summary>
    private const double LongestStep = 5;

    internal const uint Rowan = 200001;

    private static readonly uint[] looks = [Rowan, 200004];

    /// <summary>Residents, who look like nobody who plays.</summary>
    private static readonly (string Name, uint Model)[] residents =
        [("Tamsin", 210021), ("Corry", 210022), ("Ilse", 210023), ("Bramwell", 210024), ("Nessa", 210025), ("Holt", 210026)];

    private readonly DBConfigManager tables;
    private readonly Dictionary<uint, WorldScene> scenes;
    private readonly Shop shop;
    private readonly LanternStall lanterns;
    private readonly Action save;
    private readonly List<CfgGoods> hiddenThings;
    private readonly List<Traveller> travellers = [];
    private double time;
    private double saveAt;

    /// <param name="save">Writes the roles down.</param>
    /// <param name="seed">Battles and their spoils follow from it.</param>
    public OpenWorld(WorldData data, Action save, double now, int? seed = null)
    {
        (tables, this.save, time) = (data.Tables, save, now);
        shop = new Shop(tables);
        hiddenThings = tables.cfgGoodsMgr.list.FindAll(static one => one.shop_type == HiddenThings);
        var start = seed ?? Random.Shared.Next();
        Fights = new Fights(tables, start);
        lanterns = new LanternStall(tables, new Random(start));
        scenes = tables.cfgSceneInfoMgr.list
            .Where(scene => scene.scene_type == SharedScene && data.Grids.ContainsKey(scene.ini_index))
            .ToDictionary(static scene => scene.id, scene => new WorldScene(scene, data.Grids[scene.ini_index], tables));
        Settle();
    }

    public Fights Fights { get; set; }

    /// <summary>New keepers live through the story first. Otherwise they have all that it gives.</summary>
    public bool TellsStory { get; set; }

    public IReadOnlyCollection<WorldScene> Scenes => scenes.Values;

    // ---- coming and going ----

    /// <summary>The model that stands for a role.</summary>
    public static uint LookOf(Role role) => looks[role.Id % looks.Length];

    public Traveller Join(Role role, Action<MessageWriter> send)
    {
        // who is followed already came before there was a story
        if (!TellsStory || role.Companion != 0 && role.Story == StoryStep.HasArrived)
            role.Story = StoryStep.IsOver;
        SideMaker.Equip(role, tables, role.Story == StoryStep.IsOver ? SideMaker.StraysOfNewcomers : 1);
        if (role.Companion == 0 && role.Story != StoryStep.HasArrived)
            role.Companion = role.Strays[0].Kind;
        if (!Portraits.IconsOf(role).Contains(role.Portrait))
            role.Portrait = Portraits.FaceOf(role);
        var traveller = new Traveller(role, send)
        {
            Id = role.Id,
            Name = role.Name,
            Model = LookOf(role),
            Level = role.Level,
            Companion = Stray(role.Companion),
        };
        travellers.Add(traveller);
        return traveller;
    }

    public void Leave(Traveller traveller)
    {
        Fights.Lose(traveller);
        Vanish(traveller);
        travellers.Remove(traveller);
        save();
    }

    /// <summary>What the role is: attributes and open functions.</summary>
    public void Describe(Traveller traveller)
    {
        var role = traveller.Role;
        traveller.Send(WorldMessages.Attributes(role.Id,
            (EAttrObjects.Level, role.Level), (EAttrObjects.Money, role.Money), (EAttrObjects.Emoney, role.Gems), (EAttrObjects.Tried, role.Dust),
            (EAttrObjects.Exp, role.Experience), (EAttrObjects.MaxExp, Growth.End(tables, role.Level)),
            (EAttrObjects.HeadIcon, (int)role.Portrait), (EAttrObjects.HeadFrameIcon, (int)role.Frame)));
        traveller.Send(WorldMessages.Portraits(role));
        DescribeFunctions(traveller);
        traveller.Send(WorldMessages.Story(role.Story));
        DescribeRoad(traveller);
    }

    private void DescribeRoad(Traveller traveller) => traveller.Send(WorldMessages.Road(Fights.Goal(traveller.Role),
        [.. hiddenThings.Select(static one => one.grid).Where(place => !traveller.Role.Found.Contains(place))]));

    /// <summary>Names the functions that are open, and later those that have opened since.</summary>
    private void DescribeFunctions(Traveller traveller)
    {
        var isNews = traveller.Functions.Count > 0;
        var fresh = tables.cfgUnLockMgr.list.Where(one => IsOpen(one, traveller.Role)).Select(static one => one.id).Where(traveller.Functions.Add).ToList();
        if (fresh.Count > 0 || !isNews)
            traveller.Send(WorldMessages.Functions(fresh, isNews));
    }

    private static bool IsOpen(CfgUnLock function, Role role) => function.condition switch
    {
        NeedsLevel => function.condition_param <= role.Level,
        NeedsFight => role.Won.Contains(function.condition_param),
        NeedsStory => function.condition_param <= (uint)role.Story,
        _ => false,
    };

    /// <summary>The client has shown a part of the story. What belongs to it is given once; the match can't be reported.</summary>
    public void GoOn(Traveller traveller, StoryStep shown)
    {
        var role = traveller.Role;
        if (shown == role.Story + 1 && shown is (StoryStep.IsFollowed or StoryStep.IsOver))
        {
            role.Story = shown;
            if (shown == StoryStep.IsFollowed)
                LetFirstStrayFollow(traveller);
            else
                traveller.Send(WorldMessages.Newcomers(SideMaker.Equip(role, tables, SideMaker.StraysOfNewcomers)));
            DescribeFunctions(traveller);
            save();
        }
        traveller.Send(WorldMessages.Story(role.Story));
    }

    /// <summary>Tells who lives with the keeper, the companion first.</summary>
    /// <param name="chosen">Moves before the others; 0 changes nothing.</param>
    /// <param name="place">0 walks beside the keeper, 1 comes next. The first six go along into battles.</param>
    public void ShowStrays(Traveller traveller, uint chosen, int place = 0)
    {
        if (traveller.IsElsewhere)
            return;
        var role = traveller.Role;
        if (role.Strays.Find(one => one.Id == chosen) is { } stray)
        {
            var leader = role.Strays[0];
            role.Strays.Remove(stray);
            role.Strays.Insert(Math.Min(place, role.Strays.Count), stray);
            if (role.Strays[0] != leader)
                LetFirstStrayFollow(traveller);
            save();
        }
        traveller.Send(WorldMessages.Strays(role.Strays, tables));
    }

    public void ShowBag(Traveller traveller) => traveller.Send(WorldMessages.Items(traveller.Id, traveller.Role.Bag));

    /// <summary>A player has signed in, or his line has been mended.</summary>
    public void Welcome(Traveller traveller, bool isMended)
    {
        // a battle goes on where it was
        if (isMended && Fights.Return(traveller, false))
            return;
        Place(traveller);
        // what he did on the broken line hasn't happened here
        if (isMended)
            traveller.Send(WorldMessages.Tell(WorldMessages.Words(Notice.LineIsMended)));
    }

    /// <summary>Sends the client to where the role was last, which also puts right a hero who went astray.</summary>
    public void Place(Traveller traveller)
    {
        Vanish(traveller);
        var role = traveller.Role;
        // the story takes place where everybody arrives
        if (role.Story == StoryStep.IsOver && scenes.TryGetValue(role.Scene, out var scene) && scene.Ground.IsWalkable(new Vector3(role.X, 0, role.Z)))
            Send(traveller, scene, StepOutOfGate(scene, new Vector3(role.X, 0, role.Z)));
        else
            SendHome(traveller);
    }

    /// <summary>Whoever comes back into a gate would be carried through it at once, and stands before it instead.</summary>
    private Vector3 StepOutOfGate(WorldScene scene, Vector3 place)
    {
        var gate = scene.Exits.FirstOrDefault(exit => Vector3.Distance(place, new Vector3(exit.PosX, 0, exit.PosZ)) < ExitReach);
        var back = gate == null ? null : scenes.GetValueOrDefault(gate.TargetID)?.Exits.FirstOrDefault(exit => exit.TargetID == scene.Id);
        return back == null ? place : Ground.Centre((int)back.TargetPosX, (int)back.TargetPosZ);
    }

    /// <summary>He asks for the way back to the first place.</summary>
    public void GoHome(Traveller traveller)
    {
        Fights.Leave(traveller);
        SendHome(traveller);
    }

    private void SendHome(Traveller traveller)
    {
        if (scenes.Values.MinBy(static scene => scene.Id) is { } first)
            Send(traveller, first, first.Start);
    }

    /// <summary>The client has loaded a scene. It has forgotten everybody, whatever scene it was.</summary>
    public void Arrive(Traveller traveller)
    {
        if (Fights.Arrive(traveller))
            return;
        if (traveller.Destination is var (scene, place))
        {
            traveller.IsElsewhere = false;
            traveller.Enter(scene, place);
            scene.Tell(WorldMessages.Appear(traveller), traveller);
            traveller.Remember();
            save();
        }
        // whoever watches his last battle again in the ring doesn't want the town in it
        if (traveller.Scene is not { } here || traveller.IsElsewhere || Fights.Return(traveller, true))
            return;
        traveller.Send(WorldMessages.Appear(traveller));
        foreach (var person in here.People)
            traveller.Send(Fights.IsAway(traveller.Role, person) ? WorldMessages.Missing(person) : WorldMessages.Person(person));
        foreach (var other in here.Travellers.Concat<Walker>(here.Residents))
        {
            if (other == traveller)
                continue;
            traveller.Send(WorldMessages.Appear(other));
            if (other.Next is { } next)
                traveller.Send(WorldMessages.Move(other.Id, WorldMessages.WalksThere, next));
        }
    }

    /// <summary>The hero steps into a transfer point.</summary>
    public void Transfer(Traveller traveller, uint point, uint target)
    {
        if (traveller.Scene is not { } here || traveller.IsElsewhere)
            return;
        // he no longer waits to watch
        Fights.Leave(traveller);
        var exit = here.Exits.FirstOrDefault(one => one.id == point && one.TargetID == target);
        if (exit == null || !scenes.TryGetValue(target, out var next)
            || Vector3.Distance(traveller.Position, new Vector3(exit.PosX, 0, exit.PosZ)) > ExitReach)
            Place(traveller);
        else
            Send(traveller, next, Ground.Centre((int)exit.TargetPosX, (int)exit.TargetPosZ));
    }

    // ---- walking ----

    /// <summary>A client reports a step of its hero. What can't be changes nothing, and puts the hero back.</summary>
    public void Report(Traveller traveller, uint id, byte kind, ushort x, ushort z)
    {
        // until the new scene stands, steps belong to the old one
        if (traveller.Scene is not { } scene || traveller.IsElsewhere)
            return;
        var place = Ground.Centre(x, z);
        var isTrue = id == traveller.Id && kind switch
        {
            WorldMessages.WalksThere => traveller.Head(scene, place),
            WorldMessages.IsHere => traveller.Confirm(scene, place, false),
            WorldMessages.StopsHere => traveller.Confirm(scene, place, true),
            _ => false,
        };
        if (isTrue)
            scene.Tell(WorldMessages.Move(id, kind, place), traveller);
        else
            Place(traveller);
    }

    public void Step(double now)
    {
        var seconds = (float)Math.Clamp(now - time, 0, LongestStep);
        time = now;
        foreach (var scene in scenes.Values)
        {
            // nobody sees them, nobody misses them
            if (scene.Travellers.Count == 0)
                continue;
            foreach (var traveller in scene.Travellers)
                traveller.Step(seconds);
            foreach (var resident in scene.Residents)
            {
                if (Fights.Find(resident.Id) == null && resident.Step(seconds))
                    scene.Tell(resident.Next is { } next
                        ? WorldMessages.Move(resident.Id, WorldMessages.WalksThere, next)
                        : WorldMessages.Move(resident.Id, WorldMessages.StopsHere, resident.Position));
            }
        }
        if (travellers.Count > 0 && now >= saveAt)
        {
            saveAt = now + SaveEvery;
            Save();
        }
    }

    public void Save()
    {
        travellers.ForEach(static one => one.Remember());
        save();
    }

    // ---- owning ----

    public void Buy(Traveller traveller, uint shopId, uint grid, ushort times)
    {
        var role = traveller.Role;
        if (shop.Sell(role, shopId, grid, times, out var bought) is { } reason)
        {
            traveller.Send(WorldMessages.Tell(reason));
            return;
        }
        // The goods first: when the price has gone, the client counts what is in the bag.
        traveller.Send(WorldMessages.Items(role.Id, [bought!]));
        traveller.Send(WorldMessages.Attributes(role.Id, (EAttrObjects.Money, role.Money), (EAttrObjects.Emoney, role.Gems)));
        save();
    }

    /// <summary>He has listened to somebody, or looked closely at something. What is hidden there is his, once.</summary>
    public void LookClosely(Traveller traveller, uint person)
    {
        var role = traveller.Role;
        if (traveller.IsElsewhere || hiddenThings.Find(one => one.grid == person) is not { } find || traveller.Scene?.People.FirstOrDefault(one => one.id == person) is not { } place
            || Vector3.Distance(traveller.Position, Ground.Centre((int)place.cellx, (int)place.celly)) > TalkingReach || !role.Found.Add(person))
            return;
        traveller.Send(WorldMessages.Items(role.Id, [role.Keep(find.param, (int)find.goods_num)]));
        traveller.Send(WorldMessages.Tell(WorldMessages.Words(Notice.FoundSomething, $"{{{find.param}}}", find.goods_num, role.Found.Count, hiddenThings.Count)));
        DescribeRoad(traveller);
        save();
    }

    /// <summary>He pays for lanterns to be opened.</summary>
    public void Draw(Traveller traveller, byte kind, byte count)
    {
        var role = traveller.Role;
        var (prizes, piles) = (new List<LanternStall.Prize>(), new HashSet<Item>());
        var reason = traveller.Functions.Contains(LanternStall.Function) ? lanterns.Draw(role, kind, count, prizes, piles) : WorldMessages.Words(Notice.LanternsStayClosed);
        if (reason != null)
        {
            traveller.Send(WorldMessages.NoDraw());
            traveller.Send(WorldMessages.Tell(reason));
            return;
        }
        traveller.Send(WorldMessages.Attributes(role.Id, (EAttrObjects.Money, role.Money), (EAttrObjects.Tried, role.Dust)));
        if (piles.Count > 0)
            traveller.Send(WorldMessages.Items(role.Id, piles));
        traveller.Send(WorldMessages.Draw(kind, prizes));
        // the road may have asked for somebody who has just woken
        DescribeRoad(traveller);
        save();
    }

    /// <summary>Another portrait, or another frame for it. What he doesn't own changes nothing.</summary>
    public void ChangeLook(Traveller traveller, ushort part, uint choice)
    {
        var role = traveller.Role;
        if (part == Portrait && Portraits.IconsOf(role).Contains(choice))
            role.Portrait = choice;
        else if (part == Frame && Portraits.FramesOf(role).Contains(choice))
            role.Frame = choice;
        traveller.Send(WorldMessages.Attributes(role.Id, (EAttrObjects.HeadIcon, (int)role.Portrait), (EAttrObjects.HeadFrameIcon, (int)role.Frame)));
        save();
    }

    // ---- fighting ----

    /// <summary>He asks somebody for a battle, accepts one, or wants to watch.</summary>
    public void AskForBattle(Traveller traveller, uint whom, uint fight)
    {
        if (traveller.Scene is not { } scene || traveller.IsElsewhere)
            return;
        var answer = whom == 0 && fight != 0 || scene.People.Any(person => person.id == whom) ? Fights.Fight(traveller, whom, fight)
            : scene.Travellers.Concat<Walker>(scene.Residents).FirstOrDefault(one => one.Id == whom && one != traveller) is { } other ? Fights.Challenge(traveller, other)
            : WorldMessages.Words(Notice.NobodyIsThere);
        if (answer != null)
            traveller.Send(WorldMessages.Tell(answer));
    }

    /// <summary>He comes back to the world, also from a battle that isn't over.</summary>
    public void LeaveBattle(Traveller traveller)
    {
        Fights.Leave(traveller);
        traveller.Send(WorldMessages.Portraits(traveller.Role));
        DescribeFunctions(traveller);
        traveller.Send(WorldMessages.Story(traveller.Role.Story));
        DescribeRoad(traveller);
        Place(traveller);
    }

    // ---- helpers ----

    private void LetFirstStrayFollow(Traveller traveller)
    {
        traveller.Companion = Stray(traveller.Role.Companion = traveller.Role.Strays[0].Kind);
        traveller.Send(WorldMessages.Appear(traveller));
        // Clients keep other players as they have come.
        traveller.Scene?.Tell(WorldMessages.Gone(traveller.Id), traveller);
        traveller.Scene?.Tell(WorldMessages.Appear(traveller), traveller);
    }

    private void Send(Traveller traveller, WorldScene scene, Vector3 place)
    {
        Vanish(traveller);
        traveller.Destination = (scene, place);
        traveller.Send(WorldMessages.Transport(scene.Id, place));
    }

    private static void Vanish(Traveller traveller)
    {
        traveller.Remember();
        traveller.Scene?.Tell(WorldMessages.Gone(traveller.Id), traveller);
        traveller.Leave();
    }

    private void Settle()
    {
        var (chance, next) = (new Random(1), 0);
        foreach (var scene in scenes.Values.OrderBy(static scene => scene.Id))
        {
            for (var i = 0; i < ResidentsInScene; i++, next++)
            {
                scene.Residents.Add(new Resident(scene, chance)
                {
                    Id = FirstResident + (uint)next,
                    Name = residents[next % residents.Length].Name,
                    Model = residents[next % residents.Length].Model,
                    Level = 1 + next * 3 % 10,
                    Companion = i % 2 == 0 ? Stray(SideMaker.FirstStrays(FirstResident + (uint)next).First()) : null,
                    Position = FindHome(scene, chance),
                });
            }
        }
    }

    private static Vector3 FindHome(WorldScene scene, Random chance) =>
        Enumerable.Range(0, 100).Select(_ => scene.FindStroll(scene.Start, FirstSpread, chance)?[^1]).FirstOrDefault(static place => place != null) ?? scene.Start;

    private CfgEudemonBase? Stray(uint id) => tables.cfgEudemonBaseMgr.list.Find(one => one.id == id);
}
