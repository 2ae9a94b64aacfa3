namespace Game;

/// <summary>The state of the current battle.</summary>
public class BattleModel
{
    private const uint FirstSpeedText = 465006;

    private readonly SC_BattleObjectData m_curObjectData = new();

    public readonly SC_MatchData m_curMatchData = new();

    /// <summary>How the client takes part: 0 and 3 in its own battle, 1 watching.</summary>
    public uint Battle_Type;

    /// <summary>Value of the last surrender that the server reported.</summary>
    public uint isEnemySurrender;

    /// <summary>Skill cameras may play.</summary>
    public bool IsNeedCamaraAni = true;

    public EBattleState battleState { get; set; }

    public BATTLE_TYPE battleType { get; set; }

    public uint idInstance { get; set; }

    public int curRoundID { get; set; }

    public uint maxRound { get; set; }

    public uint battleSceneID { get; set; }

    public bool IsBattleIng { get; set; }

    public bool IsAutoFight { get; set; }

    /// <summary>The choice of the first fighter is still open.</summary>
    public bool IsFirstSendOrder { get; set; } = true;

    public bool IsBattleReplay { get; set; }

    /// <summary>Whose side a replay is seen from.</summary>
    public uint BattleReplayMainPlayer { get; set; }

    public bool isWin { get; set; }

    public SC_BattleObjectData cacheBattleObject => m_curObjectData;

    public uint BattleMode => m_curMatchData.ucBattleMode;

    public bool IsWatch => Battle_Type is not (0 or 3);

    /// <summary>More than two teams fight.</summary>
    public bool Isnvn => m_curObjectData.signalObjData.Count > 2;

    public bool IsOnBattleAndEnd => IsBattleIng && BattleDisplayerMgr.instance.IsEnd();

    /// <summary>The battle speed that the player chose; the string table knows how fast that is.</summary>
    public float Speed
    {
        get => ConfigFile.instance.BattleSpeed;
        set
        {
            var row = GameInstance.strConfgis.cfgStringMgr.GetConfig((uint)(FirstSpeedText + value));
            Clock.Scale = float.TryParse(row?.Content, out var factor) ? factor * value : value;
            ConfigFile.instance.BattleSpeed = value;
        }
    }

    public uint UseGoodsType
    {
        get => ConfigFile.instance.BattleUseItem;
        set => ConfigFile.instance.BattleUseItem = value;
    }

    public void SetMatchData(SC_MatchData data) => m_curMatchData.Copy(data);

    public byte GetHeroGroup() => m_curMatchData.heroCamp;

    public byte GetEnemyGroup() => m_curMatchData.enemyCamp;

    public SC_SignalMatchData? GetHeroMatchData() => m_curMatchData.signalMatchDatas.Find(static entry => entry.isSelf);

    public SC_SignalMatchData? GetEnemyMatchData() =>
        m_curMatchData.signalMatchDatas.Find(entry => entry.ucCamp == m_curMatchData.enemyCamp);

    public string GetEnemyName() => GetEnemyMatchData()?.name ?? "";

    public uint GetEnemyID() => GetEnemyMatchData()?.idRole ?? 0;

    /// <summary>The combatant record of a role in any team.</summary>
    public SingleObjectData? GetObjectDataByID(uint id) =>
        m_curObjectData.signalObjData.SelectMany(static team => team.signalObjData).FirstOrDefault(data => data.idRole == id);

    public SC_SingleBattleObjectData? GetBattleObjectData(uint ownerId) =>
        m_curObjectData.signalObjData.Find(team => team.ownerID == ownerId);

    /// <summary>Forgets the battle; who plays the hero and whether he won stays.</summary>
    public void Reset()
    {
        battleState = EBattleState.Invalid;
        curRoundID = 0;
        Battle_Type = 0;
        m_curObjectData.Reset();
        GameInstance.model.battleMagic.Clear();
        m_curMatchData.battleSceneID = 0;
        m_curMatchData.signalMatchDatas.Clear();
        m_curMatchData.ucAmount = 0;
        battleSceneID = 0;
        IsAutoFight = false;
    }
}
