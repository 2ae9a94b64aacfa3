/*
 * Turns a resource number into the one LanResourceManager gives for it, loads that atlas and puts
 * it on the sprite. A stored number loads at the first refresh, a changed one at once; either way
 * the flag is cleared, so later refreshes don't load again.
 */
namespace Game;

/// <summary>A sprite whose atlas exists once per language.</summary>
public class UILanguageSprite : Sprite
{
    [Stored] private int mLanguageResID;
    private bool m_ChangeLanguage = true;
    private bool m_MakePixelPerfect;

    public int languageResID
    {
        get => mLanguageResID;
        set
        {
            if (mLanguageResID == value)
                return;
            mLanguageResID = value;
            LoadAtlas();
        }
    }

    public override void MakePixelPerfect()
    {
        m_MakePixelPerfect = true;
        base.MakePixelPerfect();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (m_ChangeLanguage)
            LoadAtlas();
    }

    private void LoadAtlas()
    {
        m_ChangeLanguage = false;
        if (mLanguageResID == 0)
            return;
        // The answer replaces the stored number, so the getter and the setter's comparison work
        // with it from here on.
        var id = mLanguageResID = (int)LanResourceManager.GetResourceID((uint)mLanguageResID);
        LanResourceManager.LoadResource((uint)id, resource =>
        {
            // Another may have been wanted since.
            if (id == mLanguageResID)
                Arrived(resource);
        });
    }

    private void Arrived(QVResourceBase resource)
    {
        if (IsDestroyed || (resource.res as SceneObject).Alive()?.GetComponent<SpriteAtlas>() is not { } atlas)
            return;
        Atlas = atlas;
        if (!m_MakePixelPerfect)
            return;
        // The size is taken anew from the arrived atlas, but the object's scale stays as it was.
        var scale = Owner.LocalScale;
        MakePixelPerfect();
        Owner.LocalScale = scale;
    }
}
