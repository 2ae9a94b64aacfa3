/*
 * Turns the orders of two sides into deeds, changing fighters, sides and the ring as it goes.
 * Choices and Allows say what may be ordered; Play then carries out the orders that the sides
 * hold, and Settle lets statuses work and run out when the round ends. Play yields its deeds one
 * by one, so the state changes only as far as the caller has read them. Each deed gathers records
 * in the order in which they are shown. One random source serves all methods, so the same seed
 * gives the same battle only while the draws keep their order.
 */
namespace Sample.Servers;

/// <summary>Decides what orders lead to, by the tables and one seed.</summary>
public sealed class Referee(DBConfigManager tables, Side[] sides, BattleMode mode, int seed)
{
    /// <summary>
    /// Each of these is compared with one column only, so equal numbers don't mean the same: Charm
    /// belongs to system, the three On to target, the next three to data1type, Catches and Heals to
    /// effect_type_1, TakesHealth to hp_type.
    /// </summary>
    private const uint Charm = 3;
    private const uint OnTheUser = 2;
    private const uint OnTheUserToo = 6;
    private const uint OnTheRing = 5;
    private const uint StrikesOften = 1;
    private const uint SendsOut = 2;
    private const uint BlowsAway = 3;
    private const uint Catches = 1;
    private const uint Heals = 2;
    private const uint TakesHealth = 1;

    /// <summary>Stands for the whole ring in records.</summary>
    private const uint RingId = 1_000_003;

    private const ushort WholeRing = 3;

    // how a change of health is shown
    private const uint Missed = 0;
    private const uint Telling = 1;
    private const uint Normal = 2;
    private const uint Healing = 3;

    // texts of CfgString
    private const string HearsNobody = "{205117}";
    private const string IsUnmoved = "{205118}";
    private const string ClimbsOut = "{205119}";
    private const string ClimbsOutTired = "{205120}";
    private const string GoesPast = "{205121}";
    private const string IsInTheMist = "{205122}";

    /// <summary>
    /// These go into the Data of status records; On also marks the start of a gathering, which ends
    /// with 0.
    /// </summary>
    private const int On = 1;
    private const int Off = 3;
    private const int OffSilently = 4;
    private const double TellingOdds = 0.08;
    private const double TellingFactor = 1.5;
    private const double BestCatch = 0.95;

    /// <summary>A lantern that has swayed so often with somebody inside stays shut.</summary>
    private const ushort MostSways = 3;

    /// <summary>
    /// A draw that is added, left out or moved changes all that follows it for a given seed.
    /// </summary>
    private readonly Random chance = new(seed);
    private readonly Elements elements = new(tables);

    /// <summary>Why somebody was missed, as far as this battle has said so. Everybody waits while words are read, and "Miss" says enough later.</summary>
    private readonly HashSet<string> explained = [];

    /// <summary>What lies on the whole ring.</summary>
    public List<Status> Ring { get; } = [];

    /// <summary>The stray that climbed into a lantern, and who held it.</summary>
    public (Side By, Fighter Who)? Caught { get; private set; }

    /// <summary>
    /// Play asks this again before each item and skill, so a catch or a beaten side stops the rest
    /// of the round.
    /// </summary>
    public bool IsDecided => Caught != null || sides.Any(static side => side.IsBeaten);

    /// <summary>
    /// Counts on exactly two sides: whatever isn't the first gets the first as its opponent.
    /// </summary>
    public Side Opponent(Side side) => side == sides[0] ? sides[1] : sides[0];

    /// <summary>What a side could order now, in the words of <see cref="OrderChooser"/>.</summary>
    public (List<uint> Skills, List<uint> Others, List<uint> Items) Choices(Side side, int round)
    {
        // With nobody standing in the ring only a replacement can be chosen, and CanLeave isn't
        // asked, since a status must not hold back the successor of the fallen.
        if (side.Current is not { Stands: true } fighter)
            return ([], [.. side.Others.Select(static one => one.Id)], []);
        return ([.. fighter.ReadySkills(round).Select(static slot => slot.Row.id)],
            fighter.CanLeave ? [.. side.Others.Select(static one => one.Id)] : [],
            [.. (side.Role?.Bag ?? []).Select(static item => item.Kind).Where(IsUsable)]);
    }

