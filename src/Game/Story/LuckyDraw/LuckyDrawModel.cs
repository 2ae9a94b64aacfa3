namespace Game;

/// <summary>The chosen kind of the lucky draw and the rewards of the last one.</summary>
public class LuckyDrawModel : QVActor
{
    public LuckyDrawType drawType { get; set; } = LuckyDrawType.kNotType;

    public List<LuckyDrawReward> luckyDrawRewards { get; } = [];

    /// <summary>The character on the draw stage.</summary>
    public Character? player { get; set; }
}
