namespace Game;

/// <summary>Clicks in the account centre, and the end of its opening.</summary>
public class XKAccountCenterViewSignal : SignalSet
{
    public Signal UCReturn => getSignal(nameof(UCReturn));

    public Signal VisitorExit => getSignal(nameof(VisitorExit));

    public Signal VisitorBind => getSignal(nameof(VisitorBind));

    public Signal UCSetPW => getSignal(nameof(UCSetPW));

    public Signal UCChangeAccount => getSignal(nameof(UCChangeAccount));

    public Signal XKClose => getSignal(nameof(XKClose));

    public Signal XKShowPW => getSignal(nameof(XKShowPW));

    public Signal XKNext => getSignal(nameof(XKNext));

    public Signal PlayEnd => getSignal(nameof(PlayEnd));
}
