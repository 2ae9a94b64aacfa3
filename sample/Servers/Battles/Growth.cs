namespace Sample.Servers;

/// <summary>How keepers and strays grow, by the table of levels.</summary>
public static class Growth
{
    /// <summary>Experience at which a level ends; nothing more is to be had at the last one.</summary>
    public static int End(DBConfigManager tables, int level) => (int)(tables.cfgPlayerLvUpMgr.GetConfig((uint)level)?.exp ?? int.MaxValue);

    public static (int Level, int Experience) Add(DBConfigManager tables, int level, int experience, int gained)
    {
        experience += gained;
        while (experience >= End(tables, level) && tables.cfgPlayerLvUpMgr.Has((uint)level + 1))
            level++;
        return (level, experience);
    }
}
