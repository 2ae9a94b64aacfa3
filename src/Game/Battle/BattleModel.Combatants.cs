namespace Game;

// The combatants, from the received teams to the end of the battle. Scripts lead through it: StartInitData, FighterInit,
// StartAppearImmediatelyEudemon when the battle runs already, LeaveFight.
public partial class BattleModel
{
    private const uint OwnSideText = 300000;
    private const uint OtherSideText = 300001;
    private const uint GoneQuietText = 410102;
    private const string CentreName = "天气";
    private const string AreaColor = "FFFFFF";
    private const uint PlaceholderModel = 1000;

    /// <summary>Stands in for the abilities that the player may not know.</summary>
    private const uint HiddenAbility = 9000;

    private const uint CombatantHeadPanel = 12;
    private const byte CanTakeMegaForm = 1;
    private const byte InMegaForm = 4;

    private readonly BattleSilence silence = new(GameInstance.net, GameInstance.signals.battle);

    /// <summary>A combatant's battle is over, and it is gone from the stage.</summary>
    public event Action<BattleCharacter>? Dismissed;

    /// <summary>Goes to the scene of a sub-scene's fight.</summary>
    public void LoadPVE(uint id)
    {
        Reset();
        LoadRing(id);
    }

    /// <summary>Goes to the battle's scene. No ring is left after this, for that would end what the server begins meanwhile.</summary>
    internal void LoadRing(uint id)
    {
        // A battle whose ring still loads has no combatants yet, but its end may be waiting for them.
        var isOnTheWay = GameInstance.scene.Destination == id;
        if (isOnTheWay || m_AllObject.Count > 0)
            LeaveFight();
        battleState = EBattleState.Loading;
        if (!isOnTheWay)
            GameInstance.signals.scene.switchScene.Dispatch(id, false);
    }

    /// <summary>The scene stands: makes the combatants, and lets phases play from now on.</summary>
    public void StartInitData()
    {
        battleState = EBattleState.Fighting;
        SetBattleObject(m_curObjectData);
    }

    public void SetBattleObject(SC_BattleObjectData data)
    {
        foreach (var team in data.signalObjData)
        {
            Log.Write(LogLevel.INFO, BattleDefine.LogName,
                $"------设置战斗角色数据SC_SingleBattleObjectData {team.signalObjData.Count}isself = {team.isSelf}", null);
            foreach (var combatant in team.signalObjData)
                CreateEudemon(combatant, Isnvn);
        }
    }

    /// <summary>The form that scripts know; the two numbers aren't used.</summary>
    public BattleCharacter CreateEudemon(SingleObjectData data, uint first, uint second, bool isHudVisible) => CreateEudemon(data, isHudVisible);

    /// <summary>Makes the combatant of a record, once.</summary>
    public BattleCharacter CreateEudemon(SingleObjectData data, bool isHudVisible)
    {
        if (GetBattleObjectByID(data.idRole) is { } known)
            return known;
        var team = data.belongObj;
        var place = BattlePosInfo.Create((uint)data.groupType, team?.battlePosInfo?.Position ?? 0, team?.battlePosInfo?.FormationID ?? 1);
        var isOwn = team?.ownerID == HeroId;
        var character = new BattleEudemon
        {
            HeadBoardType = CombatantHeadPanel,
            HeadSkeleton = ESkeleton.eMainObject,
            ID = data.idRole,
            curBattlePos = place,
            MaxHp = (int)data.dwMaxLife,
            Hp = (int)data.dwCurLife,
            TeamColor = team?.teamColor ?? AreaColor,
            m_BelongID = team?.ownerID ?? 0,
            m_idEudType = data.idEudType,
            Level = data.usLevel,
            Fruit = data.dwFruit,
            Equip = data.dwEquip,
            midEudemon = data.idEudemon,
        };
        if (data.HasBeenSeen)
            character.IsOnBattleEnabled = BattleCharacter.Leaving;
        m_AllObject.Add(data.idRole, character);
        m_AllObjectList.Add(character);
        if (place != null)
        {
            character.Position = BattleDisplayerMgr.instance.GetFighterPos((uint)place.Group, place.Position, place.FormationID);
            character.Direction = BattleDisplayerMgr.instance.GetFighterDir((uint)place.Group);
        }
        if (isOwn)
            currentMainCharacter = character;

        // The server tells enough of a kind that no table knows yet.
        if (GameInstance.confgis.cfgEudemonBaseMgr.GetConfig(data.idEudType) is { } kind)
            character.EffectGroupId = kind.BoneEffect;
        else
            Log.Write(LogLevel.ERROR, $"Not found CfgEudemonBase of id is {data.dwLookFace}", null);
        character.NickName = data.nickName;
        character.EudemonId = data.idEudemon;
        SetForm(character, data);
        AddFirstBuffs(character, data, isOwn);
        character.SetHudVisible(isHudVisible);
        GameInstance.signals.battle.createBattleObj.Dispatch(character);
        return character;
    }

