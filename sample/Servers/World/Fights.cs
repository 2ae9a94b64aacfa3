using static Sample.Servers.WorldMessages;

namespace Sample.Servers;

/// <summary>Brings players, residents, people and strays of the world together to fight, and hands them what they win.</summary>
public sealed class Fights(DBConfigManager tables, int seed)
{
    /// <summary>The type of fights with strays that may be taken in.</summary>
    internal const uint MayBeTakenIn = 3;

    private const uint BattleScene = 3;
    private const uint FirstTrainer = 20_000;
    private const double SecondsUntilNext = 600;
    private const uint TimeAgainstTheWorld = 300;

    private readonly Random chance = new(seed);
    private readonly SideMaker sides = new(tables);
    private readonly Spoils spoils = new(tables, new Random(seed));
    private readonly List<Battle> battles = [];

    /// <summary>Who fights or watches: players, and residents.</summary>
    private readonly Dictionary<uint, Battle> engaged = [];

    /// <summary>Who waits for whom to accept.</summary>
    private readonly Dictionary<uint, uint> challenges = [];

    /// <summary>How battles ended for those whose clients weren't there.</summary>
    private readonly Dictionary<uint, List<MessageWriter>> missed = [];

    /// <summary>How battles ended for those who read it in the ring. Whose line breaks meanwhile is told again.</summary>
    private readonly Dictionary<uint, List<MessageWriter>> told = [];

    /// <summary>Whose line broke outside a ring. Their clients have forgotten the battle, whose end they read in the world.</summary>
    private readonly HashSet<uint> lostInWorld = [];

    /// <summary>Who has taken in which stray of the open, and when he finds another one in its place.</summary>
    private readonly Dictionary<(uint Keeper, uint Stray), double> takenIn = [];

    private double now;

    /// <summary>A battle of that player is over and can be replayed.</summary>
    public event Action<uint, byte[]>? Recorded;

    /// <summary>The battle that a player or resident fights in or watches.</summary>
    public Battle? Find(uint id) => engaged.GetValueOrDefault(id);

    /// <summary>
    /// A stray of the open lives with him now, and no other one has come to its place yet. Whoever waits until a match is won comes then, and once.
    /// </summary>
    public bool IsAway(Role keeper, CfgNpcBase person) => takenIn.GetValueOrDefault((keeper.Id, person.id)) > now
        || tables.cfgPveLevelMgr.ItemTable.Values.FirstOrDefault(one => one.type == MayBeTakenIn && tables.cfgTrainerMgr.GetConfig(one.trainer_id)?.npcId == person.id)
            is { per_instance: > 0 } fight && (!keeper.Won.Contains(fight.per_instance) || keeper.Won.Contains(fight.id));

    /// <summary>Begins a fight of the world. Answers why not, or null.</summary>
    /// <param name="person">Who offers it; 0 asks nobody.</param>
    /// <param name="fight">A row of the table of fights; 0 takes the next one.</param>
    public string? Fight(Traveller traveller, uint person, uint fight)
    {
        var role = traveller.Role;
        var offered = tables.cfgPveLevelMgr.ItemTable.Values
            .Where(one => (fight == 0 || one.id == fight) && tables.cfgTrainerMgr.GetConfig(one.trainer_id) is { } trainer
                && (person == 0 || trainer.npcId == person)).ToList();
        if (offered.Count == 0)
            return Words(Notice.NobodyWantsToFight);
        if (NextOf(role, offered) is not { } chosen)
        {
            var first = tables.cfgNpcBaseMgr.GetConfig(NextTrainer(role))!;
            return Words(Notice.WinAgainstAnotherFirst, first.name, tables.cfgSceneInfoMgr.GetConfig(first.mapid)!.name);
        }
        var opponent = tables.cfgTrainerMgr.GetConfig(chosen.trainer_id)!;
        var mode = opponent.id >= FirstTrainer ? BattleMode.Trainer : chosen.type == MayBeTakenIn ? BattleMode.Catch : BattleMode.Wild;
        Begin(chosen.id, chosen.mapid, mode, Enter(traveller, 1), mode == BattleMode.Trainer ? sides.Trainer(opponent) : sides.Wild(opponent, role)).Host = person;
        return null;
    }

