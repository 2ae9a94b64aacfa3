/*
 * Moves messages between one client's socket and the server. WireServer.Step calls Step again and
 * again: it sends what is left in unsent, reads what has arrived into received, and cuts that into
 * messages, which Handle gives to server.Receive. Answers come back through Send, which frames and
 * enciphers them into unsent. A fault taken for a message stays in force while the server answers
 * it, and changes what Send does meanwhile.
 */
using System.Buffers.Binary;
using System.Net.Sockets;

namespace Sample.Servers;

/// <summary>One client's connection, from the server's side. Nothing here waits: each step moves what can move.</summary>
public sealed class Line
{
    private const int HeadSize = 4;
    /// <summary>
    /// With the 4 bytes of the head itself, a client's frame may be 4 to 1028 bytes long.
    /// </summary>
    private const int LongestClientBody = 1024;
    private const int LongestFrame = 6144;
    private const int FirstFragment = 1;
    private const int LastFragment = 2;

    /// <summary>A client that doesn't read while so many bytes wait for it is given up.</summary>
    private const int MostUnsent = 256 * 1024;

    private readonly WireServer server;
    private readonly Socket socket;
    private readonly ProtocolSettings protocol;
    /// <summary>
    /// Each direction counts its own bytes, and Rekey changes this one alone.
    /// </summary>
    private readonly StreamCipher incoming;
    private readonly StreamCipher outgoing;
    private readonly List<byte> received = [];
    /// <summary>
    /// Already enciphered, so the bytes must leave in this order: the cipher depends on their
    /// position.
    /// </summary>
    private readonly List<byte> unsent = [];
    private bool greeted;
    /// <summary>
    /// Kept from step to step while the body is incomplete: its bytes are already deciphered and
    /// gone from received.
    /// </summary>
    private uint? head;
    private MessageReader? held;
    private double heldUntil;
    private FaultKind? fault;

    internal Line(WireServer server, Socket socket, ProtocolSettings protocol, string name)
    {
        this.server = server;
        this.socket = socket;
        this.protocol = protocol;
        Name = name;
        socket.Blocking = false;
        socket.NoDelay = true;
        incoming = new StreamCipher(protocol.CipherNumbers);
        outgoing = new StreamCipher(protocol.CipherNumbers);
    }

    public string Name { get; }

    public bool IsClosed { get; private set; }

    /// <summary>The line says nothing more, on request.</summary>
    internal bool IsStalled => fault == FaultKind.Stall;

    /// <summary>From the next message on the client sends with another key.</summary>
    public void Rekey(uint account, uint authorize) =>
        incoming.Rekey(unchecked(account + authorize) ^ authorize ^ protocol.RekeyConstant);

    public void Send(MessageWriter message)
    {
        if (IsClosed || IsStalled)
            return;
        server.Tell(Name, "-> " + message);
        // Damage comes before framing, so the head states the length of the damaged body.
        var frames = Frames(message.Command, server.Damage?.Invoke(message.Command, message.Body) ?? message.Body);
        frames.ForEach(Write);
        // The second copy is enciphered at later positions, so it deciphers as a proper message
        // too.
        if (fault == FaultKind.Twice)
            frames.ForEach(Write);
        // For a cut everything stays in unsent until Handle has halved it.
        if (fault != FaultKind.Cut)
            Flush();
    }

    public void Close(string reason)
    {
        // The first reason is the one told; closing again does nothing, so callers needn't check.
        if (IsClosed)
            return;
        IsClosed = true;
        socket.Dispose();
        server.Tell(Name, "closed: " + reason);
    }

    internal void Step()
    {
        if (IsClosed)
            return;
        try
        {
            Flush();
            // Flush may have closed the line, and a disposed socket can't be polled.
            if (IsClosed)
                return;
            // Readable with nothing to read means that the client has ended the connection.
            if (socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0)
            {
                Close("by the client");
                return;
            }
            while (socket.Available > 0)
            {
                var bytes = new byte[socket.Available];
                // Receive may fill less than the array; only the filled part counts.
                received.AddRange(bytes.AsSpan(0, socket.Receive(bytes)));
            }
            // Handling a message can close the line, and then those behind it are left alone.
            while (!IsClosed && NextMessage() is { } message)
                Handle(message);
        }
        catch (SocketException error)
        {
            Close(error.SocketErrorCode.ToString());
        }
        catch (InvalidDataException error)
        {
            Close("bad message, " + error.Message);
        }
    }

