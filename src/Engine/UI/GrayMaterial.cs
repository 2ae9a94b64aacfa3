namespace Engine;

/// <summary>The material of everything shown in shades of grey.</summary>
internal static class GrayMaterial
{
    public static Material Shared { get; } = Create();

    private static Material Create()
    {
        var material = new Material("Sprite") { Name = "Gray" };
        material.EnableKeyword("GRAY");
        return material;
    }
}
