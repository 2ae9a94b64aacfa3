/*
 * Carries a character along segments and slides, turns it on the spot and flies it through a jump,
 * which may overlap a move. Enter and OnEvent hand their arguments to MoveTo or Jump, which set up
 * the fields; Breathe then turns, travels and flies by the time passed, and calls the stored
 * callbacks on arrival and landing. Two pairs of flags keep order and motion apart: bIsInMove and
 * m_IsInJump last until an event ends them, while bIsMoving and m_IsJump end with the motion
 * itself.
 */
namespace Game;

/// <summary>
/// The character travels, turns or jumps. Arriving does not end the state: only a stop, another state or a new move does.
/// </summary>
public sealed class CharStateMove(Character owner) : CharStateBase(EStateId.esMove, owner)
{
    /// <summary>A segment or slide has arrived.</summary>
    public delegate void OnMoveDone();

    /// <summary>A jump has landed.</summary>
    public delegate void OnJumpDone();

    private const float JUMP_INITIAL_VELOCITY = 4.8f;
    private const float ROTATE_SPEED_PER_SECOND = 540;

    /// <summary>The part of his speed that is left to who slides sideways.</summary>
    private const float LeastSlide = 0.1f;

    private OnJumpDone? onJumpDone;
    private float m_JumpX;
    private float m_JumpZ;
    private float m_JumpHeight;
    /// <summary>
    /// Seconds since take-off; a jump may be handed over with some already spent, and the count
    /// goes on while the scene loads.
    /// </summary>
    private float m_JumpTime;
    private bool m_IsInJump;
    private bool m_IsJump;
    private bool m_IsWaitJump;
    private bool m_IsDrop;
    private OnMoveDone? onMoveDone;
    private bool bIsInMove;
    private bool bIsMoving;
    private EMoveType moveType;
    private Vector3 tgtPos;
    private float mSpeed;
    /// <summary>
    /// Signed degrees still to turn; Turn brings them down to zero.
    /// </summary>
    private float yAngleDur;
    private bool bIsRotating;
    private bool m_IsIdlePush;
    private EAnimName mMoveAnim = EAnimName.Run;

    /// <summary>
    /// Height of the ground at the take-off point plus the rise and fall since then, so it depends
    /// on time alone and not on the frame rate.
    /// </summary>
    private float FlightHeight => m_JumpHeight + JUMP_INITIAL_VELOCITY * m_JumpTime
        + 0.5f * Define.GRAVITATIONAL_ACCELERATION * m_JumpTime * m_JumpTime;

    private bool IsFalling => JUMP_INITIAL_VELOCITY + m_JumpTime * Define.GRAVITATIONAL_ACCELERATION <= 0;

    public override void Enter(object?[] args)
    {
        // The type of the first argument tells the two requests apart: a move starts with its
        // EMoveType, a jump with a float coordinate.
        if (args is [EMoveType, ..])
            MoveTo(true, args);
        else
            Jump(args);
    }

