namespace Sample.Servers;

/// <summary>
/// One battle, from loading the ring to its end. It leads its clients from phase to phase, waits for what they show, and
/// orders for those who don't. The referee decides what happens.
/// </summary>
public sealed class Battle
{
    public const uint MostRounds = 40;

    private const double Patience = 60;
    private const double PatienceWithWatchers = 10;

    /// <summary>Time to read why nobody may order.</summary>
    private const double ShortestOrdering = 1.5;

    private readonly Side[] sides;
    private readonly Referee referee;
    private readonly OrderChooser chooser;
    private readonly Random chance;
    private readonly List<(Seat Seat, uint Watched)> watchers = [];
    private double now;
    private double deadline;
    private double earliest;

    /// <param name="id">The fight of the world that it is, or 0.</param>
    public Battle(DBConfigManager tables, uint id, uint scene, BattleMode mode, Side first, Side second, int seed, double now)
    {
        (Id, Scene, Mode, this.now) = (id, scene, mode, now);
        sides = [first, second];
        referee = new Referee(tables, sides, mode, seed);
        chooser = new OrderChooser(seed);
        chance = new Random(seed);
        // a stray of the wild gives nobody time to choose
        foreach (var side in sides.Where(side => side.Seat == null || side.Fighters.Count == 1 || mode is BattleMode.Wild or BattleMode.Catch))
            side.Current = side.Fighters[0];
        foreach (var seat in Players)
            seat.Invite(now, seat.Send, BattleMessages.Match(BattleMessages.Begins, this), BattleMessages.Teams(this));
    }

    public uint Id { get; }

    /// <summary>Seconds.</summary>
    public uint TimeToOrder { get; set; } = 30;

    /// <summary>Who of the world's people and strays was asked for it; 0 for nobody.</summary>
    public uint Host { get; set; }

    public uint Scene { get; }

    public BattleMode Mode { get; }

    public IReadOnlyList<Side> Sides => sides;

    public int Round { get; private set; }

    public BattlePhase Phase { get; private set; }

    public BattleEnd End { get; private set; }

    /// <summary>Null while they fight, and when nobody has won.</summary>
    public Side? Winner { get; private set; }

    public (Side By, Fighter Who)? Caught => referee.Caught;

    private IEnumerable<Seat> Players => sides.Select(static side => side.Seat).OfType<Seat>();

    private IEnumerable<Seat> Everybody => Players.Concat(watchers.Select(static one => one.Seat));

    public byte CampOf(Side side) => (byte)(side == sides[0] ? 1 : 2);

    /// <summary>What a side could order now, in the words of <see cref="OrderChooser"/>.</summary>
    public (List<uint> Skills, List<uint> Others, List<uint> Items) Choices(Side side) => referee.Choices(side, Round);

    // ---- what clients say ----

    /// <summary>A client has loaded the ring. False for who isn't awaited.</summary>
    public bool Arrive(uint player)
    {
        if (Phase == BattlePhase.Over || Everybody.FirstOrDefault(one => one.Id == player) is not { Send: { } send } seat || seat.State == SeatState.IsHere)
            return false;
        // too late for this round; he will be let in again
        if (seat.State == SeatState.Waits)
            return true;
        seat.State = SeatState.IsHere;
        // the others hear it together
        if (Phase == BattlePhase.Loading)
            return true;
        seat.MissesStart = true;
        if (Phase is BattlePhase.ChoosingFirst or BattlePhase.Ordering or BattlePhase.Replacing)
            LetIn(seat);
        if (Phase is BattlePhase.Ordering or BattlePhase.Replacing)
            send(Question());
        if (Phase == BattlePhase.Ordering)
            ShowRing(seat);
        TellOthers(player);
        return true;
    }

    public bool ChooseFirst(uint player, uint fighter)
    {
        if (SideOf(player) is not { } side)
            return false;
        if (Phase != BattlePhase.ChoosingFirst || side.Current != null || side.Fighters.FirstOrDefault(one => one.Id == fighter) is not { } first)
            return Refuse(side);
        side.Current = first;
        Tell(BattleMessages.HasChosen(player));
        Tell(Readiness());
        return true;
    }

