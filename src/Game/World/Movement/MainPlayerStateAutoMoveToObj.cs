namespace Game;

/// <summary>The hero walks to an object and uses it.</summary>
public sealed class MainPlayerStateAutoMoveToObj(MainPlayer owner) : MainPlayerStateAutoMove(EStateId.esAutoMoveToObj, EStateEvent.esAutoMoveToObj, owner)
{
    private QVGameObject? toObj;

    public override void Enter(object?[] args)
    {
        var target = (QVGameObject)args[0]!;
        toObj = null;
        // Who is near enough has no way to go, and uses it in the next step.
        if (Route.AutoTo(target, OnArrived, EAnimName.Run) || IsNear(target))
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

    public override void Exit() => toObj = null;

    private void OnArrived()
    {
        if (toObj is { } target)
            Use(target);
    }
}
