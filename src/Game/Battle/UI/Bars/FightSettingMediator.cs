/*
 * Stores the sound and music choices in the preferences whenever the game's settings signal a
 * change, mirrors them in the open window, and passes a surrender on to the server.
 */
namespace Game;

/// <summary>The mediator of <see cref="FightSettingView"/>. What follows a surrender the server decides.</summary>
public class FightSettingMediator : UITemplateMediator<FightSettingView>
{
    public FightSettingMediator()
    {
        var changes = GameInstance.signals.configFile;
        // The two saving listeners need no view, so a choice made while this window is closed is
        // stored as well.
        changes.SoundEnabledChange.AddListener(static on => Keep(GameInstance.model.login.SAVE_GAME_SOUND, on));
        changes.MusicEnabledChange.AddListener(static on => Keep(GameInstance.model.login.SAVE_GAME_MUSIC, on));
        // The signal carries one value; the view's own field supplies the other.
        changes.SoundEnabledChange.AddListener(on => View.Alive()?.ShowChoices(on, View!.m_bOpenGameMusic));
        changes.MusicEnabledChange.AddListener(on => View.Alive()?.ShowChoices(View!.m_bOpenGameSound, on));
    }

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View?.signals?.surrender.AddListener(Surrender);
    }

    public void Surrender() => GameClient.SendSurrender();

    /// <summary>Other windows have these switches, too.</summary>
    private static void Keep(string key, bool isOn) => Preferences.SetInt(key, isOn ? 1 : 0);
}
