/*
 * Checks the fight screen: its moving bars, skill buttons, health and buff icons, and the waiting
 * clock. The constructor sets up global tables and the player's own entry in the battle model;
 * Stand then puts combatants into that model and on the stage, and MakeInfo builds a role panel
 * without a real layout. A test usually connects a mediator to its view with OnCreated, changes
 * the model, and dispatches the signal that tells of the change, in that order, because signals
 * mostly carry just ids. Results are read from the view or from what listeners wrote down.
 */
namespace Game.Tests;

public sealed class FightScreenTests : IDisposable
{
    private const uint Hero = 1000001, Own = 101, Other = 201;
    private const uint Bag = 130, Sleep = 400;

    /// <summary>
    /// Reports the highest possible version, so a check for a minimum client version passes and the
    /// new buff layout is used.
    /// </summary>
    private sealed class NewClient : PlatformSdkManager
    {
        public override int GetClientVer() => int.MaxValue;
    }

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly List<string> told = [];

    public FightScreenTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        GameInstance.strConfgis = new StrDBConfigManager();
        // The 3 in attr_1 is what removeAttr is expected to hold once the buffs of the icon test
        // are on.
        tables.cfgEudemonBaseMgr.ItemTable.Add(1, new CfgEudemonBase { id = 1, attr_1 = 3, attr_2 = 5 });
        // Buffs with this effect can show on the panel. Effect 2 below leaves IconShowMode at
        // zero, and its buffs get no icon there.
        tables.cfgBuffEffectMgr.ItemTable.Add(1, new CfgBuffEffect { id = 1, IconShowMode = 3 });
        // Rows with equal type and sort displace one another, as 302 and 303 do, or 2001 and 2002.
        // An icon of "0", as 301 has, means that none is drawn.
        foreach (var (id, type, sort, icon) in ((uint, uint, uint, string)[])
            [(300, 300, 0, "#FFFFFF"), (302, 302, 1, "#FFFFFF"), (303, 302, 1, "#FFFFFF"), (301, 301, 0, "0"), (2001, 20, 200, "#FFFFFF"), (2002, 20, 200, "#FFFFFF"), (7160, 7160, 1, "#FFFFFF"), (500, 500, 100, "#FFFFFF")])
        {
            tables.cfgBuffBaseMgr.ItemTable.Add(id, new CfgBuffBase { id = id, type = type, sort = sort, level = id % 10, effect_id = 1, icon_grb = icon });
        }
        // These rows replace others without an icon of their own, or carry a signed level: the id
        // modulo 1000 gives 2 for 2001002, 103 for 2001103 and 0 for 2001000.
        foreach (var (id, type, sort, look, icon) in ((uint, uint, uint, uint, string)[])
            [(304, 302, 1, 1, "0"), (305, 302, 1, 2, "#FFFFFF"), (501, 500, 100, 1, "0"), (2001002, 2001, 200, 1, "#FFFFFF"), (2001103, 2001, 200, 1, "#FFFFFF"), (2001000, 2001, 200, 1, "#FFFFFF")])
        {
            tables.cfgBuffBaseMgr.ItemTable.Add(id, new CfgBuffBase { id = id, type = type, sort = sort, level = id % 1000, effect_id = look, icon_grb = icon });
        }
        tables.cfgBuffBaseMgr.ItemTable.Add(Sleep, new CfgBuffBase { id = Sleep, type = Sleep, effect_id = 2 });
        // Forbids giving orders, with no text for the reason. Sleep uses it to keep the skill bar
        // out.
        tables.cfgBuffEffectMgr.ItemTable.Add(2, new CfgBuffEffect { id = 2, Funs = [(uint)EBuffFun.eBuff_Disabled_Oper], Funs_String = [0] });
        (Battle.m_curMatchData.heroCamp, Battle.m_curMatchData.enemyCamp) = (1, 2);
        // The player's own entry, with Own as his creature on the left. The order tests need it,
        // and one of them changes its position.
        Battle.cacheBattleObject.signalObjData.Add(new SC_SingleBattleObjectData
        {
            ownerID = Hero,
            isSelf = true,
            pos = Battle.DefaultPos,
            signalObjData = [new SingleObjectData { idRole = Own, groupType = EBattleGroupType.eBattleGroup_Left }],
        });
    }

    private static BattleModel Battle => GameInstance.model.battle;

    private static BattleSignal Signals => GameInstance.signals.battle;

    public void Dispose()
    {
        // The displayer is a single shared instance, so combatants left on its stage would still
        // be there for the next test.
        BattleDisplayerMgr.instance.DestroyAllModel();
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void Bars_come_and_go_with_the_phases_and_with_windows()
    {
        foreach (var panel in (uint[])[EUIPanel.eFormationDetail, EUIPanel.eFriend, Bag, BattleDefine.ChooseFighterPanel, BattleDefine.SettingsPanel, 280])
            GameInstance.ui.RegiestUI(panel, new UITemplateMediator(), EUIAnchor.eCenter, 0);
        new FightUIMediator().OnCreated(new SceneObject("Screen").AddComponent<FightUIView>(), []);
        // Just the round display and the skill bar are written down; movements of other parts must
        // not disturb the expected lists.
        Signals.setFightUIAction.AddListener((part, isIn) =>
        {
            if (part is (int)EUIFightUIModel.eFightHeadTop or (int)EUIFightUIModel.eFightMagic)
                told.Add($"{(part == (int)EUIFightUIModel.eFightMagic ? "skills" : "round")} {(isIn ? "in" : "out")}");
        });
        var panels = GameInstance.signals.commanUI;

        Expect(() => Signals.setFightUIStat.Dispatch([false, false, false, (byte)0]), "round out");
        Expect(() => Signals.battlePhaseStart.Dispatch(new SC_PhaseStart { ucBout = 1 }), "round in", "skills in");
        // An opened window sends both bars out, and closing it brings both back.
        Expect(() => panels.Active.Dispatch(Bag, true), "round out", "skills out");
        Expect(() => panels.Active.Dispatch(Bag, false), "round in", "skills in");
        // Once the player is ready just the skills leave. The play phase then moves neither bar,
        // and the next round brings back the skills alone because the round display never left.
        Expect(() => Signals.heroReadyed.Dispatch(), "skills out");
        Expect(() => Signals.battlePhasePlay.Dispatch());
        Expect(() => Signals.battlePhaseStart.Dispatch(new SC_PhaseStart { ucBout = 2 }), "skills in");

        // Who comes back while his creature sleeps can't order; the round after the 255th has the number 0.
        Expect(() => Signals.battleOut.Dispatch());
        // The ban has to be in the model before the status signal, which carries nothing about it.
        // Clearing it lets the next round bring the skills in again.
        Battle.battleNopModel.AddBuffFunInfo(Sleep);
        Expect(() => Signals.setFightUIStat.Dispatch([true, false, false, (byte)1]), "skills out");
        Battle.battleNopModel.Clear();
        Expect(() => Signals.battlePhaseStart.Dispatch(new SC_PhaseStart { ucBout = 0 }), "skills in");
    }

    [Fact]
    public void Who_comes_back_into_a_running_battle_sees_its_round()
    {
        (Battle.Battle_Type, Battle.curRoundID) = (3, 5);
        Signals.showFightUI.AddListener((part, shown) =>
        {
            if (part == EUIFightUIModel.eFightHeadTop)
                told.Add($"{shown![0]}");
        });
        new BattleStartComand().GetHandle([]);
        // The round is read after a few steps, and Assert.Single also demands that the display was
        // shown exactly once.
        Host.Step(5);
        Assert.Equal("5", Assert.Single(told));
    }

    [Fact]
    public void What_happens_to_others_takes_no_button_away_and_fills_no_open_list()
    {
        var own = Stand(Own, EBattleGroupType.eBattleGroup_Left);
        var other = Stand(Other, EBattleGroupType.eBattleGroup_Right);
        (own.MegaStat, other.MegaStat) = ((byte)bMegaStat.EnableActive, (byte)bMegaStat.Actived);
        var skills = new SceneObject("Skills").AddComponent<FightMagicView>();
        skills.mMega = new SceneObject("Mega", skills.Owner).AddComponent<Button>();
        new FightMagicMediator().OnCreated(skills, []);
        // Other has already changed shape while Own still can. A handler that looked at the
        // sender's state would hide the player's button here.
        Signals.shapeshift.Dispatch(Other);
        Assert.True(skills.mMega.Owner.ActiveSelf);
        // The signal carries an id alone, so the new state must be set before it is sent.
        own.MegaStat = (byte)bMegaStat.Actived;
        Signals.shapeshift.Dispatch(Own);
        Assert.False(skills.mMega.Owner.ActiveSelf);

        // Stands in for the list's script and collects the id of every combatant it is asked to
        // show.
        LuaScriptMgr.Instance.lua.Run("LuaFightTipBuffMediator = { SetBuffTip = function(one) listed = (listed or '') .. one.ID .. ' ' end }");
        var list = new FightTipBuffMediator();
        list.Show([]);
        list.OnCreated(new SceneObject("List").AddComponent<FightTipBuffView>(), []);
        list.OnShow([own, true]);
        var waits = Stand(Own + 1, EBattleGroupType.eBattleGroup_Left, 3);
        // This combatant is not the one the open list shows, so his lost buff must not fill it.
        Signals.removeBuff.Dispatch(waits.ID, 300);
        Signals.removeBuff.Dispatch(Own, 300);
        // The first 101 comes from opening the list and the second from Own's lost buff; a 102
        // would mean that someone else had filled it.
        Assert.Equal("101 101 ", LuaScriptMgr.Instance.lua.Run("return listed")?[0]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // who comes back into a running battle
    public void A_click_orders_a_skill_and_a_greyed_one_says_why_not(bool stoodBefore)
    {
        Stand(Own, EBattleGroupType.eBattleGroup_Left);
        Stand(Other, EBattleGroupType.eBattleGroup_Right);
        Battle.curRoundID = 4;
        // Skill 11 is unused, while 12 has had all its 5 uses and is greyed. Clicks name them by
        // slot, 0 and 1.
        foreach (var (skill, used) in ((uint, byte)[])[(11, 0), (12, 5)])
            GameInstance.model.battleMagic.AddMagic(Own, new SC_BattleMagicData { idMagicType = skill, ucCurUseTimes = used, ucMaxUseTimes = 5 });
        var view = new SceneObject("Skills").AddComponent<FightMagicView>();
        var panel = new FightMagicMediator();
        panel.OnCreated(view, []);
        // The skills must be found both ways: by showing the panel when the creature already
        // stands, or by the signal that it has appeared.
        if (stoodBefore)
            panel.OnShow([]);
        else
            Signals.appearBattleObj.Dispatch(Own);
        Signals.sendOrderCom.AddListener((_, order) => told.Add(order.toString()));

        view.signals!.onClickUsingMagic.Dispatch(1);
        Assert.Empty(told);
        // The usable skill sends one order, with the round set above and the enemy as its target.
        view.signals.onClickUsingMagic.Dispatch(0);
        Assert.Equal($"nAction:1, ucBout:4, idOwner:{Hero}, idAtker:{Own}, idTarget:{Other}, idMagicType:11, ucAutoFight:0,ucMega:0,idCallOutEud:0",
            Assert.Single(told));

        Battle.Battle_Type = 1;
        // In battle type 1 the same click sends nothing, so the list still holds the one earlier
        // order.
        view.signals.onClickUsingMagic.Dispatch(0);
        Assert.Single(told);
    }

    /// <summary>
    /// Place 2 is the middle. It is filled on both sides just in the case of two against 201 and
    /// 202, where 102 attacks 202. Otherwise one side lacks it, and Own attacks the first enemy.
    /// Without enemies no order goes out, written here as zeros.
    /// </summary>
    [Theory]
    [InlineData(1, new uint[] { 201, 202 }, Own, 201)] // alone against two
    [InlineData(1, new uint[] { 203 }, Own, 203)]
    [InlineData(2, new uint[] { 201 }, Own, 201)] // with an ally against one
    [InlineData(2, new uint[] { 201, 202 }, Own + 1, 202)]
    [InlineData(2, new uint[0], 0, 0)]
    public void With_nobody_in_the_middle_an_order_is_the_players_own_against_the_first_enemy(uint friends, uint[] enemies, uint attacker, uint target)
    {
        Battle.cacheBattleObject.signalObjData[0].pos = 1;
        for (var i = 0u; i < friends; i++)
            Stand(Own + i, EBattleGroupType.eBattleGroup_Left, i + 1);
        // The area object stands on the enemy's side too, but must never become the target, not
        // even when nobody else is there.
        Stand(Battle.GetAreaObjID(2), EBattleGroupType.eBattleGroup_Right, BattleDefine.BATTLE_MAGIC_POS);
        // The last digit of the id is the place, so 203 stands at 3.
        foreach (var enemy in enemies)
            Stand(enemy, EBattleGroupType.eBattleGroup_Right, enemy % 10);
        var sent = new List<(uint, uint)>();
        Signals.sendOrderCom.AddListener((_, order) => sent.Add((order.idAtker, order.idTarget)));
        new FightMagicMediator().OnClickLastSkill();
        Assert.Equal(target == 0 ? [] : [(attacker, target)], sent);
    }

    [Fact]
    public void Who_comes_back_with_no_skill_left_sees_only_the_last_one()
    {
        Stand(Own, EBattleGroupType.eBattleGroup_Left);
        // The one skill has had all its 5 uses, so nothing is left for the ordinary slots.
        GameInstance.model.battleMagic.AddMagic(Own, new SC_BattleMagicData { idMagicType = 11, ucCurUseTimes = 5, ucMaxUseTimes = 5 });
        var view = new SceneObject("Skills").AddComponent<FightMagicView>();
        (view.bg1, view.bg2) = (view.Owner.AddComponent<Sprite>(), new SceneObject("Foot").AddComponent<Sprite>());
        (view.m_skillInfoGrid, view.m_LastSkillObj) = (new SceneObject("Slots").AddComponent<Grid>(), new SceneObject("Last"));
        var panel = new FightMagicMediator();
        panel.OnCreated(view, []);
        // Showing the panel must be enough to swap the slots for the last skill, since no signal
        // follows.
        panel.OnShow([]);
        Assert.Equal((false, true), (view.m_skillInfoGrid.Owner.ActiveSelf, view.m_LastSkillObj.ActiveSelf));
    }

    [Fact]
    public void What_happens_off_stage_changes_nothing_of_who_is_in_front()
    {
        var panel = MakeInfo(0);
        new FightRoleInfoMediator().OnCreated(panel, []);
        Stand(Own, EBattleGroupType.eBattleGroup_Left).buffGroup.AddBuff(300, 1, false, 0, null);
        Signals.addBuff.Dispatch(Own, 300);
        Signals.updateHp.Dispatch(Own);
        // Gives the panel time to settle before the next change, so that the number read later is
        // not one in passing.
        Host.Step(80);
        // Stands on the same side and place as Own, who is already in front. Nothing sent about
        // this one may reach the panel.
        var waits = Stand(Own + 1, EBattleGroupType.eBattleGroup_Left);
        waits.Hp = 20;
        Signals.updateHp.Dispatch(waits.ID);
        Host.Step(80);
        Assert.Equal("100 / 100", panel.m_hpLabel!.Text);

        waits.buffGroup.AddBuff(302, 1, false, 0, null);
        Signals.addBuff.Dispatch(waits.ID, 302);
        Assert.Equal([300u], Icons(panel));
        // Own has a buff with this same id, so matching by buff alone would take away the wrong
        // icon.
        Signals.removeBuff.Dispatch(waits.ID, 300);
        Assert.Equal([300u], Icons(panel));
        // Even the signal that he has been created must not make the panel fill itself from his
        // buffs.
        Signals.createBattleObj.Dispatch(waits);
        Assert.Equal([300u], Icons(panel));
    }

    /// <summary>
    /// Exactly half already has the second colour, and a fifth has the third. With no health at all
    /// the length is 0, not the result of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(51, 100, 0.51f, "150025")]
    [InlineData(50, 100, 0.5f, "150061")]
    [InlineData(20, 100, 0.2f, "150059")]
    [InlineData(0, 0, 0, "150059")]
    public void Health_shows_by_length_and_colour(uint current, uint most, float length, string sprite)
    {
        var view = MakeInfo(0);
        // No step follows, so without the last argument set the bar must stand at its value at
        // once.
        view.SetHP(current, most, false);
        Assert.Equal((length, sprite, $"{current} / {most}"),
            (view.m_hpBar!.Value, view.m_hpBar.Owner.Find("Foreground")!.GetComponent<Sprite>()!.SpriteName, view.m_hpLabel!.Text));
    }

    [Fact]
    public void Buffs_have_one_icon_each_and_change_what_the_creature_counts_as()
    {
        var fighter = Stand(Own, EBattleGroupType.eBattleGroup_Left);
        // Ties the fighter to the creature row whose attr_1 is 3.
        fighter.m_idEudType = 1;
        var panel = new FightRoleInfoMediator();
        var view = MakeInfo(0);
        panel.OnCreated(view, []);

        foreach (var id in (uint[])[300, 301, 2001, 2002, 7160, 500])
        {
            fighter.buffGroup.AddBuff(id, 1, false, 0, null);
            // Once when it is added, and again when its name has flown here.
            Signals.addBuff.Dispatch(Own, id);
            // The second call for the same buff must find the icon that is already there and not
            // add another.
            panel.AddBuff(Own, id);
        }
        // 301 has no icon and 2002 took the place of 2001. 500 comes last because it shows on the
        // button, which Icons reads after the row.
        Assert.Equal([300u, 2002, 7160, 500], Icons(view));
        Assert.Equal((3u, 0u), (fighter.attrBattleCharacter.removeAttr, fighter.attrBattleCharacter.addAttr));

        // 2002 is there, but it is removed by the id of 2001, whose place it holds. The icon must
        // go by that kind too.
        foreach (var id in (uint[])[2001, 7160])
        {
            fighter.buffGroup.RemoveBuff(id);
            Signals.removeBuff.Dispatch(Own, id);
        }
        Assert.Equal([300u, 500], Icons(view));
        // With those buffs gone the creature counts as what it was.
        Assert.Equal(0u, fighter.attrBattleCharacter.removeAttr);
    }

    /// <summary>
    /// A script may answer with a boolean or a number. Lua itself takes 0 for true, so the number
    /// has to be judged apart.
    /// </summary>
    [Theory]
    [InlineData("true", 1)]
    [InlineData("1", 1)]
    [InlineData("false", 0)]
    [InlineData("0", 0)]
    public void In_the_new_layout_a_script_says_which_buffs_show(string answer, int icons)
    {
        // The version must be in place before the panel is created and asked for an icon.
        PlatformHelp.SdkManager = new SceneObject("platform").AddComponent<NewClient>();
        LuaScriptMgr.Instance.lua.Run($"NewTipBuffMediator = {{ FilterBuff = function() return {answer} end }}");
        Stand(Own, EBattleGroupType.eBattleGroup_Left).buffGroup.AddBuff(300, 1, false, 0, null);
        var (panel, view) = (new FightRoleInfoMediator(), MakeInfo(0));
        panel.OnCreated(view, []);
        panel.AddBuff(Own, 300);
        Assert.Equal(icons, Icons(view).Count());
    }

    /// <summary>
    /// In each case the new buff has the type and sort of the old one. Level 0 and icon "0" draw
    /// nothing, 305 has an effect the panel leaves out, and 501 has no picture for the button; the
    /// old icon must go all the same.
    /// </summary>
    [Theory]
    [InlineData(302, 303, new uint[] { 303 })]
    [InlineData(2001002, 2001103, new uint[] { 2001103 })] // from +2 to -3
    [InlineData(2001002, 2001000, new uint[0])]
    [InlineData(302, 304, new uint[0])] // without a colour
    [InlineData(302, 305, new uint[0])] // not for the panel
    [InlineData(500, 501, new uint[0])] // on the button
    public void A_buff_that_silently_takes_the_place_of_another_takes_that_of_its_icon(uint before, uint after, uint[] icons)
    {
        var buffs = Stand(Own, EBattleGroupType.eBattleGroup_Left).buffGroup;
        var (panel, view) = (new FightRoleInfoMediator(), MakeInfo(0));
        panel.OnCreated(view, []);
        buffs.AddBuff(before, 1, false, 0, null);
        panel.AddBuff(Own, before);
        Assert.Equal([before], Icons(view));
        // The group makes the exchange first; the signal after it names the new buff and then the
        // old one.
        buffs.AddBuff(after, 1, false, 0, null);
        Signals.updateBuff.Dispatch(Own, after, before);
        Assert.Equal(icons, Icons(view));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_lies_over_a_side_shows_beside_it_whichever_camp_it_is(byte camp)
    {
        (Battle.m_curMatchData.heroCamp, Battle.m_curMatchData.enemyCamp) = (camp, (byte)(3 - camp));
        // Side 0 belongs to the player's camp whether that is 1 or 2, so the first panel is the
        // one expected to fill.
        FightRoleInfoView[] panels = [MakeInfo(0), MakeInfo(1)];
        foreach (var panel in panels)
            new FightRoleInfoMediator().OnCreated(panel, []);

        // Who comes back into a battle finds what lies there; the rest comes later.
        var own = Stand(Battle.GetAreaObjID(camp), (EBattleGroupType)camp);
        own.buffGroup.AddBuff(300, 1, false, 0, null);
        // 300 was there before this signal, so the panel has to read it from the group. 7160 comes
        // with a signal of its own, which makes two.
        Signals.createBattleObj.Dispatch(own);
        own.buffGroup.AddBuff(7160, 1, false, 0, null);
        Signals.addBuff.Dispatch(own.ID, 7160);
        Assert.Equal([2, 0], panels.Select(static panel => panel.m_AreaBuffTPGrid!.GetDataProvider()!.getCount()));
        // Putting the same buff on again leaves the count at 2, so the test counts change signals
        // instead. Listening begins after both were added.
        var redrawn = 0;
        panels[0].m_AreaBuffTPGrid!.GetDataProvider()!.DataChangeSignal.AddListener(_ => redrawn++);
        own.buffGroup.AddBuff(7160, 1, false, 0, null);
        Signals.updateBuff.Dispatch(own.ID, 7160, 7160);
        Assert.Equal(1, redrawn);
        // What lies over a side belongs in the area grid and must not appear among the combatant's
        // own buffs.
        Assert.Equal([0, 0], panels.Select(static panel => panel.m_BuffTPGrid!.GetDataProvider()!.getCount()));

        // The group still holds 300 here; the signal alone must take it from the grid, leaving
        // 7160.
        Signals.removeBuff.Dispatch(own.ID, 300);
        Assert.Equal([1, 0], panels.Select(static panel => panel.m_AreaBuffTPGrid!.GetDataProvider()!.getCount()));
    }

    [Fact]
    public void Who_leaves_a_battle_while_choosing_finds_no_old_seconds_in_the_next()
    {
        var view = new SceneObject("Wait").AddComponent<FightWaitView>();
        view.m_QVDownTime = view.AddComponent<QVDownTime>();
        view.m_TimeOutLabel = new SceneObject("Seconds", view.Owner).AddComponent<Label>();
        view.Init();
        view.Show([]);
        view.StartTimeDown(20);
        // At 60 steps to the second, eleven seconds leave 9 of the 20, and the seconds are on
        // show.
        Host.Step(60 * 11);
        Assert.True(view.m_TimeOutLabel.Owner.ActiveSelf);
        // Hiding has to end the running countdown as well as take the view away.
        view.Hide(EHideType.eReturn, false);
        Host.Step(5);

        view.Show([]);
        // No new countdown was started, so if the seconds appear now, the old one is still
        // running.
        Host.Step(60);
        Assert.False(view.m_TimeOutLabel.Owner.ActiveSelf);
    }

    /// <summary>
    /// Makes a combatant with full health, enters it in the battle model and then puts it on stage.
    /// Own alone belongs to the player; friends such as Own + 1 have the same foreign owner as the
    /// enemies. Without a place it stands in the middle.
    /// </summary>
    private static BattleEudemon Stand(uint id, EBattleGroupType group, uint place = 2)
    {
        var fighter = new BattleEudemon
        {
            ID = id,
            m_BelongID = id == Own ? Hero : 10001,
            MaxHp = 100,
            Hp = 100,
            curBattlePos = new BattlePosInfo(group, place, 1),
        };
        Battle.GetAllObject().Add(id, fighter);
        BattleDisplayerMgr.instance.AppearCharacter(fighter, false);
        return fighter;
    }

    /// <summary>
    /// Builds a role panel by hand for side 0 or 1. The front of the bar must be a child named
    /// Foreground, because the health test looks it up by that name.
    /// </summary>
    private static FightRoleInfoView MakeInfo(byte side)
    {
        var owner = new SceneObject("Info");
        var bar = new SceneObject("Bar", owner);
        var front = new SceneObject("Foreground", bar).AddComponent<Sprite>();
        var (row, area) = (new SceneObject("Row", owner), new SceneObject("Area", owner));
        var view = owner.AddComponent<FightRoleInfoView>();
        (view.m_Pos, view.m_hpBar, view.m_hpLabel) = (side, bar.AddComponent<ProgressBar>(), new SceneObject("Number", owner).AddComponent<Label>());
        view.m_hpBar.Foreground = front;
        (view.m_BuffGrid, view.m_BuffTPGrid) = (row.AddComponent<QVUIGrid>(), row.AddComponent<QVGrid>());
        (view.m_AreaBuffGrid, view.m_AreaBuffTPGrid) = (area.AddComponent<QVUIGrid>(), area.AddComponent<QVGrid>());
        // The pattern for the row's icons has no parent, so Icons, which searches below the view,
        // does not count it. The area grid gets none, as tests read just its data.
        var cell = view.m_BuffTPGrid.itemRenderObj = new SceneObject("Cell");
        cell.AddComponent<BuffObjWidget>();
        cell.AddComponent<BuffItemRender>();
        view.m_ExceBtn = new SceneObject("Special", owner).AddComponent<BuffObjWidget>();
        // Starts hidden, so Icons passes over it until a buff is shown on it.
        view.m_ExceBtn.Owner.SetActive(false);
        return view;
    }

    /// <summary>What the combatant's row shows, then its button.</summary>
    private static IEnumerable<uint> Icons(FightRoleInfoView view) =>
        view.Owner.GetComponentsInChildren<BuffObjWidget>().Where(static icon => icon.Owner.ActiveSelf).Select(static icon => icon.id);

    /// <summary>
    /// Empties the list first, so that a step answers just for its own movements. Their order
    /// counts, and with no bars named nothing may move.
    /// </summary>
    private void Expect(Action happens, params string[] bars)
    {
        told.Clear();
        happens();
        Assert.Equal(bars, told);
    }
}
