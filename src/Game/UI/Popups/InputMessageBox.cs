namespace Game;

/// <summary>A message box in which the player writes something.</summary>
public class InputMessageBox : MessageBoxView
{
    [Stored] public InputField InputContent = null!;

    /// <summary>What was written when a box was last confirmed.</summary>
    public static string Content { get; private set; } = "";

    public override bool Init()
    {
        base.Init();
        UIEventListener.Get(ButtonConfirm.Owner).onClick += OnConfirmed;
        PressOnEnter(ButtonConfirm, InputContent);
        return true;
    }

    private void OnConfirmed(SceneObject button) => Content = InputContent.Text;
}
