namespace Engine;

/// <summary>Numbers for the names of material properties, so that drawing compares no texts.</summary>
public static class ShaderProperty
{
    private static readonly Dictionary<string, int> Known = [];

    public static readonly int Color = Id("_Color");
    public static readonly int MainTexture = Id("_MainTex");

    public static int Id(string name)
    {
        if (!Known.TryGetValue(name, out var id))
            Known[name] = id = Known.Count + 1;
        return id;
    }
}
