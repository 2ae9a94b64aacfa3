/*
 * Holds the bag in memory, sorted by nId, so that BagService can replace items by id while
 * MagicBagMediator walks them by index.
 */
namespace Game;

/// <summary>The player's items, in ascending order of their ids.</summary>
public class BagModel
{
    private readonly SortedList<uint, ItemInfo> m_items = [];

    /// <summary>
    /// Throws when the id is already present, so BagService removes that id before it adds.
    /// </summary>
    public void AddItem(ItemInfo item) => m_items.Add(item.nId, item);

    public int GetItemsCount() => m_items.Count;

    public ItemInfo? GetItemById(uint nItemId) => m_items.GetValueOrDefault(nItemId);

    public ItemInfo? GetItemByIndex(int nItemIndex) => m_items.Values.ElementAtOrDefault(nItemIndex);

    public void RemoveItemById(uint nItemId) => m_items.Remove(nItemId);

    public void Clear() => m_items.Clear();
}
