/*
 * Draws one attribute in a grid cell: the background sprite carries the attribute's own icon, and
 * the other sprite is only a mark for double effect.
 */
namespace Game;

/// <summary>Shows a <see cref="FightAttrIconData"/>.</summary>
public class FightAttrIconRender : QVGridItemRender
{
    [Stored] public Sprite? Bg;
    [Stored] public Sprite? Icon;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not FightAttrIconData attribute)
            return;
        Bg.Alive()?.SpriteName = attribute.id.ToString();
        Icon.Alive()?.Owner.SetActive(attribute.isDouble);
    }
}
