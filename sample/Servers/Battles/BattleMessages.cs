/*
 * Turns the state of a battle and the referee's deeds into messages for clients. Each method
 * starts a new writer with a message number, appends the fields in a fixed order and returns it
 * for Battle to send; nothing is kept between calls. Invitations and the go-ahead share number
 * 1148, teams use 1310, phases and short notices 1041, and deeds 1042. Battle.Tell hands one
 * writer to several seats, so a message holds nothing meant for a single receiver. Lists are
 * written as a count followed by that many entries, and the two must agree.
 */
namespace Sample.Servers;

/// <summary>What a battle says to clients, as the README lists it.</summary>
internal static class BattleMessages
{
    /// <summary>
    /// Battle.Return chooses between these two: before the first fighters have entered, a returning
    /// player gets Begins again, afterwards GoesOn.
    /// </summary>
    public const short Begins = 1;
    public const short GoesOn = 6;

    private const ushort TeamsAreComplete = 2;
    private const byte PlaceInTeam = 2;
    private const byte FromPlayer = 3;
    private const byte FromTrainer = 2;
    private const byte FromTheWild = 5;

    public static MessageWriter Match(short action, Battle battle)
    {
        // Modes other than Players and Trainer, such as Wild and Catch, get the entrance from the
        // wild.
        var message = new MessageWriter(1148).I16("action", action).U32("battle", battle.Id).U32("scene", battle.Scene).U32("mode", (uint)battle.Mode).U32("extra", 0)
            .U8("entrance", battle.Mode switch { BattleMode.Players => FromPlayer, BattleMode.Trainer => FromTrainer, _ => FromTheWild })
            .U8("count", (byte)battle.Sides.Count);
        foreach (var side in battle.Sides)
        {
            message.U32("role", side.Owner).U32("server", 1).Text("name", side.Name).U16("level", (ushort)side.Level).U8("camp", battle.CampOf(side))
                .U32("icon", side.Icon).U32("frame", side.Frame).U32("look", side.Look).U8("strays", (byte)side.Fighters.Count);
            // Only the kinds go out here; life, skills and statuses follow in Teams, which Battle
            // sends along with each invitation.
            foreach (var fighter in side.Fighters)
                message.U32("kind", fighter.Kind.id);
            message.U8("status", 0);
        }
        return message;
    }

    /// <summary>
    /// Shares number 1148 with Match but has fields of its own: no battle id, entrance, levels or
    /// kinds of strays.
    /// </summary>
    public static MessageWriter Watch(Battle battle, uint watched)
    {
        var message = new MessageWriter(1148).I16("action", 4).U32("watched", watched).U32("scene", battle.Scene).U32("mode", (uint)battle.Mode).U32("extra", 0)
            .U8("count", (byte)battle.Sides.Count);
        foreach (var side in battle.Sides)
        {
            message.U32("role", side.Owner).U32("server", 1).Text("name", side.Name).U8("camp", battle.CampOf(side))
                .U32("icon", side.Icon).U32("frame", side.Frame).U32("look", side.Look);
        }
        return message;
    }

    /// <summary>
    /// Zero seconds means that there is no first fighter left to choose, either because both sides
    /// have one or because that phase has passed.
    /// </summary>
    public static MessageWriter Ready(uint seconds) => new MessageWriter(1148).I16("action", 3).U32("first", 0).U32("seconds", seconds);

    public static MessageWriter Teams(Battle battle)
    {
        var message = new MessageWriter(1310).U16("step", TeamsAreComplete).U32("scene", battle.Scene).U32("round", (uint)battle.Round).U32("limit", Battle.MostRounds)
            .U8("teams", (byte)battle.Sides.Count);
        foreach (var side in battle.Sides)
        {
            // A side that has not chosen its first fighter yet is sent with 0.
            message.U32("owner", side.Owner).U32("first", side.Current?.Id ?? 0).U8("count", (byte)side.Fighters.Count);
            foreach (var fighter in side.Fighters)
                message.Fighter(fighter, battle.CampOf(side));
        }
        return message;
    }

    /// <summary>
    /// Phases share their field with the fixed steps 4, 7, 11 to 14 and 17 below, so a phase with
    /// one of those numbers could not be told apart. Battle.Report compares the number a client
    /// sends back with the same cast.
    /// </summary>
    public static MessageWriter Phase(BattlePhase phase) => Step((short)phase);

    public static MessageWriter RoundIsOver() => Step(7);

