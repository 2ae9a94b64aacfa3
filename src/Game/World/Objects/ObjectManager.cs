/*
 * Keeps world objects in two indexes that must agree: m_allObjs finds an object by id, m_AllObject
 * lists the ids of each type, and AddObject and RemoveObject change both. Breathe steps the active
 * objects, and a step may show or hide its object through AppearObj and DisAppearObj; a hidden
 * object loses its model but stays registered. For a scene switch AddAllRemoveFlag must run first:
 * it sets BelongScene to 0, and RemoveAllObjectNotLogic then removes the players and creatures
 * that still have 0, along with every Npc and TransPoint.
 */
namespace Game;

/// <summary>All world objects but the hero and those who fight, by id and by type. ObjectManager.Appearing.cs brings them into the world.</summary>
public partial class ObjectManager
{
    private const float mDisAppearBreathTime = 0.15f;

    public const uint STATICTRANSEID_LAST = 1000;
    public const uint STATICNPCID_FIRST = 10000;
    public const uint STATICNPCID_LAST = 40000;
    public const uint DYNNPCID_FIRST = 100001;
    public const uint DYNNPCID_LAST = 199999;
    public const uint NPC_PLAYERID_FIRST = 200000;
    public const uint NPC_PLAYERID_LAST = 300000;
    public const uint MONSTERID_FIRST = 400001;
    public const uint MONSTERID_LAST = 999999;
    public const uint PLAYERID_FIRST = 1000000;
    public const uint PLAYERID_LAST = 999999999;
    public const uint EUDEMONID_FIRST = 1000000000;
    public const uint EUDEMONID_LAST = 3999999999;

    /// <summary>Which ids belong to which type; every id outside these ranges is a transfer point.</summary>
    private static readonly (uint First, uint Last, byte Type)[] Ranges =
    [
        (STATICNPCID_FIRST, STATICNPCID_LAST, EObjectType.Npc),
        (DYNNPCID_FIRST, DYNNPCID_LAST, EObjectType.Npc),
        (NPC_PLAYERID_FIRST, NPC_PLAYERID_LAST, EObjectType.OtherPlayer),
        (MONSTERID_FIRST, MONSTERID_LAST, EObjectType.Monster),
        (PLAYERID_FIRST, PLAYERID_LAST, EObjectType.OtherPlayer),
        (EUDEMONID_FIRST, EUDEMONID_LAST, EObjectType.Eudemon),
    ];

    /// <summary>
    /// Indexed by the type byte, so a type must lie below EObjectType.End.
    /// </summary>
    private readonly List<uint>[] m_AllObject = [.. Enumerable.Range(0, EObjectType.End).Select(static _ => new List<uint>())];
    private readonly SortedDictionary<uint, QVGameObject> m_allObjs = [];
    private readonly Dictionary<uint, uint> mObjTypePanel = [];

    public ObjSignals signals { get; } = new();

    public static byte GetTypeByID(uint id)
    {
        foreach (var (first, last, type) in Ranges)
        {
            if (id >= first && id <= last)
                return type;
        }
        // Gaps between the ranges end here too: 40000 is still an Npc, 40001 a transfer point.
        return EObjectType.TransPoint;
    }

    public QVGameObject? GetObject(uint id) => m_allObjs.GetValueOrDefault(id);

    public T? GetObject<T>(byte type, uint id) where T : QVGameObject => GetObject(id) as T;

    /// <summary>
    /// The hero is not registered here, so his id is compared first.
    /// </summary>
    public Player? GetPlayer(uint id) => id == GameInstance.hero.ID ? GameInstance.hero : GetObject(id) as Player;

    /// <summary>The live list of a type's ids.</summary>
    public List<uint> GetObjects(byte type) => m_AllObject[type];

    public Npc? GetNpc(uint id) => GetObject(id) as Npc;

    public Eudemon? GetEudemon(uint id) => GetObject(id) as Eudemon;

    public Player? QVObjToPlayer(QVGameObject? obj) => obj as Player;

    public Npc? QVObjToNpc(QVGameObject? obj) => obj as Npc;

    /// <summary>
    /// A fresh list in rising order of id; unlike the one from GetObjects, it doesn't change as
    /// objects come and go.
    /// </summary>
    public List<QVGameObject> GetAllObjects() => [.. m_allObjs.Values];

    /// <summary>Sets the head-board panel of an object type.</summary>
    public void SetHeadPanel(uint type, uint panelId) => mObjTypePanel[type] = panelId;

