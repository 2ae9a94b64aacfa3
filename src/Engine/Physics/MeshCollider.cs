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
        var toLocal = Owner.ToWorld.Inverse;
        var origin = toLocal.TransformPoint(ray.origin);
        var direction = toLocal.TransformVector(ray.direction);
        var vertices = mesh.Vertices;
        var found = false;
        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            var triangles = mesh.GetTriangles(part);
            for (var i = 0; i + 2 < triangles.Length; i += 3)
            {
                var corner = vertices[triangles[i]];
                var (first, second) = (vertices[triangles[i + 1]] - corner, vertices[triangles[i + 2]] - corner);
                var face = Vector3.Cross(first, second);
                var slope = -Vector3.Dot(direction, face);
                if (slope <= 0)
                    continue;
                var start = origin - corner;
                var at = Vector3.Dot(start, face) / slope;
                if (at < 0 || at > distance)
                    continue;
                var turn = Vector3.Cross(start, direction);
                var u = Vector3.Dot(second, turn) / slope;
                var v = -Vector3.Dot(first, turn) / slope;
                if (u < 0 || v < 0 || u + v > 1)
                    continue;
                (distance, normal, found) = (at, (Owner.Rotation * face).Normalized, true);
            }
        }
        return found;
    }

    protected override Bounds Measure()
    {
        var place = Owner.ToWorld;
        var local = Mesh.Alive()?.Bounds ?? default;
        var bounds = new Bounds(place.TransformPoint(local.center), Vector3.Zero);
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            bounds.Encapsulate(place.TransformPoint(local.center + Vector3.Scale(local.extents, corner)));
        }
        return bounds;
    }
}
