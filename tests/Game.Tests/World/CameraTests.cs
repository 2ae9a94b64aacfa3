/*
 * Checks the world camera: how it follows the hero within the level, zooms, hands the fighters'
 * layer between cameras, plays clips and moves to a pose. The constructor builds the rig and the
 * level's collider before it calls Init, AttachTo and InitVMR on the shared QVCamera, which look
 * for what stands in the scene. The tests then move the hero or call the camera directly and
 * compare positions relative to him.
 */
namespace Game.Tests;

/// <summary>The world camera on a level of 40 by 30 units, following someone on it.</summary>
public sealed class CameraTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly QVCamera camera = QVCamera.instance;
    private readonly SceneObject hero = new("Hero") { Position = new Vector3(20, 0, 15) };

    public CameraTests()
    {
        var app = SceneObject.CreateAsleep("LogicApp").AddComponent<LogicApp>();
        AppRoot.instance = app;
        var rig = new SceneObject("Rig", new SceneObject("Outside"));
        new SceneObject("Main Camera", rig) { Tag = Camera.MainTag }.AddComponent<Camera>().FieldOfView = 45;
        foreach (var name in new[] { "PreCamera", "TopCamera" })
            new SceneObject(name, rig).AddComponent<Camera>();
        // Centred on (20, 15) with a size of 40 by 30, the box covers x from 0 to 40 and z from 0
        // to 30.
        new SceneObject("Colliders", new SceneObject("CJ")) { Position = new Vector3(20, 0, 15) }.AddComponent<BoxCollider>().Size = new Vector3(40, 1, 30);
        camera.Init();
        camera.define = new CameraDefine();
        camera.AttachTo(hero, QVObjectModel.CAMERA_DEFAULT_POS);
        camera.InitVMR();
    }

    public void Dispose() => folders.Dispose();

    /// <summary>
    /// The first row is the middle of the level, where the camera keeps its full offset from the
    /// hero; the others are the four corners, where the edge holds it back.
    /// </summary>
    [Theory]
    [InlineData(20, 15)]
    [InlineData(0, 0)]
    [InlineData(40, 0)]
    [InlineData(40, 30)]
    [InlineData(0, 30)]
    public void The_view_ends_where_the_level_does(float x, float z)
    {
        hero.Position = new Vector3(x, 0, z);
        camera.Breathe();
        foreach (var corner in new[] { new Vector2(0, 0), new(Screen.Width, 0), new(0, Screen.Height), new(Screen.Width, Screen.Height) })
        {
            var ray = Camera.Main!.ScreenToRay(corner);
            // The point where the ray meets the ground at y = 0: from a height of 10 with a
            // direction y of -0.5 it lies 20 directions along.
            var seen = ray.origin - ray.direction * (ray.origin.y / ray.direction.y);
            Assert.InRange(seen.x, -0.1f, 40.1f);
            Assert.InRange(seen.z, -0.1f, 30.1f);
        }
        // Only at the edge does it leave the hero's side.
        Assert.Equal(x == 20, (camera.mainTransform!.Position - hero.Position - QVObjectModel.CAMERA_DEFAULT_POS).Magnitude < 0.01f);

        // However far his next step goes, it is at his side again.
        hero.Position = new Vector3(20, 0, 15);
        // A single call has to be enough, so the camera may not glide back over several frames.
        camera.Breathe();
        Assert.Equal(0, (camera.mainTransform.Position - hero.Position - QVObjectModel.CAMERA_DEFAULT_POS).Magnitude, 0.001f);
    }

    [Fact]
    public void On_a_level_smaller_than_the_view_the_top_of_the_screen_keeps_to_the_far_edge()
    {
        SceneObject.FindActive("CJ/Colliders")!.GetComponent<BoxCollider>()!.Size = new Vector3(2, 1, 2);
        // The bounds are taken up here, so a changed collider needs this call again.
        camera.InitVMR();
        hero.Position = new Vector3(20, 0, 16);
        camera.Breathe();
        var ray = Camera.Main!.ScreenToRay(new Vector2(0, Screen.Height));
        var seen = ray.origin - ray.direction * (ray.origin.y / ray.direction.y);
        // The box now spans x from 19 to 21 and z from 14 to 16. The camera looks towards falling
        // z, so the upper left corner of the screen shows the largest x and the smallest z.
        Assert.Equal(21, seen.x, 0.1f);
        Assert.Equal(14, seen.z, 0.1f);
    }

    [Fact]
    public void Zoom_goes_nearer_in_steps_and_keeps_its_side()
    {
        // The result tells whether the zoom changed: it cannot go farther out than at the start,
        // and after 0.5 and 0.3 it cannot go nearer either.
        Assert.False(camera.scroll(-0.1f));
        Assert.True(camera.scroll(0.5f));
        Assert.True(camera.scroll(0.3f));
        Assert.False(camera.scroll(0.3f));
        var offset = camera.mainTransform!.Position - hero.Position;
        Assert.Equal(0, offset.x, 0.001f);
        Assert.Equal(5.15f * 0.4f, offset.z, 0.001f);
        // Attaching anew resets the zoom.
        camera.AttachTo(hero, QVObjectModel.CAMERA_DEFAULT_POS);
        Assert.Equal(0, camera.WheelDelta);
    }

    [Fact]
    public void Fighters_are_drawn_by_one_camera_at_a_time()
    {
        // Called twice because a repeated call must change nothing; a mere toggle would undo
        // itself.
        for (var i = 0; i < 2; i++)
            camera.SetFightCameraLayer(false);
        // The shift binds tighter than "&", so this picks bit 9 out of each mask: 512 for the
        // camera that draws the fighters, 0 for the other.
        Assert.Equal((0, 1 << 9), (camera.mainCamera!.CullingMask & 1 << 9, camera.preCamera!.CullingMask & 1 << 9));
        camera.SetFightCameraLayer(true);
        Assert.Equal((1 << 9, 0), (camera.mainCamera!.CullingMask & 1 << 9, camera.preCamera!.CullingMask & 1 << 9));
    }

    [Theory]
    [InlineData(false, 2, 30)]
    [InlineData(true, -2, 330)]
    public void A_clip_plays_around_another_object_on_either_side(bool isMirrored, float x, float yaw)
    {
        var clip = new AnimationClip(1, []);
        var (centre, stage, carrier) = (new SceneObject("Centre"), new SceneObject("Stage") { Position = new Vector3(100, 0, 0) }, new SceneObject("Carrier"));
        (carrier.Position, carrier.EulerAngles, carrier.LocalScale) = (new Vector3(2, 1, 0), new Vector3(0, 30, 0), new Vector3(50, 1, 1));
        camera.UpdataValue(0, clip, centre, stage, carrier, isMirrored);
        Assert.Equal(new Vector3(100 + x, 1, 0), camera.mainTransform!.Position);
        Assert.Equal(yaw, camera.mainTransform.EulerAngles.y, 0.01f);
        Assert.Equal(50, camera.topCamera!.FieldOfView);
    }

    [Fact]
    public void A_move_ends_at_its_pose_after_its_time()
    {
        // The field of view runs evenly from 45 to 60 in 0.5 s, so after 15 frames, half the time,
        // it is near 52.5. The target position counts from the hero.
        var move = Routines.Run.Start(camera.PlayTo(new Vector3(0, 5, 0), new Vector3(90, 0, 0), 45, 60, 0.5f, hero, (int)Ease.Linear));
        Host.Step(15);
        Assert.False(move.Done);
        Assert.InRange(camera.mainCamera!.FieldOfView, 50, 55);
        Host.Step(20);
        Assert.True(move.Done);
        Assert.Equal(hero.Position + new Vector3(0, 5, 0), camera.mainTransform!.Position);
        Assert.Equal(60, camera.mainCamera.FieldOfView, 0.01f);
    }
}
