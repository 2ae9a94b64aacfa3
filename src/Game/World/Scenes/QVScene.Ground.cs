namespace Game;

// The walkable grid of the scene and the height of its ground. World positions are counted into cells by two rules that
// differ by up to one cell: heights and tests by position round up, routes truncate. Stored grids are made for both.
public partial class QVScene
{
    /// <summary>World units along one side of a cell of the walkable grid.</summary>
    public const float CellSize = 0.5f;

    private QVMapData? m_CellMap;
    private QVFourPath? m_FourPath;

    /// <summary>Where a cell begins: server and tables name places by cells.</summary>
    internal static Vector3 PlaceOf(float x, float z) => new(x * CellSize, 0, z * CellSize);

    /// <summary>The cell of a place along one axis, as the server counts it.</summary>
    internal static ushort CellOf(float place) => (ushort)(int)(place / CellSize);

    /// <summary>Forgets the ground of the scene that is being left.</summary>
    public void reset() => (m_CellMap, m_FourPath) = (null, null);

    /// <summary>Takes over the grid of the loaded scene, and lets its ground be clicked.</summary>
    public void SetTerrainRoad()
    {
        ReadTerrain();
        SetGrid(m_CellMap);
        setRoadAndBlock();
    }

    internal void SetGrid(QVMapData? grid) => (m_CellMap, m_FourPath) = (grid, grid is null ? null : new QVFourPath(grid));

    public void ReadTerrain()
    {
        if (FindRow(sceneId) is not { ini_index: var id })
            return;
        if (ResourceManager.GetResource(ResourceSerializeFile.ResTypeName, id) is not ResourceSerializeFile resource)
        {
            Log.Write(LogLevel.WARN, "找不到ResourceSerializeFile:{0}", [id]);
            return;
        }
        m_CellMap = resource.data as QVMapData;
        if (m_CellMap is null)
            Log.Write(LogLevel.ERROR, "找不到ResourceSerializeFile:{0}的data", [id]);
    }

    /// <summary>By cell; everywhere while there is no grid.</summary>
    public bool IsCellWalkable(int x, int z) => m_FourPath?.IsCellWalkable(x, z) ?? true;

    /// <summary>By world position; nowhere while there is no grid.</summary>
    public bool IsCellWalkable(float x, float z) => CellAt(x, z) is { BarrierType: 0 };

    public float GetTerrainHeight(float x, float z) => CellAt(x, z)?.Height ?? 0;

    /// <summary>The height between the cells' own, on squares of one unit that are folded along a diagonal. Blocked corners don't count.</summary>
    public float GetExactHeightAt(float x, float z)
    {
        var (x0, z0) = ((int)x, (int)z);
        var (fx, fz) = (x - x0, z - z0);
        var h00 = GetTerrainHeight(x0, z0);
        var (is01, h01) = Corner(x0, z0 + 1);
        var (is10, h10) = Corner(x0 + 1, z0);
        var (is11, h11) = Corner(x0 + 1, z0 + 1);
        if (!is01 && !is10)
            return h00;
        if (!is01 && !is11)
            return h00 + fx * (h10 - h00);
        if (!is10 && !is11)
            return h00 + fz * (h01 - h00);
        return fx + fz < 1
            ? h00 + fz * (h01 - h00) + fx * (h10 - h00)
            : h11 + (1 - fz) * (h10 - h11) + (1 - fx) * (h01 - h11);

        (bool IsUsed, float Height) Corner(int cornerX, int cornerZ) =>
            m_FourPath is null || IsCellWalkable((float)cornerX, cornerZ) ? (true, GetTerrainHeight(cornerX, cornerZ)) : (false, h00);
    }

    public void FixTerrainHeight(ref Vector3 pos) => pos.y = GetExactHeightAt(pos.x, pos.z);

    public void FixExactHeight(ref Vector3 pos) => pos.y = GetExactHeightAt(pos.x, pos.z);

    /// <summary>The waypoints of a route, or null when there is none.</summary>
    public List<Vector3>? FindPath(Vector3 from, Vector3 to)
    {
        if (m_FourPath is null)
        {
            Log.Write(LogLevel.ERROR, "ID:{0} Name:{1}的掩码数据没有配置", [sceneId, sceneName]);
            return null;
        }
        var route = m_FourPath.FindPath(from / CellSize, to / CellSize);
        for (var i = 0; i < route?.Count; i++)
            route[i] *= CellSize;
        return route;
    }

    /// <summary>How far a straight walk gets; nowhere without a grid.</summary>
    public Vector3 GetLineReachablePoint(Vector3 from, Vector3 to) =>
        m_FourPath is null ? from : m_FourPath.GetLineReachablePoint(from / CellSize, to / CellSize) * CellSize;

    /// <summary>Nothing stands between the two; without a grid nothing is known to.</summary>
    public bool IsTargetReachable(Vector3 from, Vector3 to) => m_FourPath?.IsTargetReachable(from / CellSize, to / CellSize) ?? true;

    /// <summary>The middle of a battle's stage.</summary>
    public Vector3 GetCenterPos() => Vector3.Zero;

    /// <summary>Makes the scene hear, or no longer hear, clicks on the ground.</summary>
    public void SetQVBehaviourListener(bool add)
    {
        if (SceneObject.FindActive("CJ/Colliders") is not { } ground)
            return;
        foreach (var behaviour in ground.GetComponentsInChildren<QVBehaviour>(true))
        {
            if (add)
                behaviour.AddListener(this);
            else
                behaviour.RemoveListener(this);
        }
    }

    private QVCellData? CellAt(float x, float z)
    {
        var (cellX, cellZ) = ((int)MathF.Ceiling(x / CellSize), (int)MathF.Ceiling(z / CellSize));
        return m_CellMap is { } map && cellX >= 0 && cellX < map.cellNumX && cellZ >= 0 && cellZ < map.cellNumZ ? map.GetCellData(cellX, cellZ) : null;
    }

    private void setRoadAndBlock()
    {
        if (SceneObject.FindActive("CJ/Colliders") is not { } ground)
            return;
        foreach (var collider in ground.GetComponentsInChildren<Collider>(true))
            Listen(collider.Owner);
        if (ground.GetComponent<QVBehaviour>() is null)
            Listen(ground);
        ground.SetLayerDeep((int)ELayer.Layer_TerrainObject);
    }

    private void Listen(SceneObject part)
    {
        var behaviour = part.AddComponent<QVBehaviour>();
        behaviour.BehaType = EBehaviourType.e_BehaviourType_Terrain;
        behaviour.AddListener(this);
    }
}
