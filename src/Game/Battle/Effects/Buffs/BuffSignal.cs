/*
 * Gets each signal by its property's name, so renaming a property changes its key. BuffItem sends
 * OnAddBuff, OnSetLayer and OnRemoveBuff, and only when its owner is the hero.
 */
namespace Game;

/// <summary>Signals about the hero's buffs.</summary>
public class BuffSignal : SignalSet
{
    public Signal<BuffItem> OnAddBuff => getSignal<BuffItem>(nameof(OnAddBuff));

    public Signal<BuffItem> OnSetLayer => getSignal<BuffItem>(nameof(OnSetLayer));

    public Signal<BuffItem> OnRemoveBuff => getSignal<BuffItem>(nameof(OnRemoveBuff));

    public Signal<uint> DisplayBuff => getSignal<uint>(nameof(DisplayBuff));

    public Signal<BuffItem> StopDisplayBuff => getSignal<BuffItem>(nameof(StopDisplayBuff));

    public Signal<BuffItem> RemoveBuff => getSignal<BuffItem>(nameof(RemoveBuff));
}
