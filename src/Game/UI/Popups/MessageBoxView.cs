namespace Game;

/// <summary>
/// A text with a confirm button and, if wanted, a cancel button. There is one box: a new message takes the place of the
/// old one, whose callbacks then never run.
/// </summary>
public class MessageBoxView : UnfoldingView<SignalSet>
{
    [Stored] public Label LabelContent = null!;
    [Stored] public Button ButtonConfirm = null!;
    [Stored] public Button ButtonCancel = null!;
    [Stored] public Label? LeftLabel;
    [Stored] public Label? RightLabel;

    // How the template calls the buttons.
    private string ownLeft = "";
    private string ownRight = "";
    private object? arg1;
    private object? arg2;
    private InputField? interrupted;

    public override bool Init()
    {
        UIEventListener.Get(ButtonConfirm.Owner).onClick += OnClicked;
        UIEventListener.Get(ButtonCancel.Owner).onClick += OnClicked;
        (ownLeft, ownRight) = (LeftLabel.Alive()?.Text ?? "", RightLabel.Alive()?.Text ?? "");
        return base.Init();
    }

    /// <summary>Fills the box. Without a caption of its own a button has the template's.</summary>
    public void MessageBox(object? confirm, object? cancel, string text, bool onlyConfirm, string? left, string? right)
    {
        Exchange(ButtonConfirm, ref arg1, confirm);
        Exchange(ButtonCancel, ref arg2, cancel);
        LabelContent.Text = text;
        LeftLabel.Alive()?.Text = string.IsNullOrEmpty(left) ? ownLeft : left;
        RightLabel.Alive()?.Text = string.IsNullOrEmpty(right) ? ownRight : right;

        var place = ButtonConfirm.Owner.LocalPosition;
        ButtonConfirm.Owner.LocalPosition = place with { x = onlyConfirm ? 0 : -ButtonCancel.Owner.LocalPosition.x };
        ButtonCancel.Owner.SetActive(!onlyConfirm);
        // A question isn't answered by a key that was meant for a form below, nor does the form hear it until the box goes.
        ButtonConfirm.Owner.GetComponent<Shortcut>()?.Enabled = onlyConfirm;
        interrupted = FieldInUse ?? interrupted;
        WidgetEvents.Select(null);
    }

    /// <summary>A form that comes up below while the box is open waits for its keys, too. What one writes in the box itself goes on.</summary>
    protected override void OnFrame()
    {
        if (isHideTween || FieldInUse is not { } field || field.Owner.GetComponentInParent<MessageBoxView>() == this || WidgetEvents.IsReachable(field.Owner))
            return;
        interrupted = field;
        WidgetEvents.Select(null);
    }

    /// <summary>Whoever was writing goes on at once, unless a window that has come meanwhile took the keys.</summary>
    public override void PlayHideMovieBefore()
    {
        base.PlayHideMovieBefore();
        if (interrupted.Alive() is { IsRunning: true } field && FieldInUse == null)
            field.IsSelected = true;
        interrupted = null;
    }

    private static InputField? FieldInUse => WidgetEvents.SelectedObject.Alive()?.GetComponent<InputField>();

    private static void Exchange(Button button, ref object? held, object? callback)
    {
        var listener = UIEventListener.Get(button.Owner);
        if (held is Action<SceneObject> old)
            listener.onClick -= old;
        held = callback;
        if (callback is Action<SceneObject> added)
            listener.onClick += added;
    }

    private void OnClicked(SceneObject button) => Hide(EHideType.eReturn, false);
}