    /// <summary>The person whom a keeper can win a match against next; at the end of his road the last one once more.</summary>
    private uint NextTrainer(Role role) =>
        NextOf(role, tables.cfgPveLevelMgr.ItemTable.Values.Where(static one => one.trainer_id >= FirstTrainer)) is { } next
            ? tables.cfgTrainerMgr.GetConfig(next.trainer_id)!.npcId : 0;

    /// <summary>
    /// The fight that a keeper should win next: one with a stray that he can take in, then the road, which is each fight with a plot, then the strays that
    /// he doesn't have yet. 0 when none is left.
    /// </summary>
    public uint Goal(Role role)
    {
        var fights = tables.cfgPveLevelMgr.ItemTable.Values;
        if (role.HasTakenIn)
        {
            var left = fights.Where(one => !role.Won.Contains(one.id) && (one.type != MayBeTakenIn || !role.Strays.Exists(stray => stray.Kind == StrayOf(one).eud_template)));
            return (left.FirstOrDefault(static one => one.plot != 0) ?? left.FirstOrDefault(static one => one.type == MayBeTakenIn))?.id ?? 0;
        }
        return fights.Where(static one => one.type == MayBeTakenIn).MinBy(one => StrayOf(one).eud_lev)?.id ?? 0;

        CfgTrainerEudemonGroup StrayOf(CfgPveLevel fight) => tables.cfgTrainerEudemonGroupMgr.GetGroup(tables.cfgTrainerMgr.GetConfig(fight.trainer_id)!.queue)![0];
    }

    /// <summary>Asks another player, or a resident: for a match, to accept one, or to watch. Answers what to tell him, or null.</summary>
    public string? Challenge(Traveller traveller, Walker other)
    {
        if (Find(other.Id) is { } battle)
        {
            if (battle.Sides.All(side => side.Owner != other.Id))
                return Words(Notice.IsWatching, other.Name);
            StopWaiting(traveller);
            engaged[traveller.Id] = battle;
            battle.Admit(new Seat(traveller.Id, Invite), other.Id);
            return traveller.IsElsewhere ? null : Words(Notice.YouWillWatch, other.Name);
        }
        if (other is Traveller player)
        {
            if (player.IsElsewhere)
                return Words(Notice.HasNoTime, player.Name);
            if (challenges.GetValueOrDefault(player.Id) != traveller.Id)
            {
                challenges[traveller.Id] = player.Id;
                player.Send(Tell(Words(Notice.WantsAMatch, traveller.Name)));
                return Words(Notice.YouHaveAsked, player.Name);
            }
            Begin(0, Arena, BattleMode.Players, Enter(player, 1), Enter(traveller, 2));
            return null;
        }
        Begin(0, Arena, BattleMode.Players, Enter(traveller, 1), sides.Resident(other.Id, other.Name, other.Model, other.Level));
        return null;

        // a watcher walks on until the battle has something to say to him
        void Invite(MessageWriter message)
        {
            traveller.IsElsewhere = true;
            traveller.Send(message);
        }
    }

    /// <summary>A client has loaded a scene. False when that isn't a battle's affair.</summary>
    public bool Arrive(Traveller traveller) =>
        traveller.IsElsewhere && (Find(traveller.Id)?.Arrive(traveller.Id) == true || TellMissed(traveller));

    /// <summary>A player is back after his line broke. False when no battle concerns him.</summary>
    /// <param name="isFresh">His client has forgotten everything, the end of a battle too.</param>
    public bool Return(Traveller traveller, bool isFresh)
    {
        if (Find(traveller.Id)?.Return(traveller.Id, traveller.Send) == true || !isFresh && !lostInWorld.Contains(traveller.Id) && TellMissed(traveller))
            return traveller.IsElsewhere = true;
        if (isFresh && missed.Remove(traveller.Id))
            traveller.Send(Tell(Words(Notice.EndedWithoutYou)));
        return false;
    }

