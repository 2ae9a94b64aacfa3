/*
 * Runs the local servers over a temporary folder and checks files, ordered faults, log uploads,
 * the platform's account file and the list of patches. The servers take part in the host's frames,
 * so a test starts its request and then steps the host until the answer is there; blocking instead
 * would hold up those frames. Get does this for plain HTTP, while the game's own request and log
 * classes are stepped in their tests.
 */
using System.Net;
using System.Net.Http.Headers;
using Sample.Servers;

namespace Game.Tests;

public sealed class WebServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly LocalServers servers;
    private readonly HttpClient client = new();
    /// <summary>
    /// The term i / 256 shifts the pattern by one every 256 bytes: index 0 holds 0, index 256 holds
    /// 1 (1793 modulo 256), so a slice that starts 256 bytes off is noticed.
    /// </summary>
    private readonly byte[] patch = [.. Enumerable.Range(0, 300_000).Select(i => (byte)(i * 7 + i / 256))];

    public WebServerTests()
    {
        Host.StartHeadless();
        Directory.CreateDirectory(folder + "/files/patch");
        File.WriteAllBytes(folder + "/files/patch/isle_101_293.zip", patch);
        File.WriteAllText(folder + "/secret.txt", "out of reach");
        servers = new LocalServers(new ServerOptions { WebFolder = folder + "/files" });
        servers.JoinFrames();
    }

    public void Dispose()
    {
        client.Dispose();
        servers.Dispose();
        GameInstance.Reset();
        Directory.Delete(folder, true);
    }

    private (HttpStatusCode Status, byte[] Body) Get(string path, long? first = null, long? last = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, servers.Web.Url + path);
        // Without first there is no Range header, even if last is given; first alone asks for
        // everything from there on.
        if (first != null)
            request.Headers.Range = new RangeHeaderValue(first, last);
        using var work = RealWork.Begin();
        var answer = Task.Run(async () =>
        {
            // Returning at the headers keeps the status and the bytes received when a transfer is
            // cut; buffering the body here would throw and lose both.
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
            var body = new MemoryStream();
            try
            {
                await response.Content.CopyToAsync(body);
            }
            catch (HttpRequestException)
            {
                // what came before the cut counts
            }
            return (response.StatusCode, body.ToArray());
        });
        Assert.True(Host.StepUntil(() => answer.IsCompleted, 600));
        return answer.Result;
    }

    /// <summary>
    /// In the third case the last valid index is 299,999, so 300,000 - 120,000 = 180,000 bytes
    /// come. A range that begins at the very end gets 416 and no body.
    /// </summary>
    [Theory]
    [InlineData(null, null, HttpStatusCode.OK, 0, 300_000)]
    [InlineData(0L, 99L, HttpStatusCode.PartialContent, 0, 100)]
    [InlineData(120_000L, 300_000L, HttpStatusCode.PartialContent, 120_000, 180_000)] // clients ask one byte too far
    [InlineData(300_000L, null, HttpStatusCode.RequestedRangeNotSatisfiable, 0, 0)]
    public void Files_come_whole_or_from_a_byte_on(long? first, long? last, HttpStatusCode status, int start, int length)
    {
        var answer = Get("/patch/isle_101_293.zip", first, last);
        Assert.Equal(status, answer.Status);
        Assert.Equal(patch[start..(start + length)], answer.Body);
    }

    [Fact]
    public void Transfers_break_where_asked_and_the_transcript_tells_it()
    {
        servers.Web.Faults.Add(new WebFault(WebFaultKind.Cut, "/patch", 123_456));
        servers.Web.Faults.Add(new WebFault(WebFaultKind.Wrong, "/patch", 250_000));
        // A request without a range neither meets the faults nor uses them up; the two ranged ones
        // below meet one each, in order.
        Assert.Equal(300_000, Get("/patch/isle_101_293.zip").Body.Length); // clients ask for the length first
        Assert.InRange(Get("/patch/isle_101_293.zip", 0).Body.Length, 1, 123_456);
        Assert.Contains(servers.Transcript.Lines, line => line.Contains("sent 123456 of 300000 bytes, cut off"));
        var damaged = Get("/patch/isle_101_293.zip", 0).Body;
        Assert.Equal([250_000], Enumerable.Range(0, patch.Length).Where(i => damaged[i] != patch[i]));
    }

    [Theory]
    [InlineData("away game 1012 20", 1, 0)]
    [InlineData("cut /patch 20", 0, 1)]
    [InlineData("cut", 0, 0)]
    public void Faults_can_be_ordered_while_the_game_runs(string order, int wire, int web)
    {
        var request = Engine.WebRequest.Post(servers.Web.Url + "/fault", System.Text.Encoding.UTF8.GetBytes(order));
        Assert.True(Host.StepUntil(() => request.Done, 600));
        // The incomplete order adds a fault to neither list, and its sender gets an error.
        Assert.Equal((wire, web, wire + web == 0), (servers.Faults.Count, servers.Web.Faults.Count, request.Error != null));
    }

    /// <summary>
    /// The slash in the second path is encoded because the client would otherwise resolve the dots
    /// before sending. That file does exist, and so does the folder in the third case, so neither
    /// 404 comes from a missing entry.
    /// </summary>
    [Theory]
    [InlineData("/patch/missing.zip")]
    [InlineData("/..%2fsecret.txt")]
    [InlineData("/patch")]
    public void Nothing_outside_the_folder_is_found(string path) => Assert.Equal(HttpStatusCode.NotFound, Get(path).Status);

    [Fact]
    public void The_clients_log_upload_unpacks()
    {
        Log.Init("", servers.Web.Url + "/log", "", 0, 0, LogLevel.WARN, 0);
        Log.SendLogMsg("device", "line \"one\" + two\n第二行");
        Assert.True(Host.StepUntil(() => servers.Web.Logs.Count > 0, 600));
        Assert.Equal("line \"one\" + two\n第二行", servers.Web.Logs[0]);
        Log.Init("", "", "", 0, 0, LogLevel.DEBUG, 0);
    }

    [Fact]
    public void A_visitors_device_cannot_be_read_from_the_platforms_file_even_if_it_once_could()
    {
        var file = folder + "/platform.json";
        // Opening the book rewrites a file that holds readable device names, yet looking up such a
        // device still finds its account. A new account takes the next number, 500003, and an
        // empty device matches none, not even the entry whose Device is null.
        File.WriteAllText(file, """[{ "Id": 500001, "Device": "pebble" }, { "Id": 500002, "Device": null, "Address": "mira@example.com" }]""");
        var book = new PlatformBook(folder);
        Assert.DoesNotContain("pebble", File.ReadAllText(file));
        book.Add("shell", null);
        book.Save();
        Assert.DoesNotContain("shell", File.ReadAllText(file));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        book = new PlatformBook(folder);
        Assert.Equal([500_001u, 500_003u, null], new[] { "pebble", "shell", "" }.Select(device => book.FindDevice(device)?.Id));
    }

    [Fact]
    public void The_update_server_names_the_patches_above_a_version()
    {
        var archive = folder + "/files/patch/isle_101_293.zip";
        var known = Assert.Single(Patch.Above(100, folder + "/files"));
        Assert.Equal(("isle_101_293.zip", QVCRC.CRC32(patch)), (known.Name, known.Checksum));
        // The entry obtained before this write gives the new content's checksum afterwards, so it
        // does not hold on to its first result.
        File.WriteAllText(archive, "123456789");
        Assert.Equal(0x0376E6E7u, known.Checksum);
        // A large one takes long to read, and those who have it needn't wait for that.
        using var locked = File.Open(archive, FileMode.Open, FileAccess.Read, FileShare.None);
        // The 101 in the name must be greater than the version given, so 100 finds the file and
        // 101 does not.
        Assert.Empty(Patch.Above(101, folder + "/files"));
    }
}
