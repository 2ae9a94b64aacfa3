/*
 * Names one signal for each button or toggle of the window. TarvokPlatformLoginTypeView connects
 * them to its controls in Init, and TarvokPlatformLoginTypeMediator listens to them, so neither
 * needs to know how the other handles a click.
 */
namespace Game;

/// <summary>Clicks in the window that offers the ways to sign in.</summary>
public class TarvokPlatformLoginTypeSignal : SignalSet
{
    public Signal VisitorCallBack => getSignal(nameof(VisitorCallBack));

    public Signal PhoneCallBack => getSignal(nameof(PhoneCallBack));

    public Signal MailCallBack => getSignal(nameof(MailCallBack));

    public Signal ReturnCallBack => getSignal(nameof(ReturnCallBack));

    public Signal CloseCallBack => getSignal(nameof(CloseCallBack));

    public Signal AgreementToggleCallBack => getSignal(nameof(AgreementToggleCallBack));

    public Signal AgreementCallBack => getSignal(nameof(AgreementCallBack));

    public Signal PrivacyCallBack => getSignal(nameof(PrivacyCallBack));
}
