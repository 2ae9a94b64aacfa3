/*
 * Draws the bag as a grid of cells, reusing one template cell from the layout. MagicBagMediator
 * drives it at each show in a fixed order: InitMagicItemList strips the grid, AddMagicItems runs
 * once per item with indexes from 0, and ReMagicItemListPos lays the cells out. The close button
 * only raises closePage, which the mediator answers.
 */
using System.Globalization;

namespace Game;

/// <summary>The window of skill books: one cell for each item of the bag.</summary>
public class MagicBagView : UnfoldingView<MagicBagViewSignal>
{
    [Stored] public Button m_closeBtn = null!;
    [Stored] public ScrollView m_magicItemList = null!;

    /// <summary>Its first child is the cell that all others are copied from.</summary>
    [Stored] public Grid m_magicItemGrid = null!;

    [Stored] public Sprite m_magicItemCell = null!;

    public override bool Init()
    {
        base.Init();
        UIEventListener.Get(m_closeBtn.Owner).onClick = _ => signals?.closePage.Dispatch();
        return true;
    }

    public void InitMagicItemList()
    {
        // Copied to an array first, because destroying a cell changes the children being walked.
        // The template is skipped, since later cells are cloned from it.
        foreach (var cell in m_magicItemGrid.Owner.Children.Skip(1).ToArray())
            cell.DestroyNow();
        // Hidden rather than destroyed, so an empty bag shows no cell.
        m_magicItemCell.Owner.SetActive(false);
    }

    public void AddMagicItems(int nIndex, ItemInfo itemData)
    {
        // Index 0 fills the template itself and higher indexes clone it: three items need two
        // clones.
        var cell = nIndex == 0 ? m_magicItemCell.Owner : m_magicItemCell.Owner.Clone(m_magicItemGrid.Owner);
        cell.LocalScale = Vector3.One;
        cell.SetActive(true);
        if (GameInstance.confgis.cfgSkillBookMgr.GetConfig(itemData.nModelId) is not { } book)
        {
            Log.Write(LogLevel.ERROR, "技能背包找不到匹配值 : {0}", [itemData.nModelId]);
            return;
        }
        cell.Find("ItemIcon")?.GetComponent<Sprite>()?.SpriteName = book.icon.ToString(CultureInfo.InvariantCulture);
        SetText("Name", book.name);
        SetText("Amound", itemData.nAmount.ToString(CultureInfo.InvariantCulture));
        SetText("DesBg/Des", book.description1);

        void SetText(string part, string text) => cell.Find(part)?.GetComponent<Label>()?.Text = text;
    }

    public void ReMagicItemListPos()
    {
        // The grid must place its cells before the scroll view goes back to its start.
        m_magicItemGrid.Reposition();
        m_magicItemList.ResetPosition();
    }
}
