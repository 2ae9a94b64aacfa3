/*
 * Turns marked-up text into the runs of a RenderStr. Parse sets the starting look, puts in the
 * client's values and lets ReadTags walk from tag to tag. A tag's handler, found in mElementMap,
 * changes the fields that hold the current look, and MakeRun copies these into each run of
 * letters. As the look lives in fields, one text must be parsed to its end before the next begins.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// Reads the markup of rich text into runs. A tag such as [color=F2784B] changes the look of all that follows, until
/// another tag changes it again; a bracket that is no tag stays text. [name] stands for a value of the client.
/// </summary>
public class ParseStringMgr : QVSingleton<ParseStringMgr>
{
    /// <summary>Takes a tag's value; false when it makes no sense, and the tag stays text.</summary>
    public delegate bool HandleStrParse(RenderStr layout, string value);

    private const int Shadow = 1;
    private const int OutLine = 2;

    private readonly Dictionary<string, string> mReplaceDict = [];
    private readonly Dictionary<string, HandleStrParse> mElementMap = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Set by Parse before a run is made, which is why MakeRun may take it as present.
    /// </summary>
    private Font? mFont;
    private float mAlpha = 1;
    private Color mCurColor = Color.Black;
    private Color mOutLineColor = Color.White;
    private Color mUnderLineColor = Color.White;
    private Color mShadowColor = Color.White;
    private Color mHyperLinkColor;
    private bool mEnableOutLine;
    private bool mEnableUnderLine;
    private bool mEnableShadow;
    private bool mEnableHyperLink;
    private string mHyperData = "";

    public ParseStringMgr()
    {
        InitParseElement();
        // If the hero's data are there already, the signal may have passed, so they are read at
        // once. The listener is added either way and renews them.
        if (GameInstance.IsInitData)
            InitReplaceDict();
        GameInstance.signals.engine.InitComplete.AddListener(InitReplaceDict);
    }

    /// <summary>Tags are read; otherwise the text is shown as written.</summary>
    public bool Encoding { get; set; }

    /// <summary>The text of the last parse.</summary>
    public string GetOriginalText { get; private set; } = "";

    /// <summary>
    /// No tag changes it, so the runs of one parse share it.
    /// </summary>
    public Vector2 EffectDistance { get; private set; }

    /// <param name="effect">The label's effect: 1 a shadow, 2 an outline.</param>
    public void Parse(string? text, Font? font, RenderStr layout, int effect, Color color, Color effectColor, Vector2 effectDistance)
    {
        // A text may end with these still on, so each parse starts by switching them off. The
        // layout is cleared before the check below, so an empty text or a missing font leaves it
        // empty.
        mEnableOutLine = mEnableUnderLine = mEnableShadow = mEnableHyperLink = false;
        GetOriginalText = "";
        layout.Clear();
        if (string.IsNullOrEmpty(text) || font is null)
            return;
        // Tags may ask for an outline too, on a label without one.
        (mFont, GetOriginalText, mCurColor, mAlpha, EffectDistance) = (font, text, color, color.a, effectDistance);
        // When tags are read, the label's effect is simply the first of them, and a later
        // [shadow=false] can end it. GetOriginalText was set above and lacks this addition.
        if (effect == Shadow)
            (text, mShadowColor) = ("[shadow=true]" + text, effectColor);
        else if (effect == OutLine)
            (text, mOutLineColor) = ("[outline=true]" + text, effectColor);
        // Values such as [player] are put in even when tags are not read.
        text = ReplaceText(text);
        if (Encoding)
            ReadTags(text, layout);
        else
            AppendRenderedText(text, layout);
    }

    /// <summary>Where the tag that begins at a bracket ends; -1 when none does, whatever its value is worth.</summary>
    public int FindControlStringPos(string? text, int start) =>
        !string.IsNullOrEmpty(text) && text.IndexOf(']', start) is >= 0 and var end
            && Split(text[(start + 1)..end]) is ({ Length: > 0 }, { Length: > 0 }) ? end : -1;

    public void EnterHandler(EEvent evt, object?[]? args) => InitReplaceDict();

    /// <summary>Learns the hero's name and class.</summary>
    public void InitReplaceDict()
    {
        var hero = GameInstance.hero;
        // Keys must be in lower case, because ReplaceText lowers what it looks up; [Player] is
        // found that way.
        mReplaceDict["player"] = hero.Name;
        // A profession outside the list gives an empty text, so [class] then vanishes.
        mReplaceDict["class"] = GlobalG3dDefine.JobName.ElementAtOrDefault((int)hero.Profession) ?? "";
    }

    /// <summary>The width and height that a picture's tag asks for; none when it takes the picture's own.</summary>
    internal static (int Width, int Height)? PictureSize(string value) =>
        value.Split('.') is [_, _, var width, var height] && int.TryParse(width, out var x) && int.TryParse(height, out var y)
            && x > 0 && y > 0 ? (x, y) : null;

    /// <summary>
    /// Binds each tag name, in any case, to the field it changes. A handler returns false for a
    /// value it can't use and leaves its field as it was.
    /// </summary>
    private void InitParseElement()
    {
        mElementMap["outline"] = (_, value) => Switch(value, ref mEnableOutLine);
        mElementMap["outlineColor"] = (_, value) => Dye(value, ref mOutLineColor);
        mElementMap["color"] = (_, value) => Dye(value, ref mCurColor);
        mElementMap["underline"] = (_, value) => Switch(value, ref mEnableUnderLine);
        mElementMap["underlineColor"] = (_, value) => Dye(value, ref mUnderLineColor);
        mElementMap["shadow"] = (_, value) => Switch(value, ref mEnableShadow);
        mElementMap["shadowColor"] = (_, value) => Dye(value, ref mShadowColor);
        mElementMap["sprite"] = AddPicture;
        mElementMap["link"] = (_, value) => Link(value);
        mElementMap["linkdata"] = (_, value) =>
        {
            // Split accepts just one equals sign in a tag, so link data can't hold another.
            mHyperData = value;
            return true;
        };
        mElementMap["linkcolor"] = (_, value) =>
        {
            if (!Dye(value, ref mHyperLinkColor))
                return false;
            // The line follows the link's colour only if it is on already, so [link=1] has to come
            // before [linkcolor=...], as ForeignText.Link writes them.
            if (mEnableUnderLine)
                mUnderLineColor = mHyperLinkColor;
            return true;
        };
    }

    /// <summary>The text with the client's values in place of [player] and the like.</summary>
    internal string ReplaceText(string text)
    {
        // With Ann as the player, "Hi [player]!" has its brackets at 3 and 10 and becomes "Hi
        // Ann!"; the search goes on at 6, behind the name. A group with an unknown key is stepped
        // over up to its closing bracket.
        for (var start = text.IndexOf('['); start >= 0 && text.IndexOf(']', start) is >= 0 and var end; start = text.IndexOf('[', end))
        {
            if (!mReplaceDict.TryGetValue(text[(start + 1)..end].ToLowerInvariant(), out var value))
                continue;
            // Replaces all groups spelled the same at once; one in other letter case gets its turn
            // when the loop reaches it.
            text = text.Replace(text[start..(end + 1)], value, StringComparison.Ordinal);
            end = start + value.Length;
            if (end >= text.Length)
                break;
        }
        return text;
    }

    private void ReadTags(string text, RenderStr layout)
    {
        var place = 0;
        while (place < text.Length)
        {
            // Without another complete pair of brackets the rest is plain text and goes out in one
            // piece.
            if (text.IndexOf('[', place) is not (>= 0 and var start) || text.IndexOf(']', start) is not (>= 0 and var end))
            {
                AppendRenderedText(text[place..], layout);
                return;
            }
            // The letters before a tag must become a run before its handler changes the look.
            AppendRenderedText(text[place..start], layout);
            var (name, value) = Split(text[(start + 1)..end]);
            place = name.Length > 0 && mElementMap[name](layout, value) ? end + 1 : start + 1;
        }
    }

    /// <summary>A known tag and its value; nothing for anything else.</summary>
    private (string Name, string Value) Split(string tag) =>
        tag.Split('=') is [var name, var value] && mElementMap.ContainsKey(name) ? (name, value) : ("", "");

    /// <summary>
    /// Called for each stretch between tags, so its first line continues the current one and only a
    /// line feed starts another. "a\n\nb" gives two breaks in a row and thus an empty line between
    /// the runs.
    /// </summary>
    private void AppendRenderedText(string text, RenderStr layout)
    {
        var isFirst = true;
        foreach (var line in text.Split('\n'))
        {
            if (!isFirst)
                layout.AppendLineBreak();
            isFirst = false;
            if (line.Length > 0)
                layout.AppendComponent(MakeRun(line, layout));
        }
    }

    private RenderStrTextComponent MakeRun(string text, RenderStr layout) => new(text.Replace(ForeignText.Bracket, '['), mFont!, layout.Label)
    {
        FontColor = mCurColor.WithAlpha(mAlpha),
        IsEnableOutLine = mEnableOutLine,
        OutLineColor = mOutLineColor.WithAlpha(mAlpha),
        IsEnableUnderLine = mEnableUnderLine,
        UnderLineColor = mUnderLineColor.WithAlpha(mAlpha),
        IsEnableShadow = mEnableShadow,
        ShadowColor = mShadowColor.WithAlpha(mAlpha),
        IsEnableHyperLink = mEnableHyperLink,
        HyperLinkColor = mHyperLinkColor.WithAlpha(mAlpha),
        HyperLinkData = mHyperData,
        EffectDistance = EffectDistance,
    };

    /// <summary>
    /// Takes atlas.sprite or atlas.sprite.width.height, such as 3.smile.24.24. All checks come
    /// before the sprite is made, so a refused value leaves none behind.
    /// </summary>
    private bool AddPicture(RenderStr layout, string value)
    {
        var parts = value.Split('.');
        if (parts.Length < 2 || !uint.TryParse(parts[0], out var atlas)
            || parts.Length == 4 && !(int.TryParse(parts[2], out _) && int.TryParse(parts[3], out _)))
            return false;
        var picture = new RenderStrSpriteComponent(value, layout.Label) { AtlasID = atlas, SpriteName = parts[1] };
        // A size of 0 by 0 tells LoadSprite to use the picture's own; 3.smile and 3.smile.0.24
        // both end here.
        var (width, height) = PictureSize(value) ?? (0, 0);
        picture.LoadSprite(width, height);
        layout.AppendComponent(picture);
        return true;
    }

    /// <summary>
    /// 1 begins a link and underlines it, 0 ends both and drops the data, even if [underline=true]
    /// had set the line. Other short numbers are accepted but only reset the link's colour.
    /// </summary>
    private bool Link(string value)
    {
        if (!short.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var kind))
            return false;
        if (kind == 1)
            mEnableHyperLink = mEnableUnderLine = true;
        else if (kind == 0)
            (mEnableHyperLink, mEnableUnderLine, mHyperData) = (false, false, "");
        // A link has the colour of the text around it until a linkcolor tag follows.
        mHyperLinkColor = mCurColor;
        return true;
    }

    /// <summary>
    /// Reads true or false in any letter case; 1 or yes is refused and the target keeps its value.
    /// </summary>
    private static bool Switch(string value, ref bool target)
    {
        if (!bool.TryParse(value, out var on))
            return false;
        target = on;
        return true;
    }

    /// <summary>
    /// Needs exactly six hex digits, so F2784B passes, while red and #F2784B are refused and leave
    /// the target alone.
    /// </summary>
    private static bool Dye(string value, ref Color target)
    {
        if (value.Length != 6 || !value.All(char.IsAsciiHexDigit) || !Color.TryParse(value, out var color))
            return false;
        target = color;
        return true;
    }
}
