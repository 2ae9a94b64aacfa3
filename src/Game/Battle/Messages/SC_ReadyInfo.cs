/*
 * Reads a count and that many pairs of player and state, and keeps them sorted by player for logs
 * and listeners.
 */
namespace Game;

/// <summary>Which players are ready for the next phase; a state of 0 is not ready.</summary>
public class SC_ReadyInfo
{
    public uint dwBout;
    public byte ucBatStatus;
    public byte ucAmount;
    public SortedDictionary<uint, byte> m_ReadyInfo = [];

    public static SC_ReadyInfo Read(ByteBuffer body)
    {
        var info = new SC_ReadyInfo { dwBout = body.readUint(), ucBatStatus = body.readByte(), ucAmount = body.readByte() };
        // The index is evaluated before the value, so the player is read first. A player listed
        // twice keeps the last state, which leaves fewer entries than ucAmount.
        for (var i = 0; i < info.ucAmount; i++)
            info.m_ReadyInfo[body.readUint()] = body.readByte();
        return info;
    }

    public string toString() => $"dwBout:{dwBout}, ucBatStatus:{ucBatStatus}, ucAmount:{ucAmount}"
        + string.Concat(m_ReadyInfo.Select(static entry => $"key:{entry.Key}, value:{entry.Value}"));
}
