/*
 * Builds a stage of small moving samples in two rows with a caption under each, and below it the
 * controls that act on them. Build makes the stage and points its camera first, because the
 * captions are placed by what that camera sees; it then adds the samples and last the controls,
 * which use the beam and the camera. The fields keep what the helpers, the control handlers and
 * Check need after that, so Check relies on a finished Build. Check works the page as a user would
 * and finds objects by the names given here.
 */
using System.Collections;
using Sample.Art;

namespace Sample.Gallery;

/// <summary>The small behaviours that artists put on effects, pictures, buttons and cameras, each with something to show.</summary>
public sealed class BehavioursPage : IGalleryPage
{
    /// <summary>
    /// The distance between two columns in units of the stage.
    /// </summary>
    private const float Column = 1.75f;

    /// <summary>
    /// Set by ShowMovers; the handler of the slider and Check use it later.
    /// </summary>
    private QVEffectDiyScale beam = null!;
    private GalleryStage stage = null!;
    private SceneObject parent = null!;
    private WidgetKit kit = null!;

    public string Title => "Behaviours";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        (this.parent, this.kit) = (parent, kit);
        // The pack names the effect that ShowMovers places later; an asset placed on this stage
        // belongs in this list.
        stage = new GalleryStage(parent, kit, GalleryStage.Pack("behaviours", ["Art/Effects/lantern_burst_flight"], new Builder.MaterialMaker(), new Builder.PropMaker(), new Builder.EffectMaker()));
        stage.Camera.Background = GallerySkin.Night;
        // Must come before the samples, since Name asks the camera where each caption goes and
        // does so once.
        stage.Look(new Vector3(0, 1.45f, 11), new Vector3(0, 1.45f, 0), 24);
        var sun = new SceneObject("Light", stage.Root) { LocalEulerAngles = new Vector3(40, 205, 0) };
        sun.AddComponent<Light>();

