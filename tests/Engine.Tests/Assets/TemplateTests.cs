/*
 * Compiles template texts, opens them as packages and checks the objects and components that
 * result. Load does that whole path and returns the template, which tests inspect directly or
 * clone into the world. Signpost offers a field for each kind of value the text can set, and Reply
 * adds a nested class inside a list. The last test skips packing and calls the compiler alone, to
 * check the wording of its errors.
 */
namespace Engine.Tests;

public sealed class TemplateTests
{
    public enum Mood
    {
        Calm,
        Angry,
    }

    [Stored]
    public sealed class Reply
    {
        public string text = "";
        public Mood mood;
        public Signpost? next;
    }

    public sealed class Signpost : Component
    {
        /// <summary>
        /// Private, yet templates can set it because it is marked; Secret lets the tests read it.
        /// </summary>
        [Stored] private int secret = 1;
        [Stored] public string text = "";
        [Stored] public Color color;
        [Stored] public Vector3 offset;
        [Stored] public Quaternion turn;
        [Stored] public Mood mood;
        [Stored] public ulong mark;
        [Stored] public float height;
        [Stored] public byte[] places = [];
        [Stored] public string[] sprites = [];
        [Stored] public List<Reply> replies = [];
        [Stored] public Curve? fade;
        [Stored] public SceneObject? target;
        [Stored] public Signpost? other;
        [Stored] public Signpost[] others = [];
        [Stored] public TextAsset? notes;
        [Stored] public SceneObject? cell;
        /// <summary>
        /// Not marked, so a template can't set it, and the fault test relies on that.
        /// </summary>
        public int created;
        public int Secret => secret;

        /// <summary>
        /// Adds the text's length instead of setting a flag: the sum is right only if text was
        /// filled before the call and the call came once.
        /// </summary>
        protected internal override void OnCreated() => created += text.Length;
    }

    public TemplateTests() => Host.StartHeadless();

    private static SceneObject Load(string text, TestSources? sources = null)
    {
        var package = (sources ?? new TestSources()).Pack("test", "Sign", text);
        return (SceneObject)Package.Open(package.ToArray(), "test").Main!;
    }

    [Fact]
    public void A_template_fills_every_kind_of_field_and_copies_live_on_their_own()
    {
        // The text packs in the awkward cases: two numbers for a position leave z at 0, one number
        // scales all axes, and a dot means the object itself. "Yes, gladly" needs no quotes
        // because no member name follows the comma, and the # within a text doesn't begin a
        // comment.
        var template = Load("""
            # The sign at the cross-roads
            Sign
              position: 1 2
              scale: 2
              layer: 8
              [Signpost] secret: 42, text: "a, b: \"c\"\n", color: #ff800080
                offset: 0 -1.5
                turn: 0 90 0
                mood: Angry
                mark: 18446744073709551615
                places: 1, 2, 3
                sprites: 140119, "x, y"
                replies:
                  - text: Yes, gladly, mood: Calm
                  - text: No
                    next: Arm (2)
                fade: 0 0, 1 1
                target: Holder/Lamp
                other: Lamp
                others: Arm (2), .
              Holder
                active: false
                Lamp
                  [Signpost]
                "Arm (2)"
                  [Signpost] text: [ff0000]hot[-] # 1, enabled: no
            """);
        // Loading leaves the world empty, since a template is not a live object; only its clone
        // is.
        Assert.Empty(World.Roots);

        var copy = template.Clone();
        var sign = copy.GetComponent<Signpost>()!;
        Assert.Equal((new Vector3(1, 2, 0), new Vector3(2, 2, 2), 8), (copy.LocalPosition, copy.LocalScale, copy.Layer));
        Assert.Equal((42, "a, b: \"c\"\n", Mood.Angry, ulong.MaxValue), (sign.Secret, sign.text, sign.mood, sign.mark));
        Assert.Equal(Color.FromBytes(255, 128, 0, 128), sign.color);
        Assert.Equal(new Vector3(0, -1.5f, 0), sign.offset);
        Assert.Equal(Quaternion.Euler(0, 90, 0), sign.turn);
        Assert.Equal<byte>([1, 2, 3], sign.places);
        Assert.Equal(["140119", "x, y"], sign.sprites);
        Assert.Equal(["Yes, gladly", "No"], sign.replies.Select(reply => reply.text));
        Assert.Equal(0.5f, sign.fade!.Evaluate(0.5f), 3);

        var arm = copy.Find("Holder/Arm (2)")!.GetComponent<Signpost>()!;
        // References must lead into the clone's own tree. Pointing at the template's Lamp instead
        // would fail here, as the two are different objects.
        Assert.Same(copy.Find("Holder/Lamp"), sign.target);
        // A field of a component type names an object in the text, and the component is then
        // looked up on that object.
        Assert.Same(sign.target!.GetComponent<Signpost>(), sign.other);
        Assert.Same(arm, sign.replies[1].next);
        Assert.Equal([arm, sign], sign.others);
        Assert.Equal(("[ff0000]hot[-] # 1", false), (arm.text, arm.Enabled));
        // Created at once with its fields in place; what lies under an inactive object is not created yet.
        Assert.Equal((sign.text.Length, 0), (sign.created, arm.created));
    }

