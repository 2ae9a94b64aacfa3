/*
 * Opens previews of models that are drawn into the texture of one widget, and checks how the
 * camera frames them, what is left once they close, and how a rider joins a mount. The constructor
 * fills the client with a small model table and gives the two templates solid bodies, so that
 * there is something to measure. Tests then open previews, mostly through the shared
 * ModelRTTMgr.instance, let frames pass with Host.Step, and look at the live cameras and scene
 * objects. As loading and fitting take frames, a check made without stepping first would see an
 * unfinished preview.
 */
namespace Game.Tests;

public sealed class PreviewTests : IDisposable
{
    /// <summary>
    /// The wide template is made from this text by replacing "height: 2" and "center: 0 1 0", so a
    /// change to either phrase here would silently leave both figures tall.
    /// </summary>
    private const string Figure = """
        Figure
          [CapsuleCollider] center: 0 1 0, radius: 0.3, height: 2
          Body
            [SkinnedRenderer]
          "Bip01 Head"
            position: 0 1.8 0
          "Bone_Mount"
            position: 0 1 0
        """;

    private readonly SampleClient client = new("""
        Model
          1  Templates/Tall
          2  Templates/Wide
          3  Templates/Tall
        """,
        ("Templates/Tall.template", Figure.Replace("Figure", "Tall")),
        ("Templates/Wide.template", Figure.Replace("Figure", "Wide").Replace("height: 2", "height: 0.5").Replace("center: 0 1 0", "center: 0 0.25 0")));

    /// <summary>
    /// All previews of a test share this widget, which is how one preview can be seen to replace or
    /// clear the picture of another.
    /// </summary>
    private readonly TextureWidget widget = new SceneObject("picture").AddComponent<TextureWidget>();

