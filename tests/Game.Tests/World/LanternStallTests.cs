using Sample.Servers;

namespace Game.Tests;

public sealed class LanternStallTests
{
    private const uint Common = 300001, Rare = 300002, Biscuit = 610003;

    private readonly Role role = new() { Id = 1000001, Server = "s1", Name = "Mira", Money = 1099 };
    private readonly List<LanternStall.Prize> prizes = [];
    private readonly HashSet<Item> piles = [];
    private readonly LanternStall stall;

    public LanternStallTests()
    {
        var tables = new DBConfigManager();
        tables.cfgGoodsMgr.ItemTable.Add(101,
        [
            new CfgGoods { goods_type = 2, param = Common, goods_num = 10, odds = 3 },
            new CfgGoods { goods_type = 2, param = Rare, goods_num = 50, odds = 1 },
        ]);
        tables.cfgGoodsMgr.ItemTable.Add(102, [new CfgGoods { goods_type = 1, param = Biscuit, goods_num = 3, odds = 1 }]);
        stall = new LanternStall(tables, new Random(4));
    }

    [Fact]
    public void Each_stray_joins_its_keeper_once_and_leaves_dust_from_then_on()
    {
        Assert.Null(stall.Draw(role, 0, 10, prizes, piles));
        Assert.Equal(99, role.Money);
        Assert.Equal([Common, Rare], role.Strays.Select(static stray => stray.Kind).Order());
        Assert.All(role.Strays, static stray => Assert.True(stray.Level > 0));
        Assert.Equal((10, 2, 8), (prizes.Count, prizes.Count(static one => !one.IsOld), prizes.Count(static one => one.IsOld)));
        Assert.Equal(prizes.Where(static one => one.IsOld).Sum(static one => one.Kind == Rare ? 50 : 10), role.Dust);
    }

    [Fact]
    public void The_first_stray_of_a_keeper_is_new_to_him_and_chance_decides_on_the_others()
    {
        for (var i = 0; i < 20; i++)
        {
            var keeper = new Role { Id = 1000002, Server = "s1", Name = "Odo", Money = 300, Strays = { new Stray { Id = 1, Kind = Common } } };
            Assert.Null(stall.Draw(keeper, 1, 1, [], piles));
            Assert.Null(stall.Draw(keeper, 0, 1, prizes, piles));
            Assert.Equal((Rare, false), (prizes[^1].Kind, prizes[^1].IsOld));
            keeper.Strays.RemoveAt(1);
            Assert.Null(stall.Draw(keeper, 0, 1, prizes, piles));
        }
        Assert.Contains(prizes, static one => one.IsOld);
    }

    [Fact]
    public void Things_go_into_the_bag()
    {
        Assert.Null(stall.Draw(role, 1, 10, prizes, piles));
        Assert.Equal(30, Assert.Single(piles).Amount);
        Assert.Same(piles.Single(), Assert.Single(role.Bag));
    }

    [Theory]
    [InlineData(1099, 0, 5)]
    [InlineData(1099, 2, 1)]
    [InlineData(999, 0, 10)]
    [InlineData(99, 1, 1)]
    public void A_refusal_costs_nothing(int money, byte kind, byte count)
    {
        role.Money = money;
        Assert.NotNull(stall.Draw(role, kind, count, prizes, piles));
        Assert.Equal((money, 0, 0, 0), (role.Money, role.Strays.Count, role.Bag.Count, prizes.Count));
    }
}
