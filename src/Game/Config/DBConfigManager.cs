namespace Game;

/// <summary>The design tables of a run: the asset stores each manager's rows, and Analyze builds the keyed tables from them.</summary>
public partial class DBConfigManager
{
    private readonly SortedDictionary<EDBConfg_Item, Type> mConfigList = [];

    /// <summary>The ids in the order of their registration, written by the tool that builds the asset.</summary>
    public List<EDBConfg_Item> keys = [];

    [NotStored] public List<IConfigManager> values = [];

    public List<uint> counts = [];

    /// <summary>Set by the tool that builds the asset: only there are the tables' classes recorded by their ids.</summary>
    [NotStored] public bool IsOutsideGame { get; set; }

    public void Init() => AddTables();

    /// <summary>The manager class recorded for the id; none in the running game.</summary>
    public Type? GetConfigManager(EDBConfg_Item id) => mConfigList.GetValueOrDefault(id);

    /// <summary>Builds every keyed table, one after the other, and reports progress up to exactly 1. Runs on a worker.</summary>
    public void Analyze(Action<float>? progress)
    {
        for (var i = 0; i < values.Count; i++)
        {
            values[i].Analyze();
            progress?.Invoke((float)((double)i / (values.Count - 1)));
        }
    }

    private void AddConfig(EDBConfg_Item id, IConfigManager manager)
    {
        values.Add(manager);
        if (!IsOutsideGame)
            return;
        mConfigList[id] = manager.GetType();
        keys.Add(id);
    }
}
