/*
 * Closes the selection window in a coroutine that sends the hide signal, waits for the hide tween
 * and only then switches the scene to the town. The overrides give the shared base what differs
 * here: the row spacing, the text about rewards owned before and the offset of the rewards.
 */
using System.Collections;

namespace Game;

/// <summary>Leads through the selection window, which lies over a stage of the town.</summary>
public class LuckyDrawSelectMediator() : DrawWindowMediator<LuckyDrawSelectView, LuckyDrawSelectViewSignal>(185)
{
    private const uint Town = 1010600;
    private const uint OwnedBefore = 505013;

    protected override float RowStep => 1.3f;

    public override void Close() => CoroutineManager.StartCoroutine(CloseSteps());

    public override void EnterIntoSkillBag() =>
        GameInstance.signals.commanUI.HideAndLoad.Dispatch(EUIPanel.eLuckyDrawSelect, EUIPanel.eMagicBag, [EUIPanel.eLuckyDrawSelect]);

    /// <summary>
    /// A comma follows each name, the last one too, before the joined names and the dust go into
    /// the configured text.
    /// </summary>
    protected override string Tell(IEnumerable<string> names, long dust) =>
        StringHelper.Format(StringHelper.GetCfgStringContent(OwnedBefore), [string.Concat(names.Select(static name => $"[FFFF00FF]{name}[-], ")), dust]);

    protected override void Centre(LuckyDrawSelectView view, int count)
    {
        // Up to kVerNum rewards the offset isn't touched here.
        if (count > kVerNum)
            view.SetRewardUiOffset((kVerNum - 1) * Step / 2, -Step);
    }

    private static IEnumerator CloseSteps()
    {
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eLuckyDrawSelect);
        yield return CoroutineManager.StartCoroutine(GameInstance.ui.WaiteHideTweenComplete(EUIPanel.eLuckyDrawSelect));
        GameInstance.signals.scene.switchScene.Dispatch(Town, false);
    }
}
