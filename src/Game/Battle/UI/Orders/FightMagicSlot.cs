/*
 * Draws one skill slot from a BattleMagicData and the config tables. FightMagicView makes one for
 * each child it finds, calls Fill when a creature's skills are set and Refresh when uses or
 * permission change; the button's look is left to Refresh. The mediator uses the same IsUsable to
 * choose between an order and a refusal, so look and effect agree. The static ShowFactor takes a
 * bare hint object, because the last skill has a hint but no slot.
 */
namespace Game;

/// <summary>One skill on the skill panel, and the hint how well it works.</summary>
public sealed class FightMagicSlot(SceneObject owner)
{
    public const string Hint = "CombatSprite";

    private const float Bob = 10;

    public Button? Button { get; } = owner.Find("Button")?.GetComponent<Button>();

    public SceneObject? HintObject { get; } = owner.Find(Hint);

    /// <summary>Layouts may exchange slots: the place counts.</summary>
    public int Index => owner.SiblingIndex;

    public static bool IsUsable(BattleMagicData skill) => skill.ucCurUseTimes < skill.ucMaxUseTimes && skill.enable && !IsOutOfTurn(skill);

    /// <summary>
    /// Below 1 there is no limit; with 3 the skill is out of turn in every round but the third.
    /// </summary>
    public static bool IsOutOfTurn(BattleMagicData skill) =>
        skill.enbleRountIndex >= 1 && GameInstance.model.battle.curRoundID != skill.enbleRountIndex;

    public void Hide() => owner.SetActive(false);

    public void Fill(BattleMagicData skill)
    {
        owner.SetActive(true);
        owner.GetComponent<ObjData>()?.id = skill.idMagicType;
        var tables = GameInstance.confgis;
        if (tables.cfgMagicBaseMgr.GetConfig(skill.idMagicType) is not { } row)
            return;
        SetSprite("SkillIcon", row.icon_id);
        if (tables.cfgMagicTypeMgr.GetConfig(row.system) is { } kind)
            SetSprite("SkillTypeSprite", kind.icon_id);
        if (tables.cfgEudemonAttrMgr.GetConfig(row.dmg_type) is { } attribute)
        {
            SetSprite("AttrSprite", attribute.icon_id);
            // The attribute's id is the place in the table, so 10 gives "#e71409". An id outside
            // the table leaves the tint as it was.
            if (AttrColor._color.ElementAtOrDefault((int)attribute.id) is { } text && Color.TryParse(text, out var color))
                owner.Find("Button/Sprite")?.GetComponent<Widget>()?.Color = color;
        }
        owner.Find("nameLabel")?.GetComponent<Label>()?.Text = StringHelper.ParseText(row.name) ?? "";
        ShowUses(skill);
    }

    public void Refresh(BattleMagicData skill)
    {
        ShowUses(skill);
        if (Button.Alive() is not { } button)
            return;
        if (IsUsable(skill))
            FightButton.ShowUsable(button);
        else
            FightButton.ShowUnusable(button);
    }

    public void ShowFactor(float factor) => ShowFactor(HintObject, factor);

    /// <summary>0 has no effect and 1 the usual one, which needs no hint.</summary>
    public static void ShowFactor(SceneObject? hint, float factor)
    {
        hint.Alive()?.Find("CombatNo")?.SetActive(factor == 0);
        if (hint.Alive()?.Find("CombatAttr") is not { } mark)
            return;
        // 0.25 gives 150166, 0.5 gives 150048, 2 gives 150047 and 4 gives 150167. The arm for 1
        // must come first, or "<= 2" would catch it.
        var sprite = factor switch
        {
            <= 0 or 1 => null,
            < 0.5f => "150166",
            < 1 => "150048",
            <= 2 => "150047",
            _ => "150167",
        };
        mark.SetActive(sprite != null);
        // The bobbing started below loops without end, so the former one has to be stopped before
        // another begins.
        if (factor >= 0)
            Tweens.Kill(mark);
        if (sprite is null || mark.GetComponent<Sprite>() is not { } picture)
            return;
        picture.SpriteName = sprite;
        picture.MakePixelPerfect();
        // A weak skill's mark starts at 10 and moves to -10, a strong one's the other way round;
        // Yoyo then swings it back and forth.
        var start = factor < 1 ? Bob : -Bob;
        mark.LocalPosition = new Vector3(0, start, 0);
        Tweens.MoveLocalY(mark, -start, 1).SetLoops(-1, LoopKind.Yoyo);
    }

    /// <summary>
    /// Stays at 0 even if more uses are counted than allowed: 10 allowed and 12 used shows 0.
    /// </summary>
    private void ShowUses(BattleMagicData skill) =>
        owner.Find("EnbelTimesLabel")?.GetComponent<Label>()?.Text = Math.Max(0, skill.ucMaxUseTimes - skill.ucCurUseTimes).ToString();

    private void SetSprite(string part, long icon) => owner.Find(part)?.GetComponent<Sprite>()?.SpriteName = icon.ToString();
}
