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

    /// <summary>For scripts to keep; the panels don't read it.</summary>
    public bool bShowDialogBg { get; set; }

    /// <summary>The pause after the line has begun.</summary>
    public bool bDelayed { get; set; }

    /// <summary>Taps don't reach what lies behind the dialog while the line shows.</summary>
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

    /// <summary>The picture of something that the line speaks of; 0 for none.</summary>
    public uint goodsImgId { get; set; }

    /// <summary>The voice once it has been started.</summary>
    public AudioManager.AudioNode? m_audioNode { get; private set; }

    /// <summary>Brings the game to its normal speed. Whoever gives back the chosen one does so for all lines.</summary>
    public static void RecordTimeScale()
    {
        if (GameSpeed.instance.IsHeld)
            return;
        GameSpeed.instance.IsHeld = true;
        Log.Write("PlotDialog.RecordTimeScale, baseTimeScale:{0}", [GameSpeed.instance.Chosen]);
    }

    public static void RecoverTimeScale()
    {
        if (!GameSpeed.instance.IsHeld)
            return;
        GameSpeed.instance.IsHeld = false;
        Log.Write("PlotDialog.RecoverTimeScale, Time.timeScale:{0}", [Clock.Scale]);
    }

    public void PlayAudio()
    {
        if (AudioId == 0)
            return;
        GameInstance.audioMgr.PlayAudio(AudioId, false, false, true);
        m_audioNode = GameInstance.audioMgr.GetAudio(AudioId);
        if (m_audioNode?.m_audioSource.Alive() is not { } source)
            return;
        ResetTimeSale();
        source.Pitch = Clock.Scale;
    }

    public void ReleaseAudio()
    {
        if (AudioId == 0)
            return;
        RecoverTimeScale();
        GameInstance.audioMgr.StopAudio(AudioId, true);
        m_audioNode = null;
    }

    /// <summary>Nothing is to be heard any more; a voice that still loads counts as playing.</summary>
    public bool IsAudioStop() => m_audioNode is not { } node || node.m_audioSource.Alive() is not { } source
        || (node.m_isLoadCompleted ? !source.IsPlaying : node.m_xAudio?.IsResLoadFail == true);

    /// <summary>A line that doesn't follow the game's speed brings it to normal.</summary>
    public void ResetTimeSale()
    {
        if (m_needTimeScalse)
            return;
        RecordTimeScale();
        Log.Write("PlotDialog.ResetTimeSale, Time.timeScale:1", []);
    }

    /// <summary>The portrait that a row names; 0 for none.</summary>
    internal static uint ImageOf(string? photo) => uint.TryParse(photo, CultureInfo.InvariantCulture, out var id) ? id : 0;

    private static string NameOf(string? name) => name?.Contains("NULL", StringComparison.Ordinal) != false ? "" : name;
}
