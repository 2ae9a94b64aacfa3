namespace Game;

/// <summary>Finds a renderer's own material by its number.</summary>
internal static class MaterialSlots
{
    /// <summary>Null without a renderer, or when it has no such material.</summary>
    public static Material? MaterialAt(this Renderer? renderer, int slot) =>
        renderer.Alive() is { } alive && (uint)slot < (uint)alive.SharedMaterials.Length ? alive.Materials[slot].Alive() : null;
}
