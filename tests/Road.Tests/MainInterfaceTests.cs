/*
 * Plays two long journeys through a client that runs against its servers, and checks what the
 * player sees, where the hero stands and what the servers hold. Each fact hands a static method to
 * FreshStart.Run, which gives it the folder for a RunningClient; a Player then clicks by panel
 * number and path, while Host.Step lets frames pass. Steer is one continuous game cut into
 * methods: they build on the windows, money and strays that earlier ones have left, so their order
 * matters. TakeTurns signs a second keeper in on the same client to show that nothing of the first
 * stays behind.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>What the player does in the world through its main interface.</summary>
public sealed class MainInterfaceTests : IDisposable
{
    /// <summary>
    /// Panel numbers, as the player's clicks and the signals that show and hide windows take them;
    /// they mix freely with the members of EUIPanel.
    /// </summary>
    private const uint MainInterface = 170, Shop = 132, Bag = 130, Purchase = 1205, Answers = 1204, Strays = 196;
    private const uint WaysToGrow = 244, NoticeBoard = 1201, ItemTip = 1203, StoryStage = 1211, Opening = 1212;
    private const uint Wren = 10001;
    private const uint Biscuit = 610003;
    private const uint Portraits = 134; // as the table of functions has it
    private const uint Square = 5101;
    private const uint Odo = 10002, LetterBox = 10007, Pebblin = 10012;

    /// <summary>
    /// xUnit makes a new instance for each fact, so each journey has an installation of its own,
    /// and Dispose ends it afterwards.
    /// </summary>
    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Keys_and_the_stick_steer_settings_are_kept_and_shops_sell() => FreshStart.Run(installation, Steer);

    [Fact]
    public void The_second_keeper_on_a_machine_finds_only_her_own() => FreshStart.Run(installation, TakeTurns);

    /// <summary>
    /// Mira leaves marks that would show if they were carried over: 5000 in money, fifty biscuits,
    /// frame 2, battle speed 2 and a talk still open. Pell signs in on the same running client, and
    /// must find frame 1, speed 1, his own money and goods, and the same first words that she
    /// heard.
    /// </summary>
    private static void TakeTurns(string folder)
    {
        // The callback below fills both, and what follows relies on its having run by the time the
        // client is built.
        Role mira = null!, pell = null!;
        using var client = new RunningClient(folder, servers =>
        {
            Player.AddMira(servers);
            mira = servers.Accounts.Find("mira")!.Roles.Single();
            (mira.Level, mira.Money) = (6, 5000);
            mira.Keep(Biscuit, 50);
            var account = servers.Accounts.Create("pell", "wet stone")!;
            account.StartSession("s25");
            pell = servers.Accounts.CreateRole(account, "Pell", 111010)!;
        });
        var player = new Player(client);
        player.EnterTown();
        // Waiting here until the words have faded to 0 makes the 1 that Pell meets later a new
        // showing, not a leftover of hers.
        client.Await(() => Arrival() == 0, "The end of the words about the town");
        player.Click(MainInterface, "Keeper/Portrait");
        player.Click(EUIPanel.eHeadPortrait, "Window/Keeper/Frames");
        player.Click(EUIPanel.eHeadPortrait, "Window/Choice/View/Frames/Frame1/Button");
        client.Await(static () => GameInstance.hero.HeadFrameIcon == 2, "The new frame");
        player.Click(EUIPanel.eHeadPortrait, "Window/Close");
        // Both must be read before she signs out: his words are compared with hers at the end.
        // FirstWords also leaves its talk open, and that is the talk she walks out of.
        var (bag, words) = (Bagful(), FirstWords());
        Assert.Equal(Owned(mira), bag);

        ConfigFile.instance.BattleSpeed = 2;

        // She leaves in the middle of the talk.
        GameInstance.net.ReturnLoginScene();
        player.Click(EUIPanel.eLoginUI, "Account");
        player.SignIn("pell", "wet stone");
        player.Await(MainInterface);
        Host.Step(60);
        // He reads where he is, as she did.
        Assert.Equal(1, Arrival());
        // Her talk was open when she left, so the main interface being alone shows that it went
        // with her.
        Assert.Equal([MainInterface], player.Settled());
        Assert.Equal(("Pell", 1u, pell.Money), (GameInstance.hero.Name, (uint)GameInstance.hero.HeadFrameIcon, (int)GameInstance.hero.GameMoney));
        Assert.Equal(1, GameInstance.model.battle.Speed);
        Assert.Equal(Owned(pell), Bagful());
        Assert.Equal([1u], GameInstance.model.headPortrait.m_HeadFrameIcon);
        Assert.Equal(words, FirstWords());

        float Arrival() => player.Window(MainInterface).Find("Arrival")!.GetComponent<DrawPanel>()!.Alpha;

        // The 300 frames bring both keepers to the same point of the talk before the labels are
        // read, so that their words can be compared.
        string FirstWords()
        {
            GameInstance.objectManager.signals.Talk.Dispatch(GameInstance.objectManager.GetNpc(Odo)!);
            var talk = player.Window(EUIPanel.eDialogPlot1);
            Host.Step(300);
            return string.Join('\n', talk.GetComponentsInChildren<Label>().Select(static label => label.Text));
        }

        // Sorted pairs of kind and amount make the server's bag and the client's equal whatever
        // order each keeps its piles in. Bagful builds the same list from the client's model.
        static List<(uint, int)> Owned(Role role) => [.. role.Bag.Select(static pile => (pile.Kind, (int)pile.Amount)).Order()];

        static List<(uint, int)> Bagful()
        {
            var model = GameInstance.model.bag;
            return [.. Enumerable.Range(0, model.GetItemsCount()).Select(i => model.GetItemByIndex(i)!).Select(static item => (item.nModelId, (int)item.nAmount)).Order()];
        }
    }

    private static void Steer(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        Host.Step(10);

        // Way names x before z: W leads towards minus z, and the left arrow towards plus x. The
        // stick must agree with the keys, so pulled down it leads towards plus z, and pulled right
        // towards minus x.
        Assert.Equal((0, -1), Way(() => client.Hold(KeyCode.W, 0.5)));
        Assert.Equal((1, 0), Way(() => client.Hold(KeyCode.LeftArrow, 0.5)));
        var stick = player.Window(MainInterface).Find("Steering")!;
        Assert.Equal((0, 1), Way(() => client.Pull(stick, new Vector2(0, -50), 0.5)));
        Assert.Equal((-1, 0), Way(() => client.Pull(stick, new Vector2(90, 0), 0.5)));
        // Four ways were steered, so exactly four such lines may stand in the transcript: one that
        // reports itself twice, or not at all, fails here. The count has to be taken before the
        // walks that follow.
        Assert.Equal(4, client.Servers.Transcript.Lines.Count(static line => line.Contains("<- 1005") && line.Contains("kind=2")));
        Assert.Equal(1, client.Count("-> 1110"));
        MeetNeighbours(client);
        AskTheLetterBox(client, player);
        StayWithAnswers(client, player);
        LetGoOnTheWay(client, player, stick);

        MeetTheOthers(client, player);
        LookHowKeepersGrow(client, player);

        player.Click(MainInterface, "Ways/Settings");
        player.Click(EUIPanel.eSystemSet, "Sheet/Effects/Level1");
        // The pointer passes over the two other levels and ends on the caption. Both must be calm
        // again by then, and Level1 must keep the lit sprite because it was clicked, not because
        // something points at it.
        var levels = player.Window(EUIPanel.eSystemSet).Find("Sheet/Effects")!;
        foreach (var path in (string[])["Level3", "Level2", "Caption"])
            client.Point(levels.Find(path)!);
        Assert.Equal(["button", "button_calm", "button_calm"], levels.GetComponentsInChildren<Sprite>().Select(static button => button.SpriteName));
        // Who ends the game from here has set it, too.
        client.Pull(player.Window(EUIPanel.eSystemSet).Find("Sheet/People/Track")!, Vector2.Zero, 0.6);
        Assert.Equal(15u, ConfigFile.instance.ScreenPersonCount);
        // The music is switched off first, so that touching its track has to bring it back. A pull
        // by nothing presses the track where it is taken hold of, and the volume must be 0.5 after
        // it.
        ConfigFile.instance.BgMusic = false;
        client.Pull(player.Window(EUIPanel.eSystemSet).Find("Sheet/Music/Track")!, Vector2.Zero, 0.1);
        client.Await(static () => AudioManager.instance.GetAudio(Square)?.m_audioSource is { IsPlaying: true }, "The music that is set");
        player.Click(EUIPanel.eSystemSet, "Sheet/Close");
        Host.Step(30);
        Assert.Equal((1, 0.5f), (ConfigFile.instance.SpecialEffectsQuality, ConfigFile.instance.BgMusicVolume));

        BuyBiscuits(client, player);
        ReadSkillBooks(player);
        ChoosePortrait(client, player);
        // This stands before the match because the client logs a line at the level of errors for
        // each match, which would fail it.
        Assert.Empty(client.Errors);
        AcceptAMatch(client, player);
    }

    /// <summary>The hero's steps are heard. People look at who comes near, and so do strays, wherever they have strolled.</summary>
    private static void MeetNeighbours(RunningClient client)
    {
        var hero = GameInstance.hero;
        foreach (var neighbour in new[] { Odo, Pebblin })
        {
            var person = GameInstance.objectManager.GetNpc(neighbour)!;
            // He is sent to a spot 2.5 away, but the look is checked against where the person is
            // at that moment. One that strolls on meanwhile still passes, as long as it is less
            // than 4 away and turned to him within 2 degrees.
            hero.AutoMoveTo(person.Position + new Vector3(0, 0, 2.5f), EAnimName.Run, false, null);
            client.Await(static () => LogicApp.instance!.Owner.GetComponent<AudioSource>() is { IsPlaying: true }, "A step");
            client.Await(() => Vector3.Distance(person.Position, hero.Position) < 4
                && MathF.Abs(Angles.Difference(person.Direction.y, person.YawTo(hero.Position))) < 2, $"A look of {person.Name}", 10);
        }
    }

    /// <summary>A companion that comes to stand before its keeper steps aside. A letter box looks at nobody.</summary>
    private static void AskTheLetterBox(RunningClient client, Player player)
    {
        var (hero, box) = (GameInstance.hero, GameInstance.objectManager.GetNpc(LetterBox)!);
        // W takes him along minus z, so a companion that makes room for him has to get at least 1
        // away along x.
        client.Hold(KeyCode.W, 0.7);
        var companion = GameInstance.objectManager.GetObject(hero.idFollowEudemon)!;
        client.Await(() => MathF.Abs(companion.Position.x - hero.Position.x) >= 1, "Room before the keeper", 5);
        // The direction is taken before the click and compared after the whole talk, so a turn at
        // any point that isn't undone is found.
        var look = box.Direction;
        box.QVOnMouseUpAsButton(0);
        player.HearOut();
        Assert.Equal(look, box.Direction);
        client.Strike(KeyCode.Escape);
        Host.Step(30);
    }

    /// <summary>The companion's plate opens the page of all strays. The last one, below the edge, takes the place of the sixth, and then walks beside its keeper, whom others see with it.</summary>
    private static void MeetTheOthers(RunningClient client, Player player)
    {
        var (role, kinds) = (client.Servers.Game.Playing.Single().CurrentRole!, GameInstance.confgis.cfgEudemonBaseMgr);
        foreach (var kind in (uint[])[300001, 300004, 300006, 300007, 300008])
            SideMaker.TakeIn(role, kind, GameInstance.confgis);
        // The names are fixed here in the order before any change, and both later orders are
        // spelled out from this list.
        string[] names = [.. role.Strays.Select(stray => kinds[stray.Kind]!.name)];
        Assert.Equal(names[0], player.Text(MainInterface, "Keeper/Companion/Name"));
        player.Click(MainInterface, "Keeper/Companion/Plate");
        var page = player.Window(Strays);
        Host.Step(60);
        // The expected lines are worked out from the tables: a Fighter of the first stray's kind
        // and level has the skills whose descriptions the page must show, in the same order.
        var leader = new Fighter(GameInstance.confgis, 0, kinds[role.Strays[0].Kind]!, role.Strays[0].Level);
        Assert.Equal(leader.Skills.Select(static skill => skill.Row.description), page.Find("Window/Chosen")!.Children
            .Where(static line => line.ActiveSelf && line.Name.StartsWith("Skill")).Select(static line => line.Find("About")!.GetComponent<Label>()!.Text));
        client.Turn(page.Find("Window/Strays/View")!, -20);
        Host.Step(60);
        player.Click(Strays, "Window/Strays/View/Grid/7");
        player.Click(Strays, "Window/Chosen/Send");
        client.Await(() => player.Text(Strays, "Window/Strays/View/Grid/1/Name") == names[^1], "One more who comes along");
        // The first Send moves the chosen stray to the second place, and the next one to the
        // front; the others keep their order. With strays a to h and h chosen, that gives a h b c
        // d e f g, and then h a b c d e f g.
        Assert.Equal([names[0], names[^1], .. names[1..^1]], role.Strays.Select(stray => kinds[stray.Kind]!.name));
        Host.Step(60);
        player.Click(Strays, "Window/Chosen/Send");
        client.Await(() => player.Text(MainInterface, "Keeper/Companion/Name") == names[^1], "Another companion");
        Host.Step(60);
        Assert.Equal([names[^1], .. names[..^1]], role.Strays.Select(stray => kinds[stray.Kind]!.name));
        Assert.Equal(names[^1], player.Text(Strays, "Window/Strays/View/Grid/0/Name"));
        player.Click(Strays, "Window/Close");

        // The neighbour's companion is looked up through the client's own objects, so the change
        // has to travel from the world to this client before the names differ.
        var neighbour = new Neighbour(client, 1);
        Host.Step(30);
        var before = CompanionOf(neighbour.Id);
        neighbour.ChangeCompanion();
        Host.Step(30);
        Assert.NotEqual(before, CompanionOf(neighbour.Id));

        // A click that slips through while somebody speaks asks him nothing.
        LuaScriptMgr.Instance.lua.Run($"require('Features.People').talk({LetterBox})");
        GameInstance.objectManager.GetPlayer(neighbour.Id)!.QVOnMouseDown(0, Vector3.Zero);
        player.Await(EUIPanel.eDialogPlot1);
        Assert.False(player.Window(Answers).Find("Choice")!.ActiveSelf);
        player.HearOut();
        client.Strike(KeyCode.Escape);

        static string CompanionOf(uint other) =>
            GameInstance.objectManager.GetObject(GameInstance.objectManager.GetPlayer(other)!.idFollowEudemon)!.Name;
    }

    /// <summary>"Show me" in the box about a closed function has every window give way. Each comes back as it was, or not at all.</summary>
    private static void LookHowKeepersGrow(RunningClient client, Player player)
    {
        // Each row holds a panel, the Lua that opens it, and whether it returns once the ways to
        // grow are closed. Talks, answers, openings and stories stay away, while pages that the
        // player looks through come back.
        foreach (var (panel, opening, comesBack) in new[]
        {
            (EUIPanel.eDialogPlot1, $"require('Features.People').talk({Odo})", false),
            (Answers, $"require('Features.People').panel:open({Odo}, {{ 503306 }})", false),
            (Opening, "require('Features.Openings').comeHome()", false),
            (StoryStage, "Story.show(800005)", false), // it ends meanwhile
            (Strays, "require('Features.Company').show()", true),
            (Shop, "require('Features.Shop').panel:open(2)", true),
            (ItemTip, $"require('Features.Goods').tip:open({Biscuit})", true),
            (Bag, "require('Features.Bag').panel:open()", true),
            (EUIPanel.eSystemSet, "require('Features.Settings').panel:open()", true),
            (EUIPanel.eHeadPortrait, "require('Features.Portraits').open()", true),
        })
        {
            // The portraits are still closed, so this click brings up the message box. It has to
            // be there before the window opens, for its Confirm must then send that window away.
            player.Click(MainInterface, "Keeper/Portrait");
            LuaScriptMgr.Instance.lua.Run(opening);
            var window = player.Window(panel);
            Host.Step(30);
            var before = Words();
            player.Click(EUIPanel.eMessageBox, "Window/Confirm");
            player.Await(WaysToGrow);
            Host.Step(panel == StoryStage ? 15 * 60 : 30);
            player.Click(WaysToGrow, "Window/Close");
            Assert.Equal(comesBack ? [panel] : [], player.Settled().Except([MainInterface]));
            // The words are read again only where the window comes back. They are sorted, so
            // labels that have changed places among themselves do no harm, but a lost page or
            // choice does.
            Assert.True(!comesBack || before.SequenceEqual(Words()), $"Panel {panel} shows something else");
            // Clears the panel away for the next row, which expects to find no other window beside
            // the main interface.
            GameInstance.ui.Hide(panel);

            List<string> Words() => [.. window.GetComponentsInChildren<Label>().Select(static label => label.Text).Order()];
        }
    }

    /// <summary>Whoever speaks isn't hidden. Where the stick has made room for answers keys don't lead away, either.</summary>
    private static void StayWithAnswers(RunningClient client, Player player)
    {
        var (hero, other) = (GameInstance.hero, GameInstance.objectManager.GetNpc(Wren)!);
        var hasCome = false;
        // He stops 1.5 away along z and level with the other in x, so the 0.8 along x that is
        // awaited below can only come from his stepping aside.
        hero.AutoMoveTo(other.Position + new Vector3(0, 0, 1.5f), EAnimName.Run, false, () => hasCome = true);
        client.Await(() => hasCome, "The way to somebody");
        other.QVOnMouseUpAsButton(0);
        client.Await(() => MathF.Abs(hero.Position.x - other.Position.x) > 0.8f, "A place beside him, where he can be seen", 5);
        client.Await(() => GameInstance.ui.GetUIControl(EUIPanel.eDialogPlot1)!.IsShow(), "The first words");
        // Strikes Return until the talk closes by itself, since the number of its pages isn't
        // known here. The answers stay open after it, and the key held next must not move him.
        while (GameInstance.ui.GetUIControl(EUIPanel.eDialogPlot1)!.IsShow())
        {
            client.Strike(KeyCode.Return);
            Host.Step(20);
        }
        player.Await(MainInterface);
        Assert.Equal((0, 0), Way(() => client.Hold(KeyCode.W, 0.5)));
        Host.Step(30);
        client.Strike(KeyCode.Escape);
        Host.Step(30);
        Assert.DoesNotContain(Answers, Player.Open);
    }

    /// <summary>The stick is held into a passage; in the next place nobody holds it.</summary>
    private static void LetGoOnTheWay(RunningClient client, Player player, SceneObject stick)
    {
        client.Await(() => stick.ActiveInHierarchy, "The stick");
        // The stick counts as held for as long as the action runs. It returns only when the stick
        // has vanished with the interface, so the release comes too late for the old place to see
        // it.
        client.Pull(stick, new Vector2(0, -50), () =>
        {
            GameClient.SendEnterZhuChengScene();
            client.Await(() => !stick.ActiveInHierarchy, "The passage");
        });
        player.Await(MainInterface);
        // Nothing steers during these 60 frames, so any way made here would come from a pull that
        // outlived the passage.
        Assert.Equal((0, 0), Way(() => Host.Step(60)));

        // Should the interface be lost in between, a click on the ground brings it back.
        GameInstance.signals.commanUI.Hide.Dispatch(MainInterface);
        client.Await(static () => !GameInstance.ui.GetUIControl(MainInterface)!.IsShow(), "The loss");
        Host.Step(60 * 15);
        GameInstance.scene.QVOnMouseDown(0, GameInstance.hero.Position);
        player.Await(MainInterface);
    }

    /// <summary>Four times five for 90 each are all that 400 pay for.</summary>
    private static void BuyBiscuits(RunningClient client, Player player)
    {
        var before = Biscuits();
        GameInstance.signals.commanUI.Show.Dispatch(Shop, [1]);
        var name = GameInstance.confgis.cfgSkillBookMgr.GetConfig(Biscuit)!.name;
        // The card is found through the name that the tables give the goods, so the shop may
        // arrange its cards as it likes.
        var card = player.Window(Shop).GetComponentsInChildren<Label>().First(label => label.Text == name).Owner.Parent!;
        client.Click(card);
        // The second click of a hasty hand buys nothing more.
        var buy = player.Window(Purchase).Find("Window/Buy")!;
        client.Click(buy);
        client.Click(buy);
        Assert.DoesNotContain(Purchase, player.Settled());
        Assert.Equal(before + 5, Biscuits());
        client.Click(card);
        // One purchase has left 400 - 90 = 310, which pays for three more at 90 each. From 1, five
        // clicks would lead to 6, but the window must stop at 3 and 270.
        for (var i = 0; i < 5; i++)
            player.Click(Purchase, "Window/More");
        Assert.Equal(("3", "270"), (player.Text(Purchase, "Window/Times"), player.Text(Purchase, "Window/Price")));
        // On a slow line the window waits, and takes no second order.
        client.Servers.Faults.Add(new Fault(FaultKind.Late, "game", (ushort)ProtocolSettings.Current.Buy, Seconds: 3));
        client.Click(buy);
        Host.Step(60);
        // The order for three is under way. Were this click or the next one to count, the bag and
        // the purse would not end at the sums below.
        player.Click(Purchase, "Window/Fewer");
        client.Click(buy);
        // One order of five and one of three times five make 20 more, and 400 - 90 - 270 leaves
        // 40.
        client.Await(() => Biscuits() == before + 20, "The biscuits in the bag");
        Assert.Equal("40", player.Text(Shop, "Window/Keeper/Brass/Sum"));
        Assert.DoesNotContain(Purchase, player.Settled());

        // A click that ends while its window goes opens nothing more.
        client.Pull(card.Find("Goods")!, Vector2.Zero, static () => GameInstance.ui.Hide(Shop));
        Assert.DoesNotContain(ItemTip, player.Settled());
        // The shop was hidden just now, and ReadSkillBooks begins by closing it with a click, so
        // it has to be open again.
        GameInstance.signals.commanUI.Show.Dispatch(Shop, [1]);

        static int Biscuits()
        {
            var bag = GameInstance.model.bag;
            // The same goods may lie in several piles, so the amounts are added up.
            return Enumerable.Range(0, bag.GetItemsCount()).Select(i => bag.GetItemByIndex(i)!).Where(static item => item.nModelId == Biscuit).Sum(static item => item.nAmount);
        }
    }

    /// <summary>The list of books goes back to the panel that opened it.</summary>
    private static void ReadSkillBooks(Player player)
    {
        player.Click(Shop, "Window/Close");
        // The argument names the panel to go back to. The click on the bag's Close below can only
        // succeed because closing the list has brought the bag up.
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eMagicBag, [Bag]);
        var books = player.Window(EUIPanel.eMagicBag).Find("Window/Books/View/Grid")!;
        Assert.Equal(GameInstance.model.bag.GetItemsCount(), books.ChildCount);
        Assert.Contains("25", books.Children.Select(static book => book.Find("Amound")!.GetComponent<Label>()!.Text));
        player.Click(EUIPanel.eMagicBag, "Window/Close");
        player.Click(Bag, "Window/Close");
        Assert.DoesNotContain(EUIPanel.eMagicBag, player.Settled());
    }

    /// <summary>At first the portraits are closed. The mark follows the server, which gives nobody what isn't theirs.</summary>
    private static void ChoosePortrait(RunningClient client, Player player)
    {
        player.Click(MainInterface, "Keeper/Portrait");
        player.Await(EUIPanel.eMessageBox);
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eMessageBox);

        var (hero, owned) = (GameInstance.hero, GameInstance.model.headPortrait.m_HeadIcon);
        Assert.Equal(owned[0], hero.HeadIcon);
        // Both are picked before 99 is put in front, which would shift the places: owned[1] would
        // then be the portrait he has already.
        var (chosen, closed) = (owned[1], GameInstance.confgis.cfgHeadIconMgr.ItemTable.Keys.Except(owned).First());
        owned.Insert(0, 99); // the tables know no such portrait
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eHeadPortrait, []);
        var faces = player.Window(EUIPanel.eHeadPortrait).Find("Window/Choice/View/Faces/Line0/Grid")!;
        Host.Step(30);
        // The unknown 99 takes no cell, so Col1 is the second portrait he owns. Were 99 shown,
        // Col1 would be his present one and the wait below would run out.
        client.Click(faces.Find("Col1")!);
        // The click alone doesn't move the mark: it stays on Col0 until the server's answer has
        // changed the hero's portrait.
        Assert.True(faces.Find("Col0/Select")!.ActiveSelf);
        client.Await(() => hero.HeadIcon == chosen, "The new portrait");
        Assert.Equal([false, true, false], faces.Children.Select(static cell => cell.Find("Select")!.ActiveSelf));

        // Goes past the window, which offers only what he owns, straight to the server. Waiting
        // for the request in the transcript makes sure that it was made before the portrait is
        // found unchanged.
        HeadPortraitService.instance.SendChangHeadIcon(closed);
        client.Await(() => client.Count($"<- 1006 part=5 id={closed}") == 1, "The request for a portrait of others");
        Host.Step(10);
        Assert.Equal(chosen, hero.HeadIcon);
    }

    /// <summary>A challenge is seen over any window. However many are open, none follows into the ring.</summary>
    private static void AcceptAMatch(RunningClient client, Player player)
    {
        var rival = new Neighbour(client, 2);
        // ChoosePortrait left this window open. The bag opened next is the one that the challenge
        // has to appear above.
        GameInstance.ui.Hide(EUIPanel.eHeadPortrait);
        player.Click(MainInterface, "Ways/Bag");
        rival.ChallengeHero();
        client.Await(() => player.Text(NoticeBoard, "Window/Text").Contains("Odo2"), "The challenge");
        player.Click(NoticeBoard, "Window/Close");

        // The windows come up in several ways, through signals, Lua and the box about a closed
        // function, so that clearing them away can't depend on how one was opened.
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(Bag, WaysToGrow, null);
        player.Await(WaysToGrow);
        LuaScriptMgr.Instance.lua.Run("require('Features.Openings').comeHome() require('Features.Company').show()");
        uint[] windows = [EUIPanel.eSystemSet, EUIPanel.eHeadPortrait, EUIPanel.eMagicBag, EUIPanel.eLuckyDraw, Bag, Shop];
        foreach (var panel in windows)
            GameInstance.signals.commanUI.Show.Dispatch(panel, panel == Shop ? [1] : []);
        GameInstance.signals.commanUI.Show.Dispatch(ItemTip, [Biscuit]);
        GameInstance.signals.unLock.ShowLockTip.Dispatch(Portraits);
        windows = [.. windows, WaysToGrow, Opening, Strays, ItemTip, EUIPanel.eMessageBox];
        Array.ForEach(windows, player.Await);

        // Asking his challenger for a match takes the challenge up.
        GameClient.SendMatch(rival.Id, 0);
        client.Await(static () => GameInstance.model.battle.IsBattleIng && !GameInstance.scene.IsLoading, "The match");
        // By now it offers the first fighter.
        Assert.Equal([Strays], player.Settled().Intersect([.. windows, MainInterface]));
        player.Click(Strays, "Window/Chosen/Send");
    }

    /// <summary>Where the hero went, to the nearest main direction; he must have stopped.</summary>
    private static (int X, int Z) Way(Action steer)
    {
        // The way is made one long and each part is rounded, so (0.2, -3) becomes (0, -1), while a
        // true diagonal gives (1, -1) and fails a caller that expects one direction. No way at all
        // gives (0, 0). The 20 frames after the end must not move him at all, so coasting on fails
        // here.
        var start = GameInstance.hero.Position;
        steer();
        var end = GameInstance.hero.Position;
        Host.Step(20);
        Assert.Equal(end, GameInstance.hero.Position);
        var way = (end - start).Normalized;
        return ((int)MathF.Round(way.x), (int)MathF.Round(way.z));
    }
}