        ShowTextures();
        ShowMovers();
        ShowEdges();
        AddControls();
    }

    /// <summary>
    /// Hands on each step of a click or a wait, so that whoever runs the check can let the page
    /// move on in between.
    /// </summary>
    public IEnumerable Check(GalleryUser user)
    {
        var lantern = SceneObject.FindActive<QVEffectAutoMove>()!.Owner;
        foreach (var step in user.Click(user.Find<Button>("Launch").Owner))
            yield return step;
        var start = lantern.LocalPosition.y;
        foreach (var step in GalleryUser.Wait(100))
            yield return step;
        // Launch destroyed the old lantern and made another, so the moving one has to be looked up
        // again.
        lantern = SceneObject.FindActive<QVEffectAutoMove>()!.Owner;
        user.Expect(lantern.LocalPosition.y > start + 0.8f, "the lantern should rise");

        // The first entry of diyDatas is the ray, whose length shows the distance; ShowMovers must
        // keep it in first place.
        var before = beam.diyDatas[0].Obj!.LocalScale.x;
        var slider = user.Find<Slider>("Slider").Owner;
        foreach (var step in user.Click(slider, 70))
            yield return step;
        user.Expect(beam.diyDatas[0].Obj!.LocalScale.x > before, "the beam should grow with the distance");

        // Cast brings both sequences to one element type so that Concat can join them; the wait
        // comes after the click.
        foreach (var step in user.Click(user.Find<Toggle>("Mask").Owner).Cast<object>().Concat(GalleryUser.Wait(30).Cast<object>()))
            yield return step;
        user.Expect(stage.Camera.GetComponent<MaskEffect>()!.IsRunning, "the mask should be on");

        // No control moves the ribbon, so one step without input has to be enough to shift its
        // picture.
        var ribbon = user.Find<TextureWidget>("Ribbon");
        var shown = ribbon.UvRect.y;
        yield return null;
        user.Expect(ribbon.UvRect.y > shown, "the ribbon should run");
    }

    private void ShowTextures()
    {
        var single = Panel("SingleUV", 0, 1, GalleryPictures.Waves(GallerySkin.Coral, GallerySkin.Cream)).AddComponent<SingleUV>();
        // This sample gets its movement from outside: the tween writes the offset back and forth
        // between its first value and 0.5.
        Tweens.To(() => single.mainTextureOffset, value => single.mainTextureOffset = value, new Vector2(0.5f, 0), 1.2f)
            .SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.Yoyo).SetTarget(single);
        Panel("SMUVScroller", 1, 1, GalleryPictures.Waves(Palette.Lagoon, Palette.Sky)).AddComponent<SMUVScroller>().speedY = 0.4f;

        var foam = Panel("effect_FoamaddUVScroller2", 2, 1, GalleryPictures.Waves(Palette.Ember, Palette.Lantern));
        foam.GetComponent<MeshRenderer>()!.Material!.SetTexture("_Cutout", GalleryPictures.Flames());
        var scroller = foam.AddComponent<effect_FoamaddUVScroller2>();
        (scroller.speedY, scroller.speedY2, scroller.speedX2) = (-0.3f, -0.7f, 0.1f);

        Panel("UVdh", 3, 1, GalleryPictures.MoonPhases(4)).AddComponent<UVdh>();
    }

    private void ShowMovers()
    {
        // Wheel and follower share one cell, 0.45 to each side of its middle, which leaves a gap
        // of 0.4 between boxes 0.5 wide. They share one caption too.
        var wheel = Box("Wheel", 4, 1, Palette.Leaf, new Vector3(0.5f, 0.5f, 0.2f), -0.45f);
        // A full turn ends in the position where it began, so the loop shows no jump.
        var turn = wheel.AddComponent<RotationTween>();
        (turn.To, turn.Style, turn.Duration) = (new Vector3(0, 0, -360), TweenStyle.Loop, 4);
        Box("QVFollowRotation", 4, 1, Palette.Honey, new Vector3(0.5f, 0.5f, 0.2f), 0.45f).AddComponent<QVFollowRotation>().target = wheel;
        Name("QVFollowRotation", 4, 1);

        // The page opens with a lantern under way; the button calls the same method again.
        Launch();
        Name("QVEffectAutoMove", 2, 0);

        var (x, y) = Place(3.5f, 0);
        var ray = Box("Ray", 3.5f, 0, Palette.Lantern.Glowing(), new Vector3(0.5f, 0.08f, 0.08f), 0);
        var sparks = stage.Place("Art/Effects/lantern_burst_flight", new Vector3(x, y, 0));
        sparks.LocalEulerAngles = new Vector3(0, 90, 0);
        beam = sparks.AddComponent<QVEffectDiyScale>();
        beam.mDis = 1;
        // For the ray, x starts at 0 and has the one part of companyValueVec3 that is not 0, so it
        // grows in length while y and z stay at 1. Each particle system of the effect gets an
        // entry for its start size, from those present at this moment.
        beam.diyDatas =
        [
            new()
            {
                Obj = ray,
                mComponentType = QVEffectDiyScaleData.ComponentType.SceneObject,
                mPropertyType = QVEffectDiyScaleData.PropertyType.LocalScale,
                mValueType = QVEffectDiyScaleData.valueType.eVector3,
                initValueVec3 = new Vector3(0, 1, 1),
                companyValueVec3 = Vector3.Right,
            },
            .. sparks.GetComponentsInChildren<ParticleSystem>().Select(static part => new QVEffectDiyScaleData
            {
                Obj = part.Owner,
                mComponentType = QVEffectDiyScaleData.ComponentType.ParticleSystem,
                mPropertyType = QVEffectDiyScaleData.PropertyType.StartSize,
                initValueFloat = 0.05f,
                companyValueFloat = 0.12f,
            }),
        ];
        Name("QVEffectDiyScale", 3.5f, 0);
    }

    /// <summary>An outline tears open at the edges of a box until its mesh is mended.</summary>
    private void ShowEdges()
    {
        // Both boxes get the same size, turn and outline, and the second one also CubeMeshDeal, so
        // what differs between them is its work.
        foreach (var (column, name) in new[] { (0, "hard edges"), (1, "CubeMeshDeal") })
        {
            var box = Box(name, column, 0, Palette.Rose, new Vector3(0.75f, 0.75f, 0.75f), 0);
            box.LocalEulerAngles = new Vector3(25, 35, 0);
            // Box makes a new material for each call, so the outline set here stays on this box.
            var material = box.GetComponent<MeshRenderer>()!.Material!;
            material.SetFloat("_Outline", 4);
            material.SetColor("_OutlineColor", Palette.Cream);
            if (column == 1)
                box.AddComponent<CubeMeshDeal>();
            Name(name, column, 0);
        }
    }

    private void AddControls()
    {
        kit.Button(parent, "Launch", -330, -202, 180, Launch, "button_leaf");
        var distance = kit.Slider(parent, -110, -196, 180);
        // Set before the handler is added, so it does not call UpdataScale. It fits the beam as
        // built: 0.4 + 0.3 * 2 is 1, the value of mDis. The whole slider runs from 0.4 to 2.4.
        distance.Value = 0.3f;
        distance.Changed += () => beam.UpdataScale(0.4f + distance.Value * 2);
        kit.Label(parent, "Distance", -110, -226, 180, 24, 16, GallerySkin.Ink);
        Pass<ImageEffectBloom>("Bloom", -202, static bloom => (bloom.intensity, bloom.BlurSize) = (1.5f, 2));
        Pass<MaskEffect>("Mask", -250, static mask => mask.UseMaterial = new Material("Image/Mask"));

        var ribbon = kit.Add<TextureWidget>(parent, "Ribbon", 330, -226, 60, 84, 2);
        ribbon.MainTexture = GalleryPictures.Waves(GallerySkin.Leaf, GallerySkin.Gold);
        ribbon.Owner.AddComponent<QVLoopTex>().Speed = 2;
        kit.Label(parent, "QVLoopTex", 330, -280, 120, 22, 14, GallerySkin.Ink);

        var pressed = kit.Sprite(parent, "button", -330, -256, 180, 44, 1).Owner;
        pressed.Name = "QVClickAnimation";
        kit.Label(pressed, pressed.Name, 0, 2, 170, 30, 16, Color.White);
        WidgetCollider.Add(pressed);
        UIEventListener.Get(pressed).onClick = static _ => { };
    }

    /// <summary>Switches what changes the finished picture of the stage, and nothing of the page around it.</summary>
    private void Pass<T>(string name, float y, Action<T> set) where T : ImagePass, new()
    {
        // The pass is switched off and given its settings before the toggle exists, so the stage
        // starts without it. Each pass has its own toggle, and both can be on together.
        var pass = stage.Camera.AddComponent<T>();
        pass.Enabled = false;
        set(pass);
        var toggle = kit.Toggle(parent, name, 60, y);
        toggle.Changed += () => pass.Enabled = toggle.Value;
    }

    private void Launch()
    {
        // The name is how the last lantern is found, so there is one at a time; on the first call
        // there is none to destroy.
        stage.Root.Find("Lantern")?.Destroy();
        var lantern = Box("Lantern", 2, 0, Palette.Honey.Glowing(0.7f), new Vector3(0.3f, 0.4f, 0.3f), 0);
        // Starts at 0.55 - 0.4 = 0.15, which leaves room for the rise of 0.9 below the upper row
        // at 2.65.
        lantern.LocalPosition -= new Vector3(0, 0.4f, 0);
        var move = lantern.AddComponent<QVEffectAutoMove>();
        (move.delayTime, move.totalTime, move.dir, move.mDis) = (0.4f, 1.1f, Vector3.Up, 0.9f);
    }

    /// <summary>
    /// Column 0 stands at x = 3.5, column 2 at 0 and column 4 at -3.5; row 0 is at y = 0.55 and row
    /// 1 at 2.65. A column may be a fraction: 3.5 gives -2.625.
    /// </summary>
    private static (float X, float Y) Place(float column, int row) => ((2 - column) * Column, 0.55f + row * 2.1f);

    private SceneObject Panel(string name, int column, int row, Texture picture)
    {
        var (x, y) = Place(column, row);
        // Scrolling moves the picture past its edge, where it has to begin again instead of
        // stretching its last pixels.
        picture.Wrap = TextureWrap.Repeat;
        var panel = new SceneObject(name, stage.Root) { LocalPosition = new Vector3(x, y, 0) }.AddComponent<MeshRenderer>();
        panel.Mesh = GalleryPictures.Plate(1.2f);
        panel.SharedMaterials = [new Material("Unlit/Transparent") { MainTexture = picture }];
        Name(name, column, row);
        return panel.Owner;
    }

    /// <summary>
    /// Puts the size into the mesh and not into LocalScale, which stays free for behaviours that
    /// change it, as with the ray. The value of aside moves the box but not the caption, which Name
    /// sets under the middle of the cell.
    /// </summary>
    private SceneObject Box(string name, float column, int row, Color color, Vector3 size, float aside)
    {
        var (x, y) = Place(column, row);
        var box = new SceneObject(name, stage.Root) { LocalPosition = new Vector3(x + aside, y, 0) }.AddComponent<MeshRenderer>();
        (box.Mesh, box.SharedMaterials) = (new Model().Block(0, Vector3.Zero, size, color).ToMesh(), [new Material("Toon")]);
        return box.Owner;
    }

    private void Name(string text, float column, int row)
    {
        var (x, y) = Place(column, row);
        // Takes a point 0.82 below the middle of the cell to page units, as if the stage filled
        // 880 by 450 around (0, 62): the viewport point (0.5, 0.5) lands at (0, 62), and x = 1 at
        // 440.
        var point = stage.Camera.WorldToViewport(new Vector3(x, y - 0.82f, 0));
        kit.Label(parent, text, (point.x - 0.5f) * 880, 62 + (point.y - 0.5f) * 450, 200, 20, 13, GallerySkin.Cream);
    }
}
