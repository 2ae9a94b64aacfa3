namespace Engine;

/// <summary>
/// An object of the scene: a name, a place in space and in the tree, and components that make it do something.
/// The transform members stand in SceneObject.Transform.cs.
/// </summary>
public sealed partial class SceneObject : IMortal
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private bool activeSelf = true;
    private bool released;

    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, true)
    {
    }

    private SceneObject(string name, SceneObject? parent, bool awake)
    {
        Name = name;
        IsAwake = awake && (parent?.IsAwake ?? true);
        localRotation = Quaternion.Identity;
        localScale = Vector3.One;
        Parent = parent;
        if (parent != null || awake)
            (parent?.children ?? World.Roots).Add(this);
        if (parent != null)
            Layer = parent.Layer;
        ActiveInHierarchy = IsAwake && (parent?.ActiveInHierarchy ?? true);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

    /// <summary>Survives replacing scene loads, wherever in the tree it hangs.</summary>
    public bool Persistent { get; set; }

    public bool IsDestroyed { get; private set; }
    public bool ActiveSelf => activeSelf;
    public bool ActiveInHierarchy { get; private set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public int ChildCount => children.Count;

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>False while the object is being built: no hook runs before everything is in place.</summary>
    internal bool IsAwake { get; private set; }

    /// <summary>The place among the siblings, 0 first. Setting it past the end makes the object the last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    private List<SceneObject> Siblings => Parent?.children ?? World.Roots;

    /// <summary>The path from the root, for messages.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>
    /// An object whose components stay still until <see cref="Wake"/>: copies and templates are put together
    /// in this state, so that the created hook finds every field and child in place.
    /// </summary>
    public static SceneObject CreateAsleep(string name, SceneObject? parent = null) => new(name, parent, false);

    /// <summary>Starts an object built asleep, parents first. Until then one without a parent is outside the world: templates never wake.</summary>
    public void Wake()
    {
        if (!IsAwake && Parent == null && !World.Roots.Contains(this))
            World.Roots.Add(this);
        MarkAwake();
        RefreshActive();
    }

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;
        activeSelf = active;
        RefreshActive();
    }

    public SceneObject GetChild(int index) => children[index];

    /// <summary>The first child by "/" path, inactive ones too; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var rest = path.AsSpan();
        var at = this;
        while (true)
        {
            var slash = rest.IndexOf('/');
            var name = slash < 0 ? rest : rest[..slash];
            at = at.ChildNamed(name);
            if (at == null || slash < 0)
                return at;
            rest = rest[(slash + 1)..];
        }
    }

    /// <summary>The first object below this one at any depth with that name, inactive ones too.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name)
                return child;
        }
        foreach (var child in children)
        {
            if (child.FindDeep(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Searches all scenes for an active object, by name at any depth or by a "/" path that starts at any depth.</summary>
    public static SceneObject? FindActive(string path)
    {
        path = path.TrimStart('/');
        var slash = path.IndexOf('/');
        return slash < 0 ? FindActive(World.Roots, path, null) : FindActive(World.Roots, path[..slash], path[(slash + 1)..]);
    }

    /// <summary>The first running component of the kind in all scenes.</summary>
    public static T? FindActive<T>() where T : class
    {
        foreach (var root in World.Roots)
        {
            if (root.ActiveInHierarchy && root.GetComponentInChildren<T>(false) is { } found)
                return found;
        }
        return null;
    }

    public static SceneObject? FindByTag(string tag) => FindByTag(World.Roots, tag);

    /// <summary>How many objects there are in all scenes: what grows for ever was left behind by someone.</summary>
    public static int CountAll()
    {
        return Count(World.Roots);

        static int Count(List<SceneObject> objects) => objects.Sum(static one => 1 + Count(one.children));
    }

    public T AddComponent<T>() where T : Component, new() => (T)Attach(new T());

    public Component AddComponent(Type type) =>
        Attach((Component)(Activator.CreateInstance(type) ?? throw new ArgumentException($"{type} can't be created")));

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var component in components)
        {
            if (type.IsInstanceOfType(component) && !component.IsDestroyed)
                return component;
        }
        return null;
    }

    /// <summary>The component of that class name, as templates and scripts name it.</summary>
    public Component? GetComponent(string typeName)
    {
        foreach (var component in components)
        {
            for (var type = component.GetType(); type != typeof(Component) && type != null; type = type.BaseType)
            {
                if (type.Name == typeName && !component.IsDestroyed)
                    return component;
            }
        }
        return null;
    }

    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    public T? GetComponentInChildren<T>(bool includeInactive = true) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    public T? GetComponentInParent<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.GetComponent<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of the kind here and below, parents first.</summary>
    public List<T> GetComponentsInChildren<T>(bool includeInactive = true) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = true) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (var component in components)
        {
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
        }
        foreach (var child in children)
            child.GetComponentsInChildren(found, includeInactive);
    }

    /// <summary>Sets the layer here and on everything below, inactive parts too.</summary>
    public void SetLayerDeep(int layer)
    {
        Layer = layer;
        foreach (var child in children)
            child.SetLayerDeep(layer);
    }

    /// <summary>Calls the method of that name on every component that has it; true when one did.</summary>
    public bool SendMessage(string method, object? argument = null)
    {
        var heard = false;
        foreach (var component in components.ToArray())
        {
            if (component.IsDestroyed)
                continue;
            try
            {
                heard |= MethodsByName.Call(component, method, argument);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
                heard = true;
            }
        }
        return heard;
    }

    /// <summary>Delivers a message to the active object of that name; false when nobody heard it.</summary>
    public static bool SendMessage(string objectName, string method, string text) =>
        FindActive(objectName)?.SendMessage(method, text) ?? false;

    /// <summary>Removes the object and all below it at the end of the frame; from now on they read as missing.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        Siblings.Remove(this);
        World.AtEndOfFrame(this);
    }

    public void DestroyNow()
    {
        if (!IsDestroyed)
        {
            MarkDestroyed();
            Siblings.Remove(this);
        }
        Release();
    }

    public override string ToString() => Name;

    internal Component Attach(Component component)
    {
        component.Owner = this;
        components.Add(component);
        component.Refresh();
        return component;
    }

    internal bool Drop(Component component) => components.Remove(component);

    internal void Release()
    {
        if (released)
            return;
        released = true;
        ActiveInHierarchy = false;
        foreach (var component in components.ToArray())
            component.Release();
        foreach (var child in children.ToArray())
            child.Release();
    }

    private static SceneObject? FindActive(List<SceneObject> among, string name, string? rest)
    {
        foreach (var candidate in among)
        {
            if (!candidate.ActiveInHierarchy)
                continue;
            if (candidate.Name == name)
            {
                var found = rest == null ? candidate : candidate.Find(rest);
                if (found is { ActiveInHierarchy: true })
                    return found;
            }
        }
        foreach (var candidate in among)
        {
            if (candidate.ActiveInHierarchy && FindActive(candidate.children, name, rest) is { } found)
                return found;
        }
        return null;
    }

    private static SceneObject? FindByTag(List<SceneObject> among, string tag)
    {
        foreach (var candidate in among)
        {
            if (!candidate.ActiveInHierarchy)
                continue;
            if (candidate.Tag == tag)
                return candidate;
            if (FindByTag(candidate.children, tag) is { } found)
                return found;
        }
        return null;
    }

    private SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }

    private void MarkAwake()
    {
        IsAwake = true;
        foreach (var child in children)
            child.MarkAwake();
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in components)
            component.IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }

    private void RefreshActive()
    {
        var active = IsAwake && activeSelf && !IsDestroyed && (Parent?.ActiveInHierarchy ?? true);
        var changed = active != ActiveInHierarchy;
        ActiveInHierarchy = active;
        // Hooks may add components and children or switch the object back; index loops and fresh states cope with that.
        for (var i = 0; i < components.Count; i++)
            components[i].Refresh();
        if (!changed && !active)
            return;
        for (var i = 0; i < children.Count; i++)
            children[i].RefreshActive();
    }
}
