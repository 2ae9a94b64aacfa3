namespace Sample.Servers;

/// <summary>A player whom the server drives, so that nobody is alone: strolls, stands for a while, strolls on.</summary>
public sealed class Resident(Ground ground, Random chance) : Walker
{
    private const int Stroll = 40;

    private double rest = chance.Next(1, 6);

    /// <summary>Answers whether his line has changed, which others must be told.</summary>
    public bool Step(float seconds)
    {
        if (Way.Count == 0)
        {
            rest -= seconds;
            return rest <= 0 && SetOut();
        }
        var left = Way.Count;
        Walk(Speed * seconds);
        if (Way.Count == 0)
            rest = chance.Next(3, 12);
        return Way.Count != left;
    }

    private bool SetOut()
    {
        var target = Ground.Centre(
            Math.Clamp((int)Position.x + chance.Next(-Stroll, Stroll + 1), 0, ground.Width - 1),
            Math.Clamp((int)Position.z + chance.Next(-Stroll, Stroll + 1), 0, ground.Depth - 1));
        if (!ground.IsWalkable(target) || ground.FindWay(Position, target) is not { } way || Vector3.Distance(way[^1], target) > 1)
            return false;
        Way = way;
        return true;
    }
}
