namespace Engine;

/// <summary>Numbers for the names of material properties, so that drawing compares no texts.</summary>
public static class ShaderProperty
{
    private static readonly Dictionary<string, int> Known = [];
    private static readonly List<string> Names = [""];
    private static readonly Dictionary<string, int> Places = [];

    public static readonly int Color = Id("_Color");
    public static readonly int MainTexture = Id("_MainTex");

    public static int Id(string name)
    {
        // Packages are read on workers too.
        lock (Known)
        {
            if (!Known.TryGetValue(name, out var id))
            {
                Known[name] = id = Names.Count;
                Names.Add(name);
            }
            return id;
        }
    }

    /// <summary>The property that holds a texture's scale and offset.</summary>
    internal static int Place(string texture)
    {
        lock (Known)
        {
            if (!Places.TryGetValue(texture, out var id))
                Places[texture] = id = Id(texture + "_Place");
            return id;
        }
    }

    public static string Name(int id)
    {
        lock (Known)
            return Names[id];
    }
}
