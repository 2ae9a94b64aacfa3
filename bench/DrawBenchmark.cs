/*
 * Times 2,000 sprites that share a material and texture, then 100 creatures with the same running
 * clip, these also against a raylib loop that skins the same mesh in its own shader. Run opens the
 * window, which has to come before anything is uploaded, and lets MeasureSprites finish and reset
 * the host. Build then makes the creatures as scene objects, while PlainFrame returns the rival
 * loop as a closure, with its poses from Bake and its mesh from Upload. Both loops take their
 * places from PlaceOf and are timed by Measure.
 */
using System.Diagnostics;
using Raylib_cs;
using Sample.Art;
using Flat = System.Numerics.Matrix4x4;

namespace Bench;

/// <summary>2,000 sprites of one atlas, and 100 running creatures against a bare raylib loop that skins and draws the same meshes.</summary>
public sealed unsafe class DrawBenchmark : IBenchmark
{
    private const int Creatures = 100;
    private const int Frames = 60;
    private const int Poses = 24;

    private static readonly Vector3 eye = new(0, 7, -15);

    public string Name => "draw";

    public void Run()
    {
        // The pattern "null or empty" binds as a whole, so a missing and an empty DISPLAY both
        // stop the run, and only on Linux.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "")
        {
            Console.WriteLine("needs a display; run it under xvfb-run");
            return;
        }
        Host.Start(Engine.Window.Open("Draw", 1138, 640));
        (Clock.TargetFrameRate, Graphics.Smoothness) = (int.MaxValue, 1);
        MeasureSprites();

        var fox = Lanternfox.Make();
        var mesh = fox.Body.ToMesh(fox.Rig);
        var clip = MotionRecorder.Record(fox.Rig, fox.Motions).First(clip => clip.Name == "Run");
        Build(fox.Rig, mesh, clip);
        // The machine is seldom quiet: turn about, and the best round of each counts.
        var (engine, plain) = (double.MaxValue, double.MaxValue);
        // Made once, ahead of the rounds, so that loading the shader, baking and uploading stay
        // out of the measured time.
        var frame = PlainFrame(fox.Rig, mesh, clip);
        for (var round = 0; round < 5; round++)
        {
            engine = Math.Min(engine, Measure(Host.Frame).Milliseconds);
            plain = Math.Min(plain, Measure(frame).Milliseconds);
        }
        var bytes = Measure(Host.Frame).Bytes;
        Console.WriteLine($"{Creatures} creatures of {mesh.TriangleCount} triangles: {engine:F2} ms a frame, "
            + $"{Graphics.Statistics.DrawCalls} draw calls, {bytes} bytes allocated in {Frames} frames");
        Console.WriteLine($"bare raylib: {plain:F2} ms a frame; creatures take {engine / plain:F2} times as long");
        Host.Screen?.Close();
    }

    private static (double Milliseconds, long Bytes) Measure(Action frame)
    {
        // Five frames go untimed, so that work done only on first use, such as JIT compiling,
        // doesn't count.
        for (var i = 0; i < 5; i++)
            frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++)
            frame();
        // The time is for one frame, the bytes are the sum over all the timed frames and count
        // this thread alone.
        return (watch.Elapsed.TotalMilliseconds / Frames, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    private static void MeasureSprites()
    {
        var camera = new SceneObject("Camera").AddComponent<Engine.Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered, camera.Near) = (true, 320, true, -100);
        var (material, atlas) = (new Engine.Material("Sprite"), new Engine.Texture(256, 256));
        // Fifty stand in a row, 22 apart and 15 up, which leaves a gap around quads of 20 by 14:
        // sprite 123 gets x = 23 * 22 - 550 = -44 and y = 2 * 15 - 300 = -270.
        var sprites = Enumerable.Range(0, 2000).Select(i => new OneSprite(material, atlas, new Vector3(i % 50 * 22 - 550, i / 50 * 15 - 300, 0))).ToArray();
        Array.ForEach(sprites, DrawSources.Add);
        var (milliseconds, bytes) = Measure(Host.Frame);
        Console.WriteLine($"{sprites.Length} sprites of one atlas: {milliseconds:F2} ms a frame, "
            + $"{Graphics.Statistics.DrawCalls} draw call, {bytes} bytes allocated in {Frames} frames");
        // The sprites were registered by hand and must leave the same way, or they could be drawn
        // in the creatures' frames too.
        Array.ForEach(sprites, DrawSources.Remove);
        Host.Reset();
    }

