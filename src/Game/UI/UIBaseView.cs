namespace Game;

/// <summary>Base of every panel view.</summary>
public class UIBaseView : Component
{
    public uint PanelKey { get; set; }

    /// <summary>Destroys the view's scene object at once.</summary>
    public virtual void Destory() => Owner.Alive()?.DestroyNow();
}
