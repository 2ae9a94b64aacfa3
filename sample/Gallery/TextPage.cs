using System.Collections;

namespace Sample.Gallery;

/// <summary>Labels: sizes, tags, effects, writing systems, alignment, overflow and the typewriter.</summary>
public sealed class TextPage : IGalleryPage
{
    private const string Story = "At dusk the [F2784B]ember foxes[-] come down from the hills. Leave a lantern by the gate, and one of them may follow you home.";

    public string Title => "Text";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var title = kit.Label(parent, "A warm evening in Lanternwick", 0, 250, 860, 48, 38, GallerySkin.Coral);
        (title.FontStyle, title.Effect, title.EffectColor, title.EffectDistance) = (FontStyle.Bold, LabelEffect.Outline, Color.White, new Vector2(2.5f, 0));

        var sizes = kit.Label(parent, "Twelve  Fourteen  Sixteen  Twenty", -220, 196, 420, 26, 14, GallerySkin.Ink);
        sizes.Owner.Name = "Small";
        kit.Label(parent, "[b]bold[/b]  [i]slanted[/i]  [u]underlined[/u]  [s]struck[/s]  [5FAE6B]leaf[-]  [5B9BD5]sky[-]", 220, 196, 420, 26, 20,
            GallerySkin.Ink);

        kit.Label(parent, "灯笼田的夜晚，小狐狸从山上下来。点一盏灯，它也许会跟你回家。", -220, 130, 400, 60, 22, GallerySkin.Ink).Alignment = TextAlignment.Left;
        kit.Label(parent, "مرحبا بك في حقل الفوانيس 2026", 220, 130, 400, 60, 24, GallerySkin.Ink).Alignment = TextAlignment.Right;

        foreach (var (alignment, x) in new[] { (TextAlignment.Left, -290), (TextAlignment.Center, 0), (TextAlignment.Right, 290) })
        {
            kit.Sprite(parent, "cell", x, 20, 270, 110, 0);
            var text = kit.Label(parent, $"{alignment}: words find their way to the next line when one is full.", x, 20, 240, 90, 18, GallerySkin.Ink);
            text.Alignment = alignment;
        }

        var shadow = kit.Label(parent, "Shadow", -290, -84, 240, 40, 30, GallerySkin.Gold);
        (shadow.Effect, shadow.FontStyle) = (LabelEffect.Shadow, FontStyle.Bold);
        var outline = kit.Label(parent, "Outline", 0, -84, 240, 40, 30, Color.White);
        (outline.Effect, outline.EffectColor, outline.FontStyle) = (LabelEffect.Outline, GallerySkin.Sky, FontStyle.Bold);
        var shrunk = kit.Label(parent, "Too long for its place, so it shrinks", 290, -84, 240, 40, 30, GallerySkin.Ink);
        (shrunk.MaxLines, shrunk.Owner.Name) = (1, "Shrunk");

        kit.Sprite(parent, "window", 0, -196, 860, 130, 0);
        var told = kit.Label(parent, Story, 0, -196, 800, 90, 22, GallerySkin.Cream);
        (told.Owner.Name, told.Alignment) = ("Story", TextAlignment.Left);
        told.Owner.AddComponent<Typewriter>().CharactersPerSecond = 40;
        WidgetCollider.Add(told.Owner);
        EventListener.Get(told.Owner).Clicked = owner =>
        {
            var writer = owner.GetComponent<Typewriter>()!;
            if (writer.IsTyping)
                writer.ShowAll();
            else
                writer.Restart();
        };
    }

    public IEnumerable Check(GalleryUser user)
    {
        var story = user.Find<Label>("Story");
        var writer = user.Find<Typewriter>("Story");
        user.Expect(writer.IsTyping && story.VisibleCharacters < 10, "the story should begin letter by letter");
        foreach (var step in GalleryUser.Wait(30))
            yield return step;
        user.Expect(story.VisibleCharacters is > 15 and < 30, "half a second at 40 letters a second should show about 20");
        foreach (var step in user.Click(story.Owner))
            yield return step;
        user.Expect(!writer.IsTyping && story.VisibleCharacters == -1, "a click should show the whole story");
        user.Expect(!story.ShownText.Contains('['), "tags should not be shown");
        var shrunk = user.Find<Label>("Shrunk");
        user.Expect(shrunk.PrintedSize.x <= shrunk.Width + 1, "a long line should shrink into its place");
    }
}
