namespace Engine;

/// <summary>Reads drawn pictures back.</summary>
public static class ScreenCapture
{
    /// <summary>The picture of the last frame as players see it, without the bars around it.</summary>
    public static Texture Take()
    {
        var rgba = new byte[Screen.Width * Screen.Height * 4];
        Graphics.EndFrame();
        if (Window.IsOpen)
            Read(0, Screen.Left, Screen.Bottom, Screen.Width, Screen.Height, rgba);
        for (var i = 3; i < rgba.Length; i += 4)
            rgba[i] = 255;
        return new Texture(Screen.Width, Screen.Height, rgba) { Name = "Screen" };
    }

    internal static unsafe void Read(uint frame, int x, int y, int width, int height, byte[] rgba)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.PixelStorei(Gl.PackAlignment, 1);
        fixed (byte* target = rgba)
            Gl.ReadPixels(x, y, width, height, Gl.Rgba, Gl.UnsignedByte, target);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }
}
