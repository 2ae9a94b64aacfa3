/*
 * Swaps the fighter on one place for another. When the timer set in Enter runs out, Breathe starts
 * Change, which waits in turn for the handlers before, the leaving, the handlers between, the
 * entrance and the handlers after, and then ends the action. The moves themselves are done by
 * AppearBattleCharacter; the routines here find the character and its team, and show the tips.
 */
using System.Collections;

namespace Game;

/// <summary>Whoever stands on the place leaves it, and the new combatant enters.</summary>
public sealed class Battle_CreateObj(BattleAction_Create owner) : BattleActionState<BattleAction_Create>(EStateId.esBattle_Create_Object, owner)
{
    private const uint SelfEnters = 201000;
    private const uint OtherEnters = 201001;
    private const uint SelfLeaves = 201002;
    private const uint OtherLeaves = 201003;
    private const uint NpcChallenges = 410115;
    private const uint OtherSideName = 300001;

    private readonly TimeCalc mTimeCalc = new();

    private static BattleModel Battle => GameInstance.model.battle;

    public override void Enter(object?[] args)
    {
        ShowStep("创建精灵");
        mTimeCalc.BeginTimeCalc(0, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (mTimeCalc.CountTime(deltaTime))
            Lifetimes.Battle.Start(Change());
    }

    public override void Exit() => AddStep("\n创建精灵 完成");

    private static string Colored(string? text, BattleCharacter character) => ColorHelper.AppendColor(text ?? "", character.TeamColor);

    private IEnumerator Change()
    {
        AddStep("\n下场前");
        yield return Lifetimes.Battle.Start(m_Owner.PreHandlerAll());
        AddStep(Done);
        AddStep("\n离场");
        // With no place or nobody on it, null is passed on; RemoveEudemon then waits one frame and
        // the sequence continues.
        yield return Lifetimes.Battle.Start(RemoveEudemon(m_Owner.Place is { } place ? Stage.GetBattleObject(place) : null));
        AddStep(Done);
        AddStep("\n上场前");
        yield return Lifetimes.Battle.Start(m_Owner.StartHandlerAll());
        AddStep(Done);
        AddStep("\n创建");
        yield return Lifetimes.Battle.Start(AppearEudemon());
        AddStep(Done);
        AddStep("\n上场后");
        yield return Lifetimes.Battle.Start(m_Owner.EndHandlerAll());
        AddStep(Done);
        m_Owner.ActionEnd();
    }

    private static IEnumerator RemoveEudemon(BattleCharacter? leaving)
    {
        if (leaving is null)
        {
            yield return null;
            yield break;
        }
        if (Battle.GetObjectDataByID(leaving.ID)?.belongObj is not { } team)
        {
            Log.Write(LogLevel.ERROR, "RemoveEudemon sod == null || sod.belongObj == null id = {0}", [leaving.ID]);
            yield break;
        }
        // One that leaves with no Hp gets no farewell tip. The tip is chosen by isSelf, while the
        // side for the exit comes from comparing the camp with the hero's group.
        if (leaving.Hp > 0)
            Tip(team.isSelf ? SelfLeaves : OtherLeaves, BattleHelper.GetTeamColorName(leaving), Colored(team.trainerName, leaving));
        yield return Lifetimes.Battle.Start(AppearBattleCharacter.DisAppearEudemon(leaving, team.ucCamp == Battle.GetHeroGroup()));
        yield return null;
    }

    private IEnumerator AppearEudemon()
    {
        // The character is taken from the battle model; the stage is asked for it only after the
        // entrance, to see whether it arrived.
        if (m_Owner.curObj is not { } entering || Battle.GetBattleObjectByID(entering.idRole) is not { } character)
            yield break;
        if (entering.belongObj is not { } team)
        {
            Log.Write(LogLevel.ERROR, "AppearEudemon sod == null || sod.belongObj == null id = {0}", [character.ID]);
            // Without a team the camp can't be compared, so the character is put on stage at once,
            // as one of the hero's side.
            AppearBattleCharacter.AppearEudemonImmediately(character, true);
            yield break;
        }
        Announce(character, team);
        var isHeroCamp = team.ucCamp == Battle.GetHeroGroup();
        // True without a round, or when the round has no further creation from the next count on.
        // The entrance uses it to decide whether the camera is reset.
        var isLast = m_Owner.curBattleRound is not { } round || !round.IsHaveBattleAction<BattleAction_Create>(round.GetCurrentCount() + 1);
        yield return Lifetimes.Battle.Start(
            AppearBattleCharacter.AppearEudemon(character, m_Owner.isEachFirstCreate, team, team.modelID, isLast, isHeroCamp));
        // An entrance that broke off must not leave the battle without its fighter.
        if (Stage.GetBattleObjectByID(character.ID) is null)
            AppearBattleCharacter.AppearEudemonImmediately(character, isHeroCamp);
    }

    private static void Announce(BattleCharacter character, SC_SingleBattleObjectData team)
    {
        var (name, trainer) = (Colored(character.Name, character), Colored(team.trainerName, character));
        // One's own side is announced whatever its appearType; for others only NPC and Player get
        // a tip, so wild creatures and bosses pass in silence here.
        if (team.isSelf)
        {
            Tip(SelfEnters, name, trainer);
            return;
        }
        if (team.appearType is not (EudAppearType.NPC or EudAppearType.Player))
            return;
        var mode = (MODE_BATTLE)Battle.BattleMode;
        if (mode == MODE_BATTLE.MODE_BATTLE_NPCBATTLE)
        {
            Tip(NpcChallenges, trainer);
            return;
        }
        // An NPC in either of these two modes is announced under the general side name: in
        // MODE_BATTLE_PVPSTEP an NPC gets text 300001, while a Player there keeps the trainer's
        // name.
        var isNameless = team.appearType == EudAppearType.NPC
            && mode is MODE_BATTLE.MODE_BATTLE_PVPSTEP or MODE_BATTLE.MODE_BATTLE_PVPCLASSICAL;
        Tip(OtherEnters, name, isNameless ? QVScene.TextOf(OtherSideName) : trainer);
    }
}
