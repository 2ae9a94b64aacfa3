namespace Engine;

/// <summary>The scene's depths as the sun sees them: one map a frame, which all cameras read.</summary>
internal sealed unsafe class ShadowMap
{
    /// <summary>The texture unit that holds it for all shaders.</summary>
    public const int Unit = 15;

    private const float Reach = 18;

    private int size;
    private readonly Vector4[] view = new Vector4[DrawView.Count];
    private uint texture;
    private uint frame;
    private Material? material;
    private int stamp;

    /// <summary>From the world to the map, each axis from -1 to 1.</summary>
    public Matrix ToMap { get; private set; } = Matrix.Identity;

    /// <summary>Layers whose things throw shadows now; none without a sun.</summary>
    public int Layers { get; private set; }

    /// <summary>What stands in the sun's light around what the cameras look at, seen or not.</summary>
    public DrawList Casters { get; } = new();

    /// <summary>
    /// Aims the map by the first perspective camera and gathers what throws shadows on any of them. Cameras of the screen
    /// come first: those that draw into textures look elsewhere.
    /// </summary>
    public void Gather(List<Camera> cameras)
    {
        var (first, seen) = Find(cameras, false);
        if (first == null)
            (first, seen) = Find(cameras, true);
        Layers = 0;
        // Without a graphics card a large map takes longer than everything else in the picture.
        if (size == 0)
            size = Graphics.Smoothness > 1 ? 2048 : 1024;
        if (first == null || Light.For(seen) is not { CastsShadows: true } sun)
            return;
        ToMap = Aim(first, sun);
        Casters.BeginShadows(ToMap, sun.Owner.Forward);
        DrawSources.Draw(Casters, seen & sun.CullingMask, true);
        Casters.Sort();
        if (Casters.Batches.Length > 0)
            Layers = seen & sun.CullingMask;
    }

    public bool IsSeenBy(Camera? camera) => camera is { Orthographic: false } && (camera.CullingMask & Layers) != 0;

    public void Draw(ref DrawStatistics statistics)
    {
        if (texture == 0)
            Create();
        DrawView.WriteMatrix(ToMap, view);
        stamp++;
        material ??= new Material("Shadow");
        SoftwarePasses.End();
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.Viewport(0, 0, size, size);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.CullFaceMode);
        Gl.Clear(Gl.DepthBufferBit);
        foreach (var batch in Casters.Batches)
        {
            ref var command = ref Casters.Command(batch.Command);
            if (command.Mesh.Alive() is { } mesh)
                Draw(Casters, command, mesh, ref statistics);
        }
        Gl.ActiveTexture(Gl.Texture0 + Unit);
        Gl.BindTexture(Gl.Texture2D, texture);
    }

    private static (Camera? First, int Layers) Find(List<Camera> cameras, bool withTarget)
    {
        var (first, layers) = (default(Camera), 0);
        foreach (var camera in cameras)
        {
            if (camera.Orthographic || camera.Target.Alive() != null != withTarget)
                continue;
            first ??= camera;
            layers |= camera.CullingMask;
        }
        return (first, layers);
    }

    private void Draw(DrawList list, in DrawCommand command, Mesh mesh, ref DrawStatistics statistics)
    {
        mesh.Bind();
        var (first, count) = mesh.Range(command.SubMesh);
        var program = material!.Program(0, command.Count > 0 ? ProgramKinds.Skinned : ProgramKinds.Plain);
        Gl.UseProgram(program.Handle);
        if (program.ViewStamp != stamp)
        {
            program.ViewStamp = stamp;
            fixed (Vector4* values = view)
                Gl.Uniform4fv(program.View, view.Length, (float*)values);
        }
        if (command.Count > 0)
        {
            fixed (Vector4* bones = list.Bones[command.First..])
                Gl.Uniform4fv(program.Bones, command.Count * 3, (float*)bones);
        }
        else
        {
            fixed (Matrix* place = &command.Place)
                Gl.UniformMatrix4fv(program.Model, 1, 0, (float*)place);
        }
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, first * sizeof(int));
        statistics.DrawCalls++;
        statistics.Triangles += count / 3;
    }

    // Moves in whole texels, or edges would crawl while the camera moves.
    private Matrix Aim(Camera camera, Light light)
    {
        var eye = camera.Owner.Position;
        var forward = camera.Owner.Forward;
        var toGround = forward.y < -0.05f ? Math.Min(-eye.y / forward.y, Reach) : Reach * 0.6f;
        var centre = eye + forward * Math.Max(toGround, 1);
        var turn = light.Owner.Rotation;
        var local = turn.Inverse * centre;
        var texel = Reach * 2 / size;
        local.x = MathF.Round(local.x / texel) * texel;
        local.y = MathF.Round(local.y / texel) * texel;
        return Matrix.Place(turn * local, turn, new Vector3(Reach, Reach, Reach * 3)).Inverse;
    }

    private void Create()
    {
        uint made;
        Gl.GenTextures(1, &made);
        texture = made;
        Gl.ActiveTexture(Gl.Texture0 + Unit);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.DepthComponent24, size, size, 0, Gl.DepthComponent, Gl.Float, null);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, (int)Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, (int)Gl.CompareToTexture);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, (int)Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, (int)Gl.ClampToEdge);
        Gl.GenFramebuffers(1, &made);
        frame = made;
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, texture, 0);
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
    }
}
