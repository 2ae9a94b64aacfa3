/*
 * Checks how StoredMembers copies marked members from one object to another, and how Spelling
 * finds the nearest known name. Route gathers the cases: a private field of a base class, arrays,
 * lists, a nested class, a struct and a property. A CopyMap tells which references to swap for
 * their copies.
 */
namespace Engine.Tests;

public class StoredMembersTests
{
    /// <summary>
    /// The attribute on the type is enough: its fields are copied without marks of their own, and
    /// the object itself is duplicated, not shared.
    /// </summary>
    [Stored]
    sealed class Stop
    {
        public string text = "";
        public object? place;
    }

    [Stored]
    struct Span
    {
        public int first;
        public object? place;
    }

    class Base
    {
        /// <summary>
        /// Private and declared in the base class, so it is copied only if the search for members
        /// climbs the hierarchy.
        /// </summary>
        [Stored] int secret;
        public int notStored;
        public int Secret { get => secret; set => secret = value; }
    }

    sealed class Route : Base
    {
        [Stored] public object? inside;
        [Stored] public object? outside;
        [Stored] public Stop[] stops = [];
        [Stored] public List<object?> marks = [];
        [Stored] public Span span;
        [Stored] public int Speed { get; set; }
    }

    [Fact]
    public void Copies_keep_values_apart_and_lead_inner_references_into_the_copy()
    {
        object inner = new(), innerCopy = new(), outer = new();
        var source = new Route
        {
            Secret = 7,
            notStored = 8,
            Speed = 9,
            inside = inner,
            outside = outer,
            stops = [new Stop { text = "a", place = inner }],
            marks = [outer, inner],
            span = new Span { first = 3, place = inner },
        };
        var map = new CopyMap();
        // The map must be filled before Copy runs. A reference found in it is replaced, as inner
        // is by innerCopy; one that is missing, such as outer, is kept as it is.
        map.Add(inner, innerCopy);
        var copy = new Route();

        StoredMembers.Of(typeof(Route)).Copy(source, copy, map);
        // Changing the source afterwards shows that the copy has its own Stop and not merely its
        // own array.
        source.stops[0].text = "changed";

        Assert.Equal((7, 0, 9), (copy.Secret, copy.notStored, copy.Speed));
        Assert.Same(innerCopy, copy.inside);
        Assert.Same(outer, copy.outside);
        Assert.Equal("a", copy.stops[0].text);
        Assert.Same(innerCopy, copy.stops[0].place);
        Assert.Equal([outer, innerCopy], copy.marks);
        Assert.Equal(3, copy.span.first);
        Assert.Same(innerCopy, copy.span.place);
    }

    /// <summary>
    /// The last row shows that a name too far from all candidates gives null rather than the least
    /// bad match.
    /// </summary>
    [Theory]
    [InlineData("widht", "width")]
    [InlineData("colour", "color")]
    [InlineData("zzzzzz", null)]
    public void A_misspelt_name_finds_the_one_meant(string written, string? meant) =>
        Assert.Equal(meant, Spelling.Nearest(written, ["height", "width", "color"]));
}
