namespace Game;

/// <summary>
/// Base of every world object. Its attributes announce their changes, and what its visual model must know is kept as
/// model events until there is one.
/// </summary>
public class QVGameObject
{
    private readonly SortedDictionary<EModelEvent, object?[]> mEModelEvents = [];
    private AttrGameObject? m_attr;
    private QVGameObjectSignal? m_signals;
    private bool m_bIsVisible = true;
    private bool m_bIsVisibleModel = true;

    protected bool m_bShowProject;
    protected internal bool m_bPushOnTerrain = true;
    protected uint m_effectGroupID;

    public QVGameObject(uint id)
    {
        ID = id;
    }

    public uint ID { get; set; }

    /// <summary>One of <see cref="EObjectType"/>; each constructor sets its own, so the most derived class wins.</summary>
    public byte ObjectType { get; set; }

    /// <summary>Only active objects get their per-frame step.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>The server announced the object, and its data has not arrived yet.</summary>
    public bool IsWaitAppearData { get; set; }

    /// <summary>Game time of the last per-frame step, in seconds since the start.</summary>
    public float LastBreatheTime { get; set; }

    public bool IsEnableHover { get; set; } = true;

    /// <summary>Panel of the head board, 0 for none.</summary>
    public uint HeadBoardType { get; set; }

    /// <summary>The point of the model that the head board follows.</summary>
    public ESkeleton HeadSkeleton { get; set; } = ESkeleton.eCapsuleTop;

    /// <summary>Free for scripts.</summary>
    public uint Version { get; set; }

    public virtual AttrGameObject objAttr => Attributes<AttrGameObject>();

    public virtual QVGameObjectSignal signals => m_signals ??= new QVGameObjectSignal();

    public string Name
    {
        get => objAttr.Name;
        set
        {
            if (objAttr.Name == value)
                return;
            objAttr.Name = value;
            SendModelEvent(EModelEvent.evtName, [value]);
            DispatchAtt(EAttrObjects.Name, value, ID);
        }
    }

    public uint ModelId
    {
        get => objAttr.ModelId;
        set
        {
            if (objAttr.ModelId == value)
                return;
            objAttr.ModelId = value;
            SendModelEvent(EModelEvent.evtModelId, [value, m_bShowProject, m_bIsVisibleModel, m_effectGroupID]);
            DispatchAtt(EAttrObjects.ModelId, value);
        }
    }

    public Vector3 Position
    {
        get => objAttr.Position;
        set
        {
            if (objAttr.Position == value)
                return;
            objAttr.Position = value;
            objAttr.TilePos = [(ushort)(int)(value.x / QVScene.CellSize), (ushort)(int)(value.z / QVScene.CellSize)];
            DispatchAtt(EAttrObjects.Position, value);
            SendModelEvent(EModelEvent.evtPosition, [value]);
        }
    }

    /// <summary>The cell of the walkable grid, x and z.</summary>
    public ushort[] TilePos
    {
        get => objAttr.TilePos;
        set
        {
            if (objAttr.TilePos == value)
                return;
            objAttr.TilePos = value;
            objAttr.Position = new Vector3(value[0] * QVScene.CellSize, 0, value[1] * QVScene.CellSize);
            DispatchAtt(EAttrObjects.Position, Position);
            SendModelEvent(EModelEvent.evtPosition, [Position]);
        }
    }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 Direction
    {
        get => objAttr.Direction;
        set
        {
            if (objAttr.Direction == value)
                return;
            objAttr.Direction = value;
            DispatchAtt(EAttrObjects.Direction, value);
            SendModelEvent(EModelEvent.evtDirection, [value, IsDirMode]);
        }
    }

    public bool IsDirMode
    {
        get => objAttr.IsDirMode;
        set
        {
            if (objAttr.IsDirMode == value)
                return;
            objAttr.IsDirMode = value;
            SendModelEvent(EModelEvent.evtDirection, [Direction, value]);
        }
    }

    /// <summary>A scale of 0, once set, is final.</summary>
    public float Scale
    {
        get => objAttr.Scale;
        set
        {
            if (objAttr.Scale == 0 || objAttr.Scale == value)
                return;
            objAttr.Scale = value;
            SendModelEvent(EModelEvent.evtScale, [value]);
        }
    }

