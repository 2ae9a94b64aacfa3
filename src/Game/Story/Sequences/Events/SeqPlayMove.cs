namespace Game;

/// <summary>Has a person walk from point to point in a given time; the hero takes the paths at his own speed.</summary>
public class SeqPlayMove : TimelineEvent
{
    [Stored] public uint attachObjId;
    [Stored] public Vector3[] movePos = [];

    /// <summary>Seconds for the whole way.</summary>
    [Stored] public float moveTime = 1;

    [Stored] public EAnimName animName = EAnimName.Run;
    [Stored] public string luaFunMoveDone = "";
    [Stored] public bool IsHero;

    /// <summary>Moves only the figure, to the first point; the person stays where he is.</summary>
    [Stored] public bool bJustMoveObj;

    /// <summary>The way point that comes next.</summary>
    [Stored] public int MoveIndex;

    private Npc? mNpc;
    private Tween? slide;
    private bool isWalking;

    public float Speed { get; private set; }

    private Character? Mover => IsHero ? GameInstance.hero : mNpc;

    public override void FireEvent()
    {
        mNpc = IsHero ? null : GameInstance.objectManager.GetNpc(attachObjId);
        if (bJustMoveObj)
        {
            if (movePos.Length > 0 && mNpc?.LuaGameObject is { } figure)
                slide = Tweens.Move(figure, movePos[0], moveTime);
            return;
        }
        if (Mover is not { } mover)
            return;
        var (length, from) = (0f, mover.Position);
        foreach (var point in movePos)
        {
            length += XUtil.CalcDistanceXZ(from, point);
            from = point;
        }
        Speed = length / moveTime;
        isWalking = true;
        MoveOn();
    }

    /// <summary>Nobody walks on for a sequence that was broken off. A way may be longer than the sequence.</summary>
    public override void StopEvent()
    {
        if (Sequence is { HasFinished: true })
            return;
        slide?.Kill();
        if (isWalking)
            Mover?.StopMove();
        isWalking = false;
    }

    public override void UndoEvent()
    {
        StopEvent();
        MoveIndex = 0;
    }

    private void MoveOn()
    {
        if (MoveIndex < 0 || MoveIndex >= movePos.Length)
            Arrive();
        else if (IsHero)
        {
            // A point that he can't get to, or stands on, is behind him.
            if (!MainPlayerAutoMove.instance.AutoTo(movePos[MoveIndex], Arrive, animName))
                Arrive();
        }
        else
            mNpc?.SegmentMoveTo(movePos[MoveIndex], Speed, Arrive, animName);
    }

    private void Arrive()
    {
        if (!isWalking)
            return;
        MoveIndex++;
        if (MoveIndex < movePos.Length)
        {
            MoveOn();
            return;
        }
        isWalking = false;
        Mover?.StopMove();
        LuaHook.CallNamed(luaFunMoveDone);
    }
}
