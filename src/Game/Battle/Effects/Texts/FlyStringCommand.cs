namespace Game;

/// <summary>Shows a text of a kind that belongs to no character.</summary>
public class FlyStringCommand : Command
{
    public override void GetHandle(object?[] args)
    {
        if (args is [uint kind, object?[] texts, ..])
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eFly, [kind, texts.Select(static text => $"{text}").ToArray()]);
    }
}
