namespace Engine;

/// <summary>The triangles of a mesh, met from their front: for ground. It is no trigger and sets off none.</summary>
public sealed class MeshCollider : Collider
{
    [Stored]
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    public override bool Meets(Ray ray, float maxDistance, out float distance, out Vector3 normal)
    {
        (distance, normal) = (maxDistance, default);
        if (Mesh.Alive() is not { } mesh)
            return false;
        if (!mesh.Rays.Meets(ToLocal.TransformPoint(ray.origin), ToLocal.TransformVector(ray.direction), maxDistance, out distance, out var face))
            return false;
        normal = (Owner.Rotation * face).Normalized;
        return true;
    }

    protected override Bounds Measure() => (Mesh.Alive()?.Bounds ?? default).Placed(Owner.ToWorld);
}
