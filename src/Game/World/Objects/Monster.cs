namespace Game;

/// <summary>A monster that wanders where it came into the world, chases the hero when it sees him, and fights when it has him.</summary>
public class Monster : Character
{
    private const float MONSTER_SEE_DISTANCE = 8;
    private const float MONSTER_ATTACK_DISTANCE = 2;
    private const float GiveUpDistance = 16;
    private const uint MonsterSelectEffect = 900023;
    private const uint AngaryEffectID = 900011;
    private const uint ReturnEffect = 900015;

    /// <summary>Seconds between two walks while nobody is in sight, and how far they lead.</summary>
    private const float mRandomMoveDeltaTime = 5;
    private const float RandDist = 4;

    private readonly TimeCalc mTimer = new();
    private readonly CharStateMove.OnMoveDone rest;
    private bool m_IsSendAttackMsg;

    public Monster(uint id) : base(id)
    {
        ObjectType = EObjectType.Monster;
        rest = () => StopMove();
    }

    /// <summary>Chases the hero.</summary>
    public bool m_bBeAttacker { get; private set; }

    /// <summary>Where the monster belongs.</summary>
    public Vector3 mOrignPos { get; set; }

    public MonsterAppearInfo? mAppearInfo { get; private set; }

    /// <summary>The row of the monster's kind, for distances and speeds of its own.</summary>
    public XCfgMonsterGroup? mCfgGroup { get; set; }

    public void SetAppearData(MonsterAppearInfo info)
    {
        mAppearInfo = info;
        (Position, Direction, mOrignPos) = (info.Position, info.Direction, info.Position);
        m_bShowProject = info.bShowShadows;
    }

    public override void Breathe()
    {
        base.Breathe();
        var hero = GameInstance.hero;
        if (m_bBeAttacker)
            SegmentMoveTo(hero.Position, Speed, null, EAnimName.Run);
        else if (!mTimer.IsStart() || mTimer.CountTime(Clock.Delta))
            Wander();

        if (!m_bBeAttacker && IsHeroWithin(mCfgGroup?.SeeRadius ?? MONSTER_SEE_DISTANCE))
        {
            m_bBeAttacker = true;
            Speed = mCfgGroup?.RunSpeed ?? Speed;
            AttachGo(ESkeleton.eCapsuleTop, new QVG3dEffect(AngaryEffectID).m_gameObject);
        }
        if (!m_IsSendAttackMsg && IsHeroWithin(mCfgGroup?.AttackRadius ?? MONSTER_ATTACK_DISTANCE))
        {
            m_IsSendAttackMsg = true;
            QVLogicWorld.instance.subSceneManager.EnterFightScene();
        }
        if (m_bBeAttacker && XUtil.CalcDistanceXZ(Position, mOrignPos) >= (mCfgGroup?.FollowRadius ?? GiveUpDistance))
            GiveUp();
    }

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_Monster, this);
    }

    public override void QVOnMouseDown(int mouseCode, Vector3 clickPoint) => SendModelEvent(EModelEvent.evtSelect, [MonsterSelectEffect, true]);

    private void Wander()
    {
        if (!mTimer.IsStart())
            mTimer.BeginTimeCalc(mRandomMoveDeltaTime, false);
        var (sine, cosine) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        // The root spreads the points evenly over the circle.
        var distance = RandDist * MathF.Sqrt(Random.Shared.NextSingle());
        SegmentMoveTo(new Vector3(mOrignPos.x + cosine * distance, 0, mOrignPos.z + sine * distance), Speed, rest, EAnimName.Walk);
    }

    private void GiveUp()
    {
        StopMove();
        new QVG3dEffect(ReturnEffect).Position = Position;
        Position = mOrignPos;
        Speed = mCfgGroup?.MoveSpeed ?? Speed;
        m_bBeAttacker = false;
    }
}
