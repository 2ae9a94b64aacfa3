using System.Globalization;

namespace Game;

/// <summary>What the views of the account platform have in common: their buttons only raise signals, and look alike when they can't be used.</summary>
public abstract class XKAccountView<T> : UIBaseView<T> where T : SignalSet, new()
{
    private const string GetCodeText = "{446114}";

    /// <summary>Switches a button's clicks on or off, and shows it.</summary>
    public static void SetButtonEnable(SceneObject button, bool enable)
    {
        if (button.GetComponent<Button>() is { } look)
        {
            // Asked for in every frame; an unchanged button keeps what the pointer does to it.
            if (look.IsEnabled == enable)
                return;
            look.IsEnabled = enable;
        }
        else if (button.GetComponent<BoxCollider>() is { } collider)
            collider.Enabled = enable;
        if (button.Find("Background")?.GetComponent<Sprite>() is { } background)
            background.Color = enable ? Color.White : Color.Black;
    }

    /// <summary>Lets the player ask for a code, or shows how many seconds he must wait for the next.</summary>
    public static void SetGetCodeEnable(Label label, uint secondsLeft)
    {
        if (label.Owner.GetComponent<BoxCollider>() is { } collider)
            collider.Enabled = secondsLeft == 0;
        label.Text = secondsLeft == 0 ? GetCodeText : secondsLeft.ToString(CultureInfo.InvariantCulture);
        label.Color = Color.Black;
    }

    /// <summary>From now on a click raises this signal and does nothing else.</summary>
    protected static void OnClick(Component? widget, Signal signal)
    {
        if (widget != null)
            OnClick(widget.Owner, signal);
    }

    protected static void OnClick(SceneObject button, Signal signal) => UIEventListener.Get(button).onClick = _ => signal.Dispatch();
}
