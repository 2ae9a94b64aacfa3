namespace Game;

/// <summary>A view that a mediator serves: a scene object with its place, its visibility and signals.</summary>
public class DisplayObject
{
    private SceneObject? m_Parent;
    private SceneObject? m_Skin;
    private bool m_Active;

    public InteractiveObjectSignalSet signals { get; } = new();

    public SceneObject? Parent
    {
        get => m_Parent;
        set
        {
            m_Parent = value;
            m_Skin.Alive()?.SetParent(value);
        }
    }

    public bool Active
    {
        get => m_Active;
        set
        {
            if (m_Active != value)
            {
                m_Active = value;
                if (value)
                    OnActive();
                else
                    OnDeActive();
                (value ? signals.active : signals.deActive).Dispatch();
            }
            // A hook or listener may have changed it again.
            m_Skin.Alive()?.SetActive(m_Active);
        }
    }

    /// <summary>Shows the view through another object, which takes over its place and visibility.</summary>
    public void SetSkin(SceneObject? skin)
    {
        m_Skin = skin;
        Parent = m_Parent;
        Active = m_Active;
    }

    public virtual void OnActive()
    {
    }

    public virtual void OnDeActive()
    {
    }

    public void Destory()
    {
    }
}
