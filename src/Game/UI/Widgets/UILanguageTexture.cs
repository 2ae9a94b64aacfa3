/*
 * Joins a type and a number into one resource id and shows the texture that LanResourceManager
 * loads for it. Each change starts a load at once, stored values load at the first refresh, and
 * only the answer to the latest request is shown.
 */
namespace Game;

/// <summary>A picture that exists once per language.</summary>
public class UILanguageTexture : TextureWidget
{
    [Stored] private int mLanguageTypeID;
    [Stored] private int mLanguageResID;
    private bool m_ChangeLanguage = true;
    private uint wanted;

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

    /// <summary>
    /// Sets both before the one load, so no mix of new type and old number is requested.
    /// </summary>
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
        // Type 12 and number 5 give 125. Number 0, or digits that don't fit a uint, give 0: the
        // picture stays, and a load still under way is ignored.
        var id = wanted = mLanguageResID != 0 && uint.TryParse(digits, out var number) ? number : 0;
        if (id == 0)
            return;
        LanResourceManager.LoadResource(id, resource =>
        {
            if (!IsDestroyed && id == wanted)
                MainTexture = resource.res as Texture;
        });
    }
}
