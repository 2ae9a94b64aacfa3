namespace Game;

/// <summary>A state in which a battle action is shown. The fight screen can list its steps.</summary>
public abstract class BattleActionState<T>(EStateId id, T owner) : QVState<T>((int)id, owner) where T : BattleActionBase
{
    protected const string Done = " 完成";

    protected static BattleDisplayerMgr Stage => BattleDisplayerMgr.instance;

    protected static void ShowStep(string text) => FightUIManage.instance.FightShowStepText = text;

    protected static void AddStep(string text) => FightUIManage.instance.FightShowStepText += text;

    /// <summary>Shows a tip beside the action; several wait for one another.</summary>
    protected static void Tip(uint textId, params object?[] args) => Lifetimes.Battle.Start(PopupHelper.ShowBattleTipQueue(textId, args));

    protected void Become(EStateId next) => machine!.TranslateToState((int)next, []);
}
