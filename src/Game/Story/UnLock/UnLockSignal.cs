/*
 * Carries the news between the opening of functions and its listeners: UnLockModel dispatches the
 * outcome of its changes, and UnLockFacade binds CompleteUnLockEffect and ShowLockTip to commands.
 * Each property looks its signal up by its own name.
 */
namespace Game;

/// <summary>Signals about game functions that open and close as the player advances.</summary>
public class UnLockSignal : SignalSet
{
    public Signal<uint[]> InitUnLock => getSignal<uint[]>(nameof(InitUnLock));

    public Signal<uint[]> AddUnLock => getSignal<uint[]>(nameof(AddUnLock));

    public Signal<uint[]> RemoveUnLock => getSignal<uint[]>(nameof(RemoveUnLock));

    public Signal<uint> AddUnLockNoShow => getSignal<uint>(nameof(AddUnLockNoShow));

    /// <summary>
    /// Sent once an id joins the display queue; an id already waiting there sends nothing.
    /// </summary>
    public Signal<uint> AddUnLockShow => getSignal<uint>(nameof(AddUnLockShow));

    public Signal<uint> RemoveUnLockShow => getSignal<uint>(nameof(RemoveUnLockShow));

    public Signal<uint> StartUnLockEffect => getSignal<uint>(nameof(StartUnLockEffect));

    public Signal<uint> CompleteUnLockEffect => getSignal<uint>(nameof(CompleteUnLockEffect));

    public Signal<uint> CompleteAddUnLock => getSignal<uint>(nameof(CompleteAddUnLock));

    public Signal<uint> ShowLockTip => getSignal<uint>(nameof(ShowLockTip));
}
