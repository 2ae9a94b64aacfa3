/*
 * Stops the sequence, then dispatches BattleAnimationEnd, and only afterwards hides and destroys
 * the stage, so listeners are called while it still exists.
 */
namespace Game;

/// <summary>Ends the sequence of a battle and removes its stage.</summary>
public class BattleEnd : TimelineEvent
{
    [Stored] public SceneObject? m_CutSceneObj;

    public override void FireEvent() => actionBattleAnimationEnd();

    public void actionBattleAnimationEnd()
    {
        Sequence?.Stop();
        SequencerModel.instance.signals.BattleAnimationEnd.Dispatch();
        battleAnimationEnd();
    }

    public void battleAnimationEnd()
    {
        // Without a living stage there is nothing to remove.
        if (m_CutSceneObj.Alive() is not { } stage)
            return;
        stage.SetActive(false);
        stage.Destroy();
    }
}
