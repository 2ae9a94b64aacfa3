namespace Game;

/// <summary>Waits for a tap.</summary>
public class PlotIdle : Plot
{
    public PlotIdle() => plotType = PlotType.kIdle;
}
