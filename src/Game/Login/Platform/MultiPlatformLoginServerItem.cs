namespace Game;

/// <summary>One group of servers that a player of a shared package can choose; status 1 marks the chosen one.</summary>
public class MultiPlatformLoginServerItem(int index, string name, int status, string updateServer, string loginServer)
{
    public int channelIndex { get; } = index;

    public string channelName { get; } = name;

    public int channelStatus { get; set; } = status;

    public string updateServer { get; } = updateServer;

    public string loginServer { get; } = loginServer;
}
