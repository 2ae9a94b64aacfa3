namespace Engine;

/// <summary>Baked light of a part of the scene: its colours and, where baked, its main directions.</summary>
public sealed record LightMap(Texture? Color, Texture? Direction = null)
{
    /// <summary>The light maps of the loaded scene; renderers name theirs by index.</summary>
    public static List<LightMap> Scene { get; } = [];

    internal static Texture? At(int index) => (uint)index < (uint)Scene.Count ? Scene[index].Color.Alive() : null;
}
