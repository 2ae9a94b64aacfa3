namespace Game;

/// <summary>A creature as a model, with its name and numbers.</summary>
public class Eudemon3DObjWidget : ObjData
{
    private const int PictureSize = 512;

    [Stored] public TextureWidget? m_texture;
    [Stored] public Label? m_nameLabel;
    [Stored] public Label? m_idLabel;
    [Stored] public Label? m_modelidLabel;

    private SingleModelRTT? m_model;

    /// <summary>The model last shown.</summary>
    public uint m_modelid { get; private set; }

    /// <summary>Shows the creature whose number in the table is also its model's; nothing for another number.</summary>
    public void SetWidget(uint id, uint modelId, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom)
    {
        if (GameInstance.confgis.cfgEudemonBaseMgr[modelId] is not { } row)
            return;
        SetId(id);
        SetName(row.name);
        SetModel(modelId, cameraSize, pos, rotate, scale, useCameraCom);
    }

    public void SetId(uint value)
    {
        id = value;
        if (m_idLabel.Alive() is { } label)
            label.Text = value.ToString();
    }

    public void SetName(string value)
    {
        name = value;
        if (m_nameLabel.Alive() is { } label)
            label.Text = value;
    }

    public void SetModelId(uint value)
    {
        m_modelid = value;
        if (m_modelidLabel.Alive() is { } label)
            label.Text = value.ToString();
    }

    /// <summary>Shows a model; a preview that is there already only changes it.</summary>
    public void SetModel(uint modelId, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom)
    {
        SetModelId(modelId);
        if (m_texture.Alive() is not { } texture)
            return;
        if (m_model != null)
            m_model.RefreshDynObject(modelId);
        else
            m_model = ModelRTTMgr.instance.AddModelRTT(modelId, texture, cameraSize, pos, rotate, scale, useCameraCom, EAnimName.Idle, PictureSize);
    }

    public void DestroyModel()
    {
        m_model?.DestoryModelRtt();
        m_model = null;
    }

    public void SetModelActive(bool b)
    {
        if (m_model?.ObjectModel is { } model)
            model.Visible = b;
    }

    protected override void OnDestroyed() => DestroyModel();
}
