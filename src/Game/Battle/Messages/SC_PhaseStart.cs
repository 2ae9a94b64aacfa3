namespace Game;

/// <summary>The start of a phase in which the players choose.</summary>
public class SC_PhaseStart
{
    public byte ucBout;
    public uint dwLeaveTime;
    public byte ucAmount;
    public List<SC_PlayerPhaseInfo> LeaveTimes = [];

    public static SC_PhaseStart Read(ByteBuffer body)
    {
        var start = new SC_PhaseStart { ucBout = body.readByte(), dwLeaveTime = body.readUint(), ucAmount = body.readByte() };
        for (var i = 0; i < start.ucAmount; i++)
        {
            start.LeaveTimes.Add(new SC_PlayerPhaseInfo
            {
                idPlayerFighter = body.readUint(),
                ucTimeOut = body.readByte(),
                ucChgEud = body.readByte(),
            });
        }
        return start;
    }

    public override string ToString() =>
        $" PhaseStart: ucBout = {ucBout} ucAmount = {ucAmount} dwLeaveTime = {dwLeaveTime}" + string.Concat(LeaveTimes.Select(static player =>
            $"\n PlayerPhaseInfo: idPlayerFighter = {player.idPlayerFighter} ucChgEud = {player.ucChgEud} ucTimeOut = {player.ucTimeOut}"));

    /// <summary>What the phase asks of one player.</summary>
    public class SC_PlayerPhaseInfo
    {
        public uint idPlayerFighter;
        public byte ucTimeOut;

        /// <summary>1 when the player must send another combatant.</summary>
        public byte ucChgEud;
    }
}
