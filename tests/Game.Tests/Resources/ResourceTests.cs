/*
 * Checks how resources and their packages load, share, unload, fail and recover, against real
 * files that a builder makes from the small source list in `client`. Most tests ask
 * ResourceManager for a kind and an id, let Host.Step or StepUntil run the frames in which the
 * queue works, and then look at the entry's res and at the objects inside it. Files under
 * Delivered and Patched are damaged, removed or added in mid-test to steer a load. The managers
 * are static, so the entries a test gets are shared by whoever asks for the same resource, and a
 * fresh client is built for each test.
 */
namespace Game.Tests;

public sealed class ResourceTests : IDisposable
{
    /// <summary>
    /// The templates fill `text` through their "[Sign] text: path" lines, so a panel's reference
    /// into a shared package can be read back through this view.
    /// </summary>
    public sealed class Sign : UIBaseView
    {
        [Stored] public TextAsset? text;
    }

    private const string Kind = ResourcePanel.ResTypeName;

    /// <summary>
    /// Ids 7 and 9 name the same template and so share one package. Red and Blue both point at the
    /// two texts, and Spark and Flame both at the note, which gives the tests something that two
    /// packages need at once. Far stands alone on level 2, and 100007 is the review variant of 7.
    /// </summary>
    private readonly SampleClient client = new("""
        UIPanel
          7       Templates/Red
          8       Templates/Blue    keyed
          9       Templates/Red
          10      Templates/Far     level 2
          100007  Templates/Blue
        Effect
          1       Templates/Spark
          2       Templates/Flame
        UIAtlas
          1       Templates/Signs
        TextAsset
          1       Art/Texts/common
          2       Art/Notes/other
        Scene
          70      Templates/town
        Language CN
          5       Art/Texts/own
        Locked
          Art/Texts
        """,
        ("Art/Texts/common.txt", "for all"),
        ("Art/Texts/own.txt", "for one"),
        ("Art/Notes/other.txt", "note"),
        ("Templates/Red.template", "Red\n  [Sign] text: Art/Texts/common\n  Note\n    [Sign] text: Art/Notes/other\n"),
        ("Templates/Blue.template", "Blue\n  [Sign] text: Art/Texts/common\n  Note\n    [Sign] text: Art/Notes/other\n"),
        ("Templates/Spark.template", "Spark\n  [Sign] text: Art/Notes/other\n"),
        ("Templates/Flame.template", "Flame\n  [Sign] text: Art/Notes/other\n"),
        ("Templates/Far.template", "Far\n"),
        ("Templates/Signs.template", "Signs\n  [SpriteAtlas]\n"),
        ("Templates/town.scene", "Town\n"));

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Reads the sign on the root, or on the named child. The result is null when the reference is
    /// empty or its text has been destroyed, since Alive() turns a destroyed object into null; a
    /// panel without a res throws instead.
    /// </summary>
    private static TextAsset? TextOf(QVResourceBase panel, string? child = null)
    {
        var template = (SceneObject)panel.res!;
        return (child == null ? template : template.Find(child)!).GetComponent<Sign>()!.text.Alive();
    }

    [Fact]
    public void Panels_load_with_the_packages_they_share_and_keyed_ones_too()
    {
        // Both callbacks for 7 wait, as no frame has run yet. Id 9 leads to the package that 7 has
        // loaded by then, so its callback runs inside the call, and the order becomes first,
        // second, at once.
        var order = new List<string>();
        ResourceManager.LoadResource(Kind, 7, _ => order.Add("first"));
        ResourceManager.LoadResource(Kind, 7, _ => order.Add("second"));
        Assert.Empty(order);
        var red = client.Load(Kind, 7);
        ResourceManager.LoadResource(Kind, 9, _ => order.Add("at once"));
        Assert.Equal(["first", "second", "at once"], order);

        var blue = client.Load(Kind, 8);
        Assert.Equal("for all", TextOf(blue)!.Text);
        // The same object, not an equal one: a text that two panels and a direct request share
        // must exist once.
        Assert.Same(TextOf(red), TextOf(blue));
        Assert.Same(TextOf(red), client.Load("TextAsset", 1).res);
        Assert.Equal(1, blue.GetLoadProgress());
        Assert.Contains(blue.mDependList, static depend => depend.isLock);

        // A patch brings the plain package, which then wins over the delivered one.
        var patch = new PackageWriter("UIPanel/Blue");
        // The patched main asset is a text where the delivered one is a template, so the cast at
        // the end already tells which of the two files was read.
        patch.Add("Blue", new TextAsset("patched"));
        Directory.CreateDirectory(client.Patched + Kind);
        File.WriteAllBytes(client.Patched + "UIPanel/Blue.asset", patch.ToArray());
        // The loaded entry has to go first, or the next Load would return what is already in
        // memory and not look at the new file.
        blue.DisposeAndUnload();
        Assert.Equal("patched", ((TextAsset)client.Load(Kind, 8).res!).Text);
    }

