/*
 * Plays a sorted draw list as OpenGL calls, one for each batch that has something to draw.
 * BeginFrame must come first, since it makes the picture that SetTarget falls back on when given
 * null; EndFrame copies that picture to the window. In between, Draw goes through the batches, and
 * Use, SetState and Bind compare each setting with the remembered program, pass, material and
 * textures and skip what already stands. That memory holds only while nothing else touches the
 * device, so Forget drops it whenever the target changes.
 */
namespace Engine;

/// <summary>Plays draw lists on the graphics device and changes its state only where needed.</summary>
internal sealed unsafe class DrawDevice
{
    private readonly uint quickArray;
    private readonly uint quickVertices;
    private readonly uint quickIndices;
    private readonly Vector4[] view = new Vector4[DrawView.Count];
    private readonly Vector4[] clips = new Vector4[6];
    /// <summary>
    /// Indexed by texture unit; null means unknown, so the next Bind on that unit goes through.
    /// </summary>
    private readonly Texture?[] bound = new Texture?[16];
    private RenderTexture? screen;
    private ShaderProgram? program;
    private ShaderPass? state;
    /// <summary>
    /// Part of the comparison because one pass blends differently for a faded material.
    /// </summary>
    private bool stateIsFaded;
    private Material? material;
    /// <summary>
    /// Moves on with each Draw or DrawPicture. A program whose own stamp differs still holds older
    /// view values and gets them anew in Use.
    /// </summary>
    private int viewStamp;

    public DrawDevice()
    {
        uint made;
        Gl.GenVertexArrays(1, &made);
        quickArray = made;
        Gl.GenBuffers(1, &made);
        quickVertices = made;
        Gl.GenBuffers(1, &made);
        quickIndices = made;
        // The vertex array records the index buffer and, with each attribute, the vertex buffer
        // bound at that moment, so all three are bound before the layout is described.
        Gl.BindVertexArray(quickArray);
        Gl.BindBuffer(Gl.ArrayBuffer, quickVertices);
        Gl.BindBuffer(Gl.ElementArrayBuffer, quickIndices);
        MeshVertex.Floats(0, 3, sizeof(DrawVertex), 0);
        Gl.EnableVertexAttribArray(1);
        // The 1 asks for normalizing: a byte of 255 reaches the shader as 1.0. The offsets 0, 12
        // and 16 must match the fields of DrawVertex.
        Gl.VertexAttribPointer(1, 4, Gl.UnsignedByte, 1, sizeof(DrawVertex), 12);
        MeshVertex.Floats(2, 2, sizeof(DrawVertex), 16);
    }

