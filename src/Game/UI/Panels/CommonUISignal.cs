/*
 * Gives typed access to the panel signals, each fetched from the base set under its property's own
 * name, so renaming a property changes the key. Queue steps such as UIPanelOper and DialogOper
 * dispatch Show, HideAndLoad and JustHide as requests. UIBaseView dispatches OnShow, OnHide and
 * OnDestory as a view passes through these stages, while PanelCloseOper listens to Active.
 */
namespace Game;

/// <summary>Requests to the panel manager, and what panels report back.</summary>
public class CommonUISignal : SignalSet
{
    public Signal ShowMainUI => getSignal(nameof(ShowMainUI));

    public Signal HideAllUI => getSignal(nameof(HideAllUI));

    public Signal<uint, object?[]?> Show => getSignal<uint, object?[]?>(nameof(Show));

    public Signal<uint, object?[]?> ShowOneByOne => getSignal<uint, object?[]?>(nameof(ShowOneByOne));

    public Signal<uint, uint, object?[]?> DudgeHideAndLoad => getSignal<uint, uint, object?[]?>(nameof(DudgeHideAndLoad));

    public Signal<UIParm, UIParm> ModeToMode => getSignal<UIParm, UIParm>(nameof(ModeToMode));

    /// <summary>
    /// Takes the panel to hide first, then the one to show and its arguments.
    /// </summary>
    public Signal<uint, uint, object?[]?> HideAndLoad => getSignal<uint, uint, object?[]?>(nameof(HideAndLoad));

    public Signal<uint, uint, object?[]?> HideDestoryAndLoad => getSignal<uint, uint, object?[]?>(nameof(HideDestoryAndLoad));

    public Signal<uint> Hide => getSignal<uint>(nameof(Hide));

    public Signal<uint> JustHide => getSignal<uint>(nameof(JustHide));

    public Signal<uint, uint, object?[]?> InheritHide => getSignal<uint, uint, object?[]?>(nameof(InheritHide));

    public Signal<uint> HideAndDestory => getSignal<uint>(nameof(HideAndDestory));

    public Signal<uint, bool> Close => getSignal<uint, bool>(nameof(Close));

    public Signal<uint> Destory => getSignal<uint>(nameof(Destory));

    /// <summary>
    /// False may come while the hide tween still runs, so PanelCloseOper waits for that before it
    /// completes.
    /// </summary>
    public Signal<uint, bool> Active => getSignal<uint, bool>(nameof(Active));

    public Signal<uint, object?> ReqOriginal => getSignal<uint, object?>(nameof(ReqOriginal));

    public Signal<UIBaseView, uint> OnOriginal => getSignal<UIBaseView, uint>(nameof(OnOriginal));

    public Signal<UIBaseView, uint, uint, object?[]?> OnCreated => getSignal<UIBaseView, uint, uint, object?[]?>(nameof(OnCreated));

    /// <summary>
    /// Dispatched once the view is active, but before its show movement plays.
    /// </summary>
    public Signal<UIBaseView, object?[]?> OnShow => getSignal<UIBaseView, object?[]?>(nameof(OnShow));

    /// <summary>
    /// Dispatched after the hide movement, when the view has been deactivated or told to destroy
    /// itself.
    /// </summary>
    public Signal<UIBaseView> OnHide => getSignal<UIBaseView>(nameof(OnHide));

    public Signal<UIBaseView> OnDestory => getSignal<UIBaseView>(nameof(OnDestory));

    public Signal<string> OnMessageAlert => getSignal<string>(nameof(OnMessageAlert));
}