    [Fact]
    public void A_template_like_another_changes_and_adds_to_it()
    {
        var sources = new TestSources();
        sources.Templates["Parts/Sign"] = """
            Sign
              [Signpost] text: old, mood: Angry
                other: Lamp
              Lamp
                [Signpost] text: lamp
            """;
        // First takes the sign unchanged. Second replaces only text and, in its Lamp, only mood,
        // so what it doesn't mention, such as Angry on the sign itself, comes from Parts/Sign.
        var template = Load("""
            Row
              First
                like: Parts/Sign
              Second
                like: Parts/Sign
                [Signpost] text: new
                Lamp
                  [Signpost] mood: Angry
            """, sources);

        var (first, second) = (template.GetChild(0).GetComponent<Signpost>()!, template.GetChild(1).GetComponent<Signpost>()!);
        Assert.Equal(("old", Mood.Angry, "new", Mood.Angry), (first.text, first.mood, second.text, second.mood));
        // Both rows come from one text, but each "other" has to lead to the Lamp in its own row.
        Assert.Same(template.GetChild(0).GetChild(0), first.other!.Owner);
        Assert.Same(template.GetChild(1).GetChild(0), second.other!.Owner);
        Assert.Equal(("lamp", Mood.Angry), (second.other.text, second.other.mood));
    }

    /// <summary>
    /// Each row gives a faulty line and the start of the message for it. A nearest name is offered
    /// only where one is close: 'colr' suggests 'color', while 'created' gets no suggestion. In a
    /// list the index is named too, as in places[1], where 300 exceeds a byte.
    /// </summary>
    [Theory]
    [InlineData("[Signpots]", "Sign:2: there is no component [Signpots]; did you mean 'Signpost'?")]
    [InlineData("[Signpost] colr: #ffffff", "Sign:2: Signpost has no field 'colr'; did you mean 'color'?")]
    [InlineData("[Signpost] created: 1", "Sign:2: Signpost has no field 'created'")]
    [InlineData("[Signpost] secret: high", "Sign:2: Signpost.secret takes a whole number, found 'high'")]
    [InlineData("[Signpost] height: 0,8", "Sign:2: Signpost.height takes a number, found '0,8'")]
    [InlineData("[Signpost] places: 1, 300", "Sign:2: Signpost.places[1]: 300 does not fit a Byte")]
    [InlineData("[Signpost] mood: Angy", "Sign:2: Signpost.mood: 'Angy' is no Mood; did you mean 'Angry'?")]
    [InlineData("[Signpost] offset: 1 2 3 4", "Sign:2: Signpost.offset takes up to 3 numbers, found '1 2 3 4'")]
    [InlineData("[Signpost] target: Lmap", "Sign:2: Signpost.target: there is no object 'Lmap'; did you mean 'Lamp'?")]
    [InlineData("[Signpost] other: Lamp", "Sign:2: Signpost.other: 'Lamp' has no Signpost; it has no components")]
    [InlineData("[Signpost] notes: Texts/hlep", "Sign:2: Signpost.notes: there is no TextAsset 'Texts/hlep'; did you mean 'Texts/help'?")]
    [InlineData("positoin: 1 2 3", "Sign:2: an object has no 'positoin'; did you mean 'position'?; a component's members stand below its [Class] line")]
    [InlineData("\tOther", "Sign:2: the line begins with a tab; indent with spaces")]
    public void A_fault_is_named_with_its_place_and_the_nearest_right_name(string line, string message)
    {
        var sources = new TestSources { Assets = { ["Texts/help"] = typeof(TextAsset) } };
        // The faulty line always stands second, hence "Sign:2:". The Lamp below it gives 'Lmap' a
        // near name, and having no components it also serves the row that asks for a Signpost.
        var fault = Assert.Throws<TemplateException>(() => TemplateCompiler.Compile("Sign", $"Sign\n  {line}\n  Lamp\n", sources));
        // Only the start of the first error is compared, so further errors or a longer ending
        // don't matter.
        Assert.StartsWith(message, fault.Errors[0]);
    }
}
