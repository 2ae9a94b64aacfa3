/*
 * Handles the arrival of a combatant by id: its skills in one id range are locked until the next
 * round and given a tip, then a Lua hook gets the same arguments.
 */
namespace Game;

/// <summary>A combatant has come on stage. Skills of the first moment can be used from the next round on.</summary>
public class AppearBattleCharacterCommand : Command
{
    private const uint FirstWaitingSkill = 1127900;
    private const uint WaitingSkills = 100;
    private const uint WaitTip = 200010;

    public override void GetHandle(object?[] args)
    {
        if (args is [uint id, ..])
        {
            Log.Write(LogLevel.INFO, BattleDefine.LogName, "出现精灵 cID = {0}", [id]);
            if (GameInstance.model.battle.GetBattleObjectByID(id) is null)
            {
                Log.Write(LogLevel.ERROR, BattleDefine.LogName, "找不到要出现的精灵 cID = {0}", [id]);
                return;
            }
            if (GameInstance.model.battleMagic.GetMagicList(id) is not { } skills)
                return;
            // Id 1127999 gives 99 and is taken, 1128000 gives 100 and is not.
            foreach (var skill in skills.Values.Where(static skill => skill.idMagicType - FirstWaitingSkill < WaitingSkills))
            {
                // During round 3 this yields 4; the result is at least 1.
                skill.enbleRountIndex = Math.Max(1, GameInstance.model.battle.curRoundID + 1);
                if (GameInstance.strConfgis.cfgStringMgr.GetConfig(WaitTip)?.Content is { } tip)
                    skill.unabledTip = tip;
            }
        }
        // Also reached when the arguments hold no id, but not after the early returns above.
        LuaHook.Call("LuaAppearBattleCharacterCommand.GetHandle", this, args);
    }
}
