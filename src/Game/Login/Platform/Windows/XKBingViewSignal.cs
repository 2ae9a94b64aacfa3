namespace Game;

/// <summary>Clicks in the window that gives a visitor's account a mail address.</summary>
public class XKBingViewSignal : SignalSet
{
    public Signal BindCall => getSignal(nameof(BindCall));

    public Signal PhoneRegistCall => getSignal(nameof(PhoneRegistCall));

    public Signal MailRegistCall => getSignal(nameof(MailRegistCall));

    public Signal CloseCall => getSignal(nameof(CloseCall));
}
