namespace Game.Tests;

public class RouteTests
{
    [Fact]
    public void A_route_leads_through_the_scenes_between()
    {
        using var folders = new DataFolders();
        GameInstance.confgis = new DBConfigManager();
        Assert.True(GameInstance.confgis.cfgLevelEntryMgr.Init("entries",
            "id\tSceneID\tTargetID\r\n1\t10\t20\r\n2\t20\t10\r\n3\t20\t30\r\n4\t30\t20\r\n5\t40\t10\r\n"));
        var maps = new MapModel();
        maps.Init();

        Assert.Equal([1u, 3u], maps.Find(10, 30)!.Select(static entry => entry.id));
        Assert.Equal([5u, 1u, 3u], maps.Find(40, 30)!.Select(static entry => entry.id));
        Assert.Null(maps.Find(10, 40));
        Assert.Null(maps.Find(10, 10));
    }
}
