namespace Game;

/// <summary>The player has given an order. The first one chose who fights first.</summary>
public class SendOrderComComand : Command
{
    private const int FirstFighter = 0;

    public override void GetHandle(object?[] args)
    {
        if (args is [FirstFighter, ..])
            GameInstance.model.battle.IsFirstSendOrder = false;
    }
}
