/*
 * Checks how ServiceInfo splits the web server's address and converts between the server's time
 * and the device's.
 */
namespace Game.Tests;

public class ServiceInfoTests
{
    /// <summary>
    /// The port is 0 when there is none or it is no number.
    /// </summary>
    [Theory]
    [InlineData("10.1.2.3:8080", "10.1.2.3", 8080)]
    [InlineData("example.test", "example.test", 0)]
    [InlineData("example.test:x", "example.test", 0)]
    public void The_web_server_is_taken_apart(string server, string ip, int port)
    {
        using var folders = new DataFolders();
        ServiceInfo.ApacheServer = server;
        ServiceInfo.SetDefault();
        Assert.Equal((ip, port), (ServiceInfo.ip, ServiceInfo.port));
    }

    [Fact]
    public void Times_are_the_servers_whatever_the_zone_of_the_device()
    {
        using var folders = new DataFolders();
        // 86400 seconds are one day, and the eight hours on top are the server's zone.
        Assert.Equal(new DateTime(1970, 1, 2, 8, 0, 0), ServiceInfo.GetTimeFromStamp(86400));
        ServiceInfo.time_c2s = 250;
        Assert.Equal((1250, 1000), (ServiceInfo.ClientTime2ServerTimeMs(1000), ServiceInfo.ServerTime2ClientTimeMs(1250)));
    }
}
