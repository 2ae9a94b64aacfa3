namespace Game;

/// <summary>A window of the platform's own, over all windows of the game: a few words and what to choose from.</summary>
public class PlatformDialog : Component
{
    private const string Template = "PlatformDialog";
    private const float ChoiceHeight = 60;

    [Stored] public Sprite sheet = null!;
    [Stored] public SceneObject head = null!;
    [Stored] public Label title = null!;
    [Stored] public Label words = null!;
    [Stored] public Grid choices = null!;
    [Stored] public SceneObject choice = null!;

    /// <summary>Takes the place of one that is open. A choice without a deed only closes the window.</summary>
    public static void Show(string title, string words, params (string Caption, Action? Chosen)[] choices)
    {
        if (GameInstance.ui.GetAnchor(EUIAnchor.eCenter) is not { } place || Builtin.Get<SceneObject>(Template) is not { } template)
        {
            Log.Write(LogLevel.ERROR, "The platform can't ask yet: {0}", [words]);
            return;
        }
        place.Find(Template)?.Destroy();
        var window = template.Clone(place);
        (window.Name, window.LocalPosition, window.LocalScale) = (Template, Vector3.Zero, new Vector3(320, 320, 320));
        window.GetComponent<PlatformDialog>()!.Fill(title, words, choices);
    }

    /// <summary>The window is as high as its choices need.</summary>
    private void Fill(string caption, string text, (string Caption, Action? Chosen)[] offered)
    {
        (title.Text, words.Text) = (caption, text);
        foreach (var (name, chosen) in offered)
        {
            var button = choice.Clone(choices.Owner);
            button.SetActive(true);
            button.Find("Caption")!.GetComponent<Label>()!.Text = name;
            UIEventListener.Get(button).onClick = _ =>
            {
                Owner.Destroy();
                chosen?.Invoke();
            };
        }
        choices.Reposition();
        var more = (offered.Length - 1) * ChoiceHeight;
        sheet.Height += (int)more;
        head.LocalPosition += new Vector3(0, more / 2, 0);
    }
}
