namespace Game;

/// <summary>The icon of a buff: a plate in the buff's colour with its name, or its picture.</summary>
public class BuffObjWidget : ObjWidget
{
    private const uint Stage = 200;
    private const uint FirstFall = 100;

    /// <summary>How far a stage has risen or fallen, where there is no room for the name.</summary>
    [Stored] public Label? m_stage;

    /// <summary>By which panels find the icon of a kind.</summary>
    public uint mbuffKey { get; private set; }

    public void SetWidget(uint id, bool showId)
    {
        if (GameInstance.confgis.cfgBuffBaseMgr.GetConfig(id) is not { } row)
            return;
        var stage = row.sort == Stage && !BattleDefine.IsNewFightUI ? $"{(row.level <= FirstFall ? '+' : '-')}{row.level % FirstFall}" : "";
        SetWidget(row.icon_grb, StringHelper.ParseText(row.name) + stage, showId, row.id);
        SetBgIcon((uint)row.icon_id);
        m_stage.Alive()?.Text = stage;
    }

    public void SetWidget(string color, string name, bool showId, uint id)
    {
        SetColor(color);
        SetName(name);
        Stand(id, showId);
    }

    public void SetWidget(uint id, uint icon, SpriteAtlas? atlas, string name, bool showId)
    {
        SetAtlas(atlas);
        SetIcon(icon);
        SetName(name);
        Stand(id, showId);
    }

    public void SetAtlas(SpriteAtlas? atlas)
    {
        if (atlas.Alive() != null)
            m_Icon.Alive()?.Atlas = atlas;
    }

    /// <summary>Takes "#rrggbb"; other texts change nothing.</summary>
    public void SetColor(string color)
    {
        if (!color.StartsWith('#') || !Color.TryParse(color, out var parsed))
            return;
        m_Icon.Alive()?.Color = parsed;
        m_name.Alive()?.Color = parsed;
    }

    private void Stand(uint id, bool showId)
    {
        SetID(id);
        IsShowID(showId);
        mbuffKey = BuffGroup.GetBuffKey(id);
    }
}