    [Fact]
    public void What_another_loaded_resource_needs_outlives_the_one_that_goes()
    {
        var red = client.Load(Kind, 7);
        var blue = client.Load(Kind, 8);
        var note = TextOf(red, "Note");
        // Both panels hold the note. Dropping Blue must leave it to Red, and only when Red goes as
        // well may it be destroyed.
        ResourceManager.DisposeAndUnload(Kind, 8);
        // Gives the unloading its frames before the result is checked.
        Host.Step(2);
        Assert.Same(note, TextOf(red, "Note"));
        Assert.Null(blue.res);

        ResourceManager.DisposeAndUnload(Kind, 7);
        Host.Step(2);
        Assert.Null(note.Alive());
        // A fresh load has to bring the note back, although the object that was held before is
        // dead.
        Assert.Equal("note", TextOf(client.Load(Kind, 7), "Note")!.Text);
        Assert.NotNull(TextOf(red));
    }

    [Fact]
    public void What_was_unloaded_comes_back_whole_when_what_it_shared_has_gone_meanwhile()
    {
        client.Load("Effect", 1);
        client.Load("Effect", 2);
        // The two effects leave in different ways, the first by its assets alone and the second
        // with its packages. Afterwards nobody holds the note they shared, so loading the first
        // again must also fetch the note and not only its own template.
        ResourceManager.UnloadAssets("Effect", 1);
        ResourceManager.DisposeAndUnload("Effect", 2);
        Host.Step(2);
        Assert.Equal("note", TextOf(client.Load("Effect", 1))!.Text);
    }

    [Fact]
    public void A_failed_package_is_announced_and_can_be_loaded_once_it_is_mended()
    {
        var file = client.Delivered + "UIPanel/Red.asset";
        var content = File.ReadAllBytes(file);
        // A hundred zero bytes make a file that exists but can't be read as a package, so the load
        // itself breaks and not the search for the file.
        File.WriteAllBytes(file, new byte[100]);
        using (var log = new CapturedLog())
        {
            // Load waits for IsToAssets, which a failed entry reaches too; that is why it returns
            // here with an error and without a res.
            var red = client.Load(Kind, 7);
            Assert.Null(red.res);
            Assert.True(red.hasError);
            Assert.Contains(log.Lines, static line => line.StartsWith("Load Error:") && line.Contains("Red.asset"));
        }

        var failed = ResourceManager.GetResource(Kind, 7)!;
        Assert.True(failed.IsSettled());
        // A settled failure keeps its entry: asking again gives the same object, and right after
        // the call it isn't loading.
        Assert.Same(failed, ResourceManager.LoadResource(Kind, 7, null));
        Assert.False(failed.IsLoading);

        File.WriteAllBytes(file, content);
        Assert.NotNull(client.Load(Kind, 7).res);
    }

    [Fact]
    public void A_shared_package_that_failed_serves_everyone_once_it_is_mended()
    {
        // The shared package is found by the source path it contains, as the test doesn't know its
        // file name.
        var file = Directory.GetFiles(client.Delivered + "shared").First(static name => File.ReadAllText(name).Contains("Art/Notes"));
        var content = File.ReadAllBytes(file);
        File.Delete(file);
        using var log = new CapturedLog();
        var (red, blue) = (client.Load(Kind, 7), client.Load(Kind, 8));
        // The panels themselves still load; only the reference into the lost package stays empty.
        Assert.Null(TextOf(red, "Note"));
        Assert.Null(TextOf(blue, "Note"));
        // Held to prove at the end that repairing the package doesn't destroy the panel that was
        // already handed out.
        var before = (SceneObject)red.res!;

        File.WriteAllBytes(file, content);
        // Red asks while the package is read again for blue.
        ResourceManager.LoadResource(Kind, 8, null);
        Host.Step();
        Assert.Equal("note", TextOf(client.Load(Kind, 7), "Note")!.Text);
        Assert.Equal("note", TextOf(client.Load(Kind, 8), "Note")!.Text);
        Assert.NotNull(before.Alive());
    }

