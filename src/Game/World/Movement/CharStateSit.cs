/*
 * Seats the character and owns two effects for as long as the state lasts: Enter attaches them and
 * Exit destroys them, whichever event ends the sitting. Moves and jumps pass their arguments on to
 * esMove.
 */
namespace Game;

/// <summary>The character sits in meditation, with an effect at its feet and one above its head.</summary>
public sealed class CharStateSit(Character owner) : CharStateBase(EStateId.esSit, owner)
{
    private const uint GroundEffect = 900420;
    private const uint HeadEffect = 900061;

    private QVG3dEffect? effect;
    private QVG3dEffect? effectMeditationLive;

    public override void Enter(object?[] args)
    {
        Play(EAnimName.Sit);
        effect = Attach(GroundEffect, ESkeleton.eMainObject);
        effectMeditationLive = Attach(HeadEffect, ESkeleton.eCapsuleTop);
    }

    /// <summary>
    /// Only the pose is replayed here; the effects are made in Enter alone.
    /// </summary>
    public override void OnAppear() => Play(EAnimName.Sit);

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esMoveTo or EStateEvent.esJump:
                return Become(EStateId.esMove, args);
            case EStateEvent.esCancelSit:
                return Become(EStateId.esIdle);
            case EStateEvent.esLevelLoaded:
                m_Owner.PushOnTerrain();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The fields are cleared so that no destroyed effect is kept, and the owner is told last, when
    /// both are gone.
    /// </summary>
    public override void Exit()
    {
        effect?.Destroy(true);
        effectMeditationLive?.Destroy(true);
        (effect, effectMeditationLive) = (null, null);
        m_Owner.OnExitSit();
    }

    private QVG3dEffect Attach(uint id, ESkeleton point)
    {
        var made = new QVG3dEffect(id);
        m_Owner.AttachGo(point, made.m_gameObject);
        return made;
    }
}
