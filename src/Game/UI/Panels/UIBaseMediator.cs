namespace Game;

/// <summary>Base of every panel mediator: the logic of a panel, registered with the panel manager for the whole run.</summary>
public abstract class UIBaseMediator : Mediator
{
    protected bool mIsShow;

    /// <summary>Bit n set: the panel belongs to interface mode n.</summary>
    public int UIMode { get; set; }

    public bool IsDestoryWhenClose { get; set; }

    public uint PanelKey { get; set; }

    /// <summary>The last request was to show the panel.</summary>
    public bool IsLogicShow { get; protected set; }

    /// <summary>How often the panel was asked to go.</summary>
    internal int Withdrawals { get; set; }

    public virtual List<QVResourceBase>? NeedLoadResources() => null;

    /// <summary>Shows the view; false when there is none yet, and the panel manager has it made.</summary>
    public virtual bool Show(object?[]? args) => true;

    public virtual bool Hide(byte hideType, bool isDestory) => true;

    public virtual bool Destory() => true;

    public virtual bool Toggle() => true;

    /// <summary>True when the template is there or on its way.</summary>
    public virtual bool ReqOriginal(object? arg) => true;

    public virtual void OnOriginal(object? arg)
    {
    }

    public virtual void OnCreated(object view, object?[]? args)
    {
    }

    public virtual bool IsCanShow() => true;

    /// <summary>The view has started to show.</summary>
    public virtual void OnShow(object?[]? args)
    {
    }

    /// <summary>The view has finished hiding.</summary>
    public virtual void OnHide()
    {
    }

    public virtual void OnDestory()
    {
    }

    public virtual void Breathe()
    {
    }

    public virtual Bounds GetUIBounds() => default;

    public virtual void SetPos(Vector3 pos)
    {
    }

    public virtual Vector3 GetPos() => Vector3.Zero;

    public virtual void MovePos(Vector3 orignalPos, Vector3 targetPos)
    {
    }

    public virtual uint GetPanelType() => EUIPanel.eCount;

    public virtual bool IsShow() => mIsShow;

    public virtual bool IsResourceLoaded() => false;
}
