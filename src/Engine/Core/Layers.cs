namespace Engine;

/// <summary>The names of the layers that cameras and rays choose objects by.</summary>
public static class Layers
{
    public const int Count = 32;

    private static readonly Dictionary<int, string> names = new()
    {
        [0] = "Default",
        [8] = "Interface",
        [9] = "World",
        [12] = "Preview",
    };

    /// <summary>The layer's name; empty for a layer that has none.</summary>
    public static string NameOf(int layer) => names.GetValueOrDefault(layer, "");
}
