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
        Host.Join(FrameStage.Input, Input.Sample);
        Host.Join(FrameStage.Physics, Physics.Step);
        Host.Join(FrameStage.WidgetEvents, WidgetEvents.Process);
        Host.Join(FrameStage.Animation, Animation.StepAll);
        Host.Join(FrameStage.Animation, ParticleSystem.StepAll);
        Host.Join(FrameStage.Tweens, Tweens.Step);
        Host.Join(FrameStage.Tweens, TimelineSequence.StepAll);
        Host.Join(FrameStage.BeforeDrawing, PanelPainter.Refresh);
        Host.Join(FrameStage.BeforeDrawing, AudioMixer.Step);
        Host.Join(FrameStage.BeforeDrawing, SettingsFile.Step);
        Host.Join(FrameStage.Drawing, Graphics.DrawFrame);
        Host.Join(FrameStage.ImmediateGui, Gui.Show);
    }
}
