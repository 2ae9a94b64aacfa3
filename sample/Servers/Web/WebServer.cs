/*
 * Serves web requests on one listener, in small steps. Step accepts connections, moves each
 * WebLine on and drops the closed ones; a line calls Answer once its request is complete. Answer
 * picks a waiting fault, then tries the fixed upload addresses, the account pages, the replay
 * store and finally the files of the web folder. Tell puts what happens into the common
 * transcript. The lists have no locks, so use them on the thread that runs Step.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;

namespace Sample.Servers;

/// <summary>
/// The web side of the sample: the account platform, the store-review check, files with ranges (patches lie in "patch"), and
/// the log upload.
/// </summary>
public sealed class WebServer : IDisposable
{
    /// <summary>
    /// Answer compares these four with the whole path, in exact case, and for POST alone.
    /// </summary>
    private const string ReviewCheck = "/interface/guanwang/audit/check.php";
    private const string LogUpload = "/log";
    private const string BugUpload = "/game/";
    private const string FaultOrder = "/fault";

    private readonly LocalServers servers;
    private readonly TcpListener listener;
    private readonly List<WebLine> lines = [];
    /// <summary>
    /// Never goes back, so that a name such as "web#3" means one connection in the transcript.
    /// </summary>
    private int count;

    public WebServer(LocalServers servers, int port)
    {
        this.servers = servers;
        listener = LocalServers.Listen(port);
        Platform = new AccountPages(servers);
        Replays = new ReplayStore(servers.Options.DataFolder);
        // Asked of the listener, because port 0 lets the system choose the number.
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        Tell("web", $"listens on {Port}");
    }

    public int Port { get; }

    public string Url => $"http://127.0.0.1:{Port}";

    public AccountPages Platform { get; }

    /// <summary>What shall go wrong next; each fault happens once.</summary>
    public List<WebFault> Faults { get; } = [];

    /// <summary>What a client is told that asks whether a store is reviewing it.</summary>
    public string ReviewAnswer { get; set; } = """{"isAudit":"0"}""";

    /// <summary>The logs that clients sent, unpacked.</summary>
    public List<string> Logs { get; } = [];

    public List<BugReport> Bugs { get; } = [];

    public ReplayStore Replays { get; }

    public void Dispose()
    {
        listener.Dispose();
        // Each line still open tells the transcript of its end, which must therefore still take
        // lines.
        lines.ForEach(line => line.Dispose());
    }

    internal void Step()
    {
        // Pending keeps AcceptSocket from waiting, which would hold up all other lines.
        while (listener.Pending())
            lines.Add(new WebLine(this, listener.AcceptSocket(), $"web#{++count}"));
        lines.ForEach(line => line.Step());
        // Closed lines go after the loop, since ForEach throws when its list changes meanwhile.
        lines.RemoveAll(line => line.IsClosed);
    }

    internal void Tell(string who, string what) => servers.Transcript.Add(who, what);

    internal WebAnswer Answer(string who, WebRequestHead head, byte[] body)
    {
        // An open end, kept as long.MaxValue, is written as nothing: "bytes=100-".
        var range = head.Range is var (first, last) ? $" bytes={first}-{(last == long.MaxValue ? "" : last)}" : "";
        Tell(who, $"<- {head.Method} {head.Path}{range}");
        // Who asks for a file without a range only wants to know its length: faults of the transfer wait for the range.
        // Announcements alone are fetched in one piece.
        var asksForLength = range == "" && !head.Path.EndsWith(UpdateServer.Announcement, StringComparison.Ordinal)
            && (head.Path.StartsWith("/patch/", StringComparison.Ordinal) || head.Path.StartsWith($"/{UpdateServer.Ahead}/", StringComparison.Ordinal));
        // The first fault that fits is taken, and others keep waiting. "cut /patch 40000" lets a
        // request for a patch without a range pass and strikes the one with a range.
        var fault = Faults.Find(one => head.Path.Contains(one.Path)
            && !(asksForLength && one.Kind is (WebFaultKind.Cut or WebFaultKind.Slow or WebFaultKind.Wrong or WebFaultKind.Whole)));
        // Spent here, whichever branch below makes the answer.
        if (fault != null)
            Faults.Remove(fault);
        // The four faults named here replace the answer, so the request has no effect: a log sent
        // into "Busy" is not kept. Other faults go on to the inner switch, where order matters.
        // Account pages and replay store return null for paths that are not theirs, and must come
        // before the files, which take every GET that is left.
        var answer = fault?.Kind switch
        {
            WebFaultKind.Missing => WebAnswer.Text("404 Not Found", ""),
            WebFaultKind.Refused => WebAnswer.Text($"{fault.Number} Refused", ""),
            WebFaultKind.Busy => WebAnswer.Text("503 Service Unavailable", ""),
            WebFaultKind.Nonsense => WebAnswer.Text("200 OK", "<p>not what you asked for"),
            _ => head switch
            {
                { Method: "POST", Path: ReviewCheck } => WebAnswer.Text("200 OK", ReviewAnswer),
                { Method: "POST", Path: LogUpload } => TakeLog(who, body),
                { Method: "POST", Path: BugUpload } => TakeBug(who, body),
                { Method: "POST", Path: FaultOrder } => OrderFault(Encoding.UTF8.GetString(body)),
                _ when Platform.Answer(head.Path, head.Method == "GET" ? head.Query : Encoding.UTF8.GetString(body)) is { } page
                    => WebAnswer.Text("200 OK", page, fault: fault),
                _ when Replays.Answer(head, body, fault) is { } stored => stored,
                { Method: "GET" } => SendFile(head, fault),
                _ => WebAnswer.Text("405 Method Not Allowed", ""),
            },
        };
        // This is the length promised in the head; WebLine tells at its close how much really
        // went.
        Tell(who, $"-> {answer.Status} {answer.Length} bytes{(fault == null ? "" : $", fault: {fault.Kind}")}");
        return answer;
    }

    /// <summary>
    /// The answer takes over the open file and closes it when it is disposed.
    /// </summary>
    private WebAnswer SendFile(WebRequestHead head, WebFault? fault)
    {
        if (FindFile(head.Path) is not { } path)
            return WebAnswer.Text("404 Not Found", "");
        var file = File.OpenRead(path);
        if (head.Range is not var (first, last) || fault is { Kind: WebFaultKind.Whole })
            return new WebAnswer("200 OK", "application/octet-stream", file, file.Length, "Accept-Ranges: bytes\r\n", fault);
        // In a file of 1000 bytes, a start at 1000 is refused, and so is 5-3. An empty file has no
        // range to give.
        if (first >= file.Length || last < first)
        {
            var size = file.Length;
            // The refusal carries no file, so nothing else would close this one; its length had to
            // be read before.
            file.Dispose();
            return new WebAnswer("416 Range Not Satisfiable", "text/plain", Stream.Null, 0, $"Content-Range: bytes */{size}\r\n");
        }
        // "bytes=900-" of 1000 bytes ends at 999 and sends 100 bytes. WebAnswer must stop by this
        // count, as the stream itself may run on to the end of the file.
        last = Math.Min(last, file.Length - 1);
        file.Position = first;
        return new WebAnswer("206 Partial Content", "application/octet-stream", file, last - first + 1,
            $"Content-Range: bytes {first}-{last}/{file.Length}\r\n", fault);
    }

    private string? FindFile(string path)
    {
        if (servers.Options.WebFolder is not { } folder)
            return null;
        // The separator at the end keeps a neighbour such as "downloads2" from passing for
        // "downloads".
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        // The leading slash must go, or Combine would take the path as absolute and drop the root.
        // Dots are resolved before the comparison, so "/../x" lies outside and gives null.
        var file = Path.GetFullPath(Path.Combine(root, path.TrimStart('/')));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    /// <summary>Lets a person at a running game ask for trouble.</summary>
    private WebAnswer OrderFault(string text)
    {
        // A text that both kinds can read becomes a fault of the game servers, since they are
        // asked first.
        if (Fault.TryParse(text, out var fault))
            servers.Faults.Add(fault);
        else if (WebFault.TryParse(text, out var webFault))
            Faults.Add(webFault);
        else
            return WebAnswer.Text("400 Bad Request", "not understood\n", "text/plain");
        return WebAnswer.Text("200 OK", "will happen once\n", "text/plain");
    }

    private WebAnswer TakeBug(string who, byte[] body)
    {
        if (BugReport.Read(body) is not { } bug)
            return WebAnswer.Text("400 Bad Request", "");
        Bugs.Add(bug);
        Tell(who, $"a bug, \"{bug.Text}\", with a picture of {bug.Picture.Length} bytes");
        return WebAnswer.Text("200 OK", "");
    }

    /// <summary>Form field "data" is Base64 of a record whose "info" is the text, packed when "status" is 1.</summary>
    private WebAnswer TakeLog(string who, byte[] body)
    {
        try
        {
            // A field without "=" has its own name as value. A name that comes twice throws
            // ArgumentException, which ends below as a bad request.
            var fields = Encoding.UTF8.GetString(body).Split('&').Select(field => field.Split('=', 2))
                .ToDictionary(pair => pair[0], pair => WebUtility.UrlDecode(pair[^1]));
            using var record = JsonDocument.Parse(Convert.FromBase64String(fields["data"]));
            var text = record.RootElement.GetProperty("info").GetString() ?? "";
            // The status must be a JSON string; a number makes GetString throw and the log is
            // refused.
            if (record.RootElement.GetProperty("status").GetString() == "1")
            {
                // A packed text is Base64 once more, inside the decoded record, around GZip data
                // in UTF-8.
                using var unpacked = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
                text = new StreamReader(unpacked, Encoding.UTF8).ReadToEnd();
            }
            // Reached when all unpacking has worked, so a broken log leaves nothing in the list.
            Logs.Add(text);
            Tell(who, $"log of {text.Length} characters");
            return WebAnswer.Text("200 OK", """{"status":"0"}""");
        }
        catch (Exception error) when (error is FormatException or JsonException or KeyNotFoundException or InvalidDataException
            or ArgumentException or InvalidOperationException)
        {
            // The client gets an answer this way. WebLine.Step would close the line without one on
            // InvalidDataException, and doesn't catch the other kinds.
            Tell(who, "a log that does not unpack");
            return WebAnswer.Text("400 Bad Request", "");
        }
    }
}
