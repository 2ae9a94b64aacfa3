/*
 * Covers small additions to the widgets: long presses, countdowns, late atlases, centred rows,
 * tips at the screen's edge, progress bars and right-to-left text. The tests stand alone, and most
 * build one widget, step the host by frames and read the outcome. Clock and Input are global, so
 * the tests that change Clock.Scale or Input.Source set them back at their end.
 */
using Sample.Builder;

namespace Game.Tests;

public class WidgetAdditionTests
{
    [Fact]
    public void A_long_press_takes_the_place_of_the_click_that_ends_it()
    {
        using var folders = new DataFolders();
        var input = new ScriptedInput();
        Input.Source = input;
        var root = new SceneObject("Root") { Layer = WidgetEvents.WidgetLayer };
        root.AddComponent<DrawPanel>();
        // Half the screen height as orthographic size makes one unit one pixel, so the pointer at
        // the centre of the screen meets the button at the origin.
        var camera = new SceneObject("Camera") { Position = new Vector3(0, 0, -10) }.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.CullingMask) = (true, Screen.Height / 2f, 1 << WidgetEvents.WidgetLayer);
        var button = new SceneObject("Button", root);
        button.AddComponent<Widget>();
        WidgetCollider.Add(button);
        var heard = new List<string>();
        var listener = UIEventListener.Get(button);
        listener.onClick = _ => heard.Add("click");
        listener.onLongPress = _ => heard.Add("long press");
        input.Pointer = new Vector2(Screen.Width / 2f, Screen.Height / 2f);

        // The smallest scale seen while the button was held, sampled just before the release;
        // pressing shrinks it to 0.95.
        var least = 1f;
        Press(10);
        // Held for a second, the button reports the long press and its release adds no click. The
        // short press after it must click again, so nothing of the long one may linger.
        Press(60);
        Press(10);
        Assert.Equal(["click", "long press", "click"], heard);
        Host.Step(30);
        Assert.Equal((0.95f, 1f), (MathF.Round(least, 3), MathF.Round(button.LocalScale.x, 3)));
        // Who has let go while a picture took long to draw has clicked.
        Clock.UseVirtual(0.6);
        Press(1);
        Assert.Equal(["click", "long press", "click", "click"], heard);
        // Who drags a list holds it for as long as he likes.
        Clock.UseVirtual(1 / 60.0);
        input.Press();
        Host.Step();
        // Moving 8 pixels makes the press a drag, so a further second of holding adds nothing to
        // the four entries.
        input.Pointer += new Vector2(0, 8);
        Host.Step(60);
        Assert.Equal(4, heard.Count);
        Input.Source = null;

