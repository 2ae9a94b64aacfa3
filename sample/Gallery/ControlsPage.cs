/*
 * Sets out buttons, toggles, a slider, text fields, a drop-down list and a card to drag, and
 * reports what happens to them in the label "Heard". Build wires the controls to that label
 * through Say; the slider writes to a label and two pictures of its own instead. Check works the
 * controls as a user would and reads the results back. It finds them by name or caption, so a
 * changed caption must be changed there too. Its steps build on one another: some rely on the text
 * or the focus left by the step before.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Everything to press, switch, slide, type into and choose from.</summary>
public sealed class ControlsPage : IGalleryPage
{
    private int clicks;

    public string Title => "Controls";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var heard = kit.Label(parent, "Touch something", 0, 258, 860, 36, 24, GallerySkin.Coral);
        (heard.Owner.Name, heard.FontStyle) = ("Heard", FontStyle.Bold);
        void Say(string text) => heard.Text = text;

        kit.Button(parent, "Adopt", -330, 190, 180, () => Say($"Adopted {++clicks}"));
        kit.Button(parent, "Feed", -130, 190, 180, () => Say("It purrs"), "button_leaf");
        // Its action gives a text of its own, so a click that got through would show in "Heard".
        kit.Button(parent, "Asleep", 70, 190, 180, () => Say("This should not be heard"), "button_calm").IsEnabled = false;
        var flame = kit.Sprite(parent, "flame", 230, 190, 60, 60, 2);
        flame.Kind = SpriteKind.Simple;
        // A bare sprite needs a collider before the pointer can hit it; the list and the card
        // below get theirs for the same reason.
        WidgetCollider.Add(flame.Owner);
        var listener = EventListener.Get(flame.Owner);
        // Grows to 1.25 times its size under the pointer and returns to 1 when it leaves, in 0.15
        // s each way.
        listener.Hovered = (_, over) => ScaleTween.Begin(flame.Owner, 0.15f, Vector3.One * (over ? 1.25f : 1));
        listener.DoubleClicked = _ => Say("Two quick taps");
        var gray = kit.Sprite(parent, "flame", 320, 190, 60, 60, 2);
        (gray.Kind, gray.Gray) = (SpriteKind.Simple, true);

        foreach (var (name, row) in new[] { "Music", "Lanterns" }.Select((name, row) => (name, row)))
        {
            var toggle = kit.Toggle(parent, name, -400, 120 - row * 44);
            toggle.Changed += () => Say($"{name} {(toggle.Value ? "on" : "off")}");
        }
        foreach (var (name, row) in new[] { "Ember", "River", "Meadow" }.Select((name, row) => (name, row)))
        {
            // Toggles with the same group number exclude one another, so just the first, "Ember",
            // is set on to begin with.
            var toggle = kit.Toggle(parent, name, -190, 120 - row * 44, group: 1);
            toggle.Value = row == 0;
        }

        var shown = kit.Label(parent, "30 %", 390, 112, 80, 30, 20, GallerySkin.Ink);
        shown.Owner.Name = "Shown";
        var slider = kit.Slider(parent, 190, 112, 300);
        // Set before the Changed handlers are attached, so the label's "30 %" and the two fill
        // amounts of 0.3 are written out by hand. All four must be changed together.
        slider.Value = 0.3f;
        slider.Changed += () => shown.Text = $"{slider.Value * 100:0} %";
        var round = kit.Sprite(parent, "star", 80, 50, 50, 50, 2);
        (round.Kind, round.FillDirection, round.FillAmount) = (SpriteKind.Filled, FillDirection.Radial, 0.3f);
        var bar = kit.Sprite(parent, "moon", 150, 50, 50, 50, 2);
        (bar.Kind, bar.FillDirection, bar.FillAmount) = (SpriteKind.Filled, FillDirection.Vertical, 0.3f);
        // A second handler beside the one for the label; both pictures take the same share, from 0
        // to 1.
        slider.Changed += () => round.FillAmount = bar.FillAmount = slider.Value;
        var tiled = kit.Sprite(parent, "leaf", 300, 50, 180, 40, 2);
        tiled.Kind = SpriteKind.Tiled;

        var name1 = kit.Field(parent, "Name your friend", -250, -50, 340);
        name1.CharacterLimit = 16;
        name1.Submitted += () => Say($"Hello, {name1.Text}!");
        kit.Field(parent, "Secret word", 150, -50, 340, InputType.Password);

        // The drop-down is put together by hand: a sprite as its frame, a collider, a label for
        // the choice, an arrow, and the PopupList that joins them. Its object is named "Home" so
        // that Check can find it.
        var back = kit.Sprite(parent, "field", -250, -120, 340, 42, 1);
        back.Owner.Name = "Home";
        WidgetCollider.Add(back.Owner);
        var chosen = kit.Label(back.Owner, "", 0, 0, 300, 28, 20, GallerySkin.Ink);
        chosen.Alignment = TextAlignment.Left;
        kit.Sprite(back.Owner, "arrow", 148, 0, 20, 20, 3);
        var list = back.Owner.AddComponent<PopupList>();
        (list.Label, list.Atlas, list.BackgroundSprite, list.HighlightSprite) = (chosen, kit.Atlas, "panel", "row");
        list.Items = ["Hollow tree", "River bank", "Old mill"];
        // The first choice is made before Changed is attached, so that filling the list is not
        // reported as the user's choice.
        list.Value = list.Items[0];
        list.Changed += () => Say($"Home: {list.Value}");

        var handle = kit.Sprite(parent, "cell", 150, -190, 120, 90, 4);
        handle.Owner.Name = "Handle";
        kit.Label(handle.Owner, "Drag me", 0, 0, 100, 30, 19, GallerySkin.Ink, 5);
        WidgetCollider.Add(handle.Owner);
        handle.Owner.AddComponent<DragObject>();
    }

    public IEnumerable Check(GalleryUser user)
    {
        var heard = user.Find<Label>("Heard");
        foreach (var step in user.Click(user.Find<Button>("Adopt").Owner))
            yield return step;
        user.Expect(heard.Text == "Adopted 1", "a button should be heard once for each click");

        foreach (var step in user.Click(user.Find<Button>("Asleep").Owner))
            yield return step;
        // The text must still be the one left by "Adopt", since a dead button changes nothing.
        user.Expect(heard.Text == "Adopted 1", "a disabled button should take no click");

        foreach (var step in user.Click(user.Find<Toggle>("Music").Owner))
            yield return step;
        user.Expect(heard.Text == "Music on", "a toggle should turn on");

        foreach (var step in user.Click(user.Find<Toggle>("River").Owner))
            yield return step;
        // "Ember" was on from the start, so this shows both that "River" turns on and that it
        // turns the other off.
        user.Expect(user.Find<Toggle>("River").Value && !user.Find<Toggle>("Ember").Value, "one of a group should be on");

        var slider = user.Find<Slider>("Slider");
        // The slider is 300 wide with its middle at 0, so -60 is where the handle stands at (-60 +
        // 150) / 300 = 0.3, and 75 gives (75 + 150) / 300 = 0.75.
        foreach (var step in user.Drag(user.PointOf(slider.Owner, -60), user.PointOf(slider.Owner, 75)))
            yield return step;
        user.Expect(MathF.Abs(slider.Value - 0.75f) < 0.01f && user.Find<Label>("Shown").Text == "75 %", $"the slider should follow to 75 %, not {slider.Value}");

        var field = user.Find<InputField>("Name your friend");
        foreach (var step in user.Click(field.Owner))
            yield return step;
        // Backspace then takes off the q and Return submits, leaving "Pip小" for the greeting. The
        // Chinese letter shows that one stroke removes one letter and that others than Latin ones
        // pass.
        user.Input.Type("Pip小q");
        yield return null;
        foreach (var step in user.Strike(KeyCode.Backspace))
            yield return step;
        foreach (var step in user.Strike(KeyCode.Return))
            yield return step;
        user.Expect(heard.Text == "Hello, Pip小!", $"typing should reach the field, which says {heard.Text}");

        var secret = user.Find<InputField>("Secret word");
        // Tab carries the focus from the name field to the secret one, so the typing below reaches
        // it without a click. This needs the name field to have kept the focus after Return.
        foreach (var step in user.Strike(KeyCode.Tab))
            yield return step;
        user.Input.Type("owl");
        yield return null;
        yield return null;
        // Text keeps what was typed while the label shows a dot for each letter: "owl" becomes
        // three dots.
        user.Expect(secret.Text == "owl" && secret.Label!.Text == "•••", "a secret should be hidden");

        user.Expect(Frame(secret) == "field_lit" && Frame(field) == "field", "the frame should show which field takes the keys");

        var home = user.Find<PopupList>("Home");
        foreach (var step in user.Click(home.Owner))
            yield return step;
        user.Expect(home.IsOpen, "the list should open");
        // Gives the list time to unfold before a row is clicked.
        foreach (var step in GalleryUser.Wait(12))
            yield return step;
        // Counts down from the middle of the field: 21 is half its height of 42, and one and a
        // half rows of 32 reach the middle of the second row, "River bank". In all that is -75.
        foreach (var step in user.Click(home.Owner, 0, -21 - 6 - 32 * 1.5f))
            yield return step;
        user.Expect(home.Value == "River bank" && !home.IsOpen, $"the second home should be chosen, not {home.Value}");

        var handle = user.Find<DragObject>("Handle").Owner;
        // Taken before the drag, because the check is on how far the card moved and not on where
        // it ends. Up to 2 units of difference are allowed.
        var before = handle.LocalPosition;
        foreach (var step in user.Drag(user.PointOf(handle), user.PointOf(handle, 90, 20)))
            yield return step;
        user.Expect((handle.LocalPosition - before - new Vector3(90, 20, 0)).Magnitude < 2, "the card should follow the pointer");
    }

    /// <summary>
    /// Reads the sprite on the field's own object, whose name changes from "field" to "field_lit"
    /// while the field has the focus.
    /// </summary>
    private static string Frame(InputField field) => field.Owner.GetComponent<Sprite>()!.SpriteName;
}