    /// <summary>Who joins a running battle finds its fighters on the stage.</summary>
    public void StartAppearImmediatelyEudemon()
    {
        foreach (var team in m_curObjectData.signalObjData.Where(static team => team.ImmediatelyEud != 0))
        {
            if (GetBattleObjectByID(team.ImmediatelyEud) is not { } character)
                Log.Write(LogLevel.ERROR, BattleDefine.LogName, $"ImmediatelyEud == null ,id = {team.ImmediatelyEud}", null);
            else if (character.Hp > 0)
                AppearBattleCharacter.AppearEudemonImmediately(character, team.ucCamp == GetHeroGroup());
        }
    }

    /// <summary>Prepares the stage: its cameras, its marks, and the objects that carry what concerns a whole side.</summary>
    public void FighterInit()
    {
        // The loading screen waits for an entrance, which may never come.
        Lifetimes.Battle.AtEnd(static () => LogicApp.instance.Alive()?.sceneLoadManager.Alive()?.SetCanCloseFile());
        Lifetimes.Battle.AtEnd(BattleEndComand.CloseScreen);
        Lifetimes.Battle.AtEnd(PlotManage.ClosePlot);
        Lifetimes.Battle.AtEnd(static () => QVCamera.instance.SetFightCameraLayer(true));
        QVCamera.instance.SetFightCameraLayer(false);
        // Cameras look away from fighters all the time; who left the stage for that would miss its part.
        Lifetimes.Battle.AtEnd(static () => QVScene.SetNoFilter(false));
        QVScene.SetNoFilter(true);
        GameInstance.hero.visible = false;
        BattleDisplayerMgr.instance.ShowGrid(GetGroupsFormationID());
        foreach (var group in (ReadOnlySpan<EBattleGroupType>)
            [EBattleGroupType.eBattleGroup_Left, EBattleGroupType.eBattleGroup_Right, EBattleGroupType.eBattleGroup_Center])
        {
            var name = group == EBattleGroupType.eBattleGroup_Center
                ? CentreName
                : QVScene.TextOf((uint)group == GetHeroGroup() ? OwnSideText : OtherSideText);
            var area = CreateOtherObj(GetAreaObjID((uint)group), name, new BattlePosInfo(group, BattleDefine.BATTLE_MAGIC_POS, 1));
            BattleDisplayerMgr.instance.AppearCharacter(area, false);
        }
    }

    /// <summary>The formation in which each side stands.</summary>
    public SortedDictionary<EBattleGroupType, uint> GetGroupsFormationID()
    {
        var formations = new SortedDictionary<EBattleGroupType, uint>();
        foreach (var place in m_curObjectData.signalObjData.Select(static team => team.battlePosInfo).OfType<BattlePosInfo>())
            formations.TryAdd(place.Group, place.FormationID);
        return formations;
    }

    /// <summary>Makes an object that stands for a side.</summary>
    public BattleCharacter CreateOtherObj(uint id, string name, BattlePosInfo place)
    {
        var area = new BattleCharacter
        {
            ID = id,
            ModelId = PlaceholderModel,
            curBattlePos = place,
            Position = BattleDisplayerMgr.instance.GetFighterPos((uint)place.Group, place.Position, 100),
            Name = name,
            TeamColor = AreaColor,
        };
        area.SetModel(EModelCtrlType.eModelCtrl_Original, PlaceholderModel);
        m_AllObject[id] = area;
        GameInstance.signals.battle.createBattleObj.Dispatch(area);
        return area;
    }

    /// <summary>The battle's frame. Nothing else moves what is on stage.</summary>
    public void Breathe()
    {
        silence.Breathe();
        if (battleState == EBattleState.Fighting)
            BattleDisplayerMgr.instance.Display();
    }

    /// <summary>Clears the stage. The records stay until the next battle.</summary>
    public void LeaveFight()
    {
        GameInstance.signals.battle.battleOut.Dispatch();
        BattleDisplayerMgr.instance.Reset();
        Lifetimes.Battle.End();
        // Not left to the lifetime: that ends with a lost session already, and the stage and its scripts go on until here.
        QVCamera.instance.SetFightCameraLayer(true);
        QVCamera.instance.StopMoves();
        var dismissed = GetAllObjectList();
        m_AllObject.Clear();
        m_AllObjectList.Clear();
        BattleDisplayerMgr.instance.DestroyAllModel();
        foreach (var character in dismissed)
            Guard.Run(one => Dismissed?.Invoke(one), character);
        battleNopModel.Clear();
        // The next one may be loading already.
        if (battleState == EBattleState.Fighting)
            battleState = EBattleState.Invalid;
        IsBattleIng = false;
        currentMainCharacter = null;
        // Who leaves early has not seen the end that would have done it.
        (GameSpeed.instance.IsHeld, GameSpeed.instance.Chosen) = (false, 1);
        Log.Write(LogLevel.INFO, BattleDefine.LogName, "------离开场景 清理数据LeaveFight", null);
    }

