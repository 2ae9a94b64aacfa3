namespace Game;

/// <summary>Texts that fly off a board: copies of a sample whose movements only they begin.</summary>
internal static class FlyingText
{
    public static Label? Copy(Label? sample, string text)
    {
        if (XUtil.Instantiate(sample.Alive()) is not { } copy)
            return null;
        copy.Owner.SetActive(true);
        copy.Text = text;
        return copy;
    }

    /// <summary>Starts the copy's movements, in the time of the game. One with an end of life goes then.</summary>
    public static void Fly(Label? copy)
    {
        if (copy is null)
            return;
        foreach (var tween in copy.Owner.GetComponentsInChildren<WidgetTween>())
            (tween.IgnoresTimeScale, tween.Enabled) = (false, true);
        copy.Owner.GetComponent<EffectLifetime>()?.Enabled = true;
    }
}
