/*
 * Builds the messages that tell clients about the world: each method opens a MessageWriter with a
 * message number, appends the fields in a fixed order and returns it. Nothing is sent or kept
 * here; the caller hands the result on, for instance to WorldScene.Tell or a Traveller's Send.
 * Lists go out as a count followed by their entries, so a count has to match what its loop writes.
 */
namespace Sample.Servers;

/// <summary>What the world says to a client, as the README lists it.</summary>
internal static class WorldMessages
{
    public const byte IsHere = 0;
    public const byte WalksThere = 1;
    public const byte StopsHere = 2;

    /// <summary>
    /// Appear sends this for every walker, since Walker keeps no direction; Person takes one from
    /// the table row instead.
    /// </summary>
    private const byte TowardsTheViewer = 180;

    /// <summary>A companion has its player's id plus this.</summary>
    private const uint FirstCompanion = 1_000_000_000;

    public static MessageWriter Attributes(uint id, params ReadOnlySpan<(EAttrObjects Key, int Value)> values)
    {
        var message = new MessageWriter(1017).U8("kind", 0).U32("object", id).I32("count", values.Length);
        foreach (var (key, value) in values)
            message.I32("key", (int)key).I32("value", value);
        return message;
    }

    /// <param name="isNews">The client shows its player what has opened.</param>
    public static MessageWriter Functions(IReadOnlyCollection<uint> open, bool isNews)
    {
        // The list is the same in both cases; only the part number, 23 for news and 21 otherwise,
        // tells them apart. The count is one byte, so the list may hold at most 255.
        var message = new MessageWriter(1006).U16("part", (ushort)(isNews ? 23 : 21)).U8("count", (byte)open.Count);
        foreach (var id in open)
            message.U32("function", id);
        return message;
    }

    /// <summary>The portraits and frames that a keeper can choose from.</summary>
    public static MessageWriter Portraits(Role role)
    {
        var message = new MessageWriter(2106);
        // Icons first, then frames: only the order tells the two lists apart, so an empty one
        // still writes its count of 0. The class is named with its namespace because the bare name
        // means this method here.
        foreach (var owned in (ReadOnlySpan<IReadOnlyCollection<uint>>)[Servers.Portraits.IconsOf(role), Servers.Portraits.FramesOf(role)])
        {
            message.U8("count", (byte)owned.Count);
            foreach (var id in owned)
                message.U32("id", id);
        }
        return message;
    }

    public static MessageWriter Items(uint owner, IReadOnlyCollection<Item> items)
    {
        var message = new MessageWriter(1008).U16("action", 1).U8("count", (byte)items.Count);
        foreach (var item in items)
        {
            message.U32("item", item.Id).U32("kind", item.Kind).U32("owner", owner).U32("keeper", owner)
                .U16("amount", item.Amount).U8("position", 0).U16("place", 0);
        }
        return message;
    }

    /// <summary>What was in the lanterns, in the order of opening.</summary>
    public static MessageWriter Draw(byte kind, IReadOnlyCollection<LanternStall.Prize> prizes)
    {
        // NoDraw shares number 1708 and ends after a kind of 255, so a reader has to look at the
        // kind before it expects a count, and a real draw needs another kind.
        var message = new MessageWriter(1708).U8("kind", kind).U8("count", (byte)prizes.Count);
        foreach (var prize in prizes)
            message.U16("type", prize.Type).I32("amount", prize.Amount).U32("kind", prize.Kind).U8("isOld", (byte)(prize.IsOld ? 1 : 0));
        return message;
    }

    /// <summary>No lantern was opened; a notice says why.</summary>
    public static MessageWriter NoDraw() => new MessageWriter(1708).U8("kind", byte.MaxValue);

    /// <summary>What using something leaves of its pile.</summary>
    public static MessageWriter Spent(uint owner, Item left) =>
        left.Amount > 0 ? Items(owner, [left]) : new MessageWriter(1009).U16("action", 3).U32("item", left.Id);

    public static MessageWriter Transport(uint scene, Vector3 place) =>
        new MessageWriter(1110).U32("server", 1).U32("scene", scene).Cell(place);

