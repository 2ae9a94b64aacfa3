/*
 * Drives QVObjectModel through its events, as the game does, and checks where bodies, weapons,
 * mounts, effects and head boards end up. SampleClient serves small templates whose bone offsets
 * make the expected positions easy to add up. Compose sends the first events without a step, so
 * tests can send more while the body still loads; Settle then lets the loads finish. Tables and
 * templates are set up in the constructor, since models look them up through the shared
 * GameInstance and ResourceManager.
 */
namespace Game.Tests;

public sealed class ModelTests : IDisposable
{
    /// <summary>
    /// Heights add up along the tree: Bip01 is at 1, Bone_Staff also at 1 but 0.5 aside, Bone_Mount
    /// at 1.5 and Bone_Zuoqi at 0.75.
    /// </summary>
    private const string Figure = """
        Figure
          [Animation]
          [CapsuleCollider] center: 0 1 0, radius: 0.5, height: 2
          "Bip01"
            position: 0 1 0
            "Bone_Staff"
              position: 0.5 0 0
            "Bone_Mount"
              position: 0 0.5 0
              rotation: 0 180 0
            "Bone_Zuoqi"
              position: 0 -0.25 0
        """;

    /// <summary>
    /// Tall is a Figure whose staff bone is 1 higher, and its root keeps the name Figure. Nothing
    /// is the body shown for a hidden model.
    /// </summary>
    private readonly SampleClient client = new("""
        Model
          1     Templates/Figure
          2     Templates/Tall
          3     Templates/Staff
          4     Templates/Figure
          2000  Templates/Nothing
        Effect
          5        Templates/Staff
          6        Templates/Ring
          1000002  Templates/Staff
        UIPanel
          1  Templates/Board
        """,
        ("Templates/Board.template", "Board\n  layer: 8\n  [ObjectHead]\n  2D\n    active: no\n"),
        ("Templates/Figure.template", Figure),
        ("Templates/Tall.template", Figure.Replace("0.5 0 0", "0.5 1 0")),
        ("Templates/Staff.template", "Staff\n"),
        ("Templates/Ring.template", "Ring\n"),
        ("Templates/Nothing.template", Figure.Replace("Figure", "Nothing")));

    public ModelTests()
    {
        GameInstance.confgis = new DBConfigManager();
        // The row goes straight into the lookup, so the tables need neither Init nor Analyze.
        GameInstance.confgis.cfgMountMgr.ItemTable.Add(7, new CfgMount { MountIndex = 7, MountName = "goat", ModelId = 4, MountType = 2, scale = 1 });
        foreach (var id in new uint[] { 1, 2 })
        {
            // The clips are set on the loaded template, and the bodies copied from it later have
            // them too.
            var template = (SceneObject)client.Load("Model", id).res!;
            template.GetComponent<Animation>()!.Clips = [Clip("Idle"), Clip("Run"), Clip("RideIdle")];
        }

        // One key that holds the scale at 1 is enough, as the tests ask which clip runs and not
        // what it moves.
        static AnimationClip Clip(string name) => new(1, [new AnimationTrack("", TrackKind.Scale, [0], [new Vector4(1, 1, 1, 0)])]) { Name = name, Mode = PlayMode.Loop };
    }

    public void Dispose() => client.Dispose();

    private static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{expected} is not {actual}");

    private static void Settle() => Host.Step(20);

    /// <summary>
    /// No frame passes in here, so the body isn't loaded yet when the model is returned.
    /// </summary>
    private static QVObjectModel Compose(uint body)
    {
        var model = new QVObjectModel();
        model.HandleEvent(EModelEvent.evtModelId, [body, false, true, 0u]);
        model.HandleEvent(EModelEvent.evtPosition, [new Vector3(3, 0, 0)]);
        return model;
    }

    private static SceneObject? Weapon(QVObjectModel model) => model.mainModel!.GetSkeleton(ESkeleton.eWeapon)!.Find("role_weapon");

