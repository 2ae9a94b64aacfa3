/*
 * Keeps resources in the order they were added; Load asks for them all without waiting, while
 * LoadAndWait starts each one only after the one before reports IsToAssets.
 */
using System.Collections;

namespace Game;

/// <summary>Resources that load strictly one after another.</summary>
public class ResourceGroup
{
    private readonly List<QVResourceBase> mRes = [];

    public void Add(string typeName, uint id) => Add(ResourceManager.GetResource(typeName, id));

    public void Add(QVResourceBase? entry)
    {
        if (entry != null)
            mRes.Add(entry);
    }

    public bool Contains(QVResourceBase entry) => mRes.Contains(entry);

    public void Clear() => mRes.Clear();

    public void Load()
    {
        foreach (var entry in mRes)
            ResourceManager.LoadResourceByRes(entry, null);
    }

    public IEnumerator LoadAndWait()
    {
        // Walks a copy, because Add or Clear between two frames would make enumerating the list
        // itself throw.
        foreach (var entry in mRes.ToArray())
        {
            ResourceManager.LoadResourceByRes(entry, null);
            while (!entry.IsToAssets)
                yield return null;
        }
    }
}
