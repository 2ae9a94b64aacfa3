namespace Game;

/// <summary>What the events of story sequences share.</summary>
public class SequencerModel : QVSingleton<SequencerModel>
{
    public SequencerSignal signals { get; } = new();
}
