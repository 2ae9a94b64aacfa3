namespace Engine;

/// <summary>Counts the frames of a run.</summary>
public static class FrameCounter
{
}
