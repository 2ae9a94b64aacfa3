/*
 * Writes plain objects to bytes with StoredObjects and reads them back, into the same classes or
 * into later versions of them. Sample builds the herd that the round trip, the version test and
 * the damage test share. The remaining tests set the limits: nesting that is too deep, damaged
 * bytes and members of a type that can't be stored.
 */
namespace Engine.Tests;

public class StoredObjectsTests
{
    public enum Mood : byte { Calm, Cross = 200 }

    public struct Place
    {
        public float x, y;
    }

    /// <summary>
    /// Members need no mark here: public fields and settable properties are stored, unless
    /// NotStored excludes them as it does holder. Doubled has no setter to read a value back into.
    /// </summary>
    public class Creature
    {
        public uint id;
        public string? name;
        public Mood mood;
        public Place[]? path;
        public long Age { get; set; }
        public Dictionary<string, List<int>>? marks;
        public Creature? friend;
        public byte[]? picture;
        [NotStored] public object? holder;
        public int Doubled => (int)id * 2;
    }

    public class Herd
    {
        public List<Creature> list = [];
        public int counted;
    }

    /// <summary>The same data a version later: "name", "mood" and the friend are gone, "speed" is new.</summary>
    public class LaterCreature
    {
        public float speed = 3;
        public long Age { get; set; }
        public ulong id;
        public Place[]? path;
    }

    public class LaterHerd
    {
        public int counted;
        public List<LaterCreature> list = [];
    }

    /// <summary>
    /// The values sit at edges: the largest uint, a long beyond 32 bits, a negative number, a
    /// non-ASCII letter, an empty list and an empty string. The second creature keeps its defaults,
    /// so nulls are covered too.
    /// </summary>
    private static Herd Sample() => new()
    {
        counted = -7,
        list =
        [
            new Creature
            {
                id = uint.MaxValue, name = "Köter\n", mood = Mood.Cross, path = [new Place { x = 1.5f }, new Place { y = -2 }], Age = 1L << 40,
                marks = new() { ["a"] = [1, -300], ["b"] = [] }, friend = new Creature { name = "" }, picture = [0, 255], holder = new object(),
            },
            new Creature(),
        ],
    };

    [Fact]
    public void Fields_and_properties_come_back_as_they_were()
    {
        var herd = StoredObjects.Read<Herd>(StoredObjects.Write(Sample()));

        Assert.Equal(-7, herd.counted);
        var first = herd.list[0];
        Assert.Equal((uint.MaxValue, "Köter\n", Mood.Cross, 1L << 40, ""), (first.id, first.name, first.mood, first.Age, first.friend!.name));
        Assert.Equal((1.5f, -2f), (first.path![0].x, first.path[1].y));
        Assert.Equal([1, -300], first.marks!["a"]);
        Assert.Empty(first.marks["b"]);
        Assert.Equal([0, 255], first.picture!);
        Assert.Null(first.holder);
        var second = herd.list[1];
        // The chain gives null only if name, path and friend are all null, so one assert covers
        // the three.
        Assert.Null(second.name ?? (object?)second.path ?? second.friend);
    }

    [Fact]
    public void Data_loads_after_members_were_added_dropped_and_moved()
    {
        // LaterHerd declares its members in another order, so they must be matched by name. An id
        // written as uint is read into a ulong, and speed, absent from the data, keeps its initial
        // 3.
        var herd = StoredObjects.Read<LaterHerd>(StoredObjects.Write(Sample()));

        Assert.Equal(-7, herd.counted);
        Assert.Equal((uint.MaxValue, 1L << 40, 3f, -2f), (herd.list[0].id, herd.list[0].Age, herd.list[0].speed, herd.list[0].path![1].y));
        Assert.Equal(0ul, herd.list[1].id);
    }

    [Fact]
    public void A_long_list_is_not_deep_but_a_long_chain_is()
    {
        // A thousand entries lie side by side, each only a friend deeper than the list, so a depth
        // limit must not count them together.
        var herd = new Herd { list = [.. Enumerable.Range(0, 1000).Select(_ => new Creature { friend = new Creature() })] };
        Assert.Equal(1000, StoredObjects.Read<Herd>(StoredObjects.Write(herd)).list.Count);

        // Here each creature holds the previous one, which nests the data about a thousand levels
        // deep. The assert wraps both writing and reading, so either may refuse it.
        var chain = new Creature();
        for (var i = 0; i < 1000; i++)
            chain = new Creature { friend = chain };
        Assert.Throws<InvalidDataException>(() => StoredObjects.Read<Creature>(StoredObjects.Write(chain)));
    }

    [Fact]
    public void Damaged_data_is_refused_with_one_kind_of_error()
    {
        var whole = StoredObjects.Write(Sample());
        // Each shorter prefix, the empty one included, has to be recognised as cut off.
        for (var length = 0; length < whole.Length; length++)
            Assert.Throws<InvalidDataException>(() => StoredObjects.Read<Herd>(whole.AsMemory(0, length)));

        // The fixed seed repeats the same damage on each run, so a failure can be reproduced.
        var random = new Random(5);
        for (var round = 0; round < 500; round++)
        {
            var bytes = (byte[])whole.Clone();
            bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            try
            {
                StoredObjects.Read<Herd>(bytes);
            }
            catch (InvalidDataException)
            {
                // the only error allowed; a change inside a number may also go unseen
            }
        }
    }

    public class Unstorable
    {
        /// <summary>
        /// The field is null in the test, so the refusal must come from the member's type and not
        /// from its value.
        /// </summary>
        public Action? callback;
    }

    [Fact]
    public void A_member_that_cannot_be_stored_is_named() =>
        Assert.Contains("Unstorable.callback", Assert.Throws<NotSupportedException>(() => StoredObjects.Write(new Unstorable())).Message);
}