    public bool Allows(Side side, Order order, int round)
    {
        // The choices are worked out anew, so an order is measured against the state at the moment
        // of asking. LastSkill passes only while no other skill is ready.
        var (skills, others, items) = Choices(side, round);
        return order.Kind switch
        {
            OrderKind.Skill => skills.Contains(order.Choice) || skills.Count == 0 && order.Choice == OrderChooser.LastSkill,
            OrderKind.CallOut => others.Contains(order.Choice),
            OrderKind.Item => items.Contains(order.Choice),
            _ => false,
        };
    }

    /// <summary>The skill that promises most harm; null when none does any.</summary>
    public uint? BestSkill(Side side, IEnumerable<uint> skills)
    {
        // Both sides need somebody in the ring here. Without a known skill MaxBy answers null, and
        // so does the method.
        var (user, foe) = (side.Current!, Opponent(side).Current!);
        var best = skills.Select(tables.cfgMagicBaseMgr.GetConfig).OfType<CfgMagicBase>().MaxBy(Promise);
        return best != null && Promise(best) > 0 ? best.id : null;

        // Harm is spread over the rounds it takes: a skill that gathers for one round counts half.
        // Strikes, aim and element multiply it, so an element factor of 0 rules a skill out.
        double Promise(CfgMagicBase skill) =>
            skill.power * (skill.data1type == StrikesOften ? skill.data1 : 1) * skill.hit * user.Strength(skill) / foe.Guard(skill) * elements.Factor(skill, foe) / (1 + skill.storage_times);
    }

    /// <summary>A combatant steps into the ring, in the place of the one who stands there.</summary>
    public Deed Enter(Side side, Fighter next, int round)
    {
        // The deed has to be made before Replace, which changes side.Current; its actor is the one
        // who leaves, or 0 when the ring was empty.
        var deed = new Deed(round, OrderKind.CallOut, side.Current?.Id ?? 0, next.Id);
        Replace(side, next, round, deed.Before);
        if (mode == BattleMode.Trainer && side is { Role: null, Fighters.Count: > 1 } && !side.Others.Any())
            deed.Start.Add(new Record(RecordKind.LastStray, next.Id, 0, 0));
        if (next.Talent is { } talent)
            deed.After.Add(new Record(RecordKind.Talent, next.Id, talent.Row.id, 0, Causer: next.Id));
        return deed;
    }

    /// <summary>Plays the orders: first who is called out, then what comes out of the bags, then skills by speed.</summary>
    public IEnumerable<Deed> Play(int round)
    {
        // Newcomers step in before anything else, so items and skills of this round meet them and
        // not those who left. First throws when the choice isn't among the side's fighters, which
        // Allows is there to prevent.
        foreach (var side in sides)
        {
            if (side.Order is { Kind: OrderKind.CallOut } order)
                yield return Enter(side, side.Fighters.First(one => one.Id == order.Choice), round);
        }
        // A catch by the first side keeps the second from using its item.
        foreach (var side in sides)
        {
            if (side.Order is { Kind: OrderKind.Item } order && !IsDecided)
                yield return UseItem(side, order.Choice, round);
        }
        // OrderKind.None is let in because a fighter that gathers or is held still has a turn;
        // SlotOf finds the gathered skill, or null for one who is held. Priority goes before
        // speed, and a random key breaks ties. ToList fixes the order here, so a change of speed
        // during the round doesn't move anybody.
        var skilled = sides.Where(static side => side.Order is { Kind: OrderKind.Skill or OrderKind.None })
            .Select(side => (Side: side, Fighter: side.Current!, Slot: SlotOf(side)))
            .OrderByDescending(static one => one.Slot?.Row.priority ?? 0).ThenByDescending(static one => one.Fighter.Speed).ThenBy(_ => chance.Next()).ToList();
        foreach (var (side, fighter, slot) in skilled)
        {
            // who fell or was sent out has lost the turn
            if (!IsDecided && fighter.Stands && side.Current == fighter && (slot == null ? Idle(fighter, round) : Use(side, fighter, slot, round)) is { } deed)
                yield return deed;
        }
    }

