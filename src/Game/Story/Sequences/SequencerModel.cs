namespace Game;

/// <summary>What the events of story sequences share.</summary>
public class SequencerModel : QVSingleton<SequencerModel>
{
    /// <summary>A battle cut-scene runs; its view then shows what events otherwise show themselves.</summary>
    public bool isStarted { get; set; }

    public SequencerSignal signals { get; } = new();
}
