/*
 * Gives each row of a ClocksBoard a button that starts it and a label that shows what it tells.
 * Build takes the rows from the board, so a new row there appears here by itself. Check starts
 * them all, looks at the star while it is hidden, then waits once for everything to finish.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Everything that happens later: countdowns, timers, tasks, workers, deferred calls and delayed objects.</summary>
public sealed class ClocksPage : IGalleryPage
{
    public string Title => "Clocks";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var board = parent.AddComponent<ClocksBoard>();
        var y = 240;
        foreach (var (name, start) in board.Rows)
        {
            var label = kit.Label(parent, "-", 130, y, 600, 30, 20, GallerySkin.Ink);
            (label.Alignment, label.Owner.Name) = (TextAlignment.Left, name + " says");
            kit.Button(parent, name, -330, y, 190, () => start(text => label.Text = text), "button_calm");
            y -= 62;
        }
        // Level with the sixth row, "Delay": 240 - 5 × 62 = -70.
        board.Star = kit.Sprite(parent, "star", 380, -70, 50, 50, 2).Owner;
    }

    public IEnumerable Check(GalleryUser user)
    {
        var board = user.Page.GetComponent<ClocksBoard>()!;
        foreach (var (name, _) in board.Rows)
        {
            foreach (var step in user.Click(user.Find<Button>(name).Owner))
                yield return step;
        }
        yield return null;
        // Must come soon after the clicks, as the star hides for only 2 s.
        user.Expect(!user.Page.FindDeep("Delayed star")!.ActiveSelf, "the delayed star should still hide");
        // The wait has to outlast the slowest row, the countdown from 3 s.
        foreach (var step in GalleryUser.Wait(240))
            yield return step;
        // Compares the start only, because the worker adds its sum after "done".
        foreach (var (name, _) in board.Rows)
            user.Expect(user.Find<Label>(name + " says").Text.StartsWith("done"), $"{name} should be done");
        user.Expect(user.Page.FindDeep("Delayed star")!.ActiveSelf, "the delayed star should show");
    }
}
