/*
 * Gives cameras a texture to draw into and makes its objects on the graphics card only when
 * drawing first begins. With more than one sample, drawing goes into a separate smoothed
 * framebuffer, and EndDrawing must then merge it into the texture before anyone reads that. With
 * one sample, drawing lands in the texture directly. Rent and Release keep a small store of used
 * textures so that image passes need not make new ones.
 */
namespace Engine;

/// <summary>A picture that cameras draw into, with a depth buffer and a see-through background.</summary>
public sealed unsafe class RenderTexture : Texture
{
    /// <summary>
    /// Holds at most eight, the longest idle first.
    /// </summary>
    private static readonly List<RenderTexture> Idle = [];
    private static readonly Texture Empty = new(1, 1);
    private uint color;
    /// <summary>
    /// 0 means that nothing was prepared; Bind, Pixels and Prepare all decide by it.
    /// </summary>
    private uint frame;
    private uint depth;
    private uint smoothFrame;
    private uint smoothColor;
    private byte[]? read;

    /// <param name="samples">Samples for each pixel: more than 1 smooths the edges of models. As on the screen unless given.</param>
    public RenderTexture(int width, int height, int? samples = null)
        : base(Math.Max(width, 1), Math.Max(height, 1)) => Samples = samples ?? Graphics.Smoothness;

    ~RenderTexture() => Free();

    public int Samples { get; }

    /// <summary>What was drawn, read back from the graphics card; empty without one.</summary>
    public override Span<byte> Pixels
    {
        get
        {
            // One array serves each reading, so a span handed out earlier changes with the next.
            // Before the first drawing it holds zeros.
            read ??= new byte[Width * Height * 4];
            if (frame != 0)
                ScreenCapture.Read(frame, 0, 0, Width, Height, read);
            return read;
        }
    }

    internal override bool Premultiplied => true;

    /// <summary>Lends a texture for the length of one image pass; give it back with <see cref="Release"/>.</summary>
    public static RenderTexture Rent(int width, int height, int samples = 1)
    {
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        for (var i = 0; i < Idle.Count; i++)
        {
            var found = Idle[i];
            // Only an exact match will do. The picture of the last borrower is still in it, so the
            // new one has to clear or cover it.
            if (found.Width != width || found.Height != height || found.Samples != samples)
                continue;
            Idle.RemoveAt(i);
            return found;
        }
        return new RenderTexture(width, height, samples);
    }

    /// <summary>
    /// The lender may hand the texture on or destroy it from here on, so the caller must let go of
    /// it and give it back only once.
    /// </summary>
    public static void Release(RenderTexture lent)
    {
        if (Idle.Count == 8) // sizes of an earlier window would pile up
        {
            Idle[0].Destroy();
            Idle.RemoveAt(0);
        }
        Idle.Add(lent);
    }

    internal override void Bind()
    {
        if (frame == 0) // nothing was drawn yet
        {
            Empty.Bind();
            return;
        }
        Gl.BindTexture(Gl.Texture2D, color);
        SendSettings();
    }

    /// <summary>Lets the following draw calls end in this texture.</summary>
    internal void BeginDrawing()
    {
        Prepare();
        Gl.BindFramebuffer(Gl.Framebuffer, smoothFrame != 0 ? smoothFrame : frame);
    }

    /// <summary>
    /// Merges the samples of each pixel into the plain texture. Only colour is copied; depth stays
    /// behind. The framebuffer bindings are left changed.
    /// </summary>
    internal void EndDrawing()
    {
        if (smoothFrame == 0)
            return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, smoothFrame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, frame);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBufferBit, Gl.Nearest);
    }

    internal void CopyToWindow(int left, int bottom)
    {
        // A texture that was never drawn into gets its framebuffer here; otherwise frame would be
        // 0, the window itself.
        Prepare();
        EndDrawing();
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        // Source and target have the same size, so pixels are moved to left and bottom, not
        // scaled.
        Gl.BlitFramebuffer(0, 0, Width, Height, left, bottom, left + Width, bottom + Height, Gl.ColorBufferBit, Gl.Nearest);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    protected override void OnDestroyed() => Free();

    private void Prepare()
    {
        if (frame != 0)
            return;
        uint made;
        Gl.GenTextures(1, &made);
        color = made;
        Gl.BindTexture(Gl.Texture2D, color);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.Rgba8, Width, Height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        SendSettings();
        Gl.GenFramebuffers(1, &made);
        frame = made;
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, color, 0);
        if (Samples > 1)
        {
            Gl.GenFramebuffers(1, &made);
            smoothFrame = made;
            Gl.BindFramebuffer(Gl.Framebuffer, smoothFrame);
            smoothColor = AddBuffer(Gl.Rgba8, Gl.ColorAttachment0);
        }
        // Attached to whichever framebuffer was bound last: the smoothed one if there is one, else
        // the plain one. Depth has to sit where the drawing happens, so this must follow the
        // branch above.
        depth = AddBuffer(Gl.DepthComponent24, Gl.DepthAttachment);
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete)
            EngineLog.Error($"The graphics driver cannot draw into a texture of {Width} × {Height}.");
    }

    private uint AddBuffer(uint format, uint attachment)
    {
        uint made;
        Gl.GenRenderbuffers(1, &made);
        Gl.BindRenderbuffer(Gl.Renderbuffer, made);
        // Colour and depth buffers go through the same choice, because a framebuffer is complete
        // only when its attachments agree in their number of samples.
        if (Samples > 1)
            Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, Samples, format, Width, Height);
        else
            Gl.RenderbufferStorage(Gl.Renderbuffer, format, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, made);
        return made;
    }

    /// <summary>
    /// Runs on destroying and again from the finalizer, so it must bear being called twice and with
    /// names that are still 0.
    /// </summary>
    private void Free()
    {
        GraphicsObjects.Release(GraphicsObjects.Kind.Framebuffer, ref frame);
        GraphicsObjects.Release(GraphicsObjects.Kind.Framebuffer, ref smoothFrame);
        GraphicsObjects.Release(GraphicsObjects.Kind.Renderbuffer, ref depth);
        GraphicsObjects.Release(GraphicsObjects.Kind.Renderbuffer, ref smoothColor);
        GraphicsObjects.Release(GraphicsObjects.Kind.Texture, ref color);
    }
}