    public PreviewTests()
    {
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgMountMgr.ItemTable.Add(7, new CfgMount { MountIndex = 7, MountName = "goat", ModelId = 1, MountType = 2, scale = 1 });
        Dress(1, new Vector3(0.6f, 2, 0.4f));
        Dress(2, new Vector3(1, 0.5f, 1.6f));

        // Works on the loaded resource itself, not on a copy placed in the scene, so it has to run
        // before any preview is shown.
        void Dress(uint id, Vector3 size)
        {
            var body = ((SceneObject)client.Load("Model", id).res!).GetComponentInChildren<SkinnedRenderer>()!;
            // Centring the block at half its height puts its feet at zero: a size of 2 is centred
            // at 1 and reaches from 0 to 2, like the capsule in the template. Every vertex hangs
            // with full weight on bone 0, the body's own object, so the mesh moves with it.
            var mesh = new Sample.Art.Model().Block(0, new Vector3(0, size.y / 2, 0), size, Color.White).ToMesh();
            (mesh.BindPoses, mesh.BoneWeights) = ([Matrix.Identity], [.. mesh.Vertices.Select(static _ => new BoneWeight(0, 1))]);
            (body.Mesh, body.Bones) = (mesh, [body.Owner]);
        }
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void A_model_fills_its_picture_and_so_does_the_next()
    {
        var preview = Show(1);
        Host.Step(30);
        CheckFrame(2, 1);

        // The same preview gets the other model, so the camera has to be fitted afresh and not
        // keep the size it had for the tall one.
        preview.RefreshDynObject(2);
        Host.Step(30);
        CheckFrame(0.5f, 0.94f);

        // The expected half is the larger of half the height and half the diagonal of the
        // footprint. The tall block gives 2 / 2 = 1 against 0.36; the wide one gives 0.25 against
        // half the root of 1 + 1.6 * 1.6, about 0.94. Up to 6 percent of margin is allowed.
        void CheckFrame(float height, float half)
        {
            // Single also proves that no second camera draws into the same texture.
            var camera = Camera.All.Single(camera => camera.Target == widget.MainTexture);
            // The model's position is at its feet, so half the height is added to reach the
            // middle, which belongs near 0.5 in the viewport.
            var middle = camera.WorldToViewport(preview.ObjectModel!.Position + new Vector3(0, height / 2, 0));
            Assert.InRange(camera.OrthographicSize, half * 0.99f, half * 1.06f);
            Assert.InRange(middle.y, 0.46f, 0.54f);
            Assert.InRange(middle.x, 0.49f, 0.51f);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void Closed_previews_leave_nothing_behind(int frames)
    {
        // Unloading makes the first preview start with a model that is not in memory. With 0
        // frames it is closed before it has had any time to load, with 30 after it has been shown.
        ResourceManager.DisposeAndUnload("Model", 3);
        Host.Step();
        var before = SceneObject.CountAll();
        var pictures = new List<Texture?>();
        for (var i = 0; i < 50; i++)
        {
            // Even turns show a plain model and odd ones a rider on mount 7, so both kinds have to
            // clean up after themselves.
            var preview = i % 2 == 0 ? Show(3) : ModelRTTMgr.instance.AddHorseModelRTT(3, 7, widget, 1, Place, Vector3.Zero, Vector3.One, true, EAnimName.Idle, true,
                64, 0.7f)!;
            Host.Step(i == 0 ? frames : 1);
            // This may be null when the preview closes before it has a picture; such entries pass
            // the last check as they are.
            pictures.Add(widget.MainTexture);
            preview.DestoryModelRtt();
        }
        Host.Step(30);
        Assert.Equal((before, 0), (SceneObject.CountAll(), ModelRTTMgr.instance.Count));
        Assert.Null(widget.MainTexture);
        Assert.All(pictures, static picture => Assert.Null(picture.Alive()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_rider_sits_on_his_mount_whether_it_is_fitted_or_not(bool isFitted)
    {
        var preview = ModelRTTMgr.instance.AddHorseModelRTT(3, 7, widget, 1, Place, Vector3.Zero, Vector3.One, true, EAnimName.Idle, isFitted, 64, 0.7f)!;
        Host.Step(30);
        var mount = preview.ObjectModel!.GetSkeleton(ESkeleton.eMount)!;
        // The rider's body is looked for below the mount's own attachment point, and finding
        // exactly one shows that he was neither lost nor attached twice.
        Assert.Single(mount.GetComponentsInChildren<SkinnedRenderer>());
    }

    [Fact]
    public void A_mount_waits_for_no_rider_and_a_late_one_is_fitted_with_it()
    {
        // The model table has no such id, so this rider has no body to show and the mount must
        // appear without him.
        const uint unknown = 99;
        var (preview, rider) = (new SingleModelRTT(64, true), new QVG3dModel("Rider", unknown, false, 0));
        preview.ShowModel(1, widget, 1, Place, Vector3.Zero, Vector3.One, true, EAnimName.Idle, true, 0.7f, 0, rider);
        Host.Step(30);
        Assert.NotNull(widget.MainTexture);

        // Id 3 is in the table, so the rider gains a body after the mount has already been fitted.
        // He must then take over the preview's layer and the scale of 0.7 given to ShowModel.
        rider.RefreshDynObject(3);
        Host.Step(30);
        var body = Assert.Single(preview.ObjectModel!.GetSkeleton(ESkeleton.eMount)!.GetComponentsInChildren<SkinnedRenderer>()).Owner;
        Assert.Equal(ELayer.Layer_ModelRTT, body.Layer);
        Assert.Equal(0.7f, body.WorldScale.y, 3);
    }

    [Fact]
    public void A_second_speaker_takes_the_place_of_the_first()
    {
        for (var i = 0; i < 2; i++)
        {
            ModelRTTMgr.instance.AddSingleModel(1, widget);
            Host.Step(5);
        }
        Assert.Equal(1, ModelRTTMgr.instance.Count);
        var camera = Camera.All.Single(static camera => camera.Target != null);
        Assert.Same(camera.Target, widget.MainTexture);
        // A speaker is framed on the head, not on the middle of the body, so the head bone lies at
        // half the height of the picture.
        Assert.Equal(0.5f, camera.WorldToViewport(SceneObject.FindActive("Bip01 Head")!.Position).y, 3);
    }

    private static Vector3 Place => new(0, 0, 5);

    private SingleModelRTT Show(uint model) =>
        ModelRTTMgr.instance.AddModelRTTNew(model, widget, 1, Place, Vector3.Zero, Vector3.One, true, EAnimName.Idle, false, 64);
}
