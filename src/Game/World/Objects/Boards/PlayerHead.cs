namespace Game;

/// <summary>The board of a player, who may belong to a faction.</summary>
public class PlayerHead : FightCharHead
{
    [Stored] public Label? FactionNameLable;

    [Stored] public Sprite? FactionIconSprite;

    /// <summary>Where name and icon stand from each other, for scripts.</summary>
    [Stored] public Vector3 factionNamePosOff;

    [Stored] public Vector3 factionIconPosOff;

    public override void Show(object?[]? args)
    {
        base.Show(args);
        if (FactionNameLable.Alive() is { Text: "" })
            SetFactionNameVisible(false);
    }

    public void SetFactionNameVisible(bool b)
    {
        if (FactionNameLable.Alive() is not { } label)
            return;
        label.Owner.SetActive(b);
        FactionIconSprite.Alive()?.Owner.SetActive(b);
    }

    public void SetFactionName(string text) => FactionNameLable.Alive()?.Text = text;

    public void SetFactionIcon(string spriteName) => FactionIconSprite.Alive()?.SpriteName = spriteName;
}
