namespace Game;

/// <summary>Has a short notice float up the screen at each show.</summary>
public class FloatWordMediator : UITemplateMediator<FloatWordView>
{
    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        if (args is [string text, Color color])
            View?.SetFloatWord(text, color);
    }
}
