namespace Game;

/// <summary>The player's answer to the agreement.</summary>
public class AgreementManagerViewSignal : SignalSet
{
    public Signal OnClickAgree => getSignal(nameof(OnClickAgree));

    public Signal OnClickCancel => getSignal(nameof(OnClickCancel));
}
