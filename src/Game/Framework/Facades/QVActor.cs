namespace Game;

/// <summary>Base of services and models. A service registers its packet handlers in <see cref="Init"/>.</summary>
public class QVActor
{
    public virtual void Init()
    {
    }
}
