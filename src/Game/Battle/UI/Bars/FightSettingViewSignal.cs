namespace Game;

/// <summary>What the battle's settings tell their mediator.</summary>
public class FightSettingViewSignal : SignalSet
{
    public Signal surrender => getSignal(nameof(surrender));
}
