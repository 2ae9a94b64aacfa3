namespace Game;

/// <summary>Base of every panel view.</summary>
public class UIBaseView : Component
{
    public uint PanelKey { get; set; }

    /// <summary>Sets the view up once its template has been copied.</summary>
    public virtual bool Init() => true;

    public virtual void Show(object?[]? args)
    {
    }

    public virtual void Hide(byte hideType, bool isDestory)
    {
    }

    /// <summary>Destroys the view's scene object at once.</summary>
    public virtual void Destory() => Owner.Alive()?.DestroyNow();
}
