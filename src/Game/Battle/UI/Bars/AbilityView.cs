using System.Collections;

namespace Game;

/// <summary>The name of an ability that takes effect: it slides in from the side, stays a moment and goes.</summary>
public class AbilityView : UIBaseView<AbilityViewSignal>
{
    private const float ShownSeconds = 2;

    [Stored] public SceneObject? AbilityObj;
    [Stored] public Label? skillName;

    /// <summary>Where the plate waits out of sight.</summary>
    public float localXXX;

    public int appearTime;

    private Routine? stay;

    public override bool Init()
    {
        base.Init();
        // Another ability may take effect while the plate is out.
        localXXX = AbilityObj.Alive()?.LocalPosition.x ?? 0;
        return true;
    }

    public override void Hide(byte hideType, bool isDestory)
    {
        base.Hide(hideType, isDestory);
        Lifetimes.Battle.Stop(stay);
        if (AbilityObj.Alive() is not { } plate)
            return;
        Tweens.Kill(plate);
        plate.LocalPosition = plate.LocalPosition with { x = localXXX };
    }

    public void SetName(string name) => skillName.Alive()?.Text = name;

    public void Appear(float x, int seconds)
    {
        if (AbilityObj.Alive() is not { } plate)
            return;
        appearTime = seconds;
        Lifetimes.Battle.Stop(stay);
        Tweens.Kill(plate);
        Tweens.MoveLocalX(plate, x, seconds).OnComplete(DisAppear);
    }

    public void DisAppear() => stay = Lifetimes.Battle.Start(Leave());

    private IEnumerator Leave()
    {
        yield return Wait.Seconds(ShownSeconds);
        if (AbilityObj.Alive() is { } plate)
            Tweens.MoveLocalX(plate, localXXX, appearTime);
    }
}
