/*
 * Records once what the engine would draw at this moment and replays it through raylib. The
 * constructor gathers the shadow casters and a sorted draw list for each camera without a live
 * target, and Record turns their batches into pieces that hold mesh, material, uniforms and pass.
 * Compile, Load and Upload keep shaders, textures and meshes in dictionaries, so pieces share
 * them. Frame first draws the casters into the shadow map, then the views in the order of the
 * cameras, with Draw setting the whole state for each piece. Later changes in the scene don't
 * reach the recorded pieces.
 */
using System.Text.RegularExpressions;
using Raylib_cs;
using Flat = System.Numerics.Matrix4x4;

namespace Bench;

/// <summary>
/// What all cameras show at this moment, drawn by bare raylib: the same meshes in their poses, boards and shadows through the
/// same shaders and in the same order, with nothing left to find out.
/// </summary>
internal sealed unsafe partial class PlainPicture
{
    private const int ShadowSize = 1024;
    private const int LinearWithMipmaps = 0x2703;

    /// <summary>How raylib names what the shaders read.</summary>
    private const string Names = """
        #define Position vertexPosition
        #define Color vertexColor
        #define Uv vertexTexCoord
        #define Normal vertexNormal
        #define Uv2 vertexTexCoord2
        #define BoneIndices vertexBoneIds
        #define BoneWeights vertexBoneWeights
        #define Model matModel

        """;

    private readonly Dictionary<string, Raylib_cs.Shader> shaders = [];
    private readonly Dictionary<Engine.Texture, uint> textures = [];
    /// <summary>
    /// The key holds the submesh as well, since each submesh is uploaded as a mesh of its own.
    /// </summary>
    private readonly Dictionary<(Engine.Mesh, int), Raylib_cs.Mesh> meshes = [];
    private readonly List<Piece> casters = [];
    private readonly List<(ClearMode Clear, Engine.Color Background, List<Piece> Pieces)> views = [];
    private readonly uint shadowFrame = Rlgl.LoadFramebuffer();
    private readonly uint shadowMap = Rlgl.LoadTextureDepth(ShadowSize, ShadowSize, false);

    public PlainPicture()
    {
        Rlgl.FramebufferAttach(shadowFrame, shadowMap, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        // TexParameteri acts on the texture that is bound, so the shadow map has to be bound
        // first.
        Gl.BindTexture(Gl.Texture2D, shadowMap);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, (int)Gl.Linear);
        // With comparison on, a shadow sampler returns the result of a depth test instead of the
        // depth, and linear filtering blends neighbouring results into softer edges.
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, (int)Gl.CompareToTexture);

