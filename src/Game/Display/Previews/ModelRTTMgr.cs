/*
 * Builds previews as SingleModelRTT rigs and keeps track of those that have not ended. The speaker
 * has a slot of its own, renewed for each new speaker, while other previews go into a list and may
 * run side by side. An adding method first makes and registers the rig, then starts the model; the
 * picture appears once that has loaded, which may be before the method returns. A preview that
 * ends calls back into Forget, so callers end it through the preview itself and never touch the
 * list.
 */
namespace Game;

/// <summary>Makes the model previews that panels show.</summary>
public class ModelRTTMgr : QVSingleton<ModelRTTMgr>
{
    private const int UsualSize = 512;
    /// <summary>
    /// Half the common size that adaptive models are scaled to. At this value larger models shrink
    /// but small ones are not enlarged: a half size of 1.4 gives a factor of 0.5, one of 0.5 stays
    /// at 1.
    /// </summary>
    private const float UsualBase = 0.7f;

    private readonly List<SingleModelRTT> mRTTList = [];
    /// <summary>
    /// Kept out of mRTTList, which is why Count adds it separately.
    /// </summary>
    private SingleModelRTT? m_SingleModelRtt;

    /// <summary>How many previews there are.</summary>
    public int Count => mRTTList.Count + (m_SingleModelRtt is null ? 0 : 1);

    /// <summary>Shows who speaks. There is one speaker at a time: this ends the preview of the last.</summary>
    public void AddNpcRTT(uint npcID, TextureWidget texture) => RenewSingle().ShowSingleNPCModel(npcID, texture, 0, -20.8f, 1);

    /// <summary>The same for a model that is no person of the tables.</summary>
    public void AddSingleModel(uint modelID, TextureWidget texture) => RenewSingle().ShowSingleModel(modelID, texture, 0, -20.8f, 1);

    /// <summary>Nobody speaks any more.</summary>
    public void EndSpeaker() => m_SingleModelRtt?.DestoryModelRtt();

    public SingleModelRTT AddSingleModelWhole(uint modelID, TextureWidget texture)
    {
        var preview = Add(UsualSize, true);
        // The y of -20.8 has no effect here, since the rig sets the height from the model's head;
        // x and z do place the model.
        preview.ShowSingleModelWhole(modelID, texture, 0, -20.8f, 5);
        return preview;
    }

    /// <summary>
    /// A model without a capsule collider leaves the rig inactive, so the widget gets no picture.
    /// </summary>
    public SingleModelRTT AddModelRTT(uint modelID, TextureWidget texture, float x, float y, float z)
    {
        var preview = Add(UsualSize, true);
        preview.ShowModel(modelID, texture, x, y, z);
        return preview;
    }

    /// <summary>Shows a model straight on the screen, once its camera is switched on.</summary>
    public SingleModelRTT AddModelNoRTT(
        uint modelID, TextureWidget? texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim, int size)
    {
        // Without filming, the camera starts switched off and a given widget has its texture
        // cleared when the model is shown.
        var preview = Add(size, false);
        preview.ShowModel(modelID, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, true, UsualBase, 0, null);
        return preview;
    }

    public SingleModelRTT AddModelRTT(
        uint modelID, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim,
        int size) =>
        AddModelRTTNew(modelID, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, true, size);

    public SingleModelRTT AddModelRTTNew(
        uint modelID, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim,
        bool doAdaptive, int size) =>
        AddModelRTTNewByBase(modelID, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, doAdaptive, size, UsualBase);

    public SingleModelRTT AddModelRTTNewByBase(
        uint modelID, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName defaultAnim,
        bool doAdaptive, int size, float baseNum) =>
        AddModelRTTNewByEffect(modelID, 0, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, doAdaptive, size, baseNum);

    /// <summary>
    /// The shorter overloads end here, filling in adaptive scaling, UsualBase and effect group 0.
    /// With useCameraCom, cameraSize holds just until the camera fits itself.
    /// </summary>
    public SingleModelRTT AddModelRTTNewByEffect(
        uint modelID, uint effectGroupID, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom,
        EAnimName defaultAnim, bool doAdaptive, int size, float baseNum)
    {
        var preview = Add(size, true);
        preview.ShowModel(modelID, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, doAdaptive, baseNum, effectGroupID, null);
        return preview;
    }

    /// <summary>Shows somebody on a mount; nothing for a mount without a model.</summary>
    public SingleModelRTT? AddHorseModelRTT(
        uint roleID, ushort mountID, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom,
        EAnimName defaultAnim, bool doAdaptive, int size, float baseNum)
    {
        // Checked before a rig is made, so that a null result leaves nothing to end.
        if (GameInstance.confgis.cfgMountMgr.GetConfig(mountID) is not { ModelId: not 0 } mount)
            return null;
        var preview = Add(size, true);
        var rider = new QVG3dModel("ModelRTT_Model", roleID, rider =>
        {
            (rider.Scale, rider.ModelDirection) = (Vector3.One * mount.scale, new Vector3(0, 180, 0));
            // The preview reads this animation back from the rider and plays it again after
            // seating him, so the pose chosen for the mount survives.
            rider.PlayAnimation(QVObjectModel.IdleOnMount(mount), rider.CurAnimSpeed, false, 0);
        }, false, 0);
        // From here the preview owns the rider and destroys him in DestoryModelRtt.
        preview.ShowModelWithMoudelType(mount.ModelId, texture, cameraSize, pos, rotate, scale, useCameraCom, defaultAnim, doAdaptive, baseNum, 0,
            rider, (QVG3dModel.EMountModelType)mount.MountType);
        return preview;
    }

    /// <summary>Shows a model that somebody else has made.</summary>
    public SingleModelRTT AddObjectRTT(
        QVG3dModel model, TextureWidget texture, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom)
    {
        var preview = Add(UsualSize, true);
        // The model must be loaded already. DestoryModelRtt would destroy it too; an owner who
        // keeps it ends the preview with DestoryNotModel.
        preview.ShowObjModel(model, texture, cameraSize, pos, rotate, scale, useCameraCom);
        return preview;
    }

    /// <summary>Called by previews as they end.</summary>
    internal void Forget(SingleModelRTT preview)
    {
        // Finds nothing when the speaker ends, as he is not in the list.
        mRTTList.Remove(preview);
        if (m_SingleModelRtt == preview)
            m_SingleModelRtt = null;
    }

    private SingleModelRTT Add(int size, bool busertt)
    {
        var preview = new SingleModelRTT(size, busertt);
        mRTTList.Add(preview);
        return preview;
    }

    private SingleModelRTT RenewSingle()
    {
        // Ending the old preview empties the slot through Forget before the new one takes it.
        m_SingleModelRtt?.DestoryModelRtt();
        return m_SingleModelRtt = new SingleModelRTT(UsualSize, true);
    }
}
