namespace Sample.Art;

/// <summary>The shape of the land: hills and slopes, level where houses stand.</summary>
public sealed class Relief(Func<float, float, float> shape)
{
    /// <summary>How far it takes from a level place to the slope around it.</summary>
    private const float Verge = 3;

    private readonly List<(Vector2 Place, float Radius, float Height)> levels = [];

    /// <summary>Rises from 0 to 1 between two values, softly at both ends.</summary>
    public static float Rise(float value, float from, float to)
    {
        var part = Math.Clamp((value - from) / (to - from), 0, 1);
        return part * part * (3 - 2 * part);
    }

    public Relief Level(float x, float z, float radius)
    {
        levels.Add((new(x, z), radius, HeightAt(x, z)));
        return this;
    }

    public float HeightAt(float x, float z)
    {
        var height = shape(x, z);
        foreach (var (place, radius, level) in levels)
        {
            var way = Vector2.Distance(new(x, z), place) - radius;
            if (way < Verge)
                height += (level - height) * (1 - Rise(way, 0, Verge));
        }
        return height;
    }
}
