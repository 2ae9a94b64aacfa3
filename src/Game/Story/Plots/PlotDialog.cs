using System.Globalization;

namespace Game;

/// <summary>One line of a story dialog.</summary>
public class PlotDialog : Plot
{
    private const uint VoiceFollowsHero = 1;

    public PlotDialog(string? name, string? content, uint imgID, Pivot headAnchor)
    {
        plotType = PlotType.kDialog;
        (Name, Content, ImgID, HeadAnchor) = (name ?? "", content ?? "", imgID, headAnchor);
    }

    public PlotDialog(CfgPlotDiaog row)
        : this(NameOf(row.name), row.dialog, ImageOf(row.photo), Pivot.TopLeft)
    {
        (goodsAtlas, goodsImgId) = (row.goodsAtlas, row.goodsImgId);
        m_needTimeScalse = row.bTimeScale == 1;
        HeadPos = row.photo_pos;
        HeadBaseAnchor = (EUIAnchor)row.position;
        if (row.audioType != VoiceFollowsHero)
            AudioId = row.audio;
        else
            AudioId = GameInstance.hero.ModelId is >= 200004 and <= 200006 ? row.audio_girl : row.audio_boy;
    }

    /// <summary>The speaker; empty for none.</summary>
    public string Name { get; }

    public string Content { get; }

    /// <summary>The speaker's portrait; 0 for none.</summary>
    public uint ImgID { get; }

    public Pivot HeadAnchor { get; }

    /// <summary>From the portrait's anchor.</summary>
    public Vector3 HeadPos { get; set; } = new(17, -55, 0);

    public EUIAnchor HeadBaseAnchor { get; set; }

    /// <summary>A tap anywhere on the screen counts while the line shows.</summary>
    public bool bEnableSreenCollider { get; set; } = true;

    /// <summary>0 takes the dialog's own speed.</summary>
    public int CharPerSecond { get; set; }

    /// <summary>Seconds until the next line; 0 takes the dialog's own pause.</summary>
    public float IntervalTime { get; set; }

    /// <summary>The voice; 0 for none.</summary>
    public uint AudioId { get; set; }

    /// <summary>The line follows the speed of the game; otherwise its voice is heard at normal speed.</summary>
    public bool m_needTimeScalse { get; set; } = true;

    public uint goodsAtlas { get; set; }

    public uint goodsImgId { get; set; }

    private static string NameOf(string? name) => name?.Contains("NULL", StringComparison.Ordinal) != false ? "" : name;

    private static uint ImageOf(string? photo) => uint.TryParse(photo, CultureInfo.InvariantCulture, out var id) ? id : 0;
}
