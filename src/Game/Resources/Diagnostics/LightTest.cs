namespace Game;

/// <summary>For developers: lights the scene by one baked picture and hangs up others to look at.</summary>
public class LightTest : Component
{
    [Stored] public Texture? texture1;
    [Stored] public Texture? texture2;
    [Stored] public Texture? texture3;
    [Stored] public Texture? texture4;

    protected override void OnGui()
    {
        if (!GuiLayout.Button("green"))
            return;
        Log.Write(LogLevel.DEBUG, "处理PrefabLightmapData", []);
        PrefabLightmapData.ShowTexture(texture1, nameof(texture1));
        PrefabLightmapData.ShowTexture(texture2, nameof(texture2));
        PrefabLightmapData.ShowTexture(texture3, nameof(texture3));
        PrefabLightmapData.ShowTexture(texture4, nameof(texture4));
        LightMap.Scene.Clear();
        LightMap.Scene.Add(new LightMap(texture1));
    }
}
