namespace Sample.Servers;

/// <summary>Writes a battle down as one of its players is told it, in the form that clients replay.</summary>
internal sealed class FightRecord(Action<byte[]> keep)
{
    private const ushort Phases = 1041;

    private readonly MemoryStream told = new();
    private bool isWhole;

    public void Write(MessageWriter message)
    {
        // What follows the end is for him alone, as is the talk of the world.
        if (isWhole || message.Command is not (1148 or Phases or 1042 or 1310))
            return;
        var body = message.Body;
        told.Write(new PacketHead(false, body.Length, message.Command).Bytes);
        told.Write(body);
        if (message.Command != Phases || body[1] != (byte)BattlePhase.Over)
            return;
        isWhole = true;
        keep(told.ToArray());
    }
}
