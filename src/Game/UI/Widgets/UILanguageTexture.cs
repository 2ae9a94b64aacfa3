namespace Game;

/// <summary>A picture that exists once per language.</summary>
public class UILanguageTexture : TextureWidget
{
    [Stored] private int mLanguageTypeID;
    [Stored] private int mLanguageResID;
    private bool m_ChangeLanguage = true;

    public int languageResID
    {
        set
        {
            if (mLanguageResID == value)
                return;
            mLanguageResID = (int)LanResourceManager.GetResourceID((uint)value);
            LoadPicture();
        }
    }

    public int languageTypeID
    {
        set
        {
            if (mLanguageTypeID == value)
                return;
            mLanguageTypeID = value;
            LoadPicture();
        }
    }

    public void SetTexture(int type, int id)
    {
        (mLanguageTypeID, mLanguageResID) = (type, id);
        LoadPicture();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (m_ChangeLanguage)
            LoadPicture();
    }

    private void LoadPicture()
    {
        m_ChangeLanguage = false;
        // The digits of the type stand before those of the number.
        var digits = mLanguageTypeID == 0 ? $"{mLanguageResID}" : $"{mLanguageTypeID}{mLanguageResID}";
        if (mLanguageResID != 0 && uint.TryParse(digits, out var id))
            LanResourceManager.LoadResource(id, Arrived);
    }

    private void Arrived(QVResourceBase resource)
    {
        if (!IsDestroyed)
            MainTexture = resource.res as Texture;
    }
}