    /// <summary>
    /// Ten stand in a row, by whole-number division: creature 37 gets x = 7 * 1.3 - 5.9 = 3.2 and z
    /// = 3 * 1.4 - 5 = -0.8. Engine and rival both use it, so their pictures match.
    /// </summary>
    private static Vector3 PlaceOf(int i) => new(i % 10 * 1.3f - 5.9f, 0, i / 10 * 1.4f - 5);

    private static void Build(Rig rig, Engine.Mesh mesh, AnimationClip clip)
    {
        var camera = new SceneObject("Camera") { Position = eye }.AddComponent<Engine.Camera>();
        camera.FieldOfView = 45;
        camera.Owner.LookAt(Vector3.Zero);
        var material = new Engine.Material("Unlit");
        for (var i = 0; i < Creatures; i++)
        {
            var root = new SceneObject("Creature") { Position = PlaceOf(i) };
            var bones = new List<SceneObject>();
            // Parents are found by their index in the list so far, so the rig must name them
            // before their children.
            foreach (var bone in rig.Bones)
                bones.Add(new SceneObject(bone.Name, bone.Parent < 0 ? root : bones[bone.Parent]) { LocalPosition = rig.Local(bone) });
            var body = root.AddComponent<SkinnedRenderer>();
            (body.Mesh, body.SharedMaterial, body.Bones) = (mesh, material, [.. bones]);
            var animation = root.AddComponent<Engine.Animation>();
            animation.Add(clip);
            // Each creature starts 0.03 later in the clip than the one before, creature 50 at 1.5,
            // so they run out of step. PlainFrame adds the same offset.
            animation["Run"]!.Time = i * 0.03f;
            animation.Play("Run");
        }
    }

    /// <summary>
    /// Prepares mesh, shader and poses once and returns an action that draws one frame. The action
    /// keeps them, and its running time, between calls.
    /// </summary>
    private static Action PlainFrame(Rig rig, Engine.Mesh source, AnimationClip clip)
    {
        var mesh = Upload(source);
        var material = Raylib.LoadMaterialDefault();
        // The vertex shader does the skinning: it adds up the vertex as moved by each of its four
        // bones, times their weights. The array holds 64 matrices, so a rig for this loop may have
        // no more bones than that.
        material.Shader = Raylib.LoadShaderFromMemory("""
            #version 330
            in vec3 vertexPosition; in vec4 vertexColor; in vec2 vertexTexCoord; in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
            uniform mat4 mvp; uniform mat4 boneMatrices[64];
            out vec4 tint; out vec2 uv;
            void main()
            {
                vec4 point = vec4(vertexPosition, 1.0);
                vec4 place = vec4(0.0);
                for (int i = 0; i < 4; i++)
                    place += boneMatrices[int(vertexBoneIds[i])] * point * vertexBoneWeights[i];
                tint = vertexColor;
                uv = vertexTexCoord;
                gl_Position = mvp * place;
            }
            """, """
            #version 330
            in vec4 tint; in vec2 uv; uniform sampler2D texture0; uniform vec4 colDiffuse; out vec4 result;
            void main() { result = texture(texture0, uv) * tint * colDiffuse; }
            """);
        // DrawMesh sends the mesh's bone matrices to the location in this slot.
        material.Shader.Locs[(int)ShaderLocationIndex.BoneMatrices] = Raylib.GetShaderLocation(material.Shader, "boneMatrices");
        var baked = Bake(rig, clip);
        var binds = source.BindPoses.Select(bind => bind.Value).ToArray();
        // The z axis is mirrored for raylib, so the eye at (0, 7, -15) stands at (0, 7, 15) here.
        // The scale of -1 given to DrawMesh mirrors the creatures likewise, and the two must
        // change together.
        var view = new Camera3D(new(eye.x, eye.y, -eye.z), default, new(0, 1, 0), 45, CameraProjection.Perspective);
        var time = 0f;
        return () =>
        {
            time += Raylib.GetFrameTime();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
            Raylib.BeginMode3D(view);
            for (var i = 0; i < Creatures; i++)
            {
                // Picks the baked pose without blending, and the remainder makes the run repeat:
                // in a clip of length 0.5, a time of 0.75 gives 36, and 36 % 24 is pose 12.
                var pose = baked[(int)((time + i * 0.03f) / clip.Length * Poses) % Poses];
                // System.Numerics applies the left matrix first: the bind pose takes a vertex into
                // the bone's space, then the pose puts it in place. All creatures share this one
                // mesh, so its matrices are overwritten before each DrawMesh.
                for (var bone = 0; bone < binds.Length; bone++)
                    mesh.BoneMatrices[bone] = Flat.Transpose(binds[bone] * pose[bone]);
                var place = PlaceOf(i);
                // raylib's space is right-handed.
                Raylib.DrawMesh(mesh, material, Flat.Transpose(Flat.CreateTranslation(place) * Flat.CreateScale(1, 1, -1)));
            }
            Raylib.EndMode3D();
            Raylib.EndDrawing();
        };
    }

