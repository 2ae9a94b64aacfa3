/*
 * Starts one tween from the object's local position on start, at once or after delayTime seconds.
 */
using System.Collections;

namespace Game;

/// <summary>Moves a part of an effect once, some way in one direction.</summary>
public class QVEffectAutoMove : Component
{
    [Stored] public float totalTime;
    [Stored] public float delayTime;
    [Stored] public Vector3 dir = Vector3.Forward;
    [Stored] public float mDis;

    protected override void OnStart()
    {
        if (delayTime != 0)
            StartRoutine(MoveLater());
        else
            Move();
    }

    private IEnumerator MoveLater()
    {
        yield return Wait.Seconds(delayTime);
        Move();
    }

    /// <summary>
    /// Only the direction of dir counts: (0, 0, 5) with mDis 3 moves the object 3 along z.
    /// </summary>
    private void Move() => Tweens.MoveLocal(Owner, Owner.LocalPosition + dir.Normalized * mDis, totalTime);
}
