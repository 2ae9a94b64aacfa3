/*
 * Sell makes each check before it changes anything, so a refusal leaves purse and bag as they were
 * and bought null. After a sale the caller still has to tell the client and save.
 */
namespace Sample.Servers;

/// <summary>Sells what the table of goods lists, for money or gems.</summary>
public sealed class Shop(DBConfigManager tables)
{
    private const uint ForMoney = 1;
    private const uint ForGems = 2;
    private const uint AnItem = 1;
    private const int LargestBag = 200;

    /// <summary>Takes the price and puts the goods into the bag. Answers why not, or null.</summary>
    public string? Sell(Role role, uint shop, uint grid, ushort times, out Item? bought)
    {
        bought = null;
        if (times == 0 || tables.cfgGoodsMgr.list.Find(one => one.shop_type == shop && one.grid == grid) is not { goods_type: AnItem, odds: 0 } goods
            || tables.cfgSkillBookMgr.list.Find(one => one.id == goods.param) is not { } kind)
            return WorldMessages.Words(Notice.NotForSale);
        if (role.Level < goods.need_lev)
            return WorldMessages.Words(Notice.NotForYouYet, goods.need_lev);
        // Counted in long, so that a high price times up to 65535 can't wrap round and seem cheap.
        var price = (long)goods.price * times;
        // Any other costtype counts as a purse of -1, which even a price of 0 exceeds; so the else
        // below means gems.
        if (price > (goods.costtype switch { ForMoney => role.Money, ForGems => role.Gems, _ => -1 }))
            return WorldMessages.Words(Notice.TooDear);
        var known = role.Bag.Find(one => one.Kind == kind.id);
        var amount = (known?.Amount ?? 0) + (long)goods.goods_num * times;
        // With 200 piles a known kind may still grow to its limit; a limit of 0 counts as 1.
        if (amount > Math.Clamp(kind.amount_limit, 1, ushort.MaxValue) || known == null && role.Bag.Count >= LargestBag)
            return WorldMessages.Words(Notice.BagIsFull);

        if (goods.costtype == ForMoney)
            role.Money -= (int)price;
        else
            role.Gems -= (int)price;
        bought = role.Keep(kind.id, (int)goods.goods_num * times);
        return null;
    }
}