    [Fact]
    public void An_atlas_that_failed_comes_once_it_is_mended()
    {
        var file = client.Delivered + "UIAtlas/Signs.asset";
        var content = File.ReadAllBytes(file);
        File.Delete(file);
        using var log = new CapturedLog();
        var sprite = new SceneObject("Icon").AddComponent<Sprite>();
        // Three requests, ten frames apart, meet the same missing file, yet the log may hold one
        // load error and not three.
        for (var i = 0; i < 3; i++)
        {
            UIDynamicAtlas.instance.SetSprite(sprite, 1, "7");
            Host.Step(10);
        }
        Assert.Null(sprite.Atlas);
        Assert.Single(log.Lines, static line => line.StartsWith("Load Error:"));

        File.WriteAllBytes(file, content);
        // The failure must not stick to the atlas: a new request after the file is back has to
        // reach the sprite.
        UIDynamicAtlas.instance.SetSprite(sprite, 1, "7");
        Assert.True(Host.StepUntil(() => sprite.Atlas != null));
    }

    [Fact]
    public void Without_levels_a_package_of_a_higher_level_is_read_like_any_other()
    {
        Directory.CreateDirectory(client.Patched + Kind);
        // The builder puts packages of a higher level under the patch downloads and not with the
        // delivered ones, so the file is copied to where an installed patch would lie.
        File.Copy(Path.Combine(Folders.Packaged, "../downloads/patch/fenbao/android/Resource/UIPanel/Far.asset"), client.Patched + "UIPanel/Far.asset");
        // Replaces the client's own callback, which notes each url and answers false, by the
        // version check with 0 as its last argument. With that the package of level 2 has to load
        // without any announcement of its installation.
        DownloadManager.Init(client.Patched, "File://" + client.Patched, "File://" + client.Delivered, client.Delivered, true, null,
            static (url, callLoad, isPassive) => VersionResourceDownLoad.CompareVersionAndDownLoad(url, callLoad, isPassive, 0));
        Assert.NotNull(client.Load(Kind, 10).res);
    }

