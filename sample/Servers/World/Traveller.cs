namespace Sample.Servers;

/// <summary>
/// A player in the world. The server walks along with him, and believes what his client reports as long as he could have
/// walked there since his last word.
/// </summary>
public sealed class Traveller(Role role, Action<MessageWriter> send) : Walker
{
    /// <summary>Cells by which client and server may differ.</summary>
    private const float Tolerance = 4;

    /// <summary>A long frame of a busy client: he sets out and is that far in one breath.</summary>
    private const float LongestStride = Speed / 3;

    /// <summary>What he walks while his line is silent comes all at once; a longer silence ends the line.</summary>
    private const float LongestSilence = Speed * 15;

    private Vector3 lastWord;

    /// <summary>Where he said that he goes; null once he stops.</summary>
    private Vector3? target;

    /// <summary>How far he had time to walk and hasn't said so.</summary>
    private float unheard;

    /// <summary>How far the reports are ahead of time; walking on pays it back.</summary>
    private float lead;

    /// <summary>What the last step left over for who stood, in case his order to go was on its way.</summary>
    private float spare;

    public Role Role { get; } = role;

    public Action<MessageWriter> Send { get; } = send;

    /// <summary>Null until his client has loaded the scene that he was sent to.</summary>
    public WorldScene? Scene { get; private set; }

    /// <summary>He fights or watches. The others see him stand where he was; he hears nothing of the world.</summary>
    public bool IsElsewhere { get; set; }

    /// <summary>The functions of the game that his client knows to be open.</summary>
    public HashSet<uint> Functions { get; } = [];

    /// <summary>Where his client is loading.</summary>
    public (WorldScene Scene, Vector3 Place)? Destination { get; set; }

    public void Enter(WorldScene scene, Vector3 place)
    {
        (Scene, Destination) = (scene, null);
        scene.Travellers.Add(this);
        StandAt(place);
        (Way, target) = ([], null);
        lead = spare = unheard = 0;
    }

    public void Leave()
    {
        Scene?.Travellers.Remove(this);
        Scene = null;
    }

    public void Step(float seconds)
    {
        var cells = Speed * seconds;
        var paid = Math.Min(lead, cells);
        lead -= paid;
        unheard = Math.Min(unheard + cells - paid, LongestSilence);
        spare = Walk(cells - paid);
    }

    /// <summary>He says that he walks straight to a point. False when something is in between.</summary>
    public bool Head(WorldScene scene, Vector3 next)
    {
        // After a silence he may have reached the point before this one without a word.
        if (!IsStraight(Position) && !IsStraight(lastWord) && !(target is { } reached && Confirm(scene, reached, false) && IsStraight(reached)))
            return false;
        target = next;
        Way = scene.Ground.FindWay(Position, next) ?? [];
        spare = Walk(spare);
        return true;

        bool IsStraight(Vector3 from) =>
            Ground.Length(from, next, scene.Ground.FindWay(from, next)) <= Vector3.Distance(from, next) + Tolerance;
    }

    /// <summary>He says where he is. False when he can't have got there.</summary>
    public bool Confirm(WorldScene scene, Vector3 place, bool stops)
    {
        var way = scene.Ground.FindWay(lastWord, place);
        var length = Ground.Length(lastWord, place, way);
        var further = Math.Max(0, length - unheard);
        if (further > 0 && lead + further > Tolerance + (target != null ? LongestStride : 0))
            return false;
        lead += further;
        unheard = Math.Max(0, unheard - length);
        if (stops)
            target = null;
        StandAt(scene.Ground.IsWalkable(place) || way == null ? place : way[^1]);
        Way = target is { } next ? scene.Ground.FindWay(Position, next) ?? [] : [];
        return true;
    }

    /// <summary>Writes down where he would come back.</summary>
    public void Remember()
    {
        if (Scene is { } scene)
            (Role.Scene, Role.X, Role.Z) = (scene.Id, Position.x, Position.z);
    }

    private void StandAt(Vector3 place) => Position = lastWord = place;
}
