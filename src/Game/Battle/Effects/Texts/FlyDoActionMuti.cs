using System.Collections;

namespace Game;

/// <summary>Has a number jump up digit by digit, each a little lower than the one before.</summary>
public class FlyDoActionMuti : Component
{
    [Stored] public float mDeleyTimeEnter;

    /// <summary>Seconds between two digits.</summary>
    [Stored] public float mIntervaltime;

    /// <summary>What each digit's jump lacks of the one before, in parts of the first.</summary>
    [Stored] public float mScaleOne;

    /// <summary>Its cells hold a label with its action.</summary>
    [Stored] public QVGrid? mGrid;

    public void DoActionJump(List<string> texts, BitmapFont? font, Action? end) => StartRoutine(Jump(texts, font, end));

    private IEnumerator Jump(List<string> texts, BitmapFont? font, Action? end)
    {
        if (mDeleyTimeEnter > 0)
            yield return Wait.Seconds(mDeleyTimeEnter);
        if (mGrid.Alive() is not { } grid)
            yield break;
        grid.ClearList();
        var digits = new QVList("");
        grid.SetDataProvider(digits);
        foreach (var text in texts)
            digits.Add(new QvString(text));
        // They stand side by side before the first is seen, and nothing moves their places afterwards.
        if (grid.GetComponent<QVUIGrid>() is { } layout)
        {
            layout.Reposition();
            layout.Enabled = false;
        }
        grid.ForEach(static cell => cell.Owner.SetActive(false));

        for (var i = 0; i < texts.Count; i++)
        {
            if (grid.IsDestroyed)
                yield break;
            if (grid.GetItem(i) is { } cell)
            {
                cell.Owner.SetActive(true);
                if (cell.Owner.GetComponentInChildren<Label>(true) is { } label)
                {
                    if (font.Alive() != null)
                        label.BitmapFont = font;
                    label.Text = texts[i];
                }
                var size = 1 - i * mScaleOne;
                cell.Owner.GetComponentInChildren<FlyDoAction>(true)?.DoAction(size, new Vector3(size, size, size), i == texts.Count - 1 ? end : null);
            }
            yield return Wait.Seconds(mIntervaltime);
        }
    }
}
