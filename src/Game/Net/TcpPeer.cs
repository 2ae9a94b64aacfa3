namespace Game;

/// <summary>The connection that the network manager holds.</summary>
public sealed class TcpPeer : TcpNetService;
