/*
 * Offers one signal per sound setting, each looked up under its property's name through nameof, so
 * renaming a property also changes its signal's key.
 */
namespace Game;

/// <summary>Announces changes of the player's sound settings.</summary>
public class ConfigFileSignal : SignalSet
{
    public Signal<bool> MusicEnabledChange => getSignal<bool>(nameof(MusicEnabledChange));

    public Signal<float> MusicVolumeChange => getSignal<float>(nameof(MusicVolumeChange));

    public Signal<bool> SoundEnabledChange => getSignal<bool>(nameof(SoundEnabledChange));

    public Signal<float> SoundVolumeChange => getSignal<float>(nameof(SoundVolumeChange));
}
