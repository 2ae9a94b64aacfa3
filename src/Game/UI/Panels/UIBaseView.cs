using System.Collections;

namespace Game;

/// <summary>
/// Base of every panel view, a component of the object that was copied from the panel's template. A hidden view stays
/// alive: it is inactive and parked far outside the screen.
/// </summary>
public class UIBaseView : Component
{
    /// <summary>Drawing steps that one logical depth takes: mask, back layer, the view itself, its effects.</summary>
    public const byte SIGNAL_DEEP_LEN = 10;

    public const byte NORMAL_DEEP_INDEX = 4;
    public const byte MASK_DEEP_INDEX = 0;
    public const byte BACK_DEEP_INDEX = 1;

    private static readonly Vector3 mHidePostion = new(5000000, 0, 0);

    /// <summary>The screen behind the view is darkened.</summary>
    [Stored] public bool isBackground;

    /// <summary>The hero is invisible while the view shows.</summary>
    [Stored] public bool isClearNpc;

    protected SignalSet? m_signals;
    protected DrawPanel? mPanel;

    /// <summary>Order among the panels; -1 leaves the drawing depth as the template has it.</summary>
    [Stored] protected int mLogicDepth = -1;

    private bool mActiveSelf;

    /// <summary>
    /// From a show to the end of the hiding, the view's destruction or its next show: countdowns, effects and holds of
    /// the window end with it.
    /// </summary>
    public Lifetime Showing => field ??= Routines.Open("shown");

    /// <summary>The panel's id, or the key of an extra copy.</summary>
    public uint PanelKey { get; set; }

    public bool isActiveWhenHide { get; set; } = true;

    /// <summary>The view is on its way out; a show in between takes that back.</summary>
    public bool isHideTween { get; private set; }

    public int LogicDeep
    {
        get => mLogicDepth;
        set
        {
            mLogicDepth = value;
            UpdateDeep();
        }
    }

    public bool activeSelf
    {
        get => mActiveSelf;
        set
        {
            if (mActiveSelf == value)
                return;
            mActiveSelf = value;
            Place();
        }
    }

    /// <summary>Sets the view up once its template has been copied. It waits out of sight for its first show.</summary>
    public virtual bool Init()
    {
        mPanel = GetComponent<DrawPanel>();
        UpdateDeep();
        Reset();
        Place();
        return true;
    }

    /// <summary>Draws the view where its logical depth belongs.</summary>
    public virtual void UpdateDeep()
    {
        if (mLogicDepth == -1 || mPanel.Alive() is not { } panel)
            return;
        panel.Depth = panel.SortingOrder = mLogicDepth * SIGNAL_DEEP_LEN + NORMAL_DEEP_INDEX;
    }

    public virtual bool Breathe() => true;

    public virtual void Show(object?[]? args)
    {
        Showing.End();
        Showing.Start(ShowSteps(args));
    }

    public virtual void PlayShowMovieBefore()
    {
    }

    /// <summary>The movement with which the view appears.</summary>
    public virtual IEnumerator PlayShowMovie()
    {
        yield return null;
    }

    public virtual void Hide(byte hideType, bool isDestory)
    {
        if (!IsDestroyed && mActiveSelf)
            Showing.Start(HideSteps(isDestory));
    }

    /// <summary>Destroys the view's scene object at once.</summary>
    public virtual void Destory() => Owner.Alive()?.DestroyNow();

    public virtual void PlayHideMovieBefore()
    {
    }

    /// <summary>The movement with which the view goes.</summary>
    public virtual IEnumerator PlayHideMovie()
    {
        yield return null;
    }

    public virtual void Toggle()
    {
    }

    public virtual void OnActive(bool active)
    {
    }

    public virtual void Reset()
    {
    }

    public virtual void ShowData(object?[]? args)
    {
    }

    public int GetWindowMaskDeep() => mLogicDepth * SIGNAL_DEEP_LEN + MASK_DEEP_INDEX;

    /// <summary>Return in one of the fields does what a click on the button does, unless something covers the button.</summary>
    protected static void PressOnEnter(Button button, params ReadOnlySpan<InputField> fields)
    {
        foreach (var field in fields)
        {
            field.Submitted += () =>
            {
                // Who is refused types it anew: letters that nobody sees can't be corrected.
                if (field.InputType == InputType.Password)
                    field.SelectAll();
                if (WidgetEvents.IsReachable(button.Owner))
                    UIEventListener.Get(button.Owner).onClick?.Invoke(button.Owner);
            };
        }
    }

    protected override void OnDestroyed() => GameInstance.signals.commanUI.OnDestory.Dispatch(this);

    private void Place()
    {
        if (Owner.Alive() is not { } owner)
            return;
        owner.LocalPosition = mActiveSelf ? Vector3.Zero : mHidePostion;
        owner.SetActive(mActiveSelf);
    }

    private IEnumerator ShowSteps(object?[]? args)
    {
        isHideTween = false;
        activeSelf = true;
        GameInstance.signals.commanUI.OnShow.Dispatch(this, args);
        PlayShowMovieBefore();
        yield return Showing.Start(PlayShowMovie());
    }

    private IEnumerator HideSteps(bool isDestory)
    {
        isHideTween = true;
        PlayHideMovieBefore();
        yield return Showing.Start(PlayHideMovie());
        if (isDestory)
            Destory();
        else
            activeSelf = false;
        Showing.End();
        GameInstance.signals.commanUI.OnHide.Dispatch(this);
        isHideTween = false;
    }
}

/// <summary>A <see cref="UIBaseView"/> with a signal set of its own.</summary>
public class UIBaseView<T> : UIBaseView where T : SignalSet, new()
{
    /// <summary>Nothing when the view already holds a set of another kind.</summary>
    public T? signals => (m_signals ??= new T()) as T;
}
