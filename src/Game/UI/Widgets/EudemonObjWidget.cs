/*
 * Adds two more backgrounds, element signs, number labels and a model preview to the plain icon.
 * The setters keep their value even when the template lacks the widget that would show it.
 * SetModel looks up the bone effects by m_idType, so SetIdType has to come before it. The preview
 * is made at the first SetModel that finds a texture, changed by later ones, and released by
 * DestroyModel, which also runs when the widget is destroyed.
 */
namespace Game;

/// <summary>The icon of a creature with its elements and numbers, which can carry the creature itself as a turning model.</summary>
public class EudemonObjWidget : ObjWidget
{
    private const int PictureSize = 512;
    private const float UsualBase = 0.7f;

    [Stored] public Sprite? m_bg2Icon;
    [Stored] public Sprite? m_bg3Icon;
    [Stored] public UILanguageSprite? m_Attr1Sprite;
    [Stored] public UILanguageSprite? m_Attr2Sprite;
    [Stored] public TextureWidget? m_texture;
    [Stored] public Label? m_modelidLabel;
    [Stored] public Label? m_idTypeLabel;

    private SingleModelRTT? m_model;

    [Stored] public uint bg2Icon { get; set; }

    [Stored] public uint bg3Icon { get; set; }

    /// <summary>The model last shown.</summary>
    public uint m_modelid { get; private set; }

    /// <summary>Which creature it is, by the table of creatures.</summary>
    public uint m_idType { get; private set; }

    /// <summary>Lets a script fill icon, name and sprites.</summary>
    public void SetWidget(uint id, uint idType, int atlasId, uint icon, uint power, bool show) =>
        LuaHook.Call("LuaEudemonObjWidget.SetWidget", this, id, idType, atlasId, icon, power, show);

    /// <summary>
    /// The idType goes only to the script. Nothing here stores it, so the effects that SetModel
    /// finds depend on SetIdType having been called by then.
    /// </summary>
    public void SetWidget(
        uint id, uint idType, uint icon, uint modelId, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, int atlasId,
        uint power, bool show)
    {
        SetWidget(id, idType, atlasId, icon, power, show);
        SetModel(modelId, cameraSize, pos, rotate, scale, useCameraCom, EAnimName.Idle);
    }

    public void SetBg2Icon(uint value)
    {
        bg2Icon = value;
        if (m_bg2Icon.Alive() is { } sprite)
            sprite.SpriteName = value.ToString();
    }

    public void SetBg3Icon(uint value)
    {
        bg3Icon = value;
        if (m_bg3Icon.Alive() is { } sprite)
            sprite.SpriteName = value.ToString();
    }

    public void SetIdType(uint value)
    {
        m_idType = value;
        if (m_idTypeLabel.Alive() is { } label)
            label.Text = value.ToString();
    }

    /// <summary>Shows the signs of the creature's elements; 0 for none.</summary>
    public void SetAttrSprite(uint attr1, uint attr2)
    {
        // Each sign is set on its own, so a creature with one element passes 0 for the other and
        // that sign is hidden.
        ShowElement(m_Attr1Sprite, attr1);
        ShowElement(m_Attr2Sprite, attr2);
    }

    public void SetModelId(uint id)
    {
        m_modelid = id;
        if (m_modelidLabel.Alive() is { } label)
            label.Text = id.ToString();
    }

    /// <summary>Shows a model; a preview that is there already only changes it.</summary>
    public void SetModel(uint modelId, float cameraSize, Vector3 pos, Vector3 rotate, Vector3 scale, bool useCameraCom, EAnimName animation)
    {
        // Comes before the texture check, so m_modelid and its label change even when there is
        // nothing to draw the model on.
        SetModelId(modelId);
        if (m_texture.Alive() is not { } texture)
            return;
        // The row is found by the creature's type, not by the model's number. A type that the
        // table lacks gives 0.
        var effects = GameInstance.confgis.cfgEudemonBaseMgr[m_idType]?.BoneEffect ?? 0;
        // For an existing preview only the model and its effects change; camera, position,
        // rotation, scale and animation are ignored. To apply new ones, call DestroyModel first.
        if (m_model != null)
            m_model.RefreshDynObject(modelId, effects);
        else
            m_model = ModelRTTMgr.instance.AddModelRTTNewByEffect(modelId, effects, texture, cameraSize, pos, rotate, scale, useCameraCom, animation, true,
                PictureSize, UsualBase);
    }

    /// <summary>
    /// Null until SetModel has made a preview, and again after DestroyModel.
    /// </summary>
    public SingleModelRTT? GetMode() => m_model;

    public void DestroyModel()
    {
        m_model?.DestoryModelRtt();
        // Clearing the field makes the next SetModel build a new preview instead of refreshing a
        // released one. It also makes a second call harmless.
        m_model = null;
    }

    /// <summary>Shows or hides the model; hidden it isn't filmed either.</summary>
    public void SetModelActive(bool b)
    {
        if (m_model?.ObjectModel is { } model)
            model.Visible = b;
        // Switched apart from the model, because the preview may exist while its ObjectModel is
        // still null.
        m_model?.SetCameraEnabled(b);
        m_texture.Alive()?.Owner.SetActive(b);
    }

    protected override void OnDestroyed() => DestroyModel();

    private static void ShowElement(UILanguageSprite? sign, uint element)
    {
        if (sign.Alive() is not { } sprite)
            return;
        // Element 0 hides the sign. Another number shows it, but if the table has no row for that
        // number the sign keeps its former picture.
        sprite.Owner.SetActive(element != 0);
        if (element != 0 && GameInstance.confgis.cfgEudemonAttrMgr[element] is { } row)
            sprite.SpriteName = row.icon_id.ToString();
    }
}
