namespace Sample.Servers;

/// <summary>Somebody who follows a battle through a client: a player who fights, or one who watches.</summary>
public sealed class Seat(uint id, Action<MessageWriter> send)
{
    public uint Id { get; } = id;

    /// <summary>For what he alone has missed. Null while his line is broken.</summary>
    public Action<MessageWriter>? Send { get; private set; } = send;

    public SeatState State { get; set; }

    /// <summary>Since when he has been away or loading.</summary>
    public double Since { get; private set; }

    /// <summary>What lies on the whole ring must still be shown to him.</summary>
    public bool MissesRing { get; set; }

    /// <summary>His ring stands, but he hasn't heard that the battle goes on.</summary>
    public bool MissesStart { get; set; }

    /// <summary>What the battle tells him, whether his line holds or not.</summary>
    public event Action<MessageWriter>? Told;

    public void Lose(double now) => (Send, State, Since) = (null, SeatState.Loads, now);

    /// <summary>His client shall load the ring, with a line of its own if the old one broke.</summary>
    public void Invite(double now, Action<MessageWriter>? line, params ReadOnlySpan<MessageWriter> messages)
    {
        (Send, State, Since) = (line, SeatState.Loads, now);
        foreach (var message in messages)
            line?.Invoke(message);
    }

    /// <summary>Tells him what happens.</summary>
    public void Tell(MessageWriter message)
    {
        Told?.Invoke(message);
        if (State == SeatState.IsHere)
            Send?.Invoke(message);
    }
}
