/*
 * Holds the world objects in ascending order of id and gives the active ones their turn in
 * Breathe.
 */
namespace Game;

/// <summary>All world objects by id.</summary>
public class ObjectManager
{
    private readonly SortedDictionary<uint, QVGameObject> m_allObjs = [];
    private int mMaxDisplayObj = 3;

    public ObjSignals signals { get; } = new();

    /// <summary>How many other players may show their models at once.</summary>
    public int MaxDisplayObj => mMaxDisplayObj;

    public QVGameObject? GetObject(uint id) => m_allObjs.GetValueOrDefault(id);

    /// <summary>
    /// Throws if the id is already present, so the old object must be removed first.
    /// </summary>
    public void AddObject(QVGameObject obj) => m_allObjs.Add(obj.ID, obj);

    public void RemoveObject(uint id) => m_allObjs.Remove(id);

    public void SetMaxObject(int count) => mMaxDisplayObj = count;

    public void Breathe()
    {
        if (m_allObjs.Count == 0)
            return;
        // The copy lets objects be added or removed during the pass; one added now waits for the
        // next pass.
        foreach (var obj in m_allObjs.Values.ToArray())
        {
            if (!obj.IsActive)
                continue;
            obj.Breathe();
            obj.LastBreatheTime = (float)Clock.Now;
        }
    }

    public void RemoveAllObject()
    {
        // Runs over the live collection, so DisAppear must not add or remove entries here.
        foreach (var obj in m_allObjs.Values)
            obj.DisAppear();
        m_allObjs.Clear();
    }
}
