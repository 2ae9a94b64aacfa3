namespace Game;

/// <summary>
/// Base of tips: small panels that open beside the pointer, stay on the screen, and close at the next click anywhere.
/// </summary>
public class TipBaseView : UIBaseView
{
    /// <summary>Takes the clicks of the whole screen, so that none reaches what lies below.</summary>
    [Stored] public bool IsAddBox = true;

    /// <summary>Stands at the touched point. Its pivot is a corner or the middle.</summary>
    [Stored] public Sprite? m_bg;

    public override bool Init()
    {
        base.Init();
        if (m_bg.Alive() is null)
        {
            Log.Write(LogLevel.ERROR, "没有设置Tips背景", []);
            return false;
        }
        if (IsAddBox)
        {
            // Twice the screen covers it from wherever on it the panel hangs.
            var screen = QVAdapt.instance;
            Owner.GetOrAddComponent<BoxCollider>().Size = new Vector3(screen.UI_Width * 2, screen.UI_Height * 2, 0);
        }
        var listener = UIEventListener.Get(Owner, false);
        listener.onClick = OnClose;
        listener.DoubleClicked = OnClose;
        return true;
    }

    /// <summary>The tip goes by itself: the panels that others displaced stay as they are.</summary>
    public virtual void OnClose(SceneObject clicked) => Hide(EHideType.eHide, false);

    /// <param name="touchPos">In the world.</param>
    /// <param name="bChange">The tip opens away from the nearest corner of the screen; otherwise it stands where it is told.</param>
    public virtual void SetBgPos(Vector3 touchPos, bool bChange)
    {
        if (m_bg.Alive() is not { } background)
            return;
        if (bChange)
        {
            var pivot = background.Pivot;
            background.Pivot = (touchPos.y > 0, touchPos.x > 0) switch
            {
                (true, true) => Pivot.TopRight,
                (true, false) => Pivot.TopLeft,
                (false, true) => Pivot.BottomRight,
                _ => Pivot.BottomLeft,
            };
            background.Owner.Position = new Vector3(touchPos.x, touchPos.y, 0);
            background.Pivot = pivot;
        }
        else
            background.Owner.Position = touchPos;
        background.Owner.Position = ScreenFit.instance.GetCorrectPos(background);
    }
}

/// <summary>A <see cref="TipBaseView"/> with a signal set of its own.</summary>
public class TipBaseView<T> : TipBaseView where T : SignalSet, new()
{
    /// <summary>Nothing when the view already holds a set of another kind.</summary>
    public T? signals => (m_signals ??= new T()) as T;
}
