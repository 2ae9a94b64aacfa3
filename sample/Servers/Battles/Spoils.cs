/*
 * Pays one side of a battle, which must belong to a role: the role and its strays change on the
 * spot, and messages for the client tell the same changes. Share leads the way. It settles money
 * and the role's experience, has AddStrays do and write the team's part, then draws the drops and
 * takes in a caught stray through Welcome. Old levels and experience are kept before each change,
 * because the result names both old and new. Calling Share again for the same side would pay it
 * again.
 */
namespace Sample.Servers;

/// <summary>What a battle leaves to those who fought: money, experience, things, and the stray that was caught.</summary>
public sealed class Spoils(DBConfigManager tables, Random chance)
{
    private const int ExperienceForLevel = 30;
    private const int MoneyForLevel = 12;
    /// <summary>
    /// Odds count in ten-thousandths: Next answers 0 to 9999, so odds of 2500 hit in a quarter of
    /// the throws and 10000 at each one.
    /// </summary>
    private const uint DropOdds = 10_000;
    private const byte Money = 1;
    private const ushort AnItem = 1;
    private const ushort AStray = 2;

    /// <summary>Adds them to the role, and answers the messages that tell about it, the result first.</summary>
    public List<MessageWriter> Share(Battle battle, Side side)
    {
        var (role, foes) = (side.Role!, battle.Sides.First(one => one != side).Fighters);
        var (hasWon, isSport) = (battle.Winner == side, battle.Mode == BattleMode.Players);
        // Foes that fell or were caught count, whoever won. Levels 5 and 7 give 30 * 12 = 360, of
        // which the role gets 180 and a stray that only watched 90.
        var experience = isSport ? 0 : ExperienceForLevel * foes.Where(foe => !foe.Stands || battle.Caught?.Who == foe).Sum(static foe => foe.Level);
        var money = hasWon && battle.Mode == BattleMode.Trainer ? MoneyForLevel * foes.Sum(static foe => foe.Level) : 0;
        role.Money += money;

        var (level, before) = (role.Level, role.Experience);
        (role.Level, role.Experience) = Growth.Add(tables, level, before, experience / 2);
        var result = BattleMessages.Result().U32("mode", (uint)battle.Mode).U8("won", (byte)(hasWon ? 1 : 0)).U8("end", (byte)battle.End)
            .U8("moneyKind", Money).U32("money", (uint)money).U16("level", (ushort)level).U16("newLevel", (ushort)role.Level)
            .U32("experience", (uint)before).U32("newExperience", (uint)role.Experience).U32("needed", (uint)Growth.End(tables, level)).U32("newNeeded", (uint)Growth.End(tables, role.Level));
        AddStrays(result, side, experience);

        // Gathered before they are written, since their number goes ahead of them in the message.
        List<(ushort Kind, uint Id, uint Amount)> awards = [];
        var piles = new List<Item>();
        if (hasWon && tables.cfgPveLevelMgr.GetConfig(battle.Id) is { } fight)
        {
            // a stray that only went to have a nap may still move in
            if (fight.type != Fights.MayBeTakenIn || battle.Caught != null)
                role.Won.Add(fight.id);
            foreach (var drop in (tables.cfgDropItemMgr.GetGroup(fight.award_list1) ?? []).Where(one => chance.Next((int)DropOdds) < one.drop_odds))
            {
                piles.Add(role.Keep(drop.itemtype_id, (int)drop.drop_num));
                awards.Add((AnItem, drop.itemtype_id, drop.drop_num));
            }
        }
        // The pattern doesn't match null, so this is passed over when nothing was caught.
        if (battle.Caught is var (by, who) && by == side)
        {
            role.HasTakenIn = true;
            // Its experience begins where the level below ends, as in SideMaker.TakeIn. It isn't
            // among the side's fighters, so this battle's experience passes it by.
            Welcome(role, new Stray { Id = role.NextStray++, Kind = who.Kind.id, Level = who.Level, Experience = Growth.End(tables, who.Level - 1) });
            awards.Add((AStray, who.Kind.id, 1));
        }
        result.U8("awards", (byte)awards.Count);
        foreach (var (kind, id, amount) in awards)
            result.U16("award", kind).U32("kind", id).U32("amount", amount);

        List<MessageWriter> messages = [result, WorldMessages.Attributes(role.Id,
            (EAttrObjects.Level, role.Level), (EAttrObjects.Money, role.Money), (EAttrObjects.Exp, role.Experience), (EAttrObjects.MaxExp, Growth.End(tables, role.Level)))];
        if (piles.Count > 0)
            messages.Add(WorldMessages.Items(role.Id, piles));
        return messages;
    }

    /// <summary>Who was caught comes along at once: the road asks for those one has just met. The weakest but the leader makes room.</summary>
    private static void Welcome(Role role, Stray newcomer)
    {
        if (role.Strays.Count < SideMaker.GoAlong)
        {
            role.Strays.Add(newcomer);
            return;
        }
        // The first six are the team. With levels 9, 5, 7, 5, 8, 6 the first of the two fives
        // goes: the newcomer takes its index 1, and it moves to index 6, right behind the team.
        var weakest = role.Strays.Take(SideMaker.GoAlong).Skip(1).MinBy(static stray => stray.Level)!;
        role.Strays[role.Strays.IndexOf(weakest)] = newcomer;
        role.Strays.Insert(SideMaker.GoAlong, weakest);
    }

    private void AddStrays(MessageWriter result, Side side, int experience)
    {
        result.U8("strays", (byte)side.Fighters.Count);
        foreach (var fighter in side.Fighters)
        {
            // Needs fighters with an owned stray, as SideMaker.Player makes them; those of its
            // other sides have null here.
            var (stray, kind) = (fighter.Owned!, fighter.Kind);
            var (level, before) = (stray.Level, stray.Experience);
            // who only watched learns a quarter of it: nobody is left behind at the edge of the ring
            (stray.Level, stray.Experience) = Growth.Add(tables, level, before, fighter.EnteredIn != null ? experience : experience / 4);
            result.U32("kind", kind.id).U8("stands", (byte)(fighter.Stands ? 1 : 0)).U16("level", (ushort)level).U16("newLevel", (ushort)stray.Level)
                .U32("experience", (uint)before).U32("newExperience", (uint)stray.Experience)
                .U32("power", (kind.hp + kind.atk + kind.def + kind.spatk + kind.spdef + kind.speed) * (uint)stray.Level / 10);
        }
    }
}
