namespace Engine;

/// <summary>The stages of a frame at which the engine's systems take their turn; <see cref="Host.Frame"/> has the whole order.</summary>
public enum FrameStage
{
    Input,
    Physics,
    WidgetEvents,
    Animation,
    Tweens,
    BeforeDrawing,
    Drawing,
    ImmediateGui,
}
