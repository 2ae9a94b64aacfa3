namespace Sample.Servers;

/// <summary>A player whom the server drives, so that nobody is alone: strolls, stands for a while, strolls on.</summary>
public sealed class Resident(WorldScene scene, Random chance) : Walker
{
    private const int Stroll = 40;

    private double rest = chance.Next(1, 6);

    /// <summary>Answers whether his line has changed, which others must be told.</summary>
    public bool Step(float seconds)
    {
        if (Way.Count == 0)
        {
            rest -= seconds;
            if (rest > 0 || scene.FindStroll(Position, Stroll, chance) is not { } way)
                return false;
            Way = way;
            return true;
        }
        var left = Way.Count;
        Walk(Speed * seconds);
        if (Way.Count == 0)
            rest = chance.Next(3, 12);
        return Way.Count != left;
    }
}
