namespace Game;

/// <summary>Which buffs of the current battle exert which function.</summary>
public class BattleBuffNOPModel : QVSingleton<BattleBuffNOPModel>
{
    public readonly SortedDictionary<uint, SortedDictionary<uint, BuffFunInfo>> BuffNOP = [];

    /// <summary>The entry of the lowest buff id under the function.</summary>
    public BuffFunInfo? GetBuffFunInfo(uint key) => BuffNOP.GetValueOrDefault(key)?.Values.FirstOrDefault();

    public void Clear() => BuffNOP.Clear();
}
