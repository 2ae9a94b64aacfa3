namespace Game;

/// <summary>The match of a battle: who takes part, where, in which mode.</summary>
public class SC_MatchData
{
    public uint idBattle;
    public uint battleSceneID;
    public uint idInstance;
    public uint ucBattleMode;
    public uint ucBattleModeEX;
    public EudAppearType ucAppearType;
    public uint ucAmount;
    public byte heroCamp;
    public byte enemyCamp;
    public List<SC_SignalMatchData> signalMatchDatas = [];

    /// <summary>The side of the stage that a camp of the server stands on.</summary>
    public static byte GroupOf(byte camp) => (byte)(3 - camp);

    /// <summary>Forgets the match; the camps stay.</summary>
    public void Reset()
    {
        battleSceneID = 0;
        ucBattleMode = 0;
        ucAmount = 0;
        signalMatchDatas.Clear();
    }

    /// <summary>Takes over another match; both then hold the same participants.</summary>
    public void Copy(SC_MatchData other)
    {
        Reset();
        battleSceneID = other.battleSceneID;
        ucBattleMode = other.ucBattleMode;
        ucAmount = other.ucAmount;
        signalMatchDatas.AddRange(other.signalMatchDatas);
    }

    public override string ToString() =>
        $" battleSceneID:{battleSceneID} ucBattleMode:{ucBattleMode} ucAppearType:{ucAppearType} ucAmount:{signalMatchDatas.Count}"
        + string.Concat(signalMatchDatas);

    public string ToSaveString() =>
        BattleText.Save(idBattle, battleSceneID, idInstance, ucBattleMode, ucAppearType, signalMatchDatas.Count)
        + string.Concat(signalMatchDatas.Select(static participant => participant.ToSaveString()));
}
