namespace Game;

// What a character can be told to do. The present state of its behaviour decides whether it does it, and that is the answer.
public partial class Character
{
    private LuaFunction? mLuaFunction;

    public QVStateMachince m_BehaviourSM { get; private set; } = null!;

    /// <summary>Runs straight to a point.</summary>
    public bool SegmentMoveTo(Vector3 toPos, float speed, CharStateMove.OnMoveDone? moveDone, EAnimName animation)
    {
        UnitStartMove(toPos, speed);
        return Tell(EStateEvent.esMoveTo, EMoveType.eMoveType_Segment, toPos, speed, moveDone, animation);
    }

    public bool LuaSegmentMoveTo(Vector3 toPos, float speed, LuaFunction? moveDone, EAnimName animation)
    {
        mLuaFunction = moveDone;
        return SegmentMoveTo(toPos, speed, LuaMoveDoneCall, animation);
    }

    /// <summary>Goes to a point while facing another way, in degrees.</summary>
    public bool SlideMoveTo(Vector3 toPos, float direction, float speed, CharStateMove.OnMoveDone? moveDone) =>
        Tell(EStateEvent.esMoveTo, EMoveType.eMoveType_Slide, toPos, direction, speed, moveDone);

    /// <summary>Steps on the spot while turning.</summary>
    public bool StepMove(float speed, float direction) => Tell(EStateEvent.esMoveTo, EMoveType.eMoveType_Step, speed, direction);

    public bool StopMove()
    {
        UnitStopMove();
        return Tell(EStateEvent.esStopMove);
    }

    public bool Jump(CharStateMove.OnJumpDone? jumpDone) => Jump(Position.x, Position.z, 0, jumpDone);

    /// <summary>Jumps, or goes on with a jump that began so many seconds ago at a point.</summary>
    public bool Jump(float x, float z, float time, CharStateMove.OnJumpDone? jumpDone) => Tell(EStateEvent.esJump, x, z, time, jumpDone);

    public bool JumpOver() => Tell(EStateEvent.esJumpOver);

    public bool StartProduct(EAnimName animation) => Tell(EStateEvent.esStartProduct, animation);

    public bool QuitProduct() => Tell(EStateEvent.esQuitProduct);

    public bool StartFight() => TellFight(EStateEvent.esStartFight, true);

    public bool QuitFight() => TellFight(EStateEvent.esQuitFight, false);

    public bool PlayAnimation(EAnimName animation, float speed = 1, bool push = false) =>
        Tell(EStateEvent.esAnimation, animation, speed, push);

    public bool PushAnimation(EAnimName animation, float speed = 1) => PlayAnimation(animation, speed, true);

    public void Idle() => m_BehaviourSM.TranslateToState((int)EStateId.esIdle, []);

    public virtual void ForceSetPosition(Vector3 position, Vector3 direction)
    {
        Position = position;
        Direction = direction;
        Tell(EStateEvent.esStopMove);
    }

    /// <summary>Turns at once to face a point; answers whether that changed anything.</summary>
    public bool Rotato(Vector3 toPos)
    {
        var turn = Angles.Difference(Direction.y, YawTo(toPos));
        if (turn == 0)
            return false;
        Direction += new Vector3(0, turn, 0);
        return true;
    }

    /// <summary>Plays an animation whatever the character does; its states play theirs this way.</summary>
    public void _playAnimation(EAnimName animation, float speed, bool push) => SendModelEvent(EModelEvent.evtAnimation, [animation, speed, push]);

    public void PlayAction(AnimationClip clip) => SendModelEvent(EModelEvent.evtAction, [clip]);

    /// <summary>Plays a clip of the resources as soon as it is there; 0 plays nothing.</summary>
    public void PlayAction(uint animationId)
    {
        if (animationId == 0)
            return;
        ResourceManager.LoadResource(ResourceAnimation.ResTypeName, animationId, entry =>
        {
            if (entry.res is AnimationClip clip)
                PlayAction(clip);
        });
    }

    public void PushOnTerrain()
    {
        if (!m_bPushOnTerrain)
            return;
        var place = Position;
        GameInstance.scene.FixExactHeight(ref place);
        Position = place;
    }

    public virtual void OnEnterSit()
    {
    }

    public virtual void OnExitSit()
    {
    }

    /// <summary>The way a character must face to look at a point, whatever its height.</summary>
    internal float YawTo(Vector3 point) => Angles.Positive(MathF.Atan2(point.x - Position.x, point.z - Position.z) * Angles.ToDegrees);

    /// <summary>Called by the constructor; the first state is entered before that ends.</summary>
    protected virtual void initBehaviourSM()
    {
        m_BehaviourSM = new QVStateMachince(new CharStateIdle(this));
        m_BehaviourSM.RegState(new CharStateSit(this));
        m_BehaviourSM.RegState(new CharStateDead(this));
        m_BehaviourSM.RegState(new CharStateFight(this));
        m_BehaviourSM.RegState(new CharStateMove(this));
    }

    protected bool Tell(EStateEvent evt, params object?[] args) => m_BehaviourSM.OnEvent((int)evt, args);

    private bool TellFight(EStateEvent evt, bool fights)
    {
        if (!Tell(evt))
            return false;
        SendModelEvent(EModelEvent.evtShowBlood, [fights]);
        return true;
    }

    private void LuaMoveDoneCall()
    {
        if (mLuaFunction != null)
            LuaHook.Call(mLuaFunction);
    }
}
