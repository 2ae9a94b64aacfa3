namespace Game;

/// <summary>What hangs on a model's points: objects, other models, effects and the camera. All of it survives each new build.</summary>
public partial class QVG3dModel
{
    private sealed record ChildObject(ESkeleton Ske, SceneObject go, Vector3 localPosition, Vector3 localRotation);

    /// <summary>The point <paramref name="tgtSke"/> of the carried model lies on the carrier's point <paramref name="srcSke"/>.</summary>
    private sealed record ChildModel(ESkeleton srcSke, QVG3dModel tgtModel, ESkeleton tgtSke);

    private sealed record BindSkeleton(QVG3dModel model, ESkeleton ske);

    private readonly EMountModelType m_mountModelType;
    private readonly List<ChildObject> m_childObject = [];
    private readonly List<ChildModel> m_childModel = [];
    private readonly List<ChildModel> m_rideModel = [];
    private readonly List<BindSkeleton> m_childSkeleton = [];
    private readonly List<BindSkeleton> m_fatherSkeleton = [];
    private readonly List<QVG3dEffect> m_effects = [];
    private uint m_effectGroupId;
    private ESkeleton m_mainCameraSke = ESkeleton.eCount;

    /// <summary>Where the camera goes once there is a point for it.</summary>
    private Vector3? cameraPlace;

    /// <summary>The model that carries this one, as its target.</summary>
    private ChildModel? m_fatherModel;

    /// <summary>The effects on the model's bones, a group of the table; 0 takes them off.</summary>
    public uint EffectGroupId
    {
        get => m_effectGroupId;
        set
        {
            m_effectGroupId = value;
            SetEffects();
        }
    }

    /// <summary>The world camera still hangs on this model.</summary>
    public bool IsMainCameraAttach
    {
        get
        {
            if (m_mainCameraSke == ESkeleton.eCount || m_skeleton is null)
                return false;
            if (QVCamera.instance.mainTransform.Alive()?.Parent == m_skeleton.GetPoint(m_mainCameraSke))
                return true;
            m_mainCameraSke = ESkeleton.eCount;
            return false;
        }
    }

    /// <summary>A point of the model; none before the first build.</summary>
    public SceneObject? GetSkeleton(ESkeleton ske) => m_skeleton?.GetPoint(ske);

    /// <summary>The point by which a rider touches this mount.</summary>
    public ESkeleton GetModelTypeESkeleton() => m_mountModelType switch
    {
        EMountModelType.eMountZhan => ESkeleton.eMountZhan,
        EMountModelType.eMountFei => ESkeleton.eMountFei,
        EMountModelType.eMountZuo1 => ESkeleton.eMountZuo1,
        _ => ESkeleton.eMountZuo,
    };

    public void AttachGameObject(ESkeleton ske, SceneObject? go) => AttachGameObject(ske, go, Vector3.Zero, Vector3.Zero);

    public void AttachGameObject(ESkeleton ske, SceneObject? go, Vector3 localPosition, Vector3 localRotation)
    {
        if (go.Alive() is not { } hung)
            return;
        m_childObject.RemoveAll(child => child.go == hung);
        var record = new ChildObject(ske, hung, localPosition, localRotation);
        m_childObject.Add(record);
        Hang(record);
    }

    /// <summary>Hangs a model on this one, such as a weapon in its hand.</summary>
    public void AttachG3dModel(ESkeleton srcSke, QVG3dModel? tgtModel, ESkeleton tgtSke) => Carry(m_childModel, srcSke, tgtModel, tgtSke);

    /// <summary>The same for a rider, who is destroyed together with this model.</summary>
    public void AttachRideModel(ESkeleton srcSke, QVG3dModel? tgtModel, ESkeleton tgtSke) => Carry(m_rideModel, srcSke, tgtModel, tgtSke);

    /// <summary>Puts a point of this model where the other has it now, and again whenever either is built anew.</summary>
    public void SyncSkeleton(QVG3dModel? tgtModel, ESkeleton ske)
    {
        if (tgtModel?.m_skeleton is not { } source || m_skeleton is null)
            return;
        m_skeleton.AddPoint(ske, source.GetPoint(ske));
        var record = new BindSkeleton(tgtModel, ske);
        if (m_childSkeleton.Contains(record))
            return;
        m_childSkeleton.Add(record);
        tgtModel.m_fatherSkeleton.Add(new BindSkeleton(this, ske));
    }

    /// <summary>Takes over the objects that hang on a point of another model.</summary>
    public void SyncChildObject(QVG3dModel? tgtModel, ESkeleton tgtSke, ESkeleton selfSke)
    {
        if (tgtModel?.m_skeleton is null)
            return;
        tgtModel.m_childObject.RemoveAll(child => !tgtModel.IsHanging(child));
        foreach (var child in tgtModel.m_childObject.FindAll(child => child.Ske == tgtSke))
        {
            tgtModel.m_childObject.Remove(child);
            AttachGameObject(selfSke, child.go, child.localPosition, child.localRotation);
        }
    }

    /// <summary>Lets the world camera follow a point, as far away as it is now. Without the point it does so once there is one.</summary>
    public bool AttachMainCamera(ESkeleton ske) => AttachMainCamera(ske, null);

    public bool AttachMainCamera(ESkeleton ske, Vector3 localPosition) => AttachMainCamera(ske, (Vector3?)localPosition);

    private bool AttachMainCamera(ESkeleton ske, Vector3? localPosition)
    {
        (m_mainCameraSke, cameraPlace) = (ske, localPosition);
        return HangCamera();
    }

    private bool HangCamera()
    {
        if (m_skeleton?.GetPoint(m_mainCameraSke) is not { } point)
            return false;
        if (cameraPlace is { } place)
            QVCamera.instance.AttachTo(point, place);
        else
            QVCamera.instance.AttachTo(point);
        cameraPlace = null;
        return true;
    }

