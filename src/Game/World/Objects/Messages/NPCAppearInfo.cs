namespace Game;

/// <summary>Where and how a person comes into the world; what is left out stands in the person's row.</summary>
public class NPCAppearInfo : AppearInfoBase
{
    /// <summary>As the table places the person.</summary>
    public NPCAppearInfo(uint id)
    {
        var row = RowOf(id);
        (ID, Position, Direction) = (id, QVScene.PlaceOf(row.cellx, row.celly), new Vector3(0, row.dir, 0));
        bShowShadows = true;
    }

    public NPCAppearInfo(uint id, Vector3 position) : this(id, position, new Vector3(0, RowOf(id).dir, 0))
    {
    }

    public NPCAppearInfo(uint id, Vector3 position, Vector3 direction) : this(id, position, direction, true, false)
    {
    }

    public NPCAppearInfo(uint id, Vector3 position, Vector3 direction, bool pushOnTerrain, bool showShadows)
    {
        (ID, Position, Direction, bPushOnTerrain, bShowShadows) = (id, position, direction, pushOnTerrain, showShadows);
    }

    private static CfgNpcBase RowOf(uint id) => GameInstance.confgis.cfgNpcBaseMgr.GetConfig(id)
        ?? throw new ArgumentException($"Nobody in the table has the id {id}", nameof(id));
}
