namespace Sample.Art;

/// <summary>
/// Clay: round pieces that melt into each other, painted afterwards, and turned into a mesh whose vertices
/// know their colours and bones. Everything living in the sample world is made of it.
/// </summary>
public sealed class Sculpt(float cell)
{
    private readonly List<Blob> blobs = [];
    private readonly List<(Func<Vector3, float> Distance, Color Color, float Edge)> paints = [];

    /// <summary>How far neighbouring pieces melt together from now on.</summary>
    public float Softness { get; set; } = 0.08f;

    /// <summary>How far along the skin the pull of neighbouring bones reaches.</summary>
    public float Stretch { get; set; } = 0.05f;

    /// <summary>Roughness of the surface: 0 for skin, more for stone and leaves.</summary>
    public float Roughness { get; set; }
    public float RoughnessSize { get; set; } = 0.3f;

    public Sculpt Ball(int bone, Vector3 centre, Vector3 radii, Color color, Vector3 turn = default) =>
        Add(bone, Ellipsoid(centre, radii, turn), color, centre, Math.Max(radii.x, Math.Max(radii.y, radii.z)), false);

    public Sculpt Round(int bone, Vector3 centre, float radius, Color color) => Ball(bone, centre, Vector3.One * radius, color);

    /// <summary>A limb with round ends of two sizes.</summary>
    public Sculpt Limb(int bone, Vector3 from, Vector3 to, float fromRadius, float toRadius, Color color) =>
        Add(bone, point => Cone(point, from, to, fromRadius, toRadius), color, (from + to) * 0.5f,
            Vector3.Distance(from, to) / 2 + Math.Max(fromRadius, toRadius), false);

    /// <summary>Takes clay away.</summary>
    public Sculpt Cut(Vector3 centre, Vector3 radii, Color color, Vector3 turn = default) =>
        Add(0, Ellipsoid(centre, radii, turn), color, centre, Math.Max(radii.x, Math.Max(radii.y, radii.z)), true);

    /// <summary>Colours the skin inside an ellipsoid, softly at its edge.</summary>
    public Sculpt Paint(Vector3 centre, Vector3 radii, Color color, float edge = 0.03f, Vector3 turn = default)
    {
        paints.Add((Ellipsoid(centre, radii, turn), color, edge));
        return this;
    }

    /// <summary>Colours by any rule: negative values are painted.</summary>
    public Sculpt Paint(Func<Vector3, float> distance, Color color, float edge = 0.03f)
    {
        paints.Add((distance, color, edge));
        return this;
    }

    public void AddTo(Model model)
    {
        var surface = Surface.Wrap(Distance, Box(), cell);
        var first = model.Vertices.Count;
        foreach (var point in surface.Points)
        {
            var vertex = new ModelVertex { Position = point, Normal = Slope(point, cell * 0.4f), Color = ColorAt(point) };
            BonesAt(point, ref vertex);
            model.Vertices.Add(vertex);
        }
        model.Triangles.AddRange(surface.Triangles.Select(index => index + first));
    }

    /// <summary>The highest point of the skin above or below a place; height 0 where there is none.</summary>
    public Vector3 Top(Vector3 place)
    {
        for (var height = Box().Max.y; height > 0; height -= 0.004f)
        {
            if (Distance(new Vector3(place.x, height, place.z)) < 0)
                return new Vector3(place.x, height, place.z);
        }
        return new Vector3(place.x, 0, place.z);
    }

    /// <summary>How far the skin is from a point inside it, the given way.</summary>
    public float Reach(Vector3 from, Vector3 way)
    {
        var far = 0f;
        while (Distance(from + way * far) < 0)
            far += 0.002f;
        return far;
    }

    /// <summary>The distance from the finished skin, below zero inside.</summary>
    public float Distance(Vector3 point)
    {
        var distance = 1e3f;
        foreach (var blob in blobs)
        {
            var next = blob.Distance(point);
            if (blob.IsCut)
                distance = -Melt(-distance, next, blob.Softness);
            else
                distance = Melt(distance, next, blob.Softness);
        }
        return Roughness == 0 ? distance : distance + (Noise.At(point / RoughnessSize) - 0.5f) * Roughness;
    }

