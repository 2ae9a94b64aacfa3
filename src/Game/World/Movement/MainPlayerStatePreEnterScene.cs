/*
 * Plays an effect at the hero's position, waits two seconds, then announces the scene choice with
 * the two numbers given on entry and returns him to the idle state.
 */
using System.Collections;

namespace Game;

/// <summary>The hero vanishes in an effect before the choice of a scene opens. Nothing interrupts that.</summary>
public sealed class MainPlayerStatePreEnterScene(MainPlayer owner) : MainPlayerStateBase(EStateId.esPreEnterScene, owner)
{
    private const uint TransEffect = 900015;

    private int mIndex;
    private int mHardLevel;

    public override void Enter(object?[] args)
    {
        (mIndex, mHardLevel) = ((int)args[0]!, (int)args[1]!);
        CoroutineManager.StartCoroutine(OpenChoice());
    }

    /// <summary>
    /// Does not pass events on to the base class, so its default reactions are off during the wait.
    /// </summary>
    public override bool OnEvent(int evt, object?[] args) => false;

    private IEnumerator OpenChoice()
    {
        new QVG3dEffect(TransEffect).Position = m_Owner.Position;
        yield return Wait.Seconds(2);
        // Sent before the state changes, so listeners run while this state is still current.
        EventManager.instance.SendEvent(EEvent.SelectScene_ChooseScene, mIndex, mHardLevel);
        m_Owner.ChangeState((int)EStateId.esMainPlayerNone, []);
    }
}
