namespace Game;

// What the player, scripts and the scene ask of the hero. Answers tell whether he does it.
public partial class MainPlayer
{
    /// <summary>Walks to a point. The callback also comes when there is no way, but not when something else is asked meanwhile.</summary>
    public bool AutoMoveTo(Vector3 target, EAnimName animation, bool showsMarker, Action? done) =>
        Ask(EStateEvent.esAutoMoveToPos, target, animation, showsMarker, done);

    /// <summary>Walks to an object and uses it.</summary>
    public bool AutoMoveTo(QVGameObject target) => Ask(EStateEvent.esAutoMoveToObj, target);

    /// <summary>Steers him, as seen on the screen, until the direction is zero.</summary>
    public bool KeyMove(float dir_x, float dir_y) => Ask(EStateEvent.esKeyMoveDir, new Vector2(dir_x, dir_y));

    public void NavigateTo(MainPlayerStateNavigate.NavigateInfo target) => Ask(EStateEvent.esNavigateTo, target);

    /// <summary>Walks to a place, a person or a transfer point, across scenes if need be.</summary>
    public void NavigateTo(uint sceneId, bool isPos, byte objectType, uint objectId, Vector3 position, uint duplicateId) =>
        GameInstance.hero.NavigateTo(new MainPlayerStateNavigate.NavigateInfo(sceneId, objectType, objectId, position, isPos, duplicateId));

    /// <summary>Walks to the monster of the present sub-scene.</summary>
    public void NavigateKill(uint duplicateId) => Ask(EStateEvent.esNavigateKill, duplicateId);

    public override void ForceSetPosition(Vector3 position, Vector3 direction)
    {
        Log.Write(LogLevel.INFO, $"Force Set Position: {position} {direction}", null);
        base.ForceSetPosition(position, direction);
        Ask(EStateEvent.esForceSetPosition);
    }

    /// <summary>A world object has come into sight.</summary>
    public void OnObjectAppear(byte objectType, QVGameObject obj) => Ask(EStateEvent.esObjectAppear, objectType, obj);

    public override void OnBeginLoadLevel(uint levelId) => Ask(EStateEvent.esBeginLoadLevel, levelId);

    public override void OnLevelLoaded(uint levelId)
    {
        base.OnLevelLoaded(levelId);
        Ask(EStateEvent.esLevelLoaded, levelId);
    }

    /// <summary>Ends whatever was asked of him.</summary>
    public void StopMoveTo(bool tellServer)
    {
        ChangeState((int)EStateId.esMainPlayerNone, []);
        MainPlayerLineMove.instance.Stop(tellServer);
    }

    public void ChangeState(int state, object?[] args) => m_OperationSM.TranslateToState(state, args);

    public int GetCurrentStateID() => m_OperationSM.CurrentState.ID;

    public QVStateBase GetCurrentState() => m_OperationSM.CurrentState;

    public Signal<QVStateBase> GetStateMachinceSignal(bool entering) => entering ? m_OperationSM.EnterSignal : m_OperationSM.ExitSignal;

    private bool Ask(EStateEvent request, params object?[] args) => m_OperationSM.OnEvent((int)request, args);
}
