namespace Engine;

/// <summary>Mends the colour of see-through pixels, which would darken the edges of pictures when they are smoothed.</summary>
public static class PictureEdges
{
    /// <summary>Gives every clear pixel next to a visible one that one's colour; each round reaches one pixel further.</summary>
    public static void Spread(Texture texture, int rounds = 4)
    {
        var (width, height) = (texture.Width, texture.Height);
        var pixels = texture.Pixels;
        var known = new bool[width * height];
        for (var i = 0; i < known.Length; i++)
            known[i] = pixels[i * 4 + 3] != 0;
        var found = new List<int>();
        for (var round = 0; round < rounds; round++)
        {
            found.Clear();
            for (var i = 0; i < known.Length; i++)
            {
                if (known[i] || Neighbour(known, i, width, height) is not (>= 0 and var from))
                    continue;
                pixels.Slice(from * 4, 3).CopyTo(pixels[(i * 4)..]);
                found.Add(i);
            }
            foreach (var i in found)
                known[i] = true;
        }
        texture.Apply();
    }

    private static int Neighbour(bool[] known, int at, int width, int height)
    {
        var (x, y) = (at % width, at / width);
        if (x > 0 && known[at - 1])
            return at - 1;
        if (x < width - 1 && known[at + 1])
            return at + 1;
        if (y > 0 && known[at - width])
            return at - width;
        return y < height - 1 && known[at + width] ? at + width : -1;
    }
}
