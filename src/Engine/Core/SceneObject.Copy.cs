namespace Engine;

/// <summary>Copies of whole object trees.</summary>
public sealed partial class SceneObject
{
    [ThreadStatic]
    private static CopyMap? spareMap;

    /// <summary>
    /// A deep copy with all stored fields; references inside the tree lead into the copy, those to the outside stay.
    /// It is named like the original with "(Clone)" behind it and takes the original's own pose below the new parent.
    /// The created hooks have run when this returns.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null)
    {
        // A created hook may clone in turn, so the map is taken, not shared.
        var map = spareMap ?? new CopyMap();
        spareMap = null;
        var copy = CopyTree(parent, map, null);
        CopyFields(copy, map);
        map.Clear();
        spareMap = map;
        copy.Name = Name + "(Clone)";
        copy.Wake();
        return copy;
    }

    private SceneObject CopyTree(SceneObject? parent, CopyMap map, SceneObject? top)
    {
        var copy = CreateAsleep(Name, parent);
        top ??= copy;
        copy.Tag = Tag;
        copy.Layer = Layer;
        copy.Persistent = Persistent;
        copy.activeSelf = activeSelf;
        (copy.localPosition, copy.localRotation, copy.localScale) = (localPosition, localRotation, localScale);
        map.Add(this, copy);
        foreach (var component in components)
        {
            if (component.IsDestroyed)
                continue;
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Enabled = component.Enabled;
            twin.Owner = copy;
            copy.components.Add(twin);
            map.Add(component, twin);
        }
        foreach (var child in children)
        {
            // The copy may hang inside its original, as the last of its siblings.
            if (child != top)
                child.CopyTree(copy, map, top);
        }
        return copy;
    }

    private void CopyFields(SceneObject copy, CopyMap map)
    {
        var twin = 0;
        foreach (var component in components)
        {
            if (!component.IsDestroyed)
                StoredMembers.Of(component.GetType()).Copy(component, copy.components[twin++], map);
        }
        for (var i = 0; i < copy.children.Count; i++)
            children[i].CopyFields(copy.children[i], map);
    }
}
