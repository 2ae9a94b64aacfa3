namespace Game.Tests;

/// <summary>A use on stage, from the way to the target to the way back.</summary>
public sealed class SkillActionTests : IDisposable
{
    private const uint User = 11;
    private const uint Target = 21;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly BattleDisplayerMgr stage = BattleDisplayerMgr.instance;
    private readonly CfgMagicEffect look = new() { id = 5, MagicTime = "0.5", TargetEffectDelay = [0, 0, 0], TranslateDelay = "0" };

    public SkillActionTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgMagicBaseMgr.list.Add(new() { id = 5, type = 5, target = 1 });
        tables.cfgMagicEffectMgr.list.Add(look);
        tables.cfgEudemonBaseMgr.list.Add(new() { id = 1 });
        tables.cfgGameParamMgr.list.Add(new() { ID = (uint)GameParam_Define.Battle_Unit_Dist, Value = 2 });
        tables.cfgBattlePosFormationMgr.list.Add(new() { id = 100, position = [default, new(5, 0, 0), default, default, default, default], CameraID = new uint[6] });
        tables.Init();
        tables.Analyze(null);
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.Init();
        GameInstance.model.magics.Init();
        QVScene.SetNoFilter(true);
        Stand(User, EBattleGroupType.eBattleGroup_Left);
        Stand(Target, EBattleGroupType.eBattleGroup_Right);
    }

    private static BattleModel battle => GameInstance.model.battle;

    public void Dispose()
    {
        QVScene.SetNoFilter(false);
        battle.LeaveFight();
        log.Dispose();
        folders.Dispose();
    }

    [Theory]
    [InlineData(1, 3)] // runs up to two units before the target
    [InlineData(3, -5)]
    public void The_skill_hits_where_its_user_must_be_and_the_user_returns(int way, float place)
    {
        look.UseWay = way;
        var (hit, round) = Use(ESkillFuncType.eSFuncType_Normal_1);
        var ends = 0;
        stage.Play(round, 0, -1, () => ends++);
        Assert.True(StepUntil(() => hit.User != null));
        Assert.Equal(place, hit.User!.Value.x, 0.001f);
        Assert.True(StepUntil(() => ends > 0));
        Assert.Equal(-5, battle.GetBattleObjectByID(User)!.Position.x);
        StepUntil(static () => false, 30);
        Assert.Equal(1, ends);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Before_a_unique_skill_the_scenery_darkens_until_it_is_over_or_the_battle_is_left(bool isLeft)
    {
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var (hit, round) = Use(ESkillFuncType.eSFuncType_Unique);
        var start = Clock.Now;
        stage.Play(round, 0, -1, null);
        Assert.True(StepUntil(() => hit.User != null));
        Assert.True(camera.GetComponent<MaskEffect>() is { Enabled: true });
        Assert.InRange(Clock.Now - start, MaskEffect.TotalChangeTime, MaskEffect.TotalChangeTime + 0.2f);
        if (isLeft)
            battle.LeaveFight();
        Assert.True(StepUntil(stage.IsEnd));
        Host.Step();
        Assert.False(camera.GetComponent<MaskEffect>() is { Enabled: true });
    }

    [Fact]
    public void Who_acts_without_having_entered_takes_the_place_first()
    {
        var (hit, round) = Use(ESkillFuncType.eSFuncType_Normal_1);
        stage.DestroyBattleObject((uint)EBattleGroupType.eBattleGroup_Left, 2);
        var user = battle.GetBattleObjectByID(User)!;
        user.MaxHp = 10;
        user.Hp = 10;
        stage.Play(round, 0, -1, null);
        Assert.True(StepUntil(() => hit.User != null));
        Assert.True(StepUntil(stage.IsEnd));
        Assert.Same(user, stage.GetBattleObjectByID(User));
    }

    private (Hit Hit, BattleRoundInfo Round) Use(ESkillFuncType kind)
    {
        var round = new BattleRoundInfo(stage);
        var action = round.AddBattleAction();
        (action.attackBattleID, action.mainTargetID, action.isFirstAttack) = (User, Target, false);
        var use = action.m_curSkill;
        (use.attackID, use.mainTargetID, use.skillID) = (User, Target, 5);
        use.skillDef!.FuncType = kind;
        use.mTargetList.Add(Target);
        use.AddDamageEvent(1, action.Action_DamageHandle);
        use.InitSkillDisplay();
        return (action.AddSkillEffectData<Hit>(use, 1), round);
    }

    private bool StepUntil(Func<bool> isDone, int most = 300)
    {
        for (var i = 0; i < most && !isDone(); i++)
        {
            Host.Step();
            stage.Display();
        }
        return isDone();
    }

    private void Stand(uint id, EBattleGroupType side)
    {
        var team = new SC_SingleBattleObjectData { ownerID = id, pos = 2, formationID = 100 };
        team.signalObjData.Add(new() { idRole = id, idEudType = 1, groupType = side, belongObj = team });
        battle.cacheBattleObject.signalObjData.Add(team);
        stage.AppearCharacter(battle.CreateEudemon(team.signalObjData[0], false)!, false);
    }

    private sealed class Hit : SkillEffectData_Base
    {
        /// <summary>Where the user stood when the skill hit.</summary>
        public Vector3? User { get; private set; }

        public override void ImmediateHandler() => User ??= curSkill!.attacker!.Position;
    }
}
