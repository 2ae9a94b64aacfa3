namespace Sample.Art;

/// <summary>Ground of another kind, such as a path or a field: it lies wherever its distance is below zero, and ends in a clean line.</summary>
public sealed record Cover(Func<float, float, float> Distance, Func<float, float, Color> Color);
