namespace Game;

/// <summary>Where and how an object comes into the world.</summary>
public class AppearInfoBase
{
    public uint ID { get; set; }

    public Vector3 Position { get; set; }

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 Direction { get; set; }

    public bool bPushOnTerrain { get; set; }

    public bool bShowShadows { get; set; }
}
