namespace Game;

/// <summary>Clicks in the registration window.</summary>
public class TarvokPlatformRegistSignal : SignalSet
{
    public Signal PhoneRegist => getSignal(nameof(PhoneRegist));

    public Signal MailRegist => getSignal(nameof(MailRegist));

    public Signal ReturnCall => getSignal(nameof(ReturnCall));

    public Signal CloseCall => getSignal(nameof(CloseCall));

    public Signal GetPhoneCode => getSignal(nameof(GetPhoneCode));

    public Signal GetMailCode => getSignal(nameof(GetMailCode));
}
