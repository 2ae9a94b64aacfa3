namespace Game;

/// <summary>A visible object whose look is a resource with an id.</summary>
public class QVG3dDynObject : QVG3dObject
{
    /// <summary>The id that was asked for.</summary>
    protected uint m_nId;

    /// <summary>The id that is shown, which may be a stand-in.</summary>
    protected uint m_showID;

    protected QVResourceBase? m_DynObject;

    /// <summary>Shows the resource of that id.</summary>
    public virtual void RefreshDynObject(uint id)
    {
    }
}
