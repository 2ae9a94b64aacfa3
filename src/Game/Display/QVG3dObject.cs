namespace Game;

/// <summary>
/// Something visible that code places before, while and after its scene object exists. Without one the wrapper remembers
/// place, parent, layer and visibility; each new scene object takes them over, with everything that was hung on the last.
/// </summary>
public class QVG3dObject
{
    private readonly List<SceneObject> m_children = [];
    private Vector3 m_position;
    private Vector3 m_rotation;
    private Vector3 m_scale = Vector3.One;
    private SceneObject? m_parent;
    private int m_layer;
    private bool m_bVisible = true;

    /// <summary>The scene object outlives scene changes.</summary>
    protected bool m_bDontDestroyOnLoad;

    public SceneObject? m_gameObject { get; set; }

    public virtual bool Visible
    {
        get => m_bVisible = Current?.ActiveSelf ?? m_bVisible;
        set
        {
            m_bVisible = value;
            Current?.SetActive(value);
        }
    }

    public Vector3 Position
    {
        get => m_position = Current?.Position ?? m_position;
        set
        {
            m_position = value;
            if (Current is { } current)
                current.Position = value;
        }
    }

    public Vector3 LocalPosition
    {
        get => Parent?.InverseTransformPoint(Position) ?? Position;
        set => Position = Parent?.TransformPoint(value) ?? value;
    }

    /// <summary>World angles in degrees.</summary>
    public Vector3 Direction
    {
        get => m_rotation = Current?.EulerAngles ?? m_rotation;
        set
        {
            m_rotation = value;
            if (Current is { } current)
                current.Rotation = Quaternion.Euler(value);
        }
    }

    /// <summary>The difference to the parent's angles, each by itself.</summary>
    public Vector3 LocalDirection
    {
        get => Direction - (Parent?.EulerAngles ?? Vector3.Zero);
        set => Direction = (Parent?.EulerAngles ?? Vector3.Zero) + value;
    }

    public SceneObject? Parent
    {
        get => m_parent = Current is { } current ? current.Parent : m_parent.Alive();
        set
        {
            m_parent = value;
            Current?.SetParent(value);
        }
    }

    public virtual Vector3 Scale
    {
        get => m_scale = Current?.LocalScale ?? m_scale;
        set
        {
            m_scale = value;
            if (Current is { } current)
                current.LocalScale = value;
        }
    }

    public int Layer
    {
        get => m_layer = Current?.Layer ?? m_layer;
        set
        {
            m_layer = value;
            Current?.SetLayerDeep(value);
        }
    }

    public string? Name
    {
        get => Current?.Name;
        set
        {
            if (Current is { } current && value != null)
                current.Name = value;
        }
    }

    private SceneObject? Current => m_gameObject.Alive();

    /// <summary>Goes on with a new, empty scene object.</summary>
    public void NewGameObject(string name)
    {
        Remember();
        Replace(new SceneObject(name));
    }

    /// <summary>Goes on with a copy of an object; without one nothing changes.</summary>
    public void CopyGameObject(SceneObject? source)
    {
        Remember();
        if (source.Alive() is { } original)
            Replace(original.Clone());
    }

    public void AttachGameObject(SceneObject? go) => AttachGameObject(go, Vector3.Zero, Vector3.Zero);

    /// <summary>Hangs an object on this one, and on every scene object that follows.</summary>
    public void AttachGameObject(SceneObject? go, Vector3 localPosition, Vector3 localRotation)
    {
        if (go.Alive() is not { } child || Current is not { } current)
            return;
        child.SetParent(current);
        child.LocalPosition = localPosition;
        child.LocalEulerAngles = localRotation;
        m_children.Add(child);
    }

    public void AttachG3dObject(QVG3dObject? other) => AttachGameObject(other?.m_gameObject);

    public void AttachG3dObject(QVG3dObject? other, Vector3 localPosition, Vector3 localRotation) =>
        AttachGameObject(other?.m_gameObject, localPosition, localRotation);

    public void Destroy() => Destroy(false);

    /// <summary>What was hung on the object goes with it, or stays behind in the scene.</summary>
    public virtual void Destroy(bool bDestroyAll)
    {
        if (Current is not { } current)
            return;
        if (!bDestroyAll)
            MoveChildren(current, null);
        m_children.Clear();
        current.Destroy();
    }

    private void Remember() => _ = (Visible, Position, Direction, Parent, Scale, Layer);

    private void Replace(SceneObject next)
    {
        next.SetActive(m_bVisible);
        next.SetParent(m_parent.Alive());
        next.Position = m_position;
        next.Rotation = Quaternion.Euler(m_rotation);
        next.LocalScale = m_scale;
        next.SetLayerDeep(m_layer);
        next.Persistent = m_bDontDestroyOnLoad;
        if (Current is { } last)
        {
            MoveChildren(last, next);
            last.Destroy();
        }
        m_gameObject = next;
    }

    /// <summary>What others have destroyed or taken elsewhere in the meantime is forgotten.</summary>
    private void MoveChildren(SceneObject from, SceneObject? to)
    {
        m_children.RemoveAll(child => child.IsDestroyed || child.Parent != from);
        foreach (var child in m_children)
            child.SetParent(to);
    }
}
