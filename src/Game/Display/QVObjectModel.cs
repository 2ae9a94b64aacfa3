namespace Game;

/// <summary>
/// The look of a world or battle object: body, weapon, head, mount, boards and effects, composed from the events that its
/// owner sends. It lives while the object is on screen and ends with evtDestroy. Mounts stand in QVObjectModel.Mount.cs,
/// boards and effects in files of their own.
/// </summary>
public partial class QVObjectModel
{
    public delegate void LoadModelComplete(QVObjectModel model);

    public delegate void LoadMountModelComplete(QVG3dModel mount);

    /// <summary>Where the main camera stands from the object that it follows.</summary>
    public static readonly Vector3 CAMERA_DEFAULT_POS = new(0, 9.36f, 5.15f);

    /// <summary>What a new body must hear again after the last one was taken away.</summary>
    private static readonly EModelEvent[] LastingEvents =
    [
        EModelEvent.evtVisible, EModelEvent.evtPosition, EModelEvent.evtDirection, EModelEvent.evtScale, EModelEvent.evtMatColor,
        EModelEvent.evtSelect, EModelEvent.evtAwakeEffect,
    ];

    private static SceneObject? objectParent;

    private readonly SortedDictionary<EModelEvent, object?[]> mEModelEvents = [];
    private readonly List<IModelListener> mListenerList = [];
    private QVG3dModel? m_MainModel;
    private QVG3dModel? m_WeaponModel;
    private QVG3dModel? m_HeadModel;
    private string? m_Name;
    private EAnimName m_curAnim = EAnimName.Idle;
    private float m_curAnimSpeed = 1;
    private bool m_bIsVisible = true;
    private bool m_bIsVisibleModel = true;
    private bool showsProjection;
    private SceneObject? m_MoveTarget;

    /// <summary>The body of this model has loaded, again after each change.</summary>
    public LoadModelComplete? mainModelLoaded;

    /// <summary>A mount has loaded and carries the body.</summary>
    public LoadMountModelComplete? mountLoaded;

    /// <summary>The board above the body has been made.</summary>
    public event LoadModelComplete? LoadModelEvent;

    /// <summary>All bodies hang under one object.</summary>
    public static SceneObject ObjectParent =>
        objectParent.Alive() ?? (objectParent = new SceneObject("ObjectManager", AppRoot.instance.Alive()?.Owner) { Position = Vector3.Zero });

    /// <summary>Tells objects of one kind apart on their boards.</summary>
    public int index { get; set; }

    public uint mainQVGameObjID { get; set; }

    /// <summary>The owner.</summary>
    public QVGameObject? QVGameObj { get; set; }

    public QVG3dModel? mainModel => m_MainModel;

    public EXRayMatType XRayType
    {
        get => m_MainModel?.XRayType ?? EXRayMatType.EXRayMatType_None;
        set => m_MainModel?.XRayType = value;
    }

    public EXRayMatType WeaponXRayType
    {
        get => m_WeaponModel?.XRayType ?? EXRayMatType.EXRayMatType_None;
        set => m_WeaponModel?.XRayType = value;
    }

    /// <summary>The way of a move, when it leads to a place.</summary>
    public Vector3 m_MoveTargetPos { get; private set; }

    public EMoveTarget_Type mMoveTType { get; private set; }

    /// <summary>The model that stands on the ground: the mount if one carries the body.</summary>
    private QVG3dModel? Carrier => Mount ?? m_MainModel;

    private bool IsBodyShown => m_MainModel is { isLoaded: true, VisibleModel: true };

    public void AddModelListener(IModelListener listener) => mListenerList.Add(listener);

    public void ClearListener() => mListenerList.Clear();