    public override void OnAppear()
    {
        if (m_IsJump)
            Play(EAnimName.Drop);
        else if (!bIsMoving)
            Play(EAnimName.Idle);
        else
            Play(EAnimName.Run, RunRate());
    }

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esMoveTo:
                return MoveTo(false, args);
            case EStateEvent.esStopMove:
                (bIsInMove, bIsMoving, onMoveDone) = (false, false, null);
                // In a jump the state is kept, and JumpOver goes to idle later because bIsInMove
                // is now false.
                return m_IsInJump || Become(EStateId.esIdle, m_IsIdlePush);
            case EStateEvent.esJump:
                return Jump(args);
            case EStateEvent.esJumpOver:
                return JumpOver();
            case EStateEvent.esStartFight:
                return Become(EStateId.esFight);
            case EStateEvent.esSpeed:
                // Scaling by the ratio keeps the slowdown of a slide: at mSpeed 2, arguments 6 and
                // 4 give 3. A zero divisor leaves the speed alone.
                if (bIsMoving && (float)args[1]! != 0)
                    mSpeed *= (float)args[0]! / (float)args[1]!;
                return true;
            case EStateEvent.esLevelLoaded:
                LevelLoaded();
                return true;
            case EStateEvent.esRotateTo:
                tgtPos = (Vector3)args[0]!;
                m_Owner.Rotato(tgtPos);
                return false;
            default:
                return false;
        }
    }

    /// <summary>Measured from the owner's last step, since objects off screen step less often.</summary>
    public override void Breathe(float deltaTime)
    {
        var passed = Clock.Now - m_Owner.LastBreatheTime;
        if (!m_IsJump && !bIsMoving)
            return;
        if (bIsRotating)
            Turn(passed * ROTATE_SPEED_PER_SECOND);
        // The horizontal way comes first, since Fly and FixExactHeight need the ground height at
        // the new place.
        var next = m_Owner.Position + Travel(passed, out var arrived);
        var landed = false;
        if (m_IsJump)
            m_JumpTime += passed;
        if (m_IsJump && !m_IsWaitJump)
            landed = Fly(ref next);
        else if (m_Owner.m_bPushOnTerrain)
            GameInstance.scene.FixExactHeight(ref next);
        m_Owner.Position = next;

        // The field is emptied before the call, so a callback that starts the next segment can
        // store its own without losing it. The position is already set by then.
        if (arrived && onMoveDone is { } moveDone)
        {
            m_Owner.UnitStopMove();
            onMoveDone = null;
            moveDone();
        }
        if (landed && onJumpDone is { } jumpDone)
        {
            onJumpDone = null;
            jumpDone();
        }
    }

    public override void Exit()
    {
        // Leaving in mid-air would otherwise keep the character hanging at its flight height.
        if (m_IsJump)
            m_Owner.PushOnTerrain();
        (onMoveDone, m_IsJump, bIsMoving) = (null, false, false);
    }

    private bool MoveTo(bool isEntering, object?[] args)
    {
        (m_IsIdlePush, onMoveDone, bIsMoving) = (false, null, false);
        moveType = (EMoveType)args[0]!;
        float speed;
        switch (moveType)
        {
            case EMoveType.eMoveType_Segment:
                (tgtPos, speed, onMoveDone, mMoveAnim) = ((Vector3)args[1]!, (float)args[2]!, (OnMoveDone?)args[3], (EAnimName)args[4]!);
                mSpeed = speed;
                var level = tgtPos with { y = m_Owner.Position.y };
                // A target straight above or below gives no direction to turn to.
                if (level != Vector3.Zero && level != m_Owner.Position)
                    initRotateInfo(m_Owner.YawTo(tgtPos));
                break;
            case EMoveType.eMoveType_Slide:
                var direction = (float)args[2]!;
                (tgtPos, speed, onMoveDone) = ((Vector3)args[1]!, (float)args[3]!, (OnMoveDone?)args[4]);
                initRotateInfo(direction);
                // The more sideways the slide, the slower: 60 degrees off the facing halves the
                // speed, and 90 degrees would stop it but for LeastSlide, which leaves a tenth.
                // The absolute value makes backward as fast as forward.
                var ahead = MathF.Abs(MathF.Cos(Angles.Difference(direction, m_Owner.YawTo(tgtPos)) * Angles.ToRadians));
                mSpeed = speed * MathF.Max(ahead, LeastSlide);
                break;
            case EMoveType.eMoveType_Step:
                mSpeed = speed = (float)args[1]!;
                initRotateInfo((float)args[2]!);
                break;
            // Other kinds hold the state without any motion or animation, and bIsInMove keeps a
            // later JumpOver from going to idle.
            default:
                bIsInMove = true;
                return true;
        }
        bIsInMove = bIsMoving = true;
        // Taken from the speed asked for, not from mSpeed, which a slide may have lowered.
        var rate = speed / Character.DEFAULT_RUN_SPEED;
        // During a move a walk or run that already plays goes on, so a chain of segments doesn't
        // restart it at each corner.
        if (isEntering)
            Play(mMoveAnim, rate);
        else if (m_Owner.GetCurAnimName() is not (EAnimName.Walk or EAnimName.Run))
            Play(EAnimName.Run, rate);
        return true;
    }

    private void initRotateInfo(float yaw)
    {
        yAngleDur = Angles.Difference(m_Owner.Direction.y, yaw);
        bIsRotating = yAngleDur != 0;
    }

    private void Turn(float reach)
    {
        // At 540 degrees a second, 0.1 seconds reach 54: of 90 degrees 54 are turned now, and the
        // last 36 in the next such step, where the smaller rest replaces the reach and ends the
        // turn.
        var turn = MathF.CopySign(reach, yAngleDur);
        if (MathF.Abs(yAngleDur) < reach)
            (turn, bIsRotating) = (yAngleDur, false);
        yAngleDur -= turn;
        m_Owner.Direction += new Vector3(0, turn, 0);
    }

    /// <summary>The way of this step; steps on the spot only turn.</summary>
    private Vector3 Travel(float seconds, out bool arrived)
    {
        arrived = false;
        if (!bIsMoving || moveType is not (EMoveType.eMoveType_Segment or EMoveType.eMoveType_Slide))
            return Vector3.Zero;
        var way = tgtPos - m_Owner.Position;
        way.y = 0;
        var reach = seconds * mSpeed;
        // At speed 5, 0.1 seconds reach 0.5: with 2 left he goes 0.5, with 0.3 left exactly 0.3,
        // so he never overshoots. A way of zero counts as arrival and isn't normalized.
        if (way.SquaredMagnitude > reach * reach)
            return way.Normalized * reach;
        bIsMoving = false;
        arrived = true;
        return way;
    }

    private bool Jump(object?[] args)
    {
        // Refused until esJumpOver, even if the jump has already landed.
        if (m_IsInJump)
            return false;
        (m_JumpX, m_JumpZ, m_JumpTime, onJumpDone) = ((float)args[0]!, (float)args[1]!, (float)args[2]!, (OnJumpDone?)args[3]);
        m_IsInJump = m_IsJump = true;
        // Flight needs ground heights, so during loading the jump only waits, and LevelLoaded
        // starts it.
        m_IsWaitJump = GameInstance.scene.IsLoading;
        if (!m_IsWaitJump)
            StartJump();
        return true;
    }

    private void StartJump()
    {
        (m_IsJump, m_IsIdlePush) = (false, false);
        m_JumpHeight = GameInstance.scene.GetExactHeightAt(m_JumpX, m_JumpZ);
        // A fresh jump plays take-off and then queues the fall. One with time spent is joined in
        // mid-flight below, or stays landed if its height is no longer above the ground.
        if (m_JumpTime <= 0)
        {
            (m_IsJump, m_IsDrop) = (true, false);
            Play(EAnimName.Jump);
            Play(EAnimName.Drop, push: true);
            return;
        }
        // A jump that began elsewhere, as before a scene switch, may have come down since.
        var position = m_Owner.Position;
        if (FlightHeight <= GameInstance.scene.GetExactHeightAt(position.x, position.z))
            return;
        (m_IsJump, m_IsDrop) = (true, IsFalling);
        m_Owner.Position = position with { y = FlightHeight };
        Play(EAnimName.Drop);
    }

    /// <summary>Answers whether the jump ends on the ground in this step.</summary>
    private bool Fly(ref Vector3 next)
    {
        // Once falling, it stays so until landing. Ground met while still rising, as on a slope,
        // therefore plays no landing animation.
        m_IsDrop |= IsFalling;
        var ground = GameInstance.scene.GetExactHeightAt(next.x, next.z);
        next.y = MathF.Max(FlightHeight, ground);
        if (FlightHeight > ground)
            return false;
        m_IsJump = false;
        if (bIsMoving)
        {
            if (m_IsDrop)
                Play(EAnimName.DropRun);
            Play(EAnimName.Run, RunRate(), m_IsDrop);
            return true;
        }
        if (m_IsDrop)
            Play(EAnimName.DropStand);
        // Idle queues behind the landing animation, and m_IsIdlePush makes CharStateIdle do the
        // same if esJumpOver comes before that has ended.
        Play(EAnimName.Idle, push: m_IsDrop);
        m_IsIdlePush = true;
        return true;
    }

    private bool JumpOver()
    {
        m_IsInJump = false;
        // Ended before it landed, so the character is put on the ground at once.
        if (m_IsJump && !m_IsWaitJump)
        {
            m_IsJump = false;
            m_Owner.PushOnTerrain();
        }
        return bIsInMove || Become(EStateId.esIdle, m_IsIdlePush);
    }

    private void LevelLoaded()
    {
        // A jump already in flight needs nothing here, as Fly finds the ground in each step.
        if (!m_IsInJump)
            m_Owner.PushOnTerrain();
        else if (m_IsJump && m_IsWaitJump)
        {
            m_IsWaitJump = false;
            StartJump();
        }
    }

    /// <summary>
    /// A larger model takes longer strides, so at double scale and default speed the animation runs
    /// at half rate.
    /// </summary>
    private float RunRate() => m_Owner.Speed / Character.DEFAULT_RUN_SPEED / m_Owner.Scale;
}
