namespace Game;

/// <summary>
/// The board with name and state above a world object. It shows while it is wanted and its point is on the screen.
/// </summary>
public class ObjectHead : UIBaseView
{
    /// <summary>Arrows and pointers at the object hang here.</summary>
    [Stored] public SceneObject? GuideObj;

    /// <summary>The kind of the object, as its visual model counts it.</summary>
    [Stored] public int KinderIndex;

    public Vector3 originalScale { get; private set; }

    public bool IsVisibleHead { get; private set; }

    public bool IsInScreenSide { get; private set; }

    /// <summary>The id of the world object that owns the board.</summary>
    public uint mainQVGameObjID { get; set; }

    public QVGameObject? QVGameObj { get; set; }

    public override bool Init()
    {
        base.Init();
        originalScale = Owner.LocalScale;
        return true;
    }

    public override void Show(object?[]? args)
    {
        SetChildrenActive(true);
        GameInstance.signals.commanUI.OnShow.Dispatch(this, args);
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        SetChildrenActive(false);
        GameInstance.signals.commanUI.OnHide.Dispatch(this);
    }

    public void SetVisible(bool b)
    {
        IsVisibleHead = b;
        SetActive(IsVisibleHead && IsInScreenSide);
    }

    public void SetInScreenSide(bool b)
    {
        IsInScreenSide = b;
        SetActive(IsVisibleHead && IsInScreenSide);
    }

    /// <summary>Shows or hides the board until one of its conditions changes.</summary>
    public void SetActive(bool b)
    {
        if (b)
            Show(null);
        else
            Hide(EHideType.eReturn, false);
    }

    public void SetScale(float f) => Owner.LocalScale = originalScale * f;

    public virtual Vector3 GetRelativePosition() => new(0, 0.2f, 0);

    public virtual void GetHeadPosInfo(out Vector3 pos, out SceneObject? parent)
    {
        parent = GuideObj.Alive();
        pos = parent?.LocalPosition ?? Vector3.Zero;
    }

    private void SetChildrenActive(bool active)
    {
        foreach (var child in Owner.Children)
            child.SetActive(active);
    }
}
