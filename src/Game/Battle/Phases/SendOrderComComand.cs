namespace Game;

/// <summary>The player has given an order. The first one chose who fights first.</summary>
public class SendOrderComComand : Command
{
    private const int FirstFighter = 0;

    public override void GetHandle(object?[] args)
    {
        if (args is not [FirstFighter, CS_EudemonOrder order, ..])
            return;
        GameInstance.model.battle.IsFirstSendOrder = false;
        GameInstance.model.battle.FirstChoice = order.idTarget;
    }
}
