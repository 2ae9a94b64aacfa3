namespace Sample.Servers;

/// <summary>A stray in a battle.</summary>
public sealed class Fighter
{
    private const uint TakesNoOrders = 1;
    private const uint CannotLeave = 2;
    private const uint Body = 1;
    private const int SkillsAtOnce = 4;

    private readonly DBConfigManager tables;

    /// <param name="skills">Null knows what one of its kind has learned last.</param>
    public Fighter(DBConfigManager tables, uint id, CfgEudemonBase kind, int level, IEnumerable<uint>? skills = null)
    {
        this.tables = tables;
        (Id, Kind, Level) = (id, kind, level);
        MaxLife = Life = 20 + Grown(kind.hp) * 2;
        Skills = [.. (skills ?? Learned(tables, kind, level)).Select(tables.cfgMagicBaseMgr.GetConfig).OfType<CfgMagicBase>().Select(static row => new SkillSlot(row))];
        if (tables.cfgBuffBaseMgr.GetConfig(kind.abilities_group) is { } ability)
            Talent = new Status(ability, 0, 0, id);
    }

    public uint Id { get; }

    public CfgEudemonBase Kind { get; }

    public int Level { get; }

    /// <summary>Whose it is outside the battle; null for strays without a keeper.</summary>
    public Stray? Owned { get; init; }

    public int MaxLife { get; }

    public int Life { get; private set; }

    public bool Stands => Life > 0;

    public IReadOnlyList<SkillSlot> Skills { get; }

    public List<Status> Statuses { get; } = [];

    /// <summary>The ability that it was born with.</summary>
    public Status? Talent { get; }

    /// <summary>The round in which it last stepped into the ring; null before the first time.</summary>
    public int? EnteredIn { get; set; }

    /// <summary>The skill that it gathers for, and the rounds until it lets go.</summary>
    public (SkillSlot Skill, int Rounds)? Gathering { get; set; }

    public bool TakesOrders => Gathering == null && !IsHeldBy(TakesNoOrders);

    public bool CanLeave => !IsHeldBy(CannotLeave);

    /// <summary>The skills that one of this kind has learned last; none when no table knows it.</summary>
    public static List<uint> Learned(DBConfigManager tables, CfgEudemonBase? kind, int level) =>
        [.. (tables.cfgMagicGroupMgr.GetGroup(kind?.skill_group ?? 0) ?? []).Where(one => one.need_level <= level).TakeLast(SkillsAtOnce).Select(static one => one.magic_id)];

    /// <summary>Changes the health within its bounds; answers by how much.</summary>
    public int Change(int life)
    {
        var before = Life;
        Life = Math.Clamp(Life + life, 0, MaxLife);
        return Life - before;
    }

    public int Part(uint percent) => Math.Max(1, (int)(MaxLife * percent / 100));

    public double Strength(CfgMagicBase skill) => Grown(skill.system == Body ? Kind.atk : Kind.spatk) * Factor(Ability.Strength);

    public double Guard(CfgMagicBase skill) => Grown(skill.system == Body ? Kind.def : Kind.spdef) * Factor(Ability.Guard);

    public double Speed => Grown(Kind.speed) * Factor(Ability.Speed);

    public double Factor(Ability ability) =>
        Statuses.Aggregate(Talent?.Factor(ability) ?? 1, (factor, status) => factor * status.Factor(ability));

    public IEnumerable<SkillSlot> ReadySkills(int round) => Skills.Where(slot => slot.IsReady(round - (EnteredIn ?? round)));

    private int Grown(uint value) => (int)(value * (20 + Level) / 40);

    private bool IsHeldBy(uint function) =>
        Statuses.Exists(status => tables.cfgBuffEffectMgr.GetConfig(status.Row.effect_id)?.Funs.Contains(function) ?? false);
}
