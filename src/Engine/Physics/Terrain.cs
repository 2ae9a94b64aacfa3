namespace Engine;

/// <summary>Ground that tells its height: that of the mesh collider beside it.</summary>
public sealed class Terrain : Component
{
    private const float Above = 1000;

    /// <summary>What of the ground counts, from the world's origin along x and z.</summary>
    [Stored] public Vector3 Size { get; set; }

    /// <summary>The height at a place of the world; 0 where there is no ground.</summary>
    public float SampleHeight(float x, float z) =>
        Owner.GetComponent<MeshCollider>() is { } ground && ground.Meets(new Ray(new Vector3(x, Above, z), -Vector3.Up), 2 * Above, out var distance, out _)
            ? Above - distance
            : 0;
}
