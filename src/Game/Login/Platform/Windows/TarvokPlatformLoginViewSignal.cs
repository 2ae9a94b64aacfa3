/*
 * Names one signal for each control of the login window. TarvokPlatformLoginView sends them from
 * its clicks, and TarvokPlatformLoginMediator attaches its handlers in OnCreated.
 */
namespace Game;

/// <summary>Clicks in the login window.</summary>
public class TarvokPlatformLoginViewSignal : SignalSet
{
    public Signal CloseCall => getSignal(nameof(CloseCall));

    public Signal ReturnCall => getSignal(nameof(ReturnCall));

    public Signal LoginCall => getSignal(nameof(LoginCall));

    public Signal VerificationCall => getSignal(nameof(VerificationCall));

    public Signal PwCall => getSignal(nameof(PwCall));

    public Signal GetPhoneCodeCall => getSignal(nameof(GetPhoneCodeCall));

    public Signal GetMailCodeCall => getSignal(nameof(GetMailCodeCall));
}
