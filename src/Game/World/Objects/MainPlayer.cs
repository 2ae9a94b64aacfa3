namespace Game;

/// <summary>
/// The hero: the character of the person at this client. What the player asks of him is the state of a machine of its own
/// (MainPlayer.Operations.cs), above that of his behaviour.
/// </summary>
public partial class MainPlayer : Player
{
    private const float FirstZoom = 0.3f;

    private readonly QVStateMachince m_OperationSM;

    public MainPlayer(uint id) : base(id)
    {
        ObjectType = EObjectType.MainPlayer;
        IsEnableHover = false;
        m_bShowProject = true;
        HeadBoardType = EUIPanel.ePlayerHead;

        m_OperationSM = new QVStateMachince(new MainPlayerStateNone(this));
        m_OperationSM.RegState(new MainPlayerStateAutoMoveToPos(this));
        m_OperationSM.RegState(new MainPlayerStateAutoMoveToObj(this));
        m_OperationSM.RegState(new MainPlayerStateKeyMove(this));
        m_OperationSM.RegState(new MainPlayerStateNavigate(this));
        m_OperationSM.RegState(new MainPlayerStateNavKill(this));
        m_OperationSM.RegState(new MainPlayerStatePreEnterScene(this));
        EventManager.instance.AddHandler(NavStartHandler, EEvent.Nav_TargetChange);
        EventManager.instance.AddHandler(NavEndHandler, EEvent.Nav_MoveEnd);
    }

    /// <summary>The side on which the hero fights.</summary>
    public EBattleGroupType group { get; set; }

    /// <summary>He has been seen once; the camera came nearer then.</summary>
    public bool IsEnter { get; set; }

    public bool IsInSubScene { get; set; }

    /// <summary>Where he came from into a sub-scene.</summary>
    public uint SrcSubSceneID { get; set; }

    /// <summary>One of <see cref="ESceneType"/>.</summary>
    public byte SrcSceneType { get; set; }

    /// <summary>Where the hero will stand, and how turned, when a sub-scene fades in.</summary>
    public Vector3 CacheSceneInitPos { get; set; }

    public Vector3 CacheSceneInitDir { get; set; }

    public override AttrGameObject objAttr => Attributes<AttrMainPlayer>();

    public AttrMainPlayer m_AttrMainPlayer => (AttrMainPlayer)objAttr;

    /// <summary>First what he does, then what he was asked, then what the server must know of it.</summary>
    public override void Breathe()
    {
        base.Breathe();
        m_OperationSM.Breathe();
        MainPlayerLineMove.instance.Breathe();
        LastBreatheTime = Clock.Now;
    }

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        SendModelEvent(EModelEvent.evtShowBlood, [false]);
        if (ObjectModel is { } model)
        {
            model.XRayType = EXRayMatType.EXRayMatType_MainPlayer;
            model.ReAttachWeapon();
            model.AddBehaviourListener(EBehaviourType.e_BehaviourType_MainPlayer, this);
        }
        if (IsEnter)
            return;
        QVCamera.instance.Scroll(FirstZoom, true);
        IsEnter = true;
    }

    public override void OnWeaponLoaded() => ObjectModel?.WeaponXRayType = EXRayMatType.EXRayMatType_MainPlayerWeapon;

    /// <summary>The camera follows this and every later model of the hero.</summary>
    public void AttachMainCamera() => SendModelEvent(EModelEvent.evtAttachMainCamera, []);

    /// <summary>Nothing happens to who touches himself.</summary>
    public override void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
    }

    public void StartJump() => Jump(OnJumpOver);

    public void OnJumpOver() => JumpOver();

    /// <summary>Gives the hero a creature of that look to follow him, without the server.</summary>
    public void CreateTempEudemon(uint modelId, uint id, string name)
    {
        var objects = GameInstance.objectManager;
        objects.On_SC_EudemonAppear(id);
        if (objects.GetObject<Eudemon>(EObjectType.Eudemon, id) is not { } pet)
            return;
        var scene = GameInstance.scene;
        (pet.Position, pet.Direction, pet.BelongScene) = (Position, Direction, scene.serverSceneID);
        scene.serverPostion = Position;
        (pet.ModelId, pet.Name, pet.m_bShowProject) = (modelId, name, true);
        pet.Appear();
        pet.IsWaitAppearData = false;
        idFollowEudemon = id;
        (pet.qvUnit.FollowIndex, pet.qvUnit.FollowIntervate) = (0, 2);
        pet.AddToUnitGroup(CreateUnitGroup());
    }

    private void NavStartHandler(EEvent evt, object?[]? args) =>
        ObjectModel?.SetMoveTarget(EMoveTarget_Type.EMoveTarget_Pos, null, (Vector3)args![0]!);

    private void NavEndHandler(EEvent evt, object?[]? args) => ObjectModel?.CancelMoveTarget();
}
