namespace Engine;

/// <summary>The scene's depths as the sun sees them, around what the camera looks at.</summary>
internal sealed unsafe class ShadowMap
{
    /// <summary>The texture unit that holds it for all shaders.</summary>
    public const int Unit = 15;

    private const float Reach = 18;

    // Without a graphics card a large map takes longer than everything else in the picture.
    private readonly int size = Graphics.Smoothness > 1 ? 2048 : 1024;
    private readonly Vector4[] view = new Vector4[DrawView.Count];
    private uint texture;
    private uint frame;
    private Material? material;
    private int stamp;

    /// <summary>From the world to the map, each axis from -1 to 1.</summary>
    public Matrix ToMap { get; private set; } = Matrix.Identity;

    public void Draw(DrawList list, Camera camera, Light light, ref DrawStatistics statistics)
    {
        if (texture == 0)
            Create();
        ToMap = Aim(camera, light);
        DrawView.WriteMatrix(ToMap, view);
        stamp++;
        material ??= new Material("Shadow");
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.Viewport(0, 0, size, size);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.CullFaceMode);
        Gl.Clear(Gl.DepthBufferBit);
        foreach (var batch in list.Batches)
        {
            ref var command = ref list.Command(batch.Command);
            if (command.Pass == 0 && command.Mesh.Alive() is { } mesh && command.Material.Shader.CastsShadows && !command.Material.IsFaded)
                Draw(list, command, mesh, ref statistics);
        }
        Gl.ActiveTexture(Gl.Texture0 + Unit);
        Gl.BindTexture(Gl.Texture2D, texture);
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
