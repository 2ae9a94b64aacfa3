namespace Game;

/// <summary>Clicks on the battle's screen itself.</summary>
public class FightUIViewSignal : SignalSet
{
    public Signal ClickChatBtn => getSignal(nameof(ClickChatBtn));

    public Signal ClickRegulationsBtn => getSignal(nameof(ClickRegulationsBtn));
}
