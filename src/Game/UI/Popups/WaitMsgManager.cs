namespace Game;

/// <summary>
/// The network wait indicator: up as long as an answer is awaited. Each wait has a time limit of its own.
/// </summary>
public class WaitMsgManager : IProcessLoad
{
    private const ushort m_nMaxShowTime = 25;

    private readonly List<Awaited> m_sendCmds = [];

    public void Show(uint cmd) => Open(2, cmd, m_nMaxShowTime, false);

    public void Show(uint cmd, uint maxShowTime) => Open(3, cmd, (ushort)maxShowTime, false);

    public void ShowReconnect(uint cmd, uint maxShowTime) => Open(1, cmd, (ushort)maxShowTime, true);

    /// <summary>Ends one wait of the command, or with <paramref name="bDirect"/> every wait.</summary>
    public void Hide(bool bDirect, uint cmd)
    {
        if (bDirect)
            m_sendCmds.Clear();
        else if (m_sendCmds.FindIndex(one => one.Command == cmd) is >= 0 and var first)
            m_sendCmds.RemoveAt(first);
    }

    public bool IsAwaited(uint cmd) => m_sendCmds.Exists(one => one.Command == cmd);

    public int GetProcessType() => (int)EProcessLoadType.Turn_Process;

    public string GetProcessText() => "";

    public float GetCurRate() => 0;

    public bool GetIsFinish()
    {
        m_sendCmds.RemoveAll(static one => one.EndsAt <= Clock.ExactNow);
        return m_sendCmds.Count == 0;
    }

    public uint GetWillLoadSceneID() => 0;

    public bool GetFlag() => true;

    private void Open(int way, uint cmd, ushort maxShowTime, bool reconnect)
    {
        // The first second counts as over; 0 waits for as long as it takes.
        m_sendCmds.Add(new Awaited(cmd, maxShowTime == 0 ? double.PositiveInfinity : Clock.ExactNow + maxShowTime - 1));
        if (LogicApp.instance.Alive() is not { } root)
            Report($"{way} LogicApp.instance == null ");
        else if (root.sceneLoadManager.Alive() is not { } screen)
            Report($"{way} LogicApp.instance.sceneLoadManager == null ");
        else
            screen.Init(this, reconnect, 0, false, 0);
    }

    private static void Report(string text) => Log.SendWebMsg("WaitMsgManager", text);

    private readonly record struct Awaited(uint Command, double EndsAt);
}
