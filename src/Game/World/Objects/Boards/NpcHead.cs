namespace Game;

/// <summary>The board of a person, with an icon for what he is good for.</summary>
public class NpcHead : ObjectHead
{
    private const uint IconAtlas = 1201;

    /// <summary>The kind of board whose icon is drawn in full; others fade theirs by themselves.</summary>
    private const int FullIconKind = 2;

    [Stored] public Sprite? NpcFuncPic;

    /// <summary>Shows a picture of the icons' atlas; without a name the icon goes.</summary>
    public void SetNpcHead(string? spriteName)
    {
        if (NpcFuncPic.Alive() is not { } icon)
            return;
        if (string.IsNullOrEmpty(spriteName))
        {
            (icon.Atlas, icon.SpriteName, icon.Alpha) = (null, "", 0);
            return;
        }
        if (KinderIndex == FullIconKind)
            icon.Alpha = 1;
        UIDynamicAtlas.instance.SetSprite(icon, IconAtlas, spriteName, true, null);
    }
}
