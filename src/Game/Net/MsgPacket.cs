namespace Game;

/// <summary>A message as scripts keep one: its command, its number, its error and its body.</summary>
public sealed record MsgPacket(ushort id, int seq, ushort errno, byte[] data);
