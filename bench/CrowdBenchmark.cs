/*
 * Compares the engine's time to animate and draw 60 characters with a plain raylib loop over the
 * same rigs, meshes, clips and places. Run opens the window, sets up camera and light, and has
 * Gather fill both sides: the PlainCrowd passed to it, and the scene objects that Build makes,
 * whose renderers are kept in bodies. Each round then times the bare loop once and each look once,
 * switching looks through the renderers' shared material and the light's shadows. The least time
 * over the rounds is printed with its ratio to the bare loop.
 */
using Sample.Art;

namespace Bench;

/// <summary>
/// Sixty characters, mixed from all people and creatures of the sample and each with a motion of its own, against a bare
/// raylib loop that skins and draws the same meshes with the same plain surface. What the game's own looks add stands beside.
/// </summary>
public sealed class CrowdBenchmark : IBenchmark
{
    private const int Characters = 60;
    private const int Rounds = 5;
    private const float FieldOfView = 45;

    private static readonly Vector3 eye = new(0, 7, -15);

    private readonly List<SkinnedRenderer> bodies = [];

    public string Name => "crowd";

    public void Run()
    {
        if (!Display.Open("Crowd"))
            return;
        var camera = new SceneObject("Camera") { Position = eye }.AddComponent<Engine.Camera>();
        camera.FieldOfView = FieldOfView;
        camera.Owner.LookAt(Vector3.Zero);
        var sun = new SceneObject("Sun") { EulerAngles = new Vector3(50, 30, 0) }.AddComponent<Light>();
        var plain = new PlainCrowd(eye, FieldOfView);
        Gather(plain);

        var (unlit, toon, outlined) = (new Engine.Material("Unlit"), new Engine.Material("Toon"), new Engine.Material("Toon"));
        outlined.SetFloat("_Outline", 1);
        var looks = new (string Name, Engine.Material Material, bool Shadows)[]
        {
            ("plain", unlit, false), ("toon", toon, false), ("toon and outline", outlined, false), ("toon, outline and shadows", outlined, true),
        };
        // The machine is seldom quiet: turn about, and the best round of each counts.
        var (bare, best, bytes) = (double.MaxValue, new double[looks.Length], new long[looks.Length]);
        // Both arrays start at the greatest value, since a zero would win every Math.Min below.
        Array.Fill(best, double.MaxValue);
        Array.Fill(bytes, long.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            bare = Math.Min(bare, Display.Measure(plain.Frame).Milliseconds);
            for (var i = 0; i < looks.Length; i++)
            {
                // Only material and shadows change between looks. Display.Measure runs three
                // frames untimed first, so the switch itself stays out of the figures.
                bodies.ForEach(body => body.SharedMaterial = looks[i].Material);
                sun.CastsShadows = looks[i].Shadows;
                var (milliseconds, allocated) = Display.Measure(Host.Frame);
                (best[i], bytes[i]) = (Math.Min(best[i], milliseconds), Math.Min(bytes[i], allocated));
            }
        }
        Console.WriteLine($"{Characters} characters of {bodies.Average(body => body.Mesh!.TriangleCount):F0} triangles; bare raylib: {bare:F2} ms a frame");
        for (var i = 0; i < looks.Length; i++)
            Console.WriteLine($"{looks[i].Name,-26}{best[i],6:F2} ms, {best[i] / bare:F2} times as long, {bytes[i]} bytes allocated in {Display.Frames} frames");
        Host.Screen?.Close();
    }

    private void Gather(PlainCrowd plain)
    {
        var beings = Being.Creatures.Select(static one => one.Make()).Concat(Person.Looks.Select(Person.Make)).ToArray();
        var made = beings.Select(being => (being.Rig, Mesh: being.Body.ToMesh(being.Rig), Clips: MotionRecorder.Record(being.Rig, being.Motions).ToArray())).ToArray();
        for (var i = 0; i < Characters; i++)
        {
            var (rig, mesh, clips) = made[i % made.Length];
            // A copy, because the mode is set on it and characters further on come round to the
            // same recorded clip.
            var clip = clips[i % clips.Length].Copy();
            clip.Mode = PlayMode.Loop;
            // Ten stand in a row, and i / 10 is a whole number: character 23 gets x = 3 * 1.6 -
            // 7.2 = -2.4 and z = 2 * 1.9 - 5 = -1.2.
            var place = new Vector3(i % 10 * 1.6f - 7.2f, 0, i / 10 * 1.9f - 5);
            plain.Add(rig, mesh, clip, place);
            bodies.Add(Build(rig, mesh, clip, place));
        }
    }

    private static SkinnedRenderer Build(Rig rig, Engine.Mesh mesh, AnimationClip clip, Vector3 place)
    {
        var root = new SceneObject("Character") { Position = place };
        var bones = new List<SceneObject>();
        // A parent is looked up among the bones already made, so the rig must list parents before
        // their children. A negative parent hangs the bone on the root.
        foreach (var bone in rig.Bones)
            bones.Add(new SceneObject(bone.Name, bone.Parent < 0 ? root : bones[bone.Parent]) { LocalPosition = rig.Local(bone) });
        var animation = root.AddComponent<Engine.Animation>();
        animation.Add(clip);
        animation.Play(clip.Name);
        var body = root.AddComponent<SkinnedRenderer>();
        (body.Mesh, body.Bones) = (mesh, [.. bones]);
        return body;
    }
}
