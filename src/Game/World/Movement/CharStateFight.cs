/*
 * Holds a fighting character in its idle pose and answers events by changing state: esHp with zero
 * or less leads to esDead, and with more is merely reported as handled.
 */
namespace Game;

/// <summary>The character takes part in a fight.</summary>
public sealed class CharStateFight(Character owner) : CharStateBase(EStateId.esFight, owner)
{
    public override void Enter(object?[] args) => Play(EAnimName.Idle);

    public override void OnAppear() => Play(EAnimName.Idle);

    public override bool OnEvent(int evt, object?[] args) => (EStateEvent)evt switch
    {
        EStateEvent.esMoveTo => Become(EStateId.esMove, args),
        EStateEvent.esQuitFight => Become(EStateId.esIdle),
        EStateEvent.esHp => (int)args[0]! > 0 || Become(EStateId.esDead),
        _ => false,
    };
}
