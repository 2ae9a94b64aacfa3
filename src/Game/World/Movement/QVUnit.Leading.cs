namespace Game;

// The leader's side: what it does is told to its group. Those who follow have nothing to tell.
public partial class QVUnit
{
    public bool IsLeader => m_own != null && m_ownGroup?.m_leader == m_own;

    public QVUnitGroup CreateGroup() => m_ownGroup ??= QVUnitGroup.CreateUnitGroup(m_own!);

    /// <summary>Joins a group, and takes the place behind its leader at once.</summary>
    public void AddToGroup(QVUnitGroup? group)
    {
        if (group is null)
            return;
        m_ownGroup = group;
        group.AddUnit(m_own);
        CorrectPos();
    }

    public void SendGroupEvent(QVUnitGroup.GroupEvent evt, object?[]? args)
    {
        if (IsLeader)
            m_ownGroup!.HandleEvent(evt, args);
    }

    public void StartMove(Vector3 target, float speed)
    {
        if (IsLeader)
            SendGroupEvent(QVUnitGroup.GroupEvent.kLeaderStartMove, [target, speed]);
    }

    public void StopMove() => SendGroupEvent(QVUnitGroup.GroupEvent.kLeaderStopMove, null);

    /// <summary>The owner has moved a little; followers only care for its starts and stops.</summary>
    public void Moving()
    {
    }

    public void OnVisibleModel(bool value) => SendGroupEvent(QVUnitGroup.GroupEvent.kLeaderVisibleModel, [value]);

    public void OnAppear()
    {
    }

    public void OnDisappear()
    {
    }

    /// <summary>The owner's model has come, or the scene has changed: leader and followers stand together again.</summary>
    public void CorrectAppearPos()
    {
        if (IsLeader)
        {
            SendGroupEvent(QVUnitGroup.GroupEvent.kCorrectAppearPos, null);
        }
        else if (Leader != null && !m_isMoving)
        {
            CorrectPos();
            var place = m_own!.Position;
            GameInstance.scene.FixTerrainHeight(ref place);
            m_own.Position = place;
        }
    }

    public void DisappearGroupUnits() => SendGroupEvent(QVUnitGroup.GroupEvent.kDisappearUnits, null);

    public void AppearGroupUnits() => SendGroupEvent(QVUnitGroup.GroupEvent.kAppearUnits, null);

    public void ClearGroupUnits() => SendGroupEvent(QVUnitGroup.GroupEvent.kClearGroupUnits, null);

    public void ClearGroupFollowPath() => SendGroupEvent(QVUnitGroup.GroupEvent.kClearGroupUnitFollowPath, null);
}
