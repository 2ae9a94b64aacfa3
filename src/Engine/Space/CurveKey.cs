namespace Engine;

/// <summary>A point that a curve passes through, with the slopes at which it arrives and leaves.</summary>
public struct CurveKey(float time, float value, float inSlope = 0, float outSlope = 0)
{
    public float time = time;
    public float value = value;
    public float inSlope = inSlope;
    public float outSlope = outSlope;
}
