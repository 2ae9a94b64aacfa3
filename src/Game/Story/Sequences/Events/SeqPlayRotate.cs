namespace Game;

/// <summary>Turns a person or the hero.</summary>
public class SeqPlayRotate : TimelineEvent
{
    [Stored] public uint attachObjId;

    /// <summary>The direction at the end.</summary>
    [Stored] public Vector3 Rotate;

    [Stored] public float RotateTime = 1;
    [Stored] public bool IsHero;

    private Npc? mNpc;

    private Character? Mover => IsHero ? GameInstance.hero : mNpc;

    public override void FireEvent() => mNpc = GameInstance.objectManager.GetNpc(attachObjId);

    /// <summary>Goes on from where the last frame left him, so the turn is quick at first.</summary>
    public override void ProcessEvent(float time)
    {
        if (Mover is not { } mover)
            return;
        var part = RotateTime > 0 ? Math.Clamp(time / RotateTime, 0, 1) : 1;
        mover.Direction = Quaternion.Slerp(Quaternion.Euler(mover.Direction), Quaternion.Euler(Rotate), part).EulerAngles;
    }

    public override void EndEvent() => Mover?.Direction = Rotate;
}
