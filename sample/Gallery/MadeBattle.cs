namespace Sample.Gallery;

/// <summary>
/// A battle without a server: two strays in the ring, of which one uses what it is told to. The client hears of it by the
/// messages of real battles, as somebody who watches, so it never answers.
/// </summary>
public sealed class MadeBattle
{
    private const uint Keeper = 1000001;
    private const uint Rival = 1000002;
    private const uint Near = 101;
    private const uint Far = 201;
    private const uint Ring = 1000003;
    private const uint Life = 100000;
    private const int Strike = -120;
    private const byte Round = 1;
    private const uint DuelFormation = 100;

    // kinds of records, with what their status means
    private const ushort Hit = 1;
    private const ushort Status = 20;
    private const ushort Catch = 30;
    private const uint Normal = 2;
    private const uint Healing = 3;
    private const ushort WholeRing = 3;
    private const ushort Whole = 100;

    private const uint Catches = 1;
    private const uint PaperLantern = 610001;

    private bool isOpen;

    public CfgEudemonBase NearStray { get; private set; } = null!;

    public CfgEudemonBase FarStray { get; private set; } = null!;

    /// <summary>Something of the last skill is still to be seen.</summary>
    public bool IsPlaying => !BattleDisplayerMgr.instance.IsEnd();

    private static BattleModel Battle => GameInstance.model.battle;

    /// <summary>The two come into the ring at once. Those of an earlier battle leave.</summary>
    public void Open(CfgEudemonBase near, CfgEudemonBase far) => Open([near], [far]);

    /// <summary>One to three on either side; the first use what they are told to.</summary>
    public void Open(IReadOnlyList<CfgEudemonBase> near, IReadOnlyList<CfgEudemonBase> far)
    {
        Close();
        (NearStray, FarStray) = (near[0], far[0]);
        new MadeMessage(1148).U16(4).U32(Keeper, 0, 8, 0).U8(2)
            .U32(Keeper, 1).Text("Ash").U8(1).U32(0, 0, 0)
            .U32(Rival, 1).Text("Wren").U8(2).U32(0, 0, 0).Arrive();
        // More teams seem to follow: the last message would lead to the ring's own scene.
        var teams = new MadeMessage(1310).U16(1).U32(0, 1, 40).U8(2);
        AddTeam(teams, Keeper, Near, near, 1);
        AddTeam(teams, Rival, Far, far, 2);
        teams.Arrive();
        foreach (var team in Battle.cacheBattleObject.signalObjData)
            (team.formationID, team.pos) = (DuelFormation, 2);

        Battle.StartInitData();
        Battle.FighterInit();
        Battle.StartAppearImmediatelyEudemon();
        foreach (var other in Battle.GetAllObjectList().Where(static one => one is BattleEudemon && one.ID is not (Near or Far)))
        {
            other.curBattlePos = new BattlePosInfo(other.curBattlePos!.Group, other.ID % 100 == 2 ? 1u : 3, DuelFormation);
            AppearBattleCharacter.AppearEudemonImmediately(other, other.ID < Far);
        }
        Battle.IsBattleIng = isOpen = true;
        GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFly, null);
        CoroutineManager.StartCoroutine(BattleHelper.ResetCamera());
    }

    public void Close()
    {
        if (!isOpen)
            return;
        isOpen = false;
        Battle.LeaveFight();
        Battle.Reset();
        Battle.curBattleRoundList.Clear();
        BattleDisplayerMgr.instance.DestoryGrid();
    }

    /// <summary>One of the two uses a skill or an item on the other, or on itself if the skill is of that kind.</summary>
    public void Play(CfgMagicBase skill, bool isByFar)
    {
        var item = GameInstance.confgis.cfgSkillBookMgr.GetConfig(skill.id);
        var (user, foe) = isByFar ? (Far, Near) : (Near, Far);
        var target = (bMagicTarget)skill.target is bMagicTarget.Self or bMagicTarget.SelfSingle or bMagicTarget.Weather ? user : foe;
        Recover();

        var use = new MadeMessage(1042).U8(Round).U32(item != null ? 3u : 1, user).U8(1).U32(target, skill.id).U16(0).U16(0);
        var strikes = skill.power == 0 ? 0 : skill.data1type == 1 ? skill.data1 : 1;
        if (item?.effect_type_1 == Catches)
        {
            // Brass holds.
            use.U8(1);
            AddRecords(use, item.id == PaperLantern ? new Record(Catch, target, item.id, 0, user, 2) : new Record(Catch, target, item.id, 1, user, 3));
        }
        else
        {
            use.U8((byte)strikes);
            for (var i = 0; i < strikes; i++)
                AddRecords(use, new Record(Hit, target, Normal, Strike, user, Whole));
        }

        var after = new List<Record>();
        if (skill.target_status1 != 0)
            after.Add(skill.target == (uint)bMagicTarget.Weather
                ? new Record(Status, Ring, skill.target_status1, 1, user, WholeRing) : new Record(Status, target, skill.target_status1, 1, user));
        if (skill.self_status1 != 0)
            after.Add(new Record(Status, user, skill.self_status1, 1, user));
        if (skill.recovery_hp != 0)
            after.Add(new Record(Hit, user, Healing, -Strike, user, Whole));
        AddRecords(use, [.. after]);
        use.Arrive();
        new MadeMessage(1041).U16((ushort)EBattlePhase.eSPhase_Play).Arrive();
    }

    /// <summary>Whatever the last skill left behind is over.</summary>
    private static void Recover()
    {
        BattleDisplayerMgr.instance.Reset();
        Battle.curBattleRoundList.Clear();
        Battle.curRoundID = Round;
        foreach (var character in Battle.GetAllObject().Values)
        {
            foreach (var buff in character.buffGroup.m_ExistBuff.Values.Select(static held => held.BuffId).ToList())
                character.buffGroup.RemoveBuff(buff);
            character.Hp = character.MaxHp;
            character.visible = true;
            character.Position = BattleDisplayerMgr.instance.GetFighterPos(character.ID);
        }
    }

    private static void AddTeam(MadeMessage message, uint owner, uint first, IReadOnlyList<CfgEudemonBase> strays, byte camp)
    {
        message.U32(owner, first).U8((byte)strays.Count);
        for (var i = 0; i < strays.Count; i++)
        {
            message.U32(first + (uint)i).Text(strays[i].name).U32(0, strays[i].id, strays[i].lookface_id).U8(camp, 2).U32(Life, Life).U16(20).U32(0, 0)
                .U32(0, 0).Text("").U32(0).U8(0).U32(0, 0).U8(0, 0);
        }
    }

    private static void AddRecords(MadeMessage message, params ReadOnlySpan<Record> records)
    {
        message.U16((ushort)records.Length);
        foreach (var record in records)
            message.U16(record.Kind).U32(record.Target, record.Status).U16(record.Sort).U32((uint)record.Data, record.Causer).Text("");
    }

    private readonly record struct Record(ushort Kind, uint Target, uint Status, int Data, uint Causer, ushort Sort = 0);
}
