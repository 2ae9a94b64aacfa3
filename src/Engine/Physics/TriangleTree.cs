/*
 * Finds the nearest front-facing triangle that a ray meets, in the mesh's own space. The
 * constructor copies the triangles out of the mesh and builds a BoxTree over their boxes, so later
 * changes to the mesh do not show in an existing tree. Meets sends a Search through the BoxTree,
 * which calls Visit for candidates and shortens the ray with each hit.
 */
using Numerics = System.Numerics;

namespace Engine;

/// <summary>A mesh's triangles, ready for many rays. They are met from their front.</summary>
internal sealed class TriangleTree
{
    private readonly BoxTree tree;

    // In the tree's order, so that a ray reads them in a row.
    private readonly Triangle[] triangles;

    public TriangleTree(Mesh mesh)
    {
        var vertices = mesh.Vertices;
        var (boxes, all) = (new Bounds[mesh.TriangleCount], new Triangle[mesh.TriangleCount]);
        var count = 0;
        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            var corners = mesh.GetTriangles(part);
            for (var i = 0; i + 2 < corners.Length; i += 3)
            {
                var (a, b, c) = (vertices[corners[i]], vertices[corners[i + 1]], vertices[corners[i + 2]]);
                boxes[count] = Bounds.FromMinMax(Vector3.Min(Vector3.Min(a, b), c), Vector3.Max(Vector3.Max(a, b), c));
                // Stored as a corner and two edges, the form in which Visit needs it.
                all[count++] = new Triangle(a, b - a, c - a);
            }
        }
        tree = new BoxTree(boxes);
        // Items gives the old index for each place in the tree, so after this reordering Visit can
        // use its place directly.
        triangles = new Triangle[all.Length];
        for (var i = 0; i < all.Length; i++)
            triangles[i] = all[tree.Items[i]];
    }

    /// <summary>The nearest triangle on the way; its normal has no fixed length.</summary>
    public bool Meets(Numerics.Vector3 origin, Numerics.Vector3 direction, float reach, out float distance, out Vector3 normal)
    {
        var search = new Search(triangles, origin, direction);
        tree.Cast(origin, direction, reach, ref search);
        (distance, normal) = (search.Distance, search.Normal);
        // After a miss, distance and normal are both zero and mean nothing.
        return search.Found;
    }

    private readonly record struct Triangle(Numerics.Vector3 Corner, Numerics.Vector3 First, Numerics.Vector3 Second);

    private struct Search(Triangle[] triangles, Numerics.Vector3 origin, Numerics.Vector3 direction) : BoxTree.IVisitor
    {
        // Neighbours overlap by a hair, or a ray could slip through between them.
        private const float Overlap = 1e-5f;

        public bool Found;
        public float Distance;
        public Numerics.Vector3 Normal;

        public float Visit(int at, float reach)
        {
            ref readonly var triangle = ref triangles[at];
            var face = Numerics.Vector3.Cross(triangle.First, triangle.Second);
            var slope = -Numerics.Vector3.Dot(direction, face);
            // Rays from behind or along the surface end here, as do triangles without area, so the
            // divisions below never meet a zero.
            if (slope <= 0)
                return reach;
            var start = origin - triangle.Corner;
            // Counted in lengths of the direction, which need not be 1: MeshCollider passes a
            // direction scaled into local space and still gets the distance along its world ray.
            var distance = Numerics.Vector3.Dot(start, face) / slope;
            // A first hit exactly at the reach counts; later ones at the same distance do not
            // replace it.
            if (distance < 0 || distance > reach || Found && distance == reach)
                return reach;
            var turn = Numerics.Vector3.Cross(start, direction);
            // The shares of the two edges that lead from the corner to the hit. It lies inside
            // when neither is negative and they add up to at most 1; 0.25 and 0.25 is inside, 0.75
            // and 0.5 is not.
            var u = Numerics.Vector3.Dot(triangle.Second, turn) / slope;
            var v = -Numerics.Vector3.Dot(triangle.First, turn) / slope;
            if (u < -Overlap || v < -Overlap || u + v > 1 + Overlap)
                return reach;
            (Found, Distance, Normal) = (true, distance, face);
            return distance;
        }
    }
}
