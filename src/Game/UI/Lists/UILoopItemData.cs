namespace Game;

/// <summary>Base of what a row of a looping list shows.</summary>
public class UILoopItemData
{
    public virtual string GetChangeData() => "";
}
