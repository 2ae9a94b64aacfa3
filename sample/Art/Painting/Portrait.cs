/*
 * Renders a model on the processor, with parallel projection and a depth buffer. Draw turns and
 * scales all vertices into pixel places, lights them once each, and lets Fill write the triangles
 * into shared arrays of colours and depths. Those arrays are finer than the picture, and Shrink
 * averages them into the image, which smooths the edges. The viewer looks along positive z, so a
 * smaller depth is nearer.
 */
using SkiaSharp;

namespace Sample.Art;

/// <summary>Draws models into pictures without a graphics device, in the same light as the game.</summary>
public static class Portrait
{
    /// <summary>
    /// Samples along each side of a pixel. Cost grows with its square: a picture of 704 needs 2112
    /// * 2112 samples.
    /// </summary>
    private const int Fine = 3;

    /// <summary>The model as a picture with a clear background.</summary>
    /// <param name="turn">Degrees that the model turns its face to the right of the picture.</param>
    /// <param name="frame">What the picture shows, in the model's own space: its middle and half its size. Null fits the whole model.</param>
    public static SKImage Draw(Model model, int size, float turn, (Vector3 Middle, float Reach)? frame = null, float tilt = 10)
    {
        // The turn acts first and the tilt second, so the tilt stays around the picture's
        // horizontal axis however the model is turned. The 180 brings the model's front towards
        // the viewer.
        var rotation = Quaternion.Euler(-tilt, 0, 0) * Quaternion.Euler(0, 180 - turn, 0);
        var (middle, reach) = frame ?? Fit(model, rotation);
        var wide = size * Fine;
        var (pixels, depths) = (new Vector4[wide * wide], new float[wide * wide]);
        // Everything starts infinitely far off, so the first triangle on a sample wins. Samples
        // that none reaches keep zero colour and zero alpha.
        Array.Fill(depths, float.MaxValue);
        var corners = new (Vector3 Place, Color Color)[model.Vertices.Count];
        for (var i = 0; i < corners.Length; i++)
        {
            var vertex = model.Vertices[i];
            // After this, the framed square runs from -1 to 1. With 720 samples a side, x = 0.5
            // lands on 540 and y = 0.5 on 180, because rows count downwards.
            var place = rotation * (vertex.Position - middle) / reach;
            corners[i] = (new Vector3((place.x + 1) * wide / 2, (1 - place.y) * wide / 2, place.z), Light(vertex, rotation));
        }
        for (var i = 0; i < model.Triangles.Count; i += 3)
            Fill(corners[model.Triangles[i]], corners[model.Triangles[i + 1]], corners[model.Triangles[i + 2]], pixels, depths, wide);
        return Shrink(pixels, size);
    }

    /// <summary>
    /// Measures the model as it will be seen, since turning changes its outline. The box starts at
    /// the first vertex, so the model must have one. The larger half side counts because the
    /// picture is square, with 4 percent added as a margin. The middle is turned back into model
    /// space, because Draw subtracts it before rotating.
    /// </summary>
    private static (Vector3 Middle, float Reach) Fit(Model model, Quaternion rotation)
    {
        var box = new Bounds(rotation * model.Vertices[0].Position, Vector3.Zero);
        foreach (var vertex in model.Vertices)
            box.Encapsulate(rotation * vertex.Position);
        return (rotation.Inverse * box.center, Math.Max(box.extents.x, box.extents.y) * 1.04f);
    }

