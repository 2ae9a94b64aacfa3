namespace Engine;

/// <summary>Where particles begin and which way they set out.</summary>
public enum ParticleShape
{
    /// <summary>Upwards within an angle.</summary>
    Cone,

    /// <summary>Outwards on all sides.</summary>
    Sphere,

    /// <summary>Outwards along the ground.</summary>
    Circle,

    /// <summary>Upwards from anywhere in a box.</summary>
    Box,
}
