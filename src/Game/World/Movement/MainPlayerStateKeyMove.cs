namespace Game;

/// <summary>The player steers the hero with the stick or with keys; up is away from the camera.</summary>
public sealed class MainPlayerStateKeyMove(MainPlayer owner) : MainPlayerStateBase(EStateId.esKeyMove, owner)
{
    private const float MAX_LINE_MOVE_DIST = 10;

    /// <summary>Along an obstacle the way is looked at anew this often, in case it has ended.</summary>
    private const float SlideDistance = 2;

    /// <summary>He stands when less than this part of a step would lead where he wants.</summary>
    private const float LeastSlide = 0.1f;

    /// <summary>He goes round what has its end so near beside his way, and stands before what is wider.</summary>
    private const float WidestDetour = 2.5f;

    /// <summary>So far the way must lead on beside it.</summary>
    private const float LeastGain = 1.5f;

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

    /// <summary>Walks up to what stands in the way, and turns aside in time when its end is near.</summary>
    private bool GoRound()
    {
        var (position, free) = (m_Owner.Position, 0f);
        while (IsFree(position + cameraVec * free))
        {
            free += QVScene.CellSize / 2;
            // a segment must not end right before it
            if (free > MAX_LINE_MOVE_DIST + WidestDetour)
                return false;
        }
        free -= QVScene.CellSize / 2;
        var side = new Vector3(-cameraVec.z, 0, cameraVec.x);
        for (var detour = QVScene.CellSize; detour <= WidestDetour; detour += QVScene.CellSize)
        {
            if (free > detour + QVScene.CellSize && (LeadsOn(side * detour) || LeadsOn(side * -detour)))
                return WalkAlong(cameraVec, Math.Min(free - detour, MAX_LINE_MOVE_DIST));
            if (PassBy(side * detour) || PassBy(side * -detour))
                return true;
        }
        return false;

        bool LeadsOn(Vector3 aside)
        {
            var end = position + cameraVec * free + aside;
            return IsClear(position + cameraVec * Math.Max(free - aside.Magnitude, 0), end) && IsClear(end, end + cameraVec * (aside.Magnitude + LeastGain));
        }

        bool PassBy(Vector3 aside) => LeadsOn(aside) && WalkTo(position + cameraVec * free + aside);
    }

    private static bool IsClear(Vector3 from, Vector3 to)
    {
        var steps = (int)(XUtil.CalcDistanceXZ(from, to) / QVScene.CellSize * 2) + 1;
        for (var step = 1; step <= steps; step++)
        {
            if (!IsFree(Vector3.Lerp(from, to, (float)step / steps)))
                return false;
        }
        return true;
    }

    private static bool IsFree(Vector3 place) => GameInstance.scene.IsCellWalkable((int)(place.x / QVScene.CellSize), (int)(place.z / QVScene.CellSize));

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