    /// <summary>Takes an order, and answers every one.</summary>
    public bool Take(uint player, int round, Order order)
    {
        if (SideOf(player) is not { } side)
            return false;
        var isGood = round == (byte)Round && side.Order == null && Phase switch
        {
            BattlePhase.Ordering => side.Current!.TakesOrders && referee.Allows(side, order, Round),
            BattlePhase.Replacing => side.MustReplace && order.Kind == OrderKind.CallOut && side.Others.Any(one => one.Id == order.Choice),
            _ => false,
        };
        if (!isGood)
            return Refuse(side);
        side.Order = order;
        Tell(BattleMessages.HasChosen(player));
        Tell(Readiness());
        return true;
    }

    /// <summary>A client has shown a phase. False when that phase or round wasn't announced.</summary>
    public bool Report(uint player, short phase, int round)
    {
        if (phase != (short)Phase || round != (byte)Round || SideOf(player) is not { HasReported: false } side)
            return false;
        side.HasReported = true;
        if (Players.Any(static seat => seat.State != SeatState.IsHere))
            side.Seat!.Tell(Readiness());
        return true;
    }

    public bool Surrender(uint player)
    {
        if (Phase == BattlePhase.Over || SideOf(player) is not { } side)
            return false;
        foreach (var seat in Everybody.Where(seat => seat != side.Seat))
            seat.Tell(BattleMessages.Surrender());
        Finish(BattleEnd.Surrender, referee.Opponent(side));
        return true;
    }

    /// <summary>The server orders for a player from now on, or no longer.</summary>
    public bool Automate(uint player, bool isOn)
    {
        if (SideOf(player) is not { } side)
            return false;
        side.OrdersItself = isOn;
        if (isOn && Phase is BattlePhase.Ordering or BattlePhase.Replacing)
        {
            Think(side);
            Tell(Readiness());
        }
        side.Seat!.Tell(BattleMessages.OrdersItself(isOn));
        return true;
    }

    // ---- who comes and goes ----

    /// <summary>Lets somebody watch, from the next order phase on.</summary>
    public void Admit(Seat watcher, uint watched)
    {
        watcher.MissesRing = true;
        watchers.Add((watcher, watched));
        if (Phase == BattlePhase.Ordering)
            InviteWatchers();
    }

    /// <summary>A line is broken, or a watcher has seen enough.</summary>
    public void Leave(uint player)
    {
        watchers.RemoveAll(one => one.Seat.Id == player);
        if (Phase == BattlePhase.Over || SideOf(player) is not { } side)
            return;
        side.Seat!.Lose(now);
        TellOthers(player);
    }

    /// <summary>A player is back, and must load the ring with the state after all that was announced.</summary>
    public bool Return(uint player, Action<MessageWriter> send)
    {
        if (Phase == BattlePhase.Over || SideOf(player) is not { Seat: { Send: null } seat } side)
            return false;
        // what was shown without him needs no showing
        side.HasReported = true;
        // until the first fighters are in the ring, everything begins anew for him
        var hasEntered = Phase is not (BattlePhase.Loading or BattlePhase.ChoosingFirst);
        // his client asks him again
        if (Phase == BattlePhase.ChoosingFirst)
            side.Current = null;
        else if (side is { OrdersItself: false, Order.Kind: not OrderKind.None })
            side.Order = null;
        // and counts arrivals from here
        if (side.Current is { } fighter)
            fighter.EnteredIn = Round;
        seat.MissesRing = true;
        seat.Invite(now, send, BattleMessages.Match(hasEntered ? BattleMessages.GoesOn : BattleMessages.Begins, this), BattleMessages.Teams(this));
        TellOthers(player);
        return true;
    }

    // ---- time ----

