namespace Game;

/// <summary>
/// On the part of a head board that keeps its size: where people stand close, the names of those behind rise above the names
/// of those in front.
/// </summary>
public class BoardSpacing : Component
{
    private const float Gap = 2;
    private const float Furthest = 70;

    /// <summary>What lies along the upper edge of the screen would cover half a name.</summary>
    private const float UpperEdge = 72;

    private static readonly Vector3 outOfSight = new(0, 10000, 0);

    /// <summary>Parts of the way in a second.</summary>
    private const float Haste = 10;

    private static readonly List<BoardSpacing> crowd = [];
    private static int arrangedFrame = -1;

    /// <summary>What must stay legible, from the top down.</summary>
    [Stored] public Label[] lines = [];

    private Vector3 home;
    private bool isPlaced;
    private float rise;
    private float wantedRise;
    private float halfWidth;
    private float bottom;
    private float top;

    protected override void OnDisabled()
    {
        crowd.Remove(this);
        (isPlaced, rise, wantedRise) = (false, 0, 0);
    }

    // The board has just been put over its owner's head.
    protected override void OnLateFrame()
    {
        if (arrangedFrame != Clock.FrameCount)
            Arrange();
        home = Owner.LocalPosition;
        if (!isPlaced)
            crowd.Add(this);
        isPlaced = true;
        rise += (wantedRise - rise) * Math.Min(1, Haste * Clock.UnscaledDelta);
        Owner.LocalPosition = home.y + rise + top > GameInstance.Adapt.UI_Height / 2 - UpperEdge ? outOfSight : home with { y = home.y + rise };
    }

    /// <summary>By where the boards stood in the last frame, from the front to the back.</summary>
    private static void Arrange()
    {
        arrangedFrame = Clock.FrameCount;
        crowd.Sort(static (one, other) => one.home.y.CompareTo(other.home.y));
        for (var i = 0; i < crowd.Count; i++)
        {
            var board = crowd[i];
            board.Measure();
            board.wantedRise = 0;
            // Each step may bring it in the way of one that it had passed.
            for (var j = 0; j < i; j++)
            {
                if (board.Covers(crowd[j]))
                    (board.wantedRise, j) = (crowd[j].Top - board.home.y - board.bottom + Gap, -1);
            }
            if (board.wantedRise > Furthest)
                board.wantedRise = 0;
        }
    }

    private float Top => home.y + wantedRise + top;

    private float Bottom => home.y + wantedRise + bottom;

    private bool Covers(BoardSpacing other) =>
        MathF.Abs(home.x - other.home.x) < halfWidth + other.halfWidth && Bottom < other.Top && Top > other.Bottom;

    private void Measure()
    {
        (halfWidth, bottom, top) = (0, float.MaxValue, float.MinValue);
        foreach (var line in lines)
        {
            var (size, place) = (line.PrintedSize, line.Owner.LocalPosition.y);
            if (size.x == 0)
                continue;
            halfWidth = Math.Max(halfWidth, size.x / 2);
            bottom = Math.Min(bottom, place - size.y / 2);
            top = Math.Max(top, place + size.y / 2);
        }
    }
}
