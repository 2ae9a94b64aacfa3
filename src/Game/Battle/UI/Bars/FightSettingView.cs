/*
 * Lets the player switch sound and music, or surrender, during a battle. Init takes the starting
 * choices from the preferences and then wires the buttons and toggles. A flipped toggle is written
 * to ConfigFile, whose change signal comes back through the mediator to ShowChoices, which sets
 * fields, toggles and backgrounds together.
 */
namespace Game;

/// <summary>Sound, music and surrender during a battle.</summary>
public class FightSettingView : UIBaseView<FightSettingViewSignal>
{
    private const int On = 1;

    /// <summary>Covers the whole screen and takes its clicks.</summary>
    [Stored] public Sprite? m_bgCollider;

    [Stored] public Button? m_sureBtn;
    [Stored] public Button? m_surrenderBtn;
    [Stored] public Toggle? m_soundToggle;
    [Stored] public Toggle? m_musicToggle;
    public bool m_bOpenGameSound;
    public bool m_bOpenGameMusic;

    private static LoginModel Keys => GameInstance.model.login;

    public override bool Init()
    {
        base.Init();
        m_bgCollider.Alive()?.SetSize((int)QVAdapt.instance.UI_Width, (int)QVAdapt.instance.UI_Height);
        Listen(m_sureBtn, ClosePannel);
        Listen(m_surrenderBtn, Surrender);
        var stored = ConfigFile.instance;
        // The stored choices are shown before the toggles get their handlers, so filling them in
        // here cannot write back to ConfigFile.
        ShowChoices(Read(Keys.SAVE_GAME_SOUND, stored.Sound), Read(Keys.SAVE_GAME_MUSIC, stored.BgMusic));
        m_soundToggle.Alive()?.Changed += SetGameSound;
        m_musicToggle.Alive()?.Changed += SetGameMusic;
        return true;
    }

    public void ClosePannel() => GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eFightSetting);

    public void Surrender() => signals?.surrender.Dispatch();

    /// <summary>The settings tell everybody of the change, this window's mediator included.</summary>
    public void SetGameSound() => ConfigFile.instance.Sound = m_soundToggle!.Value;

    public void SetGameMusic() => ConfigFile.instance.BgMusic = m_musicToggle!.Value;

    /// <summary>
    /// Both fields are set first, because SetGameVoice reads them and not the toggles.
    /// </summary>
    public void ShowChoices(bool sound, bool music)
    {
        (m_bOpenGameSound, m_bOpenGameMusic) = (sound, music);
        m_soundToggle.Alive()?.SetQuietly(sound);
        m_musicToggle.Alive()?.SetQuietly(music);
        SetGameVoice();
    }

    /// <summary>A switch that is off shows its background.</summary>
    public void SetGameVoice()
    {
        m_soundToggle.Alive()?.Owner.Find("Background")?.SetActive(!m_bOpenGameSound);
        m_musicToggle.Alive()?.Owner.Find("Background")?.SetActive(!m_bOpenGameMusic);
    }

    /// <summary>Whoever never touched the switch has what the game's settings say.</summary>
    private static bool Read(string key, bool otherwise)
    {
        // A missing key is written at the first read: with no entry and a default of true, 1 is
        // stored and true comes back. Any stored number but 1 reads as off.
        if (!Preferences.Has(key))
            Preferences.SetInt(key, otherwise ? On : 0);
        return Preferences.GetInt(key) == On;
    }

    /// <summary>
    /// Assigns onClick instead of adding to it, so a handler set earlier is replaced.
    /// </summary>
    private static void Listen(Button? button, Action clicked)
    {
        if (button.Alive() is { } target)
            UIEventListener.Get(target.Owner).onClick = _ => clicked();
    }
}
