namespace Game;

/// <summary>Clicks in the window that switches between the accounts of this device.</summary>
public class XKChangeAccViewSignal : SignalSet
{
    public Signal PopList => getSignal(nameof(PopList));

    public Signal CloseCall => getSignal(nameof(CloseCall));

    public Signal LoginCall => getSignal(nameof(LoginCall));

    public Signal ChangeAcc => getSignal(nameof(ChangeAcc));
}