    private static Color Light(in ModelVertex vertex, Quaternion rotation)
    {
        var normal = rotation * vertex.Normal;
        var sun = Vector3.Dot(normal, new Vector3(-0.45f, 0.62f, -0.64f));
        // Two steps of sunlight: the first rises to 0.42 while sun goes from -0.05 to 0.17, the
        // second adds up to 0.12 between 0.5 and 0.8. The narrow ramps give flat areas of light
        // instead of an even fade.
        var lit = Math.Clamp((sun + 0.05f) / 0.22f, 0, 1) * 0.42f + Math.Clamp((sun - 0.5f) / 0.3f, 0, 1) * 0.12f;
        var sky = Color.Lerp(new Color(0.64f, 0.53f, 0.6f), new Color(0.74f, 0.74f, 0.84f), normal.y * 0.5f + 0.5f);
        // A rim light that grows as the surface turns away: 0 when it faces the viewer, 0.03
        // halfway and 0.22 at the outline.
        var edge = MathF.Pow(1 - Math.Clamp(-normal.z, 0, 1), 3) * 0.22f;
        var color = vertex.Color;
        var shaded = new Color(color.r * (sky.r + lit) + edge, color.g * (sky.g + lit * 0.9f) + edge * 0.95f, color.b * (sky.b + lit * 0.74f) + edge * 0.85f);
        // Alpha is no opacity here. At 1 the vertex takes the full shading; at 0 it keeps its own
        // colour, slightly brightened, as if it glowed.
        return Color.Lerp(color * 1.15f, shaded, color.a);
    }

    private static void Fill((Vector3 Place, Color Color) a, (Vector3 Place, Color Color) b, (Vector3 Place, Color Color) c, Vector4[] pixels, float[] depths,
        int wide)
    {
        // Twice the signed area, with the sign telling which way the corners run. Leaving at zero
        // also guards the divisions below.
        var area = (b.Place.x - a.Place.x) * (c.Place.y - a.Place.y) - (c.Place.x - a.Place.x) * (b.Place.y - a.Place.y);
        if (area <= 0) // seen from behind
            return;
        // The box is cut to the picture. A triangle wholly outside gives left > right or top >
        // bottom, and the loops do nothing.
        var (left, right) = ((int)Math.Max(Math.Min(a.Place.x, Math.Min(b.Place.x, c.Place.x)), 0),
            (int)Math.Min(Math.Max(a.Place.x, Math.Max(b.Place.x, c.Place.x)) + 1, wide - 1));
        var (top, bottom) = ((int)Math.Max(Math.Min(a.Place.y, Math.Min(b.Place.y, c.Place.y)), 0),
            (int)Math.Min(Math.Max(a.Place.y, Math.Max(b.Place.y, c.Place.y)) + 1, wide - 1));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var (px, py) = (x + 0.5f, y + 0.5f);
                // The weights of the three corners at the sample's middle, which add up to 1. A
                // negative one means that the sample lies outside.
                var u = ((b.Place.x - px) * (c.Place.y - py) - (c.Place.x - px) * (b.Place.y - py)) / area;
                var v = ((c.Place.x - px) * (a.Place.y - py) - (a.Place.x - px) * (c.Place.y - py)) / area;
                var w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var depth = a.Place.z * u + b.Place.z * v + c.Place.z * w;
                // At equal depth the earlier triangle stays.
                if (depth >= depths[y * wide + x])
                    continue;
                depths[y * wide + x] = depth;
                var color = a.Color * u + b.Color * v + c.Color * w;
                pixels[y * wide + x] = new Vector4(color.r, color.g, color.b, 1);
            }
        }
    }

    private static SKImage Shrink(Vector4[] pixels, int size)
    {
        var bytes = new byte[size * size * 4];
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                var sum = default(Vector4);
                // Walks through the 3 by 3 block: i = 5 is its second row and third column.
                for (var i = 0; i < Fine * Fine; i++)
                    sum += pixels[(y * Fine + i / Fine) * size * Fine + x * Fine + i % Fine];
                // Empty samples count as zero, so a pixel with 3 of 9 covered gets a third of both
                // colour and alpha. That is why the image is declared as premultiplied.
                sum *= 1f / (Fine * Fine);
                var at = (y * size + x) * 4;
                (bytes[at], bytes[at + 1], bytes[at + 2], bytes[at + 3]) = (Part(sum.x), Part(sum.y), Part(sum.z), Part(sum.w));
            }
        }
        return SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul), bytes);
    }

    /// <summary>
    /// Adding 0.5 rounds to the nearest step, since the cast cuts off: 0.5 becomes 128.
    /// </summary>
    private static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
