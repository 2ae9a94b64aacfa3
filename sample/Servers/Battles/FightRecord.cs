namespace Sample.Servers;

/// <summary>Writes a battle down as one of its players is told it, in the form that clients replay. His line may break meanwhile.</summary>
internal sealed class FightRecord
{
    private const ushort Phases = 1041;

    private readonly MemoryStream told = new();
    private readonly Action<byte[]> keep;
    private bool isWhole;

    public FightRecord(Battle battle, Action<byte[]> keep)
    {
        this.keep = keep;
        Write(BattleMessages.Match(BattleMessages.Begins, battle));
        Write(BattleMessages.Teams(battle));
    }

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
