namespace Game;

// The visual side: a model that exists while the object is on screen, hears of every change, and reports clicks.
public partial class QVGameObject : IModelListener, IBehaviourListener
{
    /// <summary>What was last said of each kind.</summary>
    private readonly object?[]?[] mEModelEvents = new object?[]?[(int)EModelEvent.evtAwakeEffect + 1];

    /// <summary>The visual model, while the object is on screen.</summary>
    public QVObjectModel? ObjectModel { get; private set; }

    public bool IsAppear => ObjectModel != null;

    /// <summary>The figure's own object, for scripts.</summary>
    public SceneObject? LuaGameObject => ObjectModel?.mainModel?.m_gameObject.Alive();

    public virtual void Init()
    {
    }

    /// <summary>The step of each frame; off screen it comes less often.</summary>
    public virtual void Breathe()
    {
        if (!QVScene.IsNoFilter)
        {
            var isInScreen = QVScene.IsInScreen(Position);
            if (isInScreen && !IsAppear)
                GameInstance.objectManager.AppearObj(this);
            else if (!isInScreen && IsAppear && ID != GameInstance.hero.ID)
                GameInstance.objectManager.DisAppearObj(this);
        }
        ObjectModel?.Breathe();
        qvUnit.Update();
    }

    public virtual void OnBeginLoadLevel(uint levelId)
    {
    }

    public virtual void OnLevelLoaded(uint levelId)
    {
    }

    /// <summary>Gives the object its visual model, if it has none.</summary>
    public virtual void Appear()
    {
        if (IsAppear)
            return;
        var model = ObjectModel = new QVObjectModel { mainQVGameObjID = ID, QVGameObj = this };
        model.mainModelLoaded += OnMainModelLoaded;
        model.AddModelListener(this);
        GameInstance.hero.OnObjectAppear(ObjectType, this);

        SendModelEvent(EModelEvent.evtName, [Name]);
        SendModelEvent(EModelEvent.evtHeadBoardType, [HeadBoardType]);
        SendModelEvent(EModelEvent.evtHeadSkeleton, [HeadSkeleton]);
        SendModelEvent(EModelEvent.evtModelId, [ModelId, m_bShowProject, m_bIsVisibleModel, m_effectGroupID]);
        SendModelEvent(EModelEvent.evtVisible, [m_bIsVisible]);
        SendModelEvent(EModelEvent.evtVisibleModel, [m_bIsVisibleModel]);
        if (mEModelEvents[(int)EModelEvent.evtHudVisible] is { } shown)
            SendModelEvent(EModelEvent.evtHudVisible, shown);
        Refill(positionArguments, Position);
        SendModelEvent(EModelEvent.evtPosition, positionArguments);
        (_, directionArguments[1]) = (Refill(directionArguments, Direction), IsDirMode);
        SendModelEvent(EModelEvent.evtDirection, directionArguments);
        SendModelEvent(EModelEvent.evtScale, [Scale]);
        signals.Appear.Dispatch(ID);
        qvUnit.OnAppear();
    }

    public virtual void DisAppear()
    {
        if (ObjectModel is not { } model)
            return;
        SendModelEvent(EModelEvent.evtDestroy, []);
        model.ClearListener();
        ObjectModel = null;
        DisAppearRockon = Clock.Now;
        signals.DisAppear.Dispatch(ID);
        qvUnit.OnDisappear();
    }

    /// <summary>Tells the visual model, and keeps what was said last.</summary>
    public void SendModelEvent(EModelEvent evt, object?[] args)
    {
        mEModelEvents[(int)evt] = args;
        ObjectModel?.HandleEvent(evt, args);
    }

    public void SetHudVisible(bool value) => SendModelEvent(EModelEvent.evtHudVisible, [value]);

    public bool GetHudVisible() => mEModelEvents[(int)EModelEvent.evtHudVisible] is [true];

    // ---- asking the model ----

    public SceneObject? GetSkeleton(ESkeleton ske) => ObjectModel?._getSkeleton(ske);

    public float AnimLength(EAnimName name) => ObjectModel?._animLength(name) ?? 0;

    public float Radius() => ObjectModel?._getRadius() ?? 0;

    public ObjectHead? GetHead() => ObjectModel?.Head;

    public EAnimName GetCurAnimName() => ObjectModel?.GetCurAnimName() ?? EAnimName.None;

    /// <summary>Where pointers at the head board hang.</summary>
    public virtual void GetHeadPosInfo(out Vector3 pos, out SceneObject? parent)
    {
        (pos, parent) = (Vector3.Zero, null);
        ObjectModel?.GetHeadPosInfo(ref pos, ref parent);
    }

    // ---- adding to the model ----

    public void FlyString(EFlyStrType type, string text) => ObjectModel?.HandleEvent(EModelEvent.evtFlyString, [type, text]);

    public void FlyStringHalf(EObjectHalfHintType type, string text) => ObjectModel?.HandleEvent(EModelEvent.evtFlyStringHalf, [type, text]);

    /// <summary>Always nothing: the flying texts belong to the boards.</summary>
    public SceneObject? GetFlyObj(EFlyStrType type, string text) => null;

    public void AttachGo(ESkeleton point, SceneObject? go) => AttachGo(point, go, Vector3.Zero, Vector3.Zero);

    public void AttachGo(ESkeleton point, SceneObject? go, Vector3 localPosition, Vector3 localRotation)
    {
        if (go.Alive() != null)
            SendModelEvent(EModelEvent.evtAttachGo, [point, go, localPosition, localRotation]);
    }

    /// <summary>Lets the model take clicks, or not.</summary>
    public void SetIBehaviourListener(bool b) => ObjectModel?.SetIBehaviourListener(b);

    // ---- hearing from the model ----

    public virtual void OnModelLoaded()
    {
    }

    public virtual void OnMountModelLoaded()
    {
    }

    public virtual void OnWeaponLoaded()
    {
    }

    public virtual void OnHeadLoaded()
    {
    }

    /// <summary>How near the hero must come to use the object.</summary>
    public virtual float GetClickDistance() => 0;

    /// <summary>The hero is no further away than that, whatever his height.</summary>
    protected bool IsHeroWithin(float distance) => XUtil.IsTrigger(Position, GameInstance.hero.Position, distance);

    /// <summary>The hero comes, and looks at the object once he is there.</summary>
    protected void CallHero(int mouseCode)
    {
        if (mouseCode != 0)
            return;
        if (IsHeroWithin(GetClickDistance()))
            GameInstance.hero.Rotato(Position);
        else
            GameInstance.hero.AutoMoveTo(this);
    }

    public virtual void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
    }

    public virtual void QVOnMouseUp(int mouseCode)
    {
    }

    public virtual void QVOnMouseUpAsButton(int mouseCode)
    {
    }

    public virtual void QVOnControllerColliderHit(object? hit)
    {
    }

    public virtual void QVOnMouseEnter()
    {
        if (IsEnableHover)
            ObjectModel?.HoverIn();
    }

    public virtual void QVOnMouseExit()
    {
        if (IsEnableHover)
            ObjectModel?.HoverOut();
    }

    public void QVOnCancelSelect() => SendModelEvent(EModelEvent.evtSelect, [0u, false]);

    private void OnMainModelLoaded(QVObjectModel model)
    {
        signals.MainModelFinish.Dispatch(ID);
        SendModelEvent(EModelEvent.evtMountIndex, [objAttr.MountIndex]);
        if (ObjectType is EObjectType.Eudemon or EObjectType.BattleEudemon)
            SendModelEvent(EModelEvent.evtAwakeEffect, [EudemonId]);
        qvUnit.CorrectAppearPos();
    }
}
