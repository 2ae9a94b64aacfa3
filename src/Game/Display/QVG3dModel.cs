namespace Game;

/// <summary>
/// A character, creature, mount, weapon or head by model id. It can be placed, dressed and animated before its template is
/// loaded; another id, or hiding the model, builds it anew with everything that hangs on it. What hangs on it stands in
/// QVG3dModel.Attachments.cs, its surface in QVG3dModel.Materials.cs.
/// </summary>
public partial class QVG3dModel : QVG3dDynObject, IMortal
{
    public delegate void OnModelLoadDone(QVG3dModel model);

    /// <summary>How a mount carries its rider.</summary>
    public enum EMountModelType
    {
        eMountZhan = 1,
        eMountZuo = 2,
        eMountFei = 3,
        eMountZuo1 = 4,
    }

    private const uint ProjectionEffect = 1000002;

    /// <summary>Stands in for a model that is hidden while its board and effects stay.</summary>
    public static readonly uint EmpytModel = 2000;

    private readonly string m_name;
    private readonly OnModelLoadDone? SendLoadDone;
    private readonly List<IBehaviourListener> m_listens = [];
    private EBehaviourType m_behaType;
    private bool isClickable = true;
    private Animation? m_animation;
    private CapsuleCollider? m_CharCtrl;
    private QVSkeleton? m_skeleton;
    private SceneObject? m_realModel;
    private Vector3 m_modelRotation;
    private bool m_IsRotChanged;
    private QVG3dEffect? m_projection;
    private bool m_bShowProject;
    private bool mVisibleModel;
    private bool bDone;

    public QVG3dModel(string? strName, uint modelId, bool bShowProject, uint effectGroupId)
        : this(strName, modelId, null, null, default, bShowProject, true, effectGroupId)
    {
    }

    public QVG3dModel(string? strName, uint modelId, OnModelLoadDone? LogicDone, bool bShowProject, uint effectGroupId)
        : this(strName, modelId, null, LogicDone, default, bShowProject, true, effectGroupId)
    {
    }

    public QVG3dModel(
        string? strName, uint modelId, SceneObject? parent, OnModelLoadDone? LogicDone, bool bShowProject, bool bVisibleModel, uint effectGroupId)
        : this(strName, modelId, parent, LogicDone, default, bShowProject, bVisibleModel, effectGroupId)
    {
    }

    public QVG3dModel(string? strName, uint modelId, EMountModelType mountType, OnModelLoadDone? LogicDone, bool bShowProject, uint effectGroupId)
        : this(strName, modelId, null, LogicDone, mountType, bShowProject, true, effectGroupId)
    {
    }

    // The model may be built before this returns.
    private QVG3dModel(
        string? strName, uint modelId, SceneObject? parent, OnModelLoadDone? LogicDone, EMountModelType mountType, bool bShowProject, bool bVisibleModel,
        uint effectGroupId)
    {
        (m_name, SendLoadDone, m_mountModelType) = (strName ?? "", LogicDone, mountType);
        (m_bShowProject, mVisibleModel, m_effectGroupId) = (bShowProject, bVisibleModel, effectGroupId);
        (Layer, Parent) = (ELayer.Layer_GameObject, parent);
        RefreshDynObject(modelId);
    }

    public EAnimName CurAnimName { get; set; } = EAnimName.Idle;

    public float CurAnimSpeed { get; set; } = 1;

    /// <summary>Destroyed for good: what still loads is ignored.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The id that was last asked for has been built. Setting it changes nothing.</summary>
    public bool isLoaded
    {
        get => bDone;
        set { }
    }

    /// <summary>Called once, for somebody who waits for a model that he hasn't made.</summary>
    internal Action? AfterNextLoad { get; set; }

    /// <summary>The name of the template.</summary>
    public string ResourceName => m_realModel.Alive()?.Name ?? "";

    /// <summary>Answers the pointer; none before the first build.</summary>
    public QVBehaviour? Behaviour { get; private set; }

    /// <summary>Without it a placeholder stands in, to which everything keeps hanging.</summary>
    public bool VisibleModel
    {
        get => mVisibleModel;
        set
        {
            if (mVisibleModel == value)
                return;
            mVisibleModel = value;
            RefreshDynObject(m_nId);
            ShowProjection();
        }
    }

