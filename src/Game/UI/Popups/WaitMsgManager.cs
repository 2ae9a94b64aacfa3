using System.Collections;

namespace Game;

/// <summary>
/// The network wait indicator: up as long as an answer is awaited. Every show has a time limit, after which it
/// gives up on all answers.
/// </summary>
public class WaitMsgManager : IProcessLoad
{
    private const ushort m_nMaxShowTime = 25;

    private readonly List<uint> m_sendCmds = [];
    private ushort m_nShowTime;
    private bool m_bShowProcess;

    public void Show(uint cmd) => Open(2, cmd, m_nMaxShowTime, false);

    public void Show(uint cmd, uint maxShowTime) => Open(3, cmd, (ushort)maxShowTime, false);

    public void ShowReconnect(uint cmd, uint maxShowTime) => Open(1, cmd, (ushort)maxShowTime, true);

    /// <summary>Ends one wait of the command, or with <paramref name="bDirect"/> every wait.</summary>
    public void Hide(bool bDirect, uint cmd)
    {
        if (bDirect)
            m_sendCmds.Clear();
        else
            m_sendCmds.Remove(cmd);
        if (m_sendCmds.Count > 0)
            return;
        m_nShowTime = 0;
        m_bShowProcess = false;
    }

    public int GetProcessType() => (int)EProcessLoadType.Turn_Process;

    public string GetProcessText() => "";

    public float GetCurRate() => 0;

    public bool GetIsFinish() => !m_bShowProcess;

    public uint GetWillLoadSceneID() => 0;

    public bool GetFlag() => true;

    private void Open(int way, uint cmd, ushort maxShowTime, bool reconnect)
    {
        m_bShowProcess = true;
        m_sendCmds.Add(cmd);
        if (LogicApp.instance.Alive() is not { } root)
            Report($"{way} LogicApp.instance == null ");
        else if (root.sceneLoadManager.Alive() is not { } screen)
            Report($"{way} LogicApp.instance.sceneLoadManager == null ");
        else
            screen.Init(this, reconnect, 0, false, 0);
        m_nShowTime = maxShowTime;
        CoroutineManager.StartCoroutine(CountDown());
    }

    private static void Report(string text) => Log.SendWebMsg("WaitMsgManager", text);

    private IEnumerator CountDown()
    {
        while (m_nShowTime != 0)
        {
            if (--m_nShowTime == 0)
            {
                Hide(true, 0);
                yield break;
            }
            yield return Wait.Seconds(1);
        }
    }
}