    public static MessageWriter Appear(Walker walker)
    {
        // This number and that of Person are read from the current settings at each call; the
        // other messages have fixed ones.
        var message = new MessageWriter(ProtocolSettings.Current.PlayerAppear)
            .U32("player", walker.Id).Text("name", walker.Name).U32("model", walker.Model).U8("unused1", 0).U16("level", (ushort)walker.Level)
            .Cell(walker.Position).U8("direction", TowardsTheViewer)
            .U32("unused2", 0).U32("unused3", 0).U32("unused4", 0).Text("unused5", "").U32("unused6", 0);
        // The walker with id 7 has companion 1000000007. Without a stray the same three fields
        // still go out, so the layout stays the same.
        return walker.Companion is { } stray
            ? message.U32("companion", FirstCompanion + walker.Id).U32("model", stray.lookface_id).Text("name", stray.name)
            : message.U32("companion", 0).U32("model", 0).Text("name", "");
    }

    /// <summary>
    /// A direction above 255 is capped, not wrapped: 300 goes out as 255, where a bare cast would
    /// give 44.
    /// </summary>
    public static MessageWriter Person(CfgNpcBase person) =>
        new MessageWriter(ProtocolSettings.Current.NpcAppear).U32("person", person.id)
            .U16("x", (ushort)person.cellx).U16("z", (ushort)person.celly).U8("direction", (byte)Math.Min(person.dir, byte.MaxValue)).U32("model", person.modelId);

    /// <summary>The client shows everybody of its tables by itself; this one isn't there for its keeper.</summary>
    public static MessageWriter Missing(CfgNpcBase person) => new MessageWriter(2109).U32("missing", person.id);

    public static MessageWriter Move(uint id, byte kind, Vector3 place) =>
        new MessageWriter(1005).U32("player", id).U8("direction", 0).U8("kind", kind).Cell(place);

    public static MessageWriter Gone(uint id) =>
        new MessageWriter(1010).I16("step", 141).U32("player", id).U16("unused1", 0).U16("unused2", 0).U8("unused3", 0).U32("unused4", 0).U32("unused5", 0);

    public static MessageWriter Tell(string text) => new MessageWriter(2101).U32("number", 2).Text("text", text);

    /// <summary>A text of the tables; what stands for its places {0}, {1} … follows after tabs.</summary>
    public static string Words(Notice notice, params ReadOnlySpan<object> values) => $"{{{(uint)notice}}}{string.Concat(values.ToArray().Select(static value => $"\t{value}"))}";

    /// <summary>
    /// The member's number goes out, from 0 for HasArrived to 3 for IsOver, so reordering StoryStep
    /// or inserting a step changes what a client reads.
    /// </summary>
    public static MessageWriter Story(StoryStep step) => new MessageWriter(2105).U8("step", (byte)step);

    /// <summary>The fight that the keeper should win next, and what still hides something from him.</summary>
    public static MessageWriter Road(uint goal, IReadOnlyCollection<uint> hidden)
    {
        var message = new MessageWriter(2107).U32("goal", goal).U8("hidden", (byte)hidden.Count);
        foreach (var person in hidden)
            message.U32("person", person);
        return message;
    }

    /// <summary>Strays that have joined the keeper, for him to greet.</summary>
    public static MessageWriter Newcomers(IReadOnlyCollection<uint> kinds)
    {
        var message = new MessageWriter(2108).U8("count", (byte)kinds.Count);
        foreach (var kind in kinds)
            message.U32("kind", kind);
        return message;
    }

    public static MessageWriter Strays(IReadOnlyCollection<Stray> strays, DBConfigManager tables)
    {
        var message = new MessageWriter(2111).U16("count", (ushort)strays.Count);
        foreach (var stray in strays)
        {
            // Worked out anew for each message, so the skills follow the tables and the stray's
            // level at the time of the call. Their own count shows the reader where the next stray
            // begins.
            var skills = Fighter.Learned(tables, tables.cfgEudemonBaseMgr.GetConfig(stray.Kind), stray.Level);
            message.U32("stray", stray.Id).U32("kind", stray.Kind).U16("level", (ushort)stray.Level).U8("skills", (byte)skills.Count);
            foreach (var skill in skills)
                message.U32("skill", skill);
        }
        return message;
    }

    /// <summary>
    /// Sends whole cells: the fraction is cut off, so 12.9 becomes 12, and y is left out. Both
    /// coordinates must lie from 0 to below 65536 to fit their 16 bits.
    /// </summary>
    private static MessageWriter Cell(this MessageWriter message, Vector3 place) => message.U16("x", (ushort)place.x).U16("z", (ushort)place.z);
}
