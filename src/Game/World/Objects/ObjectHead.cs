namespace Game;

/// <summary>The board with name and state above a world object.</summary>
public class ObjectHead : UIBaseView
{
    /// <summary>The id of the world object that owns the board.</summary>
    public uint mainQVGameObjID { get; set; }

    public QVGameObject? QVGameObj { get; set; }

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

    private void SetChildrenActive(bool active)
    {
        foreach (var child in Owner.Children)
            child.SetActive(active);
    }
}