    /// <summary>The shadow on the ground.</summary>
    public bool VisibleProject
    {
        get => m_bShowProject;
        set
        {
            m_bShowProject = value;
            ShowProjection();
        }
    }

    public override bool Visible
    {
        get => base.Visible;
        set
        {
            var appears = value && !base.Visible;
            base.Visible = value;
            if (appears)
                PlayAgain();
        }
    }

    /// <summary>The camera's point keeps its size, and so the camera its distance.</summary>
    public override Vector3 Scale
    {
        get => base.Scale;
        set
        {
            var camera = m_skeleton?.GetPoint(ESkeleton.eCameraBind);
            var before = camera?.WorldScale.x ?? 1;
            base.Scale = value;
            if (camera?.WorldScale.x is { } after && after != 0 && before != 0)
                camera.LocalScale *= before / after;
        }
    }

    /// <summary>Local angles of the figure inside the model; the template's until set.</summary>
    public Vector3 ModelDirection
    {
        get => m_modelRotation = m_realModel.Alive()?.LocalEulerAngles ?? m_modelRotation;
        set
        {
            if (m_modelRotation == value)
                return;
            (m_modelRotation, m_IsRotChanged) = (value, true);
            if (m_realModel.Alive() is { } figure)
                figure.LocalEulerAngles = value;
        }
    }

    public override void RefreshDynObject(uint id)
    {
        m_nId = id;
        var shown = mVisibleModel ? id : EmpytModel;
        if (shown == m_showID || IsDestroyed)
            return;
        RemoveEffects();
        (m_showID, bDone) = (shown, false);
        m_DynObject = ResourceManager.GetResource(ResourceModel.ResTypeName, shown);
        if (m_DynObject is null)
            Log.Write(LogLevel.ERROR, "cant find Model ID {0}", [shown]);
        else
            ResourceManager.LoadResourceByRes(m_DynObject, OnLoaded);
    }

    /// <summary>Shows another model with the effects that belong to it.</summary>
    public void RefreshDynObject(uint id, uint effectGroupId)
    {
        // The present effects go with the present model.
        if (id != m_nId)
            m_effectGroupId = effectGroupId;
        RefreshDynObject(id);
    }

    public float Radius() => m_CharCtrl.Alive() is { } capsule ? capsule.Radius * Scale.x : 0;

    public void SetLayer(int layer) => Layer = layer;

    /// <param name="bIsPush">Wait until the present animation has ended.</param>
    public void PlayAnimation(EAnimName name, float fSpeed, bool bIsPush, float timeIndex)
    {
        var previous = CurAnimName;
        (CurAnimName, CurAnimSpeed) = (name, fSpeed);
        Play(previous, bIsPush, timeIndex);
    }

    /// <summary>Seconds; 0 for an animation that the model lacks.</summary>
    public float AnimLength(EAnimName name) => m_animation.Alive()?[name.ToString()]?.Length ?? 0;

    public void AttachAnimation(AnimationClip clip)
    {
        if (m_realModel.Alive() is { } figure)
            QVAnimationManager.AttachToAnimation(figure, clip, 0, int.MaxValue, false);
    }

    /// <summary>Takes over the animation of a model with the same movements, as a head does from its body.</summary>
    public void KeepTimeWith(QVG3dModel other)
    {
        (CurAnimName, CurAnimSpeed) = (other.CurAnimName, other.CurAnimSpeed);
        if (m_animation.Alive() is { } animation && other.m_animation.Alive() is { } leader)
            animation.KeepTimeWith(leader);
    }

    public void AddBehaviourListener(EBehaviourType type, IBehaviourListener listen)
    {
        m_behaType = type;
        m_listens.Add(listen);
        if (Behaviour.Alive() is not { } behaviour)
            return;
        behaviour.BehaType = type;
        behaviour.AddListener(listen);
    }

    /// <summary>Whether the pointer meets the model.</summary>
    public void SetIBehaviourListener(bool b)
    {
        isClickable = b;
        if (m_CharCtrl.Alive() is { } capsule)
            capsule.Enabled = b;
    }