    /// <summary>A line is broken. Who fights may come back; who watches leaves.</summary>
    public void Lose(Traveller traveller)
    {
        challenges.Remove(traveller.Id);
        if (traveller.IsElsewhere)
            lostInWorld.Remove(traveller.Id);
        else if (traveller.Scene != null || traveller.Destination != null)
            lostInWorld.Add(traveller.Id);
        // Only the end and the result: purse and bag may have changed since, and come with the new line.
        if (told.Remove(traveller.Id, out var ending))
            missed[traveller.Id] = ending[..2];
        if (Find(traveller.Id) is not { } battle)
            return;
        battle.Leave(traveller.Id);
        if (battle.Sides.All(side => side.Owner != traveller.Id))
            engaged.Remove(traveller.Id);
    }

    /// <summary>A player goes back to the world, whether the battle is over or not.</summary>
    public void Leave(Traveller traveller)
    {
        missed.Remove(traveller.Id);
        told.Remove(traveller.Id);
        traveller.IsElsewhere = false;
        if (!engaged.Remove(traveller.Id, out var battle))
            return;
        battle.Surrender(traveller.Id);
        battle.Leave(traveller.Id);
        if (battle.Sides.Any(side => side.Owner == traveller.Id))
            traveller.Role.EndMatch();
    }

    public void Step(double time)
    {
        now = time;
        foreach (var battle in battles)
            battle.Step(now);
        foreach (var battle in battles.Where(static one => one.Phase == BattlePhase.Over))
            HandOut(battle);
        battles.RemoveAll(static one => one.Phase == BattlePhase.Over);
    }

    /// <summary>Where players meet each other.</summary>
    private uint Arena => tables.cfgSceneInfoMgr.list.Find(static scene => scene.scene_type == BattleScene)?.id ?? 0;

    /// <summary>The first that is open to him and not won yet, or the last that is open; null when none is.</summary>
    private static CfgPveLevel? NextOf(Role role, IEnumerable<CfgPveLevel> fights)
    {
        var open = fights.Where(one => one.min_level <= role.Level && (one.per_instance == 0 || role.Won.Contains(one.per_instance))).ToList();
        return open.Find(one => !role.Won.Contains(one.id)) ?? open.LastOrDefault();
    }

    private Side Enter(Traveller traveller, int place)
    {
        challenges.Remove(traveller.Id);
        StopWaiting(traveller);
        traveller.IsElsewhere = true;
        return sides.Player(traveller.Role, traveller.Model, traveller.Send, place);
    }

    /// <summary>Who walks about until he may watch can have other plans by then.</summary>
    private void StopWaiting(Traveller traveller) => Find(traveller.Id)?.Leave(traveller.Id);

    private Battle Begin(uint id, uint scene, BattleMode mode, Side first, Side second)
    {
        var battle = new Battle(tables, id, scene, mode, first, second, chance.Next(), now);
        // nobody waits for who fights against the world
        if (id != 0)
            battle.TimeToOrder = TimeAgainstTheWorld;
        battles.Add(battle);
        foreach (var side in battle.Sides)
        {
            engaged[side.Owner] = battle;
            if (side.Seat is { } seat)
                seat.Told += new FightRecord(battle, record => Recorded?.Invoke(seat.Id, record)).Write;
        }
        return battle;
    }

    private void HandOut(Battle battle)
    {
        if (battle.Caught is var (keeper, _))
            takenIn[(keeper.Owner, battle.Host)] = now + SecondsUntilNext;
        foreach (var side in battle.Sides.Where(static one => one.Role != null))
        {
            var messages = spoils.Share(battle, side);
            side.Role!.EndMatch();
            // who left before the end has nobody to read it to
            if (Find(side.Owner) != battle)
                continue;
            var isHere = side.Seat!.State == SeatState.IsHere;
            if (isHere)
                messages.ForEach(side.Seat.Tell);
            (isHere ? told : missed)[side.Owner] = [BattleMessages.Phase(BattlePhase.Over), .. messages];
        }
        foreach (var (id, _) in engaged.Where(one => one.Value == battle).ToList())
            engaged.Remove(id);
    }

    private bool TellMissed(Traveller traveller)
    {
        if (!missed.Remove(traveller.Id, out var messages))
            return false;
        messages.ForEach(traveller.Send);
        told[traveller.Id] = messages;
        return true;
    }
}
