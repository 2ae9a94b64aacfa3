/*
 * Each setter first stores its value in the inherited data and then writes it to the widget, if
 * the template has one. The data is therefore current even where nothing shows it. Pictures are
 * chosen by using the number itself as the sprite's name.
 */
namespace Game;

/// <summary>An icon with background, name and number; each part may be missing.</summary>
public class ObjWidget : ObjData
{
    [Stored] public Sprite? m_Icon;
    [Stored] public Sprite? m_bgIcon;
    [Stored] public Label? m_name;
    [Stored] public Label? m_id;

    public void SetWidget(uint bgIcon, uint icon, string name, uint id, bool showId)
    {
        SetBgIcon(bgIcon);
        SetIcon(icon);
        SetName(name);
        SetID(id);
        IsShowID(showId);
    }

    public void SetBgIcon(uint value)
    {
        bgIcon = value;
        if (m_bgIcon.Alive() is { } sprite)
            sprite.SpriteName = value.ToString();
    }

    public void SetIcon(uint value)
    {
        icon = value;
        if (m_Icon.Alive() is { } sprite)
            sprite.SpriteName = value.ToString();
    }

    public void SetName(string value)
    {
        name = value;
        if (m_name.Alive() is { } label)
            label.Text = value;
    }

    public void SetID(uint value)
    {
        id = value;
        if (m_id.Alive() is { } label)
            label.Text = value.ToString();
    }

    /// <summary>
    /// Switches only the label's object. The id stays stored, and SetID still updates the text
    /// while it is hidden.
    /// </summary>
    public void IsShowID(bool show) => m_id.Alive()?.Owner.SetActive(show);
}
