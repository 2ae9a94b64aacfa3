namespace Sample.Servers;

/// <summary>One scene of the world: its ground, who stands there by the tables, and who is there now.</summary>
public sealed class WorldScene
{
    /// <summary>Cells that strollers keep from people, ways out and the place of arrival, so that nobody stands in somebody else.</summary>
    private const float Apart = 5;

    public WorldScene(CfgSceneInfo row, QVMapData grid, DBConfigManager tables)
    {
        Id = row.id;
        Ground = new Ground(grid);
        Start = Ground.Centre((int)row.reborn_x, (int)row.reborn_y);
        People = tables.cfgNpcBaseMgr.list.FindAll(person => person.mapid == Id && person.bAutoShow != 0);
        Exits = tables.cfgLevelEntryMgr.list.FindAll(exit => exit.SceneID == Id);
    }

    public uint Id { get; }

    public Ground Ground { get; }

    /// <summary>Where those stand who come from nowhere.</summary>
    public Vector3 Start { get; }

    public IReadOnlyList<CfgNpcBase> People { get; }

    public IReadOnlyList<CfgLevelEntry> Exits { get; }

    public List<Traveller> Travellers { get; } = [];

    public List<Resident> Residents { get; } = [];

    /// <summary>A way to some free place within so many cells; null when chance has hit none.</summary>
    public List<Vector3>? FindStroll(Vector3 from, int reach, Random chance) =>
        Ground.FindStroll(from, reach, chance) is { } way && IsFree(way[^1]) ? way : null;

    /// <summary>Says something to everybody here but one.</summary>
    public void Tell(MessageWriter message, Traveller? except = null)
    {
        foreach (var traveller in Travellers)
        {
            if (traveller != except && !traveller.IsElsewhere)
                traveller.Send(message);
        }
    }

    private bool IsFree(Vector3 place) => Vector3.Distance(place, Start) > Apart
        && People.All(person => Vector3.Distance(place, Ground.Centre((int)person.cellx, (int)person.celly)) > Apart)
        && Exits.All(exit => Vector3.Distance(place, Ground.Centre((int)exit.PosX, (int)exit.PosZ)) > Apart);
}
