namespace Game;

/// <summary>
/// The battle in progress. Messages fill it, phases play from it, everybody asks it. The questions are in
/// BattleModel.Queries.cs, the combatants in BattleModel.Combatants.cs, the received actions in BattleModel.Actions.cs.
/// </summary>
public partial class BattleModel
{
    public const uint CharterFirstInCameraID = 43;
    public const uint IntoSceneCameraID = 44;
    public const uint CharterOtherOutCameraID = 6;
    public const uint CharterSelfOutCameraID = 4;
    public const uint CharterDeathCameraID = 3;
    public const uint CharterOtherInCameraID = 7;
    public const uint CharterSelfInCameraID = 5;

    // How the client takes part.
    public const uint OwnBattle = 0;
    public const uint Watching = 1;
    public const uint Rejoined = 3;

    private const uint FirstSpeedText = 465006;

    private readonly SC_BattleObjectData m_curObjectData = new();
    private BattleResult? m_curBattleResult;
    private float replaySpeed = 1;

    public readonly SC_MatchData m_curMatchData = new();

    /// <summary>The settlement after a battle, for scripts.</summary>
    public readonly QVQueue BattleEndQueue = QueueManager.Instance.CreateQVQueue("结算");

    /// <summary>What the buffs in force forbid and allow.</summary>
    public readonly BattleBuffNOPModel battleNopModel = BattleBuffNOPModel.instance;

    /// <summary>The place on its side that a lone fighter has.</summary>
    public uint DefaultPos = 2;

    // The home view of the battle's camera.
    public Vector3 initCameraPoint;
    public Vector3 initCameraDir;
    public float initCameraFov = 60;

    /// <summary>The last phase that the server announced.</summary>
    public EBattlePhase battlePhase;

    /// <summary>One of <see cref="OwnBattle"/>, <see cref="Watching"/> and <see cref="Rejoined"/>.</summary>
    public uint Battle_Type;

    /// <summary>Value of the last surrender that the server reported.</summary>
    public uint isEnemySurrender;

    /// <summary>Skill cameras may play.</summary>
    public bool IsNeedCamaraAni = true;

    public BuffFunInfo? battleNOP;

    // Left to scripts: nothing else reads them.
    public bool isLoadedOver;
    public int m_curUnPlayAction;
    public byte BattleRetureType;
    public Dictionary<uint, int> m_PlayerOperTime = [];
    public BuffFunInfo? battleNOP_Change;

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

    /// <summary>Whom the player has sent first; 0 while he hasn't chosen.</summary>
    public uint FirstChoice { get; set; }

    public bool IsBattleReplay { get; set; }

    /// <summary>Whose side a replay is seen from.</summary>
    public uint BattleReplayMainPlayer { get; set; }

    public bool isWin { get; set; }

    public SC_BattleObjectData cacheBattleObject => m_curObjectData;

    /// <summary>
    /// The battle speed that the player chose; the string table knows how fast that is. A replay has a speed of its own,
    /// which begins at 1 and ends with it.
    /// </summary>
    public float Speed
    {
        get => IsBattleReplay ? replaySpeed : ConfigFile.instance.BattleSpeed;
        set
        {
            var row = GameInstance.strConfgis.cfgStringMgr.GetConfig((uint)(FirstSpeedText + value));
            GameSpeed.instance.Chosen = float.TryParse(row?.Content, out var factor) ? factor * value : value;
            if (IsBattleReplay)
                replaySpeed = value;
            else
                ConfigFile.instance.BattleSpeed = value;
        }
    }

    public uint UseGoodsType
    {
        get => ConfigFile.instance.BattleUseItem;
        set => ConfigFile.instance.BattleUseItem = value;
    }

    public void Start()
    {
    }

    public void SetMatchData(SC_MatchData data) => m_curMatchData.Copy(data);

    public void SetBattleResult(BattleResult? result) => m_curBattleResult = result;

    public BattleResult? getBattleResult() => m_curBattleResult;

    public void SetBattleNOP(BuffFunInfo function)
    {
        Log.Write(LogLevel.DEBUG, $"---------------SetBattleNOP == {(EBuffFun)function.funType}", null);
        battleNOP = function;
    }

    /// <summary>Forgets the battle. Its combatants stay until it is left; who plays the hero and whether he won stays, too.</summary>
    public void Reset()
    {
        battleState = EBattleState.Invalid;
        curRoundID = 0;
        battlePhase = default;
        FirstChoice = 0;
        m_curUnPlayAction = 0;
        isLoadedOver = false;
        Battle_Type = OwnBattle;
        m_curBattleResult = null;
        m_CurBattleRoundList.Clear();
        m_curObjectData.Reset();
        GameInstance.model.battleMagic.Clear();
        m_curMatchData.battleSceneID = 0;
        m_curMatchData.signalMatchDatas.Clear();
        m_curMatchData.ucAmount = 0;
        battleSceneID = 0;
        IsAutoFight = false;
    }
}
