/*
 * Keeps one leader and the list of its followers, and passes what the leader does on to them.
 * QVUnit raises the events on the leader's side, and HandleEvent turns each into a call on the
 * QVUnit of every member. The leader is fixed at construction and is not put into m_units here.
 */
namespace Game;

/// <summary>A leader and those who follow it.</summary>
public class QVUnitGroup(QVGameObject leader)
{
    public enum GroupEvent
    {
        kLeaderStartMove = 0,
        /// <summary>
        /// Has no case in HandleEvent, so followers do not react to it.
        /// </summary>
        kLeaderMoving = 1,
        kLeaderStopMove = 2,
        kLeaderVisibleModel = 3,
        kCorrectAppearPos = 4,
        kDisappearUnits = 5,
        kAppearUnits = 6,
        kClearGroupUnits = 7,
        kClearGroupUnitFollowPath = 8,
    }

    public QVGameObject m_leader { get; } = leader;

    public List<QVGameObject> m_units { get; } = [];

    public static QVUnitGroup CreateUnitGroup(QVGameObject leader) => new(leader);

    /// <summary>Each place behind the leader holds one follower; the last to come keeps it.</summary>
    public void AddUnit(QVGameObject? obj)
    {
        if (obj is null || m_units.Contains(obj))
            return;
        // FollowIndex must be set before joining, as places are compared here: if A holds index 1
        // and B joins with index 1, A is removed and B added.
        var rival = m_units.FindIndex(other => other.qvUnit.FollowIndex == obj.qvUnit.FollowIndex);
        if (rival >= 0)
            m_units.RemoveAt(rival);
        m_units.Add(obj);
    }

    public void HandleEvent(GroupEvent evt, object?[]? args)
    {
        // Concerns the list itself and not its members, so it is handled before the loop.
        if (evt == GroupEvent.kClearGroupUnits)
        {
            m_units.Clear();
            return;
        }
        // Loops over a copy, so a member's reaction may change m_units without breaking the
        // enumeration.
        foreach (var member in m_units.ToArray())
        {
            var unit = member.qvUnit;
            switch (evt)
            {
                case GroupEvent.kLeaderStartMove:
                    // Needs a Vector3 and a float in this order, as StartMove packs them; the
                    // casts throw on other types.
                    unit.FollowToLeader((Vector3)args![0]!, (float)args[1]!);
                    break;
                case GroupEvent.kLeaderStopMove:
                    // A follower with cells left gets its last one replaced; one without sets out
                    // at once.
                    unit.CorrectTargerPos();
                    break;
                case GroupEvent.kLeaderVisibleModel:
                    unit.VisibleModel((bool)args![0]!);
                    break;
                case GroupEvent.kCorrectAppearPos:
                    unit.CorrectPos();
                    break;
                case GroupEvent.kDisappearUnits:
                    unit.DisAppear();
                    break;
                case GroupEvent.kAppearUnits:
                    unit.Appear();
                    break;
                case GroupEvent.kClearGroupUnitFollowPath:
                    unit.ClearFollowPath();
                    break;
            }
        }
    }
}
