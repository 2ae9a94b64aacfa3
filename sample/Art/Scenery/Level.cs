namespace Sample.Art;

/// <summary>A finished level: its land, the part that players walk on, and the light that lies on it.</summary>
/// <param name="Walkable">From the corner of smallest x and z.</param>
/// <param name="Mood">The hour of the day.</param>
/// <param name="IsBattleground">Creatures stand on lit stones round the middle of the world.</param>
public sealed record Level(Land Land, Rect Walkable, Mood Mood, bool IsBattleground = false);
