namespace Game;

/// <summary>The boards: one above the head, made from its panel's template, and one for hints at half height.</summary>
public partial class QVObjectModel
{
    private uint mHeadBoardType;
    private ESkeleton mHeadSkeleton = ESkeleton.eCapsuleTop;
    private ObjectHead? m_Head;
    private ObjectHalf? m_Half;

    public ObjectHead? Head => m_Head.Alive();

    /// <summary>No name floats where the body isn't shown.</summary>
    private bool IsBoardWanted =>
        m_bIsVisibleModel && (!mEModelEvents.TryGetValue(EModelEvent.evtHudVisible, out var shows) || shows[0] is true);

    /// <summary>Where pointers at the board hang; without a board the arguments stay as they are.</summary>
    public void GetHeadPosInfo(ref Vector3 pos, ref SceneObject? parent)
    {
        if (m_Head.Alive() is { } board)
            board.GetHeadPosInfo(out pos, out parent);
    }

    /// <summary>Makes the board from its template, or leads the present one to the new body.</summary>
    public void _onObjectHeadReady(ObjectHead template)
    {
        if (m_MainModel is not { isLoaded: true } body)
            return;
        var point = body.GetSkeleton(mHeadSkeleton);
        if (m_Head.Alive() is { } present)
        {
            present.GetComponent<UIFightFollowTarget>()?.target = point;
            return;
        }
        var holder = template.Owner.Clone(UIInstance.Root?.hudRoot);
        (holder.LocalPosition, holder.LocalRotation, holder.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        holder.Name = mainQVGameObjID.ToString();
        holder.SetLayerDeep(template.Owner.Layer);

        var board = m_Head = holder.GetComponent<ObjectHead>()!;
        (board.activeSelf, board.mainQVGameObjID, board.QVGameObj) = (true, mainQVGameObjID, QVGameObj);
        board.Init();
        board.KinderIndex = index;
        var follower = holder.AddComponent<UIFightFollowTarget>();
        (follower.target, follower.SelfHead) = (point, board);
        holder.SetActive(m_bIsVisible);
        board.SetVisible(IsBoardWanted);

        mListenerList.ForEach(static listener => listener.OnModelLoaded());
        LoadModelEvent?.Invoke(this);
    }

    public void _onObjectHalfReady(ObjectHalf template)
    {
        if (m_MainModel is not { } body || m_Half.Alive() != null)
            return;
        m_Half = XUtil.Instantiate(template)!;
        m_Half.Init();
        m_Half.Owner.SetLayerDeep(body.Layer);
        body.AttachGameObject(ESkeleton.eCapsuleHalf, m_Half.Owner);
    }

    private void RemoveBoards()
    {
        m_Head.Alive()?.Destory();
        m_Half.Alive()?.Owner.Destroy();
        (m_Head, m_Half) = (null, null);
    }
}
