using System.Collections;

namespace Game;

// The hero strolls around a place by himself, for scripts.
public partial class MainPlayer
{
    private const float NearCentre = 1.5f;

    private static readonly (int X, int Z)[] Sides = [(1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1), (0, 1)];

    private Routine? strolling;

    public Vector3 MoveIdleCenter { get; set; }

    /// <summary>How far he strays from the centre to each side.</summary>
    public float MoveIdleRangeX { get; set; }

    public float MoveIdleRangeZ { get; set; }

    public bool MovingIdle { get; set; }

    /// <summary>Seconds from one stroll to the next.</summary>
    public float MoveIdleAiTime { get; set; }

    /// <summary>Goes to the centre and strolls around it; without a time he takes as long as the way needs.</summary>
    public void MoveIdle(float rangeX, float rangeZ, Vector3 center, float stepTime)
    {
        MoveIdleCenter = WalkableNear(center);
        StrollTo(MoveIdleCenter);
        (MoveIdleRangeX, MoveIdleRangeZ, MovingIdle) = (rangeX, rangeZ, true);
        MoveIdleAiTime = stepTime > 0 ? stepTime : MathF.Max(rangeX, rangeZ) / Speed;
        Lifetimes.Session.Stop(strolling);
        strolling = Lifetimes.Session.Start(Wander());
    }

    public void MoveIdleEx(float range, Vector3 center, float stepTime) => MoveIdle(range, range, center, stepTime);

    /// <summary>The walk under way goes on to its end.</summary>
    public void StopMoveIdle() => MovingIdle = false;

    private static Vector3 WalkableNear(Vector3 place)
    {
        if (GameInstance.scene.IsCellWalkable(place.x, place.z))
            return place;
        for (var x = -1; x < 10; x++)
        {
            for (var z = -1; z < 10; z++)
            {
                if (GameInstance.scene.IsCellWalkable(place.x + x, place.z + z))
                    return place + new Vector3(x, 0, z);
            }
        }
        return place;
    }

    private void StrollTo(Vector3 place) => AutoMoveTo(place, EAnimName.Run, false, null);

    private IEnumerator Wander()
    {
        while (MovingIdle && XUtil.CalcDistanceXZ(MoveIdleCenter, Position) > NearCentre)
            yield return null;
        while (MovingIdle)
        {
            var (x, z) = Sides[Random.Shared.Next(Sides.Length)];
            StrollTo(WalkableNear(new Vector3(MoveIdleCenter.x + x * MoveIdleRangeX, 0, MoveIdleCenter.z + z * MoveIdleRangeZ)));
            yield return Wait.Seconds(MoveIdleAiTime);
        }
    }
}
