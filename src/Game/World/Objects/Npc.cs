namespace Game;

/// <summary>
/// A person of the tables, or whatever else can be spoken to. Touched, it lets the hero come near and then talks; scripts
/// hear <see cref="ObjSignals.Talk"/> and open the dialog.
/// </summary>
public class Npc : Character
{
    private const uint SelectEffect = 1000042;

    /// <summary>Metres between the hero and somebody he talks to, besides the room that both take.</summary>
    private const float TalkingDistance = 0.8f;

    /// <summary>How near the hero must come to be spoken to.</summary>
    private const float NearDistance = 3;

    // Seconds between two idle gestures.
    private const int MIN_ACTION_TIME = 10;
    private const int MAX_ACTION_TIME = 20;

    private readonly TimeCalc mTime = new();
    private string m_strHeadIcon = "";
    private bool m_EnterFlag;

    public Npc(uint id) : base(id)
    {
        ObjectType = EObjectType.Npc;
    }

    /// <summary>The person's row.</summary>
    public uint KindIndex { get; set; }

    /// <summary>Speaks as soon as the hero comes near; set by scripts.</summary>
    public bool IsNearTrigger { get; set; }

    /// <summary>Can be touched.</summary>
    public bool IsSelectEffect { get; set; }

    /// <summary>Missions to be had here, and those to be handed in. Scripts fill the base lists.</summary>
    public List<uint> receiveMissionList { get; private set; } = [];

    public List<uint> referMissionList { get; private set; } = [];

    public List<uint> m_baseReceiveMissionList { get; } = [];

    public List<uint> m_baseReferMissionList { get; } = [];

    /// <summary>The person of that row who is in sight.</summary>
    public static Npc? GetByKindIndex(uint kindIndex)
    {
        var objects = GameInstance.objectManager;
        foreach (var id in objects.GetObjects(EObjectType.Npc))
        {
            if (objects.GetNpc(id) is { IsAppear: true } npc && npc.KindIndex == kindIndex)
                return npc;
        }
        return null;
    }

    public void SetAppearData(NPCAppearInfo? info)
    {
        if (info is null)
            return;
        m_bShowProject = info.bShowShadows;
        Position = info.bPushOnTerrain ? info.Position with { y = Position.y } : info.Position;
        if (info.bPushOnTerrain)
            PushOnTerrain();
        Direction = info.Direction;
        KindIndex = info.ID;
        if (GameInstance.confgis.cfgNpcBaseMgr.GetConfig(info.ID) is not { } row)
            return;
        Name = row.name;
        SetModel(EModelCtrlType.eModelCtrl_Original, row.modelId);
        Sex = 0;
        Level = 1;
        NickName = row.faction_tag is null or "0" ? "" : row.faction_tag;
    }

    public override void Appear()
    {
        base.Appear();
        ObjectModel?.index = (int)KindIndex;
        ShowHeadIcon();
    }

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_Npc, this);
    }

    /// <summary>Speaks once each time the hero comes near, if that is what the person does.</summary>
    public override void Breathe()
    {
        base.Breathe();
        if (!IsNearTrigger)
            return;
        if (!IsHeroWithin(NearDistance))
            m_EnterFlag = false;
        else if (!m_EnterFlag)
            trigger();
    }

    public override float GetClickDistance() =>
        Math.Min(Define.GOOD_NPC_CLICK_DISTANCE, Radius() + GameInstance.hero.Radius() + TalkingDistance);

    public bool isNpcCanShowDialog() => IsHeroWithin(GetClickDistance());

    public override void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
        if (IsSelectEffect)
            SendModelEvent(EModelEvent.evtSelect, [SelectEffect, true]);
    }

    /// <summary>Also called when the hero has come, so that he talks now.</summary>
    public override void QVOnMouseUpAsButton(int mouseCode)
    {
        if (mouseCode != 0 || !IsSelectEffect)
            return;
        if (isNpcCanShowDialog())
            trigger();
        else
            GameInstance.hero.AutoMoveTo(this);
    }

    public void AttachMainCamera() => SendModelEvent(EModelEvent.evtAttachMainCamera, []);

    // ---- for scripts ----

    public void initBaseMissionList()
    {
        m_baseReceiveMissionList.Clear();
        m_baseReferMissionList.Clear();
    }

    public void missionDataNeedChange(EEvent evt, object?[]? args)
    {
        (receiveMissionList, referMissionList, m_strHeadIcon) = ([.. m_baseReceiveMissionList], [], "");
        EventManager.instance.SendEvent(EEvent.Mission_NpcMissionUpdate, KindIndex);
        ShowHeadIcon();
    }

    /// <summary>Called each frame, makes an idle gesture now and then.</summary>
    public void RandomAction()
    {
        if (mTime.IsStart() && !mTime.CountTime(Clock.Delta))
            return;
        if (mTime.IsStart())
            _playAnimation(EAnimName.Idle, 1, true);
        mTime.BeginTimeCalc(Random.Shared.Next(MIN_ACTION_TIME, MAX_ACTION_TIME), false);
    }

    private void ShowHeadIcon() => SendModelEvent(EModelEvent.evtNpcFuncHead, [m_strHeadIcon]);

    private void trigger()
    {
        m_EnterFlag = true;
        var hero = GameInstance.hero;
        hero.StopMoveTo(true);
        GameInstance.objectManager.signals.Talk.Dispatch(this);
        Rotato(hero.Position);
        hero.Rotato(Position);
    }
}
