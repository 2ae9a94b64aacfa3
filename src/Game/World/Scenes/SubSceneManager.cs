namespace Game;

/// <summary>The monster rounds of a sub-scene. Without a row every question has its empty answer.</summary>
public class SubSceneManager
{
    /// <summary>Most rounds that a sub-scene row describes.</summary>
    public const int MaxMonsterRoundNum = 6;

    private uint SubSceneID;

    public int mCurRound { get; private set; }

    public XCfgClientScene? clientSceneCfg { get; private set; }

    /// <summary>The current sub-scene; setting 0 changes nothing.</summary>
    public uint ClientSceenId
    {
        get => SubSceneID;
        set => SubSceneID = value != 0 ? value : SubSceneID;
    }

    public bool IsWin => GameInstance.model.battle.isWin;

    public Vector3 EnterCameraPos => clientSceneCfg?.EnterCameraPos ?? Vector3.Zero;

    public Vector3 EnterCameraRot => clientSceneCfg?.EnterCameraRot ?? Vector3.Zero;

    public void Breathe() => GameInstance.model.battle.Breathe();

    public void Reset()
    {
        mCurRound = 0;
        SubSceneID = 0;
        clientSceneCfg = null;
    }

    public uint GetSceneID() => clientSceneCfg?.SceneID ?? 0;

    public string GetSubSceneName() => clientSceneCfg?.Name ?? "";

    public bool IsLastOne() => clientSceneCfg is { } row && row.RoundNum == mCurRound + 1;

    public int GetLeftMonster() => clientSceneCfg is { } row ? row.RoundNum - mCurRound : 0;

    public Vector3 GetRebornPos() => clientSceneCfg?.RebornPos.ElementAtOrDefault(mCurRound) ?? Vector3.Zero;

    public float GetRebornDir() => clientSceneCfg?.RebornDir.ElementAtOrDefault(mCurRound) ?? 0;

    /// <summary>The monster that waits for the hero; no sub-scene has one yet.</summary>
    public Monster? GetCurMonster() => null;

    /// <summary>Locks the input while the hero goes into a fight.</summary>
    public bool EnterFightScene()
    {
        GameInstance.mgrs.hardWare.Lock = true;
        return true;
    }

    public bool showSceneMonster() => throw new NotSupportedException("Monsters of sub-scenes are not built yet");

    public void showSceneRoadFlag() => throw new NotSupportedException("Road flags of sub-scenes are not built yet");
}
