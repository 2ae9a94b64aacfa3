namespace Game;

/// <summary>Draws five values as a star-shaped area, each value along its own ray.</summary>
public static class MeshFilterHelper
{
    private const string Chart = "Chart";

    /// <param name="holder">Shows the area; it gets a mesh of its own.</param>
    public static void SetFilter(MeshRenderer holder, Vector3 center, float up, float leftUp, float leftDown, float rightDown, float rightUp)
    {
        if (holder.Mesh.Alive() is not { Name: Chart } mesh)
            holder.Mesh = mesh = new Mesh { Name = Chart };
        mesh.Vertices =
        [
            center,
            Point(0, up * 172),
            Point(leftUp * 159, leftUp * 53),
            Point(leftDown * 97, leftDown * -144),
            Point(rightDown * -97, rightDown * -144),
            Point(rightUp * -159, rightUp * 53),
        ];
        mesh.Triangles = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 1];

        Vector3 Point(float x, float y) => new(center.x + x, center.y + y, 0);
    }
}