    /// <summary>What statuses do at the end of a round; null when they do nothing.</summary>
    public Deed? Settle(int round)
    {
        // Actor 0 means that no combatant does this. Each standing fighter first feels its
        // statuses and then loses those that have run out; the ring comes last.
        var deed = new Deed(round, OrderKind.None, 0);
        foreach (var fighter in sides.Select(static side => side.Current!).Where(static one => one.Stands))
        {
            foreach (var status in fighter.Statuses.Where(static one => one.Row.hp_type != 0))
            {
                // A percentage of the full health, at least 1: 12 percent of 150 is 18. ChangeLife
                // passes over the fallen, so once one status has felled the fighter the others add
                // nothing.
                var part = fighter.Part(status.Row.hp_data);
                ChangeLife(deed.Start, fighter, status.Row.hp_type == TakesHealth ? -part : part, fighter.Id);
            }
            // RunsOut counts down as it answers, so it may be asked only once a round for each
            // status. One laid in round 3 for 2 rounds goes to 1 in round 4 and is lifted in round
            // 5. The list is copied because Lift removes from it.
            foreach (var status in fighter.Statuses.Where(one => fighter.Stands && RunsOut(one, round)).ToList())
                Lift(deed.Start, fighter, status, Off);
            AddFall(deed.Start, fighter);
        }
        foreach (var status in Ring.Where(one => RunsOut(one, round)).ToList())
        {
            Ring.Remove(status);
            deed.Start.Add(new Record(RecordKind.Status, RingId, status.Row.id, Off, WholeRing, status.Causer));
        }
        // Null says only that there is nothing to show; the rounds of statuses have been counted
        // all the same.
        return deed.Start.Count > 0 ? deed : null;
    }

    /// <summary>Tells a newcomer what lies on the whole ring; null when there is nothing.</summary>
    public Deed? DescribeRing(int round)
    {
        var deed = new Deed(round, OrderKind.None, 0);
        deed.Start.AddRange(Ring.Select(static one => new Record(RecordKind.Status, RingId, one.Row.id, On, WholeRing, one.Causer)));
        return deed.Start.Count > 0 ? deed : null;
    }

    // ---- skills ----

    private SkillSlot? SlotOf(Side side) => side.Current switch
    {
        { Gathering: var (skill, _) } => skill,
        { TakesOrders: false } => null,
        { } fighter => fighter.Skills.FirstOrDefault(slot => slot.Row.id == side.Order!.Value.Choice)
            ?? (tables.cfgMagicBaseMgr.GetConfig(side.Order!.Value.Choice) is { } row ? new SkillSlot(row) : null),
        _ => null,
    };

    /// <summary>
    /// The turn of a fighter for whom SlotOf found no skill: it is told as a text and nothing else
    /// changes.
    /// </summary>
    private static Deed Idle(Fighter fighter, int round)
    {
        var deed = new Deed(round, OrderKind.None, fighter.Id);
        deed.Start.Add(new Record(RecordKind.Text, fighter.Id, 0, 0, Text: HearsNobody));
        return deed;
    }

