/*
 * Checks MapModel.Find, which gives the level entries to pass through from one scene to another,
 * in order, or null. Entries lead one way only. Each test sets GameInstance.confgis and fills its
 * entry table before Init, on which Find then relies.
 */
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
        // Entry 5 leads out of 40 and none leads in, so there is no route. A scene to itself gives
        // null too, not an empty list.
        Assert.Null(maps.Find(10, 40));
        Assert.Null(maps.Find(10, 10));
    }

    [Fact]
    public void Among_many_scenes_the_shortest_route_is_found_and_also_that_there_is_none()
    {
        using var folders = new DataFolders();
        GameInstance.confgis = new DBConfigManager();
        // Eight rows of eight scenes, each with gates to its neighbours, and one scene that only leads out.
        for (uint scene = 0; scene < 64; scene++)
        {
            // At the edges the uint subtraction wraps round to a huge number, but isThere is false
            // there and the value is not used.
            foreach (var (next, isThere) in new[] { (scene - 1, scene % 8 > 0), (scene + 8, scene < 56), (scene + 1, scene % 8 < 7), (scene - 8, scene >= 8) })
            {
                if (isThere)
                    Add(scene, next);
            }
        }
        Add(99, 0);
        var maps = new MapModel();
        maps.Init();
        // Scene 10 is one row on and two columns along, so three gates are the fewest. The grid is
        // full of circles, and looking for 99 must still come to an end.
        Assert.Equal(3, maps.Find(0, 10)!.Count);
        Assert.Null(maps.Find(0, 99));

        static void Add(uint from, uint to)
        {
            var table = GameInstance.confgis!.cfgLevelEntryMgr.ItemTable;
            var id = (uint)table.Count + 1;
            table.Add(id, new CfgLevelEntry { id = id, SceneID = from, TargetID = to });
        }
    }
}
