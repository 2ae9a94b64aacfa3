namespace Sample.Servers;

/// <summary>A status on a combatant or on the whole ring.</summary>
public sealed class Status(CfgBuffBase row, int since, int rounds, uint causer)
{
    /// <summary>The display class of statuses that count in stages.</summary>
    private const uint Staged = 200;

    private const int HighestStage = 3;
    private const uint Negative = 100;

    public CfgBuffBase Row { get; } = row;

    public int Since { get; } = since;

    /// <summary>Rounds left; null stays.</summary>
    public int? Rounds { get; set; } = rounds > 0 ? rounds : null;

    public uint Causer { get; } = causer;

    /// <summary>How many percent of an ability are left under it.</summary>
    public double Factor(Ability ability)
    {
        var part = Array.IndexOf(Row.special, (uint)ability);
        return part < 0 ? 1 : Row.special_num[part] / 100.0;
    }

    /// <summary>The row that a status becomes when another of its family comes on top; null when they cancel out.</summary>
    public static CfgBuffBase? Stack(DBConfigManager tables, CfgBuffBase? present, CfgBuffBase added)
    {
        if (added.sort != Staged)
            return added;
        var stage = Math.Clamp(Stage(present) + Stage(added), -HighestStage, HighestStage);
        var level = stage < 0 ? Negative + (uint)-stage : (uint)stage;
        return stage == 0 ? null : tables.cfgBuffBaseMgr.GetConfig(added.type * 1000 + level);
    }

    private static int Stage(CfgBuffBase? row) =>
        row == null ? 0 : row.level > Negative ? (int)Negative - (int)row.level : (int)row.level;
}
