namespace Engine;

/// <summary>What the last frame cost the graphics device.</summary>
public struct DrawStatistics
{
    public int DrawCalls;
    public int Triangles;
}
