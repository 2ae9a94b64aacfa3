namespace Game;

/// <summary>
/// The standard panel mediator: holds the view that was made from the panel's template. Requests may come before there is
/// a view; the last one counts when it arrives.
/// </summary>
public class UITemplateMediator : UIBaseMediator
{
    protected SignalSet? m_signals;

    private readonly HeldEvents onceCreated;
    private readonly HeldEvents onceOriginal;
    private bool m_bIsOriginaling;

    public UITemplateMediator()
    {
        onceCreated = new HeldEvents(() => m_view.Alive() != null);
        onceOriginal = new HeldEvents(() => m_originalUI.Alive() != null);
        UIMode = 1 << UI_MODE.UI_MODE_NO_OP;
    }

    public UIBaseView? m_view { get; set; }

    /// <summary>The view of the template itself, which is never shown.</summary>
    public UIBaseView? m_originalUI { get; set; }

    /// <summary>A view was asked for and is being made.</summary>
    public bool IsLoadingResource { get; private set; }

    public override bool Show(object?[]? args)
    {
        IsLogicShow = true;
        if (m_view.Alive() is not { } view)
        {
            IsLoadingResource = true;
            return false;
        }
        mIsShow = true;
        view.Show(args);
        // What its script does at the show may have asked for its end already.
        if (!IsLogicShow)
            Hide(EHideType.eReturn, false);
        return true;
    }

    public override bool Hide(byte hideType, bool isDestory)
    {
        IsLogicShow = false;
        if (m_view is null)
            return true;
        if (m_view.Alive() is not { activeSelf: true } view)
            return false;
        mIsShow = false;
        view.Hide(hideType, isDestory);
        return true;
    }

    public override bool Destory()
    {
        IsLogicShow = false;
        if (m_view is null)
            return true;
        if (m_view.Alive() is not { } view)
            return false;
        mIsShow = false;
        view.Destory();
        return true;
    }

    public override bool Toggle() => IsShow() ? Hide(EHideType.eReturn, false) : Show(null);

    public override bool ReqOriginal(object? arg)
    {
        if (m_originalUI.Alive() != null || m_bIsOriginaling)
            return true;
        m_bIsOriginaling = true;
        return false;
    }

    public override void OnOriginal(object? arg)
    {
        m_originalUI = arg as UIBaseView;
        m_bIsOriginaling = false;
        onceOriginal.TellHeld(OnEventOrignal);
    }

    public override void OnCreated(object view, object?[]? args)
    {
        IsLoadingResource = false;
        m_view = view as UIBaseView;
        if (m_view is null)
            return;
        m_view.Init();
        mIsShow = true;
        m_view.Show(args);
        onceCreated.TellHeld(OnEventCreated);
        if (m_view.Alive() is { } made)
        {
            var scale = QVAdapt.instance.SourceScale;
            made.Owner.LocalScale = new Vector3(scale, scale, scale);
        }
        if (!IsLogicShow)
            Hide(EHideType.eReturn, false);
    }

    /// <summary>A view may also hide by itself, as the message box does when it is answered.</summary>
    public override void OnHide() => mIsShow = IsLogicShow = false;

    public override Bounds GetUIBounds() =>
        m_view.Alive() is { } view ? Widget.BoundsBelow(view.Owner, view.Owner) : default;

    public override void SetPos(Vector3 pos)
    {
        if (m_view.Alive() is { } view)
            view.Owner.LocalPosition = pos;
    }

    public override Vector3 GetPos() => m_view.Alive()?.Owner.LocalPosition ?? Vector3.Zero;

    /// <summary>A view may also have hidden itself, as message boxes do.</summary>
    public override bool IsShow() => mIsShow && m_view.Alive() is { activeSelf: true };

    public override bool IsResourceLoaded() => m_view.Alive() != null;

    public bool IsHideTween() => m_view.Alive() is { isHideTween: true };

    /// <summary>Hears an event of the global bus once there is a view to show it on.</summary>
    public void RegEventAgent_CheckCreated(EEvent evt, EventManager.GlobalEventHandler handler) =>
        onceCreated.Add(evt, handler, OnEventCreated);

    /// <summary>Hears an event of the global bus once the template is there.</summary>
    public void RegEventAgent_CheckOriginal(EEvent evt, EventManager.GlobalEventHandler handler) =>
        onceOriginal.Add(evt, handler, OnEventOrignal);

    public void OnEventCreated(EEvent evt, object?[]? args) => onceCreated.Happened(evt, args);

    public void OnEventOrignal(EEvent evt, object?[]? args) => onceOriginal.Happened(evt, args);
}

/// <summary>A <see cref="UITemplateMediator"/> that knows the class of its view.</summary>
public class UITemplateMediator<T> : UITemplateMediator where T : UIBaseView
{
    public T? View
    {
        get => m_view as T;
        set => m_view = value;
    }

    public T? OriginalUI
    {
        get => m_originalUI as T;
        set => m_originalUI = value;
    }
}