    /// <summary>
    /// Plays one skill from aim to aftermath; null while the user is still gathering, so that Play
    /// shows nothing.
    /// </summary>
    private Deed? Use(Side side, Fighter user, SkillSlot slot, int round)
    {
        var skill = slot.Row;
        // The pattern doesn't match when nothing is gathered. With storage_times 2 a skill gathers
        // in round 1, waits in round 2, where 2 becomes 1, and strikes in round 3.
        if (user.Gathering is var (_, left) && left > 1)
        {
            user.Gathering = (slot, left - 1);
            return null;
        }
        if (user.Gathering == null && skill.storage_times > 0)
            return Gather(user, slot, round);

        var foe = Opponent(side).Current!;
        var target = skill.target is OnTheUser or OnTheUserToo or OnTheRing ? user : foe;
        var deed = new Deed(round, OrderKind.Skill, user.Id, target.Id, skill.id);
        // Gather has already counted the use, so letting go must not count it again.
        if (user.Gathering != null)
            LetGo(deed.Start, user, skill);
        else
            CountUse(deed.Start, user, slot);

        // Aim is drawn only for skills that go at the foe; those on the user or the ring can't
        // miss.
        if (target == foe && !Reaches(user, skill))
        {
            deed.Strikes.Add([new Record(RecordKind.Hit, foe.Id, Missed, 0, 100, user.Id)]);
            // The mist is blamed as soon as the ring dims the sight at all, and each reason is
            // told once in a battle.
            var reason = Sight < 1 ? IsInTheMist : GoesPast;
            if (explained.Add(reason))
                deed.After.Add(new Record(RecordKind.Text, foe.Id, 0, 0, Causer: user.Id, Text: reason));
        }
        else if (target == foe && elements.Factor(skill, foe) == 0)
        {
            deed.After.Add(new Record(RecordKind.Text, foe.Id, 0, 0, Causer: user.Id, Text: IsUnmoved));
        }
        else
        {
            // Strike goes at the foe even when the target is the user, as with OnTheUserToo.
            var harm = skill.power > 0 && skill.system != Charm ? Strike(deed, user, foe, skill) : 0;
            // Without power, recovery_hp is a percentage of the user's full health; with power it
            // is a percentage of the harm done, and nothing when there was none.
            if (skill.recovery_hp > 0 && skill.power == 0)
                deed.Strikes.Add(Mend(user, skill.recovery_hp));
            else if (harm > 0 && skill.recovery_hp > 0)
                TakeOver(deed.After, user, skill, harm);
            if (skill.target == OnTheRing)
                CoverRing(LastStrike(deed), user, skill, round);
            else if (target.Stands)
                AddStatuses(LastStrike(deed), user, target, skill, round);
            // The last in the list is the latest, because Add always appends. One who gathers is
            // spared, since the latest could be the status that Gather laid.
            if (skill.data1type == BlowsAway && foe.Stands && foe.Gathering == null && foe.Statuses.LastOrDefault() is { } latest)
                Lift(LastStrike(deed), foe, latest, Off, RecordKind.Dispersal);
        }
        // From here on things happen even when the skill missed or left the foe unmoved: the user
        // still gets its own status and pays its health.
        if (skill.self_status1 != 0)
            Add(LastStrike(deed), user, skill.self_status1, user.Id, round);
        if (skill.use_hp > 0)
            ChangeLife(deed.After, user, -user.Part(skill.use_hp), user.Id);
        // Falls are written once all changes of health are done, the foe's before the user's.
        AddFall(deed.After, foe);
        AddFall(deed.After, user);
        // Comes last because it puts somebody else into side.Current. The pattern wants a first
        // strike with a first record that isn't a miss; an empty list of strikes doesn't match.
        if (skill.data1type == SendsOut && target == foe && foe.Stands && deed.Strikes is [[{ Status: not Missed }, ..], ..])
            SendOut(deed.After, Opponent(side), user, skill, round);
        return deed;
    }

    /// <summary>What a skill leaves behind is to be seen as soon as it hits, not when all is over.</summary>
    private static List<Record> LastStrike(Deed deed)
    {
        // Answers the deed's own list, so what callers add lands in the deed. A skill without
        // strikes gets an empty one to hold its statuses.
        if (deed.Strikes.Count == 0)
            deed.Strikes.Add([]);
        return deed.Strikes[^1];
    }