    public void BeginFrame()
    {
        GraphicsObjects.FreeLost();
        if (screen == null || screen.Width != Screen.Width || screen.Height != Screen.Height || screen.Samples != Graphics.Smoothness)
        {
            screen?.Destroy();
            screen = new RenderTexture(Screen.Width, Screen.Height, Graphics.Smoothness);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        // Clearing obeys the colour mask, so all channels are opened first.
        Gl.ColorMask(1, 1, 1, 1);
        Gl.ClearColor(0, 0, 0, 1); // the bars
        Gl.Clear(Gl.ColorBufferBit);
        Forget();
    }

    /// <summary>The texture, or the screen's picture. Windows differ in how they smooth edges, so the screen has a picture of its own.</summary>
    public void SetTarget(RenderTexture? texture)
    {
        texture ??= screen!;
        SoftwarePasses.End();
        texture.BeginDrawing();
        Gl.Viewport(0, 0, texture.Width, texture.Height);
        Forget();
    }

    /// <summary>Puts the picture into the window.</summary>
    public void EndFrame()
    {
        SoftwarePasses.End();
        screen?.CopyToWindow(Screen.Left, Screen.Bottom);
        SoftwarePasses.End();
    }

    public void EndTarget(RenderTexture? texture)
    {
        texture?.EndDrawing();
        Forget();
    }

    public void Clear(ClearMode mode, Color color)
    {
        if (mode == ClearMode.Nothing)
            return;
        // Clearing depth has no effect while depth writing is off, and the last pass may have left
        // it off. Forgetting the state below makes the next pass set its own mask again.
        Gl.DepthMask(1);
        // Colour is stored multiplied by opacity: (1, 0.5, 0) at opacity 0.5 clears to (0.5, 0.25,
        // 0, 0.5).
        Gl.ClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        Gl.Clear(mode == ClearMode.Color ? Gl.ColorBufferBit | Gl.DepthBufferBit : Gl.DepthBufferBit);
        state = null;
    }

    /// <summary>
    /// The list must have been sorted, as that fills its batches and indices. A batch of joined
    /// triangles takes its settings from its first command.
    /// </summary>
    public void Draw(DrawList list, in DrawView from, ShadowMap shadows, ref DrawStatistics statistics)
    {
        from.Write(view, shadows.ToMap, shadows.IsSeenBy(list.Camera) ? 1 : 0);
        viewStamp++;
        SendQuick(list);
        var order = int.MinValue;
        var depthIsUsed = false;
        foreach (var batch in list.Batches)
        {
            ref var command = ref list.Command(batch.Command);
            if (list.IsLayered && command.SortingOrder != order)
            {
                order = command.SortingOrder;
                // Only a layer that wrote depth can hide the next one, so runs of panels without
                // depth writing cost no clearing.
                if (depthIsUsed)
                    Clear(ClearMode.Depth, default);
                depthIsUsed = false;
            }
            // A mesh destroyed since it was added fits neither branch and is skipped.
            if (command.Mesh.Alive() is { } mesh)
            {
                DrawMesh(list, command, mesh, ref statistics);
            }
            else if (command.Mesh == null)
            {
                Use(command.Material, command.Pass, ProgramKinds.Plain);
                SetClip(command.Clip);
                SetTexture(command.Texture ?? command.Material.MainTexture);
                // These corners are already in world space.
                SetPlace(Matrix.Identity);
                Gl.BindVertexArray(quickArray);
                Gl.DrawElements(Gl.Triangles, batch.IndexCount, Gl.UnsignedInt, batch.FirstIndex * sizeof(int));
                statistics.DrawCalls++;
                statistics.Triangles += batch.IndexCount / 3;
            }
            // Nothing has been drawn yet when the first mesh is empty or destroyed.
            depthIsUsed |= state is { WritesDepth: true };
        }
        // With no vertex array bound, a later change of index buffer can't alter the last mesh's
        // array.
        Gl.BindVertexArray(0);
    }

    /// <summary>Fills the target with a picture through one pass of a material.</summary>
    public void DrawPicture(Texture source, Material through, int pass)
    {
        // No corners are sent: the buffer still holds those of an earlier list, so the pass must
        // place its three vertices without them. The view values are also those of the last Draw.
        viewStamp++;
        Use(through, pass, ProgramKinds.Plain);
        SetTexture(source);
        Gl.BindVertexArray(quickArray);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Gl.BindVertexArray(0);
    }

    private void DrawMesh(DrawList list, in DrawCommand command, Mesh mesh, ref DrawStatistics statistics)
    {
        mesh.Bind();
        var (first, count) = mesh.Range(command.SubMesh);
        if (count == 0)
            return;
        // For a mesh, Count is the number of bones, so zero means it isn't skinned.
        var kinds = (command.Count > 0 ? ProgramKinds.Skinned : 0) | (command.LightMap != null ? ProgramKinds.LightMapped : 0);
        Use(command.Material, command.Pass, kinds);
        SetPlace(command.Place);
        if (command.Count > 0)
        {
            // Three vectors make one bone: 20 bones send 60 vectors, starting at First.
            fixed (Vector4* bones = list.Bones[command.First..])
                Gl.Uniform4fv(program!.Bones, command.Count * 3, (float*)bones);
        }
        if (command.LightMap != null)
        {
            Bind(1, command.LightMap);
            var place = command.LightMapPlace;
            Gl.Uniform4fv(program!.LightMapPlace, 1, (float*)&place);
        }
        // OpenGL wants the start in bytes: index 6 lies at byte 24.
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, first * sizeof(int));
        statistics.DrawCalls++;
        statistics.Triangles += count / 3;
    }

    private void SendQuick(DrawList list)
    {
        // Without indices no batch reads these buffers, so their old contents may stay.
        if (list.Indices.Length == 0)
            return;
        Gl.BindVertexArray(quickArray);
        Gl.BindBuffer(Gl.ArrayBuffer, quickVertices);
        fixed (DrawVertex* first = list.Vertices)
            Gl.BufferData(Gl.ArrayBuffer, list.Vertices.Length * sizeof(DrawVertex), first, Gl.StreamDraw);
        fixed (int* first = list.Indices)
            Gl.BufferData(Gl.ElementArrayBuffer, list.Indices.Length * sizeof(int), first, Gl.StreamDraw);
    }

