/*
 * Carries one connection from its first byte to its close without waiting on the socket. WebServer
 * calls Step again and again; Receive gathers bytes until head and body are complete and then sets
 * the answer, which turns later steps to Send. Every end goes through Close, and IsClosed tells
 * WebServer to drop the line.
 */
using System.Net.Sockets;
using System.Text;

namespace Sample.Servers;

/// <summary>One web request and its answer; the line closes behind it. Each step moves what can move.</summary>
internal sealed class WebLine(WebServer server, Socket socket, string name) : IDisposable
{
    private const int LongestRequest = 16 * 1024 * 1024;
    private const int BlockSize = 64 * 1024;

    private static readonly byte[] headEnd = "\r\n\r\n"u8.ToArray();

    private readonly MemoryStream received = new();
    private readonly byte[] block = new byte[BlockSize];
    private WebRequestHead? head;
    /// <summary>
    /// Means something only once head is set.
    /// </summary>
    private int bodyStart;
    private WebAnswer? answer;
    /// <summary>
    /// Bytes that the socket has not yet accepted, first the head, then copies of pieces of the
    /// block.
    /// </summary>
    private byte[] unsent = [];
    /// <summary>
    /// Body bytes taken from the answer, including those that still wait in unsent; Close subtracts
    /// these.
    /// </summary>
    private long sent;
    private double startedAt;

    public bool IsClosed { get; private set; }

    public void Step()
    {
        try
        {
            socket.Blocking = false;
            if (answer == null)
                Receive();
            // No else here: an answer that Receive has just made starts on its way in the same
            // step.
            if (answer != null)
                Send();
        }
        catch (SocketException)
        {
            Close("broken off by the client");
        }
        catch (InvalidDataException error)
        {
            Close("bad request, " + error.Message);
        }
    }

    public void Dispose() => Close("the servers end");

    private void Receive()
    {
        // A socket that is readable but has no bytes was closed at the other end.
        if (socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0)
        {
            Close("by the client");
            return;
        }
        while (socket.Available > 0)
            received.Write(block, 0, socket.Receive(block));
        // The buffer is larger than what was written, hence the cut to Length. The span must not
        // be used after another write, which may move the buffer.
        var bytes = received.GetBuffer().AsSpan(0, (int)received.Length);
        if (bytes.Length > LongestRequest)
            throw new InvalidDataException("it is too long");
        if (head == null)
        {
            var end = bytes.IndexOf(headEnd);
            if (end < 0)
                return;
            head = new WebRequestHead(Encoding.ASCII.GetString(bytes[..end]));
            bodyStart = end + headEnd.Length;
            if (head.ExpectsContinue)
                socket.Send("HTTP/1.1 100 Continue\r\n\r\n"u8);
        }
        var rest = bytes[bodyStart..];
        // Null means that the body is incomplete and the next step looks again: 6 bytes of a
        // promised 10 wait, while a request without a length has an empty body at once.
        if ((head.IsChunked ? ChunkedBody.Read(rest) : rest.Length < head.ContentLength ? null : rest[..head.ContentLength].ToArray()) is not { } body)
            return;
        answer = server.Answer(name, head, body);
        unsent = Encoding.ASCII.GetBytes(answer.Head);
        startedAt = LocalServers.Now;
    }

    private void Send()
    {
        while (true)
        {
            if (unsent.Length > 0)
            {
                var count = socket.Send(unsent, SocketFlags.None, out var error);
                if (error == SocketError.WouldBlock)
                    return;
                if (error != SocketError.Success)
                    throw new SocketException((int)error);
                unsent = unsent[count..];
                continue;
            }
            var allowed = answer!.Allowance(sent, LocalServers.Now - startedAt);
            // Nothing may go now, but more will follow: a slow answer at 1000 bytes a second
            // allows 500 after half a second, then pauses until a later step.
            if (allowed == 0 && sent < answer.EndsAfter)
                return;
            var read = allowed == 0 ? 0 : answer.Read(block.AsSpan(0, (int)Math.Min(allowed, BlockSize)));
            if (read == 0)
            {
                // A cut after 40000 of 100000 bytes stops at EndsAfter, which leaves sent below
                // Length.
                Close(sent < answer.Length ? "cut off on request" : "done");
                return;
            }
            unsent = block[..read];
            sent += read;
        }
    }

    /// <summary>
    /// The first reason counts; later calls, such as Dispose after a finished answer, do nothing.
    /// </summary>
    private void Close(string reason)
    {
        if (IsClosed)
            return;
        IsClosed = true;
        if (reason is "done")
            socket.Shutdown(SocketShutdown.Send);
        socket.Dispose();
        server.Tell(name, answer == null ? "closed: " + reason : $"sent {sent - unsent.Length} of {answer.Length} bytes, {reason}");
        answer?.Dispose();
    }
}
