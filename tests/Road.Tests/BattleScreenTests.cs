/*
 * Plays battles through the client's own buttons and keys and compares the screen with the
 * server's battle, or with the screen as it was earlier. The tests hand a static scenario to
 * FreshStart.Run, which gives it a folder for its client. BattlePlayer supplies the orders until
 * OrdersByHand is set; from then on a round waits, so that the screen can be read and pressed in
 * peace. Server objects such as the role, its bag and the battle's sides are read directly, both
 * to prepare a case and to know what should be shown.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>What a keeper sees and presses in a battle.</summary>
public sealed class BattleScreenTests : IDisposable
{
    private const uint WildStray = 1001;
    private const uint StrayOfTwoElements = 1008;
    private const uint FloatingTexts = 120, Bag = 130, MainInterface = 170, Result = 1210, Opening = 1212;
    /// <summary>
    /// These go as the first argument of SendMatch, where a neighbour's id goes too; the wild
    /// strays above go as the second, with zero as the first.
    /// </summary>
    private const uint Gustling = 10011, Pebblin = 10012;
    private const uint Lantern = 610001, Biscuit = 610003;
    private const uint Scorched = 1001;

    /// <summary>
    /// The order counts: Shown takes the first two and so leaves out the floating texts, while
    /// FightTwice looks at the parts of them all.
    /// </summary>
    private static readonly uint[] panels = [EUIPanel.eFightUI, EUIPanel.eFightWait, FloatingTexts];

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void A_second_battle_loads_no_panel_again_and_copies_no_part_of_its_screen() => FreshStart.Run(installation, FightTwice);

    [Fact]
    public void Hints_buttons_and_things_from_the_bag_are_worth_what_the_server_says() => FreshStart.Run(installation, UseTheBag);

    [Fact]
    public void After_a_broken_line_the_screen_shows_what_it_showed_before() => FreshStart.Run(installation, BreakBetweenRounds);

    [Fact]
    public void Who_comes_back_while_his_rival_still_watches_is_offered_no_skills_yet() => FreshStart.Run(installation, ComeBackToARound);

    [Fact]
    public void Who_climbs_out_of_a_lantern_does_so_before_the_words_and_who_stays_is_greeted_once_and_leaves_the_town() => FreshStart.Run(installation, TakeIn);

    private static void TakeIn(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        var role = client.Servers.Accounts.Find("mira")!.Roles.Single();
        role.Strays.ForEach(static stray => stray.Level = 30);
        // A lantern may fail, and with Favourite set one is used in each round that allows it, so
        // the supply has to last for many tries.
        role.Keep(Lantern, 50);
        Assert.NotNull(GameInstance.objectManager.GetNpc(Gustling));
        var fighter = new BattlePlayer(client, 1) { Favourite = Lantern };
        GameClient.SendMatch(Gustling, 0);
        client.Await(static () => GameInstance.model.battle.IsBattleIng, "The battle");
        var (climbedIn, stray) = (false, (BattleCharacter?)null);
        // The condition also keeps a record while it waits. Being in the lantern shows only for a
        // while as a scale below 0.1, so it is noted at each check and stays noted. An empty place
        // gives no scale and changes nothing.
        client.Await(
            () =>
            {
                stray = BattleDisplayerMgr.instance.GetBattleObject(GameInstance.model.battle.GetEnemyGroup(), GameInstance.model.battle.DefaultPos);
                climbedIn |= stray?.Scale < 0.1f;
                return GameInstance.model.plot.PlotList.OfType<PlotDialog>().Any(static line => line.Content.Contains("climbs out"));
            },
            "The first stray that climbs out", 120);
        // It has been in and is out again before the words say so.
        Assert.True(climbedIn);
        // When the words appear, the stray must be back at full size and exactly in its place.
        Assert.Equal((1, BattleDisplayerMgr.instance.GetFighterPos(stray!.ID)), (stray.Scale, stray.Position));
        // BattlePlayer still gives the orders, so the battle ends without further help, and the
        // call returns once the town is there again.
        fighter.ReadResult();
        Assert.True(role.HasTakenIn);
        player.HearOut();
        player.Await(MainInterface);
        Host.Step(60);
        // Gustling stood in the town before the battle, so its absence now comes from having been
        // taken in; Pebblin shows that the others haven't vanished with it.
        Assert.Null(GameInstance.objectManager.GetNpc(Gustling));
        Assert.NotNull(GameInstance.objectManager.GetNpc(Pebblin));
        // the result has introduced it already
        Assert.DoesNotContain(Opening, Player.Open);
    }

    private static void ComeBackToARound(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        // The neighbour keeps one kind of message back. The server therefore stays in the showing
        // phase until the test reports in his name further down.
        var (fighter, neighbour) = (new BattlePlayer(client, 1), new Neighbour(client, 3) { Player = { Silence = { "1041/5" } } });
        GameClient.SendMatch(neighbour.Id, 0);
        client.Await(() => fighter.Battle?.Phase == BattlePhase.Showing, "The first round", 60);
        // Set only after the first round has its orders, since without them the battle wouldn't
        // have come to be shown.
        fighter.OrdersByHand = true;
        // The first arrival is in the log already, so the wait is for a higher count, not for the
        // line as such.
        var arrivals = client.Count("step=105");
        client.Servers.Game.GoAway(3);
        client.Await(() => client.Count("step=105") > arrivals, "The ring", 60);
        // Leaves the client ample time to offer skills wrongly before their absence is checked.
        Host.Step(300);
        Assert.Equal(BattlePhase.Showing, fighter.Battle!.Phase);
        Assert.False(OffersSkills);
        // Stands in for the neighbour's withheld report. With it the server has both sides' word
        // and opens the next round.
        Assert.True(fighter.Battle.Report(neighbour.Id, (short)BattlePhase.Showing, 1));
        client.Await(() => fighter.Battle.Phase == BattlePhase.Ordering, "The next round", 60);
        Host.Step(120);
        Assert.True(OffersSkills);
        AwaitLastSeconds(client);
    }

    /// <summary>
    /// The pattern fails quietly while the view or its label is missing, so this can be called
    /// before the countdown appears. The label must be visible and read exactly 9.
    /// </summary>
    private static void AwaitLastSeconds(RunningClient client) =>
        client.Await(static () => SceneObject.FindActive<FightWaitView>() is { m_TimeOutLabel: { Owner.ActiveInHierarchy: true, Text: "9" } }, "The last seconds to choose");

    /// <summary>
    /// An active view isn't proof enough, as it can lie outside the picture; the bag's button has
    /// to be on the screen.
    /// </summary>
    private static bool OffersSkills => SceneObject.FindActive<FightMagicView>() is { } skills && IsOnScreen(skills.m_Bag!.Owner);

    private static void UseTheBag(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        var role = client.Servers.Accounts.Find("mira")!.Roles.Single();
        // From here on a keeper may fight faster, and leave it to the server.
        role.Level = 3;
        player.EnterTown();
        role.Strays.ForEach(static stray => stray.Level = 30);
        var fighter = new BattlePlayer(client, 1) { OrdersByHand = true };
        GameClient.SendMatch(0, StrayOfTwoElements);
        client.Await(() => fighter.Battle != null, "The battle");
        // nobody has climbed into his lantern yet, so he hears how that is done
        player.Await(EUIPanel.eDialogPlot1);
        // however slowly he reads
        Host.Step(60 * 30);
        player.HearOut(SceneObject.FindActive<FightMagicView>()!.m_skillInfoGrid!.Owner.Children[0]);
        // Neither the long wait nor the clicks through the words may have sent an order. Lines
        // with step=4 are orders, as the search for the used thing further down shows.
        Assert.Equal(0, client.Count("<- 1041 step=4"));
        // The foe is side 1 and the player side 0, because it is he who asked for the match. The
        // tips come first, since the buttons swap his stray and so use up the round.
        ReadTips(client, player, fighter.Battle!.Sides[1].Current!);
        PressButtons(client, player, fighter.Battle.Sides[0]);
        // A script names the picture by a plain number.
        var trainer = GameInstance.confgis.cfgTrainerMgr.ItemTable.Values.First(static one => one.modelId != 0);
        LuaScriptMgr.Instance.lua.Run($"GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eNPCTrainer, {{ {trainer.modelId}, GameInstance.hero, false }})");
        // The view is there before its picture, so the wait is for the texture.
        client.Await(static () => SceneObject.FindActive<NPCTrainerAppearView>() is { texture.MainTexture: not null }, "The trainer's picture");
        GameInstance.ui.Hide(EUIPanel.eNPCTrainer);
        foreach (var thing in (uint[])[Biscuit, Lantern])
        {
            client.Await(() => fighter.Battle!.Phase == BattlePhase.Ordering, "The turn", 60);
            // The server's phase is read directly and can be ahead of the screen, which gets these
            // steps to show the turn.
            Host.Step(60);
            // A click beside everything.
            GameInstance.scene.QVOnMouseDown(0, Vector3.Zero);
            Host.Step(30);
            Assert.DoesNotContain(MainInterface, Player.Open);
            var skills = SceneObject.FindActive<FightMagicView>()!;
            // A skill on which the pointer comes to rest tells what it does, and shields nothing.
            client.Point(skills.m_Bag!.Owner);
            client.Point(skills.m_skillInfoGrid!.Owner.Children[0].Find("Button")!);
            player.Await(EUIPanel.eFightUITipMagic);
            // The tip is still open here. The click has to reach the bag through it and close it
            // as well.
            player.Click(skills.m_Bag!.Owner, "the bag");
            Assert.DoesNotContain(EUIPanel.eFightUITipMagic, Player.Open);
            Assert.Equal(Expected(fighter.Battle!), Hints(skills));
            var before = Amount(thing);
            player.Await(Bag);
            player.Click(player.Window(Bag).GetComponentsInChildren<QVGoods>().Single(one => one.ItemType == thing).Owner.Parent!, "the thing in its pocket");
            // Searching the whole transcript is enough, because each of the two things is ordered
            // once and nobody else orders for the player meanwhile.
            client.Await(() => client.Servers.Transcript.Lines.Exists(line => line.Contains("<- 1041 step=4 action=3 ") && line.Contains($" skill={thing} ")), "The order");
            Assert.Equal(before - 1, Amount(thing));
        }
        // BattlePlayer orders again from the next round on. It has compared client and server at
        // the start of the rounds played by hand too, so the check for disagreements covers the
        // things used above.
        fighter.OrdersByHand = false;
        fighter.ReadResult();
        Assert.Empty(fighter.Disagreements);

        // A pile that is used up may be gone from the bag, which counts as 0: from 1 biscuit to
        // none is still one less.
        int Amount(uint kind) => role.Bag.Find(pile => pile.Kind == kind)?.Amount ?? 0;
    }

    private static void ReadTips(RunningClient client, Player player, Fighter foe)
    {
        var info = player.Window(EUIPanel.eFightUI).GetComponentsInChildren<FightRoleInfoView>().Single(static one => !one.IsLeft);
        player.Click(info.Attr0!.Owner, "the foe's element");
        var tip = player.Window(EUIPanel.eFightUITipAttr).GetComponent<FightTipAttrView>()!;
        var elements = new Elements(GameInstance.confgis);
        // A made-up skill with nothing but an element and a target is tried for each element.
        // Those with a factor above 1 count as strong, so an element with exactly 1 isn't listed.
        var strong = GameInstance.confgis.cfgEudemonAttrMgr.ItemTable.Values.Where(element => elements.Factor(new CfgMagicBase { dmg_type = element.id, target = 1 }, foe) > 1).ToList();
        // Without a strong element the comparison of two empty lists would prove nothing.
        Assert.NotEmpty(strong);
        Assert.Equal(
            strong.Select(static element => $"{element.icon_id}"),
            tip.m_TipAttrGrid2000!.Owner.GetComponentsInChildren<FightAttrIconRender>(false).Select(static sign => sign.Bg!.SpriteName));
        client.Click(tip.Owner);
        Assert.DoesNotContain(EUIPanel.eFightUITipAttr, player.Settled());

        var buffs = FightOrders.Enemy!.buffGroup;
        // The buff is added at the client alone and the server knows nothing of it. It must be
        // removed before the next round begins, or BattlePlayer would note it as a disagreement
        // and the test would fail at its end.
        buffs.AddBuff(Scorched, 1, false, 0, []);
        player.Click(info.m_BuffTPGrid!.GetItem(0)!.Owner, "the foe's buff");
        Assert.Contains(StringHelper.ParseText(buffs.GetBuff(Scorched)!.cfgBuffBase!.description)!, player.Text(EUIPanel.eFightUITipBuff, "bg/Rows/1/Label"));
        buffs.RemoveBuff(Scorched);
        // The tip isn't closed by a click here: it has to go when its buff does.
        Assert.DoesNotContain(EUIPanel.eFightUITipBuff, player.Settled());
    }

    private static void PressButtons(RunningClient client, Player player, Side own)
    {
        var corner = SceneObject.FindActive<FightHeadTopLeftView>()!;
        player.Click(corner.m_SpeedBtn!.Owner, "the speed");
        Assert.Equal(("2", true), (corner.m_SpeedLabel!.Text, Clock.Scale > 1));
        // The third is still locked.
        player.Click(corner.m_SpeedBtn.Owner, "the speed");
        Assert.Equal(1, Clock.Scale);

        // Read before the swap, which changes who counts as the others. No stray is picked in the
        // window, so this also checks that the first of them is the one it proposes.
        var next = own.Others.First();
        player.Click(SceneObject.FindActive<FightBoattomRightView>()!.m_ChangeBtn!.Owner, "the swap");
        player.Click(BattleDefine.ChooseFighterPanel, "Window/Chosen/Send");
        client.Await(() => FightOrders.Own?.ID == next.Id, "The next stray");

        // While that round is shown, the server has nothing to choose for him.
        foreach (var isOn in (bool[])[true, false])
        {
            // The text is kept because it changes only with the server's answer, which the next
            // wait relies on. The loop ends with the automatic fight off, as the things from the
            // bag are then ordered by hand.
            var before = corner.m_AutoFightLabel!.Text;
            player.Click(corner.m_AutoFightBtn!.Owner, "the automatic fight");
            client.Await(() => corner.m_AutoFightLabel.Text != before, "The server's answer");
            Assert.Equal(isOn, own.OrdersItself);
        }
    }

    /// <summary>The mark that each skill of the first side deserves: none, or one of those for much, little and nothing.</summary>
    private static IEnumerable<string> Expected(Battle battle)
    {
        var (own, foe) = (battle.Sides[0].Current!, battle.Sides[1].Current!);
        var elements = new Elements(GameInstance.confgis);
        // The arms are tried from the top, so 0 has to stand before the arm for less than 0.5. A
        // factor of 0.25 gives 150166, 0.5 gives 150048, 1 no mark, 2 gives 150047 and 4 gives
        // 150167.
        return own.Skills.Select(skill => elements.Factor(skill.Row, foe) switch { 0 => "no_effect", < 0.5 => "150166", < 1 => "150048", 1 => "", <= 2 => "150047", _ => "150167" });
    }

    /// <summary>
    /// One text for each visible slot, in the order of the slots, to be matched with Expected. A
    /// slot without an active mark gives an empty text, which is what a factor of 1 asks for.
    /// </summary>
    private static IEnumerable<string> Hints(FightMagicView skills) => skills.m_skillInfoGrid!.Owner.Children.Where(static slot => slot.ActiveSelf)
        .Select(static slot => slot.Find("CombatSprite")!.Children.FirstOrDefault(static mark => mark.ActiveSelf)?.GetComponent<Sprite>()!.SpriteName ?? "");

    private static void BreakBetweenRounds(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        new Player(client).EnterTown();
        var (fighter, neighbour) = (new BattlePlayer(client, 1), new Neighbour(client, 1));
        // The first is swapped out alive, the second falls.
        neighbour.Player.Orders = static (_, side) => new Order(OrderKind.CallOut, side.Others.Last().Id);
        Host.Step(60);
        client.Servers.Game.Playing.Single().CurrentRole!.Strays.ForEach(static stray => stray.Level = 50);
        GameClient.SendMatch(neighbour.Id, 0);
        // There is no battle at first, and the missing value counts as not yet fallen.
        client.Await(() => fighter.Battle?.Sides[1].Fighters.Any(static one => !one.Stands) == true, "The first fall", 600);
        // BattlePlayer has fought up to here. Now the round has to stay open, or the two readings
        // of the screen would show different turns.
        fighter.OrdersByHand = true;
        client.Await(() => fighter.Battle!.Phase == BattlePhase.Ordering, "The next round", 60);
        Host.Step(120);
        var before = Shown();
        var arrivals = client.Count("step=105");
        client.Servers.Game.GoAway(3);
        client.Await(() => client.Count("step=105") > arrivals, "The ring", 60);
        Host.Step(120);
        // The screen after the return is built from what the server tells again, including who was
        // swapped out and who fell, and must read the same line by line.
        Assert.Equal(before, Shown());
        AwaitLastSeconds(client);
    }

    /// <summary>What can be read and seen on the battle's screen.</summary>
    private static string Shown() => string.Join('\n', panels.Take(2).SelectMany(static panel => All(((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!.Owner))
        .Where(static part => part.ActiveInHierarchy && IsOnScreen(part))
        .Select(static part => (part.Name, Text: part.GetComponent<Label>()?.Text ?? part.GetComponent<Sprite>()?.SpriteName))
        .Where(static part => part.Text is not (null or "")));

    /// <summary>
    /// Judged by the part's position alone, not by its size, and by the camera of its own layer.
    /// The edges count as inside.
    /// </summary>
    private static bool IsOnScreen(SceneObject part) =>
        Camera.ForLayer(part.Layer)!.WorldToScreen(part.Position) is { x: >= 0, y: >= 0 } place && place.x <= Screen.Width && place.y <= Screen.Height;

    private static void FightTwice(string folder)
    {
        var (loaded, again) = (new HashSet<string>(), new List<string>());
        // Listens before the client starts, so that panels loaded at the very beginning are known
        // as well.
        EngineLog.Received += Note;
        using var client = new RunningClient(folder, Player.AddMira, ("LogLevel", "2"));
        var player = new Player(client);
        player.EnterTown();
        var fighter = new BattlePlayer(client, 1) { OrdersByHand = true };
        // The sets move on with each battle: after the first, second holds its parts; after the
        // other, first holds those of the first battle and second the new ones.
        HashSet<SceneObject> first = [], second = [];
        foreach (var isMusicOn in (bool[])[false, true])
        {
            GameClient.SendMatch(0, WildStray);
            client.Await(() => fighter.Battle?.Phase == BattlePhase.Ordering, "The turn", 60);
            // The words don't have to come in both battles, so they are heard out only when they
            // are there.
            if (player.Settled().Contains(EUIPanel.eDialogPlot1))
                player.HearOut();
            (first, second) = (second, [.. panels.SelectMany(static panel => All(((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!.Owner))]);
            player.Click(SceneObject.FindActive<FightHeadTopLeftView>()!.m_settingBtn!.Owner, "the menu");
            player.Click(BattleDefine.SettingsPanel, "Sheet/Choices/Sound");
            player.Click(EUIPanel.eFightSetting, "Sheet/Music");
            Assert.Equal((isMusicOn, isMusicOn ? 1 : 0), (ConfigFile.instance.BgMusic, Preferences.GetInt("GAME_MUSIC")));
            // The first round is enough.
            player.Click(EUIPanel.eFightSetting, "Sheet/More");
            player.Click(EUIPanel.eFightSetting, "Fold/Surrender");
            // The server may have dropped the battle already, in which case there is no phase at
            // all; both mean that the surrender has worked.
            client.Await(() => fighter.Battle?.Phase is null or BattlePhase.Over, "The surrender", 5);
            // Whoever struck the key through the last words has yet to read the result.
            player.Await(Result);
            // A held key and four strikes ten steps apart must not close the result. After the
            // last of them 40 steps pass without a key, and then one strike is enough.
            client.Hold(KeyCode.Space, 1);
            for (var strikes = 0; strikes < 4; strikes++)
            {
                client.Strike(KeyCode.Space);
                Host.Step(10);
            }
            Assert.Contains(Result, Player.Open);
            Host.Step(30);
            // Return closes the result of the first battle and Space that of the second, so both
            // keys are tried.
            client.Strike(isMusicOn ? KeyCode.Space : KeyCode.Return);
            player.Await(MainInterface);
        }
        // The event is static, so without this the listener would outlive the client and go on
        // counting lines of other tests.
        EngineLog.Received -= Note;

        // Shows that loading lines do reach Note; otherwise an empty list of repeated loads would
        // mean nothing.
        Assert.Contains(loaded, static panel => panel.EndsWith("/FightScreen.asset"));
        Assert.Empty(again);
        Assert.NotEmpty(first);
        // The second battle may show fewer parts than the first but none that wasn't there. The
        // names serve the failure message; the parts themselves are compared.
        Assert.Empty(second.Except(first).Select(static part => part.Name));

        void Note(string line, string stack, LogKind kind)
        {
            // The text from /UIPanel/ on is the key, without whatever stands before it in the
            // line. Add answers false for a key that is known, so the second load of a panel lands
            // in the other list.
            if (line.Contains("开始加载") && line.IndexOf("/UIPanel/") is >= 0 and var at && !loaded.Add(line[at..]))
                again.Add(line[at..]);
        }
    }

    /// <summary>
    /// Answers the part itself and then everything below it, branch by branch; a part without
    /// children gives just itself.
    /// </summary>
    private static IEnumerable<SceneObject> All(SceneObject one) => one.Children.SelectMany(All).Prepend(one);
}