    [Fact]
    public void What_hangs_on_a_model_and_how_it_moves_outlive_another_look_and_hiding()
    {
        var ring = new SceneObject("ring");
        var model = Compose(1);
        // The ring, the weapon and the animation are all asked for before there is a body to take
        // them.
        model.HandleEvent(EModelEvent.evtAttachGo, [ESkeleton.eWeapon, ring, new Vector3(0, 1, 0), Vector3.Zero]);
        model.HandleEvent(EModelEvent.evtWeaponId, [3u]);
        model.HandleEvent(EModelEvent.evtAnimation, [EAnimName.Run, 2f, false]);
        Settle();
        Check("Figure", 0);

        model.HandleEvent(EModelEvent.evtModelId, [2u, false, true, 0u]);
        Settle();
        Check("Figure", 1);

        model.HandleEvent(EModelEvent.evtVisibleModel, [false]);
        Settle();
        // Hiding exchanges the body for Nothing, which has the same bones, so the weapon can go on
        // hanging there unseen.
        Assert.Equal("Nothing", model.mainModel!.ResourceName);
        Assert.False(Weapon(model)!.ActiveInHierarchy);
        model.HandleEvent(EModelEvent.evtVisibleModel, [true]);
        Settle();
        Check("Figure", 1);

        // The hand is at 3 + 0.5 aside and 1 high, or 2 with Tall, and the ring hangs 1 above it.
        // Clip and speed must also pass to each new body.
        void Check(string name, float hand)
        {
            Assert.Equal(name, model.mainModel!.ResourceName);
            Near(new Vector3(3.5f, 2 + hand, 0), ring.Position);
            Near(new Vector3(3.5f, 1 + hand, 0), Weapon(model)!.Position);
            Assert.True(Weapon(model)!.ActiveInHierarchy);
            var run = model.mainModel.GetSkeleton(ESkeleton.eRealModel)!.GetComponent<Animation>()!["Run"]!;
            Assert.Equal((true, 2f), (run.Enabled, run.Speed));
        }
    }

