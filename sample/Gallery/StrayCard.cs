namespace Sample.Gallery;

/// <summary>One creature on a card: its attributes, values and skills, and how a battle announces it.</summary>
public sealed class StrayCard
{
    private const uint WildEntrance = 201007;
    private const float HighestValue = 130;

    private readonly SampleTables tables;
    private readonly WidgetKit kit;
    private readonly SceneObject holder;
    private readonly Label name;
    private readonly Label description;
    private readonly Label greeting;
    private SceneObject? details;
    private CfgEudemonBase? shown;
    private string language = "EN";

    public StrayCard(SceneObject parent, WidgetKit kit, SampleTables tables)
    {
        (this.tables, this.kit) = (tables, kit);
        holder = new SceneObject("Card", parent) { LocalPosition = new Vector3(110, 0, 0) };
        name = Text("Name", 252, 44, 34, GallerySkin.Coral);
        name.FontStyle = FontStyle.Bold;
        description = Text("Description", 150, 60, 20, GallerySkin.Ink);
        kit.Sprite(holder, "field", 0, -248, 620, 60);
        greeting = Text("Greeting", -248, 30, 20, GallerySkin.Ink);
        (greeting.Width, greeting.Owner.LocalPosition) = (400, new Vector3(-96, -248, 0));
        kit.Button(holder, "English", 156, -248, 96, () => Speak("EN"), "button_calm");
        kit.Button(holder, "中文", 256, -248, 90, () => Speak("CN"), "button_calm");
    }

    public void Show(CfgEudemonBase stray)
    {
        shown = stray;
        (name.Text, description.Text) = (tables.Say(stray.name), tables.Say(stray.desc));
        Speak(language);

        details?.Destroy();
        details = new SceneObject("Details", holder);
        var attributes = new[] { stray.attr_1, stray.attr_2 }.Where(id => id != 0).Select(id => tables.Design.cfgEudemonAttrMgr[id]!).ToList();
        for (var i = 0; i < attributes.Count; i++)
            Badge(attributes[i], (i - (attributes.Count - 1) / 2f) * 110, 210);

        (string, uint)[] values = [("Health", stray.hp), ("Strength", stray.atk), ("Guard", stray.def), ("Spirit", stray.spatk), ("Calm", stray.spdef),
            ("Speed", stray.speed)];
        for (var i = 0; i < values.Length; i++)
            Value(values[i].Item1, values[i].Item2, 88 - i * 44);

        var skills = tables.Design.cfgMagicGroupMgr.GetGroup(stray.skill_group) ?? [];
        for (var i = 0; i < skills.Count; i++)
            Skill(tables.Design.cfgMagicBaseMgr[skills[i].magic_id]!, 72 - i * 66);
    }

    private void Speak(string code)
    {
        language = code;
        greeting.Text = string.Format(tables.Texts[code].cfgStringMgr[WildEntrance]!.Content, tables.Say(shown!.name, code));
    }

    private Label Text(string part, float y, int height, int size, Color color)
    {
        var label = kit.Label(holder, "", 0, y, 600, height, size, color);
        label.Owner.Name = part;
        return label;
    }

    private void Badge(CfgEudemonAttr attribute, float x, float y)
    {
        var back = kit.Sprite(details!, "row", x, y, 100, 28, 1);
        var rgb = Convert.ToUInt32(attribute.icon_rgb, 16);
        back.Color = Color.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
        var label = kit.Label(back.Owner, tables.Say(attribute.name), 0, 0, 96, 22, 17, Color.White);
        (label.Effect, label.EffectDistance) = (LabelEffect.Outline, new Vector2(1, 1));
    }

    private void Value(string label, uint value, float y)
    {
        kit.Label(details!, label, -262, y, 90, 24, 18, GallerySkin.Ink).Alignment = TextAlignment.Left;
        kit.Sprite(details!, "track", -118, y, 180, 14, 1);
        var width = (int)Math.Clamp(180 * value / HighestValue, 14, 180);
        kit.Sprite(details!, "fill", -208 + width / 2f, y, width, 14, 2);
        kit.Label(details!, value.ToString(), -4, y, 40, 24, 17, GallerySkin.Ink);
    }

    private void Skill(CfgMagicBase skill, float y)
    {
        var back = kit.Sprite(details!, "cell", 170, y, 280, 60, 1);
        kit.Label(back.Owner, tables.Say(skill.name), -30, 15, 200, 24, 19, GallerySkin.Coral).Alignment = TextAlignment.Left;
        kit.Label(back.Owner, skill.power == 0 ? "" : skill.power.ToString(), 112, 15, 40, 24, 19, GallerySkin.Ink);
        var about = kit.Label(back.Owner, tables.Say(skill.description), 0, -12, 262, 30, 12, GallerySkin.Ink);
        (about.Alignment, about.Overflow) = (TextAlignment.Left, LabelOverflow.Shrink);
    }
}
