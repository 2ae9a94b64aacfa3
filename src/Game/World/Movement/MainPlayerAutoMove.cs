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

    /// <summary>Sets out to an object, and stops where he can use it.</summary>
    public bool AutoTo(QVGameObject target, Action? done, EAnimName animation) =>
        AutoTo(target.Position, done, animation, out _, target.GetClickDistance());

    /// <summary>Sets out to a point, or as near to it as one gets. Without a way the callback isn't called.</summary>
    /// <param name="distance">Near enough.</param>
    public bool AutoTo(Vector3 target, Action? done, EAnimName animation, out Vector3 end, float distance = 0)
    {
        (mMoveAnim, onAutoMoveDone) = (animation, null);
        (posList, next) = (GameInstance.scene.FindPath(mainPlayer.Position, target), 0);
        if (posList != null && distance > 0)
            EndWithin(posList, mainPlayer.Position, target, distance * 0.95f);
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

    /// <summary>Cuts the way off where it first comes that near: in a long frame he would run on into whoever he walks to.</summary>
    private static void EndWithin(List<Vector3> way, Vector3 from, Vector3 target, float distance)
    {
        for (var i = 0; i < way.Count; i++)
        {
            var (step, toTarget) = (new Vector2(way[i].x - from.x, way[i].z - from.z), new Vector2(target.x - from.x, target.z - from.z));
            if (toTarget.Magnitude <= distance)
            {
                way.RemoveRange(i, way.Count - i);
                return;
            }
            if (XUtil.IsTrigger(way[i], target, distance))
            {
                var along = Vector2.Dot(step, toTarget) / step.Magnitude;
                var inside = MathF.Sqrt(Math.Max(distance * distance - toTarget.SquaredMagnitude + along * along, 0));
                way[i] = Vector3.Lerp(from, way[i], (along - inside) / step.Magnitude);
                way.RemoveRange(i + 1, way.Count - i - 1);
                return;
            }
            from = way[i];
        }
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
