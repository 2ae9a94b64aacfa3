namespace Game;

/// <summary>
/// The monster rounds of a sub-scene. Scripts give the row and count the rounds; without a row every question has its
/// empty answer.
/// </summary>
public class SubSceneManager
{
    /// <summary>Most rounds that a sub-scene row describes.</summary>
    public const int MaxMonsterRoundNum = 6;

    private readonly List<QVGameObject> mRoadFlagList = [];
    private uint SubSceneID;
    private Monster? mMonster;

    public int mCurRound { get; set; }

    public XCfgClientScene? clientSceneCfg { get; set; }

    /// <summary>The current sub-scene; setting 0 changes nothing.</summary>
    public uint ClientSceenId
    {
        get => SubSceneID;
        set => SubSceneID = value != 0 ? value : SubSceneID;
    }

    public bool IsWin => GameInstance.model.battle.isWin;

    public Vector3 EnterCameraPos => clientSceneCfg?.EnterCameraPos ?? Vector3.Zero;

    public Vector3 EnterCameraRot => clientSceneCfg?.EnterCameraRot ?? Vector3.Zero;

    /// <summary>Moves the battle on, and keeps the hero's mark on the monster of this round.</summary>
    public void Breathe()
    {
        GameInstance.model.battle.Breathe();
        if (mMonster?.ObjectModel?.mainModel?.m_gameObject.Alive() is { } monster
            && GameInstance.hero.ObjectModel is { } hero && hero.GetCurMoveTarget() != monster)
            hero.SetMoveTarget(EMoveTarget_Type.EMoveTarget_Object, monster, Vector3.Zero);
    }

    public void Reset()
    {
        mCurRound = 0;
        SubSceneID = 0;
        clientSceneCfg = null;
    }

    public uint GetSceneID() => clientSceneCfg?.SceneID ?? 0;

    public string GetSubSceneName() => clientSceneCfg?.Name ?? "";

    public bool IsLastOne() => clientSceneCfg is { } row && mCurRound >= 0 && row.RoundNum == mCurRound + 1;

    public int GetLeftMonster() => clientSceneCfg is { } row ? row.RoundNum - mCurRound : 0;

    public Vector3 GetRebornPos() => clientSceneCfg?.RebornPos.ElementAtOrDefault(mCurRound) ?? Vector3.Zero;

    public float GetRebornDir() => clientSceneCfg?.RebornDir.ElementAtOrDefault(mCurRound) ?? 0;

    /// <summary>Locks the input while the hero goes into a fight.</summary>
    public bool EnterFightScene()
    {
        GameInstance.mgrs.hardWare.Lock = true;
        return true;
    }

    public Monster? GetCurMonster() => mMonster;

    /// <summary>The hero will stand at the sub-scene's entry when the picture comes back.</summary>
    public void actEnterClientScene()
    {
        if (clientSceneCfg is not { } row)
            return;
        GameInstance.hero.CacheSceneInitPos = row.EnterPos;
        GameInstance.hero.CacheSceneInitDir = Quaternion.Euler(0, row.EnterDir, 0).EulerAngles;
    }

    /// <summary>Goes into the fight that was chosen for the sub-scene.</summary>
    public void actLoadPVE() => GameInstance.model.battle.LoadPVE(GameInstance.model.battle.battleSceneID);

    /// <summary>Calls up this round's monster; false when there is none.</summary>
    public bool showSceneMonster()
    {
        if (clientSceneCfg is not { } row || mCurRound < 0 || mCurRound >= Math.Min((int)row.RoundNum, MaxMonsterRoundNum))
            return false;
        DestoryMonster();
        var place = row.GroupPos[mCurRound];
        GameInstance.scene.FixTerrainHeight(ref place);
        var info = new MonsterAppearInfo(place, new Vector3(0, row.GroupDir[mCurRound], 0)) { MonsterGroupID = row.GroupID[mCurRound] };
        mMonster = GameInstance.objectManager.AppearMonster(info);
        mMonster?.SetHudVisible(false);
        return mMonster != null;
    }

    public void DestoryMonster()
    {
        if (mMonster is { } monster)
            GameInstance.objectManager.DisappearObject(monster.ObjectType, monster.ID);
        mMonster = null;
    }

    /// <summary>Sets up the flags along the way, in place of those on show.</summary>
    public void showSceneRoadFlag()
    {
        if (clientSceneCfg is not { } row)
            return;
        DestroyRoadFlag();
        for (var i = 0; i < row.RoadFlagID.Length; i++)
        {
            if (row.RoadFlagID[i] == 0)
                continue;
            var flag = new QVGameObject(0) { Position = row.RoadFlagPos[i], Direction = new Vector3(0, row.RoadFlagDir[i], 0), ModelId = row.RoadFlagID[i] };
            flag.Appear();
            flag.SetHudVisible(false);
            mRoadFlagList.Add(flag);
        }
    }

    public void DestroyRoadFlag()
    {
        mRoadFlagList.ForEach(static flag => flag.DisAppear());
        mRoadFlagList.Clear();
    }
}
