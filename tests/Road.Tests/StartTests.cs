/*
 * Starts the client from a prepared installation and checks how it unpacks its base archive,
 * applies patches, runs its scripts and recovers when one of these steps fails. A test shapes the
 * disk and the web server's offers, then passes one or more static scenarios to FreshStart.Run.
 * Scenarios of one test share the folder on disk, so their order matters: a later start meets what
 * an earlier one left. Inside a scenario a RunningClient is driven with Await, Answer and
 * EnterMainScene, and the outcome is read from request counts, files, texts and
 * ServiceInfo.Version.
 */
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Sample.Servers;

namespace Game.Road;

/// <summary>The road from an empty data folder to the main scene, and what can happen on it.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>A text that the sample words more gently for a store's reviewers.</summary>
    private const uint TextForReviewers = 203009;

    private const string Script = "Resource/Lua/Library/Class.lua";
    /// <summary>
    /// Unlike Script, these two paths leave out the leading Resource folder, because they are used
    /// below both the packaged and the data folder.
    /// </summary>
    private const string Town = "Scene/lanternwick.asset";
    private const string Meadow = "Scene/thistledown.asset";

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_first_start_installs_the_base_archive_and_a_second_one_has_all_it_needs()
    {
        FreshStart.Run(installation, FirstStart);
        // Runs on the data folder that the first start has filled, which is the whole point of the
        // pair.
        FreshStart.Run(installation, SecondStart);
    }

    [Fact]
    public void A_cut_patch_goes_on_where_it_stopped_and_its_scripts_run()
    {
        var filling = new byte[400_000];
        // Random bytes differ from place to place, so a part joined at the wrong offset would
        // change the content, which equal bytes might hide. The fixed seed repeats them in each
        // run.
        new Random(3).NextBytes(filling);
        // Audio 1 is in both lists, so the new entry replaces the old one and lands behind Audio
        // 2. The installed list has no Scene, so that whole group is appended. Both lists travel
        // in the same patch.
        installation.Offer(
            1, ("Resource/filling", filling), (Script, Encoding.UTF8.GetBytes("patched = 'by weather'\nreturn function() return {} end")),
            ("Resource/wwwResource.xml", "<AssetList><Audio><Asset Id='1' Name='old'/><Asset Id='2'/></Audio></AssetList>"u8.ToArray()),
            ("Resource/wwwUpdateResource.xml", "<AssetList><Scene><Asset Id='1'/></Scene><Audio><Asset Id='1' Name='new'/></Audio></AssetList>"u8.ToArray()));
        FreshStart.Run(installation, CutPatch);

        // The resource list that the patch brings is merged into the installed one.
        Assert.Equal(
            """<AssetList><Audio><Asset Id="2" /><Asset Id="1" Name="new" /></Audio><Scene><Asset Id="1" /></Scene></AssetList>""",
            XDocument.Parse(File.ReadAllText(installation.Folder + "/data/Resource/wwwResource.xml")).Root!.ToString(SaveOptions.DisableFormatting));
        // The merge uses the update list up; it must not stay beside the merged one.
        Assert.False(File.Exists(installation.Folder + "/data/Resource/wwwUpdateResource.xml"));
    }

    [Fact]
    public void A_server_that_sends_no_parts_sends_a_cut_patch_anew()
    {
        // Must be larger than the 150,000 bytes after which the scenario cuts the connection.
        installation.Offer(1, ("Resource/filling", new byte[400_000]));
        FreshStart.Run(installation, PatchInOnePiece);
    }

    [Fact]
    public void A_full_disk_stops_the_installation_in_words_and_leaves_no_half_archive()
    {
        FreshStart.Run(installation, FullDisk);
        // Offered only now, so that the first run meets the full disk with the base archive and
        // this one, with the base installed, meets it with the patch.
        installation.Offer(1, ("Resource/Note.txt", new byte[3000]));
        FreshStart.Run(installation, FullWhenPatched);
    }

    [Fact]
    public void A_step_of_the_update_that_breaks_asks_the_player()
    {
        installation.Offer(1, ("Resource/note", [1]));
        FreshStart.Run(installation, BrokenStep);
    }

    [Fact]
    public void A_patch_with_a_wrong_checksum_is_downloaded_again()
    {
        installation.Offer(1, ("Resource/note", new byte[5000]));
        FreshStart.Run(installation, WrongChecksum);
    }

    [Fact]
    public void A_player_may_go_on_without_a_patch_that_cannot_be_fetched()
    {
        installation.Offer(1, ("Resource/note", [1]));
        FreshStart.Run(installation, WithoutPatch);
    }

    [Fact]
    public void A_build_with_a_key_takes_only_signed_patches()
    {
        installation.Offer(1, ("Resource/note", [1]));
        // Not signed, and not asked for by the client: the scenario slips it into the place of a
        // checked patch.
        installation.Offer("announcement.zip", ("Resource/Lua/Start.lua", [1]));
        FreshStart.Run(installation, UnsignedThenSigned);
    }

    [Fact]
    public void A_silent_update_server_gets_three_attempts_of_three_seconds_and_then_the_player_decides() =>
        FreshStart.Run(installation, SilentServer);

    [Fact]
    public void A_refused_connection_is_told_in_words() => FreshStart.Run(installation, RefusedConnection);

    [Fact]
    public void A_client_in_review_hides_its_update_and_stays_in_review()
    {
        FreshStart.Run(installation, InReview);
        // This server no longer says that the client is in review, so the answer must come from
        // what the first start has kept.
        FreshStart.Run(installation, StillInReview);
    }

    [Fact]
    public void A_broken_script_offers_a_repair_after_which_the_next_start_succeeds()
    {
        // The second file is for a language that nobody has, and would leave the next start without words.
        installation.Offer(
            1, ("Resource/Lua/Start.lua", "Start = { Init = function() error('lost in fog') end }"u8.ToArray()),
            ("CfgLan.txt", "area\tlan\tkey\tconvert\tdes\tcheck\r\ndefault\tFOG\t1\t0\tFog\tFOG\r\n"u8.ToArray()));
        FreshStart.Run(installation, BrokenScript);
        // The scenario wrote this file before the repair. It lies beside the Resource folder, and
        // a repair may delete only what can be installed again.
        Assert.True(File.Exists(installation.Folder + "/data/recording"));

        // One script comes empty, and another one a power cut has emptied.
        installation.Offer(
            1, ("Resource/Lua/Features/Quiet.lua", []), ("Resource/Lua/luacfg_res.ini", "Features/Quiet.lua\nFeatures/Evening.lua\n"u8.ToArray()));
        // Quiet.lua is empty in the patch itself, so an empty script alone is no reason to stop.
        // Evening.lua, emptied on the disk below, is one.
        FreshStart.Run(installation, Repaired);
        File.WriteAllText(installation.Folder + "/data/Resource/Lua/Features/Evening.lua", "");
        // With update mode 0 the client reaches the main scene in spite of the emptied script;
        // with mode 1, in the next run, it names the script and offers the repair.
        FreshStart.Run(installation, NeverPatching);
        FreshStart.Run(installation, EmptyScript);
        FreshStart.Run(installation, Repaired);
    }

    [Theory]
    [InlineData("")]
    [InlineData("Start_InitFacades_End = function() error('lost in fog') end")]
    public void Scripts_that_bring_up_no_login_offer_a_repair(string end)
    {
        var start = File.ReadAllText(SampleWorld.House + "/sample/Scripts/Start.lua");
        // The appended lines first take away the function that the sample script defines, then add
        // the text of the case. What is appended last wins, because Lua runs the file from top to
        // bottom.
        installation.Offer(1, ("Resource/Lua/Start.lua", Encoding.UTF8.GetBytes(start + "\nStart_InitFacades_End = nil\n" + end)));
        FreshStart.Run(installation, NoLogin);
        // Without this the next start would fetch the same broken script again. With it, success
        // shows that the repair has removed the installed copy.
        Directory.Delete(installation.Folder + "/web/patch", recursive: true);
        FreshStart.Run(installation, Repaired);
        Assert.True(File.Exists(installation.Folder + "/data/recording"));
    }

    [Fact]
    public void A_script_that_fails_behind_the_login_keeps_nobody_from_it()
    {
        var start = File.ReadAllText(SampleWorld.House + "/sample/Scripts/Start.lua");
        // The wrapper keeps the real function in a local, calls it and only then fails, so the
        // login is already open when the error comes.
        installation.Offer(1, ("Resource/Lua/Start.lua", Encoding.UTF8.GetBytes(
            start + "\nlocal open = Start_InitFacades_End\nStart_InitFacades_End = function() open() error('lost in fog') end")));
        FreshStart.Run(installation, FailBehindTheLogin);
    }

    [Theory]
    [InlineData("Scene/go")]
    [InlineData("UIPanel/Login")]
    public void A_damaged_package_of_the_first_screen_offers_a_repair(string package)
    {
        var delivered = $"{installation.Folder}/packaged/Resource/{package}.asset";
        var bytes = File.ReadAllBytes(delivered);
        // Only the last eight bytes change and the length stays, so comparing sizes would not find
        // the damage.
        bytes.AsSpan(^8..).Fill(0xEE);
        // Deleting first makes the write create a new file; writing into the old one would also
        // change other links to it, if there were any.
        File.Delete(delivered);
        File.WriteAllBytes(delivered, bytes);
        FreshStart.Run(installation, DamagedPackage);
    }

    [Fact]
    public void Patched_packages_that_a_power_cut_has_damaged_give_way_at_once_and_are_whole_again_after_the_next_start()
    {
        var town = File.ReadAllBytes(installation.Folder + "/packaged/Resource/" + Town);
        var meadow = File.ReadAllBytes(installation.Folder + "/packaged/Resource/" + Meadow);
        // From here on only the patch carries the meadow, so there is no delivered copy to fall
        // back on when the patched one is damaged. The town keeps its delivered copy.
        File.Delete(installation.Folder + "/packaged/Resource/" + Meadow);
        var login = File.ReadAllBytes(installation.Folder + "/packaged/Resource/UIPanel/Login.asset");
        // The first half is real and the rest zeros: a length of 1001 gives 500 real bytes and 501
        // zeros. The size is therefore right and only the content tells.
        var half = (byte[])[.. login[..(login.Length / 2)], .. new byte[login.Length - login.Length / 2]];
        // Two come damaged from the server. That must not have each start install everything anew.
        installation.Offer(
            1, ("Resource/" + Town, town), ("Resource/" + Meadow, meadow), ("Resource/Scene/go.asset", [1]), ("Resource/UIPanel/Login.asset", half));
        // Has to reach the main scene although the patch itself brings a broken first scene and a
        // broken login.
        FreshStart.Run(installation, Repaired);
        var data = installation.Folder + "/data/";
        // The delivered message box lies under another name.
        foreach (var file in new[] { Town, Meadow, "UIPanel/MessageBox.asset", "wwwResource.ab" })
        {
            // The message box and the resource bundle do not come with the patch, so their folder
            // is not taken for granted.
            Directory.CreateDirectory(Path.GetDirectoryName(data + "Resource/" + file)!);
            File.WriteAllBytes(data + "Resource/" + file, []);
        }
        // Written whatever the start before has done with the damaged login that came from the
        // server.
        File.WriteAllBytes(data + "Resource/UIPanel/Login.asset", half);
        File.WriteAllText(data + "recording", "");

        // The first run plays with the damaged files still in place, the second has to fetch the
        // patch anew. The assertions below hold only after both.
        FreshStart.Run(installation, PlayOn);
        FreshStart.Run(installation, Repaired);
        Assert.Equal(town, File.ReadAllBytes(data + "Resource/" + Town));
        // The patch is one above the base version. Had the client merely dropped the damaged
        // files, the town would be missing or the version lower.
        Assert.Contains($"{installation.BaseVersion + 1}", File.ReadAllText(data + "version.xml"));
        Assert.True(File.Exists(data + "recording"));
    }

    [Fact]
    public void A_player_on_mobile_data_is_asked_before_a_large_download()
    {
        // Large enough that the client asks first on mobile data; the scenario relies on that
        // question.
        installation.Offer(1, ("Resource/filling", new byte[2_200_000]));
        FreshStart.Run(installation, OnMobileData);
    }

    [Fact]
    public void An_expansion_file_counts_as_a_large_download_and_is_kept_only_once_it_is_checked() => FreshStart.Run(installation, ExpansionFile);

    [Fact]
    public void A_compulsory_application_package_is_fetched_and_handed_to_the_platform()
    {
        installation.Offer("game_1_1_APK.zip", ("Apk/game_1_1_APK.apk", [1]));
        FreshStart.Run(installation, ApplicationPackage);
    }

    [Fact]
    public void A_client_without_its_configuration_says_so_on_the_first_screen() => FreshStart.Run(installation, NoConfiguration);

    [Fact]
    public void A_client_whose_first_step_breaks_says_so_on_the_first_screen() => FreshStart.Run(installation, NoProtocol);

    [Fact]
    public void Hostile_names_and_answers_leave_the_client_usable_and_the_disk_alone()
    {
        // Three entries point out of the data folder, by climbing, by an absolute path and by
        // climbing from within Resource. The last one is ordinary and must still be installed, so
        // the bad names may not spoil the whole patch.
        installation.Offer(1, ("../../outside", [1]), ("/outside", [1]), ("Resource/../../outside", [1]), ("Resource/note", [1]));
        FreshStart.Run(installation, HostileAnswers);
        Assert.Empty(Directory.GetFiles(installation.Folder, "*outside*", SearchOption.AllDirectories));
    }

    private static void FirstStart(string folder)
    {
        using var client = new RunningClient(folder);
        // Must be seen on the way; once the main scene is entered it is too late to look for it.
        client.Await(() => SceneObject.FindActive<UpdateManager>() is { ProgressSlider.Value: > 0.5f }, "The progress");
        client.EnterMainScene();
        // The review question is asked once here and not at all in the second start, which lives
        // on the stored answer.
        Assert.Equal(1, client.Count("POST /interface/guanwang/audit/check.php"));
        Assert.True(File.Exists(folder + "/data/Resource/Lua/Start.lua"));
        // The base archive must not stay behind once it is unpacked.
        Assert.DoesNotContain(Directory.GetFiles(folder + "/data"), static file => file.EndsWith(".zip"));
        Assert.Contains(ServiceInfo.Version.ToString(), File.ReadAllText(folder + "/data/version.xml"));
        Assert.Equal(ConfigFile.instance.StreamVersion, ServiceInfo.Version);
        Assert.Equal("Cindle", StringHelper.ParseText(GameInstance.confgis.cfgEudemonBaseMgr[300001]!.name));
        Assert.NotEqual("-", StringManager.instance.GetString(1001));
        Assert.True(ResourceManager.GetResource(ResourcePanel.ResTypeName, EUIPanel.eMessageBox) is { isLock: true, IsToAssets: true });
    }

    private static void SecondStart(string folder)
    {
        // An impossible old date serves as a mark: unpacking the scripts again would overwrite it.
        File.SetLastWriteTimeUtc(folder + "/data/Resource/Lua/Start.lua", DateTime.UnixEpoch);
        using var client = new RunningClient(folder);
        client.EnterMainScene();
        Assert.Equal(0, client.Count("POST /interface/guanwang/audit/check.php"));
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(folder + "/data/Resource/Lua/Start.lua"));
        // The logo stands for a second. The loading takes a frame for each few files, and may add three.
        Assert.InRange(Clock.Now, 1, 4);
    }

    private static void CutPatch(string folder)
    {
        using var client = new RunningClient(folder, static servers => servers.Web.Faults.Add(new WebFault(WebFaultKind.Cut, "/patch", 150_000)));
        client.Answer(static screen => screen.TipSureBtn);
        // Read before EnterMainScene, which completes the download and uses the archive up.
        var onDisk = new FileInfo(Directory.GetFiles(folder + "/data", "patch_*.zip").Single()).Length;
        client.EnterMainScene();
        Assert.InRange(onDisk, 1, 150_000);
        // The second request starts exactly at the length on disk: with 150,000 bytes kept it asks
        // for bytes=150000-. Another number would leave a gap or repeat a piece.
        Assert.Equal(1, client.Count($"bytes={onDisk}-"));
        Assert.Equal("by weather", LuaScriptMgr.Instance.lua.GetGlobal("patched"));
        Assert.Equal(ConfigFile.instance.StreamVersion + 1, ServiceInfo.Version);
    }

    private static void PatchInOnePiece(string folder)
    {
        // The first request is cut and the second, though it asks for the rest, is answered with
        // the whole file. Appending that to the kept part would spoil the archive, so the client
        // has to begin again.
        using var client = new RunningClient(folder, static servers => servers.Web.Faults.AddRange(
            [new WebFault(WebFaultKind.Cut, "/patch", 150_000), new WebFault(WebFaultKind.Whole, "/patch")]));
        client.Answer(static screen => screen.TipSureBtn);
        client.EnterMainScene();
        Assert.Equal(400_000, new FileInfo(folder + "/data/Resource/filling").Length);
    }

    private static void FullDisk(string folder)
    {
        // The client writes the base archive under this name with .new at its end, so that is
        // where the full device has to wait before the client starts.
        var copy = $"{folder}/data/{Path.GetFileName(Directory.GetFiles(folder + "/packaged", "base_*.zip").Single())}.new";
        Directory.CreateDirectory(folder + "/data");
        using var full = new FullDevice(copy);
        using var client = new RunningClient(folder);
        client.Await(() => client.Question != "", "A question");
        // The pattern covers the finished name as well as the one ending in .new.
        Assert.Empty(Directory.GetFiles(folder + "/data", "base_*"));
        // Meanwhile there is room.
        Assert.Contains("device is full", client.Answer(static screen => screen.TipSureBtn));
        client.EnterMainScene();
    }

    private static void FullWhenPatched(string folder)
    {
        var patch = Path.GetFileName(Directory.GetFiles(folder + "/web/patch").Single());
        using var full = new FullDevice($"{folder}/data/{patch}");
        using var client = new RunningClient(folder);
        client.Await(() => client.Question != "", "A question");
        Assert.Contains("device is full", client.Question);
        // A full disk is told in the question alone. The error text is for steps that break
        // unexpectedly, as in BrokenStep.
        Assert.Equal("", client.Screen.ErrorText!.Text);
    }

    private static void BrokenStep(string folder)
    {
        LoggedFaults.Expect("Base-64");
        // The signature file has to exist, so that the client gets as far as decoding the key.
        File.WriteAllText(Directory.GetFiles(folder + "/web/patch").Single() + ".sig", "");
        // Base-64 ignores the space and is left with five letters, no multiple of four, so
        // decoding throws and its message reaches the screen.
        using var client = new RunningClient(folder, null, ("PatchKey", "no key"));
        client.Await(() => client.Question != "", "A question");
        Assert.Contains("Base-64", client.Screen.ErrorText!.Text);
    }

    private static void WrongChecksum(string folder)
    {
        using var client = new RunningClient(folder, static servers => servers.Web.Faults.Add(new WebFault(WebFaultKind.Wrong, "/patch", 2000)));
        Assert.Contains("stdcrc error = ", client.Answer(static screen => screen.TipSureBtn));
        client.EnterMainScene();
        // Both requests start at zero: an archive with a wrong checksum is thrown away, not
        // continued.
        Assert.Equal(2, client.Count("bytes=0-"));
        Assert.Equal(ConfigFile.instance.StreamVersion + 1, ServiceInfo.Version);
    }

    private static void WithoutPatch(string folder)
    {
        // The nonsense answers the review question and must count as not being in review; the
        // missing patch leads to the question that is cancelled below.
        using var client = new RunningClient(folder, static servers => servers.Web.Faults.AddRange(
            [new WebFault(WebFaultKind.Nonsense, "/audit"), new WebFault(WebFaultKind.Missing, "/patch")]));
        client.Answer(static screen => screen.TipCancelBtn);
        client.EnterMainScene();
        // Going on without the patch must leave the version at the base, so that the next start
        // offers the patch again.
        Assert.Equal(ConfigFile.instance.StreamVersion, ServiceInfo.Version);
        Assert.False(File.Exists(folder + "/data/Resource/note"));
        Assert.False(GameInstance.model.login.IsNewCheckMode);
    }

    private static void UnsignedThenSigned(string folder)
    {
        using var signer = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The client gets the public half of the key only; the scenario keeps the signer to sign
        // with.
        using var client = new RunningClient(folder, null, ("PatchKey", Convert.ToBase64String(signer.ExportSubjectPublicKeyInfo())));
        client.Await(() => client.Question != "", "The refusal");
        // At this point no signature exists at all.
        Assert.False(File.Exists(folder + "/data/Resource/note"));

        var patch = Directory.GetFiles(folder + "/web/patch", "patch_*").Single();
        // An old one that is offered as a newer version.
        Sign(patch, signer, "patch_1_1.zip");
        // Tries again with a signature that is genuine but made for another name. It covers the
        // name too, so it must not fit.
        client.Answer(static screen => screen.TipSureBtn);
        client.Await(() => client.Question != "", "The second refusal");
        Assert.False(File.Exists(folder + "/data/Resource/note"));

        Sign(patch, signer);
        // Between its check and its unpacking another download takes the patch's name.
        GameInstance.signals.GetSignal("StatisticsSignal", "RegisterProcess").AddListener((_, step) =>
        {
            // This is the moment after the check. The note expected below comes only from the
            // signed patch, so the client must unpack the bytes it has checked and not what lies
            // under the name by then.
            if (step[0] is ERegisterProcessSts.StartUnzip)
                File.Copy(folder + "/web/patch/announcement.zip", $"{folder}/data/{Path.GetFileName(patch)}", overwrite: true);
        });
        client.Answer(static screen => screen.TipSureBtn);
        client.EnterMainScene();
        Assert.True(File.Exists(folder + "/data/Resource/note"));
        Assert.Empty(Directory.GetFiles(folder + "/data", "*.zip", SearchOption.AllDirectories));

        // As an announcement it would undo what later ones have brought, and no version tells.
        File.Delete(folder + "/data/Resource/note");
        var isOver = false;
        // Listening has to begin before the update is started, or the end could be missed.
        GameInstance.signals.load.unpackAnnouncementComplete.AddListener(() => isOver = true);
        // The patch still has its valid signature here, so only its name can be the ground for
        // leaving it out.
        AnnouncementManager.instance.UpdateAnnouncement(new UpdateInfo { szResAddr = client.Servers.Web.Url + "/patch/", szResPatch = [Path.GetFileName(patch)] });
        client.Await(() => isOver, "The end of the announcements");
        Assert.False(File.Exists(folder + "/data/Resource/note"));

        var notes = folder + "/web/patch/patch_notes.zip";
        // The same bytes under a name without version numbers, signed for that name, are accepted.
        // Together with the step before this shows that the name decides.
        File.Copy(patch, notes);
        Sign(notes, signer);
        AnnouncementManager.instance.UpdateAnnouncement(new UpdateInfo { szResAddr = client.Servers.Web.Url + "/patch/", szResPatch = ["patch_notes.zip"] });
        client.Await(() => File.Exists(folder + "/data/Resource/note"), "The notes of a patch");
    }

    private static void ExpansionFile(string folder)
    {
        using var signer = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var (offered, kept) = (folder + "/web/patch/main_1_500000.obb", folder + "/obb/main.obb");
        // The base archive plays the expansion file, so the start can finish once the download is
        // accepted.
        File.WriteAllBytes(offered, File.ReadAllBytes(Directory.GetFiles(folder + "/packaged", "base_*.zip").Single()));
        using var client = new RunningClient(
            folder,
            servers =>
            {
                // As on a phone: expansion files lie three folders further up.
                Folders.Persistent = folder + "/data/game/files";
                // The address of the web server is known only now, so the settings carry a
                // placeholder that is filled in before the client reads them.
                var settings = Folders.Packaged + "/config.xml";
                File.WriteAllText(settings, File.ReadAllText(settings).Replace("{web}", servers.Web.Url));
            },
            ("FenBao", "2"), ("FenBaoUrl", "{web}/patch/main_1_500000.obb"), ("ZipName", "main.obb"),
            ("PatchKey", Convert.ToBase64String(signer.ExportSubjectPublicKeyInfo())));
        // Set before the client takes its first step and can begin to download.
        Device.Reachability = Reachability.Mobile;
        Assert.Contains("mobile data", client.Answer(static screen => screen.TipSureBtn));
        // A second question follows the download, because the file has no signature yet.
        client.Await(() => client.Question != "", "The refusal");
        // What lies there the next start unpacks unchecked, as the store's delivery.
        Assert.False(File.Exists(kept));
        Sign(offered, signer);
        client.Answer(static screen => screen.TipSureBtn);
        client.EnterMainScene();
        // Exactly one file: neither a half download nor the signature may remain in that folder.
        Assert.Equal([kept], Directory.GetFiles(folder + "/obb"));
    }

    /// <summary>
    /// Signs the UTF-8 bytes of the name followed by those of the archive and writes the result
    /// beside it as .sig. A name other than the file's own gives a signature that does not fit.
    /// Sign again after any change to the archive or its name.
    /// </summary>
    private static void Sign(string archive, ECDsa signer, string? name = null) => File.WriteAllBytes(archive + ".sig", signer.SignData(
        [.. Encoding.UTF8.GetBytes(name ?? Path.GetFileName(archive)), .. File.ReadAllBytes(archive)],
        HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence));

    private static void SilentServer(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            for (var i = 0; i < 3; i++)
                servers.Faults.Add(new Fault(FaultKind.Stall, "update", 1504));
        });
        client.Await(() => client.Count("<- 1504 request") == 1, "The version check");
        var began = Clock.Now;
        // The machine's clock is corrected meanwhile.
        Clock.UseVirtual(1.0 / 60, Clock.UtcNow.AddHours(-1));
        client.Await(() => client.Question != "", "The dialog");
        // Three attempts of three seconds make nine, with half a second to spare on either side.
        // The hour that the clock is set back must not count.
        Assert.InRange(Clock.Now - began, 8.5f, 9.5f);
        Assert.Equal(3, client.Count("<- 1504 request"));
        // There is no way on without the version check, so the player can only try again.
        Assert.False(client.Screen.TipCancelBtn!.Owner.ActiveSelf);
        client.Answer(static screen => screen.TipSureBtn);
        client.EnterMainScene();
        Assert.Equal(4, client.Count("<- 1504 request"));
    }

    private static void RefusedConnection(string folder)
    {
        using var client = new RunningClient(folder, null, ("UpdateServer", "127.0.0.1:1"));
        client.Await(() => client.Question != "", "The dialog");
        // The reason has to stand in the description of the screen, readable without any log.
        Assert.Equal("No connection: connection refused", client.Screen.DesText!.Text);
    }

    private static void InReview(string folder)
    {
        using var client = new RunningClient(folder, static servers => servers.Update.IsInReview = true);
        // The update still runs and its progress still moves; what follows checks that none of it
        // is shown.
        client.Await(() => SceneObject.FindActive<UpdateManager>() is { ProgressSlider.Value: > 0.5f }, "The progress");
        var screen = client.Screen;
        // Looks at the whole hierarchy, so a part also counts as hidden when only its parent is
        // switched off.
        Assert.All(
            [screen.ProgressSlider!.Owner, screen.ProgressBox!, screen.DesText!.Owner, screen.infoText!.Owner],
            static part => Assert.False(part.ActiveInHierarchy));
        Assert.True(SceneObject.FindActive(LogoManager.BackdropName)!.Find("Panel/LOGINBG")!.ActiveInHierarchy);
        client.EnterMainScene();
        Assert.Equal("{0} needs a rest.", StringHelper.GetCfgStringContent(TextForReviewers));
    }

    private static void StillInReview(string folder)
    {
        // Started without the review flag, unlike InReview.
        using var client = new RunningClient(folder);
        client.EnterMainScene();
        Assert.Equal("{0} needs a rest.", StringHelper.GetCfgStringContent(TextForReviewers));
    }

    private static void NoConfiguration(string folder)
    {
        // The file is deleted while the servers are prepared, before the client looks for it.
        using var client = new RunningClient(folder, static _ => File.Delete(Folders.Packaged + "/config.xml"));
        // Without its configuration the client cannot ask a question, so the message has to appear
        // in the log window.
        client.Await(() => SceneObject.FindActive<ConsoleLog>() is { IsRunning: true, show: true }, "The message");
        Assert.Contains("config.xml is missing", client.LastLine);
    }

    private static void NoProtocol(string folder)
    {
        LoggedFaults.Expect("protocol.xml");
        using var client = new RunningClient(folder, static _ =>
        {
            File.Delete(Folders.Packaged + "/protocol.xml");
            // The file exists but has no root element, so it is the parsing that fails and not the
            // search for the file.
            File.WriteAllText(Folders.Packaged + "/protocol.xml", "");
            // The servers of this run have read it.
            ProtocolSettings.Current = null!;
        });
        client.Await(() => SceneObject.FindActive<ConsoleLog>() is { IsRunning: true, show: true }, "The message");
        Assert.Contains("protocol.xml", client.LastLine);
    }

    private static void BrokenScript(string folder)
    {
        LoggedFaults.Expect("lost in fog");
        using var client = new RunningClient(folder);
        client.Await(() => client.Question != "", "A question");
        Assert.Contains("lost in fog", client.Screen.ErrorText!.Text);
        // A page marked as fetched is no longer there once Resource is deleted, so the repair must
        // reset this mark as well.
        Preferences.SetInt("LvlPage1", 1);
        File.WriteAllText(folder + "/data/recording", "");
        client.Answer(static screen => screen.TipSureBtn);
        Assert.Equal((false, 0), (Directory.Exists(folder + "/data/Resource"), Preferences.GetInt("LvlPage1")));
        // The first answer has repaired; this second one confirms the end, since the client has to
        // be started again.
        client.Answer(static screen => screen.TipSureBtn);
        Assert.True(Host.IsQuitting);
    }

    private static void NeverPatching(string folder)
    {
        using var client = new RunningClient(folder, null, ("UpdateMode", "0"));
        client.EnterMainScene();
    }

    private static void EmptyScript(string folder)
    {
        using var client = new RunningClient(folder, null, ("UpdateMode", "1"));
        // Answer returns the text of the question, which has to name the damaged script.
        Assert.EndsWith("features/evening.lua", client.Answer(static screen => screen.TipSureBtn));
    }

    private static void NoLogin(string folder)
    {
        LoggedFaults.Expect("lost in fog");
        using var client = new RunningClient(folder);
        // The main scene is reached even without a login, so the repair is offered in a message
        // box and not on the update screen.
        client.EnterMainScene();
        File.WriteAllText(folder + "/data/recording", "");
        var player = new Player(client);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        // As in BrokenScript, one confirmation repairs and the other quits.
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        Assert.True(Host.IsQuitting);
    }

    private static void FailBehindTheLogin(string folder)
    {
        LoggedFaults.Expect("lost in fog");
        using var client = new RunningClient(folder, Player.AddMira);
        client.EnterMainScene();
        // Leaves time for a late message box. None may cover the login, whose script has already
        // done its work.
        Host.Step(600);
        Assert.Equal([EUIPanel.eLoginUI], Player.Open);
        new Player(client).EnterTown();
    }

    private static void DamagedPackage(string folder)
    {
        // Both cases of the theory share this scenario, so both faults are announced and the
        // pattern below accepts either package.
        LoggedFaults.Expect("InvalidDataException: Scene 1010000");
        LoggedFaults.Expect("InvalidDataException: UIPanel 4");
        using var client = new RunningClient(folder);
        Assert.Matches("scene 1010000|uipanel 4", client.Answer(static screen => screen.TipSureBtn));
        // The repair takes away the installed resources, so that the next start unpacks them anew.
        Assert.False(Directory.Exists(folder + "/data/Resource"));
    }

    private static void PlayOn(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        // The patched town is empty on disk, so arriving there shows that the delivered copy
        // stands in for it.
        player.EnterTown();
        // The same for the message box, whose file in the data folder is empty too.
        PopupHelper.Alert("Still here", null, null, true);
        player.Click(EUIPanel.eMessageBox, "Window/Confirm");
        player.Settled();
        // Only the patch had brought the meadow.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            // With no sound copy of the meadow the client has to say so, return to the login and
            // still let the player into the town. The second round shows that the first failure
            // leaves nothing behind.
            GameInstance.signals.scene.switchScene.Dispatch(1010700, false);
            Assert.EndsWith("Please start the game again.", player.Text(EUIPanel.eMessageBox, "Window/Text"));
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            player.Click(EUIPanel.eLoginUI, "Enter");
            client.Await(static () => GameInstance.scene is { sceneId: 1010600, IsLoading: false }, "The town");
        }
    }

    private static void Repaired(string folder)
    {
        // A plain start without faults or settings: it passes when what the runs before left on
        // disk leads to the main scene.
        using var client = new RunningClient(folder);
        client.EnterMainScene();
    }

    private static void OnMobileData(string folder)
    {
        using var client = new RunningClient(folder);
        // Has to be set before the first step of the client, as the question depends on it.
        Device.Reachability = Reachability.Mobile;
        Assert.Contains("mobile data", client.Answer(static screen => screen.TipSureBtn));
        client.EnterMainScene();
        Assert.True(File.Exists(folder + "/data/Resource/filling"));
    }

    private static void ApplicationPackage(string folder)
    {
        // Makes the update server name the application package among its offers.
        using var client = new RunningClient(folder, static servers => servers.Update.StrangeNames.Add("game_1_1_APK.zip"));
        client.Await(() => client.Question != "", "A question");
        // The package is compulsory, so the player gets no button to go on without it.
        Assert.False(client.Screen.TipCancelBtn!.Owner.ActiveSelf);
        client.Answer(static screen => screen.TipSureBtn);
        client.EnterMainScene();
        Assert.True(File.Exists(folder + "/data/Apk/game_1_1_APK.apk"));
        // An application package is no patch, so the version of the resources must not move.
        Assert.Equal(ConfigFile.instance.StreamVersion, ServiceInfo.Version);
    }

    private static void HostileAnswers(string folder)
    {
        using var client = new RunningClient(folder, static servers =>
        {
            servers.Update.StrangeNames.Add("../../outside_1_1.zip");
            // The escape is well-formed JSON but names half of a surrogate pair, which is no
            // character by itself. The client must take this as no review and go on.
            servers.Web.ReviewAnswer = """{"isAudit":"\ud800"}""";
        });
        client.EnterMainScene();
        Assert.False(GameInstance.model.login.IsNewCheckMode);
        Assert.True(File.Exists(folder + "/data/Resource/note"));
        // The name has to be refused before it is used: no request may go out for it, and the log
        // says why.
        Assert.Equal(0, client.Count("GET /patch/outside"));
        Assert.Contains(client.Errors, static error => error.Contains("is no name of a patch"));

        // The first fields of an answer that was cut off
        var packet = new NetPacket(new PacketHead(), [9, 0, 1, (byte)'a', 0, 0]);
        LoadService.instance.ProcessUpdateMsg(packet);
        // The short packet has to end in a logged error; an exception out of ProcessUpdateMsg
        // would fail the test before this line.
        Assert.Contains(client.Errors, static error => error.Contains("cut off"));
    }
}