    /// <summary>
    /// Begins a skill that needs time. The status is added directly, without Add's family rule and
    /// without a record, and LetGo takes it away by its id.
    /// </summary>
    private Deed Gather(Fighter user, SkillSlot slot, int round)
    {
        var deed = new Deed(round, OrderKind.None, user.Id, user.Id, slot.Row.id);
        CountUse(deed.Start, user, slot);
        deed.Start.Add(new Record(RecordKind.Gather, user.Id, slot.Row.id, On, Causer: user.Id));
        user.Gathering = (slot, (int)slot.Row.storage_times);
        if (tables.cfgBuffBaseMgr.GetConfig(slot.Row.storage_status) is { } row)
            user.Statuses.Add(new Status(row, round, 0, user.Id));
        return deed;
    }

    /// <summary>
    /// Ends a gathering, either because the skill goes off or because the fighter leaves the ring.
    /// </summary>
    private static void LetGo(List<Record> records, Fighter user, CfgMagicBase skill)
    {
        user.Gathering = null;
        user.Statuses.RemoveAll(one => one.Row.id == skill.storage_status);
        records.Add(new Record(RecordKind.Gather, user.Id, skill.id, 0, Causer: user.Id));
    }

    /// <summary>
    /// SlotOf makes a new slot for a choice outside the fighter's skills, such as LastSkill; that
    /// one has no uses to count.
    /// </summary>
    private static void CountUse(List<Record> records, Fighter user, SkillSlot slot)
    {
        if (!user.Skills.Contains(slot))
            return;
        slot.Uses++;
        records.Add(new Record(RecordKind.Use, user.Id, slot.Row.id, 1, Causer: user.Id));
    }

    /// <summary>How much of everybody's aim the ring leaves.</summary>
    private double Sight => Ring.Aggregate(1.0, static (factor, one) => factor * one.Factor(Ability.Aim));

    /// <summary>As often as the skill's tip says, unless a status that can be seen changes the aim.</summary>
    private bool Reaches(Fighter user, CfgMagicBase skill) =>
        skill.hit == 0 || chance.NextDouble() * 1000 < skill.hit * user.Factor(Ability.Aim) * Sight;

    /// <summary>Answers how much health it took.</summary>
    private int Strike(Deed deed, Fighter user, Fighter foe, CfgMagicBase skill)
    {
        var (harm, factor) = (0, elements.Factor(skill, foe));
        // Further strikes are dropped once the foe has fallen.
        for (var strikes = skill.data1type == StrikesOften ? skill.data1 : 1; strikes > 0 && foe.Stands; strikes--)
        {
            var isTelling = chance.NextDouble() < TellingOdds;
            // Power 80 at level 20 with equal strength and guard gives 40; an element factor of 2
            // and a telling strike make it 120, and the last draw leaves 108 to 120 of that.
            var force = skill.power * (20 + user.Level) / 80.0 * user.Strength(skill) / foe.Guard(skill)
                * factor * (isTelling ? TellingFactor : 1) * (0.9 + 0.1 * chance.NextDouble());
            // At least 1 is asked for, but Change stops at 0: a foe with 30 left loses 30 however
            // strong the strike. It answers a negative number, so harm grows by subtracting it.
            var taken = foe.Change(-Math.Max(1, (int)force));
            harm -= taken;
            deed.Strikes.Add([new Record(RecordKind.Hit, foe.Id, isTelling ? Telling : Normal, taken, (ushort)(factor * 100), user.Id)]);
        }
        return harm;
    }

    /// <summary>
    /// 30 percent of 50 harm gives 15 back, at least 1. Harm beyond the foe's last health isn't in
    /// the sum.
    /// </summary>
    private static void TakeOver(List<Record> records, Fighter user, CfgMagicBase skill, int harm)
    {
        records.Add(new Record(RecordKind.TakeOver, user.Id, 0, 0, Causer: user.Id));
        ChangeLife(records, user, Math.Max(1, harm * (int)skill.recovery_hp / 100), user.Id);
    }

    /// <summary>Told as a strike is, so that the health comes back while one sees why.</summary>
    private static List<Record> Mend(Fighter user, uint percent)
    {
        var records = new List<Record>();
        ChangeLife(records, user, user.Part(percent), user.Id);
        return records;
    }

