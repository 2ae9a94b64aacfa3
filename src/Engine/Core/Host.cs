using System.Globalization;

namespace Engine;

/// <summary>The main loop, in a window or without one.</summary>
public static class Host
{
    private const double SecondsBetweenPolls = 0.004;
    private const double SecondsBeforeTurn = 0.002;
    private const double SecondsForRealWork = 30;

    private static readonly List<Action>[] stages = [.. Enum.GetValues<FrameStage>().Select(static _ => new List<Action>())];
    private static bool focused = true;
    private static bool minimized;
    private static bool quitting;

    /// <summary>Null while running without a window.</summary>
    public static IScreen? Screen { get; private set; }

    public static bool IsQuitting => quitting;

    /// <summary>Adds a system's turn to each frame. Systems of one stage run in the order in which they joined.</summary>
    public static void Join(FrameStage stage, Action turn) => stages[(int)stage].Add(turn);

    /// <summary>Makes the calling thread the main thread. Numbers and texts read and print alike everywhere.</summary>
    public static void Start(IScreen? screen = null)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        MainThread.Claim();
        Screen = screen;
        quitting = false;
        EngineSystems.Join();
        Clock.Reset();
    }

    /// <summary>Starts an empty world without a window on a virtual clock, as tests use it.</summary>
    public static void StartHeadless(double secondsPerFrame = 1.0 / 60)
    {
        Start();
        Reset();
        Clock.UseVirtual(secondsPerFrame, new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc));
    }

    /// <summary>Runs until the player or the game quits.</summary>
    public static void Run()
    {
        while (!quitting)
        {
            var began = Clock.RealSeconds;
            Work();
            // The display takes the picture at its next turn; waiting for that is its own affair, and no input is heard meanwhile.
            if (!Clock.IsVirtual && Clock.DisplayRate > 0)
                SpendSpareTime(began + 1.0 / Clock.TargetFrameRate - SecondsBeforeTurn);
            Screen?.Present();
            if (Screen?.WantsToClose ?? false)
                Quit();
            // Not every driver waits. A hair early, or one that does would miss its turn now and then.
            if (!Clock.IsVirtual)
                SpendSpareTime(began + (Clock.DisplayRate > 0 ? 0.98 : 1) / Clock.TargetFrameRate);
        }
        World.Notify(static component => component.OnQuit());
        SettingsFile.SaveWaiting();
        Screen?.Close();
    }

    /// <summary>Runs some frames; for tests and tools.</summary>
    public static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame();
    }

    /// <summary>
    /// Runs frames until the condition holds; false when it doesn't within the limit. How long <see cref="RealWork"/> takes depends
    /// on the machine, so for the first half minute of the real clock the frames that wait for it don't count.
    /// </summary>
    public static bool StepUntil(Func<bool> condition, int mostFrames = 3600)
    {
        var patientUntil = Clock.RealSeconds + SecondsForRealWork;
        for (var counted = 0; counted < mostFrames;)
        {
            if (condition())
                return true;
            if (RealWork.Count == 0 || Clock.RealSeconds > patientUntil)
                counted++;
            Frame();
        }
        return condition();
    }

    public static void Quit() => quitting = true;

    public static void Frame()
    {
        Work();
        Screen?.Present();
    }

    /// <summary>One frame, from the pointer's state to the finished picture.</summary>
    private static void Work()
    {
        if (Clock.IsVirtual)
            RealWork.Pace(TimeSpan.FromSeconds(1.0 / 60));
        Clock.BeginFrame();

        Screen?.PollEvents();
        Screen?.BeginFrame();
        NoticeFocus();
        Turn(FrameStage.Input);
        while (Clock.TakeFixedStep())
        {
            World.RunFixedStep();
            Turn(FrameStage.Physics);
        }
        MainThread.Drain();
        World.RunFrame();
        Turn(FrameStage.WidgetEvents);
        DelayedCalls.Run();
        RoutineSchedule.Run();
        Turn(FrameStage.Animation);
        Turn(FrameStage.Tweens);
        World.RunLateFrame();
        Turn(FrameStage.BeforeDrawing);
        // Drawing can take the longest part of a frame.
        Screen?.PollEvents();
        Turn(FrameStage.Drawing);
        World.RunGui();
        Turn(FrameStage.ImmediateGui);
        RoutineSchedule.RunEndOfFrame();
        World.BuryTheDead();
    }

    /// <summary>Empties the world, tasks and queues, so that a test starts from nothing.</summary>
    public static void Reset()
    {
        World.Reset();
        Routines.Run.End();
        RoutineSchedule.Reset();
        DelayedCalls.Reset();
        Tweens.KillAll();
        MainThread.Reset();
        RealWork.Reset();
        Scenes.Reset();
        Input.Reset();
        Clock.Reset();
        Device.Reset();
        SettingsFile.Reset();
    }

    /// <summary>The window library forgets a click that begins and ends between two polls.</summary>
    private static void SpendSpareTime(double end)
    {
        for (var spare = end - Clock.RealSeconds; spare > 0.0005; spare = end - Clock.RealSeconds)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(spare, SecondsBetweenPolls)));
            Screen?.PollEvents();
        }
    }

    private static void Turn(FrameStage stage)
    {
        foreach (var turn in stages[(int)stage])
            Guard.Run(turn);
    }

    private static void NoticeFocus()
    {
        if (Screen is not { } screen)
            return;
        if (screen.IsFocused != focused)
        {
            focused = screen.IsFocused;
            World.Notify(focused ? static component => component.OnFocus(true) : static component => component.OnFocus(false));
        }
        if (screen.IsMinimized != minimized)
        {
            minimized = screen.IsMinimized;
            World.Notify(minimized ? static component => component.OnPause(true) : static component => component.OnPause(false));
        }
    }
}
