namespace Game;

/// <summary>What one story dialog panel plays, and how.</summary>
public abstract class PlotQueueModel : QVActor
{
    public List<Plot> PlotList { get; } = [];

    /// <summary>Seconds between two lines when the dialog goes on by itself.</summary>
    public float IntervalTime { get; set; }

    public PlotExcuteType ExcuteType { get; set; }

    public int WriterNumPerSecond { get; set; }

    /// <summary>A tap while a line is being typed shows the whole line.</summary>
    public bool TouchEndEnable { get; set; }

    /// <summary>A tap cuts the voice or the pause short.</summary>
    public bool TouchRunNextEnable { get; set; }

    public void AddPlot(Plot plot) => PlotList.Add(plot);
}
