using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Base of every world object. It lives whether anybody sees it or not; on screen it has a visual model, which hears of
/// each change (QVGameObject.Look.cs). What follows it is told of its movements (QVGameObject.Units.cs).
/// </summary>
public partial class QVGameObject
{
    // Objects move in every frame, so what tells of it is made once and filled anew. Whoever keeps such values copies them.
    private readonly object?[] positionArguments = [Vector3.Zero];
    private readonly object?[] directionArguments = [Vector3.Zero, true];

    private AttrGameObject? m_attr;
    private QVGameObjectSignal? m_signals;
    private bool m_bIsVisible = true;
    private bool m_bIsVisibleModel = true;

    protected uint m_effectGroupID;

    public QVGameObject(uint id)
    {
        ID = id;
        qvUnit = new QVUnit(this);
    }

    public uint ID { get; set; }

    /// <summary>One of <see cref="EObjectType"/>; each constructor sets its own, so the most derived class wins.</summary>
    public byte ObjectType { get; set; }

    /// <summary>Only active objects get their per-frame step.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>The server announced the object, and its data has not arrived yet.</summary>
    public bool IsWaitAppearData { get; set; }

    /// <summary>Game time of the last per-frame step, in seconds since the start. Until the first, that of the object's making.</summary>
    public float LastBreatheTime { get; set; } = Clock.Now;

    /// <summary>It was taken out of the world, so nobody can use it any more.</summary>
    public bool HasLeft { get; set; }

    /// <summary>Game time at which the object last lost its visual model.</summary>
    public float DisAppearRockon { get; set; }

    /// <summary>The pointer may light the model up.</summary>
    public bool IsEnableHover { get; set; } = true;

    /// <summary>The model throws a shadow on the ground.</summary>
    public bool m_bShowProject { get; set; }

    /// <summary>The object keeps to the height of the ground.</summary>
    public bool m_bPushOnTerrain { get; set; } = true;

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
            var cell = objAttr.TilePos;
            (cell[0], cell[1]) = (QVScene.CellOf(value.x), QVScene.CellOf(value.z));
            DispatchAtt(EAttrObjects.Position, Refill(positionArguments, value));
            SendModelEvent(EModelEvent.evtPosition, positionArguments);
            qvUnit.Moving();
        }
    }

    /// <summary>The cell of the walkable grid, x and z. It changes with the position; setting it moves the object to the cell's corner.</summary>
    public ushort[] TilePos
    {
        get => objAttr.TilePos;
        set
        {
            if (objAttr.TilePos == value)
                return;
            value.AsSpan(0, 2).CopyTo(objAttr.TilePos);
            objAttr.Position = QVScene.PlaceOf(value[0], value[1]);
            DispatchAtt(EAttrObjects.Position, Refill(positionArguments, Position));
            SendModelEvent(EModelEvent.evtPosition, positionArguments);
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
            DispatchAtt(EAttrObjects.Direction, Refill(directionArguments, value));
            SendModelEvent(EModelEvent.evtDirection, directionArguments);
        }
    }

    /// <summary>Only the figure turns, not what hangs on the object, such as the camera.</summary>
    public bool IsDirMode
    {
        get => objAttr.IsDirMode;
        set
        {
            if (objAttr.IsDirMode == value)
                return;
            objAttr.IsDirMode = value;
            directionArguments[1] = value;
            SendModelEvent(EModelEvent.evtDirection, directionArguments);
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
            qvUnit.OnVisibleModel(value);
        }
    }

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

    private static object Refill(object?[] arguments, Vector3 value)
    {
        Unsafe.Unbox<Vector3>(arguments[0]!) = value;
        return arguments[0]!;
    }
}
