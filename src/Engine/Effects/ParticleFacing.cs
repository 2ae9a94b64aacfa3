namespace Engine;

/// <summary>How a particle's picture stands in space.</summary>
public enum ParticleFacing
{
    Camera,

    /// <summary>Drawn out along its way.</summary>
    Stretched,

    /// <summary>Lying on the ground.</summary>
    Flat,

    /// <summary>Upright, turned to the camera.</summary>
    Upright,
}
