namespace Game;

// What becomes of the received actions.
public partial class BattleModel
{
    /// <summary>Makes the result that a record of an action stands for.</summary>
    public SkillEffectData_Base? AddSkillEffectToBattleAction(
        PB_One_EffectData effect, SC_SingleBattleAction action, BattleActionBase target, BattleMagicInfo? skill, byte kind,
        List<PB_One_EffectData> source) => throw new NotSupportedException("The results of battle actions are not built yet");
}