    /// <summary>Applies an event of the owner. Those that only scripts and boards read are kept.</summary>
    public void HandleEvent(EModelEvent evt, object?[] args)
    {
        mEModelEvents[evt] = args;
        switch (evt)
        {
            case EModelEvent.evtName:
                m_Name = (string?)args[0];
                break;
            case EModelEvent.evtHeadBoardType:
                mHeadBoardType = Convert.ToUInt32(args[0]);
                break;
            case EModelEvent.evtHeadSkeleton:
                mHeadSkeleton = (ESkeleton)args[0]!;
                break;
            case EModelEvent.evtModelId:
                onModelId(Convert.ToUInt32(args[0]), (bool)args[1]!, (bool)args[2]!, Convert.ToUInt32(args[3]));
                break;
            case EModelEvent.evtPosition:
                Carrier?.Position = (Vector3)args[0]!;
                break;
            case EModelEvent.evtDirection:
                Turn((Vector3)args[0]!, (bool)args[1]!);
                break;
            case EModelEvent.evtScale:
                Carrier?.Scale = Vector3.One * Convert.ToSingle(args[0]);
                break;
            case EModelEvent.evtVisible:
                Show((bool)args[0]!);
                break;
            case EModelEvent.evtVisibleModel:
                m_bIsVisibleModel = (bool)args[0]!;
                m_MainModel?.VisibleModel = m_bIsVisibleModel;
                m_MountModel?.VisibleModel = m_bIsVisibleModel;
                m_Head.Alive()?.SetVisible(IsBoardWanted);
                break;
            case EModelEvent.evtDestroy:
                onDestroy();
                break;
            case EModelEvent.evtAttachGo:
                Hang((ESkeleton)args[0]!, (SceneObject?)args[1], (Vector3)args[2]!, (Vector3)args[3]!);
                break;
            case EModelEvent.evtMatColor:
                m_MainModel?.ChangeMatColor((Color)args[0]!);
                break;
            case EModelEvent.evtWeaponId:
                WearWeapon(Convert.ToUInt32(args[0]));
                break;
            case EModelEvent.evtHeadId:
                WearHead(Convert.ToUInt32(args[0]));
                break;
            case EModelEvent.evtAnimation:
                onAnimation((EAnimName)args[0]!, Convert.ToSingle(args[1]), (bool)args[2]!);
                break;
            case EModelEvent.evtAction:
                m_MainModel?.AttachAnimation((AnimationClip)args[0]!);
                break;
            case EModelEvent.evtMountIndex:
                onMountIndex(Convert.ToUInt16(args[0]));
                break;
            case EModelEvent.evtSelect:
                onSelect(Convert.ToUInt32(args[0]), (bool)args[1]!);
                break;
            case EModelEvent.evtAwakeEffect:
                onAwakeEffect(Convert.ToUInt32(args[0]));
                break;
            case EModelEvent.evtHudVisible or EModelEvent.evtSetHeadVisiable:
                m_Head.Alive()?.SetVisible(m_bIsVisibleModel && (bool)args[0]!);
                break;
            case EModelEvent.evtAttachMainCamera:
                Carrier?.AttachMainCamera(ESkeleton.eCameraBind, CAMERA_DEFAULT_POS);
                break;
            case EModelEvent.evtFadeOut:
                FadeOut();
                break;
        }
    }

    public void ReAttachWeapon()
    {
        if (m_WeaponModel != null)
            m_MainModel?.AttachG3dModel(ESkeleton.eWeapon, m_WeaponModel, ESkeleton.eMainObject);
    }

    public SceneObject? _getSkeleton(ESkeleton ske) => m_MainModel?.GetSkeleton(ske);

    public float _animLength(EAnimName name) => m_MainModel?.AnimLength(name) ?? 0;

    public float _getRadius() => Carrier?.Radius() ?? 0;

    public EAnimName GetCurAnimName() => m_MainModel?.CurAnimName ?? EAnimName.None;

    public void HoverIn() => Carrier?.HoverIn();

    public void HoverOut() => Carrier?.HoverOut();

    public void AddBehaviourListener(EBehaviourType type, IBehaviourListener listener) => m_MainModel?.AddBehaviourListener(type, listener);

    public void SetIBehaviourListener(bool b) => m_MainModel?.SetIBehaviourListener(b);

    /// <summary>Notes where the object is going.</summary>
    public void SetMoveTarget(EMoveTarget_Type type, SceneObject? go, Vector3 pos)
    {
        mMoveTType = type;
        if (type != EMoveTarget_Type.EMoveTarget_Object)
            m_MoveTargetPos = pos;
        else if (go.Alive() != null)
            m_MoveTarget = go;
    }

    public SceneObject? GetCurMoveTarget() => m_MoveTarget.Alive();

    public void CancelMoveTarget() => (m_MoveTarget, m_MoveTargetPos) = (null, Vector3.Zero);

    /// <summary>The owner's step of each frame; the parts move by themselves.</summary>
    public void Breathe()
    {
    }

    private void onModelId(uint modelId, bool hasProjection, bool showsModel, uint effectGroup)
    {
        showsProjection = hasProjection;
        if (modelId == 0)
        {
            RemoveBody();
        }
        else if (m_MainModel is { } present)
        {
            present.RefreshDynObject(modelId, effectGroup);
            mainModelLoaded?.Invoke(this);
        }
        else
        {
            var body = new QVG3dModel(m_Name, modelId, ObjectParent, StartLoadHead, hasProjection, showsModel, effectGroup);
            m_MainModel = body.Alive() ?? m_MainModel;
            foreach (var evt in LastingEvents)
            {
                if (mEModelEvents.TryGetValue(evt, out var args))
                    HandleEvent(evt, args);
            }
            onAnimation(m_curAnim, m_curAnimSpeed, false);
        }
    }

