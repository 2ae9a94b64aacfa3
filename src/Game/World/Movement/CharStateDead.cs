namespace Game;

/// <summary>The character lies where it fell, until it has hit points again.</summary>
public sealed class CharStateDead(Character owner) : CharStateBase(EStateId.esDead, owner)
{
    public override void Enter(object?[] args) => Play(EAnimName.Dead);

    public override void OnAppear() => Play(EAnimName.Dead);

    public override bool OnEvent(int evt, object?[] args) =>
        (EStateEvent)evt == EStateEvent.esHp && ((int)args[0]! <= 0 || Become(EStateId.esFight));
}
