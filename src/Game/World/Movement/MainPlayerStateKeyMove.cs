namespace Game;

/// <summary>The player steers the hero with the stick or with keys; up is away from the camera.</summary>
public sealed class MainPlayerStateKeyMove(MainPlayer owner) : MainPlayerStateBase(EStateId.esKeyMove, owner)
{
    private const float MAX_LINE_MOVE_DIST = 10;

    /// <summary>Along an obstacle the way is looked at anew this often, in case it has ended.</summary>
    private const float SlideDistance = 2;

    /// <summary>He stands when less than this part of a step would lead where he wants.</summary>
    private const float LeastSlide = 0.1f;

    /// <summary>This far before a small obstacle he turns aside.</summary>
    private const float Foresight = 3;

    /// <summary>The deepest obstacle that he goes round.</summary>
    private const float DeepestObstacle = 5;

    /// <summary>So much longer than the way through may the way round be.</summary>
    private const float LongestDetour = 4;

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
        bIsMoving = moveDir != Vector2.Zero && (GoRound() || WalkAlong(cameraVec, MAX_LINE_MOVE_DIST) || Slide());
        if (bIsMoving)
            return;
        if (wasWalking)
            Line.Stop(true);
        Rest();
    }

    /// <summary>Walks up to what stands in the way, and turns aside in time, when the way round it is hardly longer.</summary>
    private bool GoRound()
    {
        var (scene, position) = (GameInstance.scene, m_Owner.Position);
        var aim = AimAt(cameraVec, MAX_LINE_MOVE_DIST);
        if (scene.IsTargetReachable(position, aim))
            return false;
        var free = XUtil.CalcDistanceXZ(position, scene.GetLineReachablePoint(position, aim));
        for (var depth = QVScene.CellSize; depth < DeepestObstacle; depth += QVScene.CellSize)
        {
            var behind = position + cameraVec * (free + depth);
            if (!IsFree(behind) || !IsFree(behind + cameraVec * QVScene.CellSize) || scene.FindPath(position, behind) is not { } route)
                continue;
            return route[^1] == behind && Length(position, route) <= free + depth + LongestDetour
                && (free > Foresight + QVScene.CellSize ? WalkAlong(cameraVec, free - Foresight) : WalkTo(route[0]));
        }
        return false;
    }

    private static bool IsFree(Vector3 place) => GameInstance.scene.IsCellWalkable((int)(place.x / QVScene.CellSize), (int)(place.z / QVScene.CellSize));

    private static float Length(Vector3 from, List<Vector3> route)
    {
        var length = 0f;
        foreach (var point in route)
        {
            length += XUtil.CalcDistanceXZ(from, point);
            from = point;
        }
        return length;
    }

    /// <summary>Follows an obstacle along the side to which the way tends more, or steps past its corner.</summary>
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

    private bool WalkAlong(Vector3 direction, float distance) =>
        WalkTo(GameInstance.scene.GetLineReachablePoint(m_Owner.Position, AimAt(direction, distance)));

    private Vector3 AimAt(Vector3 direction, float distance)
    {
        var position = m_Owner.Position;
        var aim = position + direction * distance;
        // A way that ends one column or row aside counts as blocked, so such an aim is moved into his own.
        if (IsBeside(position.x, aim.x))
            aim.x = position.x;
        if (IsBeside(position.z, aim.z))
            aim.z = position.z;
        return aim;
    }

    private bool WalkTo(Vector3 end)
    {
        var position = m_Owner.Position;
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
