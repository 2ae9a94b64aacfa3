namespace Game;

/// <summary>The queue of the second plot panel.</summary>
public class DialogPlot2Model : PlotQueueModel
{
}
