/*
 * Checks both object storage clients of the game against the local web server, which plays the
 * storage. The replay manager is tested for what it leaves in the replay folder and for which keys
 * it uses, the second manager for the result codes it hands back. Both answer through callbacks,
 * so Fetch and Ask turn a request into a plain return value by stepping the host until the answer
 * has come. Servers and data folders are made anew for each test.
 */
using Sample.Servers;

namespace Game.Tests;

public sealed class ObjectStorageTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly LocalServers servers = new();
    private readonly List<(bool IsThere, string Message, string Path)> answers = [];

    public ObjectStorageTests() => servers.JoinFrames();

    private static HuaweiOBSManager Replays => HuaweiOBSManager.GetSingleton();

    private static string Folder => Folders.Persistent + "/BattleReplay/";

    public void Dispose()
    {
        servers.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void A_replay_is_fetched_once_and_with_the_first_keys()
    {
        // Nothing has been set up yet, so this fetch must come back with a failure instead of
        // leaving its caller waiting.
        Assert.False(Fetch("early.log", "early.log").IsThere);
        Replays.InitHuaweiOBSKey("no such place", "other", "other", "other");
        Replays.InitHuaweiOBSKey(servers.Web.Url, ReplayStore.Bucket, ReplayStore.KeyId, "secret");
        // The download below succeeds, so neither the unusable place before the right one nor this
        // address after it is in force: the first usable setting stays.
        Replays.InitHuaweiOBSKey("http://127.0.0.1:1", "other", "other", "other");
        servers.Web.Replays.Add("7/a b.log", [1, 2, 3]);

        var first = Fetch("7/a b.log", "mine.log");
        Assert.Equal((true, "DownLoadSuccess", Folder + "mine.log"), first);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(first.Path));
        // The storage now holds other bytes under the same key. The second fetch still reports
        // success with the old bytes, because a file that is already there is not fetched again.
        servers.Web.Replays.Add("7/a b.log", [4]);
        Assert.Equal((true, "File exist", Folder + "mine.log"), Fetch("7/a b.log", "mine.log"));
        Assert.Equal([1, 2, 3], File.ReadAllBytes(first.Path));
    }

    /// <summary>
    /// The three rows fail in different ways: no object has that key, the transfer of 100,000 bytes
    /// breaks off early, and the target leads out of the replay folder although the object exists.
    /// </summary>
    [Theory]
    [InlineData("missing.log", "missing.log", null)]
    [InlineData("there.log", "cut.log", "cut /there 1000")]
    [InlineData("there.log", "../outside.log", null)]
    public void A_failed_download_leaves_nothing_that_looks_like_a_replay(string key, string savePath, string? trouble)
    {
        Replays.InitHuaweiOBSKey(servers.Web.Url, ReplayStore.Bucket, ReplayStore.KeyId, "secret");
        servers.Web.Replays.Add("there.log", new byte[100_000]);
        if (trouble != null && WebFault.TryParse(trouble, out var fault))
            servers.Web.Faults.Add(fault);

        var (isThere, message, path) = Fetch(key, savePath);
        Assert.False(isThere);
        Assert.NotEqual("", message);
        Assert.False(File.Exists(path));
        // A failure may come before the folder is made, and GetFiles would throw on a folder that
        // doesn't exist.
        Assert.Empty(Directory.Exists(Folder) ? Directory.GetFiles(Folder) : []);
    }

    [Fact]
    public void The_developers_check_of_the_storage_saves_its_battle()
    {
        servers.Web.Replays.Add("vs_record/1628764293-8-32768/11456678.log", [1, 2, 3]);
        var check = new SceneObject("Check").AddComponent<StorageFetchCheck>();
        (check.endpoint, check.bucket, check.accessKeyId, check.secretAccessKey) = (servers.Web.Url, ReplayStore.Bucket, ReplayStore.KeyId, "secret");
        var saved = Folders.Persistent + "/666.log";
        Assert.True(Host.StepUntil(() => File.Exists(saved)));
        Assert.Equal([1, 2, 3], File.ReadAllBytes(saved));
    }

    [Fact]
    public void The_other_storage_tells_its_own_refusals_from_faults_on_this_side()
    {
        var storage = GameInstance.mgrs.aliyunOSSMgr;
        var (sent, back) = (Folders.Persistent + "/sent", Folders.Persistent + "/folder/back");
        Directory.CreateDirectory(Folders.Persistent);
        File.WriteAllBytes(sent, new byte[10_000]);
        storage.InitAliyunOSS(servers.Web.Url, ReplayStore.KeyId, "secret");

        Assert.Equal(AliyunOSSManager.SUCCESS, Ask(answer => storage.PutObjectFromFile(ReplayStore.Bucket, "a.log", sent, answer)));
        // The test doesn't create the folder of the target, so the download has to.
        Assert.Equal(AliyunOSSManager.SUCCESS, Ask(answer => storage.GetObject(ReplayStore.Bucket, "a.log", back, answer)));
        Assert.Equal(File.ReadAllBytes(sent), File.ReadAllBytes(back));
        // An absent object is a refusal by the storage, while a target outside the data folders is
        // a fault on this side. Asking whether an object exists is neither: the absent b.log below
        // gives SUCCESS with false.
        Assert.Equal(AliyunOSSManager.OSSEXCEPTION, Ask(answer => storage.GetObject(ReplayStore.Bucket, "b.log", back + "2", answer)));
        Assert.Equal(AliyunOSSManager.CLIENTEXCEPTION, Ask(answer => storage.GetObject(ReplayStore.Bucket, "a.log", folders.Outside + "/x", answer)));
        foreach (var (name, exists) in new[] { ("a.log", true), ("b.log", false) })
        {
            bool? found = null;
            Assert.Equal(AliyunOSSManager.SUCCESS, Ask(answer => storage.DoesObjectExist(ReplayStore.Bucket, name, (code, isThere) =>
            {
                // Set before answer, so that found is known once Ask returns.
                found = isThere;
                answer(code);
            })));
            Assert.Equal(exists, found);
        }
    }

    private (bool IsThere, string Message, string Path) Fetch(string key, string savePath)
    {
        answers.Clear();
        // The callback passes its answer through MainThread.Post, so the list is changed only
        // where the test also reads it. Clearing it first keeps an earlier answer from being taken
        // for this one.
        Replays.DownLoadFile("", key, savePath, (isThere, message, path) => MainThread.Post(() => answers.Add((isThere, message, path))));
        Assert.True(Host.StepUntil(() => answers.Count > 0));
        return answers[0];
    }

    private static int Ask(Action<Action<int>> question)
    {
        // Null means that no answer has come yet, so that any code, zero included, ends the wait.
        int? code = null;
        question(answer => code = answer);
        Assert.True(Host.StepUntil(() => code != null));
        return code!.Value;
    }
}
