namespace Game;

/// <summary>Signals of the account platform's windows.</summary>
public class TarvokPlatformSignal : SignalSet
{
    public Signal<bool> ShowAccMgr => getSignal<bool>(nameof(ShowAccMgr));

    public Signal<bool> RefreshAgreementToggle => getSignal<bool>(nameof(RefreshAgreementToggle));
}
