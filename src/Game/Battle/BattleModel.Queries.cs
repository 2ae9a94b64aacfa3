namespace Game;

// Who stands where and for whom. A side is a group of the stage; what the local player owns is less in a battle of several teams.
public partial class BattleModel
{
    private const uint FirstAreaObject = 1000000;
    private const uint HomeCamera = 1;
    private const uint HomeCameraNvn = 200;

    private readonly SortedDictionary<uint, BattleCharacter> m_AllObject = [];
    private readonly List<BattleCharacter> m_AllObjectList = [];

    /// <summary>The local player's combatant that was created last.</summary>
    public BattleCharacter? currentMainCharacter;

    public uint BattleMode => m_curMatchData.ucBattleMode;

    public bool IsWatch => Battle_Type is not (OwnBattle or Rejoined);

    /// <summary>More than two teams fight.</summary>
    public bool Isnvn => m_curObjectData.signalObjData.Count > 2;

    public bool IsOnBattleAndEnd => IsBattleIng && BattleDisplayerMgr.instance.IsEnd();

    public uint CharterNormalCameraID => Isnvn ? HomeCameraNvn : HomeCamera;

    /// <summary>The stand that rises under who enters, in the battle's scene.</summary>
    public string Lampstand => Isnvn ? BattleDisplayerMgr.LAMPSTAND_PATH_nvn : BattleDisplayerMgr.LAMPSTAND_PATH;

    private uint HeroId => m_curObjectData.heroId;

    // ---- combatants ----

    public BattleCharacter? GetBattleObjectByID(uint id) => m_AllObject.GetValueOrDefault(id);

    /// <summary>The live table of everybody, the sides' own objects included.</summary>
    public SortedDictionary<uint, BattleCharacter> GetAllObject() => m_AllObject;

    public List<BattleCharacter> GetAllObjectList() => [.. m_AllObject.Values];

    public SortedDictionary<uint, BattleCharacter> GetHeroData() => GetSortListObjByPlayerID(HeroId);

    public List<BattleCharacter> GetHeroListData() => m_AllObjectList.FindAll(character => character.m_BelongID == HeroId);

    public BattleCharacter? GetHeroEudemonDataByIndex(int index) => GetHeroData().Values.ElementAtOrDefault(index);

    public SortedDictionary<uint, BattleCharacter> GetEnemyData() => Choose(IsEnemy);

    public List<BattleCharacter> GetEnemyListData() => m_AllObjectList.FindAll(IsEnemy);

    public SortedDictionary<uint, BattleCharacter> GetSortListObjByPlayerID(uint id) => Choose(character => character.m_BelongID == id);

    public bool IsHeroGroupObj(uint id) => GetBattleObjectByID(id) is { } character && GroupOf(character) == GetHeroGroup();

    public bool IsEnemyGroupObj(uint id) => GetBattleObjectByID(id) is { } character && IsEnemy(character);

    /// <summary>Nobody of the local player's can fight on.</summary>
    public bool CheckSelfAllDeath() => GetHeroListData().TrueForAll(static character => character.Hp <= 0);

    // ---- sides ----

    public byte GetHeroGroup() => m_curMatchData.heroCamp;

    public byte GetEnemyGroup() => m_curMatchData.enemyCamp;

    /// <summary>The object that carries the field buffs of a side.</summary>
    public uint GetAreaObjID(uint group) => group + FirstAreaObject;

    public bool IsHeroAreaObj(uint id) => id == GetAreaObjID(GetHeroGroup());

    public bool IsEnemyAreaObj(uint id) => id == GetAreaObjID(GetEnemyGroup());

    // ---- records ----

    /// <summary>The combatant record of a role in any team.</summary>
    public SingleObjectData? GetObjectDataByID(uint id) =>
        m_curObjectData.signalObjData.SelectMany(static team => team.signalObjData).FirstOrDefault(data => data.idRole == id);

    /// <summary>The place of the team to which a combatant belongs.</summary>
    public BattlePosInfo? GetObjectPosByID(uint id) => GetObjectDataByID(id)?.belongObj?.battlePosInfo;

    public SC_SingleBattleObjectData? GetBattleObjectData(uint ownerId) =>
        m_curObjectData.signalObjData.Find(team => team.ownerID == ownerId);

    public BattlePosInfo? GetHeroPos() => m_curObjectData.signalObjData.Find(static team => team.isSelf)?.battlePosInfo;

    public SC_SignalMatchData? GetHeroMatchData() => m_curMatchData.signalMatchDatas.Find(static entry => entry.isSelf);

    public SC_SignalMatchData? GetEnemyMatchData() =>
        m_curMatchData.signalMatchDatas.Find(entry => entry.ucCamp == m_curMatchData.enemyCamp);

    public string GetEnemyName() => GetEnemyMatchData()?.name ?? "";

    public uint GetEnemyID() => GetEnemyMatchData()?.idRole ?? 0;

    private static uint GroupOf(BattleCharacter character) => (uint)(character.curBattlePos?.Group ?? EBattleGroupType.eBattleGroup_Invalid);

    private bool IsEnemy(BattleCharacter character) => GroupOf(character) == GetEnemyGroup();

    private SortedDictionary<uint, BattleCharacter> Choose(Func<BattleCharacter, bool> isWanted)
    {
        var chosen = new SortedDictionary<uint, BattleCharacter>();
        foreach (var (id, character) in m_AllObject)
        {
            if (isWanted(character))
                chosen.Add(id, character);
        }
        return chosen;
    }
}
