namespace Game;

/// <summary>What the player goes through, each with the tasks, listeners and holds that must not outlive it.</summary>
public static class Lifetimes
{
    /// <summary>From signing in to the login window: the role and all that the server has told of it and its world.</summary>
    public static Lifetime Session { get; } = Routines.Run.Open("session");

    /// <summary>Queued steps: from the login window through the sign-in, however often it is tried, until the world is left.</summary>
    public static Lifetime Queued { get; } = Routines.Run.Open("queued");

    /// <summary>A battle fought, watched or replayed, until its stage has been left.</summary>
    public static Lifetime Battle { get; } = Session.Open("battle");
}
