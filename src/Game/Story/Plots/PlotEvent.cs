/*
 * Holds one callback of either kind; OnEvent first records that the turn has come, then runs
 * whichever is set.
 */
namespace Game;

/// <summary>Runs something at its place in a story dialog.</summary>
public class PlotEvent : Plot
{
    public delegate void Event(object?[]? args);

    public PlotEvent(Event? plotEvent) : this(plotEvent, null)
    {
    }

    public PlotEvent(Action? action) : this(null, action)
    {
    }

    private PlotEvent(Event? plotEvent, Action? action)
    {
        plotType = PlotType.kEvent;
        (m_event, completeAction) = (plotEvent, action);
    }

    public Event? m_event { get; }

    public Action? completeAction { get; }

    public bool HasRun { get; private set; }

    public void OnEvent()
    {
        // Set before the callbacks, so PlotManage.IsToCome answers false while they run and even
        // if one throws.
        HasRun = true;
        m_event?.Invoke(null);
        completeAction?.Invoke();
    }
}
