/*
 * Adds shared parts to a Model or a Sculpt that a creature is building: eyes, cheeks, mouths,
 * leaves, ribbons, crystals and legs. The methods append to the object they are given and return
 * it, so that calls can be chained. Round parts go through Ball, flat ones through Face, and
 * leaves and ribbons write vertices and triangles themselves. The bone numbers come from the
 * caller's rig, and leaves and ribbons store them as a byte, so there they must not pass 255.
 * Paired parts take the right side's place and mirror its x.
 */
namespace Sample.Art;

/// <summary>Faces and small parts that several beings share.</summary>
public static class Features
{
    /// <summary>Two shining eyes that look a little outwards.</summary>
    /// <param name="right">Middle of the right eye.</param>
    /// <param name="depth">How far it stands out, as a share of its radius.</param>
    public static Model AddEyes(this Model model, int bone, Vector3 right, float radius, Color iris, float outward = 18, float tall = 1.2f,
        float depth = 0.55f, float upward = 0)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var centre = new Vector3(right.x * side, right.y, right.z);
            // The yaw changes sign with the side, so both eyes turn away from the middle; the
            // pitch is the same for both.
            var turn = Quaternion.Euler(-upward, outward * side, 0);
            var radii = new Vector3(radius, radius * tall, radius * depth);
            model.Ball(bone, centre, radii, turn, way => EyeColor(way, iris), 12);
            // The big light from above and its small echo, on the same side in both eyes.
            Shine(model, bone, centre, radii, turn, new Vector2(0.3f, 0.42f), 0.3f);
            // The x of the light is not multiplied by side, which is what keeps it on the same
            // side in both eyes.
            Shine(model, bone, centre, radii, turn, new Vector2(-0.32f, -0.4f), 0.15f);
        }
        return model;
    }

    /// <summary>
    /// Makes two flattened balls, mirrored in x and turned 32 degrees outwards, and then replaces
    /// their normals.
    /// </summary>
    public static Model AddCheeks(this Model model, int bone, Vector3 right, float radius, Color color)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The count taken before Ball is where the new vertices begin, so the loop below
            // leaves the rest of the model alone. It relies on Ball appending its vertices at the
            // end of the list.
            var (first, turn) = (model.Vertices.Count, Quaternion.Euler(0, 32 * side, 0));
            model.Ball(bone, new Vector3(right.x * side, right.y, right.z), new Vector3(radius, radius * 0.6f, radius * 0.3f), turn, _ => color, 5);
            // Lit as a part of the face, and without a line of its own around it.
            for (var i = first; i < model.Vertices.Count; i++)
                model.Vertices[i] = model.Vertices[i] with { Normal = turn * Vector3.Forward };
        }
        return model;
    }

    /// <summary>A smile drawn on a round face: it bends with it.</summary>
    public static Model AddSmile(this Model model, int bone, Vector3 middle, float width, float curve = 0.45f)
    {
        // Eight pieces need nine points, hence the steps + 1 in the arrays.
        const int steps = 8;
        var (upper, lower) = (new Vector3[steps + 1], new Vector3[steps + 1]);
        for (var i = 0; i <= steps; i++)
        {
            // Part runs from -1 at one corner to 1 at the other, so width is half the mouth.
            var part = i * 2f / steps - 1;
            // Height and depth follow the square of part. With width 0.1 and curve 0.45 the
            // corners lie 0.045 above the middle and 0.03 behind it.
            var place = middle + new Vector3(part * width, part * part * width * curve, -part * part * width * 0.3f);
            // Half the thickness of the line. The 1.05 keeps the root above zero at the corners,
            // where it is about 0.22 against 1.02 in the middle, so the line thins out without
            // closing to a point.
            var thick = Vector3.Up * (width * 0.11f * MathF.Sqrt(1.05f - part * part));
            (upper[i], lower[i]) = (place + thick, place - thick);
        }
        // Upper, lower, next lower, next upper: in this order the cross product of the edges
        // points to +z, the way the face looks.
        for (var i = 0; i < steps; i++)
            model.Face(bone, Palette.Night, upper[i], lower[i], lower[i + 1], upper[i + 1]);
        return model;
    }

    /// <summary>A pointed leaf: ears, fins, petals. It bends from its root to its tip and is thicker in the middle.</summary>
    public static Model AddLeaf(this Model model, int bone, Vector3 root, Vector3 tip, Vector3 side, float width, Color color, Color edge, float bend = 0,
        int steps = 6)
    {
        var way = tip - root;
        // Takes out of side whatever runs along the leaf, so the two are at right angles. Root and
        // tip must differ and side must not be parallel to the leaf, or there is no direction left
        // to normalize.
        var across = (side - way.Normalized * Vector3.Dot(side, way.Normalized)).Normalized;
        // Points out of the front of the leaf, and bend pushes along it. It turns over when the
        // leaf is mirrored in x with the same side vector, so callers multiply bend by the side to
        // get a mirrored pair.
        var out_ = Vector3.Cross(way.Normalized, across);
        // Front and back get vertices of their own because their normals differ. With 6 steps that
        // is 7 rows of 3 for each face, 42 vertices and 48 triangles in all.
        foreach (var face in (ReadOnlySpan<int>)[1, -1])
        {
            var first = model.Vertices.Count;
            for (var i = 0; i <= steps; i++)
            {
                // Steps must be at least 1, since it is the divisor here.
                var part = (float)i / steps;
                // Half the breadth at this row: about 0.45 of width at the root, the full width
                // some 36 percent along, and nothing at the tip. At the tip rounding can make the
                // sine slightly negative, and a fractional power of that would be NaN, so Max
                // holds it at zero.
                var half = width * MathF.Pow(Math.Max(MathF.Sin(MathF.PI * MathF.Pow(part * 0.94f + 0.06f, 0.75f)), 0), 0.8f);
                // The sine is zero at both ends, so bend moves the middle and leaves root and tip
                // in place.
                var middle = root + way * part + out_ * (bend * MathF.Sin(part * MathF.PI));
                for (var column = -1; column <= 1; column++)
                {
                    model.Vertices.Add(new ModelVertex
                    {
                        Position = middle + across * (half * column) + out_ * (face * (column == 0 ? width * 0.12f : 0)),
                        Normal = (out_ * face + across * (column * 0.5f)).Normalized,
                        Color = column == 0 ? color : edge,
                        Bones = new BoneWeight((byte)bone, 1),
                    });
                }
            }
            for (var i = 0; i < steps; i++)
            {
                for (var column = 0; column < 2; column++)
                {
                    // Rows are three vertices apart, so a + 3 is the same column in the next row
                    // and a + 1 the next column in this one. The back face lists its corners the
                    // other way round so that it shows from behind.
                    var a = first + i * 3 + column;
                    var (b, c, d) = (a + 3, a + 4, a + 1);
                    model.Triangles.AddRange(face > 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
                }
            }
        }
        return model;
    }

    /// <summary>Cloth in a strip along a line of places, each carried by a bone: straps, belts, the ends of scarves. Both sides show.</summary>
    /// <param name="width">From edge to edge, in the direction of <paramref name="across"/>.</param>
    public static Model AddRibbon(this Model model, ReadOnlySpan<(int Bone, Vector3 Place)> line, Vector3 across, float width, Color color, Color end)
    {
        // With fewer than two places the loop does not run and nothing is added. Each piece has
        // its own vertices, so normals and colours are not shared across a joint.
        for (var i = 0; i + 1 < line.Length; i++)
        {
            var (from, to) = (line[i], line[i + 1]);
            // Across should have length 1, because it also scales the width below, and it must not
            // run along the line, or this cross product is zero.
            var normal = Vector3.Cross(across, to.Place - from.Place).Normalized;
            // The last piece takes the end colour; a ribbon of a single piece is all end colour.
            var shade = i + 2 == line.Length ? end : color;
            foreach (var face in (ReadOnlySpan<int>)[1, -1])
            {
                var first = model.Vertices.Count;
                // Each end of a piece follows its own bone with full weight, so the cloth
                // stretches between the bones. The two faces stand 0.004 to either side of the
                // line so that they do not lie in the same plane.
                foreach (var (bone, place) in (ReadOnlySpan<(int, Vector3)>)[from, to])
                {
                    foreach (var edge in (ReadOnlySpan<float>)[-0.5f, 0.5f])
                        model.Vertices.Add(new ModelVertex
                        {
                            Position = place + across * (edge * width) + normal * (face * 0.004f),
                            Normal = normal * face,
                            Color = shade,
                            Bones = new BoneWeight((byte)bone, 1),
                        });
                }
                model.Triangles.AddRange(face > 0 ? [first, first + 1, first + 3, first, first + 3, first + 2]
                    : [first, first + 3, first + 1, first, first + 2, first + 3]);
            }
        }
        return model;
    }

    /// <summary>A crystal that gives a little light, with six sides.</summary>
    public static Model AddCrystal(this Model model, int bone, Vector3 root, Vector3 tip, float radius, Color color)
    {
        var way = (tip - root).Normalized;
        // A crystal that points nearly straight up or down would be almost parallel to Up and give
        // a cross product close to zero, so it is measured against Right instead.
        var side = Vector3.Cross(way, MathF.Abs(way.y) > 0.9f ? Vector3.Right : Vector3.Up).Normalized;
        var other = Vector3.Cross(way, side);
        // Corners are 60 degrees apart, and corner 6 falls on corner 0, which closes the ring.
        Vector3 Corner(int i, float size) => (side * MathF.Cos(i * MathF.Tau / 6) + other * MathF.Sin(i * MathF.Tau / 6)) * (radius * size);
        // The sides widen from 0.75 of the radius at the root to the full radius here, 68 percent
        // along, and then run to the tip. The root end gets no face.
        var shoulder = Vector3.Lerp(root, tip, 0.68f);
        for (var i = 0; i < 6; i++)
        {
            // Three shades repeat round six sides, so opposite sides match.
            var shade = (i % 3) switch { 0 => color.Glowing(0.55f), 1 => color.Lighter(0.35f).Glowing(0.65f), _ => color.Darker(0.15f).Glowing(0.45f) };
            model.Outward(bone, shade, Vector3.Lerp(root, tip, 0.5f), root + Corner(i, 0.75f), shoulder + Corner(i, 1), shoulder + Corner(i + 1, 1),
                root + Corner(i + 1, 0.75f));
            model.Outward(bone, shade.Lighter(0.2f), Vector3.Lerp(root, tip, 0.5f), shoulder + Corner(i, 1), tip, shoulder + Corner(i + 1, 1));
        }
        return model;
    }

    /// <summary>A face whose front looks away from a point, whichever way round its corners were given.</summary>
    public static Model Outward(this Model model, int bone, Color color, Vector3 from, params ReadOnlySpan<Vector3> corners)
    {
        // Needs at least three corners. The first three decide the direction, so the corners
        // should lie in one plane and go round in order.
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
        // The sum minus three times the point is three times the way from that point to the middle
        // of these corners. A negative product means the front looks inwards.
        if (Vector3.Dot(normal, corners[0] + corners[1] + corners[2] - from * 3) >= 0)
            return model.Face(bone, color, corners);
        // The span is read-only, so the corners are copied before they are reversed.
        Vector3[] turned = [.. corners];
        Array.Reverse(turned);
        return model.Face(bone, color, turned);
    }

    /// <summary>Four legs with socks.</summary>
    /// <param name="front">Height of the shoulder, and how far forward it is.</param>
    /// <param name="back">The same of the hip.</param>
    public static Sculpt AddLegs(this Sculpt sculpt, Rig rig, float apart, Vector2 front, Vector2 back, float radius, Color color, Color sock)
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var mark = side > 0 ? "R" : "L";
            foreach (var (upper, lower, end, place, wide) in new[]
            {
                ("UpperArm", "Forearm", "Hand", front, 1.15f), ("Thigh", "Calf", "Foot", back, 1.5f),
            })
            {
                // The Vector2 holds height first and forward distance second, so its x becomes y
                // here and its y becomes z.
                var (x, y, z) = (apart * side, place.x, place.y);
                // Lengths are shares of the shoulder or hip height: with height 0.35 and radius
                // 0.05 the upper part goes from 0.2975 to 0.1575 and the lower from 0.147 to
                // 0.045. The rig must already have the named bones, as nothing is added to it
                // here.
                sculpt.Limb(rig[$"Bip01 {mark} {upper}"], new(x * 0.9f, y * 0.85f, z), new(x, y * 0.45f, z), radius * wide, radius, color)
                    .Limb(rig[$"Bip01 {mark} {lower}"], new(x, y * 0.42f, z), new(x, radius * 0.9f, z), radius * 0.9f, radius * 0.95f, sock)
                    .Ball(rig[$"Bip01 {mark} {end}"], new(x, radius * 0.7f, z + radius * 0.45f), new(radius * 1.12f, radius * 0.75f, radius * 1.4f), sock);
            }
        }
        return sculpt;
    }

    /// <summary>
    /// Colours a point by its angle from the middle of the eye: Night below 32 degrees, iris up to
    /// 62, and Night again as a dark rim.
    /// </summary>
    private static Color EyeColor(Vector3 way, Color iris)
    {
        // The clamp keeps a rounding error just beyond 1 from turning the arc cosine into NaN.
        var away = MathF.Acos(Math.Clamp(way.z, -1, 1)) * Angles.ToDegrees;
        var pupil = Palette.Night;
        // The iris is lighter towards the bottom: plain from way.y of about 0.36 upwards, half way
        // at 0, and fully lightened from about -0.36 down.
        var lower = Color.Lerp(iris, iris.Lighter(0.55f), Math.Clamp(0.5f - way.y * 1.4f, 0, 1));
        return away < 32 ? pupil : away < 62 ? lower.Glowing(0.25f) : pupil;
    }

    /// <summary>
    /// Puts a thin white ball on the surface of the eye, with the eye's own turn.
    /// </summary>
    private static void Shine(Model model, int bone, Vector3 centre, Vector3 radii, Quaternion turn, Vector2 place, float size)
    {
        // Place is a point on the unit disc seen from the front, and z lifts it to the unit
        // sphere: (0.3, 0.42) gives about 0.857. A place longer than 1 would give the root of a
        // negative number.
        var way = new Vector3(place.x, place.y, MathF.Sqrt(1 - place.SquaredMagnitude));
        var spot = centre + turn * Vector3.Scale(way, radii);
        model.Ball(bone, spot, new Vector3(radii.x * size, radii.x * size * 1.15f, radii.z * 0.16f), turn, _ => Color.White.Glowing(), 6);
    }
}