    /// <summary>What the body wore waits out of sight for the next one.</summary>
    private void RemoveBody()
    {
        if (m_MainModel is null)
            return;
        LeaveSeat();
        RemoveRings();
        m_MainModel.Destroy(true);
        m_MainModel = null;
        DressBody();
        RemoveBoards();
    }

    /// <summary>The body has loaded, for the first time or once more.</summary>
    private void StartLoadHead(QVG3dModel model)
    {
        m_MainModel = model;
        DressBody();
        TakeSeat();
        if (mHeadBoardType is not (EUIPanel.eNone or EUIPanel.eCount))
            GameInstance.signals.commanUI.ReqOriginal.Dispatch(mHeadBoardType, this);
        mainModelLoaded?.Invoke(this);
    }

    // Callbacks may come before the constructor returns, and may change the parts again.
    private void WearWeapon(uint id)
    {
        m_WeaponModel?.Destroy();
        m_WeaponModel = null;
        var weapon = new QVG3dModel("role_weapon", id, ObjectParent, OnWeaponLoadDone, false, true, 0);
        m_WeaponModel = weapon.Alive() ?? m_WeaponModel;
    }

    private void WearHead(uint id)
    {
        m_HeadModel?.Destroy();
        m_HeadModel = null;
        var head = new QVG3dModel("role_head", id, ObjectParent, OnHeadLoadDone, false, true, 0);
        m_HeadModel = head.Alive() ?? m_HeadModel;
    }

    private void OnWeaponLoadDone(QVG3dModel weapon)
    {
        m_WeaponModel = weapon;
        DressBody();
        mListenerList.ForEach(static listener => listener.OnWeaponLoaded());
    }

    private void OnHeadLoadDone(QVG3dModel head)
    {
        m_HeadModel = head;
        DressBody();
        mListenerList.ForEach(static listener => listener.OnHeadLoaded());
    }

    /// <summary>Puts weapon and head on the body. They hide where there is none to wear them.</summary>
    private void DressBody()
    {
        // A head has the whole skeleton of its body and moves with it, so it lies on the figure as a whole.
        Wear(m_WeaponModel, ESkeleton.eWeapon, ESkeleton.eMainObject);
        Wear(m_HeadModel, ESkeleton.eRealModel, ESkeleton.eRealModel);
        if (m_MainModel != null)
            m_HeadModel?.KeepTimeWith(m_MainModel);
        ShowAura();

        void Wear(QVG3dModel? part, ESkeleton place, ESkeleton grip)
        {
            if (part is not { isLoaded: true })
                return;
            part.Visible = IsBodyShown;
            if (m_MainModel is null)
                part.Parent = ObjectParent;
            if (!IsBodyShown || part.Parent == m_MainModel!.GetSkeleton(place))
                return;
            part.Parent = null;
            part.Scale = m_MainModel.m_gameObject!.WorldScale;
            m_MainModel.AttachG3dModel(place, part, grip);
        }
    }

    private void onAnimation(EAnimName anim, float speed, bool queue)
    {
        (m_curAnim, m_curAnimSpeed) = (anim, speed);
        Mount?.PlayAnimation(anim, speed, queue, 0);
        if (Mount != null && !RidersAnimation(ref anim))
            return;
        m_MainModel?.PlayAnimation(anim, speed, queue, 0);
        m_HeadModel?.PlayAnimation(anim, speed, queue, 0);
    }

    private void Turn(Vector3 direction, bool isModelMode)
    {
        if (Carrier is not { } target)
            return;
        target.Direction = isModelMode ? Vector3.Zero : direction;
        target.ModelDirection = isModelMode ? direction : Vector3.Zero;
    }

    private void Show(bool value)
    {
        m_bIsVisible = value;
        Carrier?.Visible = value;
        m_Head.Alive()?.Owner.SetActive(value);
        if (value && m_MainModel != null)
            m_HeadModel?.KeepTimeWith(m_MainModel);
    }

    private void onDestroy()
    {
        m_MountModel?.Destroy();
        m_MainModel?.Destroy();
        RemoveBoards();
        m_WeaponModel?.Destroy();
        m_HeadModel?.Destroy();
        RemoveRings();
        (m_MountModel, m_MainModel, m_WeaponModel, m_HeadModel) = (null, null, null, null);
        (mountIndex, mountLoadFinish) = (0, false);
    }
}