    public static MessageWriter OrdersItself(bool isOn) => Step((short)(isOn ? 13 : 14));

    /// <summary>The result, whose fields follow.</summary>
    public static MessageWriter Result() => Step(17);

    public static MessageWriter Choosing(BattlePhase phase, int round, uint seconds, IReadOnlyCollection<(uint Player, bool Replaces)> players)
    {
        // The round shrinks to one byte, and Battle.Take compares an order's round with the same
        // byte.
        var message = Phase(phase).U8("round", (byte)round).U32("seconds", seconds).U8("count", (byte)players.Count);
        foreach (var (player, replaces) in players)
            message.U32("player", player).U8("late", 0).U8("replaces", (byte)(replaces ? 1 : 0));
        return message;
    }

    public static MessageWriter HasChosen(uint player) => Step(4).U32("player", player);

    /// <summary>
    /// The phase is the one being waited for, not always the present one: while players order,
    /// Battle passes Showing.
    /// </summary>
    public static MessageWriter Readiness(int round, byte phase, IReadOnlyCollection<(uint Player, bool IsReady)> players)
    {
        var message = Step(12).U32("round", (uint)round).U8("status", phase).U8("count", (byte)players.Count);
        foreach (var (player, isReady) in players)
            message.U32("player", player).U8("ready", (byte)(isReady ? 1 : 0));
        return message;
    }

    public static MessageWriter Surrender() => Step(11).U32("value", 1);

    public static MessageWriter Deed(Deed deed)
    {
        // Target 0 stands for no target: the count is then 0 and the target field is left out.
        var message = new MessageWriter(1042).U8("round", (byte)deed.Round).U32("action", (uint)deed.Kind).U32("actor", deed.Actor)
            .U8("targets", (byte)(deed.Target == 0 ? 0 : 1));
        if (deed.Target != 0)
            message.U32("target", deed.Target);
        message.U32("skill", deed.Skill).Records("before", deed.Before).Records("start", deed.Start).U8("strikes", (byte)deed.Strikes.Count);
        // Strikes are lists within a list. Two strikes of 3 and 1 records give 2, then 3 and its
        // records, then 1 and its record.
        foreach (var strike in deed.Strikes)
            message.Records("strike", strike);
        return message.Records("after", deed.After);
    }

    private static MessageWriter Step(short step) => new MessageWriter(1041).I16("phase", step);

    private static MessageWriter Records(this MessageWriter message, string name, List<Record> records)
    {
        message.U16(name, (ushort)records.Count);
        foreach (var record in records)
        {
            message.U16("type", (ushort)record.Kind).U32("target", record.Target).U32("status", record.Status).U16("sort", record.Sort)
                .I32("data", record.Data).U32("causer", record.Causer).Text("text", record.Text);
        }
        return message;
    }

    /// <summary>
    /// Returns nothing, unlike the other helpers, so it ends a chain of calls.
    /// </summary>
    public static void Fighter(this MessageWriter message, Fighter fighter, byte camp, byte place = PlaceInTeam)
    {
        // A fighter without an owned stray or a talent is sent with 0 in that field.
        message.U32("fighter", fighter.Id).Text("name", fighter.Kind.name).U32("stray", fighter.Owned?.Id ?? 0).U32("kind", fighter.Kind.id)
            .U32("look", fighter.Kind.lookface_id).U8("camp", camp).U8("place", place).U32("life", (uint)fighter.Life).U32("most", (uint)fighter.MaxLife)
            .U16("level", (ushort)fighter.Level).U32("fruit", 0).U32("equipment", 0)
            .U32("mega", 0).U32("megaLook", 0).Text("megaName", "").U32("megaLife", 0).U8("megaFlag", 0)
            .U32("talent", fighter.Talent?.Row.id ?? 0).U32("megaTalent", 0).U8("statuses", (byte)fighter.Statuses.Count);
        foreach (var status in fighter.Statuses)
        {
            // A status without a number of rounds is sent as 0 rounds.
            message.U32("status", status.Row.id).U32("sort", status.Row.sort).U32("since", (uint)status.Since).U32("rounds", (uint)(status.Rounds ?? 0))
                .U32("data", 0).U32("causer", status.Causer).U32("skill", 0).U32("priority", 0);
        }
        message.U8("skills", (byte)fighter.Skills.Count);
        foreach (var slot in fighter.Skills)
            message.U32("skill", slot.Row.id).U8("uses", slot.Uses).U8("limit", slot.Limit);
    }
}
