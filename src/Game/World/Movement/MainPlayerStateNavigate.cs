namespace Game;

/// <summary>The hero on his way to a target, which may lie scenes away; transfer points are the legs of the way.</summary>
public sealed class MainPlayerStateNavigate(MainPlayer owner) : MainPlayerStateBase(EStateId.esNavigate, owner)
{
    private const float Nearby = 1;

    private QVGameObject? navGo;
    private List<NavigateInfo>? mNavInfos;

    /// <summary>The leg whose object isn't there yet; the server may still announce it.</summary>
    private NavigateInfo? awaited;

    private static QVScene Scene => GameInstance.scene;

    private bool HasLegs => mNavInfos is { Count: > 0 };

    public override void Enter(object?[] args)
    {
        (navGo, awaited) = (null, null);
        mNavInfos = args is [NavigateInfo info, ..] ? FindLegs(info) : null;
        if (HasLegs)
            WalkNextLeg();
        else
            StopAndRest();
    }

    public override void Breathe(float deltaTime)
    {
        if (awaited is { } leg && Find(leg) is { } appeared)
            navToObj(appeared);
        if (navGo is not { } target || !IsNear(target))
            return;
        Route.Stop();
        Use(target);
    }

    public override bool OnEvent(int evt, object?[] args)
    {
        switch ((EStateEvent)evt)
        {
            case EStateEvent.esNavigateTo:
                Enter(args);
                return true;
            case EStateEvent.esBeginLoadLevel:
                (navGo, awaited) = (null, null);
                Route.Stop();
                return HasLegs || Rest();
            case EStateEvent.esLevelLoaded:
                // A line that broke on the way may have put him back a place.
                if (HasLegs && mNavInfos![0] is { expectDuplicateID: 0 } leg && leg.expectSceneId != Scene.sceneId)
                    mNavInfos = FindLegs(mNavInfos[^1]);
                if (!HasLegs)
                    return StopAndRest();
                WalkNextLeg();
                return true;
            default:
                return base.OnEvent(evt, args);
        }
    }

    public override void Exit()
    {
        EventManager.instance.SendEvent(EEvent.Nav_MoveEnd);
        (mNavInfos, navGo, awaited) = (null, null, null);
    }

    private static List<NavigateInfo>? FindLegs(NavigateInfo target)
    {
        if (Scene.sceneId == target.expectSceneId)
            return [target];
        if (target.expectDuplicateID != 0)
            return [target, target]; // the first asks to be let in
        return GameInstance.model.maps.Find(Scene.sceneId, target.expectSceneId) is { } route
            ? [.. route.Select(NavigateInfo.Create), target]
            : null;
    }

    private static QVGameObject? Find(NavigateInfo leg) => leg.expectObjectType switch
    {
        EObjectType.TransPoint => TransPoint.GetByIndex(leg.expectObjectId),
        EObjectType.Npc => Npc.GetByKindIndex(leg.expectObjectId),
        _ => null,
    };

    private void WalkNextLeg()
    {
        var leg = mNavInfos![0];
        mNavInfos.RemoveAt(0);
        navToScene(leg);
    }

    private void navToScene(NavigateInfo leg)
    {
        if (leg.expectSceneId == Scene.sceneId)
        {
            // The gate that he has just come out of may also be the one that he needs.
            if (leg.expectObjectType == EObjectType.TransPoint)
                TransPoint.GetByIndex(leg.expectObjectId)?.Reopen();
            awaited = leg.IsPos || leg.expectObjectType is not (EObjectType.TransPoint or EObjectType.Npc) ? null : leg;
            if (awaited != null && Find(leg) is { } target)
                navToObj(target);
            else
                Walk(leg.expectPos);
        }
        else if (leg.expectDuplicateID != 0)
        {
            if (GameInstance.levelDataMgr.GetPveLevel(leg.expectDuplicateID) != null)
                GameClient.SendEnterIns(leg.expectDuplicateID);
            else
                GameClient.SendEnterMap(leg.expectDuplicateID);
        }
    }

    private void navToObj(QVGameObject target)
    {
        (navGo, awaited) = (target, null);
        Walk(target.Position, target.GetClickDistance());
    }

    private void Walk(Vector3 place, float distance = 0)
    {
        EventManager.instance.SendEvent(EEvent.Nav_TargetChange, place);
        if (Route.AutoTo(place, OnArrived, EAnimName.Run, out _, distance))
            return;
        // There is no way to where he stands already, either.
        if (XUtil.IsTrigger(m_Owner.Position, place, Math.Max(Nearby, distance)))
            OnArrived();
        else
            Rest();
    }

    /// <summary>At a transfer point the way goes on when the next scene has come, however long that takes.</summary>
    private void OnArrived()
    {
        if (navGo is { } target)
            Use(target);
        else if (!HasLegs)
            Rest();
    }

    /// <summary>A target, or one leg of the way there.</summary>
    public class NavigateInfo(uint sceneId, byte objectType, uint objectId, Vector3 position, bool isPos, uint duplicateId)
    {
        public NavigateInfo(uint sceneId, Vector3 position) : this(sceneId, 0, 0, position, true, 0)
        {
        }

        public uint expectSceneId { get; } = sceneId;

        /// <summary>A person or a transfer point can be walked to as such.</summary>
        public byte expectObjectType { get; } = objectType;

        /// <summary>The object's row.</summary>
        public uint expectObjectId { get; } = objectId;

        public Vector3 expectPos { get; } = position;

        /// <summary>The place counts, whatever object is named.</summary>
        public bool IsPos { get; } = isPos;

        /// <summary>The instance to enter when the hero is in another scene.</summary>
        public uint expectDuplicateID { get; } = duplicateId;

        public static NavigateInfo Create(CfgLevelEntry entry) => new(
            entry.SceneID, EObjectType.TransPoint, entry.id, QVScene.PlaceOf(entry.PosX, entry.PosZ), true, 0);
    }
}