    [Fact]
    public void A_rider_sits_on_the_saddle_and_gets_off_where_the_mount_stands()
    {
        var ring = new SceneObject("ring");
        var model = Compose(1);
        model.HandleEvent(EModelEvent.evtDirection, [new Vector3(0, 90, 0), false]);
        Settle();
        model.HandleEvent(EModelEvent.evtAttachGo, [ESkeleton.eMainObject, ring, Vector3.Zero, Vector3.Zero]);
        model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)7]);
        Settle();
        var (mount, figure) = (model.mountModel!, model.mainModel!.GetSkeleton(ESkeleton.eRealModel)!);
        // The saddle bone of the mount is at 1.5 and the seat bone of the rider at 0.75, so the
        // rider is lifted by the difference of 0.75.
        Near(new Vector3(3, 0.75f, 0), figure.Position);
        // Bone_Mount is turned by half a circle, yet the rider has to look where the mount looks.
        Near(mount.GetSkeleton(ESkeleton.eRealModel)!.Forward, figure.Forward);
        Assert.Equal(EAnimName.RideIdle, model.GetCurAnimName());
        // What hangs on the main object stays on the ground and isn't lifted with the figure.
        Near(new Vector3(3, 0, 0), ring.Position);

        model.HandleEvent(EModelEvent.evtPosition, [new Vector3(5, 0, 0)]);
        // The index in use is sent again, which must neither rebuild the mount nor unseat the
        // rider.
        model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)7]);
        Assert.Same(mount, model.mountModel);
        Near(new Vector3(5, 0.75f, 0), figure.Position);

        model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)0]);
        Settle();
        Near(new Vector3(5, 0, 0), figure.Position);
        // The direction of 90 degrees set before mounting holds again after getting off.
        Near(Vector3.Right, figure.Forward);
        // The ring must be back under the main model's object, or it would have gone with the
        // mount.
        Assert.Equal((EAnimName.Idle, model.mainModel.m_gameObject), (model.GetCurAnimName(), ring.Parent!.Parent));
        Assert.Null(SceneObject.FindActive("_mount_goat"));
    }

    [Fact]
    public void Ring_and_aura_come_back_with_the_next_body()
    {
        // The script answers in place of the game's own. Its 6 is the id of Ring in the Effect
        // list, and the 5 selected below is Staff.
        LuaScriptMgr.Instance.lua.Run("EudemonModel = { GetAwakeStep = function() return 1, 6, 1 end }", "test");
        var model = Compose(1);
        model.HandleEvent(EModelEvent.evtSelect, [5u, true]);
        model.HandleEvent(EModelEvent.evtAwakeEffect, [9u]);
        // The first round checks the effects on the first body; its end takes the body away and
        // brings one back, and the second round checks that both effects returned.
        for (var body = 1u; body <= 2; body++)
        {
            Host.Step(60);
            Assert.Equal(["Ring", "Staff"], new[] { "Ring", "Staff" }.Where(static name => SceneObject.FindActive(name) != null));
            model.HandleEvent(EModelEvent.evtModelId, [0u, false, true, 0u]);
            model.HandleEvent(EModelEvent.evtModelId, [1u, false, true, 0u]);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(30)]
    public void Changes_in_quick_succession_and_an_early_end_leave_nothing_behind(int frames)
    {
        // The first life may make what later ones share.
        var left = new int[2];
        for (var life = 0; life < left.Length; life++)
        {
            // Both resources are unloaded so that the second life has to load them again and goes
            // through the same course as the first.
            ResourceManager.DisposeAndUnload("Model", 3);
            ResourceManager.DisposeAndUnload("Model", 4);
            var model = Compose(1);
            // The second id follows at once, so the load of the first is overtaken and its result
            // must be dropped.
            foreach (var evt in new[] { EModelEvent.evtWeaponId, EModelEvent.evtHeadId })
            {
                model.HandleEvent(evt, [3u]);
                model.HandleEvent(evt, [4u]);
            }
            model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)7]);
            model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)0]);
            model.HandleEvent(EModelEvent.evtMountIndex, [(ushort)7]);
            // The model ends before a frame has passed, shortly after loading began, or when
            // everything is there.
            Host.Step(frames);
            // After 30 frames the loads are through, and the bone must carry one weapon, not both.
            if (frames == 30)
                Assert.Single(model.mainModel!.GetSkeleton(ESkeleton.eWeapon)!.Children);
            model.HandleEvent(EModelEvent.evtDestroy, []);
            Settle();
            left[life] = SceneObject.CountAll();
        }
        Assert.Equal(left[0], left[1]);
    }

    [Fact]
    public void What_a_creature_wears_while_it_grows_into_view_has_its_size()
    {
        // The key 9 is the last argument of evtModelId below. It hangs effect 5 on the weapon bone
        // at 0.6 of the body's size.
        GameInstance.confgis.cfgEudemonBoneEffectMgr.ItemTable.Add(9, [new CfgEudemonBoneEffect { id = 9, bones_id = (uint)ESkeleton.eWeapon, effect_id = 5, Size_ratio = 0.6f }]);
        var ring = new SceneObject("ring");
        var model = new QVObjectModel();
        // The body is loaded and dressed at a hundredth of its size. If anything made up for that
        // scale when it was attached, it would be far too big once the body has grown.
        model.HandleEvent(EModelEvent.evtScale, [0.01f]);
        model.HandleEvent(EModelEvent.evtModelId, [1u, true, true, 9u]);
        model.HandleEvent(EModelEvent.evtAttachGo, [ESkeleton.eMainObject, ring, Vector3.Zero, Vector3.Zero]);
        Settle();
        var shadow = model.mainModel!.m_gameObject!.Children.Single(static child => child.Name.StartsWith("Effect_1000002"));
        var glow = model.mainModel.GetSkeleton(ESkeleton.eWeapon)!.GetComponentInChildren<Engine.EffectScale>()!;
        model.HandleEvent(EModelEvent.evtScale, [1f]);
        Assert.Equal((1, 1, 0.6f), (MathF.Round(ring.WorldScale.x, 3), MathF.Round(shadow.WorldScale.x, 3), MathF.Round(glow.Scale, 3)));

        model.HandleEvent(EModelEvent.evtScale, [0.5f]);
        // The second body arrives while the scale is already 0.5, and the ring that moves over to
        // it must take that size.
        model.HandleEvent(EModelEvent.evtModelId, [2u, true, true, 9u]);
        Settle();
        Assert.Equal(0.5f, ring.WorldScale.x, 0.001f);
    }

    [Fact]
    public void Who_has_shrunk_away_leaves_no_effect_at_full_size()
    {
        // Buff 20 leads to row 21, and that to one copy of effect 5 on the weapon bone.
        GameInstance.confgis.cfgBuffBaseMgr.ItemTable.Add(20, new CfgBuffBase { id = 20, type = 2, effect_id = 21 });
        GameInstance.confgis.cfgBuffEffectMgr.ItemTable.Add(21, new CfgBuffEffect { id = 21, EffectOnAttach = 5, EffectNumOnAttach = 1, EffectSkeOnAttach = (int)ESkeleton.eWeapon });
        var creature = new Character(7);
        creature.SetModel(EModelCtrlType.eModelCtrl_Original, 1);
        creature.Appear();
        Settle();
        creature.buffGroup.AddBuff(20, 1, true, 0, null);
        var flame = creature.GetSkeleton(ESkeleton.eWeapon)!.Children.Single();
        // Shrinking and disappearing come in the same frame, with no step between them, so the
        // flame must take the new size at once.
        creature.Scale = 0.01f;
        creature.DisAppear();
        // It is still drawn in this frame.
        Assert.Equal(0.01f, flame.WorldScale.x, 0.001f);
    }

    [Fact]
    public void A_board_shows_while_it_is_wanted_and_its_owner_is_on_the_screen()
    {
        GameInstance.ui.RegiestUI(1, new ObjectHeadMediator(), EUIAnchor.eCenter, 0);
        GameInstance.ui.InitRes();
        var camera = new SceneObject("Camera") { LocalPosition = new Vector3(0, 1, -10) }.AddComponent<Camera>();
        // Each camera draws one layer, the world camera the bodies and the other the boards.
        camera.CullingMask = 1 << ELayer.Layer_GameObject;
        new SceneObject("UI Camera").AddComponent<Camera>().CullingMask = 1 << ELayer.Layer_UI_2D;
        // Both ask before the template is there.
        var models = new[] { new QVObjectModel(), new QVObjectModel { mainQVGameObjID = 7 } };
        foreach (var model in models)
        {
            model.HandleEvent(EModelEvent.evtHeadBoardType, [1u]);
            model.HandleEvent(EModelEvent.evtModelId, [1u, false, true, 0u]);
        }
        Settle();
        // The board is named after the id of its object, here 7.
        var board = models[1].Head!;
        Assert.Equal(("7", true), (board.Owner.Name, IsShown()));
        Assert.True(models[0].Head!.Owner.Find("2D")!.ActiveInHierarchy);

        // So far aside, the body is out of the camera's view.
        models[1].HandleEvent(EModelEvent.evtPosition, [new Vector3(200, 0, 0)]);
        Host.Step(2);
        Assert.False(IsShown());
        // The wish to hide comes while the board is off the screen anyway. Coming back into view
        // must not override it.
        models[1].HandleEvent(EModelEvent.evtHudVisible, [false]);
        models[1].HandleEvent(EModelEvent.evtPosition, [Vector3.Zero]);
        Host.Step(2);
        Assert.False(IsShown());
        models[1].HandleEvent(EModelEvent.evtHudVisible, [true]);
        // No step is needed here: the wish takes effect at once.
        Assert.True(IsShown());
        // A hidden body takes its board away, and showing the body brings it back without a new
        // request.
        foreach (var isBodyShown in new[] { false, true })
        {
            models[1].HandleEvent(EModelEvent.evtVisibleModel, [isBodyShown]);
            Settle();
            Assert.Equal(isBodyShown, IsShown());
        }
        models[1].HandleEvent(EModelEvent.evtDestroy, []);
        Assert.Null(board.Alive());

        // The 2D part is inactive in the template, so finding it active means that the board has
        // switched it on.
        bool IsShown() => board.Owner.Find("2D")!.ActiveInHierarchy;
    }
}
