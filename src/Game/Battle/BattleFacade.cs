/*
 * Wires up the battle feature. Init fetches the service and must run before Startup, which
 * initialises it, registers the panels with their mediators and maps battle signals to command
 * types. From then on the phases are driven by dispatching those signals, so GameInstance's ui,
 * signals and model must exist before Startup.
 */
namespace Game;

/// <summary>Battles: which command plays which phase.</summary>
public class BattleFacade : QVFacade
{
    private BattleService m_BattleService = null!;

    public override void Init() => m_BattleService = BattleService.instance;

    public override void Startup()
    {
        Log.Write(LogLevel.INFO, "==========>>>初始化战斗模块", null);
        m_BattleService.Init();

        var panels = GameInstance.ui;
        panels.RegiestUI(EUIPanel.eNPCTrainer, new NPCTrainerAppearMediator(), EUIAnchor.eCenter, 0);
        // The id is read once, so the setting and client version behind FightPanel must be known
        // by now. The mask has the single bit of the static battle mode set.
        panels.RegiestUI(BattleDefine.FightPanel, new FightUIMediator(), EUIAnchor.eCenter, 1 << UI_MODE.UI_MODE_STATIC_BATTLE);
        panels.RegiestUI(EUIPanel.eFightUITipAttr, new FightTipAttrMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eFightUITipBuff, new FightTipBuffMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eFightUITipMagic, new FightTipMagicMediator(), EUIAnchor.eCenter, 0);
        panels.RegiestUI(EUIPanel.eFightWait, new FightWaitMediator(), EUIAnchor.eTop, 0);
        panels.RegiestUI(EUIPanel.eFightSetting, new FightSettingMediator(), EUIAnchor.eCenter, 0);

        var signals = GameInstance.signals.battle;
        commandMap.Map<BattleStartComand>(signals.battleStart);
        commandMap.Map<BattlePhaseFirstComand>(signals.battlePhaseFirst);
        commandMap.Map<BattlePhaseRoundStartComand>(signals.battlePhaseStart);
        commandMap.Map<SendOrderComComand>(signals.sendOrderCom);
        commandMap.Map<BattlePhasePlayComand>(signals.battlePhasePlay);
        commandMap.Map<BattlePhaseStatusPlayComand>(signals.battlePhaseStatusPlay);
        commandMap.Map<BattlePhaseRoundWaitBeforeEndComand>(signals.battlePhaseRoundWaitBeforeEnd);
        commandMap.Map<BattlePhaseRoundPassivityChangeEudCancelComand>(signals.battlePhaseRoundPassivityChangeEudCancel);
        commandMap.Map<BattlePhaseRoundBeforeEndComand>(signals.battlePhaseRoundBeforeEnd);
        commandMap.Map<BattleEndComand>(signals.battleEnd);
        commandMap.Map<CreateBattleCharacterCommand>(signals.createBattleObj);
        // Hands Undo the same command map that the creating command is mapped on. Each Startup
        // adds another handler, so a second run would undo every dismissed character twice.
        GameInstance.model.battle.Dismissed += character => CreateBattleCharacterCommand.Undo(character, commandMap);
    }
}
