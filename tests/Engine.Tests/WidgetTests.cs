/*
 * Runs a headless user interface of panels, sprites, labels and input fields, and checks what is
 * drawn, touched and typed. The constructor builds the camera, root, view panel and atlas anew for
 * each test, and AddSprite hangs widgets below them. Input comes from the scripted user: a test
 * sets pointer or keys and then steps the host so that a frame takes them in. On the screen of
 * 1138 by 640 a unit of view is one pixel and its origin lies at pixel 569, 320, which the pointer
 * positions rely on.
 */
namespace Engine.Tests;

public class WidgetTests
{
    private readonly Camera camera;
    private readonly UiRoot root;
    private readonly SceneObject view;
    private readonly SpriteAtlas atlas;
    private readonly ScriptedInput user = new();

    public WidgetTests()
    {
        Host.StartHeadless();
        Screen.Start(1138, 640);
        Input.Source = user;
        camera = new SceneObject("camera") { LocalPosition = new Vector3(0, 0, -500) }.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered) = (true, 320, true);
        root = new SceneObject("root") { Layer = WidgetEvents.WidgetLayer }.AddComponent<UiRoot>();
        // The root shrinks by 2 / ActiveHeight, so 320 brings view back to 1 at a height of 640,
        // and to 640 / 854 = 0.749 at 854.
        view = new SceneObject("view", root.Owner) { LocalScale = new Vector3(320, 320, 320) };
        view.AddComponent<DrawPanel>();
        atlas = new SceneObject("atlas").AddComponent<SpriteAtlas>();
        atlas.Texture = new Texture(64, 64);
        atlas.Sprites = [new AtlasSprite { Name = "plate", Width = 64, Height = 64, BorderLeft = 8, BorderRight = 8, BorderTop = 8, BorderBottom = 8 }];
    }

    private Sprite AddSprite(SceneObject parent, float x, float y, int size, int depth = 0)
    {
        var sprite = new SceneObject("sprite", parent) { LocalPosition = new Vector3(x, y, 0) }.AddComponent<Sprite>();
        (sprite.Atlas, sprite.SpriteName, sprite.Kind, sprite.Depth) = (atlas, "plate", SpriteKind.Sliced, depth);
        sprite.SetSize(size, size);
        return sprite;
    }

    [Theory]
    [InlineData(1138, 640, 640, 1138, 1)]
    [InlineData(1920, 1080, 640, 1138, 1)]
    [InlineData(2340, 1080, 640, 1387, 1)]
    [InlineData(1024, 768, 854, 1139, 0.749f)]
    public void The_design_fills_wide_screens_by_height_and_narrow_ones_by_width(int width, int height, int activeHeight, int activeWidth, float unit)
    {
        // By height, 2340 x 1080 gives 640 * 2340 / 1080 = 1387 units of width. 1024 x 768 would
        // give 853, less than the design's 1138, so there the height grows: 1138 * 768 / 1024 =
        // 853.5, rounded to 854, and the width follows as 1139.
        Screen.Start(width, height);
        Host.Step();
        Assert.Equal(activeHeight, root.ActiveHeight);
        Assert.Equal(activeWidth, root.ActiveWidth);
        Assert.Equal(unit, view.WorldScale.x, 0.001f);
        // The design's right edge still lies on the screen.
        Assert.InRange(camera.WorldToScreen(view.TransformPoint(new Vector3(569, 0, 0))).x, 0, width + 1);
    }

    [Fact]
    public void Fifteen_hundred_widgets_take_two_draw_calls_and_no_memory_while_they_stand_still()
    {
        for (var i = 0; i < 500; i++)
        {
            // Thirty columns stand 30 units apart and the sprites measure 28, so neighbouring
            // cells don't overlap. The cells share the depths 0, 1 and 2, which lets the sprites
            // of the one atlas go into one draw call and the labels into another.
            var cell = AddSprite(view, i % 30 * 30 - 450, i / 30 * 30 - 250, 28).Owner;
            AddSprite(cell, 0, 0, 12, 1);
            var label = new SceneObject("label", cell).AddComponent<Label>();
            (label.Text, label.FontSize, label.Depth) = ($"Item {i}", 12, 2);
        }
        Host.Step(60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Host.Frame();
        // At most 10 bytes a frame over 100 frames, so even one small object per frame fails the
        // test.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        Assert.Equal(2, Graphics.Statistics.DrawCalls);
    }

    [Fact]
    public void The_topmost_of_overlapping_widgets_is_touched_and_clipped_parts_are_not()
    {
        var clicked = new List<string>();
        foreach (var (name, depth) in new[] { ("low", 1), ("high", 5) })
        {
            var sprite = AddSprite(view, 0, 0, 100, depth);
            WidgetCollider.Add(sprite.Owner);
            EventListener.Get(sprite.Owner).Clicked = _ => clicked.Add(name);
        }
        // The clip region has its middle at x 30 and a width of 40, so it shows 10 to 50, while
        // the sprite in it reaches from -50 to 50. At 0 the sprite is cut off and the click falls
        // to "high". At 30 it takes the click although its depth of 0 is below 5, because the
        // order of the panels goes before the depth of widgets.
        var inner = new SceneObject("inner", view).AddComponent<DrawPanel>();
        (inner.Clipping, inner.BaseClipRegion) = (Clipping.Soft, new Vector4(30, 0, 40, 100));
        var top = AddSprite(inner.Owner, 0, 0, 100);
        WidgetCollider.Add(top.Owner);
        EventListener.Get(top.Owner).Clicked = _ => clicked.Add("inner");

        Click(569, 320);
        Click(569 + 30, 320);
        Assert.Equal(["high", "inner"], clicked);
    }

    [Fact]
    public void Of_panels_that_rank_alike_the_one_drawn_last_is_touched()
    {
        var clicked = new List<string>();
        // ToList makes the windows now and once; a lazy Select would build new ones at each pass.
        var windows = new[] { "first", "second", "third" }.Select(name =>
        {
            var window = new SceneObject(name, view);
            window.AddComponent<DrawPanel>();
            var close = AddSprite(window, 0, 0, 100).Owner;
            WidgetCollider.Add(close);
            EventListener.Get(close).Clicked = _ => clicked.Add(name);
            return window;
        }).ToList();
        Click(569, 320);
        // Off and on again makes the first window the last one drawn, which puts it on top.
        windows[0].SetActive(false);
        windows[0].SetActive(true);
        Click(569, 320);
        Assert.Equal(["third", "first"], clicked);
    }

    [Fact]
    public void A_press_hits_what_the_pointer_was_on_also_when_it_is_just_shown_anew()
    {
        var sprite = AddSprite(view, 0, 0, 100);
        WidgetCollider.Add(sprite.Owner);
        var clicks = 0;
        EventListener.Get(sprite.Owner).Clicked = _ => clicks++;
        // The window goes off and on in each frame, so also between the press and the release.
        new SceneObject("script").AddComponent<Refresher>().Window = sprite.Owner;
        Click(569, 320);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Only_who_points_at_something_is_told_about_it()
    {
        var sprite = AddSprite(view, 0, 0, 100);
        WidgetCollider.Add(sprite.Owner);
        var told = 0;
        EventListener.Get(sprite.Owner).TooltipShown = (_, isShown) => told += isShown ? 1 : 0;
        sprite.Owner.SetActive(false);
        user.Pointer = new Vector2(569, 320);
        // In this frame the pointer arrives while nothing is there; without it, the arrival itself
        // would count as pointing at the sprite.
        Host.Step();
        // it comes up under a pointer that rests
        sprite.Owner.SetActive(true);
        Host.Step(120);
        Assert.Equal(0, told);
        user.Pointer = new Vector2(570, 320);
        Host.Step(120);
        Assert.Equal(1, told);
    }

    private sealed class Refresher : Component
    {
        public SceneObject? Window;

        protected internal override void OnFrame()
        {
            Window!.SetActive(false);
            Window.SetActive(true);
        }
    }

    [Fact]
    public void A_window_put_far_aside_comes_back_with_every_widget_in_its_place()
    {
        var sprite = AddSprite(view, 0.3f, 0.3f, 10);
        Host.Step();
        var corner = sprite.Corners[0].position;
        // Floats near 5000000 lie 0.5 apart, so a place of 0.3 that had the shift added and taken
        // off again would come back changed. The corner is compared without tolerance to show such
        // a loss.
        view.LocalPosition = new Vector3(5000000, 0, 0);
        Host.Step(2);
        Assert.Equal(0, Graphics.Statistics.DrawCalls);
        view.LocalPosition = Vector3.Zero;
        Host.Step();
        Assert.Equal(corner, sprite.Corners[0].position);
    }

    [Fact]
    public void Labels_of_a_bitmap_font_follow_when_it_gets_another_dynamic_font()
    {
        var narrow = new Font("narrow", Font.Default.FaceFor(0x4E00, false, out _));
        var label = new SceneObject("label", view).AddComponent<Label>();
        (label.BitmapFont, label.Text) = (new BitmapFont(), "Wide words");
        Host.Step();
        var before = label.PrintedSize.x;
        // Neither the label nor its text is touched; it has to notice the change within the font
        // it refers to.
        label.BitmapFont!.DynamicFont = narrow;
        Host.Step();
        Assert.NotEqual(before, label.PrintedSize.x);
    }

    /// <summary>Wherever the caret stands, and also when the field isn't in use.</summary>
    [Fact]
    public void A_long_text_stays_within_its_field()
    {
        var field = new SceneObject("field", view);
        var label = new SceneObject("label", field).AddComponent<Label>();
        label.SetSize(100, 30);
        var input = field.AddComponent<InputField>();
        input.Placeholder = "Your mail address, please";
        Assert.InRange(label.PrintedSize.x, 50, 100);
        // Its window goes while it has the keys.
        input.IsSelected = true;
        field.SetActive(false);
        field.SetActive(true);
        Assert.InRange(label.PrintedSize.x, 50, 100);

        // The text has 39 signs: a caret at 0 calls for its start, one at 39 for its end. At 16
        // the caret stands within "somewhere", and the part shown must still fit after the field
        // is left.
        input.Text = "somebody@somewhere-far-away.example.com";
        foreach (var (isSelected, caret, part) in new[] { (true, 0, "somebody"), (true, 16, "some"), (false, 16, "some"), (true, 39, ".com") })
        {
            (input.IsSelected, input.CaretPosition) = (isSelected, caret);
            Assert.Contains(part, label.ShownText);
            Assert.InRange(label.PrintedSize.x, 50, 100);
        }
    }

    [Fact]
    public void Tab_passes_over_a_field_behind_a_page_and_reaches_one_that_is_scrolled_out()
    {
        var panel = view.GetComponent<DrawPanel>()!;
        (panel.Clipping, panel.BaseClipRegion) = (Clipping.Soft, new Vector4(0, 0, 400, 200));
        WidgetCollider.Add(AddSprite(view, 0, 0, 500).Owner);
        // The region shows y from -100 to 100, so the field at -300 is scrolled out. The sprite of
        // size 50 at depth 5, added after the fields, hides the one at y 0. From the first field
        // Tab therefore goes to index 2 and then to 3, leaving out 1.
        var fields = new[] { 60, 0, -60, -300 }.Select(y =>
        {
            var frame = AddSprite(view, 0, y, 40, 1).Owner;
            // One of them hears clicks through a part of its own.
            WidgetCollider.Add(y == -60 ? AddSprite(frame, 0, 0, 40, 2).Owner : frame);
            return frame.AddComponent<InputField>();
        }).ToList();
        WidgetCollider.Add(AddSprite(view, 0, 0, 50, 5).Owner);
        fields[0].IsSelected = true;
        foreach (var next in new[] { 2, 3 })
        {
            user.Press(KeyCode.Tab);
            Host.Step();
            user.Release(KeyCode.Tab);
            Host.Step();
            Assert.Equal(next, fields.FindIndex(static field => field.IsSelected));
        }
    }

    /// <summary>
    /// The fox takes two UTF-16 units, so with three letters it makes five, one above the limit of
    /// 4. Cutting at the limit would leave half a pair.
    /// </summary>
    [Fact]
    public void A_character_that_does_not_fit_whole_stays_out()
    {
        var input = new SceneObject("field", view).AddComponent<InputField>();
        input.CharacterLimit = 4;
        input.Insert("fox🦊");
        Assert.Equal("fox", input.Text);
        input.Text = "cub🦊";
        Assert.Equal("cub", input.Text);
    }

    [Fact]
    public void The_caret_never_stands_within_a_character()
    {
        var label = new SceneObject("field", view).AddComponent<Label>();
        label.SetSize(100, 30);
        var input = label.Owner.AddComponent<InputField>();
        (input.Text, input.IsSelected) = ("🦊🦊", true);
        // Each fox fills two units, so 3 lies within the second; the caret goes back to 2 and the
        // x lands between them.
        input.CaretPosition = 3;
        input.Insert("x");
        Assert.Equal("🦊x🦊", input.Text);
        // The caret stood at 3 after the x. In the new text that is within the fox, which fills
        // units 2 and 3.
        input.Text = "ab🦊";
        Assert.Equal(2, input.CaretPosition);
        // At the upper edge, where halves had their places.
        user.Pointer = (Vector2)camera.WorldToScreen(label.Owner.TransformPoint(new Vector3(0, 14, 0)));
        WidgetCollider.Add(label.Owner);
        input.Text = "🦊";
        Host.Step();
        user.Press();
        Host.Step();
        Assert.NotEqual(1, input.CaretPosition);
        user.Release();
    }

    [Fact]
    public void Half_a_character_is_shown_as_something_unknown()
    {
        var label = new SceneObject("label", view).AddComponent<Label>();
        // A first half without its second and a second half without its first: measuring must
        // neither throw nor give an absurd width.
        label.Text = "a\uD83Db\uDD8A";
        Assert.InRange(label.PrintedSize.x, 20, 200);
    }

    [Fact]
    public void Changing_the_pivot_keeps_the_rectangle_in_place()
    {
        var sprite = AddSprite(view, 10, 20, 100);
        Span<Vector3> before = stackalloc Vector3[4], after = stackalloc Vector3[4];
        sprite.GetWorldCorners(before);
        // The top right corner lies at 10 + 50 and 20 + 50, so the object moves to 60, 70 while
        // the corners stay.
        sprite.Pivot = Pivot.TopRight;
        sprite.GetWorldCorners(after);
        Assert.Equal(new Vector3(60, 70, 0), sprite.Owner.LocalPosition);
        Assert.Equal(before[0], after[0]);
    }

    [Fact]
    public void A_panel_passes_its_opacity_and_order_to_panels_inside_it()
    {
        var outer = view.GetComponent<DrawPanel>()!;
        var inner = new SceneObject("inner", view).AddComponent<DrawPanel>();
        (outer.Alpha, outer.SortingOrder, outer.Depth, inner.Alpha) = (0.5f, 34, 34, 0.5f);
        // 0.5 * 0.5. The inner panel is given no order of its own, yet it reports the outer one's
        // 34 and still ranks after it.
        Assert.Equal(0.25f, inner.SharedAlpha);
        Assert.Equal(34, inner.EffectiveOrder);
        Assert.True(inner.Rank.CompareTo(outer.Rank) > 0);
    }

    [Fact]
    public void A_list_follows_the_pointer_from_where_it_was_pressed()
    {
        var list = new SceneObject("list", view);
        var panel = list.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion) = (Clipping.Soft, new Vector4(0, 0, 200, 200));
        list.AddComponent<ScrollView>().Movement = ScrollMovement.Vertical;
        WidgetCollider.Add(AddSprite(list, 0, -100, 400).Owner);
        user.Pointer = new Vector2(100, 100);
        Host.Step();

        // The pointer jumps here and presses in the same frame; the jump must not count as
        // dragging, but the next 40 pixels must.
        user.Pointer = new Vector2(569, 320);
        user.Press();
        Host.Step();
        Assert.Equal(0, list.LocalPosition.y);
        user.Pointer = new Vector2(569, 360);
        Host.Step();
        Assert.Equal(40, list.LocalPosition.y, 0.01f);
    }

    [Fact]
    public void The_wheel_turns_a_list_over_its_rows_and_over_its_bar()
    {
        var track = AddSprite(view, 150, 0, 10);
        WidgetCollider.Add(track.Owner);
        var list = SceneObject.CreateAsleep("list", view);
        var panel = list.AddComponent<DrawPanel>();
        (panel.Clipping, panel.BaseClipRegion) = (Clipping.Soft, new Vector4(0, 0, 200, 200));
        var scroll = list.AddComponent<ScrollView>();
        (scroll.Movement, scroll.VerticalBar) = (ScrollMovement.Vertical, track.AddComponent<ScrollBar>());
        WidgetCollider.Add(AddSprite(list, 0, -100, 400).Owner);
        list.Wake();
        // 569 is over the rows; 719 lies 150 further right, over the bar and outside the list's
        // own region.
        foreach (var x in (ReadOnlySpan<float>)[569, 719])
        {
            var before = list.LocalPosition.y;
            user.Pointer = new Vector2(x, 320);
            Host.Step();
            user.Turn(-1);
            Host.Step();
            Assert.InRange(list.LocalPosition.y, before + 1, before + scroll.WheelStep - 1); // it glides
            Host.Step(60);
            Assert.Equal(before + scroll.WheelStep, list.LocalPosition.y, 0.01f);
        }
    }

    [Fact]
    public void A_key_clicks_the_topmost_of_the_objects_that_wait_for_it_and_none_that_is_covered()
    {
        var clicks = new List<string>();
        // The question's sprite of 600 covers -300 to 300 and so both other crosses, which is why
        // the first Escape clicks nothing. With the question gone, upper wins by its panel's
        // depth, as the two crosses don't overlap. The clicks close nothing themselves: the test
        // hides the windows, and lower gets its turn once upper is hidden.
        var (lower, upper, question) = (AddWindow("lower", 0, 1), AddWindow("upper", 100, 2), AddWindow("question", 0, 3));
        WidgetCollider.Add(AddSprite(question, 0, 0, 600, -1).Owner);
        question.Find("cross")!.GetComponent<Shortcut>()!.Key = KeyCode.Return;
        Host.Step();
        Strike(KeyCode.Escape);
        Assert.Empty(clicks);
        Strike(KeyCode.Return);
        question.SetActive(false);
        Strike(KeyCode.Escape);
        upper.SetActive(false);
        // Held on, it closes no second window.
        user.Press(KeyCode.Escape);
        Host.Step(120);
        user.Release(KeyCode.Escape);
        Assert.Equal(["question", "upper", "lower"], clicks);

        SceneObject AddWindow(string name, float x, int depth)
        {
            var window = new SceneObject(name, view);
            window.AddComponent<DrawPanel>().Depth = depth;
            var cross = AddSprite(window, x, 0, 40).Owner;
            cross.Name = "cross";
            WidgetCollider.Add(cross);
            cross.AddComponent<Shortcut>().Key = KeyCode.Escape;
            EventListener.Get(cross).Clicked = _ => clicks.Add(name);
            return window;
        }

        void Strike(KeyCode key)
        {
            user.Press(key);
            Host.Step();
            user.Release(key);
            Host.Step();
        }
    }

    /// <summary>
    /// The pointer arrives, presses and lets go in three separate frames, so that the press finds
    /// it already resting on its place.
    /// </summary>
    private void Click(float x, float y)
    {
        user.Pointer = new Vector2(x, y);
        Host.Step();
        user.Press();
        Host.Step();
        user.Release();
        Host.Step();
    }

    [Fact]
    public void Widgets_below_a_stopped_panel_get_one_running_panel()
    {
        var loose = new SceneObject("loose");
        loose.AddComponent<DrawPanel>().Enabled = false;
        AddSprite(loose, 0, 0, 10);
        AddSprite(loose, 20, 0, 10);
        Host.Step();
        // The stopped panel and one new one for both sprites; a panel for each sprite would make
        // three.
        Assert.Equal(2, loose.Components.OfType<DrawPanel>().Count());
    }
}
