namespace Sample.Art;

/// <summary>A finished level: its land, how large the part is that players see and walk, and the light that lies on it.</summary>
/// <param name="Walkable">The walkable square, from its corner of smallest x and z.</param>
/// <param name="Sun">Where the light comes from, as Euler angles.</param>
public sealed record Level(string Name, Land Land, Rect Walkable, Vector3 Sun, bool IsBattleground = false);
