namespace Sample.Art;

/// <summary>The ferry keeper's room, open to its viewer: blocks only, so that its light can be baked.</summary>
public static class Room
{
    private static readonly Color Wood = Palette.Bark.Lighter(0.1f);
    private static readonly Color Plaster = Palette.Of("F4DDBE");

    public static readonly Vector3 Lamp = new(1.55f, 0.98f, -1.25f);

    /// <summary>The way of the evening sun, through the window.</summary>
    public static readonly Vector3 Sun = new Vector3(-0.8f, -0.42f, 0.2f).Normalized;

    /// <summary>Floor and walls.</summary>
    public static IReadOnlyList<RoomBlock> Shell { get; } =
    [
        .. Enumerable.Range(0, 10).Select(static i => new RoomBlock(new(0, -0.1f, -1.8f + i * 0.4f), new(5, 0.2f, 0.39f), Wood.Lighter(0.1f + i * 7 % 3 * 0.07f))),
        new(new(0.1f, 1.3f, -2.1f), new(5.2f, 2.6f, 0.2f), Plaster),
        new(new(0, 0.08f, -1.98f), new(5, 0.16f, 0.05f), Wood),
        new(new(2.6f, 0.45f, 0), new(0.2f, 0.9f, 4), Plaster),
        new(new(2.6f, 2.3f, 0), new(0.2f, 0.6f, 4), Plaster),
        new(new(2.6f, 1.45f, -1.3f), new(0.2f, 1.1f, 1.4f), Plaster),
        new(new(2.6f, 1.45f, 1.3f), new(0.2f, 1.1f, 1.4f), Plaster),
        new(new(2.6f, 1.45f, 0), new(0.07f, 1.1f, 0.07f), Wood),
        new(new(2.6f, 1.45f, 0), new(0.07f, 0.07f, 1.2f), Wood),
        new(new(2.5f, 0.92f, 0), new(0.34f, 0.06f, 1.4f), Wood),
    ];

    public static IReadOnlyList<RoomBlock> Furniture { get; } =
    [
        // A rug, and the bed.
        new(new(-0.2f, 0.015f, 0.5f), new(2.3f, 0.03f, 1.5f), Palette.Wine),
        new(new(-0.2f, 0.03f, 0.5f), new(1.9f, 0.02f, 1.1f), Palette.Rose),
        new(new(-1.6f, 0.25f, -1.42f), new(1.7f, 0.26f, 1.04f), Wood),
        new(new(-1.6f, 0.44f, -1.42f), new(1.6f, 0.16f, 0.96f), Palette.Cream),
        new(new(-1.3f, 0.49f, -1.42f), new(1.1f, 0.14f, 1.02f), Palette.Lagoon),
        new(new(-2.15f, 0.56f, -1.42f), new(0.34f, 0.14f, 0.62f), Palette.Cream),
        new(new(-2.46f, 0.55f, -1.42f), new(0.08f, 1, 1.1f), Wood),
        // The table at the window, with lamp and book.
        new(new(1.5f, 0.77f, -1.2f), new(1.3f, 0.07f, 0.9f), Wood.Lighter(0.2f)),
        new(new(0.93f, 0.37f, -1.55f), new(0.08f, 0.74f, 0.08f), Wood),
        new(new(2.07f, 0.37f, -1.55f), new(0.08f, 0.74f, 0.08f), Wood),
        new(new(0.93f, 0.37f, -0.83f), new(0.08f, 0.74f, 0.08f), Wood),
        new(new(2.07f, 0.37f, -0.83f), new(0.08f, 0.74f, 0.08f), Wood),
        new(new(1.55f, 0.83f, -1.25f), new(0.18f, 0.05f, 0.18f), Palette.Plum),
        new(Lamp, new(0.15f, 0.22f, 0.15f), Palette.Lantern, true),
        new(new(1.55f, 1.11f, -1.25f), new(0.18f, 0.05f, 0.18f), Palette.Plum),
        new(new(1.12f, 0.83f, -1.05f), new(0.3f, 0.05f, 0.22f), Palette.Moss),
        new(new(1.15f, 0.24f, -0.35f), new(0.42f, 0.48f, 0.42f), Wood),
        // A shelf of books, a picture, and what the sea has brought.
        new(new(0.1f, 1.5f, -1.87f), new(1.3f, 0.05f, 0.26f), Wood),
        .. Enumerable.Range(0, 8).Select(static i => new RoomBlock(
            new(-0.42f + i * 0.11f, 1.525f + (0.26f + i * 5 % 4 * 0.03f) / 2, -1.88f), new(0.09f, 0.26f + i * 5 % 4 * 0.03f, 0.18f),
            new[] { Palette.Wine, Palette.Honey, Palette.Pine, Palette.Lagoon, Palette.Plum }[i % 5])),
        new(new(-1.5f, 1.65f, -1.98f), new(0.8f, 0.6f, 0.04f), Wood),
        new(new(-1.5f, 1.65f, -1.95f), new(0.68f, 0.48f, 0.02f), Palette.Sky),
        new(new(-1.9f, 0.28f, 1.35f), new(0.7f, 0.56f, 0.55f), Palette.Soil),
        new(new(-1.9f, 0.6f, 1.35f), new(0.76f, 0.08f, 0.6f), Wood),
    ];

    /// <summary>What closes the room while its light is baked: ceiling and the walls that the viewer looks through.</summary>
    public static IReadOnlyList<RoomBlock> Unseen { get; } =
    [
        new(new(0, 2.7f, 0), new(5.4f, 0.2f, 4.4f), Plaster),
        new(new(-2.6f, 1.3f, 0), new(0.2f, 2.6f, 4.4f), Plaster),
        new(new(0, 1.3f, 2.1f), new(5.4f, 2.6f, 0.2f), Plaster),
    ];
}
