namespace Game;

/// <summary>How many draws one request asks for.</summary>
public enum LuckyDrawCount
{
    kOne = 1,
    kMany = 10,
}
