namespace Engine;

/// <summary>On or off. A click turns it over; <see cref="Changed"/> tells of every change, whoever made it.</summary>
public class Toggle : PointerReceiver
{
    private static readonly List<Toggle> All = [];

    /// <summary>Toggles of one group, 0 aside, are on one at a time.</summary>
    [Stored] public int Group { get; set; }

    /// <summary>Whether the one that is on in a group may be turned off by a click.</summary>
    [Stored] public bool MayBeNone { get; set; }

    /// <summary>Shown while it is on.</summary>
    [Stored] public Widget? ActiveWidget { get; set; }

    /// <summary>Seconds of fading; 0 switches at once.</summary>
    [Stored] public float FadeTime { get; set; } = 0.12f;

    [Stored]
    public bool Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Owner is not { IsAwake: true })
                return;
            if (value && Group != 0)
                TurnOffOthers();
            Show(false);
            Changed?.Invoke();
        }
    }

    /// <summary>Changed by a click or by code.</summary>
    public event Action? Changed;

    /// <summary>Changes the value without telling anyone.</summary>
    public void SetQuietly(bool value)
    {
        var told = Changed;
        Changed = null;
        try
        {
            Value = value;
        }
        finally
        {
            Changed = told;
        }
    }

    protected internal override void OnCreated() => Show(true);

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);

    protected internal override void OnClick()
    {
        if (WidgetEvents.CurrentTouchId == WidgetEvents.MainTouch && (!Value || Group == 0 || MayBeNone))
            Value = !Value;
    }

    private void TurnOffOthers()
    {
        foreach (var other in All.ToArray())
        {
            if (other != this && other.Group == Group)
                other.Value = false;
        }
    }

    private void Show(bool instant)
    {
        if (ActiveWidget.Alive() is not { } widget)
            return;
        Tweens.Kill(widget);
        float alpha = Value ? 1 : 0;
        if (instant || FadeTime <= 0 || !IsRunning)
            widget.Alpha = alpha;
        else
            Tweens.To(() => widget.Alpha, value => widget.Alpha = value, alpha, FadeTime).SetTarget(widget).SetIgnoreTimeScale();
    }
}
