/*
 * Checks what LanternStall.Draw gives, takes and refuses. The constructor fills two prize tables,
 * 101 for kind 0 and 102 for kind 1, and hands the stall a seeded Random so that its draws repeat.
 * xUnit makes a new instance for each case, so role, prizes and piles start fresh. Draw answers
 * null when it succeeds and then changes the role, the prize list and the set of piles it was
 * given.
 */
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
    public void Ten_lanterns_hold_one_new_stray_and_nine_that_leave_dust_for_those_at_home()
    {
        (role.Money, var others) = (3300, Enumerable.Repeat(true, 9));
        role.Strays.Add(new Stray { Id = 1, Kind = Common, Level = 5, Experience = 640 });
        Assert.Null(stall.Draw(role, 1, 1, [], piles));
        Assert.Equal([.. others, false], Wake(10));
        Assert.Equal([Common, Rare], role.Strays.Select(static stray => stray.Kind));
        // Nine old strays at the smaller goods_num of 10 make 90; a Rare one among them, with 50,
        // can only raise that.
        Assert.True(role.Dust >= 90);
        Assert.True(role.Strays[0].Experience > 640);

        // One by one it is the same. When nobody is new any more, they all leave dust.
        role.Strays.RemoveAt(1);
        Assert.Equal([false], Wake(1));
        Assert.Equal([true], Wake(1));
        Assert.Equal([.. others, true], Wake(10));
        // One draw costs 100 and ten cost 1000, so 3300 less 100 for the bag, then 1000, 100, 100
        // and 1000, leaves 1000.
        Assert.Equal(1000, role.Money);

        IEnumerable<bool> Wake(byte count)
        {
            List<LanternStall.Prize> woken = [];
            Assert.Null(stall.Draw(role, 0, count, woken, piles));
            return woken.Select(static one => one.IsOld);
        }
    }

    [Fact]
    public void Things_go_into_the_bag()
    {
        Assert.Null(stall.Draw(role, 1, 10, prizes, piles));
        // Ten draws of 3 make 30 in a single pile, and piles must hold the very object that lies
        // in the bag.
        Assert.Equal(30, Assert.Single(piles).Amount);
        Assert.Same(piles.Single(), Assert.Single(role.Bag));
    }

    /// <summary>
    /// In order: a count of 5 although the money would do, a kind without a table, then 1 coin
    /// short of ten draws and 1 short of a single one.
    /// </summary>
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