    public void Step(double time)
    {
        var passed = time - now;
        now = time;
        if (Phase == BattlePhase.Over)
            return;
        if (sides.FirstOrDefault(side => side.Seat is { State: not SeatState.IsHere } seat && now - seat.Since >= Patience) is { } gone)
        {
            Finish(BattleEnd.Away, referee.Opponent(gone));
            return;
        }
        // nothing happens behind a player's back
        if (Players.Any(static seat => seat.State != SeatState.IsHere))
        {
            deadline += passed;
            return;
        }
        switch (Phase)
        {
            case BattlePhase.Loading:
                StartChoosing();
                break;
            case BattlePhase.ChoosingFirst when now >= deadline || sides.All(static side => side.Current != null):
                ShowFirst();
                break;
            case BattlePhase.Ordering when now >= earliest && (now >= deadline || sides.All(static side => side.Order != null)) && !AwaitsWatchers():
                Play();
                break;
            case BattlePhase.Replacing when now >= deadline || !sides.Any(static side => side.MustReplace && side.Order == null):
                Replace();
                break;
            case BattlePhase.ShowingFirst or BattlePhase.Showing or BattlePhase.ShowingStatuses or BattlePhase.ShowingReplaced
                when now >= deadline || sides.All(static side => side.Seat == null || side.HasReported):
                GoOn();
                break;
        }
    }

    // ---- phases ----

    private void StartChoosing()
    {
        Enter(BattlePhase.ChoosingFirst, TimeToOrder);
        Tell(BattleMessages.Ready(sides.Any(static side => side.Current == null) ? TimeToOrder : 0));
    }

    private void ShowFirst()
    {
        foreach (var side in sides)
        {
            var first = side.Current ?? side.Fighters[0];
            side.Current = null;
            Tell(BattleMessages.Deed(referee.Enter(side, first, Round)));
        }
        Show(BattlePhase.ShowingFirst);
    }

    private void StartRound()
    {
        if (Round == MostRounds)
        {
            Finish(BattleEnd.TooLong, null);
            return;
        }
        Round++;
        Enter(BattlePhase.Ordering, TimeToOrder);
        earliest = sides.Any(static side => side is { Seat: not null, OrdersItself: false, Current.TakesOrders: true }) ? now : now + ShortestOrdering;
        foreach (var side in sides)
        {
            if (side.Seat == null || side.OrdersItself || !side.Current!.TakesOrders)
                Think(side);
        }
        Ask();
        foreach (var seat in Everybody)
            ShowRing(seat);
        InviteWatchers();
    }

    private void Ask()
    {
        foreach (var seat in Everybody)
            LetIn(seat);
        Tell(Question());
    }

    private void Play()
    {
        foreach (var side in sides)
        {
            Think(side);
            if (side is { Order: { Kind: OrderKind.Item } order, Role: { } role })
                side.Seat?.Tell(WorldMessages.Spent(role.Id, role.Spend(order.Choice)));
        }
        foreach (var deed in referee.Play(Round))
            Tell(BattleMessages.Deed(deed));
        Show(BattlePhase.Showing);
    }

    private void Replace()
    {
        foreach (var side in sides.Where(static side => side.MustReplace))
        {
            Think(side);
            Tell(BattleMessages.Deed(referee.Enter(side, side.Others.First(one => one.Id == side.Order!.Value.Choice), Round)));
        }
        Show(BattlePhase.ShowingReplaced);
    }

    /// <summary>Everybody has seen the present show.</summary>
    private void GoOn()
    {
        if (referee.IsDecided)
        {
            Finish(Caught != null ? BattleEnd.Caught : BattleEnd.Fallen, Caught?.By ?? sides.FirstOrDefault(static side => !side.IsBeaten));
            return;
        }
        if (Phase == BattlePhase.Showing && referee.Settle(Round) is { } statuses)
        {
            Tell(BattleMessages.Deed(statuses));
            Show(BattlePhase.ShowingStatuses);
            return;
        }
        if (Phase is BattlePhase.Showing or BattlePhase.ShowingStatuses && sides.Any(static side => side.MustReplace))
        {
            Enter(BattlePhase.Replacing, TimeToOrder);
            foreach (var side in sides.Where(static side => side.MustReplace && (side.Seat == null || side.OrdersItself)))
                Think(side);
            Ask();
            return;
        }
        if (Phase != BattlePhase.ShowingFirst)
            Tell(BattleMessages.RoundIsOver());
        StartRound();
    }

    private void Finish(BattleEnd end, Side? winner)
    {
        (Phase, End, Winner) = (BattlePhase.Over, end, winner);
        Tell(BattleMessages.Phase(BattlePhase.Over));
    }

    private void Show(BattlePhase phase)
    {
        Enter(phase, Patience);
        Tell(BattleMessages.Phase(phase));
    }

