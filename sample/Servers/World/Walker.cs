namespace Sample.Servers;

/// <summary>Somebody whom players meet and who walks, in straight lines from point to point.</summary>
public abstract class Walker
{
    /// <summary>Cells a second, as the client runs.</summary>
    public const float Speed = 14.4f;

    public required uint Id { get; init; }

    public required string Name { get; init; }

    public required uint Model { get; init; }

    public int Level { get; set; } = 1;

    /// <summary>The stray that follows, null without one.</summary>
    public CfgEudemonBase? Companion { get; set; }

    public Vector3 Position { get; set; }

    /// <summary>The points still to pass.</summary>
    protected List<Vector3> Way { get; set; } = [];

    /// <summary>Where the present line ends; null for who stands.</summary>
    public Vector3? Next => Way.Count > 0 ? Way[0] : null;

    /// <summary>Goes on for so many cells; answers how many were left at the end of the way.</summary>
    protected float Walk(float cells)
    {
        while (cells > 0 && Way.Count > 0)
        {
            var distance = Vector3.Distance(Position, Way[0]);
            Position = Vector3.MoveTowards(Position, Way[0], cells);
            if (distance > cells)
                return 0;
            cells -= distance;
            Way.RemoveAt(0);
        }
        return cells;
    }
}