        var shadows = new ShadowMap();
        // The casters and the matrix of the map are read from this object below, so gathering
        // comes first.
        shadows.Gather([.. Engine.Camera.All]);
        var view = new Vector4[DrawView.Count];
        DrawView.WriteMatrix(shadows.ToMap, view);
        Record(shadows.Casters, view, casters, new Engine.Material("Shadow"));
        foreach (var camera in Engine.Camera.All)
        {
            // Frame draws to the shadow map and the screen alone, so cameras with a target of
            // their own are left out.
            if (camera.Target.Alive() != null)
                continue;
            var list = new DrawList();
            // The list is begun, filled and sorted before Record reads it, because the pieces keep
            // the order of its batches.
            list.Begin(camera, camera.Owner.Position, camera.Owner.Forward, camera.Layered);
            DrawSources.Draw(list, camera.CullingMask);
            list.Sort();
            // Pieces keep the array itself and not a copy. Writing into the earlier one would
            // change the view of pieces already recorded.
            view = new Vector4[DrawView.Count];
            new DrawView(camera).Write(view, shadows.ToMap, shadows.IsSeenBy(camera) ? 1 : 0);
            var pieces = new List<Piece>();
            Record(list, view, pieces, null);
            views.Add((camera.Clear, camera.Background, pieces));
        }
    }

    /// <summary>
    /// Pieces with corners of their own are boards and windows, those without are meshes.
    /// </summary>
    public string Description =>
        $"{casters.Count} draw calls for shadows, {views.Sum(static view => view.Pieces.Count(static piece => piece.Corners == null))} for meshes, "
        + $"{views.Sum(static view => view.Pieces.Count(static piece => piece.Corners != null))} for boards and windows";

    public void Frame()
    {
        Raylib.BeginDrawing();
        Gl.FrontFace(Gl.Clockwise);
        // raylib remembers the mode, and the game has changed it since.
        Rlgl.SetBlendMode(BlendMode.Additive);
        // The shadow map is drawn before the views, whose shaders sample it.
        Rlgl.EnableFramebuffer(shadowFrame);
        Rlgl.Viewport(0, 0, ShadowSize, ShadowSize);
        Rlgl.EnableDepthTest();
        // OpenGL clears depth only while depth writing is on, and the last piece of the frame
        // before may have turned it off.
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        casters.ForEach(Draw);
        Rlgl.DisableFramebuffer();
        // Leaving the framebuffer doesn't bring back the viewport, which is still the size of the
        // shadow map.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        foreach (var (clear, background, pieces) in views)
        {
            // Needed before clearing, as above: the casters or the view before may have ended with
            // depth writing off. ClearBackground clears colour and depth, the second case only
            // depth, and with another mode the view is drawn over what is there.
            Rlgl.EnableDepthMask();
            if (clear == ClearMode.Color)
                Raylib.ClearBackground(new Raylib_cs.Color(background.r, background.g, background.b, 1f));
            else if (clear == ClearMode.Depth)
                Gl.Clear(Gl.DepthBufferBit);
            pieces.ForEach(Draw);
        }
        Raylib.EndDrawing();
    }

    private static void Draw(Piece piece)
    {
        // The piece before may have left any state behind, so blending, depth and culling are set
        // in full and don't depend on the order of drawing.
        var pass = piece.Pass;
        if (pass.Blend == Blend.None)
        {
            Rlgl.DisableColorBlend();
        }
        else
        {
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(pass.Blend == Blend.Add ? BlendMode.Additive : BlendMode.Alpha);
        }
        // OpenGL writes no depth while the depth test is off. A pass that ignores depth but writes
        // it therefore keeps the test on.
        if (pass.Depth == DepthTest.Always && !pass.WritesDepth)
            Rlgl.DisableDepthTest();
        else
            Rlgl.EnableDepthTest();
        if (pass.WritesDepth)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
        if (pass.Sides == Sides.Both)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
        // Here 0 culls front faces and 1 culls back faces, so a pass that shows back sides culls
        // the front. With both sides shown, culling is off and the choice has no effect.
        Rlgl.SetCullFace(pass.Sides == Sides.Back ? 0 : 1);

        // Uniforms belong to the shader program, which many pieces can share, so each piece sends
        // its own values again before it is drawn.
        foreach (var (location, values, kind) in piece.Values)
        {
            fixed (Vector4* first = values)
                Raylib.SetShaderValueV(piece.Material.Shader, location, first, kind, values.Length);
        }
        // The pattern matches only when there are corners. Raylib numbers a mesh's buffers, with
        // positions in 0, texture coordinates in 1 and colours in 3.
        if (piece.Corners is var (places, uvs, colors))
        {
            Raylib.UpdateMeshBuffer<Vector3>(piece.Mesh, 0, places, 0);
            Raylib.UpdateMeshBuffer<Vector2>(piece.Mesh, 1, uvs, 0);
            Raylib.UpdateMeshBuffer<uint>(piece.Mesh, 3, colors, 0);
        }
        Raylib.DrawMesh(piece.Mesh, piece.Material, piece.Place);
    }

    /// <param name="instead">What all surfaces are drawn with; their own materials when null.</param>
    private void Record(DrawList list, Vector4[] view, List<Piece> pieces, Engine.Material? instead)
    {
        foreach (var batch in list.Batches)
        {
            var command = list.Command(batch.Command);
            // When one material replaces the others, its first pass is used, since the command's
            // pass number refers to the command's own material.
            var surface = instead ?? command.Material;
            var pass = surface.Shader.Passes[instead == null ? command.Pass : 0];
            // raylib can't draw only what is hidden.
            if (pass.Depth == DepthTest.Hidden)
                continue;
            var source = SourceOf(surface.Shader.Name);
            // A mesh command with a count above zero is skinned, and its count is the number of
            // bones.
            var isSkinned = command is { Mesh: not null, Count: > 0 };
            var shader = Compile(source, [pass.Switch, .. surface.Keywords, .. isSkinned ? ["SKINNED"] : Array.Empty<string>(),
                .. command.LightMap != null ? ["LIGHTMAPPED"] : Array.Empty<string>()]);
            var values = new List<(int, Vector4[], ShaderUniformDataType)>();
            Add("View", view);
            foreach (Match value in MaterialValue().Matches(source))
            {
                var name = value.Groups[2].Value;
                // A float is also kept as a Vector4. Sent as one float, only its x is read.
                Add(name, [surface.GetVector(name)], value.Groups[1].Value == "float" ? ShaderUniformDataType.Float : ShaderUniformDataType.Vec4);
            }
            // A bone takes three vectors, so 20 bones are a slice of 60.
            if (isSkinned)
                Add("Bones", list.Bones.Slice(command.First, command.Count * 3).ToArray());
            Add("LightMapPlace", [command.LightMapPlace]);
            var clips = new Vector4[6];
            ClipRegion.Write(command.Clip, clips);
            Add("Clips", clips);

            // Each piece gets a material of its own, because the maps filled in below differ
            // between pieces that share a shader.
            var material = Raylib.LoadMaterialDefault();
            material.Shader = shader;
            var unit = 0;
            foreach (Match sampler in Sampler().Matches(source))
            {
                var name = sampler.Groups[1].Value;
                // DrawMesh binds map number n to texture unit n and tells the sampler whose
                // location is in slot n. Giving location and texture the same number joins them:
                // the first sampler in the source takes 0, the second 1.
                shader.Locs[(int)ShaderLocationIndex.MapAlbedo + unit] = Raylib.GetShaderLocation(shader, name);
                material.Maps[unit++].Texture.Id = name switch
                {
                    "ShadowMap" => shadowMap,
                    "LightMap" => Load(command.LightMap),
                    "DrawTexture" => Load(command.Texture ?? surface.MainTexture),
                    _ => Load(surface.GetTexture(name)),
                };
            }
            // Null marks a command with a mesh. The others carry their corners along and get a
            // buffer of just that size.
            var corners = command.Mesh == null ? Corners(list, batch) : default((Vector3[], Vector2[], uint[])?);
            pieces.Add(new Piece(corners is var (places, _, _) ? Upload(places.Length) : Upload(command.Mesh!, command.SubMesh),
                material, Flat.Transpose(command.Place.Value), pass, [.. values], corners));

            void Add(string name, Vector4[] value, ShaderUniformDataType kind = ShaderUniformDataType.Vec4)
            {
                // A shader lacks the uniforms that its switches leave out or that it doesn't use.
                // Their location is negative and they are skipped, so callers can offer a value
                // without asking first.
                if (Raylib.GetShaderLocation(shader, name) is >= 0 and var location)
                    values.Add((location, value, kind));
            }
        }
    }

    private static string SourceOf(string shader)
    {
        // Only the part before the slash names the source, and two families share one: a shader
        // called Particle/Add would be read from Shaders/Quick.glsl.
        var family = shader.Split('/')[0];
        var name = family is "Sprite" or "Particle" ? "Quick" : family;
        using var reader = new StreamReader(typeof(Engine.Shader).Assembly.GetManifestResourceStream($"Shaders/{name}.glsl")!);
        return reader.ReadToEnd();
    }

    private Raylib_cs.Shader Compile(string source, string[] switches)
    {
        // GLSL wants the version before all else, so the switches follow it. Head and source
        // together are the key, as the same source with other switches is another program.
        var head = "#version 330 core\n" + string.Concat(switches.Select(static name => $"#define {name} 1\n"));
        if (shaders.TryGetValue(head + source, out var known))
            return known;
        // Raylib hands bone numbers to the shader as floats, so the integer vectors of the common
        // part become float ones. The defines stand in front so that they rename the inputs in all
        // that follows. Both stages compile the same body, told apart by VERTEX and FRAGMENT.
        var body = Names + BuiltinShaders.Common.Replace("uvec4", "vec4") + "\n" + source;
        return shaders[head + source] = Raylib.LoadShaderFromMemory($"{head}#define VERTEX 1\n{body}", $"{head}#define FRAGMENT 1\n{body}");
    }

    private uint Load(Engine.Texture? texture)
    {
        // A missing or destroyed texture is drawn as white.
        texture = texture.Alive() ?? Engine.Texture.White;
        if (textures.TryGetValue(texture, out var known))
            return known;
        // Pictures that are drawn while the game runs stay white.
        var pixels = texture.Pixels.Length == 0 ? Engine.Texture.White : texture;
        fixed (byte* first = pixels.Pixels)
        {
            var made = Rlgl.LoadTexture(first, pixels.Width, pixels.Height, PixelFormat.UncompressedR8G8B8A8, 1);
            Gl.BindTexture(Gl.Texture2D, made);
            int levels;
            if (texture.Mipmaps)
                Rlgl.GenTextureMipmaps(made, pixels.Width, pixels.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
            // Making mipmaps leaves no texture bound, so it is bound again before its filters are
            // set.
            Gl.BindTexture(Gl.Texture2D, made);
            Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, (int)Gl.Linear);
            Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, texture.Mipmaps ? LinearWithMipmaps : (int)Gl.Linear);
            // Kept under the texture asked for, even when the pixels came from the white one, so
            // the next call finds it.
            return textures[texture] = made;
        }
    }

    private static (Vector3[], Vector2[], uint[]) Corners(DrawList list, DrawList.Batch batch)
    {
        // The buffer for boards has no indices, so each index becomes a corner of its own: a quad
        // of four vertices and six indices gives six corners.
        var corners = new DrawVertex[batch.IndexCount];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = list.Vertices[list.Indices[batch.FirstIndex + i]];
        return ([.. corners.Select(static one => one.position)], [.. corners.Select(static one => one.uv)], [.. corners.Select(static one => one.color)]);
    }

    /// <summary>Room for boards, which are sent anew in each frame.</summary>
    private static Raylib_cs.Mesh Upload(int corners)
    {
        var mesh = new Raylib_cs.Mesh(corners, corners / 3);
        mesh.AllocVertices();
        mesh.AllocTexCoords();
        mesh.AllocColors();
        Raylib.UploadMesh(ref mesh, true);
        return mesh;
    }

    private Raylib_cs.Mesh Upload(Engine.Mesh source, int part)
    {
        if (meshes.TryGetValue((source, part), out var known))
            return known;
        // Indices of 16 bits don't reach all corners of a level, so the largest go without.
        var triangles = source.GetTriangles(part);
        var isLarge = source.Vertices.Length > ushort.MaxValue;
        // A small mesh keeps its vertices in order and is drawn with indices. A large one is
        // unrolled, with one corner for each index: 70,000 vertices in 100,000 triangles become
        // 300,000 corners.
        var corners = isLarge ? triangles : [.. Enumerable.Range(0, source.Vertices.Length)];
        var mesh = new Raylib_cs.Mesh(corners.Length, triangles.Length / 3);
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocTexCoords();
        mesh.AllocTexCoords2();
        mesh.AllocColors();
        var isSkinned = source.BoneWeights.Length > 0;
        if (isSkinned)
        {
            mesh.BoneIds = Raylib.New<byte>((uint)corners.Length * 4);
            mesh.BoneWeights = Raylib.New<float>((uint)corners.Length * 4);
        }
        for (var i = 0; i < corners.Length; i++)
        {
            // From here i counts corners in the new mesh and at is the vertex they come from.
            // Where the source lacks an attribute, the normal points up, coordinates are zero and
            // the colour is opaque white.
            var at = corners[i];
            ((Vector3*)mesh.Vertices)[i] = source.Vertices[at];
            ((Vector3*)mesh.Normals)[i] = source.Normals.Length > 0 ? source.Normals[at] : Vector3.Up;
            ((Vector2*)mesh.TexCoords)[i] = source.Uv.Length > 0 ? source.Uv[at] : default;
            ((Vector2*)mesh.TexCoords2)[i] = source.Uv2.Length > 0 ? source.Uv2[at] : default;
            ((uint*)mesh.Colors)[i] = source.Colors.Length > 0 ? source.Colors[at].Packed : uint.MaxValue;
            if (!isSkinned)
                continue;
            // The four bone numbers are packed into one uint with the first in the lowest byte, so
            // 1, 2, 3 and 4 give 0x04030201. Each has to be below 256, or it would spill into its
            // neighbour.
            var bones = source.BoneWeights[at];
            ((uint*)mesh.BoneIds)[i] = bones.bone0 | (uint)bones.bone1 << 8 | (uint)bones.bone2 << 16 | (uint)bones.bone3 << 24;
            ((Vector4*)mesh.BoneWeights)[i] = new Vector4(bones.weight0, bones.weight1, bones.weight2, bones.weight3);
        }
        if (!isLarge)
        {
            mesh.AllocIndices();
            for (var i = 0; i < triangles.Length; i++)
                mesh.Indices[i] = (ushort)triangles[i];
        }
        Raylib.UploadMesh(ref mesh, false);
        return meshes[(source, part)] = mesh;
    }

    /// <summary>
    /// Finds single values whose names begin with an underscore, as in "uniform vec4 _Tint;", and
    /// captures type and name. Arrays don't match, because the semicolon has to follow the name.
    /// </summary>
    [GeneratedRegex(@"uniform (vec4|float) (_\w+);")]
    private static partial Regex MaterialValue();

    [GeneratedRegex(@"uniform sampler2D(?:Shadow)? (\w+);")]
    private static partial Regex Sampler();

    /// <summary>
    /// All that Draw needs for one call. Corners is null for meshes, whose vertices are already
    /// uploaded and shared.
    /// </summary>
    private sealed record Piece(Raylib_cs.Mesh Mesh, Raylib_cs.Material Material, Flat Place, ShaderPass Pass,
        (int Location, Vector4[] Values, ShaderUniformDataType Kind)[] Values, (Vector3[] Places, Vector2[] Uvs, uint[] Colors)? Corners);
}
