namespace Game;

/// <summary>The hero walks to an object and uses it.</summary>
public sealed class MainPlayerStateAutoMoveToObj(MainPlayer owner) : MainPlayerStateBase(EStateId.esAutoMoveToObj, owner)
{
    private QVGameObject? toObj;

    public override void Enter(object?[] args)
    {
        var target = (QVGameObject)args[0]!;
        toObj = null;
        if (Route.AutoTo(target, OnArrived, EAnimName.Run))
            toObj = target;
        else
            Rest();
    }

    public override void Breathe(float deltaTime)
    {
        if (toObj is not { } target)
        {
            StopAndRest();
        }
        else if (IsNear(target))
        {
            Route.Stop();
            Use(target);
        }
    }

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esAutoMoveToObj:
                Enter(args);
                return true;
            case EStateEvent.esNavigateKill:
                return false;
            case EStateEvent.esForceSetPosition or EStateEvent.esBeginLoadLevel:
                return StopAndRest();
            default:
                return base.OnEvent(evt, args);
        }
    }

    public override void Exit() => toObj = null;

    private void OnArrived()
    {
        if (toObj is { } target)
            Use(target);
    }
}
