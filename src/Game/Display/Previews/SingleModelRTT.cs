namespace Game;

/// <summary>
/// A model shown inside a flat panel. A small rig of its own films it into a texture for one widget; rigs stand far apart, so
/// that none sees the model of another. Whoever makes a preview ends it with <see cref="DestoryModelRtt"/>.
/// </summary>
public class SingleModelRTT
{
    private const float Apart = 10;
    private const string ModelName = "ModelRTT_Model";
    private static readonly Vector3 TowardsTheCamera = new(0, 180, 0);
    private static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Names the rigs and spaces them apart.</summary>
    public static ulong Count;

    private readonly SceneObject m_RTTGo;
    private readonly Camera camera;
    private RenderTexture? rt;
    private QVG3dModel? m_ObjectModel;
    private QVG3dModel? rider;
    private Action<QVG3dModel>? showLoaded;
    private TextureWidget? mTempTexture;
    private Vector3 TexturePos;
    private uint mNPCID;
    private bool bIsWhole;
    private bool bUseRTT;

    /// <summary>The model came from elsewhere and stays when the next one is shown.</summary>
    private bool isBorrowed;

    /// <param name="size">Width and height of the picture in pixels.</param>
    /// <param name="busertt">Film into the texture; otherwise straight onto the screen.</param>
    public SingleModelRTT(int size, bool busertt)
    {
        // A small picture can afford smooth edges even where the processor draws.
        rt = new RenderTexture(size, size, samples: 4) { Name = "RTTTexture" + Count };
        m_RTTGo = new SceneObject("ModelRTTGo" + Count, LogicApp.instance.Alive()?.Owner) { LocalPosition = Vector3.Zero };
        Count++;
        m_RTTGo.SetActive(false);
        camera = m_RTTGo.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Background) = (true, CameraSize, Clear);
        camera.CullingMask = 1 << ELayer.Layer_ModelRTT;
        m_RTTGo.SetLayerDeep(ELayer.Layer_ModelRTT);
        SetRTTEnabled(busertt);
    }

    /// <summary>Half the visible height that was last asked for.</summary>
    public float CameraSize { get; private set; } = 0.2f;

    /// <summary>The shown model, also while it loads.</summary>
    public QVG3dModel? ObjectModel => m_ObjectModel;

    public QVG3dModel? GetObjectModel() => m_ObjectModel;

    public void SetRTTEnabled(bool enable)
    {
        bUseRTT = enable;
        camera.Clear = enable ? ClearMode.Color : ClearMode.Depth;
        if (!enable)
            camera.Enabled = false;
    }

    public void SetCameraSize(float size) => camera.OrthographicSize = size;

    public void SetCameraEnabled(bool active) => camera.Enabled = active;

    /// <summary>Shows the face of a person of the world.</summary>
    public void ShowSingleNPCModel(uint npcID, TextureWidget? texture, float x, float y, float z)
    {
        mNPCID = npcID;
        if (GameInstance.confgis.cfgNpcBaseMgr[mNPCID] is { } row)
            Show("ModelRTT_NPC", row.modelId, texture, new Vector3(x, y, z), default, 0, actShowSingleModel);
    }

    /// <summary>Shows a model with its head in the middle; <paramref name="y"/> is left to the model.</summary>
    public void ShowSingleModel(uint modelID, TextureWidget? texture, float x, float y, float z) =>
        Show("ModelRTT_NPC", modelID, texture, new Vector3(x, y, z), default, 0, actShowSingleModel);

    /// <summary>Shows a model from head to foot.</summary>
    public void ShowSingleModelWhole(uint modelID, TextureWidget? texture, float x, float y, float z)
    {
        bIsWhole = true;
        ShowSingleModel(modelID, texture, x, y, z);
    }

    public void ShowModel(uint modelID, TextureWidget? texture, float x, float y, float z) =>
        Show(ModelName, modelID, texture, new Vector3(x, y, z), default, 0, _ShowModel);

    public void ShowModel(
        uint modelID, TextureWidget? texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim,
        bool doAdaptive, float baseNum, uint effectGroupID, QVG3dModel? roleModel) =>
        ShowModelWithMoudelType(modelID, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, doAdaptive, baseNum, effectGroupID, roleModel,
            QVG3dModel.EMountModelType.eMountZhan);

    /// <param name="cameraSize">Half the visible height, until the camera fits itself.</param>
    /// <param name="useCameraCom">The camera fits itself to the model.</param>
    /// <param name="doAdaptive">Scale the model to a common size.</param>
    /// <param name="baseNum">Half that size.</param>
    /// <param name="roleModel">Rides on the model, as soon as both have loaded, and ends with the preview.</param>
    public void ShowModelWithMoudelType(
        uint modelID, TextureWidget? texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim,
        bool doAdaptive, float baseNum, uint effectGroupID, QVG3dModel? roleModel, QVG3dModel.EMountModelType mMoudelType)
    {
        CameraSize = cameraSize;
        SetCameraSize(cameraSize);
        if (rider != roleModel)
            rider?.Destroy(true);
        rider = roleModel;
        Show(ModelName, modelID, texture, pos, mMoudelType, effectGroupID, model =>
        {
            model.Scale = scale;
            var riding = EAnimName.RideIdle;
            var capsule = doAdaptive ? FindCapsule(model) : null;
            if (rider is { isLoaded: false })
                ShowAgainWith(rider, capsule?.Owner);
            if (capsule != null)
                capsule.Owner.LocalPosition = new Vector3(0, capsule.Height * 0.5f - capsule.Center.y, 0);
            if (rider != null)
            {
                rider.Scale = Vector3.One;
                riding = rider.CurAnimName;
                model.AttachRideModel(ESkeleton.eMount, rider, model.GetModelTypeESkeleton());
            }
            if (capsule != null)
                capsule.Owner.LocalScale = Vector3.One * FitFactor(Math.Max(capsule.Height * 0.5f, capsule.Radius), baseNum);
            _ShowModel(model, rotate, TexturePos, useCameraCom, defaultAnim);
            rider?.PlayAnimation(riding, rider.CurAnimSpeed, false, 0);
        });
    }

    /// <summary>Shows a model that is loaded already and stays its owner's.</summary>
    public void ShowObjModel(QVG3dModel objmodel, TextureWidget? texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom)
    {
        Forget();
        (CameraSize, mTempTexture, TexturePos) = (cameraSize, texture, pos);
        SetCameraSize(cameraSize);
        (m_ObjectModel, isBorrowed) = (objmodel, true);
        objmodel.Scale = scale;
        _ShowModel(objmodel, rotate, TexturePos, useCameraCom, EAnimName.Idle);
    }

    /// <summary>Changes the model in place; it is fitted and shown anew as soon as it has loaded.</summary>
    public void RefreshDynObject(uint modelId) => m_ObjectModel?.RefreshDynObject(modelId);

    /// <summary>The same, with the effects that belong to the new model.</summary>
    public void RefreshDynObject(uint modelId, uint effectGroupId) => m_ObjectModel?.RefreshDynObject(modelId, effectGroupId);

    public void ModelPlayAnimation(EAnimName aniName) => m_ObjectModel?.PlayAnimation(aniName, 1, false, 0);

    public void ModelResetDir(Vector3 rotate)
    {
        if (m_ObjectModel != null)
            m_ObjectModel.Direction = rotate;
    }

    public Vector3 ModelGetDir() => m_ObjectModel?.Direction ?? Vector3.Zero;

    public void RotLeft() => Turn(5);

    public void RotRight() => Turn(-5);

    /// <summary>Ends the preview with its model.</summary>
    public void DestoryModelRtt()
    {
        m_ObjectModel?.Destroy();
        rider?.Destroy(true);
        DestoryNotModel();
        (m_ObjectModel, rider) = (null, null);
    }

    /// <summary>Ends the preview and leaves the model's wrapper to its owner.</summary>
    public void DestoryNotModel()
    {
        m_RTTGo.Destroy();
        if (mTempTexture.Alive() is { } widget && widget.MainTexture == rt)
            widget.MainTexture = null;
        rt?.Destroy();
        rt = null;
        ModelRTTMgr.instance.Forget(this);
    }

    /// <summary>How much a model whose half size is <paramref name="half"/> grows or shrinks to the common size.</summary>
    private static float FitFactor(float half, float baseNum)
    {
        const float usual = 0.7f, smallest = 0.6f;
        if (half > baseNum)
            return baseNum / half;
        // At the usual size small ones stay small.
        return baseNum == usual ? 1 : baseNum / Math.Max(half, smallest);
    }

    private static CapsuleCollider? FindCapsule(QVG3dModel model) => model.m_gameObject.Alive()?.GetComponentInChildren<CapsuleCollider>();

    private void Show(
        string name, uint modelID, TextureWidget? texture, Vector3 pos, QVG3dModel.EMountModelType mountType, uint effectGroupID,
        Action<QVG3dModel> loaded)
    {
        if (m_RTTGo.IsDestroyed)
            return;
        Forget();
        (mTempTexture, TexturePos) = (texture, pos);
        showLoaded = loaded;
        m_ObjectModel = new QVG3dModel(name, modelID, mountType, OnLoaded, false, effectGroupID);
    }

    private void OnLoaded(QVG3dModel model)
    {
        // A model that is there already is shown before its constructor returns.
        m_ObjectModel = model;
        if (!m_RTTGo.IsDestroyed)
            showLoaded?.Invoke(model);
    }

    /// <summary>Shows the mount once more when its rider has loaded. He sits up before it is fitted, to shrink or grow with it.</summary>
    private void ShowAgainWith(QVG3dModel lateRider, SceneObject? figure)
    {
        var unfitted = figure?.LocalScale ?? Vector3.One;
        lateRider.AfterNextLoad = () =>
        {
            if (m_ObjectModel is not { isLoaded: true } model)
                return;
            figure.Alive()?.LocalScale = unfitted;
            OnLoaded(model);
        };
    }

    private void Forget()
    {
        if (!isBorrowed)
            m_ObjectModel?.Destroy(true);
        (m_ObjectModel, isBorrowed) = (null, false);
    }

    private void actShowSingleModel(QVG3dModel model)
    {
        ShowHead(model);
        Fit(model, bIsWhole, false);
        (camera.OrthographicSize, camera.Near) = (0.8f, 0.01f);
        Activate();
    }

    private void _ShowModel(QVG3dModel model)
    {
        if (FindCapsule(model) is null)
            return;
        ShowHead(model);
        Activate();
    }

    private void _ShowModel(QVG3dModel model, Vector3 rotate, Vector3 pos, bool useCameraCom, EAnimName defaultAnim)
    {
        if (FindCapsule(model) is null)
            return;
        Activate();
        model.Parent = m_RTTGo;
        model.Layer = ELayer.Layer_ModelRTT;
        model.LocalPosition = pos;
        model.Direction = rotate;
        model.PlayAnimation(defaultAnim, 1, false, 0);
        if (useCameraCom)
            Fit(model, true, true);
    }

    /// <summary>Puts the head on the camera's axis.</summary>
    private void ShowHead(QVG3dModel model)
    {
        var height = model.GetSkeleton(ESkeleton.eHeadCenter)!.Position.y - model.Position.y;
        model.Parent = m_RTTGo;
        model.Layer = ELayer.Layer_ModelRTT;
        model.Position = m_RTTGo.TransformPoint(new Vector3(TexturePos.x, -height, TexturePos.z));
        model.Direction = TowardsTheCamera;
        model.PlayAnimation(EAnimName.Idle, 1, false, 0);
    }

    private void Activate()
    {
        camera.Target = bUseRTT ? rt : null;
        if (mTempTexture.Alive() is { } widget)
            widget.MainTexture = camera.Target;
        m_RTTGo.SetActive(true);
        m_RTTGo.LocalPosition = new Vector3(Count * Apart, 0, 0);
        Count++;
    }

    private void Fit(QVG3dModel model, bool isWhole, bool isCareZ)
    {
        var fit = m_RTTGo.GetOrAddComponent<AutoAdjustCamSize>();
        (fit.camera, fit.model, fit.isWhole, fit.isCareZ) = (camera, model, isWhole, isCareZ);
        fit.Restart();
    }

    private void Turn(float degrees)
    {
        if (m_ObjectModel != null)
            m_ObjectModel.Direction += new Vector3(0, degrees, 0);
    }
}
