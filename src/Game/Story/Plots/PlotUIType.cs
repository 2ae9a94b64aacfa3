namespace Game;

/// <summary>The three panels that play story dialogs.</summary>
public enum PlotUIType
{
    kNormal = 0,
    kPlot1 = 1,
    kPlot2 = 2,
}
