namespace Engine;

/// <summary>One thing on a draw list: a sub-mesh, or a run of the list's own triangles.</summary>
internal struct DrawCommand
{
    public Material Material;
    public int Pass;
    public int SortingOrder;
    public Texture? Texture;
    public ClipRegion? Clip;
    public Mesh? Mesh;
    public int SubMesh;

    /// <summary>For a mesh its first bone value, otherwise its first index.</summary>
    public int First;
    public int Count;
    public Matrix Place;
    public Texture? LightMap;
    public Vector4 LightMapPlace;

    public readonly bool Joins(in DrawCommand next) =>
        Mesh == null && next.Mesh == null && Material == next.Material && Pass == next.Pass
        && Texture == next.Texture && Clip == next.Clip;
}
