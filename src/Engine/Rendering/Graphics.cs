namespace Engine;

/// <summary>Draws the frame: every running camera in its order, then what lies over everything.</summary>
public static class Graphics
{
    private static readonly DrawList Overlay = new();
    private static readonly List<Camera> Cameras = [];
    private static readonly List<ImagePass> Passes = [];
    private static readonly Dictionary<Camera, DrawList> Lists = [];
    private static readonly ShadowMap Shadows = new();
    private static DrawDevice? device;
    private static Material? copy;
    private static DrawStatistics statistics;

    /// <summary>Samples for each pixel: 4 draws smooth edges, 1 is fastest and the choice on machines without a graphics card.</summary>
    public static int Smoothness { get; set; } = 4;

    /// <summary>What the last frame cost. Counted without a window too.</summary>
    public static DrawStatistics Statistics { get; private set; }

    /// <summary>The frame's turn for all cameras. What lies over them follows with <see cref="DrawOverlay"/>.</summary>
    public static void DrawFrame()
    {
        statistics = default;
        if (Window.IsOpen)
        {
            device ??= new DrawDevice();
            device.BeginFrame();
        }
        Cameras.Clear();
        Cameras.AddRange(Camera.All);
        // Nobody sees what a minimized window would show.
        if (Window.IsHidden)
            Cameras.RemoveAll(static camera => camera.Target.Alive() == null);
        DrawShadows();
        foreach (var camera in Cameras)
        {
            if (!camera.IsDestroyed)
                Draw(camera);
        }
        Statistics = statistics;
        if (Lists.Count > Cameras.Count + 8)
            ForgetOldLists();
    }

    /// <summary>Between two scenes: lets go of the old one, and does what would hold up the first picture of something new.</summary>
    internal static void Prepare()
    {
        ForgetOldLists();
        if (Window.IsOpen)
            Guard.Run(Shader.CompileAll);
    }

    /// <summary>Puts the finished picture into the window.</summary>
    internal static void EndFrame()
    {
        if (Window.IsOpen)
            device?.EndFrame();
    }

    private static void DrawShadows()
    {
        Shadows.Gather(Cameras);
        if (Shadows.Layers == 0)
            return;
        if (device != null && Window.IsOpen)
            Shadows.Draw(ref statistics);
        else
            Count(Shadows.Casters);
    }

    private static void Draw(Camera camera)
    {
        if (!Lists.TryGetValue(camera, out var list))
            Lists[camera] = list = new DrawList();
        list.Begin(camera, camera.Owner.Position, camera.Owner.Forward, camera.Layered);
        DrawSources.Draw(list, camera.CullingMask);
        list.Sort();
        var target = camera.Target.Alive();
        if (device == null || !Window.IsOpen)
        {
            Count(list);
            return;
        }
        Passes.Clear();
        var components = camera.Owner.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is ImagePass { IsRunning: true } pass)
                Passes.Add(pass);
        }
        var view = new DrawView(camera);
        if (Passes.Count == 0)
        {
            device.SetTarget(target);
            device.Clear(camera.Clear, camera.Background);
            device.Draw(list, view, Shadows, ref statistics);
            device.EndTarget(target);
            return;
        }
        var picture = RenderTexture.Rent(camera.PixelWidth, camera.PixelHeight, Smoothness);
        device.SetTarget(picture);
        device.Clear(ClearMode.Color, camera.Clear == ClearMode.Color ? camera.Background : Color.Clear);
        device.Draw(list, view, Shadows, ref statistics);
        device.EndTarget(picture);
        picture = Process(picture);
        DrawPicture(picture, target, Copy, camera.Clear == ClearMode.Color ? 0 : 1);
        RenderTexture.Release(picture);
    }

    /// <summary>Fills a texture from another through one pass of a material, or unchanged without one.</summary>
    public static void Draw(Texture source, RenderTexture destination, Material? material = null, int pass = 0)
    {
        if (device != null && Window.IsOpen)
            DrawPicture(source, destination, material ?? Copy, pass);
    }

    private static Material Copy => copy ??= new Material("Image/Copy");

    private static RenderTexture Process(RenderTexture picture)
    {
        foreach (var pass in Passes)
        {
            var next = RenderTexture.Rent(picture.Width, picture.Height);
            try
            {
                pass.Process(picture, next);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
                Draw(picture, next);
            }
            RenderTexture.Release(picture);
            picture = next;
        }
        return picture;
    }

    private static void DrawPicture(Texture source, RenderTexture? destination, Material material, int pass)
    {
        device!.SetTarget(destination);
        device.DrawPicture(source, material, pass);
        device.EndTarget(destination);
        statistics.DrawCalls++;
        statistics.Triangles++;
    }

    /// <summary>Draws over everything there is so far, with a list in pixels of the screen, counted from its top left.</summary>
    public static void DrawOverlay(Action<DrawList> draw)
    {
        Overlay.Begin(null, Vector3.Zero, Vector3.Forward, true);
        draw(Overlay);
        Overlay.Sort();
        if (device == null || !Window.IsOpen)
        {
            Count(Overlay);
            Statistics = statistics;
            return;
        }
        device.SetTarget(null);
        device.Draw(Overlay, DrawView.Pixels(Screen.Width, Screen.Height), Shadows, ref statistics);
        Statistics = statistics;
    }

    private static void Count(DrawList list)
    {
        foreach (var batch in list.Batches)
        {
            ref var command = ref list.Command(batch.Command);
            statistics.DrawCalls++;
            statistics.Triangles += (command.Mesh?.GetTriangles(command.SubMesh).Length ?? batch.IndexCount) / 3;
        }
    }

    private static void ForgetOldLists()
    {
        foreach (var camera in Lists.Keys.Where(camera => camera.IsDestroyed).ToArray())
            Lists.Remove(camera);
    }
}
