namespace Game;

/// <summary>The queue of the normal dialog panel.</summary>
public class DialogModel : PlotQueueModel
{
}
