namespace Game;

/// <summary>Clicks in the window that asks for a phone number or mail address.</summary>
public class XKAccountEnterViewSignal : SignalSet
{
    public Signal PhoneNext => getSignal(nameof(PhoneNext));

    public Signal MailNext => getSignal(nameof(MailNext));

    public Signal CloseCall => getSignal(nameof(CloseCall));

    public Signal ReturnCall => getSignal(nameof(ReturnCall));
}
