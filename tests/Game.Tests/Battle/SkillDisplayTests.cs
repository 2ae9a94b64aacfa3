namespace Game.Tests;

public sealed class SkillDisplayTests : IDisposable
{
    private const uint User = 11;
    private const uint Near = 21;
    private const uint Far = 22;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly CfgMagicEffect look = new()
    {
        id = 5,
        AttackAnim = 4,
        TranslateDelay = "0 - MAT + 0.2",
        BulletVelocity = 10,
        TargetEffectDelay = [0.3f, 0, 0]
    };

    private Vector3? flewTo;
    private bool fliesOn;

    public SkillDisplayTests() => SetUpBattle();

    private void SetUpBattle()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgModelActionMgr.list.Add(new() { modelID = 7, action = 4, frame = 30 });
        tables.cfgMagicBaseMgr.list.Add(new() { id = 5, type = 5, target = 1 });
        tables.cfgMagicEffectMgr.list.Add(look);
        tables.cfgEudemonBaseMgr.list.Add(new() { id = 1 });
        tables.cfgBattlePosFormationMgr.list.Add(new()
        {
            id = 100,
            position = [new(2, 0, 0), new(3, 0, 0), new(8, 0, 0), default, default, default],
            CameraID = [0, 9, 0, 0, 0, 0],
        });
        tables.cfgCameraEffectMgr.list.AddRange(
        [
            new() { group = 8, time = "0", duration = "0.1", position = new(2, 3, -4), rotation = new(10, 20, 0), layerType = 3 },
            new() { group = 9, time = "0", duration = "0", position = new(0, 3, -5), rotation = new(12, 0, 0), fieldOfView = 50 },
        ]);
        tables.cfgFightCameraMgr.list.Add(new() { group = 10, tranTime = 0.5f, ease = 1 });
        tables.Init();
        tables.Analyze(null);
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.Init();
        GameInstance.model.magics.Init();