    public uint GetHeadPanel(uint type) => mObjTypePanel.GetValueOrDefault(type);

    /// <summary>Registers an object; its id must be free.</summary>
    public void AddObject(QVGameObject obj)
    {
        // Throws on a taken id before the type list is touched, so the indexes stay in step.
        m_allObjs.Add(obj.ID, obj);
        obj.HasLeft = false;
        m_AllObject[obj.ObjectType].Add(obj.ID);
    }

    /// <summary>Forgets an object; it stays as visible as it is.</summary>
    public void RemoveObject(uint id)
    {
        if (!m_allObjs.Remove(id, out var obj))
            return;
        // The list is found through ObjectType, which therefore must not change while the object
        // is registered.
        m_AllObject[obj.ObjectType].Remove(id);
        obj.HasLeft = true;
    }

    /// <summary>Hides an object and forgets it.</summary>
    public void DisappearObject(byte type, uint id)
    {
        if (GetObject(id) is not { } obj)
            return;
        // DisAppearObj rather than DisAppear, so that a leaving player's model place is counted
        // off and passed to the next.
        DisAppearObj(obj);
        obj.IsWaitAppearData = false;
        RemoveObject(id);
    }

    /// <summary>The server moves the hero on: who isn't announced again before the switch goes with the old scene.</summary>
    public void AddAllRemoveFlag()
    {
        foreach (var id in m_AllObject[EObjectType.OtherPlayer].Concat(m_AllObject[EObjectType.Eudemon]))
        {
            if (!IsFollower(id) && GetObject(id) is { } obj)
                obj.BelongScene = 0;
        }
    }

    /// <summary>Removes what doesn't survive a scene switch. The hero's followers only hide.</summary>
    public void RemoveAllObjectNotLogic()
    {
        RemoveObjectByType(EObjectType.Npc);
        RemoveObjectByType(EObjectType.TransPoint);
        RemoveObjByTypeOnScene(EObjectType.OtherPlayer);
        RemoveObjByTypeOnScene(EObjectType.Eudemon);
    }

    public void RemoveAllObject()
    {
        for (byte type = 0; type < EObjectType.End; type++)
            RemoveObjectByType(type);
        // RemoveObjectByType calls DisAppear directly and so leaves the count of shown players
        // untouched; with everyone gone it is 0.
        mCurDisObj = 0;
    }

    public void SetAllObjectActive(bool active)
    {
        foreach (var obj in m_allObjs.Values)
            obj.visible = obj.IsActive = active;
    }

    public void OnLevelLoaded(uint levelId, string name)
    {
        // Works on a copy of the ids, since a handler may add or remove objects; one removed
        // meanwhile gives null and is skipped.
        foreach (var id in m_AllObject.SelectMany(static ids => ids).ToArray())
            GetObject(id)?.OnLevelLoaded(levelId);
    }

    public void Breathe()
    {
        if (GameInstance.scene.IsLoading)
            return;
        var now = Clock.Now;
        foreach (var ids in m_AllObject)
        {
            // A step may add and remove objects.
            for (var i = 0; i < ids.Count; i++)
            {
                // An object with a model steps on each call, one without only when more than 0.15
                // has passed: after a step at 10.0 it is skipped at 10.1 and runs at 10.2.
                if (GetObject(ids[i]) is not { IsActive: true } obj || !obj.IsAppear && now - obj.LastBreatheTime <= mDisAppearBreathTime)
                    continue;
                obj.Breathe();
                obj.LastBreatheTime = now;
            }
        }
    }

    private void RemoveObjectByType(byte type)
    {
        foreach (var id in m_AllObject[type].ToArray())
        {
            GetObject(id)?.DisAppear();
            RemoveObject(id);
        }
        // RemoveObject leaves the list alone when the id is unknown, so this drops such leftovers.
        m_AllObject[type].Clear();
    }

    private void RemoveObjByTypeOnScene(byte type)
    {
        foreach (var id in m_AllObject[type].ToArray())
        {
            // A follower stays registered even with BelongScene 0; others are removed only with 0,
            // and the rest are left as they are.
            if (IsFollower(id))
                DisAppearObj(GetObject(id));
            else if (GetObject(id) is { BelongScene: 0 })
                DisappearObject(type, id);
        }
    }

    private static bool IsFollower(uint id) => id == GameInstance.hero.idFollowEudemon || id == GameInstance.hero.idFollowVexil;
}