    /// <summary>
    /// Records what Change really did, not what was asked: 40 for somebody who lacks 10 is told as
    /// 10, and no change isn't told at all. The fallen are left alone, so healing doesn't raise
    /// them.
    /// </summary>
    private static void ChangeLife(List<Record> records, Fighter fighter, int life, uint causer)
    {
        if (fighter.Stands && fighter.Change(life) is var change and not 0)
            records.Add(new Record(RecordKind.Hit, fighter.Id, change > 0 ? Healing : Normal, change, 100, causer));
    }

    /// <summary>
    /// Writes a fall each time it is asked about somebody who is down, so a deed should ask once
    /// for each fighter.
    /// </summary>
    private static void AddFall(List<Record> records, Fighter fighter)
    {
        if (!fighter.Stands)
            records.Add(new Record(RecordKind.Fall, fighter.Id, 0, 0));
    }

    private void SendOut(List<Record> records, Side side, Fighter user, CfgMagicBase skill, int round)
    {
        var (gone, others) = (side.Current!, side.Others.ToList());
        // Nobody comes in when the side has no others or a status holds the fighter; the record is
        // still written, with 0 in place of the newcomer's id.
        var next = others.Count > 0 && gone.CanLeave ? others[chance.Next(others.Count)] : null;
        if (next != null)
            Replace(side, next, round, records);
        records.Add(new Record(RecordKind.SendOut, gone.Id, skill.id, (int)(next?.Id ?? 0), Causer: user.Id));
    }

    private static void Replace(Side side, Fighter next, int round, List<Record> records)
    {
        // Only one who leaves standing lets go of its skill and loses the statuses marked
        // exit_relieve; other statuses stay with it outside the ring.
        if (side.Current is { Stands: true } gone)
        {
            if (gone.Gathering is var (slot, _))
                LetGo(records, gone, slot.Row);
            foreach (var status in gone.Statuses.Where(static one => one.Row.exit_relieve != 0).ToList())
                Lift(records, gone, status, OffSilently);
        }
        side.Current = next;
        // ReadySkills counts rounds from here, so stepping in again starts that count afresh.
        next.EnteredIn = round;
    }

    // ---- statuses ----

    private void AddStatuses(List<Record> records, Fighter user, Fighter target, CfgMagicBase skill, int round)
    {
        foreach (var (status, odds) in (ReadOnlySpan<(uint, uint)>)[(skill.target_status1, skill.target_status1_odds), (skill.target_status2, skill.target_status2_odds)])
        {
            // Next(100) gives 0 to 99, so odds of 30 hit 30 times in 100 and odds of 100 can't
            // fail. Each status is drawn for by itself.
            if (status != 0 && chance.Next(100) < odds)
                Add(records, target, status, user.Id, round);
        }
    }

    private void Add(List<Record> records, Fighter fighter, uint id, uint causer, int round)
    {
        if (!fighter.Stands || tables.cfgBuffBaseMgr.GetConfig(id) is not { } added)
            return;
        // a status takes the place of its family's
        var present = fighter.Statuses.Find(one => one.Row.id == id || added.sort != 0 && one.Row.type == added.type);
        // Stack decides what lies there afterwards. Null means that nothing does, and the present
        // status is lifted; this counts on null coming only when there was one.
        if (Status.Stack(tables, present?.Row, added) is not { } row)
        {
            Lift(records, fighter, present!, Off);
            return;
        }
        // The old status goes without a record, as the new one's tells enough. Appending keeps the
        // latest at the end, where Use looks for it.
        if (present != null)
            fighter.Statuses.Remove(present);
        fighter.Statuses.Add(new Status(row, round, Duration(row), causer));
        records.Add(new Record(RecordKind.Status, fighter.Id, row.id, On, Causer: causer));
    }

