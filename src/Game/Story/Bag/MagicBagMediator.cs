namespace Game;

/// <summary>Lists the bag as skill books, anew at each show, and goes back to the panel that opened it.</summary>
public class MagicBagMediator : UITemplateMediator<MagicBagView>
{
    private uint m_sourcePanel = EUIPanel.eLuckyDraw;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View?.signals?.closePage.AddListener(ClosePage);
    }

    /// <param name="args">The panel to return to.</param>
    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [{ } source, ..])
            m_sourcePanel = Convert.ToUInt32(source);
        if (View.Alive() is not { } view)
            return;
        view.InitMagicItemList();
        var bag = GameInstance.model.bag;
        for (var i = 0; i < bag.GetItemsCount(); i++)
            view.AddMagicItems(i, bag.GetItemByIndex(i)!);
        view.ReMagicItemListPos();
    }

    public void ClosePage()
    {
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eMagicBag);
        GameInstance.signals.commanUI.Show.Dispatch(m_sourcePanel, []);
    }
}
