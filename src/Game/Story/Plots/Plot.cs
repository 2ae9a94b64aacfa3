namespace Game;

/// <summary>One entry of a story dialog.</summary>
public class Plot
{
    public PlotType plotType;
}
