namespace Game;

/// <summary>Riding: the mount carries the body, stands where it stood and takes over what hangs around it.</summary>
public partial class QVObjectModel
{
    /// <summary>What hangs on these points of the body hangs on the mount while it carries the body.</summary>
    private static readonly ESkeleton[] m_syncSkeleton = [ESkeleton.eMainObject, ESkeleton.eCapsuleHalf, ESkeleton.eCapsuleTop];

    /// <summary>The rider's animations by <see cref="QVG3dModel.EMountModelType"/>, from 1.</summary>
    private static readonly EAnimName[] m_mountIdleAnim = [EAnimName.Idle, EAnimName.RideIdle, EAnimName.FloatIdle, EAnimName.RideIdle1];
    private static readonly EAnimName[] m_mountRunAnim = [EAnimName.Idle, EAnimName.RideRun, EAnimName.FloatRun, EAnimName.RideRun1];

    private QVG3dModel? m_MountModel;
    private CfgMount? mountRow;
    private ushort mountIndex;

    /// <summary>The mount has loaded and carries the body.</summary>
    private bool mountLoadFinish;

    /// <summary>The mount, also while it loads.</summary>
    public QVG3dModel? mountModel => m_MountModel;

    private QVG3dModel? Mount => mountLoadFinish ? m_MountModel : null;

    public void AddMountBehaviourListener(EBehaviourType type, IBehaviourListener listener) => m_MountModel?.AddBehaviourListener(type, listener);

    /// <summary>For scripts that ask for it: a mount stays under its rider by itself.</summary>
    public void ReAttachMount()
    {
    }

    /// <summary>Changes the mount; an index without a model dismounts. The present one is told again whenever the body loads.</summary>
    private void onMountIndex(ushort index)
    {
        if (index == mountIndex)
            return;
        LeaveSeat();
        m_MountModel?.Destroy();
        m_MountModel = null;
        mountIndex = index;
        mountRow = GameInstance.confgis.cfgMountMgr.GetConfig(index);
        if (mountRow is not { ModelId: not 0 } row)
            return;
        var mount = new QVG3dModel($"_mount_{row.MountName}", row.ModelId, (QVG3dModel.EMountModelType)row.MountType, OnMountModelLoadDone, true, 0);
        m_MountModel = mount.Alive() ?? m_MountModel;
    }

    private void OnMountModelLoadDone(QVG3dModel mount)
    {
        m_MountModel = mount;
        // The rider mustn't grow with a mount that is built anew under him.
        if (mountLoadFinish)
            m_MainModel!.Parent = ObjectParent;
        mount.GetSkeleton(ESkeleton.eRealModel)!.LocalScale = Vector3.One * mountRow!.scale;
        if (mountLoadFinish)
        {
            Sit(mount, m_MainModel!);
            return;
        }
        mount.Visible = false;
        TakeSeat();
    }

    /// <summary>Mounts as soon as both are there.</summary>
    private void TakeSeat()
    {
        if (mountLoadFinish || m_MountModel is not { isLoaded: true } mount || m_MainModel is not { isLoaded: true } rider)
            return;
        mountLoadFinish = true;
        (mount.Parent, mount.Position, mount.Direction) = (ObjectParent, rider.Position, rider.Direction);
        (mount.Scale, mount.ModelDirection) = (rider.Scale, rider.ModelDirection);
        ShowProjection();
        Sit(mount, rider);
        // The mount keeps its own point on the ground, or rings would float at the rider's feet.
        mount.SyncSkeleton(rider, ESkeleton.eCapsuleHalf);
        mount.SyncSkeleton(rider, ESkeleton.eCapsuleTop);
        foreach (var point in m_syncSkeleton)
            mount.SyncChildObject(rider, point, point);
        if (rider.IsMainCameraAttach)
            mount.AttachMainCamera(ESkeleton.eCameraBind);

        (mount.Visible, rider.Visible) = (m_bIsVisible, true);
        onAnimation(m_curAnim, m_curAnimSpeed, false);
        mountLoaded?.Invoke(mount);
        mount.VisibleModel = m_bIsVisibleModel;
        mListenerList.ForEach(static listener => listener.OnMountModelLoaded());
    }

    private static void Sit(QVG3dModel mount, QVG3dModel rider)
    {
        mount.AttachG3dModel(ESkeleton.eMount, rider, mount.GetModelTypeESkeleton());
        // Saddles face backwards.
        rider.ModelDirection = new Vector3(0, 180, 0);
    }

    /// <summary>The body stands on the ground again, where the mount stands.</summary>
    private void LeaveSeat()
    {
        if (Mount is not { } mount || m_MainModel is not { } rider)
            return;
        mountLoadFinish = false;
        (rider.Parent, rider.Position, rider.Direction) = (ObjectParent, mount.Position, mount.Direction);
        (rider.Scale, rider.ModelDirection) = (mount.Scale, mount.ModelDirection);
        ShowProjection();
        foreach (var point in m_syncSkeleton)
            rider.SyncChildObject(mount, point, point);
        if (mount.IsMainCameraAttach)
            rider.AttachMainCamera(ESkeleton.eCameraBind);
        (mount.Visible, rider.Visible) = (false, m_bIsVisible);
        onAnimation(m_curAnim, m_curAnimSpeed, false);
    }

    /// <summary>What the rider does while the mount plays an animation; false when he goes on as he sits.</summary>
    private bool RidersAnimation(ref EAnimName animation)
    {
        if (animation is not (EAnimName.Idle or EAnimName.Run))
            return false;
        animation = (animation == EAnimName.Idle ? m_mountIdleAnim : m_mountRunAnim)[SeatOf(mountRow!)];
        return true;
    }

    /// <summary>How somebody sits on a mount that stands.</summary>
    internal static EAnimName IdleOnMount(CfgMount mount) => m_mountIdleAnim[SeatOf(mount)];

    private static uint SeatOf(CfgMount mount) =>
        (mount.MountType is >= 1 and <= 4 ? mount.MountType : (uint)QVG3dModel.EMountModelType.eMountZuo) - 1;
}
