/*
 * Draws skinned meshes with raylib alone, as a measure to hold an engine against. Add turns a rig,
 * mesh and clip into a member: Upload copies the mesh into raylib's buffers and Bake samples the
 * clip into a fixed set of bone matrices. Frame then only advances the shared clock, picks a baked
 * pose for each member, writes its bone matrices and draws it. The vertex shader blends up to four
 * bones for a vertex. Construction, Add and Frame need raylib's window to be open, as they load
 * shaders and buffers or draw.
 */
using Raylib_cs;
using Sample.Art;
using Flat = System.Numerics.Matrix4x4;

namespace Bench;

/// <summary>The crowd as a bare raylib loop skins and draws it, with the poses of its clips baked beforehand.</summary>
internal sealed unsafe class PlainCrowd
{
    /// <summary>
    /// The poses are spread evenly over a clip, and the last lies at 23/24 of its length, so the
    /// first pose isn't shown twice when the clip starts over.
    /// </summary>
    private const int Poses = 24;

    private readonly List<(Raylib_cs.Mesh Mesh, Flat[] Binds, Flat[][] Poses, float Length, Vector3 Place)> members = [];
    private readonly Raylib_cs.Material material = Raylib.LoadMaterialDefault();
    private readonly Camera3D view;
    private float time;

    public PlainCrowd(Vector3 eye, float fieldOfView)
    {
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
        // DrawMesh sends a mesh's BoneMatrices to the location kept in this slot, which is how
        // what Frame writes reaches the shader.
        material.Shader.Locs[(int)ShaderLocationIndex.BoneMatrices] = Raylib.GetShaderLocation(material.Shader, "boneMatrices");
        // raylib's space is right-handed.
        view = new Camera3D(new(eye.x, eye.y, -eye.z), default, new(0, 1, 0), fieldOfView, CameraProjection.Perspective);
    }

    public void Add(Rig rig, Engine.Mesh mesh, AnimationClip clip, Vector3 place) =>
        members.Add((Upload(mesh), [.. mesh.BindPoses.Select(bind => bind.Value)], Bake(rig, clip), clip.Length, place));

    public void Frame()
    {
        time += Raylib.GetFrameTime();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.SkyBlue);
        Raylib.BeginMode3D(view);
        foreach (var (mesh, binds, poses, length, place) in members)
        {
            // Time counts on without end and the remainder wraps it. At 2.5 s into a clip of 2 s,
            // 1.25 * 24 gives 30, which wraps to pose 6, a quarter of the way through.
            var pose = poses[(int)(time / length * Poses) % Poses];
            // With row vectors the left factor acts first: the bind pose takes a vertex into the
            // bone's space, then the pose takes it to where the bone is now. Raylib lays its
            // matrices out the other way round, hence the transposing.
            for (var bone = 0; bone < binds.Length; bone++)
                mesh.BoneMatrices[bone] = Flat.Transpose(binds[bone] * pose[bone]);
            // The member is moved first and mirrored in z afterwards, so a place at z 5 ends up at
            // z -5, matching the mirrored eye of the view. Mirroring also reverses the winding of
            // the triangles.
            Raylib.DrawMesh(mesh, material, Flat.Transpose(Flat.CreateTranslation(place) * Flat.CreateScale(1, 1, -1)));
        }
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    /// <summary>The place of every bone at each of a clip's frames, as raylib keeps its animations.</summary>
    private static Flat[][] Bake(Rig rig, AnimationClip clip)
    {
        var root = new SceneObject("Baking");
        var bones = new List<SceneObject>();
        // Parents are looked up in the list being built, so a parent has to come before its
        // children in the rig.
        foreach (var bone in rig.Bones)
            bones.Add(new SceneObject(bone.Name, bone.Parent < 0 ? root : bones[bone.Parent]) { LocalPosition = rig.Local(bone) });
        var frames = new Flat[Poses][];
        for (var i = 0; i < Poses; i++)
        {
            clip.Sample(root, clip.Length * i / Poses);
            frames[i] = [.. bones.Select(bone => bone.ToWorld.Value)];
        }
        root.DestroyNow();
        return frames;
    }

    private static Raylib_cs.Mesh Upload(Engine.Mesh source)
    {
        var count = source.Vertices.Length;
        var mesh = new Raylib_cs.Mesh(count, source.TriangleCount) { BoneCount = source.BindPoses.Length };
        mesh.AllocVertices();
        mesh.AllocTexCoords();
        mesh.AllocColors();
        mesh.AllocIndices();
        // Each vertex takes four bone numbers and four weights. Both arrays have to be filled
        // before UploadMesh sends them, while BoneMatrices stays in main memory for Frame to
        // rewrite.
        mesh.BoneIds = Raylib.New<byte>((uint)count * 4);
        mesh.BoneWeights = Raylib.New<float>((uint)count * 4);
        mesh.BoneMatrices = Raylib.New<Flat>((uint)source.BindPoses.Length);
        for (var i = 0; i < count; i++)
        {
            var (vertex, color, bones) = (source.Vertices[i], source.Colors[i].Packed, source.BoneWeights[i]);
            (mesh.Vertices[i * 3], mesh.Vertices[i * 3 + 1], mesh.Vertices[i * 3 + 2]) = (vertex.x, vertex.y, vertex.z);
            *(uint*)(mesh.Colors + i * 4) = color;
            (mesh.BoneIds[i * 4], mesh.BoneIds[i * 4 + 1], mesh.BoneIds[i * 4 + 2], mesh.BoneIds[i * 4 + 3]) = (bones.bone0, bones.bone1, bones.bone2, bones.bone3);
            (mesh.BoneWeights[i * 4], mesh.BoneWeights[i * 4 + 1], mesh.BoneWeights[i * 4 + 2], mesh.BoneWeights[i * 4 + 3]) = (bones.weight0, bones.weight1, bones.weight2, bones.weight3);
        }
        // Raylib's indices have 16 bits, which reach 65,536 vertices.
        var triangles = source.Triangles;
        for (var i = 0; i < triangles.Length; i++)
            mesh.Indices[i] = (ushort)triangles[i];
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }
}
