using System.Net;
using System.Net.Sockets;

namespace Game;

/// <summary>Called when a connection turns out to be broken.</summary>
public delegate void InterruptCallBack();

/// <summary>The socket under the messages: connects without blocking, reads and writes through the cipher.</summary>
public class TcpNetService : NetService, IDisposable
{
    private const int SendTimeoutMilliseconds = 3000;

    /// <summary>Seconds after which the system asks a silent line whether it still stands, and how often it asks again.</summary>
    private const int KeepAliveAfter = 5;
    private const int KeepAliveEvery = 3;

    /// <summary>How long Linux sends into a line that confirms nothing.</summary>
    private const int UnconfirmedMilliseconds = 15_000;
    private const int TcpUserTimeout = 18;

    private InterruptCallBack? interrupt;

    /// <summary>Raised once, after which every listener is forgotten: each connection arms it anew.</summary>
    public event InterruptCallBack OnInterrupt
    {
        add => interrupt += value;
        remove => interrupt -= value;
    }

    /// <summary>A connect has ended; without a completion record it could not even start.</summary>
    public event Action<object?, SocketAsyncEventArgs?>? OnAsyncConnected;

    public override bool IsRunning() => base.IsRunning() && mSocket is { Connected: true };

    /// <summary>Whether a line that still looks open from here has been closed by the other side, or given up by the system.</summary>
    public bool IsClosedByPeer
    {
        get
        {
            try
            {
                return mSocket is { } socket && socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0;
            }
            catch (SocketException)
            {
                return true;
            }
        }
    }

    public override bool StartService(string addr, int port)
    {
        if (ServiceState == ENetServiceState.Running)
            return FailStart();
        base.StartService(addr, port);
        CloseSocket();

        try
        {
            mIPEndPoint = new IPEndPoint(Resolve(addr), port);
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log("[ERROR] 连接地址{0}", addr);
            Log("{0}", error.Message);
            StopService();
            return FailStart();
        }

        try
        {
            Connect(mIPEndPoint);
            return true;
        }
        catch (SocketException error)
        {
            StopService();
            Log("[ERROR]: Socket connect with error: {0}", error);
            return false;
        }
    }

    public override bool StopService()
    {
        base.StopService();
        CloseSocket();
        return true;
    }

    public void Dispose()
    {
        StopService();
        GC.SuppressFinalize(this);
    }

    private bool FailStart()
    {
        OnAsyncConnected?.Invoke(null, null);
        return false;
    }

    private IPAddress Resolve(string host)
    {
        if (IPAddress.TryParse(host, out var numeric))
            return numeric;
        var found = Dns.GetHostAddresses(host);
        return found.FirstOrDefault(one => one.AddressFamily is AddressFamily.InterNetwork or AddressFamily.InterNetworkV6)
            ?? mIPEndPoint?.Address
            ?? found.LastOrDefault()
            ?? throw new SocketException((int)SocketError.HostNotFound);
    }

    private void Connect(IPEndPoint address)
    {
        var socket = new Socket(address.AddressFamily, mSocketType, mProtocolType)
        {
            NoDelay = true,
            SendTimeout = SendTimeoutMilliseconds,
        };
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, KeepAliveAfter);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, KeepAliveEvery);
        if (OperatingSystem.IsLinux())
            socket.SetRawSocketOption((int)SocketOptionLevel.Tcp, TcpUserTimeout, BitConverter.GetBytes(UnconfirmedMilliseconds));
        mSocket = socket;
        var record = new SocketAsyncEventArgs { RemoteEndPoint = address };
        var work = RealWork.Begin();
        record.Completed += (sender, _) => Finish(sender);
        Log("[INFO]: ConnectAsync IP:{0} Port:{1} AddressFamily:{2}", address.Address, address.Port, address.AddressFamily);
        if (!socket.ConnectAsync(record))
            Finish(socket);

        void Finish(object? sender)
        {
            MainThread.Post(() => OnConnectCompleted(socket, sender, record));
            work.Dispose();
        }
    }

    private void OnConnectCompleted(Socket socket, object? sender, SocketAsyncEventArgs record)
    {
        using (record)
        {
            // An attempt given up in the meantime must not touch the one that took its place.
            if (socket != mSocket)
                return;
            if (record.SocketError != SocketError.Success)
                StopService();
            Log("[INFO]: acceptEventArgs.SocketError:{0}", record.SocketError);
            OnAsyncConnected?.Invoke(sender, record);
        }
    }

    /// <summary>Tells of a line that has died while nobody sent anything.</summary>
    public void CheckLine()
    {
        if (IsClosedByPeer)
            RaiseInterrupt();
    }

    /// <summary>Opens the conversation: a fresh cipher on both sides and the greeting in the clear.</summary>
    public override void OnConnectSucess()
    {
        if (!m_bEncrypt)
            return;
        if (!IsRunning())
        {
            RaiseInterrupt();
            Log("[ERROR]: SendData() is called while net service is not running. Packet cmd = Encrypt");
            return;
        }
        CEncryptClient.instance.Init();
        Write(ProtocolSettings.Current.Greeting);
    }

    protected override void ReceiveData()
    {
        if (!IsRunning())
        {
            Log("[ERROR]: ReceiveData() is called while net service is not running.");
            return;
        }
        if (m_NetDataBuffer.Length - m_NetDataOffset < NET_RECV_BUFFER_SIZE)
            return;
        try
        {
            if (mSocket!.Available == 0)
                return;
            var count = mSocket.Receive(m_TempBuffer);
            if (count <= 0)
                return;
            if (m_bEncrypt)
                CEncryptClient.instance.RecEncrypt(m_TempBuffer, count, true);
            Buffer.BlockCopy(m_TempBuffer, 0, m_NetDataBuffer, m_NetDataOffset, count);
            m_NetDataOffset += count;
        }
        catch (SocketException error)
        {
            Log("[ERROR] {0} Error code: {1}.", error.Message, error.ErrorCode);
        }
    }

    protected override bool SendData(NetPacket packet)
    {
        // The system still takes bytes for a line that the other side has closed, and then loses them.
        if (!IsRunning() || IsClosedByPeer)
        {
            RaiseInterrupt();
            Log("[ERROR]: SendData() is called while net service is not running. Packet cmd = {0}", packet.Head.Command);
            return false;
        }
        var frame = new byte[PacketHead.SIZE + packet.Message.Length];
        packet.Head.Bytes.CopyTo(frame, 0);
        packet.Message.CopyTo(frame, PacketHead.SIZE);
        if (m_bEncrypt)
            CEncryptClient.instance.SendEncrypt(frame, frame.Length, true);
        return Write(frame);
    }

    /// <summary>Writes all of it, or breaks the line.</summary>
    private bool Write(ReadOnlySpan<byte> bytes)
    {
        try
        {
            while (!bytes.IsEmpty)
                bytes = bytes[mSocket!.Send(bytes)..];
            return true;
        }
        catch (SocketException error)
        {
            CloseSocket();
            RaiseInterrupt();
            Log("[ERROR]: Socket error when calling Send() with exception.");
            Log("{0}", error);
            return false;
        }
    }

    protected override void OnBrokenStream()
    {
        base.OnBrokenStream();
        CloseSocket();
        RaiseInterrupt();
    }

    private void RaiseInterrupt()
    {
        // Emptied first, so that a listener can arm itself again while it runs.
        var listeners = interrupt;
        interrupt = null;
        listeners?.Invoke();
    }

    private void CloseSocket()
    {
        mSocket?.Dispose();
        mSocket = null;
    }
}
