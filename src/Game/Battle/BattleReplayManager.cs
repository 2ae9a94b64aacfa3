namespace Game;

/// <summary>Plays a recorded battle back through the network dispatcher.</summary>
public class BattleReplayManager : QVSingleton<BattleReplayManager>
{
    public bool IsReplayWait { get; set; }

    public bool IsExitReplay { get; set; }

    public void SetReplayData(string path) => throw new NotSupportedException("Reading a battle replay is not built yet");

    public bool StartReplay() => throw new NotSupportedException("Playing a battle replay is not built yet");
}
