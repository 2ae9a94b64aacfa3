namespace Game;

/// <summary>
/// The client's end of the packet cipher: every byte after the greeting passes through it, heads included. One serves
/// the whole process, as there is one ciphered connection at a time.
/// </summary>
public sealed class CEncryptClient : QVSingleton<CEncryptClient>
{
    private int m_nSPos1, m_nSPos2;
    private int m_nRPos1, m_nRPos2;
    private readonly CEncryptCode m_cGlobalSendEncrypt = new();
    private readonly CEncryptCode m_cGlobalRevEncrypt = new();

    public CEncryptClient() => Init();

    /// <summary>Starts both directions afresh, as every new connection does.</summary>
    public void Init() => Init(ProtocolSettings.Current.CipherNumbers);

    internal void Init(ReadOnlySpan<byte> numbers)
    {
        m_nSPos1 = m_nSPos2 = m_nRPos1 = m_nRPos2 = 0;
        m_cGlobalSendEncrypt.Generate(numbers);
        m_cGlobalRevEncrypt.Generate(numbers);
    }

    public byte[] SendEncrypt(byte[] bufMsg, int length, bool bMove) =>
        Transform(m_cGlobalSendEncrypt, bufMsg, length, bMove, ref m_nSPos1, ref m_nSPos2);

    public byte[] RecEncrypt(byte[] bufMsg, int length, bool bMove) =>
        Transform(m_cGlobalRevEncrypt, bufMsg, length, bMove, ref m_nRPos1, ref m_nRPos2);

    /// <summary>Re-keys what the client sends; the server does the same with what it receives.</summary>
    public void ChangeCode(uint dwData) => m_cGlobalSendEncrypt.ChangeCode(dwData);

    private static byte[] Transform(CEncryptCode code, byte[] bytes, int length, bool move, ref int position1, ref int position2)
    {
        var (start1, start2) = (position1, position2);
        code.Transform(bytes.AsSpan(0, length), ref position1, ref position2);
        if (!move)
            (position1, position2) = (start1, start2);
        return bytes;
    }
}
