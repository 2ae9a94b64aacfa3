/*
 * Builds small still lifes for the land, each method returning a new Model made of the same
 * blocks, balls and turned profiles. Nothing here takes a seed: what varies comes from the loop
 * index or from a hash of it, so a scene looks the same whenever it is built. Parts are placed by
 * plain numbers from the ground at y = 0, and things that rest on or hang from others repeat their
 * heights, which must be changed together.
 */
namespace Sample.Art;

/// <summary>Small things off the paths that tell of somebody who was just here.</summary>
public static class Traces
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.12f);

    /// <summary>A ring of mushrooms that give a little light.</summary>
    public static Model MushroomRing(Color caps)
    {
        var model = new Model();
        for (var i = 0; i < 9; i++)
        {
            // Nine steps of 40 degrees close the circle. For a hash from 0 to 1 the radius wanders
            // between 1.7 and 1.9; the middle argument differs from the one for the height, so the
            // two don't follow each other.
            var foot = Quaternion.Euler(0, i * 40, 0) * new Vector3(0, 0, 1.7f + 0.2f * Noise.Hash(i, 1, 2));
            var tall = 0.28f + 0.34f * Noise.Hash(i, 2, 2);
            // Everything on the mushroom is measured by its height, so small ones keep the
            // proportions of tall ones. The cap begins 0.04 below the stem's end, which leaves no
            // gap.
            model.Lathe(0, foot, 6, Palette.Cream, new(0.1f, 0), new(0.06f, tall), new(0, tall))
                .Lathe(0, foot + Vector3.Up * (tall - 0.04f), 9, i % 3 == 0 ? caps.Lighter(0.25f).Glowing(0.35f) : caps.Glowing(0.25f), new(0, 0), new(tall * 0.62f, 0), new(tall * 0.5f, tall * 0.26f), new(0, tall * 0.42f));
            for (var dot = 0; dot < 3; dot++)
                model.Ball(0, foot + new Vector3(0, tall * 1.27f, 0) + Quaternion.Euler(0, dot * 120 + i * 30, 0) * new Vector3(0, 0, tall * 0.34f), tall * 0.09f, Palette.Cream.Glowing(0.4f), 4);
        }
        return model;
    }

    /// <summary>A cloth on the grass with what is left of a breakfast.</summary>
    public static Model Picnic()
    {
        var model = new Model();
        // Squares of 0.36 with centres from -0.9 to 0.9 make a cloth reaching 1.08 to each side.
        // Its top is at 0.05, the height at which the dishes start.
        for (var row = 0; row < 6; row++)
        {
            for (var column = 0; column < 6; column++)
                model.Block(0, new(column * 0.36f - 0.9f, 0.03f, row * 0.36f - 0.9f), new(0.36f, 0.04f, 0.36f), (row + column) % 2 == 0 ? Palette.Rose : Palette.Cream);
        }
        // A profile that goes up outside and comes back down inside makes a hollow vessel: the
        // basket rises to 0.28 at its rim and falls to 0.12 in the middle, where the fruit lies.
        return model.Lathe(0, new(-0.5f, 0.05f, -0.5f), 9, Palette.Honey.Darker(0.15f), new(0.26f, 0), new(0.34f, 0.28f), new(0.28f, 0.26f), new(0, 0.12f))
            .Block(0, new(-0.5f, 0.48f, -0.5f), new(0.6f, 0.05f, 0.07f), Wood).Ball(0, new(-0.42f, 0.32f, -0.46f), 0.12f, Palette.Ember, 5).Ball(0, new(-0.6f, 0.32f, -0.55f), 0.11f, Palette.Leaf, 5)
            .Lathe(0, new(0.35f, 0.05f, 0.2f), 10, Palette.Cream.Lighter(0.5f), new(0.24f, 0), new(0.28f, 0.05f), new(0, 0.03f)).Ball(0, new(0.35f, 0.13f, 0.2f), new Vector3(0.16f, 0.08f, 0.1f), Quaternion.Identity, static _ => Palette.Honey, 6)
            .Lathe(0, new(0.55f, 0.05f, -0.4f), 8, Palette.Sky, new(0.08f, 0), new(0.1f, 0.16f), new(0.08f, 0.15f), new(0, 0.1f));
    }

    /// <summary>It keeps nobody away: birds like its hat.</summary>
    public static Model Scarecrow() => new Model()
        .Block(0, new(0, 0.8f, 0), new(0.1f, 1.7f, 0.1f), Wood).Block(0, new(0, 1.2f, 0), new(1.5f, 0.09f, 0.09f), Wood, 1, new(0, 0, 4))
        .Lathe(0, new(0, 0.62f, 0), 8, Palette.Lagoon, new(0.36f, 0), new(0.24f, 0.4f), new(0.2f, 0.7f), new(0, 0.72f))
        .Block(0, new(0.5f, 1.21f, 0), new(0.5f, 0.22f, 0.2f), Palette.Lagoon, 1, new(0, 0, 4)).Block(0, new(-0.5f, 1.15f, 0), new(0.5f, 0.22f, 0.2f), Palette.Lagoon, 1, new(0, 0, 4))
        .Ball(0, new(0, 1.58f, 0), 0.25f, Palette.Sand, 8).Ball(0, new(0.09f, 1.62f, 0.22f), 0.035f, Palette.Night, 4).Ball(0, new(-0.09f, 1.62f, 0.22f), 0.035f, Palette.Night, 4)
        .AddSmile(0, new(0, 1.5f, 0.24f), 0.1f)
        .Lathe(0, new(0, 1.72f, 0), 10, Palette.Honey, new(0.46f, 0), new(0.44f, 0.03f), new(0.22f, 0.06f), new(0.15f, 0.3f), new(0, 0.32f))
        .Ball(0, new(0.02f, 2.12f, 0), new Vector3(0.1f, 0.09f, 0.14f), Quaternion.Identity, static _ => Palette.Sky, 6).Ball(0, new(0.02f, 2.22f, 0.1f), 0.07f, Palette.Sky, 6)
        .Ball(0, new(0.02f, 2.21f, 0.18f), 0.025f, Palette.Ember, 4);

    /// <summary>Washing between two posts along x.</summary>
    public static Model Washing()
    {
        var model = new Model().Block(0, new(0, 1.75f, 0), new(4, 0.03f, 0.03f), Palette.Cream);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            model.Block(0, new(2 * side, 0.9f, 0), new(0.12f, 1.9f, 0.12f), Wood);
        // The number of colours sets the number of cloths. A sixth would hang at x = 2.16, beyond
        // the post at 2.
        Color[] cloths = [Palette.Cream, Palette.Rose, Palette.Sky, Palette.Lantern, Palette.Lilac];
        for (var i = 0; i < cloths.Length; i++)
        {
            // Widths alternate between 0.46 and 0.58, less than the spacing of 0.72, so neighbours
            // stay apart. Lengths run through 0.6, 0.8 and 1.0.
            var (x, wide, deep) = (i * 0.72f - 1.44f, 0.46f + i % 2 * 0.12f, 0.6f + i % 3 * 0.2f);
            // Lowering the centre by half the length brings the upper edges to the line whatever
            // the length. Even cloths swing by -4 degrees and odd ones by 6, as if in a light
            // wind.
            model.Block(0, new(x, 1.74f - deep / 2, 0.02f), new(wide, deep, 0.03f), cloths[i], 1.06f, new(i % 2 * 10 - 4, 0, 0));
        }
        return model.Lathe(0, new(1.2f, 0, 0.7f), 9, Palette.Honey.Darker(0.2f), new(0.3f, 0), new(0.38f, 0.34f), new(0.32f, 0.32f), new(0, 0.26f)).Ball(0, new(1.2f, 0.3f, 0.7f), new Vector3(0.26f, 0.12f, 0.26f), Quaternion.Identity, static _ => Palette.Cream, 6);
    }

    /// <summary>A bed of cabbages and pumpkins in three rows along x.</summary>
    public static Model Vegetables()
    {
        var model = new Model();
        for (var row = 0; row < 3; row++)
        {
            model.Block(0, new(0, 0.05f, row * 0.9f - 0.9f), new(4.4f, 0.2f, 0.6f), Palette.Soil.Darker(0.2f), 0.9f);
            for (var i = 0; i < 6; i++)
            {
                // Six plants spread evenly from -1.85 to 1.85 within a bed of 4.4. Their centre at
                // 0.26 is lower above the soil's top of 0.15 than their own half height, so they
                // sit a little in the earth.
                var place = new Vector3(i * 0.74f - 1.85f, 0.26f, row * 0.9f - 0.9f);
                // The middle row has the pumpkins, whose stalk starts inside the ball; the outer
                // rows have cabbages, whose leaves start just under the soil.
                if (row == 1)
                    model.Ball(0, place, new Vector3(0.25f, 0.19f, 0.25f), Quaternion.Identity, static _ => Palette.Ember, 7).Block(0, place + Vector3.Up * 0.22f, new(0.05f, 0.12f, 0.05f), Palette.Moss);
                else
                    model.Ball(0, place, new Vector3(0.22f, 0.18f, 0.22f), Quaternion.Identity, static _ => Palette.Mint, 6)
                        .Lathe(0, place - Vector3.Up * 0.14f, 7, Palette.Leaf, new(0.14f, 0), new(0.34f, 0.12f), new(0.14f, 0.06f));
            }
        }
        return model;
    }
}
