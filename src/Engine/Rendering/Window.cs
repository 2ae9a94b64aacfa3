using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The desktop window with its graphics device. Everything else works without one, for tests and tools.</summary>
public sealed class Window : IScreen
{
    // What drivers call themselves when the processor does the drawing.
    private static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "software", "swiftshader", "basic render", "gdi generic"];

    private readonly WindowInput input = new();

    private Window()
    {
    }

    public static bool IsOpen { get; private set; }

    /// <summary>Nobody sees the picture: drawing it would only warm the machine.</summary>
    internal static bool IsHidden => IsOpen && Raylib.IsWindowMinimized();

    public bool WantsToClose { get; private set; }

    public bool IsFocused => Raylib.IsWindowFocused();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Opens the window; the game keeps its shape from now on.</summary>
    /// <param name="isPaced">Each picture waits for the display's turn; measurements can't.</param>
    public static Window Open(string title, int width, int height, bool isPaced = true)
    {
        if (IsOpen)
            throw new InvalidOperationException("The window is open already.");
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Without the second, polling a minimized window waits until it is opened again, and the connections break meanwhile.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (isPaced ? ConfigFlags.VSyncHint : 0));
        OpenWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new NotSupportedException("No window can be opened: is there a display with OpenGL 3.3?");
        Raylib.SetExitKey(KeyboardKey.Null);
        Gl.Load();
        Device.GraphicsName = Gl.Text(Gl.Renderer);
        Device.GraphicsMemoryMegabytes = Gl.MemoryMegabytes();
        SoftwarePasses.AreUsed = softwareRenderers.Any(name => Device.GraphicsName.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (SoftwarePasses.AreUsed)
            Graphics.Smoothness = 1;
        if (isPaced)
            Clock.DisplayRate = Math.Max(Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()), 0);
        IsOpen = true;
        Screen.Start(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return new Window();
    }

    /// <summary>Without a display the window library would end the whole process.</summary>
    private static void OpenWindow(int width, int height, string title)
    {
        var display = OperatingSystem.IsLinux() ? XOpenDisplay(0) : -1;
        if (display == 0)
            return;
        Raylib.InitWindow(width, height, title);
        // Not earlier: a display that its last user leaves may start anew and refuse the next one meanwhile.
        if (display != -1)
            _ = XCloseDisplay(display);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    public void PollEvents()
    {
        if (Input.Source == input)
            input.CollectClicks();
        Raylib.PollInputEvents();
        WantsToClose |= Raylib.WindowShouldClose();
        Input.Source ??= input;
        if (Input.Source == input)
            input.Collect();
    }

    public void BeginFrame() => Screen.Fit(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    public void Present()
    {
        // Some displays let a hidden window wait for its turn until it is seen again.
        if (IsHidden)
            return;
        Graphics.EndFrame();
        Raylib.SwapScreenBuffer();
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        (IsOpen, Clock.DisplayRate) = (false, 0);
        AudioMixer.CloseDevice();
        Raylib.CloseWindow();
    }
}
