namespace Game;

/// <summary>The queue of the first plot panel.</summary>
public class DialogPlot1Model : PlotQueueModel
{
}