    internal Vector3 Slope(Vector3 point, float step) => new Vector3(
        Distance(point + Vector3.Right * step) - Distance(point - Vector3.Right * step),
        Distance(point + Vector3.Up * step) - Distance(point - Vector3.Up * step),
        Distance(point + Vector3.Forward * step) - Distance(point - Vector3.Forward * step)).Normalized;

    private static Func<Vector3, float> Ellipsoid(Vector3 centre, Vector3 radii, Vector3 turn)
    {
        var back = Quaternion.Euler(turn).Inverse;
        var squares = Vector3.Scale(radii, radii);
        return point =>
        {
            var local = back * (point - centre);
            var near = new Vector3(local.x / radii.x, local.y / radii.y, local.z / radii.z).Magnitude;
            var slope = new Vector3(local.x / squares.x, local.y / squares.y, local.z / squares.z).Magnitude;
            return slope < 1e-6f ? -Math.Min(radii.x, Math.Min(radii.y, radii.z)) : near * (near - 1) / slope;
        };
    }

    private static float Cone(Vector3 point, Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var way = to - from;
        var part = Math.Clamp(Vector3.Dot(point - from, way) / Math.Max(way.SquaredMagnitude, 1e-9f), 0, 1);
        return Vector3.Distance(point, from + way * part) - (fromRadius + (toRadius - fromRadius) * part);
    }

    private static float Melt(float a, float b, float softness)
    {
        if (softness <= 0)
            return Math.Min(a, b);
        var overlap = Math.Max(softness - MathF.Abs(a - b), 0) / softness;
        return Math.Min(a, b) - overlap * overlap * softness * 0.25f;
    }

    private Sculpt Add(int bone, Func<Vector3, float> distance, Color color, Vector3 centre, float reach, bool isCut)
    {
        var size = Vector3.One * ((reach + Softness * 0.5f + Roughness) * 2);
        blobs.Add(new Blob(distance, color, bone, Softness, isCut, new Bounds(centre, size)));
        return this;
    }

    private Bounds Box()
    {
        var box = blobs[0].Box;
        foreach (var blob in blobs)
        {
            if (!blob.IsCut)
                box.Encapsulate(blob.Box);
        }
        return box;
    }

    private Color ColorAt(Vector3 point)
    {
        var nearest = Nearest(point);
        var (sum, weight) = (default(Vector4), 0f);
        foreach (var blob in blobs)
        {
            var pull = MathF.Exp(-(MathF.Abs(blob.Distance(point)) - nearest) / (cell * 0.35f));
            sum += new Vector4(blob.Color.r, blob.Color.g, blob.Color.b, blob.Color.a) * pull;
            weight += pull;
        }
        sum *= 1 / weight;
        var color = new Color(sum.x, sum.y, sum.z, sum.w);
        foreach (var (distance, paint, edge) in paints)
            color = Color.Lerp(color, paint, Math.Clamp(0.5f - distance(point) / Math.Max(edge, 0.001f), 0, 1));
        return color;
    }

    private void BonesAt(Vector3 point, ref ModelVertex vertex)
    {
        // Cuts carry nothing: their walls belong to the clay around them.
        var nearest = blobs.Where(blob => !blob.IsCut).Min(blob => MathF.Abs(blob.Distance(point)));
        var pulls = new Dictionary<int, float>();
        foreach (var blob in blobs)
        {
            if (!blob.IsCut)
                pulls[blob.Bone] = pulls.GetValueOrDefault(blob.Bone) + MathF.Exp(-(MathF.Abs(blob.Distance(point)) - nearest) / Stretch);
        }
        vertex.SetBones(pulls);
    }

    private float Nearest(Vector3 point)
    {
        var nearest = float.MaxValue;
        foreach (var blob in blobs)
            nearest = Math.Min(nearest, MathF.Abs(blob.Distance(point)));
        return nearest;
    }
}
