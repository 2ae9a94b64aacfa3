/*
 * Builds the tables and grids that the server tests share. Make returns new data at each call, so
 * no test sees what another changed, and Grid can be called alone when a test needs the same
 * ground for its client. The numbers are tied together: positions, ids and prices here reappear in
 * the expected values of OpenWorldTests.
 */
using Sample.Servers;

namespace Game.Tests;

/// <summary>A small world for the servers: two fields of 80 cells, the first with a wall from its near edge to row 40.</summary>
internal static class TwoFields
{
    public const uint Field = 1, Meadow = 2;
    public const int Size = 80;

    private const int Wall = 40;

    public static WorldData Make()
    {
        var tables = new DBConfigManager();
        // ini_index is the key of the scene's grid in the dictionary below, 11 for the walled one
        // and 12 for the open one.
        tables.cfgSceneInfoMgr.list.Add(new CfgSceneInfo { id = Field, ini_index = 11, scene_type = 1, reborn_x = 3, reborn_y = 3 });
        tables.cfgSceneInfoMgr.list.Add(new CfgSceneInfo { id = Meadow, ini_index = 12, scene_type = 1, reborn_x = 3, reborn_y = 3 });
        tables.cfgLevelEntryMgr.list.Add(new CfgLevelEntry { id = 1, SceneID = Field, PosX = 72, PosZ = 70, TargetID = Meadow, TargetPosX = 5, TargetPosZ = 6 });
        tables.cfgNpcBaseMgr.list.Add(new CfgNpcBase { id = 10001, mapid = Field, cellx = 20, celly = 20, bAutoShow = 1 });
        tables.cfgEudemonBaseMgr.list.AddRange(new uint[] { 300002, 300003, 300005 }.Select(static id => new CfgEudemonBase { id = id, name = "Stray", lookface_id = id }));
        tables.cfgSkillBookMgr.list.Add(new CfgSkillBook { id = 7, amount_limit = 99 });
        tables.cfgGoodsMgr.list.Add(new CfgGoods { shop_type = 1, grid = 1, goods_type = 1, param = 7, goods_num = 2, costtype = 1, price = 100 });
        // Costs only 1, so that a refusal can come from need_lev alone and not from the price.
        tables.cfgGoodsMgr.list.Add(new CfgGoods { shop_type = 1, grid = 2, goods_type = 1, param = 7, goods_num = 2, costtype = 1, price = 1, need_lev = 5 });
        // The grid is the id of the person above: this row is what lies hidden there, with 2 of
        // item 7.
        tables.cfgGoodsMgr.list.Add(new CfgGoods { shop_type = 103, grid = 10001, goods_type = 1, param = 7, goods_num = 2, odds = 1 });
        return new WorldData(tables, new Dictionary<uint, QVMapData> { [11] = Grid(true), [12] = Grid(false) });
    }

    public static QVMapData Grid(bool walled)
    {
        var grid = new QVMapData { cellNumX = Size, cellNumZ = Size, datas = new QVCellData[Size * Size] };
        for (var x = 0; x < Size; x++)
        {
            for (var z = 0; z < Size; z++)
            {
                // The border is blocked in both fields. The wall fills x=40 for z from 1 to 39 as
                // well, which leaves z from 40 to 78 as the way round.
                var isBlocked = x is 0 or Size - 1 || z is 0 or Size - 1 || walled && x == Wall && z < Wall;
                grid.SetCellData(x, z, new QVCellData { BarrierType = (byte)(isBlocked ? 1 : 0) });
            }
        }
        return grid;
    }
}
