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

    /// <summary>Counts on to an id that nothing else has: the ways out of a scene have low ones, too.</summary>
    protected static uint TakeFreeId(ref uint counter)
    {
        while (GameInstance.objectManager.GetObject(counter) != null)
            counter++;
        return counter++;
    }
}
