namespace Game;

// Who stands where. A side has three places to fight from; place 0 is the middle of the scene, where what concerns a whole
// side, or the weather, stands.
public partial class BattleDisplayerMgr
{
    /// <summary>The stand that rises under who enters, in the battle's scene; each place gets a copy.</summary>
    public const string LAMPSTAND_PATH = "CJ/lampstand";

    public const string LAMPSTAND_PATH_nvn = "CJ/lampstandNVN";
    public const string LAMPSTAND_NAME = "lampstand";
    public const uint LAMPSTAND_ANI = 3001;

    public const float HeroScale = 1;
    public const float EnmeyScale = 0.9f;

    private const uint DefaultFormation = 1;
    private const uint StandardFormation = 100;
    private const float StandardSide = 2.7f;

    // Outlive the stage's battles, as the objects in the scene do.
    private static readonly Dictionary<EBattleGroupType, SceneObject> StandardPos = [];

    private readonly BattleCharacter?[,] m_BattleObjects = new BattleCharacter?[(int)EBattleGroupType.eBattleGroup_End, BattleDefine.BATTLE_POS_COUNT];

    public BattleCharacter? GetBattleObject(uint group, uint index) =>
        BattlePosInfo.IsValid(group, index) ? m_BattleObjects[group, index] : null;

    public BattleCharacter? GetBattleObject(BattlePosInfo? place)
    {
        if (place != null)
            return GetBattleObject((uint)place.Group, place.Position);
        Log.Write(LogLevel.ERROR, "1111", []);
        return null;
    }

    /// <summary>Only somebody who stands on the stage.</summary>
    public BattleCharacter? GetBattleObjectByID(uint id)
    {
        if (id == 0)
            return null;
        foreach (var character in m_BattleObjects)
        {
            if (character?.ID == id)
                return character;
        }
        return null;
    }

    /// <summary>Puts a combatant on its place, unless somebody stands there.</summary>
    public void AppearCharacter(BattleCharacter character, bool bShowProject)
    {
        if (character.curBattlePos is not { } place || !BattlePosInfo.IsValid((uint)place.Group, place.Position))
        {
            Log.Write(LogLevel.ERROR, "The combatant {0} has no place on the stage", [character.ID]);
            return;
        }
        ref var cell = ref m_BattleObjects[(int)place.Group, place.Position];
        if (cell != null)
            return;
        cell = character;
        character.Direction = GetFighterDir((uint)place.Group);
        character.Position = GetFighterPos((uint)place.Group, place.Position, place.FormationID);
        character.m_bShowProject = bShowProject;
        // Whoever waited off stage must not make up for it in the first step.
        character.LastBreatheTime = Clock.Now;
        character.Appear();
        character.StartFight();
    }

