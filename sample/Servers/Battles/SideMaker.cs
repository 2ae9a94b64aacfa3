namespace Sample.Servers;

/// <summary>Puts together who fights: a player's strays, or those of people, residents and the wild.</summary>
public sealed class SideMaker(DBConfigManager tables)
{
    public const int StraysOfNewcomers = 3;

    internal const int GoAlong = 6;
    private const int FirstLevel = 5;
    private const double WitsOfPlayers = 0.9;
    private const double WitsOfTrainers = 0.75;
    private const double WitsOfResidents = 0.4;

    /// <summary>Strays that join new keepers, some in a row; the same ones always the same keeper.</summary>
    private static readonly uint[] firstStrays = [300002, 300005, 300003, 300013, 300012];

    private readonly Elements elements = new(tables);

    public static IEnumerable<uint> FirstStrays(uint keeper) => Enumerable.Range(0, StraysOfNewcomers).Select(i => firstStrays[(keeper + i) % firstStrays.Length]);

    /// <summary>Gives a keeper those of his first strays that he doesn't have yet, and answers which.</summary>
    public static List<uint> Equip(Role role, DBConfigManager tables, int count = StraysOfNewcomers)
    {
        var joining = FirstStrays(role.Id).Take(count).Where(kind => !role.Strays.Exists(stray => stray.Kind == kind)).ToList();
        foreach (var kind in joining)
            TakeIn(role, kind, tables);
        return joining;
    }

    /// <summary>A young stray joins a keeper.</summary>
    public static void TakeIn(Role role, uint kind, DBConfigManager tables) =>
        role.Strays.Add(new Stray { Id = role.NextStray++, Kind = kind, Level = FirstLevel, Experience = Growth.End(tables, FirstLevel - 1) });

    public Side Player(Role role, uint look, Action<MessageWriter> send, int place) => new()
    {
        Owner = role.Id,
        Name = role.Name,
        Level = role.Level,
        Icon = role.Portrait,
        Frame = role.Frame,
        Look = look,
        Role = role,
        Seat = new Seat(role.Id, send),
        Wits = WitsOfPlayers,
        Fighters = Team(place, role.Strays.Take(GoAlong).Select(static stray => (stray.Kind, stray.Level, (uint[]?)null, (Stray?)stray))),
    };

    /// <summary>Somebody of the trainers' table.</summary>
    public Side Trainer(CfgTrainer person) => Person(person, person.name, tables.cfgTrainerEudemonGroupMgr.GetGroup(person.queue) ?? [], WitsOfTrainers);

    /// <summary>A wild stray, of several the one that the keeper's own first stray suits best.</summary>
    public Side Wild(CfgTrainer strays, Role keeper)
    {
        var own = new Fighter(tables, 0, Kind(keeper.Strays[0].Kind), keeper.Strays[0].Level);
        var stray = tables.cfgTrainerEudemonGroupMgr.GetGroup(strays.queue)!
            .MaxBy(one => own.Skills.Max(slot => elements.Factor(slot.Row, new Fighter(tables, 0, Kind(one.eud_template), (int)one.eud_lev))))!;
        return Person(strays, Kind(stray.eud_template).name, [stray], 0);
    }

    private Side Person(CfgTrainer person, string name, List<CfgTrainerEudemonGroup> group, double wits)
    {
        return new Side
        {
            Owner = person.id,
            Name = name,
            Level = (int)group.Max(static one => one.eud_lev),
            Icon = person.icon,
            Look = tables.cfgNpcBaseMgr.GetConfig(person.npcId)?.modelId ?? 0,
            Wits = wits,
            Fighters = Team(2, group.Select(static one => (one.eud_template, (int)one.eud_lev,
                (uint[]?)[one.magictype1, one.magictype2, one.magictype3, one.magictype4], (Stray?)null))),
        };
    }

    public Side Resident(uint id, string name, uint look, int level) => new()
    {
        Owner = id,
        Name = name,
        Level = level,
        Icon = 1,
        Frame = 1,
        Look = look,
        Wits = WitsOfResidents,
        Fighters = Team(2, FirstStrays(id).Select(kind => (kind, FirstLevel + level / 2, (uint[]?)null, (Stray?)null))),
    };

    /// <summary>Combatants are numbered from 101 on one side and from 201 on the other.</summary>
    private List<Fighter> Team(int place, IEnumerable<(uint Kind, int Level, uint[]? Skills, Stray? Owned)> strays) =>
        [.. strays.Select((one, i) => new Fighter(tables, (uint)(place * 100 + i + 1), Kind(one.Kind), one.Level, one.Skills) { Owned = one.Owned })];

    private CfgEudemonBase Kind(uint id) => tables.cfgEudemonBaseMgr.GetConfig(id)!;
}
