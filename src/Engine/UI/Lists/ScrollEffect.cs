namespace Engine;

/// <summary>What happens to scrolled content after it was let go.</summary>
public enum ScrollEffect
{
    None = 0,
    Momentum = 1,

    /// <summary>It may be pulled past its ends and springs back.</summary>
    MomentumAndSpring = 2,
}