    private bool ReleaseCamera()
    {
        // Before the first build the camera can only wait for its point.
        if (m_skeleton is null)
            return m_mainCameraSke != ESkeleton.eCount;
        if (!IsMainCameraAttach)
            return false;
        QVCamera.instance.Detach();
        return true;
    }

    /// <summary>
    /// What changes its parent keeps its size in the world. A model that is just growing into view would make it huge.
    /// </summary>
    private void AtFullSize(Action change)
    {
        var size = base.Scale;
        base.Scale = Vector3.One;
        change();
        base.Scale = size;
    }

    private bool IsHanging(ChildObject child) => child.go.Alive() is { } go && go.Parent == m_skeleton?.GetPoint(child.Ske);

    private void Hang(ChildObject child)
    {
        AtFullSize(() => child.go.SetParent(m_skeleton?.GetPoint(child.Ske)));
        (child.go.LocalPosition, child.go.LocalEulerAngles) = (child.localPosition, child.localRotation);
    }

    /// <summary>What others have destroyed or taken elsewhere in the meantime is forgotten, here and below.</summary>
    private void ReleaseObjects()
    {
        m_childObject.RemoveAll(child => !IsHanging(child));
        AtFullSize(() => m_childObject.ForEach(static child => child.go.SetParent(null)));
    }

    private void HangObjects() => m_childObject.ForEach(Hang);

    private void Carry(List<ChildModel> carried, ESkeleton srcSke, QVG3dModel? tgtModel, ESkeleton tgtSke)
    {
        if (tgtModel?.m_skeleton is null)
            return;
        tgtModel.m_fatherModel?.tgtModel.Drop(tgtModel);
        tgtModel.m_fatherModel = new ChildModel(srcSke, this, tgtSke);
        var record = new ChildModel(srcSke, tgtModel, tgtSke);
        carried.Add(record);
        Place(record);
        if (tint != Color.White)
            tgtModel.ChangeMatColor(tint);
    }

    /// <summary>Turns and moves the carried model until its point lies on this model's; from then on it follows.</summary>
    private void Place(ChildModel child)
    {
        var model = child.tgtModel.m_gameObject.Alive();
        if (model is null || child.tgtModel.GetSkeleton(child.tgtSke) is not { } point)
            return;
        if (GetSkeleton(child.srcSke) is { } hook)
        {
            model.Rotation = hook.Rotation * point.Rotation.Inverse * model.Rotation;
            model.Position += hook.Position - point.Position;
            child.tgtModel.Parent = hook;
        }
    }

    private void PlaceAgain(QVG3dModel model)
    {
        if (m_childModel.Concat(m_rideModel).FirstOrDefault(child => child.tgtModel == model) is not { } record)
            return;
        if (model.Parent == GetSkeleton(record.srcSke))
            Place(record);
        else
            Drop(model);
    }

    private void ReleaseModels(List<ChildModel> models)
    {
        models.RemoveAll(child => child.tgtModel.Alive() is null || m_skeleton is null || child.tgtModel.Parent != m_skeleton.GetPoint(child.srcSke));
        foreach (var child in models)
            child.tgtModel.Parent = null;
    }

    private void HangModels()
    {
        m_childModel.ForEach(Place);
        m_rideModel.ForEach(Place);
    }

    private void Drop(QVG3dModel model)
    {
        m_childModel.RemoveAll(child => child.tgtModel == model);
        m_rideModel.RemoveAll(child => child.tgtModel == model);
        model.m_fatherModel = null;
    }

    private void CopyPoints()
    {
        foreach (var copy in m_childSkeleton)
            m_skeleton!.AddPoint(copy.ske, copy.model.GetSkeleton(copy.ske));
    }

    private void GivePoints()
    {
        foreach (var copy in m_fatherSkeleton)
            copy.model.m_skeleton?.AddPoint(copy.ske, GetSkeleton(copy.ske));
    }

    private void ForgetAttachments()
    {
        m_fatherModel?.tgtModel.Drop(this);
        foreach (var child in m_childModel)
            child.tgtModel.m_fatherModel = null;
        foreach (var copy in m_childSkeleton)
            copy.model.m_fatherSkeleton.RemoveAll(other => other.model == this);
        foreach (var copy in m_fatherSkeleton)
            copy.model.m_childSkeleton.RemoveAll(other => other.model == this);
        m_childObject.Clear();
        m_childModel.Clear();
        m_rideModel.Clear();
        m_childSkeleton.Clear();
        m_fatherSkeleton.Clear();
        m_mainCameraSke = ESkeleton.eCount;
    }

    private void SetEffects()
    {
        if (m_showID == EmpytModel || !bDone)
            return;
        if (m_effectGroupId == 0)
        {
            RemoveEffects();
            return;
        }
        foreach (var row in GameInstance.confgis.cfgEudemonBoneEffectMgr.GetGroup(m_effectGroupId) ?? [])
            m_effects.Add(new QVG3dEffect(row.effect_id, effect => HangEffect(effect, row)));
    }

    private void HangEffect(QVG3dEffect effect, CfgEudemonBoneEffect row)
    {
        effect.Scale = Vector3.One * row.Size_ratio;
        AttachGameObject((ESkeleton)row.bones_id, effect.m_gameObject, row.deviation, row.rotate);
        // The particles take the size, measured on the bone; the object itself keeps its own.
        effect.EffectScale = effect.Scale.x;
        effect.Scale = Vector3.One;
        effect.Layer = Layer;
    }

    private void RemoveEffects()
    {
        foreach (var effect in m_effects)
            effect.Destroy(true);
        m_effects.Clear();
    }
}