        Stand(User, 1000001, EBattleGroupType.eBattleGroup_Left, 2);
        Stand(Near, 10001, EBattleGroupType.eBattleGroup_Right, 2);
        Stand(Far, 10002, EBattleGroupType.eBattleGroup_Right, 3);
    }

    private static BattleModel battle => GameInstance.model.battle;

    public void Dispose()
    {
        battle.LeaveFight();
        log.Dispose();
        folders.Dispose();
    }

    [Theory]
    [InlineData(2, "0.8", new[] { Near }, 0.8f, 0.8f)] // 6 units at 10 a second, after 0.2
    [InlineData(2, "2", new[] { Near, Far }, 1.3f, 2f)] // the last bullet decides
    [InlineData(2, "0.8", new[] { Near, Far }, 1.3f, 1.3f)] // the display lasts until the hit
    [InlineData(1, "1", new[] { Near }, 0.5f, 1f)]
    [InlineData(3, "1", new uint[0], 0f, 1f)]
    [InlineData(0, "1", new[] { Near }, 0f, 1f)]
    public void A_use_hits_when_what_it_shows_arrives(int way, string length, uint[] targets, float hitTime, float end)
    {
        (look.UseWay, look.MagicTime) = (way, length);
        var (hits, ended) = Play(5, targets);
        Assert.Equal(hitTime, Assert.Single(hits), 0.02f);
        Assert.Equal(end, ended, 0.02f);
    }

    [Fact]
    public void A_bullet_lands_on_its_target_in_the_frame_of_its_hit()
    {
        using var client = new SampleClient("Model\n  7  Templates/Figure\nEffect\n  8  Templates/Figure", ("Templates/Figure.template", "Figure\n"));
        SetUpBattle();
        foreach (var id in (uint[])[User, Near])
            BattleDisplayerMgr.instance.AppearCharacter(battle.GetBattleObjectByID(id)!, false);
        Host.Step(20);
        (look.UseWay, look.MagicTime, look.BulletID, look.BulletRate) = (2, "2", 8, 1);
        look.TranslateDelay = "0 - MAT + 0.21";
        foreach (var velocity in (float[])[7, 9.7f, 11, 13.3f])
        {
            (look.BulletVelocity, flewTo) = (velocity, null);
            Play(5, [Near]);
            Assert.Equal((velocity, battle.GetBattleObjectByID(Near)!.Position.x, false), (velocity, flewTo?.x, fliesOn));
        }
    }

    [Theory]
    [InlineData(6, User)] // without a display row
    [InlineData(5, 99u)] // by nobody
    public void What_cannot_be_shown_happens_all_the_same(uint skill, uint user)
    {
        var (hits, ended) = Play(skill, [Near], user);
        Assert.Single(hits);
        Assert.InRange(ended, 0, 0.04f);
    }

    [Fact]
    public void Cameras_see_the_other_side_mirrored_and_go_home()
    {
        var rig = SetUpCamera();
        var playing = CoroutineManager.StartCoroutine(BattleHelper.PlayCameraAni(8, battle.GetBattleObjectByID(Near)!, null, 0, true, true));
        Assert.Equal((new Vector3(-2, 3, -4), -20f), (rig.Position, MathF.Round(rig.EulerAngles.y > 180 ? rig.EulerAngles.y - 360 : rig.EulerAngles.y, 3)));

        Assert.True(Host.StepUntil(() => playing.Done));
        // Behind the player's own stray, which looks along x.
        Assert.True(Vector3.Distance(new Vector3(-8, 3, 0), rig.Position) < 0.001f, $"{rig.Position}");
        BattleDisplayerMgr.instance.DestoryGrid();
    }

    [Theory]
    [InlineData(User, true)]
    [InlineData(Near, false)]
    public void The_camera_glides_home_from_the_players_side_and_cuts_from_the_other(uint user, bool glides)
    {
        var rig = SetUpCamera();
        CoroutineManager.StartCoroutine(BattleHelper.ResetCamera());
        var home = rig.Position;
        rig.Position = Vector3.Zero;
        var playing = CoroutineManager.StartCoroutine(BattleHelper.PlayFightCamera(10, battle.GetBattleObjectByID(user)!, null, 0, false, true));
        Host.Step(15);
        Assert.Equal(glides, rig.Position != Vector3.Zero);
        Assert.True(Host.StepUntil(() => playing.Done));
        Assert.True(Vector3.Distance(home, rig.Position) < 0.001f, $"{rig.Position}");
        BattleDisplayerMgr.instance.DestoryGrid();
    }

    private static SceneObject SetUpCamera()
    {
        AppRoot.instance = SceneObject.CreateAsleep("Root").AddComponent<LogicApp>();
        BattleDisplayerMgr.instance.ShowGrid(battle.GetGroupsFormationID());
        return QVCamera.instance.mainTransform = new SceneObject("Rig");
    }

    private (List<float> Hits, float End) Play(uint skill, uint[] targets, uint user = User)
    {
        var hits = new List<float>();
        var time = 0f;
        var use = new BattleMagicInfo { attackID = user, mainTargetID = Near, skillID = skill };
        use.mTargetList.AddRange(targets);
        use.AddDamageEvent(1, (_, _) =>
        {
            hits.Add(time);
            fliesOn = Flight() != null;
        });
        use.InitSkillDisplay();
        use.Start();
        for (; !use.IsEnd(); time += Clock.Delta)
        {
            Host.Step();
            use.Breath();
            flewTo ??= Flight()?.To;
        }
        use.End();
        return (hits, time);

        static EffectFlight? Flight() => SceneObject.FindActive<EffectFlight>();
    }

    private static void Stand(uint id, uint owner, EBattleGroupType side, uint place)
    {
        var team = new SC_SingleBattleObjectData { ownerID = owner, isSelf = id == User, pos = place, formationID = 100 };
        team.signalObjData.Add(new() { idRole = id, idEudType = 1, dwLookFace = 7, groupType = side, belongObj = team });
        battle.cacheBattleObject.signalObjData.Add(team);
        battle.CreateEudemon(team.signalObjData[0], false);
    }
}