    /// <summary>The place of every bone at each of a clip's frames, as raylib keeps its animations.</summary>
    private static Flat[][] Bake(Rig rig, AnimationClip clip)
    {
        // A skeleton for baking only. Its root gets no position, and PlainFrame adds each
        // creature's place when it draws.
        var root = new SceneObject("Baking");
        var bones = new List<SceneObject>();
        foreach (var bone in rig.Bones)
            bones.Add(new SceneObject(bone.Name, bone.Parent < 0 ? root : bones[bone.Parent]) { LocalPosition = rig.Local(bone) });
        var frames = new Flat[Poses][];
        for (var i = 0; i < Poses; i++)
        {
            // Pose i is taken at i / 24 of the clip. The very end is left out, since the loop goes
            // on with pose 0 there.
            clip.Sample(root, clip.Length * i / Poses);
            // The places keep the rig's order of bones, because PlainFrame pairs them with the
            // bind poses by index.
            frames[i] = [.. bones.Select(bone => bone.ToWorld.Value)];
        }
        // The skeleton goes at once, so that the engine's measured frames don't carry it.
        root.DestroyNow();
        return frames;
    }

    /// <summary>
    /// Copies the mesh into raylib's native arrays, which are flat: vertex 2 starts at Vertices[6],
    /// Colors[8], BoneIds[8] and BoneWeights[8].
    /// </summary>
    private static Raylib_cs.Mesh Upload(Engine.Mesh source)
    {
        var count = source.Vertices.Length;
        var mesh = new Raylib_cs.Mesh(count, source.TriangleCount) { BoneCount = source.BindPoses.Length };
        mesh.AllocVertices();
        mesh.AllocTexCoords();
        mesh.AllocColors();
        mesh.AllocIndices();
        mesh.BoneIds = Raylib.New<byte>((uint)count * 4);
        mesh.BoneWeights = Raylib.New<float>((uint)count * 4);
        // Only room for one matrix per bone; PlainFrame fills it before each draw.
        mesh.BoneMatrices = Raylib.New<Flat>((uint)source.BindPoses.Length);
        for (var i = 0; i < count; i++)
        {
            var (vertex, color, bones) = (source.Vertices[i], source.Colors[i].Packed, source.BoneWeights[i]);
            (mesh.Vertices[i * 3], mesh.Vertices[i * 3 + 1], mesh.Vertices[i * 3 + 2]) = (vertex.x, vertex.y, vertex.z);
            *(uint*)(mesh.Colors + i * 4) = color;
            (mesh.BoneIds[i * 4], mesh.BoneIds[i * 4 + 1], mesh.BoneIds[i * 4 + 2], mesh.BoneIds[i * 4 + 3]) = (bones.bone0, bones.bone1, bones.bone2, bones.bone3);
            (mesh.BoneWeights[i * 4], mesh.BoneWeights[i * 4 + 1], mesh.BoneWeights[i * 4 + 2], mesh.BoneWeights[i * 4 + 3]) = (bones.weight0, bones.weight1, bones.weight2, bones.weight3);
        }
        var triangles = source.Triangles;
        // raylib's indices have 16 bits, so the cast holds only for meshes of up to 65,536
        // vertices.
        for (var i = 0; i < triangles.Length; i++)
            mesh.Indices[i] = (ushort)triangles[i];
        // Uploading comes after the arrays are filled. The buffers needn't be dynamic, as the
        // shader moves the vertices and their data stays the same.
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>
    /// Each sprite is a draw source of its own, but all share material, atlas and layer, which is
    /// what lets the engine join them into few draw calls.
    /// </summary>
    private sealed class OneSprite(Engine.Material material, Engine.Texture atlas, Vector3 place) : IDrawSource
    {
        public int Layer => 8;

        /// <summary>
        /// The corners go around the quad from place: up by 14, right by 20, down again.
        /// uint.MaxValue sets all four color channels to full.
        /// </summary>
        public void Draw(DrawList list) => list.AddQuads(0, material, atlas, null,
        [
            new(place, new(0, 0), uint.MaxValue), new(place + new Vector3(0, 14, 0), new(0, 1), uint.MaxValue),
            new(place + new Vector3(20, 14, 0), new(1, 1), uint.MaxValue), new(place + new Vector3(20, 0, 0), new(1, 0), uint.MaxValue),
        ]);
    }
}