    /// <summary>
    /// Removes from the fighter's list, so whoever walks through that list has to copy it first.
    /// The causer told is the one who laid the status.
    /// </summary>
    private static void Lift(List<Record> records, Fighter fighter, Status status, int how, RecordKind kind = RecordKind.Status)
    {
        fighter.Statuses.Remove(status);
        records.Add(new Record(kind, fighter.Id, status.Row.id, how, Causer: status.Causer));
    }

    /// <summary>
    /// The ring holds one status of each type: a new one pushes out its like without a record. Odds
    /// aren't drawn here.
    /// </summary>
    private void CoverRing(List<Record> records, Fighter user, CfgMagicBase skill, int round)
    {
        if (tables.cfgBuffBaseMgr.GetConfig(skill.target_status1) is not { } row)
            return;
        Ring.RemoveAll(one => one.Row.type == row.type);
        Ring.Add(new Status(row, round, Duration(row), user.Id));
        records.Add(new Record(RecordKind.Status, RingId, row.id, On, WholeRing, user.Id));
    }

    /// <summary>
    /// Next leaves out its upper bound, hence the 1 more: from 2 to 4 can give 2, 3 or 4.
    /// </summary>
    private int Duration(CfgBuffBase row) => chance.Next((int)row.act_time_min, (int)row.act_time_max + 1);

    /// <summary>Counts a round; the one in which it was laid doesn't count.</summary>
    private static bool RunsOut(Status status, int round) => status.Since < round && --status.Rounds <= 0;

    // ---- items ----

    private bool IsUsable(uint kind) =>
        tables.cfgMagicBaseMgr.Has(kind) && tables.cfgSkillBookMgr.GetConfig(kind)?.effect_type_1 is var use && (use == Heals || use == Catches && mode == BattleMode.Catch);

    /// <summary>
    /// The kind must have passed IsUsable, since its row is taken for granted and whatever doesn't
    /// heal is played as a catch.
    /// </summary>
    private Deed UseItem(Side side, uint kind, int round)
    {
        var (user, foe, item) = (side.Current!, Opponent(side).Current!, tables.cfgSkillBookMgr.GetConfig(kind)!);
        if (item.effect_type_1 == Heals)
        {
            var meal = new Deed(round, OrderKind.Item, user.Id, user.Id, kind);
            meal.Strikes.Add(Mend(user, item.effect_param_1));
            return meal;
        }
        var deed = new Deed(round, OrderKind.Item, user.Id, foe.Id, kind);
        // nobody should run out of lanterns before his first stray
        var luck = side.Role is { HasTakenIn: false } ? 2 : 1;
        var health = (double)foe.Life / foe.MaxLife;
        // With a parameter of 50 and no luck the odds are 0.05 at full health and 0.525 at half;
        // near 0 they would reach 1, but BestCatch holds them at 0.95.
        var odds = Math.Min(BestCatch, luck * item.effect_param_1 / 100.0 * (2 - 1.9 * health));
        var draw = chance.NextDouble();
        if (draw < odds)
        {
            // Makes IsDecided true, so neither side does anything more in this round.
            Caught = (side, foe);
            deed.Strikes.Add([new Record(RecordKind.Catch, foe.Id, kind, 1, MostSways, user.Id)]);
            return deed;
        }
        // The closer it was, the longer the lantern stays shut; few come as far as one that holds.
        var isTired = health <= 0.5;
        // The root is 0 for a draw just above the odds and nears 1 for the worst. With odds of
        // 0.2, a draw of 0.21 gives 3 sways and one of 0.6 gives 1, or 2 when tired. BestCatch
        // keeps the divisor above 0.
        var sways = Math.Max(MostSways - (int)(MostSways * Math.Sqrt((draw - odds) / (1 - odds))), isTired ? 2 : 1);
        deed.Strikes.Add([
            new Record(RecordKind.Catch, foe.Id, kind, 0, (ushort)sways, user.Id),
            new Record(RecordKind.Text, foe.Id, 0, 0, Causer: user.Id, Text: isTired ? ClimbsOutTired : ClimbsOut),
        ]);
        return deed;
    }
}
