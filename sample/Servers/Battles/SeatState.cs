namespace Sample.Servers;

/// <summary>How far somebody is who follows a battle.</summary>
public enum SeatState
{
    /// <summary>He watches from the next order phase on.</summary>
    Waits,

    /// <summary>His client loads the ring, or his line is broken.</summary>
    Loads,

    IsHere,
}
