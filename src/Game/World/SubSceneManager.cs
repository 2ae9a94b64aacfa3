namespace Game;

/// <summary>The monster rounds of a sub-scene.</summary>
public class SubSceneManager
{
    /// <summary>Most rounds that a sub-scene row describes.</summary>
    public const int MaxMonsterRoundNum = 6;

    private uint SubSceneID;

    public int mCurRound { get; private set; }

    public uint ClientSceenId
    {
        get => SubSceneID;
        set => SubSceneID = value != 0 ? value : SubSceneID;
    }

    public void Breathe()
    {
    }

    public void Reset()
    {
        mCurRound = 0;
        SubSceneID = 0;
    }
}