    private void Enter(BattlePhase phase, double seconds)
    {
        (Phase, deadline) = (phase, now + seconds);
        foreach (var side in sides)
            (side.Order, side.HasReported) = (null, false);
    }

    // ---- helpers ----

    private uint TimeLeft => (uint)Math.Max(1, deadline - now);

    private Side? SideOf(uint player) => Array.Find(sides, side => side.Seat?.Id == player);

    private MessageWriter Question() =>
        BattleMessages.Choosing(Phase, Round, TimeLeft, [.. sides.Select(side => (side.Owner, Phase == BattlePhase.Replacing && side.MustReplace))]);

    /// <summary>A client that has ordered waits until it reads that its player is ready. Who may choose again is asked again.</summary>
    private bool Refuse(Side side)
    {
        side.Seat!.Tell(Readiness(side));
        if (side.Order == null && (Phase == BattlePhase.Ordering || Phase == BattlePhase.Replacing && side.MustReplace))
            side.Seat.Tell(Question());
        return false;
    }

    private MessageWriter Readiness(Side? answered = null)
    {
        var (phase, isReady) = Phase switch
        {
            BattlePhase.ChoosingFirst => (BattlePhase.ShowingFirst, (Func<Side, bool>)(static side => side.Current != null)),
            BattlePhase.Replacing => (BattlePhase.ShowingReplaced, static side => !side.MustReplace || side.Order != null),
            BattlePhase.Ordering => (BattlePhase.Showing, static side => side.Order != null),
            _ => (BattlePhase.Showing, static side => side.Seat == null || side.HasReported),
        };
        return BattleMessages.Readiness(
            Round, (byte)phase, [.. sides.Select(side => (side.Owner, side == answered || side.Seat is not { State: not SeatState.IsHere } && isReady(side)))]);
    }

    /// <summary>Clients leave a battle of which they hear nothing for a minute: who waits for somebody's line must hear of it.</summary>
    private void TellOthers(uint player)
    {
        foreach (var seat in Everybody.Where(seat => seat.Id != player))
            seat.Tell(Readiness());
    }

    /// <summary>Orders for a side that has given no order.</summary>
    private void Think(Side side)
    {
        var (skills, others, _) = Choices(side);
        side.Order ??= side.MustReplace ? new Order(OrderKind.CallOut, others[0])
            : !side.Current!.TakesOrders || !side.Current.Stands ? new Order(OrderKind.None, 0)
            : chance.NextDouble() < side.Wits && referee.BestSkill(side, skills) is { } best
            ? new Order(OrderKind.Skill, best)
            : chooser.Choose(skills, others, []);
    }

    private void InviteWatchers()
    {
        foreach (var (seat, watched) in watchers.Where(static one => one.Seat.State == SeatState.Waits))
            seat.Invite(now, seat.Send, BattleMessages.Watch(this, watched), BattleMessages.Teams(this));
    }

    private bool AwaitsWatchers()
    {
        var loading = watchers.Select(static one => one.Seat).Where(static seat => seat.State == SeatState.Loads).ToList();
        if (loading.Exists(seat => now - seat.Since < PatienceWithWatchers))
            return true;
        loading.ForEach(static seat => seat.State = SeatState.Waits);
        return false;
    }

    /// <summary>Clients offer skills from here on, so who comes back while the others watch waits for the next question.</summary>
    private void LetIn(Seat seat)
    {
        if (seat is not { State: SeatState.IsHere, MissesStart: true })
            return;
        seat.MissesStart = false;
        seat.Send?.Invoke(BattleMessages.Ready(Phase == BattlePhase.ChoosingFirst ? TimeLeft : 0));
        if (SideOf(seat.Id) is { OrdersItself: true })
            seat.Send?.Invoke(BattleMessages.OrdersItself(true));
    }

    private void ShowRing(Seat seat)
    {
        if (seat is not { State: SeatState.IsHere, MissesRing: true })
            return;
        seat.MissesRing = false;
        if (referee.DescribeRing(Round) is { } deed)
            seat.Send?.Invoke(BattleMessages.Deed(deed));
    }

    private void Tell(MessageWriter message)
    {
        foreach (var seat in Everybody)
            seat.Tell(message);
    }
}
