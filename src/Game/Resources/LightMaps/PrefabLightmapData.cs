namespace Game;

/// <summary>
/// Brings the baked light of a template into the scene it is loaded into: its light maps join those of the scene, and its
/// renderers are pointed to where they now lie.
/// </summary>
public class PrefabLightmapData : Component
{
    /// <summary>A renderer with its baked place on the template's light maps.</summary>
    [Stored]
    public struct RendererInfo
    {
        public Renderer? renderer;
        public int lightmapIndex;

        /// <summary>Scale in x and y, offset in z and w.</summary>
        public Vector4 lightmapOffsetScale;
    }

    [Stored] public RendererInfo[] m_RendererInfo = [];
    [Stored] public Texture?[] m_Lightmaps = [];
    [Stored] public Texture?[] m_Lightmaps2 = [];

    /// <summary>Adds the light maps that the scene doesn't have yet and points the renderers to them.</summary>
    public static void ApplyLightmaps(RendererInfo[] rendererInfo, Texture?[] lightmaps, Texture?[] lightmaps2)
    {
        Log.Write(LogLevel.DEBUG, "处理PrefabLightmapData:" + rendererInfo.Length, []);
        if (rendererInfo.Length == 0)
            return;
        var places = new int[lightmaps.Length];
        for (var i = 0; i < places.Length; i++)
        {
            places[i] = LightMap.Scene.FindLastIndex(known => known.Color == lightmaps[i]);
            if (places[i] >= 0)
                continue;
            places[i] = LightMap.Scene.Count;
            var added = new LightMap(lightmaps[i], lightmaps2.ElementAtOrDefault(i));
            LightMap.Scene.Add(added);
            if (!ServiceInfo.debug)
                continue;
            ShowTexture(added.Color, "lightmapFar_" + i);
            ShowTexture(added.Direction, "lightmapNear_" + i);
        }
        ApplyRendererInfo(rendererInfo, places);
    }

    /// <param name="arrayOffsetIndex">Where in the scene's list each light map of the template lies.</param>
    public static void ApplyRendererInfo(RendererInfo[] infos, int[] arrayOffsetIndex)
    {
        foreach (var info in infos)
        {
            if (info.renderer.Alive() is not { } renderer)
                continue;
            renderer.LightMapIndex = arrayOffsetIndex[info.lightmapIndex];
            renderer.LightMapScaleOffset = info.lightmapOffsetScale;
        }
    }

    /// <summary>Hangs a light map up in the scene and logs some of its pixels, for developers.</summary>
    public static void ShowTexture(Texture? texture, string name)
    {
        if (texture.Alive() is not { } shown)
            return;
        var pixels = string.Concat(Enumerable.Range(0, shown.Width / 8).Select(k => shown.GetPixel(k * 4, k * 4).r + " "));
        Log.Write(LogLevel.DEBUG, $"=============创建:{name}:{shown.Width}:{shown.Height}:RGBA32", []);
        Log.Write(LogLevel.DEBUG, pixels, []);
        Log.Write(LogLevel.DEBUG, new string('=', 81), []);
        var place = new Vector3(Random.Shared.NextSingle() * 3.6f - 1.8f, Random.Shared.NextSingle() * 2 - 1, 0);
        var holder = new SceneObject(name) { Layer = 5, LocalScale = Vector3.One * 0.2f, Position = place };
        var picture = holder.AddComponent<MeshRenderer>();
        // A hundred pixels are one unit.
        var (right, up) = (shown.Width / 200f, shown.Height / 200f);
        picture.Mesh = new Mesh
        {
            Vertices = [new(-right, -up, 0), new(-right, up, 0), new(right, up, 0), new(right, -up, 0)],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        picture.SharedMaterials = [new Material("Unlit/Transparent") { MainTexture = shown }];
    }

    protected override void OnStart() => ApplyLightmaps(m_RendererInfo, m_Lightmaps, m_Lightmaps2);

    protected override void OnGui()
    {
        if (!ServiceInfo.debug || !GuiLayout.Button("green"))
            return;
        Log.Write(LogLevel.DEBUG, "处理PrefabLightmapData", []);
        ApplyLightmaps(m_RendererInfo, m_Lightmaps, m_Lightmaps2);
    }
}
