namespace Game;

/// <summary>Which players are ready for the next phase; a state of 0 is not ready.</summary>
public class SC_ReadyInfo
{
    public uint dwBout;
    public byte ucBatStatus;
    public byte ucAmount;
    public SortedDictionary<uint, byte> m_ReadyInfo = [];
}
