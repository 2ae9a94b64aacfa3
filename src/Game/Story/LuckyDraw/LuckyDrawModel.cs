namespace Game;

/// <summary>The chosen kind of the lucky draw and the rewards of the last one.</summary>
public class LuckyDrawModel : QVActor
{
    public LuckyDrawType luckyDrawType = LuckyDrawType.kNotType;

    public LuckyDrawType drawType
    {
        get => luckyDrawType;
        set => luckyDrawType = value;
    }

    public List<LuckyDrawReward> luckyDrawRewards { get; } = [];

    /// <summary>The hero who has paid for a draw and knows nothing of it yet; 0 for none.</summary>
    public uint Payer { get; set; }

    /// <summary>The character on the draw stage.</summary>
    public Character? player { get; set; }
}
