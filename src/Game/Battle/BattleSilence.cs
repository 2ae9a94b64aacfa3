namespace Game;

/// <summary>Leads out of a battle of which the server says nothing more. It lets nobody wait for others longer than a minute.</summary>
public sealed class BattleSilence
{
    private const double Longest = 65;
    private const uint GoneQuiet = 410102;

    private double since;

    public BattleSilence(NetworkManager net) => net.Received += packet =>
    {
        if (packet.Head.Command is 1041 or 1042 or 1044 or 1148 or 1310)
            since = Clock.UnscaledNow;
    };

    private static BattleModel battle => GameInstance.model.battle;

    /// <summary>While something is shown the server waits for the client; after the end nobody waits.</summary>
    private static bool IsAwaitingServer =>
        battle is { battleState: EBattleState.Fighting, IsBattleReplay: false, battlePhase: not EBattlePhase.eSPhase_BattleEnd }
        && battle.GetAllObject().Count > 0 && battle.getBattleResult() is null && BattleDisplayerMgr.instance.IsEnd();

    public void Breathe()
    {
        if (!IsAwaitingServer)
            since = Clock.UnscaledNow;
        if (Clock.UnscaledNow - since < Longest)
            return;
        Log.Write(LogLevel.WARN, BattleDefine.LogName, "The server has said nothing of the battle for {0} seconds", [Longest]);
        PopupHelper.FloatWord(QVScene.TextOf(GoneQuiet));
        battle.LeaveFight();
        GameClient.SendExitFightScene(0);
    }
}
