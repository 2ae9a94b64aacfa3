namespace Game;

/// <summary>Short notices that rise and grow, each a copy of the template's word. The last one stays until the next has risen.</summary>
public class FloatWordView : UIBaseView
{
    private const float RiseTime = 0.6f;
    private const float TopY = 220;
    private static readonly Vector3 Parked = new(0, 500, 0);

    /// <summary>The word to copy.</summary>
    [Stored] public SceneObject mWordLab = null!;

    /// <summary>Where the copies hang.</summary>
    [Stored] public SceneObject parentObj = null!;

    private SceneObject? m_oldObj;
    private SceneObject? parked;

    public void SetFloatWord(string text, Color color)
    {
        if (XUtil.Instantiate(mWordLab, parentObj, mWordLab.LocalPosition, mWordLab.LocalEulerAngles) is not { } word)
            return;
        word.LocalScale = mWordLab.LocalScale;
        word.SetActive(true);
        if (word.GetComponent<Label>() is not { } label)
            return;
        label.Text = text;
        label.Color = color;
        // The template's band is what shows beside the words.
        if (word.GetComponentInChildren<Sprite>() is { } band)
            band.Width += (int)label.PrintedSize.x;
        Tweens.To(() => word.Position.y, y => word.Position = word.Position with { y = y }, TopY, RiseTime)
            .SetTarget(word)
            .OnComplete(() => Arrived(word));
        Tweens.Scale(word, 1, RiseTime);
    }

    private void Arrived(SceneObject word)
    {
        parked.Alive()?.Destroy();
        parked = m_oldObj.Alive();
        if (parked != null)
            parked.LocalPosition = Parked;
        m_oldObj = word;
    }
}