    /// <summary>
    /// Must run before SetPlace, SetClip and SetTexture, which write to the current program.
    /// </summary>
    private void Use(Material next, int pass, ProgramKinds kinds)
    {
        var wanted = next.Program(pass, kinds);
        SetState(next.Shader.Passes[pass], next.IsFaded);
        if (wanted != program)
        {
            program = wanted;
            Gl.UseProgram(wanted.Handle);
            // Uniform values belong to a program, so the material's values must be sent again even
            // if the material stays the same.
            material = null;
        }
        if (wanted.ViewStamp != viewStamp && wanted.View >= 0)
        {
            fixed (Vector4* values = view)
                Gl.Uniform4fv(wanted.View, view.Length, (float*)values);
        }
        wanted.ViewStamp = viewStamp;
        if (material == next)
            return;
        material = next;
        foreach (var slot in wanted.Slots)
        {
            if (slot.Unit >= 0)
            {
                // A texture the material lacks becomes white, which leaves a colour multiplied
                // with it unchanged.
                Bind(slot.Unit, next.GetTexture(slot.Property) ?? Texture.White);
                continue;
            }
            var value = next.Get(slot.Property);
            if (slot.IsSingle)
                Gl.Uniform1f(slot.Location, value.x);
            else
                Gl.Uniform4fv(slot.Location, 1, (float*)&value);
        }
    }

    private void SetState(ShaderPass next, bool faded)
    {
        if (state == next && stateIsFaded == faded)
            return;
        (state, stateIsFaded) = (next, faded);
        // A solid pass turns to alpha blending when its material is faded; a pass that already
        // blends keeps its own way.
        var blend = faded && next.Blend == Blend.None ? Blend.Alpha : next.Blend;
        if (blend == Blend.None)
        {
            Gl.Disable(Gl.Blend);
        }
        else
        {
            Gl.Enable(Gl.Blend);
            var (from, to) = blend switch
            {
                Blend.Add => (Gl.SourceAlpha, Gl.One),
                Blend.Multiply => (Gl.DestinationColor, Gl.Zero),
                Blend.Premultiplied => (Gl.One, Gl.OneMinusSourceAlpha),
                _ => (Gl.SourceAlpha, Gl.OneMinusSourceAlpha),
            };
            // Opacity adds up on its own terms, so that pictures over a clear background can be laid over others.
            Gl.BlendFuncSeparate(from, to, blend == Blend.Add ? Gl.Zero : Gl.One, blend == Blend.Add ? Gl.One : Gl.OneMinusSourceAlpha);
        }
        // OpenGL writes no depth while the test is disabled. A pass that always shows but writes
        // depth therefore keeps the test on, with a comparison that always passes.
        if (next.Depth == DepthTest.Always && !next.WritesDepth)
        {
            Gl.Disable(Gl.DepthTest);
        }
        else
        {
            Gl.Enable(Gl.DepthTest);
            Gl.DepthFunc(next.Depth switch { DepthTest.Hidden => Gl.Greater, DepthTest.Always => Gl.Always, _ => Gl.LessOrEqual });
        }
        Gl.DepthMask((byte)(next.WritesDepth ? 1 : 0));
        Gl.FrontFace(Gl.Clockwise);
        if (next.Sides == Sides.Both)
        {
            Gl.Disable(Gl.CullFaceMode);
        }
        else
        {
            Gl.Enable(Gl.CullFaceMode);
            // Culling names the side to drop, so showing the front means culling the back.
            Gl.CullFace(next.Sides == Sides.Front ? Gl.Back : Gl.Front);
        }
    }

    private void SetPlace(in Matrix place)
    {
        // A negative location means the program has no such uniform.
        if (program!.Model < 0)
            return;
        fixed (Matrix* values = &place)
            Gl.UniformMatrix4fv(program.Model, 1, 0, (float*)values);
    }

    private void SetClip(ClipRegion? region)
    {
        if (program!.Clips < 0)
            return;
        ClipRegion.Write(region, clips);
        fixed (Vector4* values = clips)
            Gl.Uniform4fv(program.Clips, clips.Length, (float*)values);
    }

    private void SetTexture(Texture? texture)
    {
        if (program!.Texture < 0)
            return;
        texture = texture.Alive() ?? Texture.White;
        Bind(0, texture);
        if (program.TextureKind >= 0)
            Gl.Uniform1i(program.TextureKind, texture.Premultiplied ? 1 : 0);
    }

    private void Bind(int unit, Texture texture)
    {
        // A bound texture with changes still goes through its Bind.
        if (bound[unit] == texture && !texture.HasChanges)
            return;
        bound[unit] = texture;
        Gl.ActiveTexture(Gl.Texture0 + (uint)unit);
        texture.Bind();
    }

    // Others have used the device in between.
    private void Forget()
    {
        (program, state, material) = (null, null, null);
        Array.Clear(bound);
        // Leaves unit 0 active, as Bind selects a unit only when it has something to bind.
        Gl.ActiveTexture(Gl.Texture0);
    }
}
