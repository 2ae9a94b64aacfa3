namespace Game;

/// <summary>The battle's service. The handlers of the battle messages do its work.</summary>
public class BattleService : QVActor
{
    public const short ACTION_FIGHT_EUDEMON_INFO = 1;

    public static BattleService instance => QVSingleton<BattleService>.instance;

    public void ProcessFightPlayerMsg(NetPacket packet)
    {
    }
}
