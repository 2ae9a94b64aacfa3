/*
 * Shows lines of marked-up text whose names can be clicked, and a field that sends typed words
 * into one of them. A click on a name comes back as a PopMenu_NameData event, and the handler set
 * up in Build writes its values into the label "Answer". Check points at links, clicks them and
 * compares that label with the name and number expected. The line "Foreign" is filled through Say
 * instead of ready markup, to show that a speaker's name and message cannot add markup of their
 * own.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Rich text: colours, pictures between the letters, and names to click, in several writing systems.</summary>
public sealed class ChatPage : IGalleryPage
{
    /// <summary>
    /// The data of a link carries the name in N and the player's number in D, and both come back on
    /// a click: N(Wren)D(5) ends as "Wren, player 5" in the answer label.
    /// </summary>
    private const string Trade =
        "[sprite=1001.6001.30.30] [color=F2784B]Market![color=4A2F2B] [link=1][linkcolor=356A9E][color=356A9E][linkdata=T(2)N(Wren)D(5)]Wren[link=0][color=4A2F2B]"
        + " gives three [color=377A48]Honey Biscuits[color=4A2F2B] to whoever brings"
        + " [link=1][linkcolor=8A6FD0][color=8A6FD0][linkdata=T(2)N(Old Marrow of the Mill)D(6)]Old Marrow of the Mill[link=0][color=4A2F2B] his glove back.";

    private const string Arabic = "[link=1][linkcolor=356A9E][color=356A9E][linkdata=T(2)N(سارة)D(7)]سارة[link=0][color=4A2F2B] تبحث عن "
        + "[link=1][linkcolor=8A6FD0][color=8A6FD0][linkdata=T(2)N(يوسف)D(8)]يوسف[link=0][color=4A2F2B] عند الميناء";

    public string Title => "Chat";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Label(parent, "Harbour talk", 0, 262, 600, 34, 26, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        var answer = kit.Label(parent, "Click a name.", 0, -262, 760, 34, 21, GallerySkin.Ink);
        answer.Owner.Name = "Answer";
        kit.Sprite(parent, "field", 0, 0, 840, 470);
        var table = new SceneObject("Lines", parent) { LocalPosition = new Vector3(-384, 214, 0) }.AddComponent<Table>();
        table.Padding = new Vector2(0, 10);
        Add("Trade", Trade, 430);
        Add("Arabic", Arabic, 430);
        Add("Chinese", "[sprite=1001.6003.28.28] [link=1][linkcolor=356A9E][color=356A9E][linkdata=T(2)N(小灯)D(9)]小灯[link=0][color=4A2F2B]"
            + "说：昨晚有一只小狐狸跟着我回家了，它现在睡在我的斗篷里，谁来也叫不醒。", 430);
        Add("Effects", "[outline=true][outlineColor=FFC857]outlined[outline=false]  [shadow=true][shadowColor=DDB27C]shaded[shadow=false]"
            + "  [underline=true][underlineColor=E0543A]underlined[underline=false]  [a bracket] [color=no]", 770);
        var rude = Add("Foreign", "", 770);
        // Name and message both carry signs that mean something in markup. Check expects the name
        // back as "PipxD99" with player 10, so its brackets must not cut the link data short or
        // pass 99 off as the number, and the message's own link tags must not make a second link.
        rude.Say("Pip]x)D(99", 10, "[color=FF0000]I shout! [link=1]click[link=0] {502120}", "377A48");
        var field = kit.Field(parent, "Say something", -70, -196, 580);
        kit.Button(parent, "Say it", 316, -196, 150, Say);
        field.Submitted += Say;
        // The handler is held by a shared manager and not by the label, so it checks that the
        // label still lives before writing to it.
        EventManager.instance.AddHandler((_, values) =>
        {
            if (answer.Alive() is { } label)
                label.Text = $"{values![0]}, player {values[1]}";
        }, EEvent.PopMenu_NameData);

        // Serves both the button and the field's own Submitted, so either way of sending does the
        // same. The text is cleared only after it has been passed on.
        void Say()
        {
            rude.Say("You", 1, field.Text, "377A48");
            field.Text = "";
        }

        // Lines are created under the table at zero and take their places from it. With the pivot
        // at the top left, a line that wraps grows downwards from its place.
        ChatLine Add(string name, string text, int width)
        {
            var line = kit.Add<ChatLine>(table.Owner, name, 0, 0, width, 20, 3);
            (line.FontSize, line.Color, line.RichText, line.Pivot) = (23, GallerySkin.Ink, text, Pivot.TopLeft);
            (line.EffectDistance, line.Owner.LocalPosition) = (new Vector2(1.2f, 1.2f), Vector3.Zero);
            return line;
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        // Lets a frame pass first, as the places of the links are read from the laid-out text.
        yield return null;
        // A link of -1 means the last entry in Links. For "Trade" it must give the same answer as
        // entry 1, so a long name broken over two rows still leads to one player from either
        // piece.
        foreach (var (line, link, player) in new[]
        {
            ("Trade", 0, "Wren, player 5"), ("Trade", 1, "Old Marrow of the Mill, player 6"), ("Trade", -1, "Old Marrow of the Mill, player 6"),
            ("Arabic", 0, "سارة, player 7"), ("Arabic", 1, "يوسف, player 8"), ("Foreign", 0, "PipxD99, player 10"),
        })
        {
            var label = user.Find<ChatLine>(line);
            var place = link < 0 ? label.Links[^1].Place : label.Links[link].Place;
            user.Input.Pointer = user.PointOf(label.Owner, place.Center.x, place.Center.y);
            // The pointer needs frames to be noticed before IsOnLink is read.
            yield return null;
            yield return null;
            user.Expect(label.IsOnLink, $"the pointer should show a link on {player}");
            foreach (var step in user.Click(label.Owner, place.Center.x, place.Center.y))
                yield return step;
            var answer = user.Find<Label>("Answer").Text;
            user.Expect(answer == player, $"a click should lead to {player}, not {answer}");
        }
        // Moves the pointer off the links, so that the next check sees the hover end.
        user.Input.Pointer = Vector2.Zero;
        yield return null;
        yield return null;
        user.Expect(!user.Find<ChatLine>("Foreign").IsOnLink, "beside the links the pointer should be the usual one");
        // At font size 23 three rows come to 69 without any spacing, so a height over 70 cannot be
        // a single row.
        user.Expect(user.Find<ChatLine>("Trade").Height > 70, "the long line should wrap");
        user.Expect(user.Find<ChatLine>("Foreign").Links.Count == 1, "foreign text should bring no links of its own");
    }
}
