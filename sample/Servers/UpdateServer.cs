namespace Sample.Servers;

/// <summary>Tells clients which resource version there is and which patches lead there.</summary>
public sealed class UpdateServer(LocalServers servers, int port) : WireServer(servers, "update", port)
{
    /// <summary>The archive of announcements, beside the patches.</summary>
    internal const string Announcement = "announcement.zip";

    /// <summary>The folder of files that clients shall fetch ahead of need.</summary>
    internal const string Ahead = "ahead";

    /// <summary>Names to add to the patches as they are, to see what a client does with them.</summary>
    public List<string> StrangeNames { get; } = [];

    /// <summary>Tells clients that a store is reviewing them.</summary>
    public bool IsInReview { get; set; }

    protected override Action? Read(Line line, MessageReader message)
    {
        if (message.Command != 1504)
        {
            message.Skip();
            return null;
        }
        message.U8("request");
        message.Text("app");
        var version = message.I32("resources");
        message.I32("code");
        message.Text("note1");
        message.Text("note2");
        message.Text("note3");
        message.I32("second");
        return () => Answer(line, version);
    }

    private void Answer(Line line, int version)
    {
        var patches = Patch.Above(version, Servers.Options.WebFolder);
        // the review flag comes first: only its answer shows the progress bar
        line.Send(new MessageWriter(1504).U8("action", 8).U8("review", IsInReview ? (byte)1 : (byte)0));
        AnswerWithNews(line, version);
        var answer = new MessageWriter(1504).U8("action", 9).Text("base", Servers.Web.Url + "/patch/")
            .I32("newest", patches.LastOrDefault()?.Version ?? version).U8("force", 0).Text("text", "")
            .U8("patches", (byte)(patches.Count + StrangeNames.Count));
        foreach (var patch in patches)
            answer.Text("file", patch.Name).U32("sum", patch.Checksum);
        foreach (var name in StrangeNames)
            answer.Text("file", name).U32("sum", 0);
        line.Send(answer.Text("ip", "").Text("address", "").I32("size", patches.Sum(patch => patch.Kilobytes)));
    }

    /// <summary>What lies in the web folder is offered; the base address is also that of the level packages.</summary>
    private void AnswerWithNews(Line line, int version)
    {
        if (Servers.Options.WebFolder is not { } folder)
            return;
        if (File.Exists(Path.Combine(folder, "patch", Announcement)))
        {
            line.Send(new MessageWriter(1504).U8("action", 6).Text("base", Servers.Web.Url + "/patch/").I32("newest", version).U8("force", 0)
                .Text("text", "").U8("files", 1).Text("file", Announcement).Text("ip", "").Text("address", "").I32("size", 1));
        }
        var ahead = Directory.Exists(Path.Combine(folder, Ahead)) ? Directory.GetFiles(Path.Combine(folder, Ahead)) : [];
        if (ahead.Length == 0)
            return;
        var list = new MessageWriter(1504).U8("action", 7).Text("base", $"{Servers.Web.Url}/{Ahead}/").U8("files", (byte)ahead.Length);
        foreach (var file in ahead)
            list.I32("number", 0).Text("file", Path.GetFileName(file)).I32("size", 0);
        line.Send(list);
    }
}
