namespace Game;

/// <summary>A window that can be raised and closed among others: the one shown last stands in front.</summary>
public class DefaultFrame : UIBaseView
{
    private const float s_fFrontZ = -200;
    private const float s_fDeltaZ = -150;

    private static readonly List<DefaultFrame> s_frameList = [];

    /// <summary>The close button, if any.</summary>
    [Stored] public SceneObject? ButtonExit;

    /// <summary>Where the frame can be grabbed.</summary>
    [Stored] public Collider[] TabCollider = [];

    /// <summary>Gets the frame's new place after it was shown.</summary>
    public Action<Vector3>? afterReposition { get; set; }

    public static void CloseTopFrame()
    {
        if (s_frameList.Count > 0)
            s_frameList[^1].Hide(EHideType.eReturn, false);
    }

    public override bool Init()
    {
        base.Init();
        if (ButtonExit.Alive() is { } exit)
            UIEventListener.Get(exit).onClick += Exit;
        foreach (var area in TabCollider)
            area.Owner.GetOrAddComponent<TabFrame>().TgtFrame = this;
        return true;
    }

    public override void Show(object?[]? args)
    {
        base.Show(args);
        Top();
        afterReposition?.Invoke(Owner.LocalPosition);
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        base.Hide(hideType, isDestory);
        EscFrameList();
    }

    public virtual void Close()
    {
    }

    public void Top()
    {
        EscFrameList();
        MoveTo(s_fFrontZ + s_fDeltaZ * s_frameList.Count);
        s_frameList.Add(this);
    }

    /// <summary>Takes the frame out of the stack; those above it move up.</summary>
    public void EscFrameList()
    {
        var place = s_frameList.IndexOf(this);
        if (place < 0)
            return;
        for (var above = place + 1; above < s_frameList.Count; above++)
            s_frameList[above].Alive()?.Front();
        s_frameList.RemoveAt(place);
    }

    public void Front() => MoveTo(Owner.LocalPosition.z - s_fDeltaZ);

    public void Back() => MoveTo(Owner.LocalPosition.z + s_fDeltaZ);

    protected override void OnDestroyed()
    {
        EscFrameList();
        base.OnDestroyed();
    }

    private void Exit(SceneObject button) => Close();

    private void MoveTo(float z) => Owner.LocalPosition = Owner.LocalPosition with { z = z };
}