    /// <summary>Leads out of a battle that can't go on, and says so.</summary>
    public void GiveUp()
    {
        PopupHelper.FloatWord(QVScene.TextOf(GoneQuietText));
        if (IsBattleReplay)
        {
            LuaHook.Call("LuaBattleReplayManager.ExitBattleFight");
            return;
        }
        LeaveFight();
        GameClient.SendExitFightScene(0);
    }

    /// <summary>The player has surrendered: the server's answer waits for nobody's choice.</summary>
    internal void AwaitEnd() => silence.ExpectAnswer();

    public void UnloadAssetsAllModel()
    {
        foreach (var character in m_AllObject.Values)
        {
            ResourceManager.UnloadAssets(ResourceModel.ResTypeName, character.ModelId);
            ResourceManager.UnloadSerialize(ResourceModel.ResTypeName, character.ModelId);
        }
    }

    /// <summary>What the entrances of this battle show.</summary>
    public List<QVResourceBase> GetInitResourceList(List<QVResourceBase>? list)
    {
        list = AddEffects(list ?? [], 1000003, 4000070);
        // In a round nobody has time to wait for windows.
        foreach (var panel in (ReadOnlySpan<uint>)
            [
                BattleDefine.FightPanel, EUIPanel.eFightWait, EUIPanel.eFly, BattleDefine.ChooseFighterPanel, EUIPanel.eFightUITipMagic,
                EUIPanel.eFightUITipAttr, EUIPanel.eFightUITipBuff,
            ])
            ResourceManager.AddResToList(ResourcePanel.ResTypeName, panel, list);
        foreach (var team in m_curObjectData.signalObjData)
        {
            if (team.isPlayer)
            {
                ResourceManager.AddResToList(ResourceModel.ResTypeName, team.modelID, list);
                BattleHelper.GetFightListResBase(43, list);
            }
            else if (team.isNpcTrainer)
            {
                AddEffects(list, 1000004, 1000005);
                ResourceManager.AddResToList(ResourcePanel.ResTypeName, EUIPanel.eNPCTrainer, list);
                BattleHelper.GetFightListResBase(66, list);
            }
            else if (team.isWild)
            {
                AddEffects(list, 1000027, 1000028);
                BattleHelper.GetFightListResBase(83, list);
            }
        }
        return list;
    }

    private static List<QVResourceBase> AddEffects(List<QVResourceBase> list, params ReadOnlySpan<uint> effects)
    {
        foreach (var effect in effects)
            ResourceManager.AddResToList(ResourceEffect.ResTypeName, effect, list);
        return list;
    }

    /// <summary>Shows the combatant as itself, or in the mega form that it has taken.</summary>
    private static void SetForm(BattleCharacter character, SingleObjectData data)
    {
        character.mMegaIDType = data.idMegaType;
        character.mMegaLookFace = data.MegaLookFace;
        character.mMegaName = data.MegaName;
        character.mMegaMaxLife = data.dwMegaMaxLife;
        character.Ability = data.dwAbility;
        character.MegaAbility = data.dwMegaAbility;
        character.MegaStat = data.idMegaType == 0 ? (byte)0 : data.ucMegaFlag == 1 ? InMegaForm : CanTakeMegaForm;

        var isMega = character.MegaStat == InMegaForm;
        var model = isMega ? data.MegaLookFace : data.dwLookFace;
        character.Name = isMega ? data.MegaName : data.nickName;
        character.MaxHp = (int)(isMega ? data.dwMegaMaxLife : data.dwMaxLife);
        // The first life may have been cut to that of the other form.
        character.Hp = (int)data.dwCurLife;
        character.ModelId = model;
        character.SetModel(EModelCtrlType.eModelCtrl_Original, model);
    }

    private void AddFirstBuffs(BattleCharacter character, SingleObjectData data, bool isOwn)
    {
        foreach (var status in data.idStatusTypes.Where(static status => status.idStatusType != 0))
            character.buffGroup.AddBuff(status.idStatusType, 1, false, 0, [status.idMagicType]);

        if (character.MegaStat == InMegaForm && data.dwMegaAbility != 0)
            character.buffGroup.AddBuff(isOwn ? data.dwMegaAbility : HiddenAbility, 1, false, 0, []);
        else if (data.dwAbility != 0)
            character.buffGroup.AddBuff(GroupOf(character) == GetHeroGroup() ? data.dwAbility : HiddenAbility, 1, false, 0, []);
    }
}