    /// <summary>A diagnosis for scripts: how far the casting has come.</summary>
    public void t()
    {
        if (CurAnimName == EAnimName.Cast)
            Log.Write(LogLevel.INFO, "========================>{0}:", [m_animation.Alive()?[nameof(EAnimName.Cast)]?.NormalizedTime]);
    }

    public override void Destroy(bool bDestroyAll)
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        if (!bDestroyAll)
            ReleaseObjects();
        ReleaseCamera();
        ReleaseModels(m_childModel);
        m_projection?.Destroy(true);
        RemoveEffects();
        foreach (var rider in m_rideModel.ToArray())
            rider.tgtModel.Destroy(true);
        ResourceManager.ReduceCitedCount(m_realModel);
        ForgetAttachments();
        (m_animation, m_CharCtrl, m_skeleton, m_realModel, m_projection, Behaviour) = (null, null, null, null, null, null);
        CurAnimName = EAnimName.Idle;
        base.Destroy(bDestroyAll);
    }

    private void OnLoaded(QVResourceBase entry)
    {
        // The answer to an earlier id may come late.
        if (IsDestroyed || bDone || entry != m_DynObject || entry.res is not SceneObject template)
            return;
        bDone = true;
        Build(entry, template);
        SendLoadDone?.Invoke(this);
        (var waiting, AfterNextLoad) = (AfterNextLoad, null);
        waiting?.Invoke();
    }

    private void Build(QVResourceBase entry, SceneObject template)
    {
        ReleaseObjects();
        var hadCamera = ReleaseCamera();
        ReleaseModels(m_childModel);
        ReleaseModels(m_rideModel);
        // What is destroyed is still drawn in this frame: both figures would stand in each other.
        m_realModel.Alive()?.SetActive(false);
        ResourceManager.ReduceCitedCount(m_realModel);
        NewGameObject(m_name);

        var figure = m_realModel = XUtil.Instantiate(template, m_gameObject)!;
        ResourceManager.AddCitedCount(entry, figure);
        (figure.LocalRotation, figure.LocalScale) = (template.LocalRotation, template.LocalScale);
        m_animation = figure.GetComponent<Animation>();
        m_CharCtrl = figure.GetComponent<CapsuleCollider>();
        m_skeleton = new QVSkeleton(m_gameObject!, m_CharCtrl, figure);
        if (m_IsRotChanged)
            figure.LocalEulerAngles = m_modelRotation;
        else
            m_modelRotation = figure.LocalEulerAngles;

        TakeSurface(figure);
        CopyPoints();
        HangObjects();
        if (hadCamera)
            HangCamera();
        HangModels();
        figure.SetLayerDeep(Layer);
        PlayAgain();
        m_fatherModel?.tgtModel.PlaceAgain(this);
        GivePoints();

        Behaviour = figure.AddComponent<QVBehaviour>();
        Behaviour.BehaType = m_behaType;
        foreach (var listener in m_listens)
            Behaviour.AddListener(listener);
        SetIBehaviourListener(isClickable);
        ShowProjection();
        SetEffects();
    }

    /// <summary>Starts the current animation on whatever shows now.</summary>
    private void PlayAgain() => Play(EAnimName.None, false, 0);

    private void Play(EAnimName previous, bool bIsPush, float timeIndex)
    {
        var manager = QVAnimationManager.instance;
        manager.PlayAnimation(m_animation, previous, CurAnimName, CurAnimSpeed, bIsPush, timeIndex);
        foreach (var part in m_SkinnedMeshs)
            manager.PlayAnimation(part.Alive()?.GetComponent<Animation>(), previous, CurAnimName, CurAnimSpeed, bIsPush, timeIndex);
    }

    private void ShowProjection()
    {
        var shows = mVisibleModel && m_bShowProject;
        if (shows && m_projection is null && bDone)
        {
            m_projection = new QVG3dEffect(ProjectionEffect);
            AtFullSize(() => AttachG3dObject(m_projection));
        }
        if (m_projection != null)
            m_projection.Visible = shows;
    }
}