    [Fact]
    public void A_resource_can_be_unloaded_and_loaded_again_by_those_who_waited_for_it()
    {
        var reloaded = false;
        // The first waiter unloads the resource while the second has yet to be called, and the
        // second asks for it again from within its callback. The nested request counts only if it
        // delivers a res.
        ResourceManager.LoadResource(Kind, 7, _ => ResourceManager.UnloadAssets(Kind, 7));
        ResourceManager.LoadResource(Kind, 7, _ => ResourceManager.LoadResource(Kind, 7, entry => reloaded = entry.res != null));
        Assert.True(Host.StepUntil(() => reloaded, 120));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Unloading_at_any_moment_of_a_load_still_serves_those_who_wait(bool withPackages)
    {
        // Each round lets the load run a little longer, from 0 to 11 frames, so the unloading
        // strikes at different stages. The callback was registered before it and must still
        // receive a res.
        for (var frames = 0; frames < 12; frames++)
        {
            object? loaded = null;
            ResourceManager.LoadResource(Kind, 7, entry => loaded = entry.res);
            Host.Step(frames);
            if (withPackages)
                ResourceManager.DisposeAndUnload(Kind, 7);
            else
                ResourceManager.UnloadAssets(Kind, 7);
            Assert.True(Host.StepUntil(() => loaded != null, 120), $"after {frames} frames");
            // Clears the packages as well, so that the next round begins with a load from the
            // files and not with something left in memory.
            ResourceManager.DisposeAndUnload(Kind, 7);
            Host.Step(2);
        }
    }

    [Fact]
    public void A_package_that_never_answers_fails_after_three_attempts_of_ten_seconds()
    {
        // A named pipe without a writer keeps its reader waiting, which gives a download that
        // neither ends nor fails. The test needs the mkfifo command for it.
        var pipe = client.Delivered + "silent.asset";
        using (var mkfifo = System.Diagnostics.Process.Start("mkfifo", pipe))
            mkfifo.WaitForExit();
        var item = DownloadManager.GetDownload("silent", 5, 0, 0, false, 1, false);
        item.loadType = EAssetDownloadType.EWWW;
        // Two frames get an attempt going, and 10.1 virtual seconds then exceed its ten. After the
        // third round one more frame is enough to turn the timeout into an error.
        for (var attempt = 0; attempt < 3; attempt++)
        {
            Host.Step(2);
            Assert.False(item.IsDone);
            Clock.SkipVirtual(10.1);
        }
        Host.Step();
        Assert.True(item.hasError);
        Assert.StartsWith("Timeout, start:", item.error);
        // Two more than the 5 that was asked for, one for each repeated attempt.
        Assert.Equal(7u, item.version);
        // Lets the readers go, also one that opens the pipe only now.
        using (File.Open(pipe, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite))
            Assert.True(SpinWait.SpinUntil(static () => RealWork.Count == 0, TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void A_package_that_gets_on_may_take_as_long_as_it_likes()
    {
        // With a key of one character the whole package is XORed with that one byte, and the file
        // is called by the MD5 of its name plus the key. Both are rebuilt here by hand, so they
        // must match what the download does.
        const string key = "k";
        // The random megabyte becomes a text of about 1.4 million characters, so that each third
        // of the package is far larger than a pipe's buffer.
        var package = new PackageWriter("slow");
        package.Add("slow", new TextAsset(Convert.ToBase64String(System.Security.Cryptography.RandomNumberGenerator.GetBytes(1 << 20))));
        var bytes = Array.ConvertAll(package.ToArray(), static one => (byte)(one ^ key[0]));
        DownloadManager.SetEncyptedKeys(new() { ["Kslow"] = key });
        var pipe = client.Delivered + DownloadItem.GetMD5("slow.asset" + key);
        using (var mkfifo = System.Diagnostics.Process.Start("mkfifo", pipe))
            mkfifo.WaitForExit();

        var item = DownloadManager.GetDownload("slow", 5, 0, 0, false, 1, false);
        // The download must be reading before the writer opens the pipe, because opening it for
        // writing only waits until a reader is there.
        Host.Step(2);
        using (var writer = File.Open(pipe, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
        {
            // Each part is more than a pipe holds, so some of it has been read once it is written.
            foreach (var part in bytes.Chunk(bytes.Length / 3 + 1))
            {
                writer.Write(part);
                Host.Step();
                // Three pauses of 9 seconds make 27 in all, well beyond the limit of ten, but each
                // part that arrives in between starts the count anew. The version therefore stays
                // at 5, as no attempt is repeated.
                Clock.SkipVirtual(9);
            }
        }
        Assert.True(Host.StepUntil(() => item.IsDone));
        Assert.Equal((false, 5u), (item.hasError, item.version));
    }

    [Fact]
    public void Packages_of_higher_levels_wait_until_they_are_installed_and_are_asked_for_again_later()
    {
        // The client's callback refuses the package and notes it in Missing, so the entry stays
        // open without an error until its installation is announced.
        var far = ResourceManager.LoadResource(Kind, 10, null)!;
        Host.Step(5);
        Assert.Equal(["UIPanel/Far"], client.Missing);
        Assert.False(far.IsToAssets);

        Directory.CreateDirectory(client.Patched + Kind);
        File.Copy(Path.Combine(Folders.Packaged, "../downloads/patch/fenbao/android/Resource/UIPanel/Far.asset"), client.Patched + "UIPanel/Far.asset");
        // Having the file in place isn't enough; this call tells the queue that the package has
        // come and lets the waiting entry go on.
        DownloadManager.DudgeVersionCallBack("UIPanel/Far");
        Assert.True(Host.StepUntil(() => far.IsToAssets));
        Assert.NotNull(far.res);

        far.DisposeAndUnload();
        // Disposing forgets the earlier answer, so the package is asked for a second time, within
        // the call itself and before any frame has run.
        ResourceManager.LoadResource(Kind, 10, null);
        Assert.Equal(2, client.Missing.Count);
    }

    [Fact]
    public void Reviewers_get_the_review_variant_where_there_is_one()
    {
        // In check mode an id gives way to the one 100000 above it, if the list has that. So 7
        // becomes 100007, which is Blue, while 8 has no 100008 and stays what it is.
        Assert.Equal("Red", ResourceManager.GetResource(Kind, 7)!.MainAsset!.ResName);
        ServiceInfo.CheckMode = 1;
        Assert.Equal("Blue", ResourceManager.GetResource(Kind, 7)!.MainAsset!.ResName);
        Assert.Equal("Blue", ResourceManager.GetResource(Kind, 8)!.MainAsset!.ResName);
    }

    [Fact]
    public void Scenes_open_by_name_and_texts_of_the_language_load()
    {
        var town = (ResourceScene)client.Load("Scene", 70);
        // A scene has no main object to hand out; its entry only makes the package available, and
        // the scene is then opened by name.
        Assert.Null(town.res);
        Scenes.Load(town.SceneName);
        Host.Step(2);
        Assert.NotNull(SceneObject.FindActive("Town"));

        // The scene took the queue's driver with it.
        client.Start();
        TextAsset? text = null;
        LanResourceManager.LoadResource(5, entry => text = entry.res as TextAsset);
        Host.StepUntil(() => text != null);
        Assert.Equal("for one", text!.Text);
    }

    [Fact]
    public void The_panel_is_copied_once_and_once_for_each_key()
    {
        var created = new List<(uint Key, uint PanelKey, string Name)>();
        // Records the key that is announced next to the one the view itself holds, so the two can
        // be compared: without keys they are 0 and the panel's id 7, with a key both are that key.
        void Note(UIBaseView view, uint panel, uint key, object?[]? args) => created.Add((key, view.PanelKey, view.Owner.Name));
        var signal = GameInstance.signals.commanUI.OnCreated;
        signal.AddListener(Note);
        try
        {
            var panel = (ResourcePanel)client.Load(Kind, 7);
            panel.CurPanel = 7;
            panel.CreateUI(panel);
            panel.CreateUI(panel);
            panel.AddPanelKey(31);
            panel.AddPanelKey(32);
            // The second call above adds nothing, as the panel without a key exists already. This
            // one has two new keys to serve and leads to one copy for each.
            panel.CreateUI(panel);
            Assert.Equal([(0, 7, "Red"), (31, 31, "Red"), (32, 32, "Red")], created);
        }
        finally
        {
            // The signal belongs to the shared game instance, so a listener left behind would also
            // hear the panels of later tests.
            signal.RemoveListener(Note);
        }
    }

    [Fact]
    public void Wrong_elements_of_a_list_are_left_out_and_named()
    {
        using var log = new CapturedLog();
        // Asset 5 is sound and 6 repeats its name, so both ids lead to one entry. Asset 7 fails by
        // a name that climbs out of the folder, 8 by a size that is no number, and 9 by a
        // dependency whose name isn't a number.
        ResourceManager.InitWWWResourceConfig("""
            <AssetList SvnVersion="12"><Model>
              <Asset Id="5" Version="3" TotalSize="1.5" Size="1" Level="1" Name="m5"><Depend Name="77" Version="1" Size="0.5" Islock="1" Level="1"/></Asset>
              <Asset Id="6" Version="3" TotalSize="1.5" Size="1" Level="1" Name="m5"/>
              <Asset Id="7" Version="3" TotalSize="1" Size="1" Level="1" Name="../../config"/>
              <Asset Id="8" Version="3" TotalSize="1" Size="many" Level="1" Name="m8"/>
              <Asset Id="9" Version="3" TotalSize="1" Size="1" Level="1" Name="m9"><Depend Name="x" Version="1" Size="0.5" Islock="1" Level="1"/></Asset>
            </Model></AssetList>
            """);
        var model = ResourceManager.GetResource("Model", 5)!;
        Assert.Same(model, ResourceManager.GetResource("Model", 6));
        // The list gives kilobytes and the entry holds bytes: 1.5 becomes 1536, 1 becomes 1024 and
        // 0.5 becomes 512.
        Assert.Equal((1536u, 1024u, 512u, true), (model.MainAsset!.TotalSize, model.MainAsset.Size, model.mDependList[0].Size, model.mDependList[0].isLock));
        Assert.Equal([5u, 6u], ResourceManager.GetAllResourceByType("Model")!.Keys);
        // Cuts the attribute's name out of each log line, between " at " and the next colon, which
        // shows both what was rejected and in which order.
        Assert.Equal(["Name", "Size", "Name"], log.Lines.Select(static line => line.Split(" at ")[1].Split(':')[0]));
    }
}
