namespace Game;

/// <summary>
/// Walks the hero along one straight segment at a time and reports it to the server: where each segment leads, where he is
/// every second, and where he stopped.
/// </summary>
public class MainPlayerLineMove : QVSingleton<MainPlayerLineMove>
{
    private const float SecondsBetweenReports = 1;

    private readonly MainPlayer mainPlayer = GameInstance.hero;
    private EMoveType moveType;
    private Action? onLineMoveDone;
    private float fBreatheRockon;

    public bool bIsMoving { get; private set; }

    public bool SegmentMoveTo(Vector3 target, float speed, Action? done, EAnimName animation)
    {
        (onLineMoveDone, bIsMoving, moveType) = (done, false, EMoveType.eMoveType_Segment);
        if (!mainPlayer.SegmentMoveTo(target, speed, OnArrived, animation))
            return false;
        Report(EMoveType.eMoveType_Segment, QVScene.CellOf(target.x), QVScene.CellOf(target.z));
        bIsMoving = true;
        return true;
    }

    /// <summary>The hero doesn't slide.</summary>
    public bool SlideMoveTo(float speed, float direction) => bIsMoving = false;

    /// <summary>The hero doesn't step on the spot.</summary>
    public bool StepMove(float speed, float direction) => bIsMoving = false;

    public void Stop(bool tellServer)
    {
        (bIsMoving, onLineMoveDone) = (false, null);
        mainPlayer.StopMove();
        if (tellServer)
            Report(EMoveType.eMoveType_Stop, mainPlayer.TilePos[0], mainPlayer.TilePos[1]);
    }

    public void Breathe()
    {
        if (!bIsMoving || Clock.Now - fBreatheRockon < SecondsBetweenReports)
            return;
        fBreatheRockon = Clock.Now;
        if (moveType == EMoveType.eMoveType_Segment)
            Report(EMoveType.eMoveType_Syn, QVScene.CellOf(mainPlayer.Position.x), QVScene.CellOf(mainPlayer.Position.z));
    }

    private void OnArrived()
    {
        if (!bIsMoving)
            return;
        bIsMoving = false;
        var done = onLineMoveDone;
        onLineMoveDone = null;
        done?.Invoke();
    }

    private void Report(EMoveType kind, ushort x, ushort z) =>
        GameClient.SendMove(new SC_StartMove { ObjectId = mainPlayer.ID, MoveType = (byte)kind, PosX = x, PosZ = z });
}