    public Color MatColor
    {
        get => objAttr.MatColor;
        set
        {
            if (objAttr.MatColor == value)
                return;
            objAttr.MatColor = value;
            SendModelEvent(EModelEvent.evtMatColor, [value]);
        }
    }

    /// <summary>The server's scene of the object; 0 marks it for removal at the next scene switch.</summary>
    public uint BelongScene
    {
        get => objAttr.BelongScene;
        set => objAttr.BelongScene = value;
    }

    public uint EudemonId
    {
        get => objAttr.EudemonId;
        set => objAttr.EudemonId = value;
    }

    public uint TitleID
    {
        get => objAttr.TitleID;
        set
        {
            if (objAttr.TitleID == value)
                return;
            objAttr.TitleID = value;
            DispatchAtt(EAttrObjects.IdTitle, value, ID);
        }
    }

    public bool visible
    {
        get => m_bIsVisible;
        set
        {
            if (m_bIsVisible == value)
                return;
            m_bIsVisible = value;
            SendModelEvent(EModelEvent.evtVisible, [value]);
        }
    }

    /// <summary>Hides the model alone; the head board stays.</summary>
    public bool visibleModel
    {
        get => m_bIsVisibleModel;
        set
        {
            if (m_bIsVisibleModel == value)
                return;
            m_bIsVisibleModel = value;
            SendModelEvent(EModelEvent.evtVisibleModel, [value]);
        }
    }

    /// <summary>The object has its visual model. None can get one yet.</summary>
    public bool IsAppear => false;

    public virtual void Init()
    {
    }

    public virtual void Breathe()
    {
    }

    public virtual void OnBeginLoadLevel(uint levelId)
    {
    }

    public virtual void OnLevelLoaded(uint levelId)
    {
    }

    public virtual void Appear() => throw new NotSupportedException("Showing a world object is not built yet");

    public virtual void DisAppear()
    {
    }

    /// <summary>The animation that the visual model plays.</summary>
    public EAnimName GetCurAnimName() => EAnimName.None;

    /// <summary>Hangs something on a point of the model.</summary>
    public void AttachGo(ESkeleton point, SceneObject? go)
    {
        if (go.Alive() != null)
            SendModelEvent(EModelEvent.evtAttachGo, [point, go, Vector3.Zero, Vector3.Zero]);
    }

    /// <summary>Tells who follows this object that it sets out. Nobody can follow yet.</summary>
    public void UnitStartMove(Vector3 toPos, float speed)
    {
    }

    public void UnitStopMove()
    {
    }

    /// <summary>How near the hero must come to use the object.</summary>
    public virtual float GetClickDistance() => 0;

    /// <summary>Keeps the latest arguments of the event for the visual model.</summary>
    public void SendModelEvent(EModelEvent evt, object?[] args) => mEModelEvents[evt] = args;

    public void SetHudVisible(bool value) => SendModelEvent(EModelEvent.evtHudVisible, [value]);

    public bool GetHudVisible() => mEModelEvents.TryGetValue(EModelEvent.evtHudVisible, out var args) && args[0] is true;

    /// <summary>Announces a change without storing anything.</summary>
    public void DispatchAtt(int key, object? value, object? old = null) => objAttr.Dispatch(key, value, old);

    public void DispatchAtt(EAttrObjects key, object? value, object? old = null) => DispatchAtt((int)key, value, old);

    public void AddAttrListener(Action<int, object?, object?> handler) => objAttr.AddListener(handler);

    public void AddAttrListener(int key, Action handler) => objAttr.AddListener(key, handler);

    public void AddAttrListener(int key, Action<object?> handler) => objAttr.AddListener(key, handler);

    public void AddAttrListener(int key, Action<object?, object?> handler) => objAttr.AddListener(key, handler);

    public void AddAttrListener(EAttrObjects key, Action handler) => objAttr.AddListener((int)key, handler);

    public void AddAttrListener(EAttrObjects key, Action<object?> handler) => objAttr.AddListener((int)key, handler);

    public void AddAttrListener(EAttrObjects key, Action<object?, object?> handler) => objAttr.AddListener((int)key, handler);

    /// <summary>The one attribute record, made in the kind of the most derived class when it is first asked for.</summary>
    protected T Attributes<T>() where T : AttrGameObject, new() => (T)(m_attr ??= new T());
}
