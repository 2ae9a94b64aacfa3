namespace Game;

/// <summary>
/// Lets an object lead others or follow one. A follower walks the leader's way cell by cell, a moment later, and stops
/// short of it. QVUnit.Leading.cs has the leader's side.
/// </summary>
public partial class QVUnit
{
    private const float DelayWhenNear = 0.3f;
    private const float Delay = 0.15f;

    /// <summary>Degrees that a follower may look past its leader when it stops.</summary>
    private const float LooksAway = 60;

    private readonly List<Cell> m_followPath = [];
    private readonly CharStateMove.OnMoveDone nextStep;

    public QVUnit(QVGameObject? owner)
    {
        m_own = owner;
        nextStep = NextLineMove;
        timer = new CTimer(NextLineMove);
    }

    public QVGameObject? m_own { get; set; }

    /// <summary>The group that the object leads or belongs to.</summary>
    public QVUnitGroup? m_ownGroup { get; set; }

    /// <summary>How far behind its leader a follower stays; <see cref="FollowIntervate"/> comes on top.</summary>
    public float MoveIntervate { get; set; } = QVScene.CellSize;

    public float FollowIntervate { get; set; }

    /// <summary>The place in the group; each has room for one.</summary>
    public uint FollowIndex { get; set; }

    /// <summary>Where the place is, seen from the leader.</summary>
    public Vector3 FollowDir { get; set; } = -Vector3.Forward;

    public float Speed { get; set; } = 7;

    public bool m_isMoving { get; set; }

    public CTimer timer { get; }

    private QVGameObject? Leader => m_own is null ? null : m_ownGroup?.m_leader;

    public static Cell PosToCell(Vector3 pos) =>
        new((int)MathF.Ceiling(pos.x / QVScene.CellSize), (int)MathF.Ceiling(pos.z / QVScene.CellSize));

    public Vector3 CellToPos(Cell cell) => new(cell.x * QVScene.CellSize, m_own?.Position.y ?? 0, cell.z * QVScene.CellSize);

    public float GetIntervate() => MoveIntervate + FollowIntervate;

    public bool NeedFollow()
    {
        if (Leader is not { } leader || leader == m_own)
            return false;
        var way = leader.Position - m_own!.Position;
        return new Vector3(way.x, 0, way.z).Magnitude > GetIntervate();
    }

    public void Update() => timer.Update();

    /// <summary>The leader sets out for a point.</summary>
    public void FollowToLeader(Vector3 target, float speed)
    {
        if (Leader is not { } leader || Vector3.Distance(m_own!.Position, target) < GetIntervate())
            return;
        Speed = speed;
        var isUnderWay = m_followPath.Count > 0;
        if (isUnderWay)
            m_followPath.RemoveAt(m_followPath.Count - 1);
        if (Vector3.Distance(leader.Position, target) >= GetIntervate())
            m_followPath.Add(PosToCell(leader.Position));
        m_followPath.Add(PosToCell(target));
        if (!isUnderWay)
            timer.Start(Vector3.Distance(leader.Position, m_own.Position) < FollowIntervate ? DelayWhenNear : Delay);
    }

    /// <summary>Walks to the next cell; the last one is where the follower stops short of.</summary>
    public void NextLineMove()
    {
        if (m_own is not { } own)
            return;
        if (m_followPath.Count > 0)
        {
            var place = CellToPos(m_followPath[0]);
            m_followPath.RemoveAt(0);
            if (m_followPath.Count == 0)
                place = FindPosArround(place);
            if (m_followPath.Count > 0 || place != own.Position)
            {
                WalkTo(place);
                return;
            }
        }
        if (Leader is not { } leader)
            return;
        FaceTo(leader);
        Stop();
    }

    /// <summary>The leader stands still: the way ends where it is.</summary>
    public void CorrectTargerPos()
    {
        if (Leader is not { } leader)
            return;
        var cell = PosToCell(leader.Position);
        if (m_followPath.Count > 0)
        {
            m_followPath[^1] = cell;
            return;
        }
        m_followPath.Add(cell);
        NextLineMove();
    }

    /// <summary>Puts the follower in its place behind the leader.</summary>
    public void CorrectPos()
    {
        if (Leader is not { } leader)
            return;
        ClearFollowPath();
        Stop();
        var place = leader.Position + (Quaternion.Euler(leader.Direction) * FollowDir).Normalized * GetIntervate();
        m_own!.Position = place with { y = leader.Position.y };
        m_own.Direction = leader.Direction;
    }

    public void DisAppear() => GameInstance.objectManager.DisAppearObj(m_own);

    public void Appear()
    {
        if (Leader is { } leader)
            VisibleModel(leader.visibleModel);
        GameInstance.objectManager.AppearObj(m_own);
    }

    public void VisibleModel(bool value) => m_own?.visibleModel = value;

    // ---- the way, for scripts ----

    public List<Cell> GetFollowPath() => m_followPath;

    public void AddFollowPathCell(Cell? cell)
    {
        if (cell != null)
            m_followPath.Add(cell);
    }

    public void RemoveFollowPathCellWithIndex(int index)
    {
        if (index >= 0 && index < m_followPath.Count)
            m_followPath.RemoveAt(index);
    }

    public void ResetFollowPathCell(int index, Cell? cell)
    {
        if (cell != null && index >= 0 && index < m_followPath.Count)
            m_followPath[index] = cell;
    }

    public void ClearFollowPath() => m_followPath.Clear();

    public void LuaFollowToLeader(Vector3 target, float speed) => FollowToLeader(target, speed);

    public void LuaNextLineMove() => NextLineMove();

    public void LuaCorrectTargerPos() => CorrectTargerPos();

    public void LuaCorrectPos() => CorrectPos();

    public float LuaGetIntervate() => GetIntervate();

    private Vector3 FindPosArround(Vector3 place)
    {
        var own = m_own!.Position;
        var way = own - place;
        return way.Magnitude < GetIntervate() ? own : place + way.Normalized * GetIntervate();
    }

    private void WalkTo(Vector3 place)
    {
        if (Leader is null)
            return;
        m_isMoving = true;
        (m_own as Character)?.SegmentMoveTo(place, Speed, nextStep, EAnimName.Run);
    }

    private void Stop()
    {
        m_isMoving = false;
        (m_own as Character)?.StopMove();
    }

    private void FaceTo(QVGameObject leader)
    {
        var turn = Quaternion.FromTo(Vector3.Forward, leader.Position - m_own!.Position);
        if (Quaternion.Angle(Quaternion.Euler(m_own.Direction), turn) > LooksAway)
            m_own.Direction = new Vector3(0, turn.EulerAngles.y, 0);
    }

    /// <summary>A cell of the walkable grid.</summary>
    public sealed record Cell(int x, int z);

    /// <summary>Runs its action once, some time after its start, whatever the speed of the game.</summary>
    public sealed class CTimer(Action action)
    {
        private float time;

        public bool m_active { get; private set; }

        /// <summary>A timer that runs keeps its time.</summary>
        public void Start(float interval)
        {
            if (!m_active)
                (m_active, time) = (true, Clock.UnscaledNow + interval);
        }

        public void Update()
        {
            if (!m_active || Clock.UnscaledNow <= time)
                return;
            m_active = false;
            action();
        }
    }
}
