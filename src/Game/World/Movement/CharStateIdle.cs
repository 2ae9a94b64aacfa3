/*
 * Keeps a character in place, at rest or at work, and leaves for another state when an event asks
 * for it. Work sets the animation and the working flag together, and OnAppear replays that
 * animation on a new model.
 */
namespace Game;

/// <summary>The character stands, or does some work in place.</summary>
public sealed class CharStateIdle(Character owner) : CharStateBase(EStateId.esIdle, owner)
{
    private bool bIsInProduct;
    private EAnimName curAnim = EAnimName.Idle;

    /// <summary>
    /// CharStateMove passes true after a landing, so that idle queues behind the landing animation
    /// instead of cutting it off.
    /// </summary>
    public override void Enter(object?[] args) => Play(EAnimName.Idle, push: args is [true, ..]);

    public override void OnAppear() => Play(curAnim);

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esMoveTo or EStateEvent.esJump:
                return Become(EStateId.esMove, args);
            case EStateEvent.esSit:
                return Become(EStateId.esSit);
            case EStateEvent.esStartFight:
                return Become(EStateId.esFight);
            // A second start while working matches no case and returns false, so the running work
            // animation stays.
            case EStateEvent.esStartProduct when !bIsInProduct:
                return Work((EAnimName)args[0]!, true);
            case EStateEvent.esQuitProduct when bIsInProduct:
                return Work(EAnimName.Idle, false);
            case EStateEvent.esLevelLoaded:
                m_Owner.PushOnTerrain();
                return true;
            case EStateEvent.esRotateTo:
                m_Owner.Rotato((Vector3)args[0]!);
                return true;
            default:
                return false;
        }
    }

    public override void Exit() => bIsInProduct = false;

    private bool Work(EAnimName animation, bool works)
    {
        (curAnim, bIsInProduct) = (animation, works);
        Play(animation);
        return true;
    }
}
