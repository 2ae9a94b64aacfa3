namespace Game;

/// <summary>Hands what the message box is to say to its view.</summary>
public class MessageBoxMediator : UITemplateMediator<MessageBoxView>
{
    /// <summary>What confirms the latest message, also while the view is still being made.</summary>
    internal object? Confirm { get; private set; }

    public override bool Show(object?[]? args)
    {
        if (args is [var confirm, ..])
            Confirm = confirm;
        return base.Show(args);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [var confirm, var cancel, var text, bool onlyConfirm, var left, var right])
            View?.MessageBox(confirm, cancel, text as string ?? "", onlyConfirm, left as string, right as string);
    }
}
