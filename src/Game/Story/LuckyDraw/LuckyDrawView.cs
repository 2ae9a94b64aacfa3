/*
 * Turns clicks on the close and draw buttons into signals, and offers setters through which the
 * window gets its texts, sprites and 3D model. The model is drawn into texture3d and held in
 * m_3dModel until it is replaced or destroyed, so at most one is kept at a time. Setters skip a
 * widget that is missing or gone.
 */
namespace Game;

/// <summary>The draw window, for the one kind that was chosen before it opened.</summary>
public class LuckyDrawView : DrawWindowView<LuckyDrawViewSignal>
{
    private const int PictureSize = 512;

    [Stored] public Sprite? titleSprite;
    [Stored] public Sprite? titleBg;

    // Where the bag's button goes.
    [Stored] public SceneObject? posSpr;
    [Stored] public SceneObject? posSkill;

    [Stored] public TextureWidget? texture3d;
    [Stored] public Label? talk;
    [Stored] public Label? storeName;
    [Stored] public Label? spriteChip;
    [Stored] public Button? OneDraw;
    [Stored] public Button? ManyDraw;

    public SingleModelRTT? m_3dModel { get; private set; }

    public Vector3 skillBagPos
    {
        // A world position, so the place of an object under another parent can be passed as it is.
        set => skillBag.Alive()?.Owner.Position = value;
    }

    public override bool Init()
    {
        if (!base.Init())
            return false;
        OnClick(close, signals!.close.Dispatch);
        OnClick(OneDraw, signals.oneDraw.Dispatch);
        OnClick(ManyDraw, signals.manyDraw.Dispatch);
        return true;
    }

    public void OnClickReleaseRewardUi(SceneObject go) => signals?.releaseRewardUi.Dispatch();

    public void SetTitleSprite(string spriteName) => titleSprite.Alive()?.SpriteName = spriteName;

    public void SetStoreTitle(string titleSprite) => titleBg.Alive()?.SpriteName = titleSprite;

    public void ActiveSpriteChip(bool bIsVisible, string text)
    {
        // The text is set even while the label is hidden.
        spriteChip.Alive()?.Owner.SetActive(bIsVisible);
        SetText(spriteChip, text);
    }

    /// <summary>
    /// Writes to the same label as ActiveSpriteChip, so the later call wins.
    /// </summary>
    public override void SetChip(string num) => SetText(spriteChip, num);

    public void SetTalk(string str) => SetText(talk, str);

    public void SetStoreName(string name) => SetText(storeName, name);

    public void Set3DModel(uint modelId)
    {
        if (texture3d.Alive() is not { } picture)
            return;
        // Released before the field is overwritten, which holds the view's only reference to the
        // old model.
        Destory3DModel();
        m_3dModel = ModelRTTMgr.instance.AddModelRTT(
            modelId, picture, 1.2f, new Vector3(0, -0.8f, 20), new Vector3(-8, -180, 3.6f), Vector3.One, false, EAnimName.Idle, PictureSize);
    }

    public void Destory3DModel()
    {
        m_3dModel?.DestoryModelRtt();
        // Cleared so that a second call does nothing.
        m_3dModel = null;
    }
}
