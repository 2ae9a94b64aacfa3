/*
 * Files each mediator under its view, then hands it the facade and the view; receiving the view is
 * what makes it listen to the stage signals.
 */
namespace Game;

/// <summary>The mediators of a facade by the view they serve.</summary>
public sealed class MediatorMap(QVFacade facade)
{
    private readonly QVFacade m_facade = facade;
    private readonly Dictionary<object, Mediator> m_Mediators = [];

    public QVFacade facade => m_facade;

    public int Count => m_Mediators.Count;

    public void Map<T>(DisplayObject view) where T : Mediator, new() => AddMap(new T(), view);

    public void AddMap(Mediator mediator, DisplayObject view)
    {
        // Comes first because Add throws when the view already has a mediator, which leaves the
        // newcomer unattached.
        m_Mediators.Add(view, mediator);
        mediator.SetFacade(m_facade);
        mediator.SetViewComponet(view);
    }

    public void UnMap(object view) => m_Mediators.Remove(view);

    public void UnMapAll() => m_Mediators.Clear();
}
