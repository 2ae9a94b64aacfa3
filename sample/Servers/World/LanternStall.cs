namespace Sample.Servers;

/// <summary>
/// The stall of the ten lanterns. One pays for a lantern, and chance decides what sleeps in it. A stray that follows its
/// keeper already leaves dust, and grows with it.
/// </summary>
public sealed class LanternStall(DBConfigManager tables, Random chance)
{
    /// <summary>The function of the game that opens the stall.</summary>
    public const uint Function = 135;

    public const ushort AnItem = 1;
    public const ushort AStray = 2;

    private const int Price = 100;
    private const int StrangerInEvery = 10;
    private const int ExperienceInDust = 30;

    // What sleeps in the lanterns is listed like the goods of a shop, with odds: strays, and things for the bag.
    private static readonly uint[] shelves = [101, 102];

    /// <summary>Takes the price and hands out what was in the lanterns. Answers why not, or null.</summary>
    public string? Draw(Role role, byte kind, byte count, List<Prize> prizes, HashSet<Item> piles)
    {
        if (count is not (1 or 10) || shelves.ElementAtOrDefault(kind) is not (> 0 and var shelf) || tables.cfgGoodsMgr.GetGroup(shelf) is not { Count: > 0 } inside)
            return WorldMessages.Words(Notice.LanternsStayClosed);
        if (role.Money < Price * count)
            return WorldMessages.Words(Notice.TooFewCoins);
        role.Money -= Price * count;
        // of many new ones at once nobody gets to know any; and who comes last is worth waiting for
        var strangers = Enumerable.Range(role.StraysDrawn, count).Count(static lantern => lantern % StrangerInEvery == 0);
        for (var i = 0; i < count; i++)
            prizes.Add(Open(Pick(Offer(inside, role, i >= count - strangers)), role, piles));
        return null;
    }

    /// <summary>Strays that he has already or those that he hasn't, as long as there are any.</summary>
    private static List<CfgGoods> Offer(List<CfgGoods> inside, Role role, bool isStranger)
    {
        var those = inside.FindAll(one => one.goods_type == AStray && Own(role, one) == null == isStranger);
        return those.Count > 0 ? those : inside;
    }

    private static Stray? Own(Role role, CfgGoods stray) => role.Strays.Find(one => one.Kind == stray.param);

    private CfgGoods Pick(List<CfgGoods> inside)
    {
        var left = chance.Next(inside.Sum(static one => (int)one.odds));
        return inside.First(one => (left -= (int)one.odds) < 0);
    }

    private Prize Open(CfgGoods found, Role role, HashSet<Item> piles)
    {
        if (found.goods_type == AnItem)
        {
            var isOld = role.Bag.Exists(one => one.Kind == found.param);
            piles.Add(role.Keep(found.param, (int)found.goods_num));
            return new Prize(AnItem, (int)found.goods_num, found.param, isOld);
        }
        role.StraysDrawn++;
        if (Own(role, found) is { } own)
        {
            role.Dust += (int)found.goods_num;
            (own.Level, own.Experience) = Growth.Add(tables, own.Level, own.Experience, (int)found.goods_num * ExperienceInDust);
            return new Prize(AStray, (int)found.goods_num, found.param, true);
        }
        SideMaker.TakeIn(role, found.param, tables);
        return new Prize(AStray, 0, found.param, false);
    }

    /// <param name="Amount">Of an item its pieces, of a stray the dust that it left.</param>
    public readonly record struct Prize(ushort Type, int Amount, uint Kind, bool IsOld);
}
