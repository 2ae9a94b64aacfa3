/*
 * Sends the hero along a route to a point and, if asked, marks where the route really ends, which
 * may differ from the target.
 */
namespace Game;

/// <summary>The hero walks to a point, which a marker shows.</summary>
public sealed class MainPlayerStateAutoMoveToPos(MainPlayer owner) : MainPlayerStateAutoMove(EStateId.esAutoMoveToPos, EStateEvent.esAutoMoveToPos, owner)
{
    private const uint Marker = 2000033;

    private QVG3dEffect? effect;

    public override void Enter(object?[] args) => Walk((Vector3)args[0]!, (EAnimName)args[1]!, (bool)args[2]!, (Action?)args[3]);

    public override void Exit() => RemoveMarker();

    private void Walk(Vector3 target, EAnimName animation, bool showsMarker, Action? done)
    {
        // A new target re-enters without Exit, so the old marker must go here.
        RemoveMarker();
        if (!Route.AutoTo(target, Finish, animation, out var end))
            Finish();
        else if (showsMarker)
            effect = new QVG3dEffect(Marker) { Position = end };

        void Finish()
        {
            // Resting comes first, since the callback may make a new request that Rest would
            // cancel.
            Rest();
            done?.Invoke();
        }
    }

    private void RemoveMarker()
    {
        effect?.Destroy(true);
        effect = null;
    }
}