    /// <summary>Puts a creature on stage that belongs to no team. The combatants of a battle are made by its model.</summary>
    public BattleCharacter? CreateEudemon(SingleObjectData data, uint index)
    {
        if (BattlePosInfo.Create((uint)data.groupType, index, DefaultFormation) is not { } place)
            return null;
        if (GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(data.idEudType) is not { } kind)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "There is no creature of the type {0} to put on stage", [data.idEudType]);
            return null;
        }
        DestroyBattleObject((uint)place.Group, index);
        var creature = new BattleEudemon
        {
            ID = data.idRole,
            curBattlePos = place,
            MaxHp = (int)data.dwMaxLife,
            Hp = (int)data.dwCurLife,
            Name = kind.name,
            ModelId = kind.lookface_id,
        };
        creature.SetModel(EModelCtrlType.eModelCtrl_Original, kind.lookface_id);
        AppearCharacter(creature, false);
        return creature;
    }

    /// <summary>Summoned monsters have no place on this stage: nobody comes.</summary>
    public BattleMonster? AddMonster(BattlePosInfo place, uint monsterID, uint ownerLevel) => null;

    public void DestroyBattleObject(uint group, uint index)
    {
        if (!BattlePosInfo.IsValid(group, index))
            return;
        m_BattleObjects[group, index]?.DisAppear();
        m_BattleObjects[group, index] = null;
    }

    /// <summary>Takes a combatant off the stage, if he stands there.</summary>
    public void DestroyBattleObject(BattleCharacter character)
    {
        if (character.curBattlePos is { } place && GetBattleObject(place) == character)
            DestroyBattleObject((uint)place.Group, place.Position);
    }

    public void DestroyAllModel()
    {
        for (var group = 0u; group < (uint)EBattleGroupType.eBattleGroup_End; group++)
        {
            for (var index = 0u; index < BattleDefine.BATTLE_POS_COUNT; index++)
                DestroyBattleObject(group, index);
        }
    }

    public void HideAllBattleObject(bool visible)
    {
        foreach (var character in m_BattleObjects)
            character?.visible = visible;
    }

    /// <summary>A cut-scene has the stage for itself.</summary>
    public void FightAnimStart(EEvent evt, object?[]? args) => ShowBoards(false);

    /// <summary>Whoever fell in the cut-scene lies there after it.</summary>
    public void FightAnimEnd(EEvent evt, object?[]? args)
    {
        foreach (var place in CutSceneMgr.instance.m_BatTargetPosList)
        {
            if (GetBattleObject(place) is { IsDead: true } fallen)
                fallen._playAnimation(EAnimName.Dead, 1, false);
        }
        ShowBoards(true);
    }

    /// <summary>The world position of a place. The left side is the right one, turned half round about the middle.</summary>
    public Vector3 GetFighterPos(uint group, uint index, uint formationID)
    {
        if (index >= BattleDefine.BATTLE_POS_COUNT)
            return Vector3.Zero;
        var centre = GameInstance.scene.GetCenterPos();
        if (index == BattleDefine.BATTLE_MAGIC_POS)
            return centre;
        if (GameInstance.confgis.cfgBattlePosFormationMgr.GetConfig(formationID) is not { } formation)
        {
            Log.Write(LogLevel.ERROR, "no find CfgBattlePosFormation id = {0}", [formationID]);
            return centre;
        }
        if (index > formation.position.Length)
            return centre;
        var place = formation.position[index - 1];
        var side = group == (uint)EBattleGroupType.eBattleGroup_Left ? -1 : 1;
        return centre + new Vector3(side * place.x, place.y, side * place.z);
    }

    public Vector3 GetFighterPos(BattlePosInfo place) => GetFighterPos((uint)place.Group, place.Position, place.FormationID);

    public Vector3 GetFighterPos(uint id) => GetBattleObjectByID(id)?.curBattlePos is { } place
        ? GetFighterPos((uint)place.Group, place.Position, place.FormationID)
        : Vector3.Zero;

    /// <summary>Euler angles in degrees: the sides face each other.</summary>
    public Vector3 GetFighterDir(uint group) => (EBattleGroupType)group switch
    {
        EBattleGroupType.eBattleGroup_Left => new Vector3(0, 90, 0),
        EBattleGroupType.eBattleGroup_Right => new Vector3(0, -90, 0),
        _ => Vector3.Zero,
    };

    public Vector3 GetStandardPos(uint group) => GetFighterPos(group, 1, DefaultFormation);

    /// <summary>How far apart the sides usually are; effects that reach across the stage are made for it.</summary>
    public float GetStandardDis() => Vector3.Distance(
        GetFighterPos((uint)EBattleGroupType.eBattleGroup_Left, 1, StandardFormation),
        GetFighterPos((uint)EBattleGroupType.eBattleGroup_Right, 1, StandardFormation));

    /// <summary>An object on each side for cameras to be placed by, whoever fights.</summary>
    public SceneObject GetGridTrans(EBattleGroupType group)
    {
        if (StandardPos.GetValueOrDefault(group).Alive() is { } known)
            return known;
        var side = new SceneObject(group.ToString()) { Persistent = true };
        side.AddComponent<DontDestory>();
        side.EulerAngles = GetFighterDir((uint)group);
        side.Position = group switch
        {
            EBattleGroupType.eBattleGroup_Left => new Vector3(-StandardSide, 0, 0),
            EBattleGroupType.eBattleGroup_Right => new Vector3(StandardSide, 0, 0),
            _ => Vector3.Zero,
        };
        return StandardPos[group] = side;
    }

    private void ShowBoards(bool visible)
    {
        foreach (var character in m_BattleObjects)
            character?.SetHudVisible(visible);
    }
}
