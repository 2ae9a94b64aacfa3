/*
 * On start, takes the mesh of the object's solid or skinned renderer and puts a repaired copy in
 * its place. Repair keeps the vertices and only adds triangles: first at corners where three
 * vertices meet, then in pairs along the edges between such corners. Join chooses the winding, or
 * leaves out a triangle that would stay flat.
 */
namespace Game;

/// <summary>
/// Closes the gaps that open at hard edges when a shader moves vertices along their normals, as outlines do: it joins the
/// vertices that share a place with triangles that have no area until then.
/// </summary>
public class CubeMeshDeal : Component
{
    private const string Repaired = "CubeMesh";

    [Stored] public bool Inited;

    protected override void OnStart()
    {
        if (Inited)
            return;
        var (solid, skinned) = (GetComponent<MeshRenderer>(), GetComponent<SkinnedRenderer>());
        if ((solid?.Mesh.Alive() ?? skinned?.Mesh.Alive()) is not { } mesh)
        {
            EngineLog.Error("can not find the mesh");
            return;
        }
        // A mesh of this name has the joining triangles already; a second pass would add them
        // again.
        if (mesh.Name == Repaired)
            return;
        var repaired = Repair(mesh);
        if (solid?.Mesh.Alive() != null)
            solid.Mesh = repaired;
        else
            skinned!.Mesh = repaired;
        EngineLog.Info("Setted Success!");
    }

    private static Mesh Repair(Mesh mesh)
    {
        var (vertices, normals) = (mesh.Vertices, mesh.Normals);
        List<int> triangles = [.. mesh.Triangles];
        // The numbers must be the same to the last bit, which the engine's own vectors don't ask for.
        var corners = Enumerable.Range(0, vertices.Length).GroupBy(index => (System.Numerics.Vector3)vertices[index])
            .Select(static group => group.ToArray()).Where(static group => group.Length == 3).ToList();
        // Only places with exactly three vertices get here, such as a cube's corner with one
        // vertex per face.
        foreach (var corner in corners)
        {
            var (a, b, c) = (corner[0], corner[1], corner[2]);
            Join(a, b, c, normals[a] + normals[b] + normals[c]);
        }
        for (var i = 0; i < corners.Count; i++)
        {
            for (var j = i + 1; j < corners.Count; j++)
            {
                var edge = vertices[corners[j][0]] - vertices[corners[i][0]];
                var (near, far) = (Along(corners[i], edge), Along(corners[j], edge));
                // On a cube's edge, two of the three normals at each end stand at right angles to
                // it, so both arrays hold 2. A face diagonal leaves 1 and a space diagonal 0, and
                // those pairs are skipped.
                if (near.Length != 2 || far.Length != 2)
                    continue;
                var outwards = normals[near[0]] + normals[near[1]];
                Join(near[0], near[1], far[0], outwards);
                Join(near[1], far[0], far[1], outwards);
            }
        }
        return new Mesh
        {
            Name = Repaired,
            Vertices = vertices,
            Normals = normals,
            Colors = mesh.Colors,
            Uv = mesh.Uv,
            Uv2 = mesh.Uv2,
            Uv3 = mesh.Uv3,
            Uv4 = mesh.Uv4,
            Tangents = mesh.Tangents,
            BoneWeights = mesh.BoneWeights,
            BindPoses = mesh.BindPoses,
            Triangles = [.. triangles],
        };

        int[] Along(int[] corner, Vector3 edge) => [.. corner.Where(index => Vector3.Dot(normals[index], edge) == 0)];

        void Join(int a, int b, int c, Vector3 outwards)
        {
            // In place the triangle has no area and so no facing, hence the vertices are moved out
            // by their normals first. For a corner at the origin with normals along x, y and z,
            // the cross product is (1, 1, 1) and side is 3, so the order a, b, c stays.
            var start = vertices[a] + normals[a];
            var side = Vector3.Dot(Vector3.Cross(vertices[b] + normals[b] - start, vertices[c] + normals[c] - start), outwards);
            if (side > 0)
                triangles.AddRange([a, b, c]);
            else if (side < 0)
                triangles.AddRange([a, c, b]);
        }
    }
}
