namespace Game;

/// <summary>The player steers the hero with the stick or with keys; up is away from the camera.</summary>
public sealed class MainPlayerStateKeyMove(MainPlayer owner) : MainPlayerStateBase(EStateId.esKeyMove, owner)
{
    private const float MAX_LINE_MOVE_DIST = 10;

    /// <summary>Along an obstacle the way is looked at anew this often, in case it has ended.</summary>
    private const float SlideDistance = 2;

    /// <summary>He stands when less than this part of a step would lead where he wants.</summary>
    private const float LeastSlide = 0.2f;

    private Vector2 moveDir;
    private Vector3 cameraVec = Vector3.One;
    private bool bIsMoving;

    private static MainPlayerLineMove Line => MainPlayerLineMove.instance;

    public override void Enter(object?[] args) => Steer((Vector2)args[0]!);

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esKeyMoveDir:
                Steer((Vector2)args[0]!);
                return true;
            case EStateEvent.esForceSetPosition:
                Halt();
                keyMove();
                return true;
            case EStateEvent.esBeginLoadLevel:
                Halt();
                return true;
            case EStateEvent.esLevelLoaded:
                bIsMoving = false;
                return true;
            case EStateEvent.esAutoMoveToPos:
                return base.OnEvent(evt, args);
            default:
                return false;
        }
    }

    public override void Exit() => (bIsMoving, moveDir) = (false, Vector2.Zero);

    private void Steer(Vector2 direction)
    {
        moveDir = direction;
        if (direction != Vector2.Zero && QVCamera.instance.mainCamera.Alive() is { } camera)
            cameraVec = (camera.Owner.TransformDirection(direction) with { y = 0 }).Normalized;
        keyMove();
    }

    /// <summary>Walks on by one segment, and again at its end, until the direction is zero or leads nowhere.</summary>
    private void keyMove()
    {
        var wasWalking = bIsMoving || Line.bIsMoving;
        bIsMoving = moveDir != Vector2.Zero && (WalkAlong(cameraVec, MAX_LINE_MOVE_DIST) || Slide());
        if (bIsMoving)
            return;
        if (wasWalking)
            Line.Stop(true);
        Rest();
    }

    /// <summary>Follows an obstacle along the side to which the way tends more, or steps past one that he runs into.</summary>
    private bool Slide()
    {
        var alongX = new Vector3(cameraVec.x, 0, 0);
        var alongZ = new Vector3(0, 0, cameraVec.z);
        var (first, second) = MathF.Abs(cameraVec.x) > MathF.Abs(cameraVec.z) ? (alongX, alongZ) : (alongZ, alongX);
        return SlideAlong(first) || SlideAlong(second)
            || SlideAlong(new Vector3(cameraVec.x + cameraVec.z, 0, cameraVec.z - cameraVec.x))
            || SlideAlong(new Vector3(cameraVec.x - cameraVec.z, 0, cameraVec.z + cameraVec.x));
    }

    private bool SlideAlong(Vector3 side) => WalkAlong(side.Normalized, SlideDistance);

    private bool WalkAlong(Vector3 direction, float distance)
    {
        var position = m_Owner.Position;
        var aim = position + direction * distance;
        // A way that ends one column or row aside counts as blocked, so such an aim is moved into his own.
        if (IsBeside(position.x, aim.x))
            aim.x = position.x;
        if (IsBeside(position.z, aim.z))
            aim.z = position.z;
        var end = GameInstance.scene.GetLineReachablePoint(position, aim);
        if (XUtil.CalcDistanceXZ(position, end) == 0)
            return false;
        // The less the way leads where he wants, the slower he gets.
        var share = Vector3.Dot(((end - position) with { y = 0 }).Normalized, cameraVec);
        return share >= LeastSlide && Line.SegmentMoveTo(end, m_Owner.Speed * share, keyMove, EAnimName.Run);
    }

    private static bool IsBeside(float place, float aim) => Math.Abs((int)(place / QVScene.CellSize) - (int)(aim / QVScene.CellSize)) == 1;

    /// <summary>Ends the segment; the server knows why.</summary>
    private void Halt()
    {
        bIsMoving = false;
        Line.Stop(false);
    }
}