        void Press(int frames)
        {
            input.Press();
            Host.Step(frames);
            least = MathF.Min(least, button.LocalScale.x);
            input.Release();
            Host.Step(3);
        }
    }

    [Fact]
    public void A_countdown_tells_what_is_left_and_is_silent_while_nobody_sees_it()
    {
        using var folders = new DataFolders();
        var owner = new SceneObject("Countdown");
        var told = new List<string>();
        var countdown = owner.AddComponent<QVDownTime>();
        // A battle at thrice the speed gives no less time to choose.
        Clock.Scale = 3;
        // The first tick comes at once and the next ones a second apart, with the time left in
        // milliseconds: 2500, 1500 and 500 are noted as 25, 15 and 5. The end is told with nothing
        // left, otherwise "early" would appear.
        countdown.DownTime(2500, (total, left) => told.Add($"{Math.Round(left / 100.0)}"), (total, left) => told.Add(left <= 0 ? "over" : "early"), 1);
        Host.Step(30);
        // Somebody sets the system's clock meanwhile.
        Clock.UseVirtual(1 / 60.0, Clock.UtcNow.AddHours(-1));
        Host.Step(170);
        Assert.Equal(["25", "15", "5", "over"], told);
        Clock.Scale = 1;
        Assert.False(countdown.IsRuning());

        told.Clear();
        countdown.DownTime(1500, (_, _) => told.Add("tick"), (_, _) => told.Add("over"), 1);
        owner.SetActive(false);
        // Far more than the 1.5 s pass, yet nothing is told beyond the tick made at the start.
        // Once the owner is active again the end follows, without the ticks that were missed.
        Host.Step(200);
        Assert.Equal(["tick"], told);
        owner.SetActive(true);
        Host.Step(70);
        Assert.Equal(["tick", "over"], told);

        // A tick that begins anew leaves one countdown, which can be stopped.
        told.Clear();
        // The outer tick comes at once and starts the inner countdown, which notes "new" at its
        // start and again after a second. A surviving outer countdown would add more, and Stop
        // must silence what is left.
        countdown.DownTime(9000, (_, _) => countdown.DownTime(9000, (_, _) => told.Add("new"), null, 1), null, 1);
        Host.Step(65);
        countdown.Stop();
        Host.Step(200);
        Assert.Equal(["new", "new"], told);
    }

    [Fact]
    public void Sprites_wait_for_their_atlas_and_show_the_blank_for_unknown_names()
    {
        // Holds the names "0" and "17"; "0" is the blank that an unknown name falls back to.
        const string Atlas = "Icons\n  [SpriteAtlas]\n    sprites:\n      - name: \"0\"\n      - name: \"17\"\n";
        using var client = new SampleClient(
            "UIAtlas\n  61  Templates/Icons\n  62  Templates/Broken\n",
            ("Templates/Icons.template", Atlas), ("Templates/Broken.template", "Broken\n"));
        var sprites = Enumerable.Range(0, 3).Select(static i => new SceneObject($"{i}").AddComponent<Sprite>()).ToList();
        var done = 0;
        UIDynamicAtlas.instance.SetSprite(sprites[0], 61, "17");
        // The atlas has no "18", so the sprite shows "0", and its callback runs all the same.
        UIDynamicAtlas.instance.SetSprite(sprites[1], 61, "18", false, () => done++);
        UIDynamicAtlas.instance.SetSprite(sprites[2], 61, "17", false, () => done++);
        // Destroyed before the atlas arrives, this sprite must not run its callback, which keeps
        // the count at 1.
        sprites[2].Owner.DestroyNow();
        Host.Step(12);
        Assert.Equal(("17", "0", 1), (sprites[0].SpriteName, sprites[1].SpriteName, done));

        using var log = new CapturedLog();
        // This template has no SpriteAtlas, so the failure is logged with its number and the
        // sprite keeps "17".
        UIDynamicAtlas.instance.SetSprite(sprites[0], 62, "1");
        Host.Step(12);
        Assert.Contains(log.Lines, static line => line.Contains("62"));
        Assert.Equal("17", sprites[0].SpriteName);
    }

    /// <summary>
    /// Each widget asks for 61 first and for something else afterwards. The later request has its
    /// resource at hand, so the answer for 61 comes last and must be dropped.
    /// </summary>
    [Fact]
    public void A_picture_that_was_asked_for_earlier_and_comes_later_takes_nobodys_place()
    {
        static string Atlas(string name) => $"Icons\n  [SpriteAtlas]\n    sprites:\n      - name: \"0\"\n      - name: {name}\n";
        using var client = new SampleClient(
            $"UIAtlas\n  61  Templates/Slow\n  62  Templates/Quick\nLanguage {ServiceInfo.Language}\n  61  Templates/Slow\n  62  Templates/Quick\n  63  Art/Interface/hand\n",
            [new CursorMaker()], ("Templates/Slow.template", Atlas("slow")), ("Templates/Quick.template", Atlas("quick")));
        // Loading 62 and 63 in advance, while 61 is left out, is what makes the answers arrive in
        // the wrong order.
        client.Load(ResourceAtlas.ResTypeName, 62);
        foreach (var id in (ReadOnlySpan<uint>)[62, 63])
        {
            var entry = LanResourceManager.LoadResource(id, null)!;
            Assert.True(Host.StepUntil(() => entry.IsToAssets));
        }

        var sprite = new SceneObject("Sprite").AddComponent<Sprite>();
        UIDynamicAtlas.instance.SetSprite(sprite, 61, "slow");
        UIDynamicAtlas.instance.SetSprite(sprite, 62, "quick");
        var cleared = new SceneObject("Cleared").AddComponent<Sprite>();
        UIDynamicAtlas.instance.SetSprite(cleared, 61, "slow");
        // Clearing also cancels the pending request, or "slow" would turn up in the empty sprite.
        UIDynamicAtlas.instance.Clear(cleared);
        var spoken = new SceneObject("Spoken").AddComponent<UILanguageSprite>();
        (spoken.languageResID, spoken.languageResID) = (61, 62);
        var picture = new SceneObject("Picture").AddComponent<UILanguageTexture>();
        picture.SetTexture(0, 61);
        // Were the late 61, which is no picture, to count, the texture of 63 would be lost.
        picture.SetTexture(0, 63);
        Host.Step(20);
        Assert.Equal(("quick", ""), (sprite.SpriteName, cleared.SpriteName));
        Assert.NotNull(spoken.Atlas!.Find("quick"));
        Assert.NotNull(picture.MainTexture);
    }

    /// <summary>
    /// Three of the four children are active, so a spacing of 100 spans 200 and the row is moved
    /// back by half, to -100 across or 100 upwards. A limit of 2 counts two of them, which gives
    /// 100 / 2 = 50; 0 sets no limit.
    /// </summary>
    [Theory]
    [InlineData(UISort.UISorting.Horizontal, 0, -100, 0)]
    [InlineData(UISort.UISorting.Vertical, 0, 0, 100)]
    [InlineData(UISort.UISorting.Vertical, 2, 0, 50)]
    public void A_row_stays_centred_whatever_it_holds(UISort.UISorting sorting, int limit, float x, float y)
    {
        using var folders = new DataFolders();
        var row = new SceneObject("Row").AddComponent<UISort>();
        for (var i = 0; i < 4; i++)
            new SceneObject($"{i}", row.Owner).SetActive(i != 2);
        row.Sort(100, sorting, limit, true);
        Assert.Equal(new Vector3(x, y, 0), row.Owner.LocalPosition);
    }

    [Fact]
    public void Tips_are_moved_back_onto_the_screen()
    {
        using var folders = new DataFolders();
        var camera = new SceneObject("Camera") { Position = new Vector3(0, 0, -10) }.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, Screen.Height / 2f);
        var fit = new ScreenFit();
        fit.Init(null, camera, null);
        // With a width of 200 the tip reaches 100 to either side, so at 70 from the right edge it
        // sticks out by 30 and its centre has to move to 100 from the edge.
        var tip = new SceneObject("Tip") { LocalPosition = new Vector3(Screen.Width / 2f - 70, 0, 0) }.AddComponent<Widget>();
        tip.SetSize(200, 100);
        Assert.Equal(Screen.Width / 2f - 100, fit.GetCorrectPos(tip).x, 0.01f);
        tip.Owner.LocalPosition = new Vector3(0, -Screen.Height / 2f, 0);
        // The centre lies on the lower edge, so half of the height of 100 is added.
        Assert.Equal(-Screen.Height / 2f + 50, fit.GetCorrectPos(tip).y, 0.01f);
    }

    [Fact]
    public void A_bar_fills_to_the_whole_while_its_label_counts_beyond()
    {
        using var folders = new DataFolders();
        var slider = new SceneObject("Bar").AddComponent<Slider>();
        var label = new SceneObject("Count").AddComponent<Label>();
        // The share is 150 of 100, but the slider stops at 1 while the label shows the true
        // figures.
        TweenHelper.DOProgress(slider, label, 150, 100, 1);
        Host.Step(30);
        Assert.InRange(slider.Value, 0.5f, 0.9f);
        Host.Step(40);
        Assert.Equal((1f, "150 / 100"), (slider.Value, label.Text));
    }

    [Fact]
    public void A_text_from_right_to_left_is_broken_between_words()
    {
        using var folders = new DataFolders();
        var label = new SceneObject("Text").AddComponent<Label>();
        (label.Width, label.FontSize) = (120, 20);
        const string text = "مَرحبا بكم في الجزيرة الصغيرة\nالمستشفياتالمستشفياتالمستشفيات نعم";
        var lines = Arabo.ReConstruct(text, label).Split('\n');
        // Joined by spaces, the lines must give the whole text again, so no word is split, lost or
        // moved. The vowel mark U+064E is the one thing taken out.
        Assert.Equal(text.Replace("\u064E", "").Replace('\n', ' '), string.Join(' ', lines));
        // A line with a space must fit into 120; a single word that is too wide may stand out,
        // because it is not broken.
        Assert.All(lines, line => Assert.True(!line.Contains(' ') || label.Measure(line).x <= 120));
        Assert.InRange(lines.Length, 4, 6);
    }
}
