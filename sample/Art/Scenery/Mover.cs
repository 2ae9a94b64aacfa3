namespace Sample.Art;

/// <summary>A part of the land that never rests, such as the sails of a mill.</summary>
/// <param name="Motion">The component that moves it, as templates write it.</param>
public sealed record Mover(Mesh Mesh, Vector3 Place, float Turn, string Motion);
