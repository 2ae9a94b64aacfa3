namespace Game;

/// <summary>A label that can follow the language: its bitmap font then draws with the language's own letters.</summary>
public class UILabel : Label
{
    /// <summary>The font of the client's language, once the boot has loaded it.</summary>
    public static Font? m_DefaultDynamicFont { get; set; }

    [Stored] public bool useLan { get; set; }

    /// <summary>Numbers in braces stand for texts of the string table.</summary>
    protected override string Resolve(string text) => StringHelper.ParseText(text) ?? "";

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (useLan && m_DefaultDynamicFont.Alive() is { } font && BitmapFont.Alive() is { } letters && letters.DynamicFont != font)
            letters.DynamicFont = font;
    }
}
