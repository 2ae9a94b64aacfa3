/*
 * HandPackage reads round and kind and leaves the rest to AddBattleAction, which a caller that has
 * already read those two can use directly. There the body becomes a BattleActionMessage, a skill's
 * own line is added, and the parts that Split returns go to the battle model in order.
 */
namespace Game;

/// <summary>Message 1042: the server's account of one battle action.</summary>
public sealed class BattleDataHandler : IPacketHandler
{
    public void HandPackage(NetPacket packet)
    {
        var body = packet.Bytes;
        AddBattleAction(body, body.readByte(), body.readUint());
    }

    public void AddBattleAction(ByteBuffer body, byte round, uint kind)
    {
        var message = BattleActionMessage.Read(body, round, kind);
        var action = message.Action;
        GameInstance.locaLogManager.WriteFile("battleData = {0}, {1}, {2}", round, kind, action.attackID);
        // Only for skills, since a catch carries an item's type in magic. The line must be in
        // Start before Split attaches that list.
        if (kind == (uint)BATTLE_ACTION.BATTLE_ACTION_SKILL
            && CreateUseMagicSuccDesc(action.magic, action.mainTargerID, action.attackID) is { } description)
        {
            message.Start.Add(description);
        }
        // Asked first, so that the long text of the message is built only when it will be written.
        if (Log.Passes(LogLevel.INFO))
            Log.Write(LogLevel.INFO, BattleDefine.LogName, $"接收到战斗表现数据{message}", null);

        // Counts the parts from 0, whereas doubleHitIndex counts from 1.
        var hit = 0u;
        foreach (var part in message.Split())
            GameInstance.model.battle.AddSingleBattleAction(part, BattleDisplayerMgr.instance, hit++);
    }

    /// <summary>The line that a skill's own text makes of its use, if it has one.</summary>
    public PB_One_EffectData? CreateUseMagicSuccDesc(uint magicId, uint targetId, uint attackId)
    {
        if (GameInstance.confgis.cfgMagicBaseMgr.GetConfig(magicId) is not { } skill)
        {
            Log.Write(LogLevel.ERROR, $"找不到技能id = {magicId}", null);
            return null;
        }
        // An AddDesc of 0 means that the skill has no such line, which is no error; only an
        // unknown skill is logged.
        if (GameInstance.confgis.cfgMagicEffectMgr.GetConfig(skill.effect_id) is not { AddDesc: not 0 } effect
            || GameInstance.strConfgis.cfgStringMgr.GetConfig(effect.AddDesc) is not { } text)
        {
            return null;
        }
        return new PB_One_EffectData
        {
            EffectType = ECOM_EFFECT_TYPE.MSG_EFFECT_Text,
            szMsg = StringHelper.Format(text.Content, [NameOf(attackId), NameOf(targetId), skill.name]),
        };
    }

    private static string NameOf(uint id) => BattleHelper.GetTeamColorName(GameInstance.model.battle.GetBattleObjectByID(id));
}
