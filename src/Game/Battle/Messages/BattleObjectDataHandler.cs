/*
 * Receives the teams of a battle, which may be spread over several messages, and collects them in
 * the battle model's cacheBattleObject. HandPackage passes the body to Read, which parses it,
 * stores the round data and hands each team to Add to be completed from the match data. Only the
 * message whose step is TeamsComplete goes on to StartFight, which needs all the teams, because
 * formations and places depend on how many there are.
 */
namespace Game;

/// <summary>Message 1310: the teams of a battle. The last of these messages leads to the battle's scene.</summary>
public sealed class BattleObjectDataHandler : IPacketHandler
{
    private const short TeamsComplete = 2;
    private const string SpareTeamColor = "FFFFFF";

    // Formations of several teams begin here; a duel has the first, and its teams stand in the middle of their sides.
    private const uint DuelFormation = 100;
    private const uint DuelPlace = 2;

    private static BattleModel battle => GameInstance.model.battle;

    public void HandPackage(NetPacket packet)
    {
        try
        {
            Read(packet.Bytes);
        }
        catch (EndOfStreamException)
        {
            // Nobody would lead the player on.
            battle.GiveUp();
            throw;
        }
    }

    private void Read(ByteBuffer body)
    {
        var step = body.readShort();
        // Tuple elements are evaluated from left to right, so this order is the order of the
        // values in the body.
        var (scene, round, maxRound) = (body.readUint(), body.readUint(), body.readUint());
        // All teams are parsed before the model is touched, so a body that ends early leaves no
        // half-read message in the cache.
        var teams = new List<SC_SingleBattleObjectData>();
        for (var left = body.readByte(); left > 0; left--)
            teams.Add(SC_SingleBattleObjectData.Read(body));

        var data = battle.cacheBattleObject;
        data.battleSceneID = scene;
        battle.curRoundID = (int)round;
        battle.IsFirstSendOrder = round == 0;
        battle.maxRound = maxRound;
        for (var i = 0; i < teams.Count; i++)
        {
            // A team whose index in this message is past the end of the colour list gets the spare
            // colour.
            teams[i].teamColor = GameBattleConfig.TeamColorList.ElementAtOrDefault(i) ?? SpareTeamColor;
            Add(teams[i]);
        }
        // Add may set isSelf from the match data, so the search has to come after the loop. It
        // also finds a team that an earlier message brought.
        if (data.signalObjData.Find(static team => team.isSelf) is { } own)
            GameInstance.hero.group = (EBattleGroupType)own.ucCamp;

        if (step != TeamsComplete)
            return;
        if (GameInstance.confgis.cfgSceneInfoMgr.GetConfig(scene) is null)
        {
            Log.Write(LogLevel.WARN, BattleDefine.LogName, "The battle is fought in the scene {0}, which doesn't exist", [scene]);
            battle.GiveUp();
            return;
        }
        GameInstance.scene.processText = 465023;
        StartFight(scene);
        Tell($"战斗角色数据下发完成，并进入{scene}地图");
    }

    /// <summary>Gives every team its place and goes to where they fight.</summary>
    public void StartFight(uint sceneId)
    {
        GameInstance.objectManager.AddAllRemoveFlag();
        GameInstance.scene.processText = 465026;

        var data = battle.cacheBattleObject;
        var teams = data.signalObjData;
        var isDuel = teams.Count == 2;
        foreach (var side in teams.GroupBy(static team => team.ucCamp == battle.GetHeroGroup()))
        {
            var first = side.Min(static team => team.serPos);
            foreach (var team in side)
            {
                // With two teams in each camp, every team gets formation 102. If the serPos values
                // on one side are 3 and 4, first is 3 and the places become 1 and 2.
                team.formationID = isDuel ? DuelFormation : DuelFormation + (uint)data.GetDataCountByCamp(team.ucCamp);
                team.pos = isDuel ? DuelPlace : (uint)(team.serPos - first + 1);
            }
        }
        battle.LoadRing(sceneId);
    }

    private static void Add(SC_SingleBattleObjectData team)
    {
        foreach (var participant in battle.m_curMatchData.signalMatchDatas.Where(participant => participant.idRole == team.ownerID))
        {
            team.trainerName = participant.name;
            team.modelID = participant.dwLookface;
            // The |= keeps a flag that is already set on the team, even when the participant isn't
            // marked as self.
            team.isSelf |= participant.isSelf;
            team.appearType = participant.appearType;
        }
        if (battle.Battle_Type != BattleModel.OwnBattle)
            team.ImmediatelyEud = team.idFightEud;

        foreach (var combatant in team.signalObjData)
        {
            // What was seen carries over only when the player has rejoined and the model already
            // knows the combatant; otherwise the flag is false.
            combatant.HasBeenSeen = battle.Battle_Type == BattleModel.Rejoined && battle.GetBattleObjectByID(combatant.idRole) is { HasBeenSeen: true };
            foreach (var skill in combatant.tMagicInfo.Values)
            {
                Log.Write(LogLevel.INFO, skill.ToString(), null);
                GameInstance.model.battleMagic.AddMagic(combatant.idRole, skill);
            }
            Tell(combatant.ToString());
        }
        Tell(team.ToString());
        battle.cacheBattleObject.signalObjData.Add(team);
    }

    private static void Tell(string text) => Log.Write(LogLevel.INFO, BattleDefine.LogName, text, null);
}
