namespace Game;

/// <summary>The panel of floating texts: each one is a copy of the sample of its kind, and goes when its movement ends.</summary>
public class FlyView : UIBaseView<FlyViewSignal>
{
    /// <summary>By kind of text.</summary>
    [Stored] public SceneObject[] FlyStringSample = [];

    /// <summary>Normal digits, healing, one that nobody uses, telling digits, misses, names of buffs.</summary>
    [Stored] public BitmapFont?[] mFonts = [];

    public Label? GetStringFlyObj(uint kind, string text)
    {
        if (Copy(kind) is not { } copy || copy.GetComponentInChildren<Label>(true) is not { } label)
            return null;
        label.Text = text;
        return label;
    }

    /// <summary>A copy that stays over the character's head; none without a model.</summary>
    public SceneObject? GetCharacterFlyObj(uint kind, string text, Character? character)
    {
        if (character is not { IsAppear: true } || Copy(kind) is not { } copy)
            return null;
        copy.GetComponent<UIFightFollowTarget>()?.target = character.GetSkeleton(ESkeleton.eCapsuleTop);
        return copy;
    }

    /// <summary>Takes away what still flies.</summary>
    public void Clear()
    {
        foreach (var copy in Owner.Children.Except(FlyStringSample).ToList())
            copy.DestroyNow();
    }

    private SceneObject? Copy(uint kind)
    {
        if (XUtil.Instantiate(FlyStringSample.ElementAtOrDefault((int)kind), Owner) is not { } copy)
            return null;
        copy.LocalScale = Vector3.One;
        copy.SetActive(true);
        return copy;
    }
}
