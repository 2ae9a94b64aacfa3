namespace Game;

/// <summary>The start of a phase in which the players choose.</summary>
public class SC_PhaseStart
{
    public byte ucBout;
    public uint dwLeaveTime;
    public byte ucAmount;
    public List<SC_PlayerPhaseInfo> LeaveTimes = [];

    /// <summary>What the phase asks of one player.</summary>
    public class SC_PlayerPhaseInfo
    {
        public uint idPlayerFighter;
        public byte ucTimeOut;
        public byte ucChgEud;
    }
}
