namespace Game;

/// <summary>Walks the hero along a route, waypoint by waypoint.</summary>
public class MainPlayerAutoMove : QVSingleton<MainPlayerAutoMove>
{
    private readonly MainPlayer mainPlayer = GameInstance.hero;
    private readonly MainPlayerLineMove lineMove = MainPlayerLineMove.instance;
    private List<Vector3>? posList;
    private int next;
    private Action? onAutoMoveDone;
    private EAnimName mMoveAnim = EAnimName.Run;

    public bool isMoving { get; private set; }

    public bool AutoTo(Vector3 target, Action? done, EAnimName animation) => AutoTo(target, done, animation, out _);

    /// <summary>Sets out to a point, or as near to it as one gets. Without a way the callback isn't called.</summary>
    public bool AutoTo(Vector3 target, Action? done, EAnimName animation, out Vector3 end)
    {
        (mMoveAnim, onAutoMoveDone) = (animation, null);
        (posList, next) = (GameInstance.scene.FindPath(mainPlayer.Position, target), 0);
        end = Vector3.Zero;
        if (posList is { Count: > 0 })
        {
            end = posList[^1];
            GameInstance.scene.FixTerrainHeight(ref end);
        }
        if (MoveNext())
        {
            (onAutoMoveDone, isMoving) = (done, true);
            return true;
        }
        // He may also be on a segment that the player steered.
        if (isMoving || lineMove.bIsMoving)
            End();
        return false;
    }

    public void Stop()
    {
        if (!isMoving)
            return;
        onAutoMoveDone = null;
        End();
    }

    private bool MoveNext() =>
        posList != null && next < posList.Count && lineMove.SegmentMoveTo(posList[next++], mainPlayer.Speed, OnSegmentDone, mMoveAnim);

    private void OnSegmentDone()
    {
        if (!isMoving || MoveNext())
            return;
        End();
        var done = onAutoMoveDone;
        onAutoMoveDone = null;
        done?.Invoke();
    }

    private void End()
    {
        isMoving = false;
        lineMove.Stop(true);
    }
}
