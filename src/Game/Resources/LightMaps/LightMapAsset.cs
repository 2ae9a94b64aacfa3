namespace Game;

/// <summary>The baked light of a scene: for each light map its colours and, in the same order, its main directions.</summary>
[Stored]
public class LightMapAsset
{
    public Texture?[] lightmapFar = [];
    public Texture?[] lightmapNear = [];
}
