/*
 * Hands out the signals through which the start-up steps reach each other without direct
 * references. Each property asks for its signal under its own name, so renaming a property changes
 * the key as well. LoadFacade maps LoadResCommand to updateEnd and then dispatches it; LoadService
 * dispatches checkVersionComplete and the signals that follow a switch of the review mode.
 */
namespace Game;

/// <summary>Signals of the start-up: version check, update and the loading of the main scene.</summary>
public class LoadSignal : SignalSet
{
    public Signal updateEnd => getSignal(nameof(updateEnd));

    public Signal<UpdateInfo> checkVersionComplete => getSignal<UpdateInfo>(nameof(checkVersionComplete));

    public Signal getCheckMode => getSignal(nameof(getCheckMode));

    /// <summary>
    /// LoadService dispatches it in both modes, after the backdrop's parts have been switched.
    /// </summary>
    public Signal resetBg => getSignal(nameof(resetBg));

    public Signal resetFont => getSignal(nameof(resetFont));

    public Signal startUpdate => getSignal(nameof(startUpdate));

    public Signal checkUpdate => getSignal(nameof(checkUpdate));

    public Signal checkUpdateComplete => getSignal(nameof(checkUpdateComplete));

    public Signal checkVersion => getSignal(nameof(checkVersion));

    public Signal<string> updateProcessText => getSignal<string>(nameof(updateProcessText));

    public Signal<float> updateProcessRate => getSignal<float>(nameof(updateProcessRate));

    public Signal getAnnouncementComplete => getSignal(nameof(getAnnouncementComplete));

    public Signal downAnnouncementComplete => getSignal(nameof(downAnnouncementComplete));

    public Signal unpackAnnouncementComplete => getSignal(nameof(unpackAnnouncementComplete));

    public Signal<string, string> decompression => getSignal<string, string>(nameof(decompression));
}
