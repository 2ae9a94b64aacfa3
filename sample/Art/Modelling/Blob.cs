namespace Sample.Art;

/// <summary>A round piece of clay: how far a point is from its skin, its colour and the bone that carries it.</summary>
internal sealed record Blob(Func<Vector3, float> Distance, Color Color, int Bone, float Softness, bool IsCut, Bounds Box);
