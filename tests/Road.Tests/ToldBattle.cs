using Sample.Servers;
using Record = Sample.Servers.Record;

namespace Game.Road;

/// <summary>A battle in which the server says what a test wants, in place of what follows from its own rules.</summary>
internal sealed class ToldBattle
{
    private const uint Results = 1210, Wren = 20003;

    private static readonly uint[] kinds = [300002, 300005, 300003];

    private readonly RunningClient client;
    private readonly Traveller traveller;

    public ToldBattle(RunningClient client, IEnumerable<CfgEudemonBase>? own = null, IEnumerable<CfgEudemonBase>? other = null)
    {
        this.client = client;
        traveller = client.Servers.Game.World!.Scenes.SelectMany(static scene => scene.Travellers).Single();
        traveller.IsElsewhere = true;
        var foes = Team(2, other?.DefaultIfEmpty(Kind(kinds[0])));
        Sides = new Battle(GameInstance.confgis, 0, 1010800, BattleMode.Trainer,
            new Side { Owner = traveller.Id, Name = traveller.Name, Look = traveller.Model, Role = traveller.Role, Seat = new Seat(traveller.Id, static _ => { }), Fighters = Team(1, own) },
            new Side { Owner = Wren, Name = "Wren", Look = 200002, Fighters = foes }, 1, 0);
        // The server's own rules know no side without a stray.
        if (other?.Any() == false)
            foes.Clear();
    }

    /// <summary>Who fights. Nothing ever happens there by itself.</summary>
    public Battle Sides { get; }

    public MessageWriter Match => BattleMessages.Match(BattleMessages.Begins, Sides);

    public MessageWriter Teams => BattleMessages.Teams(Sides);

    public MessageWriter Result => new Spoils(GameInstance.confgis, new Random(1)).Share(Sides, Sides.Sides[0])[0];

    /// <summary>The player has won, and gains nothing by it.</summary>
    public static MessageWriter Victory => BattleMessages.Result().U32("mode", (uint)BattleMode.Trainer).U8("won", 1).U8("end", 0).U8("moneyKind", 0).U32("money", 0)
        .U16("level", 1).U16("newLevel", 1).U32("experience", 0).U32("newExperience", 0).U32("needed", 1).U32("newNeeded", 1).U8("strays", 0).U8("awards", 0);

    /// <summary>The player with an ally, and their opponent: whose team it is, and its camp.</summary>
    public (uint Owner, byte Camp)[] ThreeTeams => [(traveller.Id, 1), (traveller.Id + 6, 1), (Wren, 2)];

    public static CfgEudemonBase Kind(uint id) => GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(id)!;

    public static MessageWriter Enter(int round, Fighter who) => BattleMessages.Deed(new Deed(round, OrderKind.CallOut, 0, who.Id));

    public static MessageWriter Hit(int round, Fighter by, Fighter whom, int life, params ReadOnlySpan<Record> after)
    {
        var deed = new Deed(round, OrderKind.Skill, by.Id, whom.Id, by.Skills[0].Row.id);
        deed.Strikes.Add([new Record(RecordKind.Hit, whom.Id, 2, -life, 100, by.Id)]);
        deed.After.AddRange(after);
        return BattleMessages.Deed(deed);
    }

    public static Record Fall(Fighter who) => new(RecordKind.Fall, who.Id, 0, 0);

    /// <summary>The match for who comes back after the first entrances; the teams say from now on who stands in the ring.</summary>
    public MessageWriter Return()
    {
        foreach (var side in Sides.Sides)
            side.Current = side.Fighters[0];
        return BattleMessages.Match(BattleMessages.GoesOn, Sides);
    }

    public Fighter Own(int place) => Sides.Sides[0].Fighters[place];

    public Fighter Other(int place) => Sides.Sides[1].Fighters[place];

    public void Say(params ReadOnlySpan<MessageWriter> messages)
    {
        foreach (var message in messages)
            traveller.Send(message);
    }

    /// <summary>Says who fights, unless that is told otherwise, and waits until the client stands in the ring.</summary>
    public void Invite(params ReadOnlySpan<MessageWriter> messages)
    {
        var arrivals = client.Count("step=105");
        Say(messages);
        if (messages.IsEmpty)
            Say(Match, Teams);
        client.Await(() => client.Count("step=105") > arrivals, "The ring");
        Host.Step(5);
    }

    /// <summary>The ring stands, and both sides have entered it.</summary>
    public void Begin()
    {
        Invite();
        Say(BattleMessages.Ready(0));
        Show(2, Enter(0, Own(0)), Enter(0, Other(0)));
    }

    /// <summary>Asks for an order, or for somebody in place of a fallen one.</summary>
    public void Ask(int round, BattlePhase phase = BattlePhase.Ordering) =>
        Say(BattleMessages.Choosing(phase, round, 30, [.. Sides.Sides.Select(side => (side.Owner, phase == BattlePhase.Replacing && side.Role != null))]));

    /// <summary>Says it and waits until the client reports that it was shown.</summary>
    public void Show(int phase, params ReadOnlySpan<MessageWriter> messages)
    {
        var reports = client.Count($"<- 1041 step={phase}");
        Say(messages);
        Say(BattleMessages.Phase((BattlePhase)phase));
        client.Await(() => client.Count($"<- 1041 step={phase}") > reports, $"The report of phase {phase}", 60);
    }

    public void Finish()
    {
        Say(BattleMessages.Phase(BattlePhase.Over), Result);
        Leave();
    }

    /// <summary>Reads the result and goes back.</summary>
    public void Leave()
    {
        client.Await(static () => GameInstance.ui.GetUIControl(Results)?.IsShow() == true, "The battle's result", 120);
        Host.Step(60);
        new Player(client).Click(Results, "Window/Buttons/Leave");
    }

    private static List<Fighter> Team(uint place, IEnumerable<CfgEudemonBase>? strays) =>
        [.. (strays ?? kinds.Select(Kind)).Select((kind, i) => new Fighter(GameInstance.confgis, place * 100 + (uint)i + 1, kind, 10)
        { Owned = new Stray { Id = (uint)i + 1, Kind = kind.id, Level = 10 } })];
}