    private void Handle(MessageReader message)
    {
        // A held message comes through here a second time and must not take another fault.
        if (message != held && server.TakeFault(message) is { } wanted)
        {
            server.Tell(Name, $"<- {message.Command} fault: {wanted.Kind}");
            switch (wanted.Kind)
            {
                case FaultKind.Drop:
                    Close("on request");
                    return;
                case FaultKind.Away:
                    // This closes every line of the server, this one too, which ends the loop in
                    // Step.
                    server.GoAway(wanted.Seconds);
                    return;
                case FaultKind.Late:
                    // NextMessage gives nothing until the time is up, so later messages wait in
                    // received and keep their order.
                    held = message;
                    heldUntil = LocalServers.Now + wanted.Seconds;
                    return;
                default:
                    fault = wanted.Kind;
                    break;
            }
        }
        // Cleared before the server sees the message, or NextMessage would return it again.
        held = null;
        server.Receive(this, message);
        if (fault == FaultKind.Cut)
        {
            // Keeps the first half of all that waits, rounded down: of 11 bytes 5 go out.
            unsent.RemoveRange(unsent.Count / 2, unsent.Count - unsent.Count / 2);
            Flush();
            Close("cut in the middle");
        }
        // Other faults last for one message; a stall stays.
        if (!IsStalled)
            fault = null;
    }

    private MessageReader? NextMessage()
    {
        if (held != null)
            return LocalServers.Now < heldUntil ? null : held;
        if (!greeted)
        {
            // The greeting isn't enciphered and doesn't advance the cipher.
            if (Take(protocol.Greeting.Length) is not { } greeting)
                return null;
            if (!greeting.SequenceEqual(protocol.Greeting))
                throw new InvalidDataException("no greeting");
            greeted = true;
        }
        // deciphered piece by piece: a message may change the key for the one behind it
        if (head == null)
        {
            if (Take(HeadSize) is not { } bytes)
                return null;
            incoming.Apply(bytes);
            head = BinaryPrimitives.ReadUInt32BigEndian(bytes);
            // The upper 16 bits are the length with the head, the lower ones the command:
            // 0x00070005 is command 5 with a body of 3 bytes.
            if (head >> 16 is < HeadSize or > HeadSize + LongestClientBody)
                throw new InvalidDataException("an impossible head: the cipher is out of step");
        }
        if (Take((int)(head.Value >> 16) - HeadSize) is not { } body)
            return null;
        incoming.Apply(body);
        var message = new MessageReader((ushort)head.Value, body);
        head = null;
        return message;
    }

    /// <summary>
    /// Takes all the bytes or none: null leaves received as it is, to be tried again in a later
    /// step. A count of 0 gives an empty array, which is a message without a body.
    /// </summary>
    private byte[]? Take(int count)
    {
        if (received.Count < count)
            return null;
        var bytes = received.GetRange(0, count).ToArray();
        received.RemoveRange(0, count);
        return bytes;
    }

    /// <summary>One frame, or a long message in fragments: only the last of them may complete it.</summary>
    private static List<byte[]> Frames(ushort command, byte[] body)
    {
        if (HeadSize + body.Length <= LongestFrame)
            return [Frame(command, body)];
        byte[] carried = Frame(command, body);
        // The whole frame is cut up, its own head included, so the real command and length travel
        // in the first piece. A body of 10000 bytes makes 10004, in pieces of 6140 and 3864, each
        // with a head of its own.
        var pieces = carried.Chunk(LongestFrame - HeadSize).ToList();
        return [.. pieces.Select((piece, i) => Frame(i < pieces.Count - 1 ? FirstFragment : LastFragment, piece))];
    }

    private static byte[] Frame(int command, byte[] body)
    {
        // Holds for the carried frame as well, so fragments don't lift the limit: a body has at
        // most 32763 bytes.
        if (HeadSize + body.Length > 0x7FFF)
            throw new ArgumentException($"Message {command} is too long: {body.Length} bytes");
        var frame = new byte[HeadSize + body.Length];
        BinaryPrimitives.WriteUInt32BigEndian(frame, (uint)(frame.Length << 16 | command));
        body.CopyTo(frame, HeadSize);
        return frame;
    }

    private void Write(byte[] bytes)
    {
        // The cipher works in place, and Send may write the same frame twice, so it gets a copy.
        var ciphered = bytes.ToArray();
        outgoing.Apply(ciphered);
        unsent.AddRange(ciphered);
    }

    private void Flush()
    {
        if (unsent.Count == 0)
            return;
        var sent = socket.Send(unsent.ToArray(), SocketFlags.None, out var error);
        // also when the whole world speaks: one client's fault must not stop the others
        if (error is not (SocketError.Success or SocketError.WouldBlock))
        {
            Close(error.ToString());
            return;
        }
        // A full socket buffer reports WouldBlock with 0 bytes sent; the rest waits for the next
        // Flush.
        unsent.RemoveRange(0, sent);
        if (unsent.Count > MostUnsent)
            Close("the client doesn't read");
    }
}
