namespace Engine;

/// <summary>The engine's own systems, in the order in which they take their turns within a stage of the frame.</summary>
internal static class EngineSystems
{
    private static bool joined;

    public static void Join()
    {
        if (joined)
            return;
        joined = true;
        Host.Join(FrameStage.Physics, Physics.Step);
        Host.Join(FrameStage.Animation, Animation.StepAll);
        Host.Join(FrameStage.Animation, ParticleSystem.StepAll);
        Host.Join(FrameStage.BeforeDrawing, AudioMixer.Step);
        Host.Join(FrameStage.Drawing, Graphics.DrawFrame);
    }
}
