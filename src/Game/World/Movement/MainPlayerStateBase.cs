namespace Game;

/// <summary>What the player has asked of the hero. Most requests replace the one before; each state says which it keeps.</summary>
public abstract class MainPlayerStateBase(EStateId id, MainPlayer owner) : QVState<MainPlayer>((int)id, owner)
{
    protected static MainPlayerAutoMove Route => MainPlayerAutoMove.instance;

    public override bool OnEvent(int evt, object?[] args) => (EStateEvent)evt switch
    {
        EStateEvent.esAutoMoveToPos => Become(EStateId.esAutoMoveToPos, args),
        EStateEvent.esAutoMoveToObj => Become(EStateId.esAutoMoveToObj, args),
        EStateEvent.esKeyMoveDir => Become(EStateId.esKeyMove, args),
        EStateEvent.esNavigateTo => Become(EStateId.esNavigate, args),
        EStateEvent.esNavigateKill => Become(EStateId.esNavKill, args),
        _ => false,
    };

    /// <summary>Nothing is asked any more.</summary>
    protected bool Rest() => Become(EStateId.esMainPlayerNone);

    protected bool StopAndRest()
    {
        Route.Stop();
        return Rest();
    }

    /// <summary>Uses what the hero has walked to, if it is still there. If that sends him elsewhere, there he goes.</summary>
    protected void Use(QVGameObject target)
    {
        if (!target.HasLeft)
            target.QVOnMouseUpAsButton(0);
        if (machine!.CurrentState == this)
            Rest();
    }

    protected bool IsNear(QVGameObject target) => XUtil.IsTrigger(m_Owner.Position, target.Position, target.GetClickDistance());

    private bool Become(EStateId next, params object?[] args)
    {
        machine!.TranslateToState((int)next, args);
        return true;
    }
}
