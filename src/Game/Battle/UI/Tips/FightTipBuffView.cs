/*
 * Lays out a list of buffs as rows below each other and fits the background to them. The list's
 * SetBuffTip finds or makes a row for each buff, the row's overload fills it and returns its
 * height, and from that follows where the next one goes. Rows are children of m_grid named "1",
 * "2" and so on; they are kept and reused, and surplus ones are only hidden. GetBuffDes supplies
 * the text, from a script function if there is one and otherwise from the config.
 */
using System.Globalization;

namespace Game;

/// <summary>The buffs of a combatant or of a side, with what they do.</summary>
public class FightTipBuffView : TipBaseView<FightTipBuffViewSignal>
{
    private const uint Prefix = 700017;
    private const uint Stage = 200;
    private const uint FirstFall = 100;
    private const uint Plain = 400;
    private const float IconWidth = 82;
    private const int Margin = 30;

    [Stored] public SceneObject? m_TipBuff;
    [Stored] public SceneObject? m_grid;
    [Stored] public SceneObject? m_instante;
    public string table = "LuaFightTipBuffView";

    /// <summary>Between one buff and the next.</summary>
    [Stored] public int rowGap;

    private ScrollView? m_Panel;

    public override bool Init()
    {
        base.Init();
        LuaHook.CallIn(table, nameof(Init), Owner);
        m_Panel = m_TipBuff.Alive()?.Find("bg/Panel")?.GetComponent<ScrollView>();
        return true;
    }

    public override void Show(object?[]? args)
    {
        base.Show(args);
        LuaHook.CallIn(table, nameof(Show), Owner);
    }

    public void SetBuffTip(SortedList<uint, BuffItem> buffs)
    {
        if (m_grid.Alive() is not { } grid)
            return;
        // Runs downwards, so it goes negative. With rows of 40 and 60 and a rowGap of 10 it ends
        // at -120; the background then gets 120 - 10 + 30 = 140, since no gap follows the last
        // row.
        var y = 0f;
        for (var i = 0; i < buffs.Count; i++)
        {
            if ((grid.Find($"{i + 1}") ?? MakeRow(i + 1, grid)) is not { } row)
                return;
            row.SetActive(true);
            row.LocalPosition = row.LocalPosition with { y = y };
            y -= SetBuffTip(row, buffs.GetValueAtIndex(i)) + rowGap;
        }
        m_bg.Alive()?.Height = (int)-y - rowGap + Margin;
        // Hides what a longer list has left. Rows are numbered without holes, so the first missing
        // number ends the search.
        for (var i = buffs.Count + 1; grid.Find($"{i}") is { } unused; i++)
            unused.SetActive(false);
        m_Panel.Alive()?.ResetPosition();
    }

    /// <summary>Fills a row and tells its height.</summary>
    public float SetBuffTip(SceneObject row, BuffItem buff)
    {
        if (m_TipBuff.Alive() is null || GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buff.BuffId) is not { } kind
            || row.Find("Label")?.GetComponent<Label>() is not { } label)
        {
            // The next row then follows after rowGap alone.
            return 0;
        }
        var icon = row.Find("Buff")?.GetComponent<BuffObjWidget>();
        // Buffs of sort 400 have an icon in the new fight UI only.
        var hasIcon = kind.sort != Plain || BattleDefine.IsNewFightUI;
        icon?.Owner.SetActive(hasIcon);
        icon?.SetWidget(kind.icon_grb, NameOf(kind), false, kind.id);
        icon?.SetBgIcon((uint)kind.icon_id);
        // Spaces as wide as the icon keep the first line of text clear of it; without an icon the
        // text starts at the edge.
        var blanks = hasIcon ? StringHelper.GetCfgStringContent(Prefix) + Tools.GetSpaceStrByWidth(label, IconWidth) : "";
        label.Text = blanks + GetBuffDes(buff);
        return label.Height;
    }

    public string GetBuffDes(BuffItem buff)
    {
        var hook = table + "." + nameof(GetBuffDes);
        // A script that answers nothing, or null first, gives an empty text; the config isn't
        // asked then.
        if (LuaScriptMgr.Instance.IsFuncExists(hook))
            return LuaHook.Call(hook, buff) is [{ } text, ..] ? text.ToString() ?? "" : "";
        return StringHelper.ParseText(GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buff.BuffId)?.description) ?? "";
    }

    private static string NameOf(CfgBuffBase kind)
    {
        var name = StringHelper.ParseText(kind.name) ?? "";
        // One number holds both direction and amount: level 3 becomes "+3" and level 103 becomes
        // "-3".
        return kind.sort == Stage ? string.Create(CultureInfo.InvariantCulture, $"{name}{(kind.level <= FirstFall ? '+' : '-')}{kind.level % FirstFall}") : name;
    }

    private SceneObject? MakeRow(int number, SceneObject grid)
    {
        if (XUtil.Instantiate(m_instante, grid) is not { } row)
            return null;
        row.Name = number.ToString();
        row.LocalScale = Vector3.One;
        row.LocalPosition = Vector3.Zero;
        // Done once, when the row is made, because a reused row keeps its number.
        if (number == 1)
            row.Find("Sprite")?.SetActive(false);
        return row;
    }
}
